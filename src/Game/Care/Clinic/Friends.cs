namespace Game;

/// <summary>A bear on her bed and balloons at the window. They hop and nod with her.</summary>
public sealed class Friend : Component
{
    const float Hop = 0.11f;

    /// <summary>How far it sways by itself, and at which part of its swing it begins.</summary>
    public float Sways, Phase;

    Vector3 home;
    float up;

    public static Friend Build(string picture, float x, float y, float z, float height, float sways = 0) =>
        new SceneObject(picture).At(x, y, z).With<SpaceSprite>(sprite => sprite.Stand("Clinic/" + picture, height)).Add<Friend>(friend =>
        {
            friend.Sways = sways;
            friend.Phase = x * 9;
            friend.home = new(x, y, z);
        });

    /// <summary>Lets the toy hop, for joy or because somebody sneezed.</summary>
    public void Jump(int times = 1) => Tweens.Value(this, 0, times, 0.42f * times, t => up = Hop * Motions.Hop(t % 1));

    protected override void OnUpdate()
    {
        var t = (float)(Clock.Time % 1000) + Phase;
        Object.LocalPosition = home + new Vector3(Sways * 0.6f * MathF.Sin(t * 0.7f), up + Sways * MathF.Sin(t * 1.1f), 0);
    }
}
