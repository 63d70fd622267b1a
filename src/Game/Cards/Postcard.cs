namespace Game;

/// <summary>Comes by post when one room is over and the next hasn't begun, and lies on the closed curtain. A tap sends it off; under a finger
/// that stays down it stays, too.</summary>
public sealed class Postcard : BackKeyView
{
    /// <summary>Real seconds: it falls, stays, and flies off. The curtain opens behind it a little earlier.</summary>
    const float Falls = 0.42f, Leaves = 0.3f, CurtainOpens = Stays - 0.2f, Longest = 8;

    /// <summary>Long enough for who has just learnt to read.</summary>
    public const float Stays = 5;

    /// <summary>A shorter touch is a tap.</summary>
    const float Tap = 0.35f;

    const float Size = 1.12f, Tilt = -2.5f;
    static readonly Vector2 from = new(620, 560);

    SceneObject card = null!, stamp = null!, postmark = null!;
    Image ring = null!, face = null!;
    CardProofView proof = null!;
    LastShow show = null!;
    GameSceneTransiotion? curtain;
    float stayed, held;
    double since;
    bool down, leaves, cheered;

    public static void Send(GameVideoData film)
    {
        var words = CardWords.Next(film);
        var show = LastShow.Build(film, words.Proof);
        Build(words, show).Enter().KeepAcrossScenes();
    }

    static SceneObject Build(CardWords words, LastShow show) => Canvas.Build(nameof(Postcard), 55).With<Postcard>(own =>
    {
        own.show = show;
        own.Object.Add(
            new SceneObject("Ground").With<Rectangle>(part => part.Fill()).With<PointerTrigger>().With<Image>(image => image.Alpha = 0),
            new SceneObject("Card",
                LivePicture.Build(show.Eye, 444 * Size, 342 * Size).At(-167, 36).Is(out var picture),
                Kit.Picture("Cards/paper"),
                CardProofView.Build(words.Proof, show).At(-167, -170).Is(out own.proof),
                Kit.Words(words.Title, 34, 330, 46, text => text.Color = Color.Hex("#FF4C88")).At(232, 22),
                Kit.Lines(words.Words, 38, 314, 150).At(229, -86),
                Kit.Picture("Cards/postmark").At(168, 142).Is(out own.postmark),
                Kit.Picture("Cards/stamp").Add(Kit.Icon("UI/star", 74).Is(out own.face)).At(318, 130).Is(out own.stamp),
                new SceneObject("On",
                    Kit.Picture("UI/circle", 98, 98, more: image => image.Color = Color.Hex("#E9DFF3")),
                    Kit.Picture("UI/circle", 98, 98, more: image =>
                    {
                        image.Color = Color.Hex("#62CB3D");
                        image.Fill = ImageFill.Round;
                        image.Amount = 0;
                    }).Is(out own.ring),
                    Kit.Picture("UI/round_next")).At(396, -208)).Is(out own.card));
        picture.LocalScale = new(1 / Size);
        own.stamp.LocalAngles = new(0, 0, -4);
        own.stamp.Active = own.postmark.Active = false;
        // Outside the window until its picture has come together.
        own.card.At(2 * from.X, 2 * from.Y);
    });

    protected override void OnStart()
    {
        Get<Canvas>()!.AboveLock = true;
        curtain = Scenes.FindPart<GameSceneTransiotion>();
        if (curtain != null) curtain.Keeper = this;
        Object.Find("Ground")!.Get<PointerTrigger>()!.On(PointerCall.Pressed, _ => Hold(true)).On(PointerCall.Released, _ => Hold(false));
        // Her own face, if she has been photographed already.
        if (CharacterAvatar.SetBigAvatarImage(face, 112)) face.Object.At(0, -2);
        StartRoutine(Show());
    }

    void Hold(bool on)
    {
        if (on) since = Clock.RealTime;
        else if (down && Clock.RealTime - since < Tap) leaves = true;
        down = on;
        card.ScaleTo(Size * (on ? 1.03f : 1), 0.15f).InRealTime();
    }

    public override bool HandleBackButtonPress()
    {
        leaves = true;
        return true;
    }

    /// <summary>It slows down as it falls, turning into its place.</summary>
    void Place(float part)
    {
        var left = (1 - part) * (1 - part) * (1 - part);
        card.At(from.X * left, from.Y * left);
        card.LocalAngles = new(0, 0, Tilt + 26 * left);
        card.LocalScale = new(Size);
    }

    /// <summary>Shows the card. The caller hears when it is over, whatever fails.</summary>
    IEnumerator Show()
    {
        yield return StartRoutine(Play());
        Object.Destroy();
        QVPluginsGameObject.SendMessage("OnInterstitialClosed");
    }

    IEnumerator Play()
    {
        yield return null;
        yield return null;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
        show.Begin();
        Conductor.PlayEnd(show.Film, Object, LastShow.Lands);
        yield return Tweens.Value(card, 0, 1, Falls, Place).InRealTime();
        Tweens.Value(card, 0, 1, 0.3f, t => card.LocalScale = new(Size * (1 - 0.03f * Motions.Hop(t)))).InRealTime();
        StartRoutine(Stamp(stamp, 0.13f));
        StartRoutine(Stamp(postmark, 0.39f));

        while (!leaves && stayed < Stays && stayed + held < Longest)
        {
            yield return null;
            if (down) held += Clock.RealDelta;
            else stayed += Clock.RealDelta;
            ring.Amount = stayed / Stays;
            proof.Show(stayed / Stays);
            if (Falls + stayed >= LastShow.Lands && !cheered) Cheer();
            if (stayed >= CurtainOpens) LetGo();
        }
        LetGo();
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        var (place, screen) = (card.LocalPosition, Object.Rectangle!.Size);
        yield return Tweens.Value(card, 0, 1, Leaves, t =>
        {
            card.LocalPosition = place + new Vector3(-0.75f * screen.X, 0.8f * screen.Y, 0) * t;
            card.LocalScale = new(Size * (1 - 0.5f * t));
            card.LocalAngles = new(0, 0, Tilt + 22 * t);
        }).With(Ease.InQuad).InRealTime();
    }

    /// <summary>The hall claps when she has landed.</summary>
    void Cheer()
    {
        cheered = true;
        Crowd.Clap(Crowd.Handclap);
    }

    /// <summary>Comes down large, as if a hand pressed it on.</summary>
    static IEnumerator Stamp(SceneObject thing, float after)
    {
        yield return Wait.RealSeconds(after);
        thing.Active = true;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_12);
        thing.LocalScale = new(1.9f);
        thing.ScaleTo(1, 0.16f).With(Ease.InQuad).InRealTime();
    }

    /// <summary>Lets the curtain open behind the card. From now on the card's picture stands still, and the hall in it is gone.</summary>
    void LetGo()
    {
        if (curtain != null) curtain.Keeper = null;
        curtain = null;
        if (show == null) return;
        show.Eye.Get<Camera>()!.Enabled = false;
        show.Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        LetGo();
        base.OnDestroyed();
    }
}
