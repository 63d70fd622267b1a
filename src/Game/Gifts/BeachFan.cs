namespace Game;

/// <summary>A child on the beach. She waits on a stone; when she has become a fan she stays at the water and cheers.</summary>
public sealed class BeachFan : Component
{
    public enum Mood { Waits, Waves, Cheers }

    const int Looks = 11, Moments = 6, Speed = 9;

    /// <summary>How much of her picture lies below its middle, and how high she is in it.</summary>
    const float Feet = 0.40f, High = 0.72f;

    public Mood Does;

    RawImage picture = null!;
    int number;

    /// <summary>A child who is `high` from head to foot. Her feet stand on the object's place.</summary>
    public static SceneObject Build(int number, float high, Mood does) => new SceneObject("Fan", Kit.Picture("UI/shadow", high * 0.42f, high * 0.13f)).With<BeachFan>(fan =>
    {
        var size = high / High;
        fan.number = number;
        fan.Does = does;
        fan.Object.Add(new SceneObject("Picture").With<RawImage>(image =>
        {
            // Nobody who is in view with her looks the same.
            image.Texture = Resources.Load<Picture>($"Seaside/fan_{number * 3 % Looks + 1}");
            image.Touchable = false;
            image.Rectangle.Size = new(size);
        }).At(0, size * Feet).Is(out fan.picture));
    });

    protected override void OnWake() => OnUpdate();

    protected override void OnUpdate()
    {
        var time = (int)((Clock.Time + number * 0.37f) * Speed);
        // A jump, then a while of waving.
        var cheers = Does == Mood.Cheers && time / Moments % 3 == 0;
        var moment = Does == Mood.Waits ? 0 : time % Moments;
        var corner = new Vector2(moment / (float)Moments, cheers ? 0 : 0.5f);
        picture.Part = new(corner, corner + new Vector2(1f / Moments, 0.5f));
    }
}
