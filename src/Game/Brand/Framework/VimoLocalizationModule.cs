namespace Game;

/// Hears when another language is asked for.
public sealed class VimoLocalizationModule : VimoModuleBase
{
    protected override void InitSignals() => BindCommand<VimoLanguageSetSingal, VimoLanguageCommand>();
}
