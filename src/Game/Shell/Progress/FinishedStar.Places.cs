namespace Game;

// Who is there to take the star, and where she is seen.
public sealed partial class GameFinishedStarView
{
    static float UnitsPerMetre(Camera eye) => Canvas.UsualHeight / Vector3.Distance(eye.ToWorld(new(0, 0, Behind)), eye.ToWorld(new(0, eye.SurfaceSize.Y, Behind)));

    /// <summary>The head of the girl who takes the star: her own, or that of a double.</summary>
    SceneObject? head;

    /// <summary>The place of her arms on the interface: below her chin, however near she is, and never out of the picture.</summary>
    Vector2 HerArms()
    {
        const float chin = 0.07f, below = 80, lowest = -270, widest = 300;
        if (head is not { ActiveInScene: true }) head = SheBefore()?.Head;
        if (head == null || Camera.Main is not { } eye || Object.GetAbove<Canvas>() is not { } here) return default;
        var place = Object.ToLocal(here.Camera.ToWorld(eye.ToScreen(head.Position - eye.Object.Up * chin)));
        return new(Math.Clamp(place.X, -widest, widest), Math.Clamp(place.Y - below, lowest, 0));
    }

    /// <summary>The girl in this room who takes the star: she herself or, in a towel or a gown, a double of her.</summary>
    VimoRoleEntity? SheBefore()
    {
        var name = GameGlobalData.GetRoleConfigID(GlobalData.GetRoleId);
        return Scenes.FindParts<VimoRoleEntity>().Where(girl => girl == roleControl.CurRole || girl.DressRecordKey.StartsWith(name + "|", StringComparison.Ordinal)).MaxBy(girl => girl == roleControl.CurRole);
    }

    /// <summary>Where a thing is in the window, in pixels; without one the middle of the upper edge.</summary>
    static Vector2 OnScreen(SceneObject? thing) => thing?.GetAbove<Canvas>()?.Camera.ToScreen(thing.Position) is { } place ? place.AsVector2() : Window.Size with { X = Window.Size.X / 2 };
}
