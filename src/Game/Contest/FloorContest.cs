/*
 * Runs a floor show from the choice of moves to the judges' marks. Scene builds the hall, the
 * camera rig and the screens and hands them to the FloorContest component, whose initCharacter and
 * initUI then prepare the girl and the list of moves. Tiles and slots change the shared routine,
 * and ShowSlots redraws it after a change. Once the routine is full, Show plays it as a coroutine:
 * countdown, each move in turn, greeting, then Judge, which writes the records and opens the
 * board. While filming is true, OnLateUpdate leads the camera along the rig, so Greet must clear
 * it before the camera can stand elsewhere.
 */
using Game.Places;
using Quorvel;

namespace Game;

/// A show on the floor: she chooses her moves, performs them, and hears what the judges say.
public sealed class FloorContest : GirlScene
{
    /// <summary>
    /// How many moves make a full routine. The heights of the slots, (1 - i) * 136, are centred for
    /// three: 136, 0 and -136.
    /// </summary>
    const int Slots = 3;

    [Inject] ILeaderboards leaderboards { get; set; } = null!;

    /// <summary>
    /// The chosen moves in the order in which they are performed. Take keeps it free of duplicates
    /// and no longer than Slots.
    /// </summary>
    readonly List<FloorMove> routine = [];
    SceneObject rig = null!, choosing = null!, offer = null!, hud = null!;
    SceneObject[] slots = [];
    Camera eye = null!;
    Audience? audience;
    /// <summary>
    /// True while a camera clip moves the rig and the eye must follow it.
    /// </summary>
    bool filming;

    [Scene("Contest")]
    static IEnumerable<SceneObject> Scene()
    {
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.With<Camera>();
        yield return eye;
        var hall = Resources.Load<Template>("Places/GymHall")!.Build();
        View.Floor.Place(hall);
        yield return hall;

        // The camera's path is part of a move: it goes where she goes.
        SceneObject place = new("GirlPlace"), rig = new SceneObject("CameraRig", new("m_MoveTrans"), new("m_LookTrans")).With<ClipPlayer>();
        yield return place;
        yield return rig;

        var slots = Enumerable.Range(0, Slots).Select(i => Kit.Picture("UI/cell", 118, 118, 16).Pressable("Slot_" + i).At(0, (1 - i) * 136)).ToArray();
        for (var i = 0; i < Slots; i++) slots[i].Name = "Slot_" + i;
        // As wide as the four moves that everybody knows.
        var offer = Kit.ItemList(486, 124, horizontal: true).Framed(Hue.Teal);
        var choosing = new SceneObject("Choosing").With<Rectangle>(part => part.Fill()).Add(
            Kit.Corner(0.5f, 1, Kit.Ribbon("txt_moves_title", Hue.Violet, wide: true).At(0, -66)),
            Kit.Corner(0.5f, 0, offer.At(0, 104), Kit.GoButton("txt_moves_start", "Perform", ButtonSize.Large, 230).At(288, 104)),
            Kit.Corner(0, 0.5f, new SceneObject("Slots").Add(slots).At(110, 54)));
        var hud = new SceneObject("Hud").With<Rectangle>(part => part.Fill());
        yield return Kit.Screen(choosing, hud, Kit.Corner(0, 1, Kit.RoundButton("home", VimoUIButtonID.Common_Back).At(70, -70)))
            .With<FloorContest>(scene =>
            {
                (scene.GirlPlace, scene.rig, scene.choosing, scene.offer, scene.hud, scene.slots, scene.eye) = (place, rig, choosing, offer, hud, slots, eye.Get<Camera>()!);
                (scene.audience, scene.BackSceneID) = (hall.GetBelow<Audience>(inactive: true), VimoSceneID.Map);
            });
    }

    // ------------------------------------------------------------------ choosing

    protected override void initCharacter()
    {
        base.initCharacter();
        Girl.Animation.SetAnimatorController("contest_floor_animator");
        Girl.Animation.CrossEnable = true;
        Stand();
    }

