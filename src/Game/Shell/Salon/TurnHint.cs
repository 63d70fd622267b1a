namespace Game;

/// <summary>Two arrows at her feet show that she can be turned. They go with her first turn, or as the way on comes.</summary>
public sealed class TurnHint : Component
{
    const float Way = 16, High = 64;

    /// <summary>How far they stand from her middle: farther where she is seen from nearby.</summary>
    public float Aside = 120;

    [Template("character_rotate_arrow")]
    static SceneObject Template() => new SceneObject("character_rotate_arrow", Arrow("UI/arrow_left"), Arrow("UI/arrow_right")).With<TurnHint>();

    static SceneObject Arrow(string picture) => Kit.Picture(picture, more: image =>
    {
        Kit.FitInto(image, 62);
        image.Touchable = false;
    });

    /// <summary>Both lean outwards and back, in the middle of what the shelf leaves to her. Where they are somebody's words may lie, so
    /// they wait until those are gone.</summary>
    protected override void OnLateUpdate()
    {
        var salon = Object.GetAbove<SalonScene>()!;
        var away = VimoStoryDialogManager.SomebodySpeaks || salon.nextButton is { Active: true };
        Object.LocalScale = new(away ? 0 : float.Lerp(Object.LocalScale.X, 1, 0.3f));
        var width = Object.GetAbove<Canvas>()!.Object.Rectangle!.Width;
        Object.LocalPosition = new((salon.Shelf.Free - 1) / 2 * width, High, 0);
        var aside = Aside + Way * MathF.Sin(Clock.Time * 4);
        (Object.Children[0].LocalPosition, Object.Children[1].LocalPosition) = (new(-aside, 0, 0), new(aside, 0, 0));
    }
}
