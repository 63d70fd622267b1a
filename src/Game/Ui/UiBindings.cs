using Game;

namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindSounds() => Bind<SoundManager>();

    partial void BindInterface()
    {
        On<RequestOpenSettingsSignal>().To<OpenSettingCommand>();
        Bind<VimoGlobalRecordModel>();
        Bind<IRewardedAds>().To<ShortVideo>();
    }
}
