/*
 * Shows either a searchable list of teams or the player's own team, with its score, medals,
 * members and the time until the next score reset. The template builds both halves, and Show makes
 * one of them active and asks the server for its data. Joining doesn't switch the page directly:
 * the team state changes, its signal fires, and Show runs again because the team id differs from
 * `seen`. Answers can arrive after the page is gone, so the callbacks that handle promises here
 * check Destroyed first. TeamLine and TeamView draw one row of the list and pass a tap on its
 * button back to Join.
 */
using System.Globalization;

namespace Game;

/// <summary>Her team with all who play in it, or the teams from which she can choose one.</summary>
public sealed class TeamPage : PostOfficePage
{
    const float SecondsAfterTyping = 0.6f;

    public LongList teams = null!, players = null!;
    public SceneObject search = null!, own = null!, nobody = null!;
    public InputField field = null!;
    public TeamShield shield = null!;
    public Text called = null!, score = null!, left = null!;
    public Text[] medals = [];

    /// <summary>The team that is shown, and the one that she has just joined.</summary>
    string seen = "", joined = "";

    [Inject] ITeamSyncService service { get; set; } = null!;
    [Inject] TeamStateModel state { get; set; } = null!;
    [Inject] TeamStateUpdatedSignal updated { get; set; } = null!;
    [Inject] PlayerInfoService playerInfo { get; set; } = null!;
    [Inject] SocialStateModel social { get; set; } = null!;
    [Inject] GameGlobalData globalData { get; set; } = null!;
    [Inject] StarsForTeam stars { get; set; } = null!;

    [Template("Friends/TeamPage")]
    static SceneObject Template() => Build<TeamPage>("TeamPage", page =>
    {
        var search = new SceneObject("Search",
            Kit.Ribbon("txt_team_find", Hue.Violet, wide: true).At(0, 318),
            Kit.Field("txt_team_search", 420).At(0, 224).Is(out page.field),
            Kit.LongList(680, 560, fades: false).At(0, -98).Is(out page.teams),
            Kit.Bubble("txt_team_nobody", 420, 110).At(0, 80).Is(out page.nobody)).Is(out page.search);
        // Hidden until an answer without teams has come in, so that a pending request doesn't look
        // like an empty result.
        page.nobody.Active = false;
        var own = new SceneObject("Own",
            TeamShield.Build(170).At(0, 284).Is(out page.shield),
            Kit.Ribbon("", Hue.Violet, wide: true).At(0, 160).Is(out page.called),
            Kit.Label("", Hue.Gold, 50, 150, 60, words => words.Align = new(1, 0.5f)).At(176, 286).Is(out page.score),
            Kit.Icon("UI/star", 54).At(284, 288),
            Kit.Picture("UI/panel_dark", 156, 48, 16).At(232, 232).Add(
                Kit.Icon("UI/clock", 38).At(-54, 0),
                Kit.Words("", 26, 110, 40, words => words.Color = Color.White).At(18, 0).Is(out page.left)),
            Kit.LongList(680, 450, fades: false).At(0, -146).Is(out page.players)).Is(out page.own);
        page.medals = new Text[3];
        for (var i = 0; i < 3; i++) own.Add(
            Kit.Icon($"ico_top{i + 1}", 66).At(-288 + i * 78, 292),
            Kit.Label("", Hue.Gold, 34, 60, 44).At(-288 + i * 78, 244).Is(out page.medals[i]));
        return new SceneObject("Content", search, own);
    });

    /// <summary>Shows her team when she has come into another one. Until then the page stays: a finger may be on its way to "Join".</summary>
    protected override void AddListeners() => updated.AddListener(() =>
    {
        // The signal may also fire while the team stays the same; rebuilding then would replace
        // the list under her finger.
        if (state.GetTeamId() != seen) Show();
    });

    protected override void OnStart()
    {
        base.OnStart();
        field.Changed += _ => StartRoutine(Search());
        Show();
        // The page is shown at once and asked for anew when the stars have been sent, since the
        // first answer may have been given before they arrived.
        stars.Send().Then(_ => { if (!Destroyed) Show(); });
    }

    void Show()
    {
        // Noted before the request goes out, so an update with the same id that comes during the
        // wait doesn't start a second one.
        seen = state.GetTeamId();
        (search.Active, own.Active) = (!state.PlayerHasATeam, state.PlayerHasATeam);
        if (state.PlayerHasATeam) Ask(() => service.GetTeamData(state.GetTeamId()), ShowTeam);
        else Ask(() => service.GetTopTeams(false), ShowTeams);
    }

    // ------------------------------------------------------------------ choosing one

    int typed;

    /// <summary>Asks the server for teams when she has finished typing. The list stays until the answer is there.</summary>
    IEnumerator Search()
    {
        // Each change of the field takes a new number, and a routine goes on only while its number
        // is the latest. Three quick letters start routines 1, 2 and 3; the first two wake, find
        // `typed` at 3 and end, so one request is sent.
        var mine = ++typed;
        yield return Wait.RealSeconds(SecondsAfterTyping);
        if (mine != typed) yield break;
        // A field with nothing but spaces brings back the top teams. The number is compared again
        // when the answer comes, because she may have typed on meanwhile and a late answer must
        // not replace a newer one.
        var name = field.Value.Trim();
        (name == "" ? service.GetTopTeams(false) : service.GetTeamsByName(name))
            .Then(found => { if (!Destroyed && mine == typed) ShowTeams(found); })
            .Catch(_ => { if (!Destroyed && mine == typed) networkCheck.ShowNoConnectionPopup(); });
    }

