namespace Game;

/// <summary>The sponge at the end of each list wipes off what belongs there.</summary>
public sealed class MakeupClearButton : FaceTool
{
    public static SceneObject Build(VimoMakeupCategory category) =>
        Build<MakeupClearButton>("Sponge", "Sprite/painting/makeup_sponge", "Sprite/painting/makeup_sponge_t", button => button.CurCategory = category);
}
