/*
 * Shows the panel for decorating while the contest is at `DesignStage`, and starts the tune under
 * the hall. `Build` hands over the hall and the panel, which `OnStart` needs. From then on the
 * step signal alone decides whether the panel is seen.
 */
using Quorvel;

namespace Game;

/// She decorates the hall and chooses the tune.
public sealed class ContestDesignStageControl : GameView
{
    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;

    SceneObject hall = null!, panel = null!;

    public static SceneObject Build(SceneObject hall)
    {
        var panel = new SceneObject("DesignStage").With<Rectangle>(part => part.Fill())
            .Add(Kit.Corner(1, 0, Kit.GoButton("txt_next", "GotoSelectMove", sign: "play").At(-177, 46)));
        return new SceneObject("Design", panel).With<Rectangle>(part => part.Fill()).With<ContestDesignStageControl>(design =>
        {
            design.hall = hall;
            design.panel = panel;
        });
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

    protected override void OnStart()
    {
        // Only the child is hidden. This component sits on its parent, which stays active and goes
        // on hearing the steps.
        panel.Active = false;
        contestData.SceneMusic = VimoLoad.Instantiate("Contest_Scene/audio_001", hall, VimoLoad.TransStayOption.Local);
    }

    void PartyStepCommond(ContestStep step)
    {
        // Worked out anew at each step, so that leaving the stage needs no case of its own.
        panel.Active = step == ContestStep.DesignStage;
        if (step is ContestStep.DesignDance) contestData.PropAnimator = GetPropAnimator();
    }

    /// The bars, the beam or the springboard that she uses, in whatever floor lies there.
    ClipPlayer? GetPropAnimator() => null;
}
