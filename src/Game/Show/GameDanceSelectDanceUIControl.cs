/*
 * Lets the player fill a fixed number of places with moves, and shows the button that starts the
 * show only while all are filled. Build lays out the screen, and Offer then fills the list with
 * tiles. A tap on a tile leads to Take, a tap on a place to GiveBack. Both change the one routine
 * list and then call ShowPlaces, which draws the places anew from it.
 */
namespace Game;

/// Where she puts her routine together: her moves lie below, the places of the routine stand at the left. A move that has a
/// place is sent back by a tap.
public sealed class GameDanceSelectDanceUIControl : Component
{
    const float WayOn = 127;

    /// <summary>
    /// In the order in which she shows them: the index here is also the index of the place.
    /// </summary>
    readonly List<ContestMove> routine = [];
    SceneObject offer = null!, perform = null!;
    SceneObject[] places = [];

    /// <summary>
    /// The list itself under a read-only type, not a copy, so whoever holds it sees later taps too.
    /// </summary>
    public IReadOnlyList<ContestMove> Routine => routine;

    public static SceneObject Build(int count)
    {
        // The first place stands highest: with three of them the heights are 136, 0 and -136.
        var places = Enumerable.Range(0, count).Select(i => Kit.Picture("UI/cell_empty", 118, 118, 16).Pressable().At(0, (1 - i) * 136)).ToArray();
        for (var i = 0; i < count; i++) places[i].Name = "Slot_" + i;
        // As wide as the four moves that everybody knows.
        var offer = Kit.ItemList(486, 124, horizontal: true).Framed(Hue.Teal);
        var perform = Kit.GoButton("txt_moves_start", "Perform", ButtonSize.Large, 230);
        return new SceneObject("Choosing").With<Rectangle>(part => part.Fill())
            .With<GameDanceSelectDanceUIControl>(choice =>
            {
                choice.offer = offer;
                choice.perform = perform;
                choice.places = places;
                for (var i = 0; i < count; i++)
                {
                    // A copy for each turn, because the lambda would otherwise share the loop's
                    // variable, and every tap would see its last value, count.
                    var place = i;
                    places[i].WhenClicked(() => GiveBack(choice, place));
                }
            })
            .Add(
                Kit.Corner(0.5f, 1, Kit.Ribbon("txt_moves_title", Hue.Violet, wide: true).At(0, -66)),
                Kit.Corner(0.5f, 0, offer.At(0, 104), perform.At(288, 104)),
                Kit.Corner(0, 0.5f, new SceneObject("Slots").Add(places).At(110, 54)));

        static void GiveBack(GameDanceSelectDanceUIControl choice, int place)
        {
            // An empty place has nothing to give back. Those behind a removed move each step up by
            // one, so the routine has no gaps.
            if (place >= choice.routine.Count) return;
            choice.routine.RemoveAt(place);
            choice.ShowPlaces();
        }
    }

    public void Offer(IEnumerable<ContestMove> moves)
    {
        var list = offer.GetBelow<VimoScrollControl>(inactive: true)!;
        foreach (var move in moves)
            list.GridGroup.Object.Add(Kit.Item<MoveTile>(move.Icon, fromLyingList: true, tile =>
            {
                tile.Move = move;
                tile.Taken = Take;
                tile.AutoBack = true;
                Kit.FitInto(tile.Object.Children[0].Get<Image>()!, 98);
            }));
        list.UpdateGridNoAnction();
        ShowPlaces();
    }

    void Take(ContestMove move)
    {
        // A full routine takes no more, and no move comes twice. The tap then changes nothing and
        // makes no sound.
        if (routine.Count == places.Length || routine.Contains(move)) return;
        routine.Add(move);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_04);
        ShowPlaces();
    }

    void ShowPlaces()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var taken = i < routine.Count;
            // The old picture or number must go first, or each call would lay another on top of
            // it.
            places[i].RemoveAllChildren();
            places[i].Get<Image>()!.Sprite = Resources.Load<Sprite>(taken ? "UI/cell" : "UI/cell_empty");
            places[i].Add(taken ? Kit.Icon(routine[i].Icon, 112) : Kit.Words((i + 1).ToString(), 48, 90, 70, words => words.Color = Kit.SoftInk.WithAlpha(0.45f)));
        }
        // The list moves aside for the button that leads on.
        perform.Active = routine.Count == places.Length;
        // Runs after every change, so the list also slides back to the middle as soon as a move is
        // given back.
        offer.MoveX(perform.Active ? -WayOn : 0, 0.25f).With(Ease.OutCubic);
    }
}
