namespace Game;

/// <summary>How much energy she has, and how long it takes until there is more.</summary>
public sealed class EnergyCounterView : MainView
{
    public List<SceneObject> fullEnergyList = [], partialEnergyList = [], emptyEnergyList = [];
    public Text energyCounter = null!, timerCounter = null!;

    [Inject(Optional = true)] EnergySystemService? energy { get; set; }
    [Inject] EnergyChargeCompleteSignal chargeSignal { get; set; } = null!;
    [Inject] EnergyConsumedCompleteSignal consumedSignal { get; set; } = null!;

    [Template("GamePopups/EnergyCounter")]
    static SceneObject Template()
    {
        const float width = 232;
        return Kit.Picture("UI/panel_dark", width, 56, 16).With<EnergyCounterView>(view =>
        {
            view.fullEnergyList = [Kit.Picture("UI/glow", 130, 130, more: light => light.Color = Color.Hex("#FFE489")).At(30 - width / 2, 2), Sign()];
            view.partialEnergyList = [Sign()];
            view.emptyEnergyList = [Sign()];
            view.emptyEnergyList[0].Get<Image>()!.Color = Color.Hex("#8A6AA8");
            view.Object.Add([.. view.fullEnergyList, .. view.partialEnergyList, .. view.emptyEnergyList]).Add(
                Number(32, "#FFFFFF").At(-18, 0).Is(out view.energyCounter),
                Number(25, "#E3C9FF").At(62, 0).Is(out view.timerCounter));
        });

        static SceneObject Sign() => Kit.Icon("UI/energy", 76).At(30 - width / 2, 2);
        static SceneObject Number(float size, string color) => Kit.Words("", size, 80, 44, words => words.Color = Color.Hex(color));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        chargeSignal.AddListener(Refresh);
        consumedSignal.AddListener(Refresh);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (energy == null) return;
        StartRoutine(Count());
    }

    /// <summary>Looks at her energy each second, since it can also be bought or won.</summary>
    IEnumerator Count()
    {
        while (true)
        {
            Refresh();
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Shows how long it takes until there is more. Asking for that may bring the last piece.</summary>
    void ShowTime()
    {
        var wait = energy!.IsEnergyFull ? "" : energy.TimeLeftUntilNextCharge();
        timerCounter.Content = energy.IsEnergyFull ? GameLocalization.Get("Full") : wait;
    }

    /// <summary>Shows how much energy she has. Where there is none to be had at all, nothing counts as full.</summary>
    void Refresh()
    {
        energyCounter.Content = $"{energy!.EnergyAmount}";
        foreach (var (things, shown) in new[] { (emptyEnergyList, energy.IsEnergyEmpty && !energy.IsEnergyFull), (fullEnergyList, energy.IsEnergyFull), (partialEnergyList, energy.IsEnergyPartial) })
            foreach (var thing in things) thing.Active = shown;
        ShowTime();
    }
}
