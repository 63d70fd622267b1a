/*
 * Keeps at most one part's duration running: a step that belongs to another part first ends the
 * open one, whose name m_CurSendKey holds until then.
 */
namespace Game;

// The publisher hears of each part of a contest by itself, and how long it lasted.
public abstract partial class ContestScene
{
    string m_CurSendKey = "";

    static string PartOf(ContestStep step) => step switch
    {
        ContestStep.DesignStage => "Competition_Stage_Design",
        ContestStep.DesignDance => "Competition_Moves_Design",
        ContestStep.PlayDance   => "Competition_Play_Show",
        ContestStep.ViewVideo   => "Competition_Play_Voting_and_Results",
        _                       => "",
    };

    void TellOfPart(ContestStep step)
    {
        var part = PartOf(step);
        // A step without a part, such as SaveVideo after PlayDance, leaves the open part running;
        // ShowFinalScore alone goes on to end it, and starts none.
        if (part == m_CurSendKey || part == "" && step != ContestStep.ShowFinalScore) return;
        EndPart();
        if (part == "") return;
        SceneEntryEvent(part + "_entry_unlocked");
        StartSceneDuration(part + "_duration_unlocked");
        SendSceneEntry(part + "_unlocked");
        m_CurSendKey = part;
    }

    void EndPart()
    {
        // Ends under the name it was started with, so the key is emptied only afterwards; a second
        // call does nothing.
        if (m_CurSendKey != "") EndSceneDuration(m_CurSendKey + "_duration_unlocked");
        m_CurSendKey = "";
    }
}
