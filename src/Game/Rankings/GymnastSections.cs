/*
 * Builds the lines of the rankings and the views that show them. A line holds the data, and its
 * Fill hands them to the view made from the template that it names. GymnastSections lays out a
 * section's places, with an UnlockLine after each ten and, if asked, a DistanceLine for rivals
 * left out above her, which BringAll later replaces with their lines. Taps on a header go out as a
 * signal, and taps on a gap go to the open board.
 */
namespace Game;

/// <summary>A tap on a section's header.</summary>
public sealed class GameGYMLevelItemButtonClickSignal : Signal<GameGYMLevelItemButton>;

/// <summary>Somebody's place on a leaderboard.</summary>
public abstract class RankLine(string template, int number, bool isMy) : ListLine(template, 98)
{
    public int Number = number;
    public bool IsMy => isMy;
}

public abstract class GirlLine(string template, RecordVideoData who, int number) : RankLine(template, number, who.isMy)
{
    protected RecordVideoData Who => who;
    public int Rival => who.videoDataIndex;

    /// <summary>
    /// Writes into the record itself, so whatever else holds the same record has the new name too.
    /// Refresh is for the line that is already on show.
    /// </summary>
    public void ChangeMyName(string name)
    {
        who.showName = name;
        Refresh();
    }
}

public sealed class GymnastLine(RecordVideoData who, int number) : GirlLine("GymnastRankItem", who, number)
{
    protected internal override void Fill(SceneObject view) => view.Get<GameGymnastRankItemButton>()!.Init(Who, Number);
}

public sealed class PopularLine(RecordVideoData who, int number) : GirlLine("PopularRankItem", who, number)
{
    protected internal override void Fill(SceneObject view) => view.Get<GamePopularRankItemButton>()!.Init(Who, Number);
}

public sealed class CountryLine(CountryData country, int number) : RankLine("CountryRankItem", number, country.isMy)
{
    protected internal override void Fill(SceneObject view) => view.Get<GameCountryRankItemButtton>()!.Init(country, Number);
}

/// <summary>Tells what the ten places above it open.</summary>
public sealed class UnlockLine(int level) : ListLine("GYMUnlockItem", 76)
{
    public int Level => level;
    protected internal override void Fill(SceneObject view) => view.Get<GameGYMUnlockItemButton>()!.Init(level);
}

/// <summary>Stands in for places that are left out.</summary>
public sealed class DistanceLine(int places) : ListLine("GYMDistanceItem", 44)
{
    public int Places => places;
    protected internal override void Fill(SceneObject view) => view.Get<GameDistanceItemButton>()!.Init(places);
}

/// <summary>Stands below its thirty places, as the gate to them.</summary>
public sealed class SectionLine(GYMSegment segment) : ListLine("GYMLevelItem", 84)
{
    public GYMSegment Segment => segment;
    /// <summary>
    /// Read only when the view is filled, so after a change the arrow turns with the next Fill.
    /// </summary>
    public bool Open;
    protected internal override void Fill(SceneObject view) => view.Get<GameGYMLevelItemButton>()!.Init(this);
}

/// <summary>Puts the lines of the gymnasts' board together, section by section.</summary>
public static class GymnastSections
{
    /// <summary>Puts those who are left out into their places again.</summary>
    public static void BringAll(List<ListLine> lines, IReadOnlyList<RecordVideoData> board)
    {
        // Only the first gap is looked for. Without one the list stays as it is, so a second call
        // does no harm.
        if (lines.Find(line => line is DistanceLine) is not DistanceLine gap) return;
        var at = lines.IndexOf(gap);
        // The cast relies on a gap following directly on a line with a place, as AddGymRankItems
        // lays them.
        var before = ((RankLine)lines[at - 1]).Number;
        lines.RemoveAt(at);
        // With place 41 above a gap of 5, this brings 42 to 46. Places count from 1 and the board
        // from 0, hence place - 1. The lines take over the gap's Top, so they all begin where it
        // stood.
        lines.InsertRange(at, Enumerable.Range(before + 1, gap.Places).Select(place => new GymnastLine(board[place - 1], place) { Top = gap.Top }));
    }

