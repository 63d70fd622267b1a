namespace Game;

/// <summary>A rubber duck behind her. It enjoys what she enjoys.</summary>
public sealed class SpaDuck : Component
{
    const float High = 0.115f, Behind = 0.35f;

    /// <summary>Where it sits in the room's picture: on a leaf in the water.</summary>
    static readonly Box place = new(new(0.789f, 0.344f), new(0.789f, 0.544f));

    readonly SceneObject[] slices = new SceneObject[2];
    SalonEye eye = null!;
    float hop;

    public static SceneObject Build(SalonEye eye)
    {
        var duck = new SceneObject("Duck").With<SpaceSprite>(picture => picture.Stand("Spa/duck", High));
        var self = new SpaDuck { eye = eye };
        for (var i = 0; i < 2; i++)
        {
            var lid = new Vector3(i == 0 ? 0.0115f : -0.0115f, 0.0145f, 0.01f);
            duck.Add(new SceneObject("Slice") { LocalPosition = lid, Active = false }.With<SpaceSprite>(picture => picture.Stand("Spa/cucumber", 0.024f)).Is(out self.slices[i]));
        }
        duck.Add(self);
        return duck;
    }

    /// <summary>Gives the duck as many slices of cucumber as she has.</summary>
    public void Copy(int cucumbers)
    {
        for (var i = 0; i < 2; i++) slices[i].Active = i < cucumbers;
        Hop();
    }

    public void Hop() => hop = 0.6f;

    protected override void OnLateUpdate()
    {
        hop = Math.Max(hop - Clock.Delta, 0);
        var (middle, size) = eye.InTheRoom(place, Behind);
        Object.LocalScale = new(size.Y / High);
        Object.Position = middle + new Vector3(0, 0.035f * MathF.Sin(Clock.Time * 1.7f) + 0.26f * Motions.Hop(1 - hop / 0.6f), 0) * size.Y;
    }
}