    /// <summary>
    /// Used before the show and again after it, so it also undoes what the moves left behind: her
    /// shifted place, the camera's position and the wider lens set in Film.
    /// </summary>
    void Stand()
    {
        GirlPlace.LocalPosition = default;
        Girl.Animation.Play(new VXAnimationData("dance_standby", wrapMode: WrapMode.Loop));
        (eye.Object.LocalPosition, eye.Object.LocalAngles, eye.FieldOfView) = (new(0, 0.6f, 5), new(0, 180, 0), 29);
    }

    protected override void initUI()
    {
        var list = offer.GetBelow<VimoScrollControl>(inactive: true)!;
        // Only moves up to her level that have no lock are offered. The list is laid out once,
        // after the last tile is in.
        foreach (var move in FloorMoves.All.Where(move => move.Level <= gameGlobalData.CurGYMLevel && move.Lock == VimoLockType.Non))
            list.GridGroup.Object.Add(Kit.Item<MoveTile>(move.Icon, fromLyingList: true, tile =>
            {
                (tile.Move, tile.Taken, tile.AutoBack) = (move, Take, true);
                Kit.FitInto(tile.Object.Children[0].Get<Image>()!, 98);
            }));
        list.UpdateGridNoAnction();
        ShowSlots();
    }

    /// <summary>
    /// Reached by a tap as well as by a pull. With a full routine, or a move that is already in it,
    /// nothing happens.
    /// </summary>
    void Take(FloorMove move)
    {
        if (routine.Count == Slots || routine.Contains(move)) return;
        routine.Add(move);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        ShowSlots();
    }

    /// <summary>
    /// Builds the slots anew from the routine: a filled one shows its move, an empty one its number
    /// counted from 1.
    /// </summary>
    void ShowSlots()
    {
        for (var i = 0; i < Slots; i++)
        {
            slots[i].RemoveAllChildren();
            slots[i].MarkChosen(i < routine.Count);
            slots[i].Add(i < routine.Count ? Kit.Icon(routine[i].Icon, 112) : Kit.Words((i + 1).ToString(), 48, 90, 70, words => words.Color = Kit.SoftInk.WithAlpha(0.45f)));
        }
        // The list makes room for the way on.
        var ready = choosing.Find("Perform")!.Active = routine.Count == Slots;
        // The list is 486 wide, so its right edge goes from 243 to 116, which clears the button
        // centred at 288.
        offer.MoveX(ready ? -127 : 0, 0.25f).With(Ease.OutCubic);
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        // The last character of the name is the index, so it must be a single digit: "Slot_2"
        // gives 2. A tap on an empty slot fails the count check. When a move is taken out, the
        // later ones move up: without A, the routine A, B, C fills slots 0 and 1 with B and C.
        if (name.StartsWith("Slot_", StringComparison.Ordinal) && name[^1] - '0' is var slot && slot < routine.Count)
        {
            routine.RemoveAt(slot);
            ShowSlots();
        }
        if (name == "Perform") StartRoutine(Show());
        if (name == "Leave") VimoMainController.EnterScene(VimoSceneID.Map);
    }

    // ------------------------------------------------------------------ the show

    IEnumerator Show()
    {
        // Hides the slots and the start button first. The loop below walks through the routine,
        // and a change to the list meanwhile would make it throw.
        choosing.Active = false;
        // The random index is added to the first track's id, so the ids of the dance tracks must
        // stay consecutive.
        VimoAudio.PlayBgMusic(VimoAudioID.Bgm_Dance01 + Chance.Index(5));
        foreach (var sign in (string[])["tip_3", "tip_2", "tip_1", "tip_go"])
        {
            // Below her, so that she can be seen getting ready.
            var shown = Kit.Picture(sign).At(0, -250);
            hud.Add(shown);
            shown.GrowFrom(0.3f, 0.3f).With(Ease.OutBack);
            VimoAudio.PlaySound(sign == "tip_go" ? VimoAudioID.Button_Click_21 : VimoAudioID.Button_Click_20);
            yield return Wait.Seconds(0.7f);
            shown.Destroy();
        }
        foreach (var move in routine) yield return Perform(move);
        yield return Greet();
        Judge();
    }

