namespace Game;

/// <summary>Lets coins hop up along the lower edge when a scene asks for points.</summary>
public sealed class GameGenerateStarView : GameView
{
    const int FullScore = 100;

    /// <summary>Where each coin may stand: as many as can be asked for at once.</summary>
    public (float From, float To)[] starRange = [(-470, -420), (-215, -190), (-20, 10), (100, 135), (210, 260)];
    public float y = 92;
    public string starPerfabName = "Gold";

    /// <summary>How loud coins are. Many come at once, and what she has done herself is to be heard first.</summary>
    public const float Softly = 0.5f, Softest = 0.35f;

    int allValue;

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        generateStarSingal.AddListener(startGenerateStar);
    }

    void startGenerateStar(int count, int value)
    {
        if (allValue >= FullScore) return;
        allValue += value;
        StartRoutine(GenerateArrayStar(Share(Math.Clamp(count, 1, starRange.Length), value)));
    }

    /// <summary>Shares points among so many coins: equally if that comes out even, otherwise the last one carries the rest.</summary>
    public static int[] Share(int count, int value)
    {
        if (value % count == 0) return [.. Enumerable.Repeat(value / count, count)];
        return [.. Enumerable.Repeat(value / (count - 1), count - 1), value % (count - 1)];
    }

    IEnumerator GenerateArrayStar(int[] shares)
    {
        var even = shares.Distinct().Count() == 1;
        for (var i = 0; i < shares.Length; i++)
        {
            var coin = VimoLoad.Instantiate(starPerfabName, Object, VimoLoad.TransStayOption.Local)!;
            coin.At(Chance.Range(starRange[i].From, starRange[i].To), y);
            var gold = coin.GetBelow<GameGoldMoveView>()!;
            gold.value = shares[i];
            gold.isLeft = i >= 2;
            // After the first one the coin before it is heard just now.
            if (even || i == 0) VimoAudio.PlaySound(VimoAudioID.Button_Click_12, volume: Softly);
            yield return Wait.Seconds(Chance.Range(0.4f, 0.61f));
            if (!even) VimoAudio.PlaySound(VimoAudioID.Button_Click_05, volume: Softly);
        }
    }
}

/// <summary>A coin hops up, glitters, and flies into the score bar: at a touch, or by itself.</summary>
public sealed class GameGoldMoveView : GameView, IClickHandler, IDragHandler
{
    const float Flight = 0.8f, Below = -150;

    /// <summary>What it is worth.</summary>
    public int value;

    /// <summary>True if the coin hops in from the right, not from the left.</summary>
    public bool isLeft;

    /// <summary>Seconds from the glitter until the coin flies by itself.</summary>
    public float destoryTime = 1.5f;

    bool collected;

    [Inject] GoldFlyToScoreBarFinishSignal goldFlyToScoreBarFinishSignal { get; set; } = null!;

    /// <summary>It is built below the edge: there it waits for its first hop.</summary>
    [Template("Gold")]
    static SceneObject Template() => new SceneObject("Coin").Add(
        Kit.Picture("UI/shadow", 70, 20, more: image => image.Alpha = 0.5f).At(0, -44),
        new SceneObject("Gold").With<Rectangle>(part => part.Size = new(120, 120)).With<Image>(touch => touch.Alpha = 0).With<GameGoldMoveView>().Add(Kit.Icon("UI/coin", 84).At(0, Below)));

    SceneObject Coin => Object.Parent!;
    SceneObject Picture => Object.Children[0];

    protected override void OnStart() => StartRoutine(PlayTargetAnimation());

    IEnumerator PlayTargetAnimation()
    {
        // Up from below the edge, a little turned, and down again with a bounce.
        Picture.LocalPosition = new(isLeft ? 60 : -60, Below, 0);
        Picture.LocalAngles = new(0, 0, isLeft ? -40 : 40);
        Picture.TurnTo(Vector3.Zero, 0.5f).With(Ease.OutCubic);
        Picture.MoveX(0, 0.5f);
        yield return Picture.MoveY(46, 0.28f).With(Ease.OutQuad);
        yield return Picture.MoveY(0, 0.42f).With(Ease.OutBounce);
        yield return Wait.Seconds(0.3f);

        Joy.At(Object, JoyStep.Chosen);
        for (var left = destoryTime; left > 0; left -= 0.5f)
        {
            if (!collected) Picture.GrowFrom(1.14f, 0.25f).With(Ease.OutBack);
            yield return Wait.Seconds(Math.Min(left, 0.5f));
        }
        FlyToTarget();
    }

    void IClickHandler.OnClicked(PointerEvent pointer) => FlyToTarget();
    void IDragHandler.OnDragBegun(PointerEvent pointer) => FlyToTarget();

    /// <summary>A finger that sweeps over several takes them all.</summary>
    void IDragHandler.OnDragged(PointerEvent pointer)
    {
        if (HitTest.At(pointer.Position) is { } under) under.Object.Get<GameGoldMoveView>()?.FlyToTarget();
    }

    void IDragHandler.OnDragEnded(PointerEvent pointer) { }

    public void FlyToTarget()
    {
        if (collected) return;
        collected = true;
        Get<Image>()!.Touchable = false;
        StartRoutine(StartToTarget());
    }

    IEnumerator StartToTarget()
    {
        if (Object.Root.Find("statesIcon") is not { } icon) yield break;
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06, volume: GameGenerateStarView.Softest);
        Tweens.Cancel(Picture);
        Picture.LocalScale = Vector3.One;
        Coin.Children[0].Active = false;
        Coin.ScaleTo(0.48f, Flight);
        // In a bow round her face, slow and then fast.
        var (from, to) = (Coin.Position, icon.Position);
        var round = new Vector3(to.X + (to.X < 0 ? -2.8f : 2.8f), from.Y + 0.4f, from.Z);
        yield return Tweens.Value(Coin, 0, 1, Flight, t => Coin.Position = Vector3.Lerp(Vector3.Lerp(from, round, t * t), Vector3.Lerp(round, to, t * t), t * t));
        GoldDestorySelf();
    }

    void GoldDestorySelf()
    {
        goldFlyToScoreBarFinishSignal.Dispatch(value);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07, volume: GameGenerateStarView.Softest);
        Coin.Destroy();
    }
}
