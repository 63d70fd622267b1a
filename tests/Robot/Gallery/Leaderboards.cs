/*
 * Shows the rank popup after invented contests, one for each of three buttons. Contests listens
 * for clicks, looks up the button's key in Show, lets Seen write earlier places and new results
 * into the game's record, and then has the rank signs worked out and the popup created. The first
 * case is shown at the start without a click.
 */
using Game;

namespace Robot;

/// <summary>The leaderboards after contests that nobody has played.</summary>
static class Leaderboards
{
    [Scene("gallery/leaderboards")]
    static IEnumerable<SceneObject> Start() => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "leaderboards/town")];

    [Scene("leaderboards/town")]
    static IEnumerable<SceneObject> Town() =>
    [
        Kit.Screen(Kit.Background("Backdrop/dressing"), Kit.Corner(0.5f, 0,
            Kit.GoButton("Climb", "Climb").At(-250, 90), Kit.SideButton("Far", "Far").At(0, 90), Kit.Button(Hue.Red, "Fall", "Fall").At(250, 90))).With<Contests>()
    ];

    sealed class Contests : GameView
    {
        [Inject] VimoUIButtonClickSignal clicks { get; set; } = null!;
        [Inject] GuideToEnterSceneSignal invited { get; set; } = null!;
        [Inject] GameRecordStateModel record { get; set; } = null!;
        [Inject] GameGlobalData game { get; set; } = null!;

        protected override void AddListeners()
        {
            clicks.AddListener(OnClick);
            // The popup may ask for another scene. With no contest running, the request goes
            // directly to EnterScene, and RemoveListeners must name the same method to take it off
            // again.
            invited.AddListener(VimoMainController.EnterScene);
        }

        protected override void RemoveListeners()
        {
            clicks.RemoveListener(OnClick);
            invited.RemoveListener(VimoMainController.EnterScene);
        }

        protected override void OnStart()
        {
            // The girl is chosen before the first result is written and shown.
            Told.ChooseGirl();
            Show("Climb");
        }

        void OnClick(VimoUINormalButton button) => Show(button.ButtonKey);

        void Show(string? contest)
        {
            switch (contest)
            {
                case "Climb": Seen(gymnast: 84, popular: 90, country: 9, score: 8.17f, fans: 6800, points: 323); break;
                case "Far": Seen(gymnast: 120, popular: 120, country: 12, score: 8.6f, fans: 9500, points: 330); break;
                case "Fall": Seen(gymnast: 50, popular: 70, country: 4, score: 8.6f, fans: 9500, points: 330); break;
                // A key that is unknown or null leaves the record alone and opens no popup.
                default: return;
            }
            // The signs must be worked out between the new record and the popup, or the popup
            // would open with those of the previous contest.
            VideoData.Instance.ChangeRankSignAfterContest();
            RankPopupControl.CreateRankPopup(false);
        }

        /// <summary>
        /// The first three values are the places held before the contest, the last three the
        /// results after it. Far and Fall share the same results and differ only in the old places,
        /// 120, 120 and 12 against 50, 70 and 4, so those alone make one a climb and the other a
        /// fall. Each call also counts one more completed show.
        /// </summary>
        void Seen(int gymnast, int popular, int country, float score, int fans, int points)
        {
            (record.CharacterGymnastLastIndex, record.CharacterPopularLastIndex, record.CountryLastIndex) = (gymnast, popular, country);
            (game.CurContestScore, record.ShowCompleteTimes) = (3, record.ShowCompleteTimes + 1);
            (record.PlayerLevelScore, record.CharacterFans, record.CountryScore) = (score, fans, points);
        }
    }
}
