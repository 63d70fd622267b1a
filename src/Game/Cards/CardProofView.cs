namespace Game;

/// Below a postcard's picture: shows what its words say.
public sealed class CardProofView : Component
{
    const float Width = 440;

    CardProof proof;
    LastShow show = null!;
    SceneObject boards = null!;
    readonly List<SceneObject> things = [];
    float pressed;
    int claps;

    public static SceneObject Build(CardProof proof, LastShow show) => new SceneObject("Proof").With<CardProofView>(view =>
    {
        view.proof = proof;
        view.show = show;
        view.Object.Add(new SceneObject("Boards").Is(out view.boards));
        switch (proof)
        {
            case CardProof.Springs:
                for (var i = 0; i < 9; i++) view.Put(Kit.Picture("Cards/spring").At((i - 4) * 48, -12));
                view.boards.Add(Board("#5BB8F5", 13, 28), Board("#E0A95C", 12, 15));
                break;
            case CardProof.Palm:
                view.boards.Add(Board("#FF9DBB", 40, -2), Board("#FFC4D5", 8, 14));
                view.Put(Kit.Icon("Cards/palm", 104));
                break;
            case CardProof.Powder:
                view.Put(Kit.Icon("Cards/palm", 112), Kit.Icon("Cards/palm", 112));
                view.things[1].LocalAngles = new(0, 180, 0);
                break;
            case CardProof.Buses:
                view.boards.Add(Board("#5BB8F5", 12, -29));
                view.Put(Kit.Icon("Cards/bus", 200), Kit.Icon("Cards/bus", 200));
                // They come from behind the card's edge.
                view.Object.With<Rectangle>(part => part.Size = new(Width + 24, 84)).With<Mask>();
                break;
            default:
                for (var i = 3; i > 0; i--) view.Put(Kit.Label(i.ToString(), i == 2 ? Hue.Violet : i == 3 ? Hue.Sky : Hue.Pink, 62, 80, 76).At((2 - i) * 110, 0));
                break;
        }
        view.Object.Add([.. view.things]);
        view.Show(0);
    });

    void Put(params ReadOnlySpan<SceneObject> more) => things.AddRange(more);

    static SceneObject Board(string color, float height, float y) =>
        Kit.Picture("UI/rounded", Width, height, more: image => image.Color = Color.Hex(color)).At(0, y);

    /// From 0, when the card has fallen, to 1, when it leaves.
    public void Show(float part)
    {
        switch (proof)
        {
            case CardProof.Springs: Press(); break;
            case CardProof.Palm: things[0].LocalScale = new(Motions.Pop(Math.Clamp((part - 0.12f) * 6, 0, 1), 0.3f)); break;
            case CardProof.Powder: Clap(part); break;
            case CardProof.Buses:
                Arrive(things[1], 106, part * 2.4f);
                Arrive(things[0], -106, part * 2.4f - 0.25f);
                break;
            default:
                for (var i = 0; i < 3; i++) things[i].LocalScale = new(Motions.Pop(Math.Clamp((part * 3 - i) * 3, 0, 1), 0.4f));
                break;
        }
    }

    static void Arrive(SceneObject bus, float place, float part) => bus.At(place - 560 * (1 - Ease.OutCubic.At(Math.Clamp(part, 0, 1))), -1);

    /// Boards and springs give when she lands.
    void Press()
    {
        if (show != null) pressed = float.Lerp(pressed, show.Pressure, 0.5f);
        boards.At(0, -13 * pressed);
        foreach (var spring in things) (spring.LocalScale, spring.LocalPosition) = (new(1, 1 - 0.36f * pressed, 1), spring.LocalPosition with { Y = -12 - 7 * pressed });
    }

    /// Each time the hands meet, white dust flies up.
    void Clap(float part)
    {
        var beat = part * 4;
        var apart = 118 - 62 * MathF.Pow(MathF.Abs(MathF.Sin(beat * MathF.PI)), 3);
        things[0].At(-apart, 0);
        things[1].At(apart, 0);
        if ((int)(beat + 0.5f) <= claps) return;
        claps = (int)(beat + 0.5f);
        if (Object.ActiveInScene) Object.Add(Powder());
    }

    static SceneObject Powder() => new SceneObject("Powder").With<Particles>(powder =>
    {
        powder.Burst = 16;
        powder.Rate = 0;
        powder.Spread = 180;
        powder.Speed = (30, 110);
        powder.Life = (0.4f, 0.8f);
        powder.Size = (18, 46);
        powder.SizeOverLife = [0.5f, 1, 1.2f];
        powder.Texture = Resources.Load<Picture>("UI/glow");
        powder.InWorld = false;
        powder.Colors = [Color.Hex("#C9BBE6"), Color.Hex("#DDD2F2")];
        powder.ColorOverLife = [Color.White, Color.White, Color.Clear];
    }).With<GoesAfterwards>();
}
