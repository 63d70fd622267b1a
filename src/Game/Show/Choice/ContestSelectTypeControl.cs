/*
 * Lays out a badge for each `ContestType` but `None` and shows the row only during the
 * `SelectType` step. A tap leads to `Choose`, which stores the type, prepares the scene for it and
 * then reports the event to `ContestSteps`.
 */
using Quorvel;

namespace Game;

/// The four apparatus, and the choice of one.
public sealed class ContestSelectTypeControl : GameView
{
    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] ContestSteps steps { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;

    public static SceneObject Build()
    {
        var row = new SceneObject("Items");
        var types = Enum.GetValues<ContestType>().Where(type => type != ContestType.None).Order().ToArray();
        var choosing = new SceneObject("SelectType", row).With<Rectangle>(part => part.Fill()).With<ContestSelectTypeControl>();
        foreach (var type in types)
        {
            // The enum's number gives the place: 0 stands at -360 and 3 at 360, so the row is
            // centred as long as the numbers run from 0 to 3.
            var badge = Kit.Picture($"{(type == ContestType.BalanceBeam ? "balancebeam" : type.ToString().ToLowerInvariant())}_001", 200, 200).Pressable().At(((int)type - 1.5f) * 240, 0);
            badge.Name = type.ToString();
            row.Add(badge.WhenClicked(() => choosing.Get<ContestSelectTypeControl>()!.Choose(type)));
        }
        return choosing;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(PartyStepCommond);
    }

    protected override void RemoveListeners()
    {
        stepSignal.RemoveListener(PartyStepCommond);
        base.RemoveListeners();
    }

    /// <summary>
    /// The first child is the row of badges; it has to stay first, since the step handler finds it
    /// the same way.
    /// </summary>
    protected override void OnStart() => Object.Children[0].Active = false;

    void PartyStepCommond(ContestStep step) => Object.Children[0].Active = step == ContestStep.SelectType;

    void Choose(ContestType type)
    {
        // The first tap counts. Later ones are dropped until the type is `None` again, so the
        // setup below is not repeated.
        if (contestData.CurContestType != ContestType.None) return;
        contestData.CurContestType = type;
        var scene = Object.GetAbove<ContestScene>()!;
        scene.SetRoleAnimator();
        scene.Choice.Init();
        steps.Happened(gameGlobalData.FlowStep == 1 ? ContestEvent.FirstApparatusChosen : ContestEvent.ApparatusChosen);
    }
}