    void ShowTeams(List<TeamData> found)
    {
        teams.Lines.Clear();
        foreach (var team in found) teams.Lines.Add(new TeamLine(team, Join));
        teams.Arrange();
        nobody.Active = found.Count == 0;
    }

    /// <summary>Joins a team. When the server has answered, the page shows it as hers.</summary>
    void Join(TeamData team)
    {
        if (social.GetPlayerName() == "") social.SetPlayerName(PlayerNames.WithoutNumber(globalData.HerName));
        // The others see which of the game's girls she is; her own photograph stays on this computer.
        social.SetProfileImage(new("", AssetType.Image, $"{globalData.GetRoleId}"));
        // `joined` is set inside the lambda, thus when Ask runs the request. The answer itself is
        // ignored, as the page changes through the team state signal.
        Ask(() => service.JoinTeam(joined = team.id), _ => { });
    }

    // ------------------------------------------------------------------ hers

    void ShowTeam(TeamData team)
    {
        shield.Show(team.id);
        called.Content = PlayerNames.Plain(team.teamInfo.name);
        score.Content = Kit.Amount(team.score);
        // The enum's value is the index into `medals`, which has three places: a medal with a
        // value above 2 would throw here.
        foreach (var medal in Enum.GetValues<TeamMedalType>()) medals[(int)medal].Content = team.GetMedals(medal).ToString(CultureInfo.InvariantCulture);
        // Celebrates just when the team on show is the one she asked to join. Clearing `joined`
        // afterwards keeps later refreshes of the same team from celebrating again.
        if (joined == team.id) Joy.At(shield.Object, JoyStep.NewLook);
        joined = "";
        service.GetTeamTopPlayers().Then(ShowPlayers).Catch(_ => { if (!Destroyed) networkCheck.ShowNoConnectionPopup(); });
    }

    /// <summary>Shows who plays in her team, she herself on top. Nobody else has a place: they belong together.</summary>
    void ShowPlayers(List<TeamStateData> all)
    {
        if (Destroyed) return;
        players.Lines.Clear();
        // True sorts after false, so descending order puts her first whatever her score; the
        // others follow from the highest score down.
        foreach (var player in all.OrderByDescending(IsHer).ThenByDescending(player => player.score))
            players.Lines.Add(new BoardLine(player.id.ToString(CultureInfo.InvariantCulture), player.playerName, player.score, place: 0, IsHer(player), player.playerImage));
        players.Arrange();
    }

    bool IsHer(TeamStateData player) => player.id == playerInfo.NumericalPlayerId;

    protected override void OnUpdate()
    {
        if (!own.Active) return;
        var time = service.TimeUntilNextTeamScoreReset();
        // Whole days are folded into the hours, and seconds are dropped: 2 days, 3 hours and 5
        // minutes give "51:05", and the last 59 seconds show "0:00".
        left.Content = string.Create(CultureInfo.InvariantCulture, $"{(int)time.TotalHours}:{time.Minutes:00}");
    }
}

/// <summary>
/// Holds the data of one row apart from its view; Fill writes it into a view built from the
/// template at TeamView.Path.
/// </summary>
public sealed class TeamLine(TeamData team, Action<TeamData> join) : ListLine(TeamView.Path, 106)
{
    protected internal override void Fill(SceneObject view) => view.Get<TeamView>()!.Show(team, join);
}

public sealed class TeamView : Component
{
    public const string Path = "Friends/TeamLine";

    TeamShield shield = null!;
    Text called = null!, score = null!;
    /// <summary>
    /// Null until Show has run. The button reads it at the moment of the tap, because the template
    /// is built before any team is known.
    /// </summary>
    Action? join;

    [Template(Path)]
    static SceneObject Template() => Kit.Picture("UI/row", 650, 90, 16).With<TeamView>(view => view.Object.Add(
        TeamShield.Build(92).At(-264, 0).Is(out view.shield),
        Kit.Words("", 31, 236, 44, words => words.Align = new(0, 0.5f)).At(-83, 2).Is(out view.called),
        Kit.Words("", 29, 76, 44, words => words.Align = new(1, 0.5f)).At(74, 2).Is(out view.score),
        Kit.Icon("UI/star", 38).At(134, 3),
        Kit.GoButton("txt_team_join", "JoinTeam", ButtonSize.Small, 150).At(236, 2).WhenClicked(() => view.join?.Invoke())));

    /// <summary>
    /// Sets everything in the row that depends on the team, the tap included, so a view shown with
    /// another team keeps nothing of the one before. A new field that varies by team must be set
    /// here too.
    /// </summary>
    public void Show(TeamData team, Action<TeamData> onJoin)
    {
        join = () => onJoin(team);
        shield.Show(team.id);
        called.Content = PlayerNames.Plain(team.teamInfo.name);
        score.Content = Kit.Amount(team.score);
    }
}
