namespace Game;

/// <summary>A rubber duck beside her. It enjoys what she enjoys.</summary>
public sealed class SpaDuck : Component
{
    const float High = 0.115f;

    readonly SceneObject[] slices = new SceneObject[2];
    Vector3 home;
    float hop;

    public static SceneObject Build(float x, float y)
    {
        var duck = new SceneObject("Duck") { LocalPosition = new(x, y, -0.35f) }.With<SpaceSprite>(picture => picture.Stand("Spa/duck", High));
        var self = new SpaDuck();
        for (var i = 0; i < 2; i++)
        {
            var eye = new Vector3(i == 0 ? 0.0115f : -0.0115f, 0.0145f, 0.01f);
            duck.Add(new SceneObject("Slice") { LocalPosition = eye, Active = false }.With<SpaceSprite>(picture => picture.Stand("Spa/cucumber", 0.024f)).Is(out self.slices[i]));
        }
        duck.Add(self);
        return duck;
    }

    protected override void OnWake() => home = Object.LocalPosition;

    /// <summary>Gives the duck as many slices of cucumber as she has.</summary>
    public void Copy(int cucumbers)
    {
        for (var i = 0; i < 2; i++) slices[i].Active = i < cucumbers;
        Hop();
    }

    public void Hop() => hop = 0.6f;

    protected override void OnUpdate()
    {
        hop = Math.Max(hop - Clock.Delta, 0);
        Object.LocalPosition = home + new Vector3(0, 0.004f * MathF.Sin(Clock.Time * 1.7f) + 0.03f * Motions.Hop(1 - hop / 0.6f), 0);
    }
}
