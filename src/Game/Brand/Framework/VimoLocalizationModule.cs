namespace Game;

/// <summary>Hears when another language is asked for.</summary>
public sealed class VimoLocalizationModule : VimoModuleBase
{
    protected override void InitSignals() => BindCommand<VimoLanguageSetSingal, VimoLanguageCommand>();
}
