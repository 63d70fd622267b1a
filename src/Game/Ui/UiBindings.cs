/*
 * Fills in three partial hooks: two tie a request signal to its command, one registers
 * SoundManager.
 */
namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindSettings() => On<RequestOpenSettingsSignal>().To<OpenSettingCommand>();
    partial void BindSounds() => Bind<SoundManager>();
    partial void BindExamples() => On<ExampleRequestOpenShopSignal>().To<ExampleShopButtonCommand>();
}