    /// <summary>The thirty places of a section, best first. Of her own ten, those above her can be left out, all but the first.</summary>
    public static IEnumerable<ListLine> AddGymRankItems(GYMSegment segment, IReadOnlyList<RecordVideoData> board, int? leaveOutAbove = null)
    {
        // Segment 0 is the bottom of the board. With 120 places and 30 to a section, it would have
        // 91 to 120, and segment 3 would have 1 to 30. The board must reach down to last, or the
        // index below throws.
        var last = GameGYMLevelData.GymnastRankItemCount - GameGYMLevelData.PlacesOfSegment * (int)segment;
        var first = last - GameGYMLevelData.PlacesOfSegment + 1;
        for (var place = first; place <= last; place++)
        {
            yield return new GymnastLine(board[place - 1], place);
            // Follows the last of each ten, so the line stands below the places that it speaks of.
            if (place % GameGYMLevelData.PlacesOfLevel == 0) yield return new UnlockLine(GameGYMLevelData.GetLevelIndexWithRankIndex(place));
            // Nothing is left out when her place isn't given or lies in another section.
            if (leaveOutAbove is not { } own || own < first || own > last) continue;
            // Counts those between the first of her ten and herself. At place 47 that is 46 % 10 -
            // 1 = 5, namely 42 to 46.
            var above = (own - 1) % GameGYMLevelData.PlacesOfLevel - 1;
            // A single rival isn't left out, since the gap would take a line as well: at 43 above
            // is 1, at 41 it is -1. Otherwise the gap comes right after the first of her ten, for
            // 47 after 47 - 5 - 1 = 41.
            if (above < 2 || place != own - above - 1) continue;
            yield return new DistanceLine(above);
            // The loop adds one, so her own line comes next. The places jumped over never end a
            // ten, so no UnlockLine is lost.
            place = own - 1;
        }
    }
}

/// <summary>What a SectionLine shows. A tap opens or shuts the section.</summary>
public sealed class GameGYMLevelItemButton : VimoUINormalButton
{
    public SectionLine Section { get; private set; } = null!;
    Image badge = null!, bar = null!, arrow = null!;
    Text words = null!;

    [Inject] GameGYMLevelItemButtonClickSignal gameGYMLevelItemButtonClick { get; set; } = null!;

    /// <summary>
    /// Indexed by segment, so order and number must match GYMSegment. The name of the hue also
    /// picks the button's picture in Init.
    /// </summary>
    static readonly Hue[] hues = [Hue.Green, Hue.Sky, Hue.Violet, Hue.Gold];

    /// <summary>
    /// The same name that SectionLine gives as its template. Its Fill needs this component on the
    /// object that is made here.
    /// </summary>
    [Template("GYMLevelItem")]
    static SceneObject Template()
    {
        var bar = Kit.Picture("UI/button_green", RankItemButton.Width, 66, 26, image => image.Touchable = true);
        bar.Name = "GYMLevelItem";
        return bar.With<Flips>().With<GameGYMLevelItemButton>(button =>
        {
            button.pressScale = 1.03f;
            bar.Is(out button.bar).Add(
                Kit.Picture("segment_00").At(-298, 4).Is(out button.badge),
                Kit.Label("", Hue.Green, 36, 400, 56).At(0, 2).Is(out button.words),
                Kit.Picture("UI/arrow_up").At(298, 2).Is(out button.arrow));
        });
    }

