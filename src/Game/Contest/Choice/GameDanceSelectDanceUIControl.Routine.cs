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
        var (lastBeam, lastBars) = (BalanceAnimType.None, UnevenBarAnimType.None);
        var taken = Places.Where(place => place.IsFill).ToList();
        foreach (var place in taken)
        {
            if (place.SkillData is not { } move) yield break;
            IReadOnlyList<VXAnimationData>? clips = contestData.CurContestType switch
            {
                ContestType.BalanceBeam => OnBeam(move, ref lastBeam),
                ContestType.UnevenBars  => OnBars(move, ref lastBars, ends: place == taken[^1]),
                _                       => null,
            };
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

    List<VXAnimationData> OnBeam(GameSkillsData move, ref BalanceAnimType last)
    {
        var clips = new List<VXAnimationData>();
        if (last == BalanceAnimType.None)
        {
            last = Chance.Happens(0.5f) ? BalanceAnimType.Start01 : BalanceAnimType.Start02;
            clips.Add(contestData.GetBalanceBeamAnimationData(last));
        }
        clips.AddRange(contestData.GetBalanceBeamTransitionAnim(last, move.BalanceAnimType));
        clips.Add(contestData.GetBalanceBeamAnimationData(last = move.BalanceAnimType));
        return clips;
    }

    /// <summary>What she does on the bars for one move of the routine, with the way to it. A routine of a single move has no ending.</summary>
    List<VXAnimationData> OnBars(GameSkillsData move, ref UnevenBarAnimType last, bool ends)
    {
        var clips = new List<VXAnimationData>();
        var first = last == UnevenBarAnimType.None;
        if (first) clips.Add(contestData.GetUnevenBarsAnimationData(last = UnevenBarAnimType.Start));
        clips.AddRange(contestData.GetUnevenbarsTransitionAnim(last, move.UnevenBarAnimType));
        clips.Add(contestData.GetUnevenBarsAnimationData(last = move.UnevenBarAnimType));
        if (ends && !first) clips.AddRange(contestData.GetUnevenbarsTransitionEndAnim(last, Chance.Happens(0.5f)));
        return clips;
    }
}
