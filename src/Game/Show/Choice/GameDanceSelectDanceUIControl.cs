/*
 * Keeps the chosen moves in `routine` and draws the places from it. `Init` needs `CurContestType`
 * to be set already; it builds the places and fills the list. `Take` and `GiveBack` change the
 * routine and then call `ShowPlaces`, which also shows the button to go on once all places are
 * filled. `SaveSelectSkill` hands the result to `ContestData`.
 */
using Quorvel;

namespace Game;

/// Where she puts her routine together: the moves of her apparatus lie below, the places of the routine stand at the left. A move
/// that has a place is sent back by a tap.
public sealed class GameDanceSelectDanceUIControl : GameView
{
    [Inject] ContestStepControlSignal stepSignal { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;

    /// <summary>
    /// How far the list moves aside. It is 486 wide and reaches to x 243, while the button stands
    /// at 288; moved by 127 it ends at 116.
    /// </summary>
    const float WayOn = 127;

    /// <summary>
    /// The index is the place. There are no gaps and no move twice, and never more moves than
    /// places.
    /// </summary>
    readonly List<GameSkillsData> routine = [];
    SceneObject panel = null!, slots = null!, offer = null!, perform = null!;
    SceneObject[] places = [];

    public static SceneObject Build()
    {
        var slots = new SceneObject("Slots");
        // As wide as four moves.
        var offer = Kit.ItemList(486, 124, horizontal: true).Framed(Hue.Teal);
        var perform = Kit.GoButton("txt_moves_start", "ToDance", ButtonSize.Large, 230);
        var panel = new SceneObject("Panel").With<Rectangle>(part => part.Fill()).Add(
            Kit.Corner(0.5f, 1, Kit.Ribbon("txt_moves_title", Hue.Violet, wide: true).At(0, -66)),
            Kit.Corner(0.5f, 0, offer.At(0, 104), perform.At(288, 104)),
            Kit.Corner(0, 0.5f, slots.At(110, 54)));
        return new SceneObject("Choosing", panel).With<Rectangle>(part => part.Fill()).With<GameDanceSelectDanceUIControl>(choice =>
        {
            choice.panel = panel;
            choice.slots = slots;
            choice.offer = offer;
            choice.perform = perform;
        });
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        stepSignal.AddListener(ContstStepCommond);
    }

    protected override void RemoveListeners()
    {
        stepSignal.RemoveListener(ContstStepCommond);
        base.RemoveListeners();
    }

    protected override void OnStart() => panel.Active = false;

    void ContstStepCommond(ContestStep step) => panel.Active = step == ContestStep.DesignDance;

    /// The apparatus is chosen: so many places, and these moves.
    public void Init()
    {
        var count = contestData.GetSlot();
        // Centred on the middle with the first on top: three places stand at 136, 0 and -136.
        places = [.. Enumerable.Range(0, count).Select(i => Kit.Picture("UI/cell_empty", 118, 118, 16).Pressable().At(0, ((count - 1) / 2f - i) * 136))];
        for (var i = 0; i < count; i++)
        {
            // A copy for each round. The click would otherwise see the shared `i`, which equals
            // `count` after the loop.
            var place = i;
            places[i].Name = "Slot_" + i;
            places[i].WhenClicked(() => GiveBack(place));
        }
        slots.Add(places);
        // Comes after the places are made, because `Offer` ends by drawing them.
        Offer(gameGlobalData.MovesOf(contestData.CurContestType));
    }

    public void SaveSelectSkill()
    {
        // Drops an earlier selection first, so that saving again replaces it; the moves are then
        // added in the order of the places.
        contestData.SelectSkills = null;
        foreach (var move in routine) contestData.AddSelectSkill(move);
    }

    void GiveBack(int place)
    {
        // A tap on an empty place does nothing.
        if (place >= routine.Count) return;
        // Later moves close up: from A, B, C a tap on the first place leaves B and C in the first
        // two.
        routine.RemoveAt(place);
        ShowPlaces();
    }

    void Offer(IEnumerable<GameSkillsData> moves)
    {
        // Looks among inactive objects too, since the panel is hidden outside the `DesignDance`
        // step.
        var list = offer.GetBelow<VimoScrollControl>(inactive: true)!;
        foreach (var move in moves)
            list.GridGroup.Object.Add(Kit.Item<MoveTile>(move.m_IconPath, fromLyingList: true, tile =>
            {
                tile.Move = move;
                tile.Taken = Take;
                tile.AutoBack = true;
                Kit.FitInto(tile.Object.Children[0].Get<Image>()!, 98);
            }));
        list.UpdateGridNoAnction();
        ShowPlaces();
    }

    void Take(GameSkillsData move)
    {
        // Reached by a tap on a tile as well as by pulling it. A full routine or a move already in
        // it changes nothing.
        if (routine.Count == places.Length || routine.Contains(move)) return;
        routine.Add(move);
        GameCenterData.Instance.SetDanceMovesAchievements(move.m_IconPath);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        ShowPlaces();
    }

    void ShowPlaces()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var taken = i < routine.Count;
            // Each place is emptied and filled anew, with the move's icon or its number counted
            // from 1, so nothing of the former state remains.
            places[i].RemoveAllChildren();
            places[i].Get<Image>()!.Sprite = Resources.Load<Sprite>(taken ? "UI/cell" : "UI/cell_empty");
            places[i].Add(taken ? Kit.Icon(routine[i].m_IconPath, 112) : Kit.Words((i + 1).ToString(), 48, 90, 70, words => words.Color = Kit.SoftInk.WithAlpha(0.45f)));
        }
        // The list makes room for the way on.
        perform.Active = routine.Count == places.Length;
        offer.MoveX(perform.Active ? -WayOn : 0, 0.25f).With(Ease.OutCubic);
    }
}
