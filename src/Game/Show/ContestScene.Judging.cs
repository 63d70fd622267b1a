using Game.Places;
using Quorvel;

namespace Game;

/// What comes after her show: the judges, a rival, the podium.
public abstract partial class ContestScene
{
    IEnumerator MeetJudges()
    {
        hud.Object.Active = false;
        yield return Wait.Seconds(0.5f);
        steps.Happened(ContestEvent.JudgesReady);
    }

    /// A rival's show, which she may vote on.
    IEnumerator ShowRival()
    {
        yield return Wait.Seconds(0.5f);
        steps.Happened(ContestEvent.RivalSeen);
    }

    IEnumerator Podium()
    {
        View.Podium.Place(hall);
        View.Podium.Look(eye);
        leaderboards.OnContest();
        yield return Wait.Seconds(1);
        VimoMainController.ShowPopup("Popup/SharePopup", IModalMaskType.NonMasked);
    }
}
