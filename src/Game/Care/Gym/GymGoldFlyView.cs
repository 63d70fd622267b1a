namespace Game;

/// <summary>What a tap has earned flies to the score bar, in bows, and is counted there.</summary>
public sealed class GymGoldFlyView : GameView
{
    const float Flight = 0.4f, Counted = 0.3f, Softly = 0.35f;

    public string starPerfabName = "GymGold";
    public SceneObject CoinParent = null!, flyToTarget = null!;

    [Inject] GymData gymData { get; set; } = null!;
    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] GoldFlyToScoreBarFinishSignal goldFlyToScoreBarFinishSignal { get; set; } = null!;

    [Template("GymGold")]
    static SceneObject Template() => new SceneObject("GymGold").With<Rectangle>();

    protected override void AddListeners()
    {
        base.AddListeners();
        gymData.gymGenerateStarSignal.AddListener(GenerateStar);
    }

    public void GenerateStar(int value, Vector3 position)
    {
        if (VimoLoad.Instantiate(starPerfabName, CoinParent) is not { } coin) return;
        coin.Position = position;
        coin.LocalScale = Vector3.One;
        coin.SiblingIndex = CoinParent.Children.Count - 1;
        coin.MoveToWorld(flyToTarget.Position, Flight).With(Ease.OutCubic);
        Scatter(coin, value);
        Sound(CoinParent, VimoAudioID.Button_Click_06);
        generateStarSingal.Dispatch(value, value);
        StartRoutine(DestoryStar(coin, value));
    }

    /// <summary>One picture for each gold, each in a wider bow round her head than the one before.</summary>
    static void Scatter(SceneObject coin, int value)
    {
        var side = coin.LocalPosition.X < 0 ? -1 : 1;
        for (var i = 0; i < value; i++)
        {
            var aside = side * (130 + 45f * i);
            var picture = Kit.Icon("UI/coin", 58);
            coin.Add(picture);
            Tweens.Value(picture, 0, 1, Flight, t =>
            {
                picture.LocalPosition = new Vector3(aside, 60, 0) * Motions.Hop(MathF.Sqrt(t));
                picture.LocalScale = new((1 - 0.35f * t) * MathF.Cos(t * 9), 1 - 0.35f * t, 1);
            });
        }
    }

    IEnumerator DestoryStar(SceneObject coin, int value)
    {
        yield return Wait.Seconds(Counted);
        Sound(flyToTarget, VimoAudioID.Button_Click_07);
        goldFlyToScoreBarFinishSignal.Dispatch(value);
        coin.Destroy();
    }

    /// <summary>These sounds come with every tap, so they are softer than the tap's own note.</summary>
    static void Sound(SceneObject at, VimoAudioID id)
    {
        at.GetOrAdd<SoundSource>().Volume = Softly;
        VimoAudio.PlayOnTarget(at, id);
    }
}