    public void Init(SectionLine section)
    {
        // Kept for OnClick, which reads Section and so relies on Init having run.
        Section = section;
        var data = GameGYMLevelData.Instance.LevelDatas[(int)section.Segment];
        var hue = hues[(int)section.Segment];
        Object.Name = section.Segment.ToString();
        bar.Sprite = Resources.Load<Sprite>($"UI/button_{hue}");
        // Two digits: segment 2 loads segment_02.
        badge.Sprite = Resources.Load<Sprite>($"segment_{(int)section.Segment:00}");
        Kit.FitInto(badge, 84);
        words.Content = GameLocalization.Get(data.m_LevelUnlock);
        words.Outline = Kit.Dark(hue);
        // The places come up out of the gate, and go down into it.
        arrow.Sprite = Resources.Load<Sprite>(section.Open ? "UI/arrow_down" : "UI/arrow_up");
        Kit.FitInto(arrow, 44);
    }

    protected override void OnClick()
    {
        base.OnClick();
        // Names what the tap is about to do, so it reads Open before the signal goes out: an open
        // section reports Hide. Open isn't changed here but left to whoever receives the signal.
        GameFlurry.DeltaDNA_UIInteraction(Section.Open ? "GymnastRank_Hide" : "GymnastRank_Show", UIType.Button);
        gameGYMLevelItemButtonClick.Dispatch(this);
    }
}

/// <summary>What an UnlockLine shows.</summary>
public sealed class GameGYMUnlockItemButton : GameView
{
    public Image m_Icon = null!;
    public Text m_Text = null!;
    Image bar = null!;
    SceneObject newBadge = null!;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;

    [Template("GYMUnlockItem")]
    static SceneObject Template() => new SceneObject("GYMUnlockItem").With<Rectangle>(part => part.Size = new(640, 76)).With<GameGYMUnlockItemButton>(row => row.Object.Add(
        Kit.Picture("moves_beginner_bg", 600, 84).Is(out row.bar),
        Kit.Picture("floor_003").At(-262, 2).Is(out row.m_Icon),
        Kit.Label("", Hue.Violet, 26, 460, 40).At(10, 1).Is(out row.m_Text),
        Kit.Picture("UI/badge_new").At(278, 4).Is(out row.newBadge)));

    public void Init(int level)
    {
        var data = GameGYMLevelData.Level(level);
        bar.Sprite = Resources.Load<Sprite>(data.Bar);
        m_Icon.Sprite = Resources.Load<Sprite>(data.Icon);
        Kit.FitInto(m_Icon, 66);
        // The texts count one higher than the levels: level 4 takes txt_rank_unlockgym_005.
        m_Text.Content = GameLocalization.Get($"txt_rank_unlockgym_{level + 1:000}");
        m_Text.Outline = Kit.Dark(data.Bar switch { "moves_beginner_bg" => Hue.Green, "moves_advanced_bg" => Hue.Sky, _ => Hue.Violet });
        // IsNext rounds her place down to a full ten and compares it with the level's. With 120
        // places, level 3 gives 90, so the badge shows while her index is 90 to 99.
        newBadge.Active = IsNext(level, recordStateModel.CharacterCurIndex);
    }

    /// <summary>The gate that she comes to next.</summary>
    public static bool IsNext(int level, int place) => place - place % 10 == GameGYMLevelData.GymnastRankItemCount - 10 * level;
}

/// <summary>A tap brings those who are left out, and leads to the last of them: she is the next to catch.</summary>
public sealed class GameDistanceItemButton : VimoUINormalButton
{
    /// <summary>
    /// The label is made touchable because it is itself the button; there is no picture behind it
    /// to take the tap.
    /// </summary>
    [Template("GYMDistanceItem")]
    static SceneObject Template() => Kit.Label("", Hue.Violet, 30, 500, 40, words => (words.Object.Name, words.Touchable) = ("GYMDistanceItem", true)).With<GameDistanceItemButton>();

    public void Init(int places) => Get<Text>()!.Content = $"··· {GameLocalization.Format("txt_rank_positions", places)} ···";

    protected override void OnClick()
    {
        base.OnClick();
        // Without an open board the tap has nothing to lead to, and only the usual click happens.
        if (RankPopupControl.m_RankCtrl is { } board) board.LeadToNext();
    }
}
