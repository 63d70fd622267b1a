/*
 * Shows a star count against its maximum, as a bar and as words. updateStatus sets both at once,
 * while the other setters go through Run, which moves the bar over half a second and dispatches
 * ProgressBarSignal at its end. Both ways keep progressPrecent at what the bar shows, so the next
 * run starts from there. Apart from that, the bar follows flowTransform in each late update once
 * both cameras are set.
 */
namespace Game;

/// <summary>How many stars she has of those that lead to the next show.</summary>
public sealed class ProgressBarControl : GameView
{
    public ProgressBar ProgressMainImage = null!;
    public Text progressNum = null!;

    /// <summary>Only seen when all stars are there.</summary>
    public SceneObject? fullEffect;

    /// <summary>With both cameras it can follow something in the world (flowTransform).</summary>
    public Camera? mUICamera, mModelCamera;
    public Vector3 offerset;

    float distance;
    Tween? running;

    [Inject] ProgressBarSignal progressBarSignal { get; set; } = null!;
    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    public int progressPrecent { get; private set; }

    public int GetProressPrecent => Percent(recordStateModel.currentStar, recordStateModel.maxStar);

    /// <summary>
    /// Cuts off the fraction, so 2 of 3 gives 66; a maximum of 0 gives 0 instead of a division by
    /// zero. Nothing caps it: 5 of 4 gives 125.
    /// </summary>
    static int Percent(int cur, int max) => max > 0 ? (int)(100f * cur / max) : 0;

    /// <summary>Builds the bar with its panel. The picture that stars fly to is called "star".</summary>
    public static SceneObject Build() => new SceneObject("progressBarUI").With<Rectangle>(part => part.Size = new(230, 84)).With<ProgressBarControl>(control =>
    {
        var star = Kit.Icon("UI/star", 64).At(-78, 2);
        star.Name = "star";
        control.Object.Add(
            Kit.Picture("UI/panel_dark", 226, 74, 16),
            Kit.Bar(150, Hue.Gold).At(22, 0).Is(out control.ProgressMainImage),
            star,
            Kit.Label("", Hue.Gold, 26, 120, 36).At(26, 2).Is(out control.progressNum));
    });

    protected override void OnStart() => ShowFullAnim(false);

    public void updateStatus(int pCurNum, int pMaxNum)
    {
        progressNum.Content = $"{pCurNum}/{pMaxNum}";
        progressPrecent = Percent(pCurNum, pMaxNum);
        ProgressMainImage.Value = progressPrecent / 100f;
    }

    public void setProgressPrecent(int pCurNum, int pMaxNum) => Run(Percent(pCurNum, pMaxNum), $"{pCurNum}/{pMaxNum}");
    /// <summary>
    /// The words come from the record, not from the percentage handed in.
    /// </summary>
    public void setProgressPrecent(int precent) => Run(precent, $"{recordStateModel.currentStar}/{recordStateModel.maxStar}");
    public void UpdateProgeress() => setProgressPrecent(GetProressPrecent);

    void Run(int target, string words)
    {
        running?.Cancel();
        progressNum.Content = words;
        running = Tweens.Value(Object, progressPrecent / 100f, target / 100f, 0.5f, part =>
        {
            ProgressMainImage.Value = part;
            progressPrecent = (int)(part * 100);
        }).Then(() =>
        {
            // The steps above cut off fractions and can end one short; ShowFullAnim needs the
            // exact 100.
            progressPrecent = target;
            progressBarSignal.Dispatch(target);
        });
    }

    public void ShowFullAnim(bool show)
    {
        // Hiding works at any level; showing below 100 leaves the effect as it is.
        if (fullEffect != null && (!show || progressPrecent >= 100)) fullEffect.Active = show;
    }

    public SceneObject? flowTransform
    {
        get;
        set
        {
            field = value;
            // The distance at this moment counts as scale 1, so mModelCamera has to be set before.
            if (value != null && mModelCamera != null) distance = MathF.Abs(mModelCamera.Object.Position.Z - value.Position.Z);
        }
    }

    protected override void OnLateUpdate()
    {
        if (flowTransform == null || mUICamera == null || mModelCamera == null) return;
        // Set at distance 10 and now 5 away, it gives 2: the offset upwards doubles, the one
        // sideways stays.
        var nearer = distance / Math.Max(MathF.Abs(mModelCamera.Object.Position.Z - flowTransform.Position.Z), 0.01f);
        Object.Position = mUICamera.ToWorld(mModelCamera.ToScreen(flowTransform.Position)) with { Z = Object.Position.Z } + offerset with { Y = offerset.Y * nearer };
    }
}
