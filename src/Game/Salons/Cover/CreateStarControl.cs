/*
 * Answers CSCreateStarSignal by dropping one star every 0.4 seconds until the points are shared
 * out. CreateStar keeps the caller's callback and starts a routine, which takes one share at a
 * time, makes a star from the template and hands that share to the callback. From then on
 * FallingStar works alone: it falls, turns and destroys its object.
 */
namespace Game;

/// <summary>Fans throw stars: they come down one after the other, behind the cover.</summary>
public sealed class CreateStarControl : GameView
{
    const float Apart = 0.4f, Aside = 20;

    static readonly Vector3[] mStatusValueObjsPos = [new(-200, -5, 0), new(-100, -5, 0), new(0, -5, 0), new(100, -5, 0), new(200, -5, 0)];

    int NeedAddStatusValue;
    bool IsPlayStar;
    Action<int>? AddScore;

    [Inject] CSCreateStarSignal crateStarSignal { get; set; } = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        crateStarSignal.AddListener(CreateStar);
        VimoMainController.FingerControl.ForceEnable = true;
    }

    protected override void RemoveListeners()
    {
        if (VimoMainController.Exists) VimoMainController.FingerControl.ForceEnable = false;
        base.RemoveListeners();
    }

    void CreateStar(int count, int points, Action<int> onAddScore)
    {
        // A call that comes while stars are still being dropped is ignored whole, so AddScore
        // can't change under the shares still to come.
        if (IsPlayStar) return;
        AddScore = onAddScore;
        StartRoutine(StartPlayStar(count, points));
    }

    IEnumerator StartPlayStar(int count, int points)
    {
        NeedAddStatusValue += points;
        if (NeedAddStatusValue <= 0) yield break;
        IsPlayStar = true;
        foreach (var value in Shares(count, points))
        {
            CreatDropStar(value);
            yield return Wait.Seconds(Apart);
        }
        IsPlayStar = false;
    }

    /// <summary>Shares the points among the stars. The last one takes what is left over.</summary>
    public static IEnumerable<int> Shares(int count, int points)
    {
        // 10 points for 3 stars give 3, 3 and 4, since whole division leaves 1 over. A count of 0
        // skips the loop, so nothing is divided by it.
        for (var left = count; left > 0; left--) yield return left == 1 ? points - points / count * (count - 1) : points / count;
    }

    void CreatDropStar(int value)
    {
        var star = VimoLoad.InstantiateOrCreate("funsStar", Object);
        star.Active = true;
        star.LocalScale = Vector3.One;
        star.LocalPosition = mStatusValueObjsPos[Chance.Index(mStatusValueObjsPos.Length)] + new Vector3(Chance.Range(-Aside, Aside), 0, 0);
        // The share counts as soon as the star appears, not when it has landed.
        AddScore?.Invoke(value);
    }

    [Template("funsStar")]
    static SceneObject Star() => new SceneObject("funsStar", Kit.Icon("UI/star", 78)).With<FallingStar>();
}

/// <summary>A star that turns on its way down and is gone below the screen.</summary>
public sealed class FallingStar : Component
{
    const float Seconds = 1.5f;

    // They fall beside the cover too, not only behind it.
    const float Wider = 2.3f;

    protected override void OnStart()
    {
        var star = Object.Children[0];
        // The child adds 1.3 times its parent's X, so a parent at 100 shows its star at 230.
        star.LocalPosition = new(Object.LocalPosition.X * (Wider - 1), 0, 0);
        star.MoveY(-960, Seconds).With(Ease.InSine).Then(Object.Destroy);
        Tweens.Value(star, 0, star.LocalPosition.X < 0 ? 300 : -300, Seconds, angle => star.LocalAngles = new(0, 0, angle));
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
    }
}
