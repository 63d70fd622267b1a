namespace Game;

public enum PipManner { Stands, Waves, Amazed, Laughs, Sleeps, Peeps, Flies }

/// <summary>The post bird. It carries everything between friends, flies while something loads, and sleeps when there is no connection.</summary>
public sealed class Pip : Component
{
    const float BeatsASecond = 14, Breath = 2.4f;

    /// <summary>How large its pictures are when its body is 100 high.</summary>
    const float Wide = 208, High = 176;

    static readonly string[] beats = ["flies_1", "flies_2", "flies_3", "flies_2"];

    public PipManner Manner
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Draw();
        }
    }

    float time;

    Image Picture => Get<Image>()!;

    /// <summary>The size is the height of its body, in units of the interface.</summary>
    public static SceneObject Build(float size, PipManner manner = PipManner.Stands) =>
        Kit.Picture("Friends/pip_stands", Wide * size / 100, High * size / 100).With<Pip>(pip => pip.Manner = manner);

    protected override void OnWake() => Draw();

    void Draw() => Picture.Sprite = Resources.Load<Sprite>($"Friends/pip_{(Manner == PipManner.Flies ? beats[(int)(time * BeatsASecond) % beats.Length] : Manner.ToString().ToLowerInvariant())}");

    protected override void OnUpdate()
    {
        time += Clock.RealDelta;
        if (Manner == PipManner.Flies)
        {
            Draw();
            Picture.Stretch = Vector2.One;
            return;
        }
        // It breathes, more slowly in its sleep.
        var breath = MathF.Sin(time * Breath * (Manner is PipManner.Sleeps or PipManner.Peeps ? 0.6f : 1));
        Picture.Stretch = new(1 - 0.008f * breath, 1 + 0.014f * breath);
    }

    /// <summary>Ducks and stretches, as one does when something good has come.</summary>
    public void Hop() => Object.GetOrAdd<Hopping>().Begin();
}

/// <summary>Lets a thing hop up and down on the spot. It comes back to its place, whatever moves it meanwhile.</summary>
public sealed class Hopping : Component
{
    const float Seconds = 0.42f, High = 34;

    float lift;

    public void Begin() => Tweens.Value(this, 0, 1, Seconds, t =>
    {
        var now = High * Motions.Hop(t);
        Object.LocalPosition += new Vector3(0, now - lift, 0);
        lift = now;
    }).InRealTime();
}
