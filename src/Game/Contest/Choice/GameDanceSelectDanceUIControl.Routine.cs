namespace Game;

// She tries the whole routine, as far as it goes.
public sealed partial class GameDanceSelectDanceUIControl
{
    Routine? showing, dancing;

    /// <summary>Shows on her what is chosen.</summary>
    public ContestPreviewControl? Preview;

    VXCharacterAnimation Dancer => Preview!.Dancer;

    public void ShowCurSelectSkill()
    {
        StopCurSelectSkill();
        if (Preview != null) showing = StartRoutine(ShowCurSkill());
    }

    public void StopCurSelectSkill()
    {
        showing?.Stop();
        dancing?.Stop();
        showing = dancing = null;
        foreach (var place in Places) place.StopFillTip();
        foreach (var item in m_ButtonList) item.StopFillTip();
    }

    /// <summary>She shows all the moves that have a place; on bars and beam also what leads from one to the next. Each place shows how far
    /// she is.</summary>
    IEnumerator ShowCurSkill()
    {
        if (contestData.CurContestType != ContestType.Floor)
        {
            ShowWhiteImageEffect();
            yield return Wait.Seconds(0.1f);
        }
        GameSkillsData? before = null;
        var taken = Places.Where(place => place.IsFill).ToList();
        foreach (var place in taken)
        {
            if (place.SkillData is not { } move) yield break;
            IReadOnlyList<VXAnimationData>? clips = contestData.CurContestType switch
            {
                ContestType.BalanceBeam => OnBeam(before, move),
                ContestType.UnevenBars  => OnBars(before, move, ends: place == taken[^1]),
                _                       => null,
            };
            before = move;
            if (clips == null)
            {
                Preview!.ShowCurSkill(move);
                place.StartFillTip(0);
                yield return Wait.Seconds(move.m_AniTime);
                continue;
            }
            var seconds = clips.Sum(Dancer.GetAnimatinClipLength);
            // The part before may have a few frames to go: its end would cut off this one's beginning.
            dancing?.Stop();
            dancing = StartRoutine(Preview!.ShowPreviewUnevenbarsBalance(clips, begins: place == taken[0], ends: place == taken[^1]));
            place.StartFillTip(seconds);
            yield return Wait.Seconds(seconds);
        }
    }

    static List<BalanceBeamAnimationData> OnBeam(GameSkillsData? before, GameSkillsData move) => before == null
        ? BeamMoves.Through(BalanceAnimType.None, Chance.Happens(0.5f) ? BalanceAnimType.Start01 : BalanceAnimType.Start02, move.BalanceAnimType)
        : BeamMoves.Through(before.BalanceAnimType, move.BalanceAnimType);

    /// <summary>What she does on the bars for one move of the routine, with the way to it. A routine of a single move has no ending.</summary>
    static List<UnevenBarsVXAnimationData> OnBars(GameSkillsData? before, GameSkillsData move, bool ends)
    {
        if (before == null) return BarsMoves.Through(UnevenBarAnimType.None, UnevenBarAnimType.Start, move.UnevenBarAnimType);
        var clips = BarsMoves.Through(before.UnevenBarAnimType, move.UnevenBarAnimType);
        return ends ? [.. clips, .. BarsMoves.Down(move.UnevenBarAnimType, Chance.Happens(0.5f))] : clips;
    }
}