    IEnumerator Perform(FloorMove move)
    {
        // A move whose motion can't be loaded is skipped, and the show goes on with the next one.
        if (ResourceManager.Load<Clip>("Motion/" + move.Movement) is not { } clip) yield break;
        // Half of her way lies behind the middle of the mat, half before it.
        var way = Array.Find(clip.Tracks, track => track.Places.Length > 1) is { } hips ? (hips.Places[^1] - hips.Places[0]) with { Y = 0 } : default;
        // A way of 4 along z starts at -2 and ends at 2. The rig gets the same shift, so that the
        // camera's path still fits hers. A clip without a moving track has no way, and she starts
        // in the middle.
        GirlPlace.LocalPosition = rig.LocalPosition = -way / 2;
        Girl.Animation.CrossEnable = false;
        Girl.Animation.Play(new VXAnimationData(move.Movement));
        Film("CameraAnim/camera@" + move.Movement);

        yield return Wait.Seconds(move.Cheer);
        VimoAudio.PlaySound("sound_effect/contest_18_intro_crowd_cheering");
        if (audience != null) audience.Excitement = 0.9f;
        Praise();
        // Waits for what is left of the clip: with 6 seconds and a cheer at 4, that is 2. A cheer
        // set later than the end leaves 0, as a wait can't be negative.
        yield return Wait.Seconds(Math.Max(clip.Length - move.Cheer, 0));
        if (audience != null) audience.Excitement = 0.35f;
    }

    void Film(string path)
    {
        // Without a camera clip, filming and the lens stay as they were.
        if (ResourceManager.Load<Clip>(path) is not { } film) return;
        var player = rig.Get<ClipPlayer>()!;
        player.Add(film);
        filming = player.Play(film.Name);
        eye.FieldOfView = 50;
    }

    /// <summary>
    /// The word is the same for each move and has no part in the marks, which are worked out in
    /// Judge.
    /// </summary>
    void Praise()
    {
        var word = Kit.Label("txt_score_perfect", Hue.Pink, 76, 700, 110).At(0, 300);
        hud.Add(word);
        word.GrowFrom(0.2f, 0.4f).With(Ease.OutElastic);
        word.Destroy(1.6f);
    }

    protected override void OnLateUpdate()
    {
        if (!filming) return;
        // Child 0 is where the eye stands and child 1 what it looks at, in the order in which
        // Scene built them. World positions are used, so the rig's shift is included.
        eye.Object.Position = rig.Children[0].Position;
        eye.Object.LookAt(rig.Children[1].Position);
    }

    IEnumerator Greet()
    {
        // Must come before Stand, or OnLateUpdate would pull the eye back to the rig.
        filming = false;
        Stand();
        VimoAudio.PlaySound("sound_effect/contest_08_applauded");
        yield return Girl.Animation.StartPlay("dance_show02_1");
        Girl.Animation.Play(new VXAnimationData("dance_show02standby", wrapMode: WrapMode.Loop));
    }

    // ------------------------------------------------------------------ what the judges say

    void Judge()
    {
        var record = gameGlobalData.recordStateModel;
        // Counted up first, so the score, the medal and the marks below are all worked out for the
        // number of this show.
        var show = ++record.ShowCompleteTimes;
        gameGlobalData.m_floorIAPUse = routine.Exists(move => move.Premium);
        gameGlobalData.SetContestScore(show);
        var medal = gameGlobalData.RankNum(show);
        var marks = JudgeScoreData.Instance.GetJudgesScores(gameGlobalData.TotalScore, show, gameGlobalData.CurGYMLevel);
        // This record keeps her best average, while PlayerLevelScore takes the latest, even if it
        // is lower.
        record.ContestScoreFloor = Math.Max(record.ContestScoreFloor, marks.m_AverageScore);
        record.PlayerLevelScore = marks.m_AverageScore;
        // Medal 1 gives 3 points, 2 gives 2 and 3 gives 1. The points are stored for this show and
        // added to the country's sum in one step, before the leaderboards are told.
        record.CountryScore += gameGlobalData.CurContestScore = 4 - medal;
        leaderboards.OnContest();
        gameGlobalData.HasNewPlace = true;

        VimoAudio.PlaySound("unevenbar/tada_1");
        hud.Add(Kit.Corner(1, 0.5f, Board(medal, marks)));
        // She stays in the picture, beside the marks.
        eye.Object.MoveTo(eye.Object.LocalPosition with { X = -1.25f }, 0.8f).With(Ease.InOutSine);
    }

