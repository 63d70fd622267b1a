namespace Game;

/// <summary>What is seen where a circle was. Something bright is there in the same picture in which the finger came down, the reward
/// follows, and after six tenths of a second nothing is left. Better means more of everything.</summary>
public sealed class TapAnswer : Component
{
    const float Lives = 0.75f, Rises = 48, Fades = 0.44f, Gone = 0.62f;

    /// <summary>She stands in the middle. Words are moved further away from it, by this part of their distance.</summary>
    const float Outwards = 0.12f;

    readonly record struct Worth(string Words, Hue Hue, float Letters, int Stars, int Pieces, float Far, float Light);

    static readonly Worth[] worths =
    [
        //             words              colour      letters stars pieces far  light
        /* Miss    */ new("",                Hue.Sky,    0,   0,    0,     0,   0),
        /* Good    */ new("txt_gym_good",    Hue.Sky,    40,  1,    5,     130, 115),
        /* Cool    */ new("txt_cool",        Hue.Violet, 45,  2,    9,     170, 130),
        /* Perfect */ new("txt_gym_perfect", Hue.Pink,   54,  3,    16,    235, 175),
    ];

    static readonly Color[] bright = [Color.Hex("#FFC62E"), Color.Hex("#FFE489"), Color.White, Color.Hex("#FF7FAE"), Color.Hex("#FFB01F")];

    float time, ringFrom, lift;
    SceneObject ghost = null!, ring = null!, light = null!, praise = null!;
    SceneObject? rays;
    Image flash = null!;

    /// <summary>Shows the answer to a tap, below all prompts, so that nothing hides the next one.</summary>
    public static void ShowClickEffects(SceneObject layer, GymCircle circle, GymMark mark, float lift = 0)
    {
        var worth = worths[(int)mark];
        var answer = new SceneObject("Answer").With<Rectangle>();
        var part = answer.Add<TapAnswer>();
        part.ringFrom = circle.RingScale;
        part.lift = lift;
        if (mark == GymMark.Perfect) answer.Add(Kit.Picture("UI/rays", 330, 330, more: image => image.Color = Color.Hex("#FFF0A8").WithAlpha(0)).Is(out part.rays));
        answer.Add(
            Kit.Picture("UI/glow", 330, 330, more: image => image.Color = Color.Hex("#FFF6C8")).Is(out part.flash),
            Kit.Picture("Particles/ring", worth.Light * 2, worth.Light * 2).Is(out part.light),
            Kit.Picture(mark == GymMark.Perfect ? "Gym/ring_gold" : "Gym/ring_violet").Is(out part.ring),
            Copy(circle).Is(out part.ghost),
            Joy.Stars(worth.Pieces, worth.Far, bright),
            Praise(worth, circle.OnTheDot && mark == GymMark.Perfect).Is(out part.praise));
        part.Paint();
        layer.Add(answer);
        answer.Position = circle.Object.Position;
        part.praise.SetLocal_X(answer.LocalPosition.X * Outwards);
    }

    static SceneObject Copy(GymCircle circle) => new SceneObject("Circle").With<Image>(image =>
    {
        (image.Sprite, image.Touchable) = (circle.Face, false);
        image.TakeNativeSize();
    });

    /// <summary>Builds the praise: stars in a bow, the word below them, and a crown for those who were right on the beat.</summary>
    static SceneObject Praise(Worth worth, bool crowned)
    {
        const float apart = 45;
        var all = new SceneObject("Praise").With<Rectangle>(part => part.Size = new(150, 110)).With<Group>().With<KeepsItsPlace>();
        for (var i = 0; i < worth.Stars; i++)
        {
            var off = i - (worth.Stars - 1) / 2f;
            all.Add(Kit.Icon("UI/star", off == 0 && worth.Stars == 3 ? 58 : 48).At(off * apart, 40 - MathF.Abs(off) * 10));
        }
        if (crowned) all.Add(Kit.Icon("UI/crown", 62).At(0, 92));
        return all.Add(Kit.Label(worth.Words, worth.Hue, worth.Letters, 280, 66));
    }

    protected override void OnUpdate()
    {
        time += Clock.Delta;
        if (time > Lives) Object.Destroy();
        else Paint();
    }

    void Paint()
    {
        float Part(float seconds) => Math.Clamp(time / seconds, 0, 1);
        ghost.LocalScale = new(0.86f + 0.44f * Ease.OutQuad.At(Part(0.13f)));
        ghost.Get<Image>()!.Alpha = 0.9f * (1 - Part(0.13f));
        flash.Alpha = 1 - Part(0.16f);
        // The ring jumps to the rim: from outside after an early tap, from inside after a late one.
        ring.LocalScale = new(float.Lerp(ringFrom, 0.5f, Part(0.067f)));
        ring.Get<Image>()!.Alpha = 1 - Part(0.2f);
        light.LocalScale = new(0.36f + 0.64f * Ease.OutCubic.At(Part(0.3f)));
        light.Get<Image>()!.Alpha = 0.9f * (1 - Ease.InQuad.At(Part(0.34f)));
        if (rays != null)
        {
            rays.LocalAngles = new(0, 0, time * 90);
            rays.LocalScale = new(0.5f + 0.6f * Part(0.35f));
            rays.Get<Image>()!.Alpha = 0.8f * Motions.Hop(Part(0.42f));
        }
        praise.LocalScale = new(Motions.Pop(Part(0.24f), 0.22f) * 0.999f + 0.001f);
        praise.SetLocal_Y(lift + Rises * Ease.OutCubic.At(Part(Gone)));
        praise.Get<Group>()!.Alpha = 1 - Math.Clamp((time - Fades) / (Gone - Fades), 0, 1);
    }

    /// <summary>Shows that a circle was missed: it turns grey and falls like a leaf. Nobody scolds.</summary>
    public static void ShowMissEffect(SceneObject layer, GymCircle circle)
    {
        const float seconds = 0.5f;
        var leaf = Copy(circle);
        leaf.Get<Image>()!.Look = Look.Grey;
        layer.Add(leaf);
        leaf.Position = circle.Object.Position;
        var from = leaf.LocalPosition;
        Tweens.Value(leaf, 0, 1, seconds, t =>
        {
            leaf.LocalPosition = from + new Vector3(16 * MathF.Sin(t * 5), -90 * t * t, 0);
            leaf.LocalAngles = new(0, 0, 35 * t);
            leaf.Get<Image>()!.Alpha = Math.Min(1, 2.2f * (1 - t));
        }).Then(leaf.Destroy);
    }
}
