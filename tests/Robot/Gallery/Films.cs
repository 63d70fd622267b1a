/*
 * Shows the game's replay, its vote and its list of films without anyone having played. A gallery
 * scene starts the game with one of the films scenes, which puts a Cinema on a plain background.
 * Its flags then decide what OnStart opens with records taken from Rivals.
 */
using Game;

namespace Robot;

/// <summary>Films of shows that nobody has performed.</summary>
static class Films
{
    [Scene("gallery/vote")]
    static IEnumerable<SceneObject> Vote() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "films/vote")];

    [Scene("gallery/replay")]
    static IEnumerable<SceneObject> Film() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "films/film")];

    [Scene("gallery/films")]
    static IEnumerable<SceneObject> Line() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "films/line")];

    [Scene("films/line")]
    static IEnumerable<SceneObject> LineTown() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Cinema>(cinema => cinema.Line = true)];

    [Scene("films/vote")]
    static IEnumerable<SceneObject> VoteTown() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Cinema>(cinema => cinema.Vote = true)];

    [Scene("films/film")]
    static IEnumerable<SceneObject> FilmTown() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Cinema>()];

    sealed class Cinema : GameView
    {
        public bool Vote, Line;

        protected override void OnStart()
        {
            VimoRoot.Bind<ContestData>();
            VimoMainController.Instance.AddModule<GameVideoModule>();
            var rivals = Rivals.Instance;
            // The vote needs a floor routine and the plain film one on the uneven bars. First
            // throws if none of the 120 rivals has it.
            var number = Enumerable.Range(0, 120).First(i => rivals.Of(i).ContestType == (Vote ? ContestType.Floor : ContestType.UnevenBars));
            if (Line)
            {
                // The list reads kept records, so three are stored before its popup opens, and the
                // return keeps a film from starting over it.
                var kept = VimoRoot.GetInstance<GameVideoRecordModel>();
                for (var i = 0; i < 3; i++) kept.AddMyRankVideo(RecordJson.To(rivals.Of(i)), ContestType.Floor);
                VimoMainController.ShowPopup(MapVideoControl.Path);
                return;
            }
            VimoRoot.GetInstance<GameRecordManage>().ShowVideo(rivals.Of(number), "Lily", Vote);
        }
    }
}
