/*
 * Shows the dialogs and guides listed in all, one after the other and without end. The game starts
 * with guides/town as its opening scene, where Town puts a house on the ground and hands it to
 * Page. Page creates the VXGuideManager and goes through the list; each entry turns the page into
 * a routine, and the next begins when that routine has ended.
 */
using Game;

namespace Robot;

/// <summary>Everything that points at something, and everybody who speaks, over the town. The variable GUIDE says what comes first.</summary>
static class Guides
{
    /// <summary>
    /// The functions read House and Guide from the page only when they are called, so this list can
    /// exist before any page does.
    /// </summary>
    static readonly (string Name, Func<Page, IEnumerator> Show)[] all =
    [
        ("coach",     _ => VimoStoryDialogManager.ShowDialog(VimoStoryDialogDB.GeneralLeft("judge_02", "txt_tutorial_1_2_mentor", "txt_tutorial_1_27_mentor"))),
        ("girl",      _ => VimoStoryDialogManager.ShowDialog(With(VimoStoryDialogDB.GeneralRight("judge_04", "txt_story_5_1_player"), words => words.OfferButton()))),
        ("top",       _ => VimoStoryDialogManager.ShowDialog(VimoStoryDialogDB.GeneralTop("StoryCharacter", "txt_tutorial_1_14_judge"))),
        ("bottom",    _ => VimoStoryDialogManager.ShowDialog(VimoStoryDialogDB.GeneralBottom("StoryMean", "txt_tutorial_1_16_judge"))),
        ("named",     _ => VimoStoryDialogManager.ShowDialog(VimoStoryDialogDB.JudgeData(StoryPerfabType.Left, "txt_tutorial_1_14_judge_1"))),
        ("intro",     _ => VimoStoryDialogManager.ShowDialog(With(VimoStoryDialogDB.IntroDJData(StoryPerfabType.Left, "txt_intro_1_mentor"), words => words.itemRootPosition = new(-285, 508, 0)))),
        ("chat",      _ => VimoStoryDialogManager.ShowChatDialog(VimoStoryDialogDB.CaptainData(StoryPerfabType.Left, "txt_tutorial_1_8_mentor"), VimoStoryDialogDB.GeneralRight("judge_04", "txt_story_6_1_player"))),
        ("spotlight", page => Spotlight.On(page.House).UntilTapped()),
        ("circle",    page => Point(page, guide => guide.ShowTip(page.House.Position, GuideArrowType.Left))),
        ("finger",    page => Point(page, guide => guide.ShowFinger(page.House.Position - Vector3.UnitX * 3, page.House.Position, loop: true))),
        ("drag",      page => Point(page, guide => guide.Drag.Play(page.House.Position - Vector3.UnitX * 3, page.House.Position, loop: true))),
        ("touch",     page => Point(page, guide => guide.ShowTouch(page.House.Position, new(200, 200)))),
        ("mirror",    page => Point(page, guide => guide.ShowMirrorTouch(page.House.Position))),
    ];

    static VimoStoryDialogDataModel With(VimoStoryDialogDataModel words, Action<VimoStoryDialogDataModel> change)
    {
        change(words);
        return words;
    }

    /// <summary>
    /// The action only starts the guide, which then has 6 seconds. Stop has to follow, because
    /// finger and drag are looped and would otherwise run on into the next entry.
    /// </summary>
    static IEnumerator Point(Page page, Action<VXGuideManager> how)
    {
        how(page.Guide);
        yield return Wait.Seconds(6);
        page.Guide.Stop();
    }

    [Scene("gallery/guides")]
    static IEnumerable<SceneObject> Start() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "guides/town")];

    [Scene("guides/town")]
    static IEnumerable<SceneObject> Town()
    {
        var house = Kit.Picture("Map/Dressup").At(-120, 60);
        yield return Kit.Screen(Kit.Background("Map/ground_2"), house).With<Page>(page => page.House = house);
    }

    sealed class Page : Component
    {
        public SceneObject House = null!;
        public VXGuideManager Guide = null!;

        protected override void OnStart()
        {
            // Created before ShowAll starts, as the entries use the guide without asking whether
            // it is there.
            Guide = VXGuideManager.Create();
            StartRoutine(ShowAll());
        }

        IEnumerator ShowAll()
        {
            var first = Told.Of("GUIDE") ?? all[0].Name;
            // GUIDE has to be a name from the list, because FindIndex gives -1 for any other. The
            // remainder leads back to the beginning: after mirror, at index 12, comes (12 + 1) %
            // 13 = 0, coach.
            for (var i = Array.FindIndex(all, one => one.Name == first); ; i = (i + 1) % all.Length) yield return all[i].Show(this);
        }
    }
}