    SceneObject Board(int medal, JudegesFinalValue marks)
    {
        var board = Kit.Panel(Hue.Violet, 640, 430).At(-390, 0);
        board.Add(Kit.Ribbon("txt_score_title", Hue.Pink).At(0, 216));
        var judges = (ReadOnlySpan<(string, float)>)[("judge_03", marks.m_AScore), ("judge_normal", marks.m_BScore), ("judge_05", marks.m_CScore)];
        for (var i = 0; i < judges.Length; i++)
        {
            var (face, mark) = judges[i];
            // A judge's mark is divided by ten for display: 87 is shown as 8.7. The average below
            // is shown undivided.
            var judge = new SceneObject("Judge").Add(Kit.Icon(face, 118), Kit.Label((mark / 10).ToString("0.0"), Hue.Pink, 44, 130, 56).At(0, -84)).At((i - 1) * 180, 88);
            // The judges appear one by one, after 0.5, 1.05 and 1.6 seconds. The last has grown by
            // 2.05, before the prize comes at 2.3.
            judge.GrowFrom(0, 0.45f).With(Ease.OutBack).After(0.5f + i * 0.55f);
            board.Add(judge);
        }
        var prize = Kit.Icon("ico_champion_" + medal, 110).At(-200, -100);
        prize.GrowFrom(0, 0.6f).With(Ease.OutElastic).After(2.3f);
        board.Add(prize, Kit.Label(marks.m_AverageScore.ToString("0.00"), Hue.Violet, 76, 260, 90).At(0, -84),
            Kit.Icon("UI/heart", 40).At(140, -86), Kit.Words("+" + gameGlobalData.CurTimeGetFansNum, 36, 130, 50).At(226, -86),
            Kit.GoButton("txt_next", "Leave", sign: "play").At(0, -206));
        board.GrowFrom(0.5f, 0.35f).With(Ease.OutBack);
        return board;
    }

    protected override void cleanCharacter()
    {
        base.cleanCharacter();
        gameGlobalData.ClearRvUseState();
    }
}

/// A move that can be taken into the show: tapped or pulled up.
public sealed class MoveTile : VimoScrollDragButton
{
    public FloorMove Move = null!;
    public Action<FloorMove>? Taken;

    protected override void OnClick()
    {
        base.OnClick();
        Taken?.Invoke(Move);
    }

    /// A row that is all in view has nothing to scroll: its moves can be pulled any way.
    public override void OnVXDragStart(PointerEvent pointer)
    {
        var view = m_ScrollView!.ScrollRect;
        // Where the row is wider than its view, sideways pulls are left for scrolling, and only a
        // vertical one lifts the tile. This is decided before the base class starts the drag.
        m_DefaultDragType = view.Content.Rectangle!.Width > view.Object.Rectangle!.Width ? DragMoveType.Vertical : DragMoveType.Both;
        base.OnVXDragStart(pointer);
    }

    public override void OnVXDragEnd(PointerEvent? pointer)
    {
        // Read before the base class ends the drag, so that it tells how things stood when she let
        // go. A drag that was cut off, or has no pointer, gives no move.
        var given = Lifted && pointer is { Cut: false } && !IsOutFrame();
        base.OnVXDragEnd(pointer);
        if (given) Taken?.Invoke(Move);
    }
}
