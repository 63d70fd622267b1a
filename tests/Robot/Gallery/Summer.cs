using Game;

namespace Robot;

/// The walk through the summer on some of its days, with the reward that flies.
static class Summer
{
    [Scene("gallery/summer first")] static IEnumerable<SceneObject> First() => On("first");
    [Scene("gallery/summer week")] static IEnumerable<SceneObject> Week() => On("week");
    [Scene("gallery/summer treasure")] static IEnumerable<SceneObject> Treasure() => On("treasure");
    [Scene("gallery/summer last")] static IEnumerable<SceneObject> Last() => On("last");

    /// The invitation of the third week.
    [Scene("gallery/postcard")] static IEnumerable<SceneObject> Postcard() => On("postcard");
    [Scene("summer/postcard")] static IEnumerable<SceneObject> OnPostcard() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Invites>()];

    /// The way of seven gifts on its fifth day.
    [Scene("gallery/gifts")] static IEnumerable<SceneObject> Gifts() => On("gifts");
    [Scene("summer/gifts")] static IEnumerable<SceneObject> OnGifts() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Gives>()];

    sealed class Gives : Component
    {
        protected override void OnStart()
        {
            VimoRoot.GetInstance<GameXKRControl>().DailyGiftUnit.UpdateRewardPassedDays(11);
            VimoLoad.Instantiate("DailySignIn/Map_DailySignIn", Object, VimoLoad.TransStayOption.Local);
        }
    }

    sealed class Invites : Component
    {
        protected override void OnStart()
        {
            VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit.SaveDay(15);
            VimoMainController.ShowPopup(GameSummerBeachEventPopup.Path, IModalMaskType.NonMasked);
        }
    }

    static IEnumerable<SceneObject> On(string day) => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "summer/" + day)];

    [Scene("summer/first")] static IEnumerable<SceneObject> OnFirst() => Beach(1);
    [Scene("summer/week")] static IEnumerable<SceneObject> OnWeek() => Beach(11);
    [Scene("summer/treasure")] static IEnumerable<SceneObject> OnTreasure() => Beach(28);
    [Scene("summer/last")] static IEnumerable<SceneObject> OnLast() => Beach(56);

    static IEnumerable<SceneObject> Beach(int day) => [Kit.Screen(GameSummerBeachRewardPopup.Build()).With<Opens>(opens => opens.Day = day)];

    sealed class Opens : Component
    {
        public int Day;

        protected override void OnStart()
        {
            VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit.SaveDay(Day);
            Object.GetBelow<GameSummerBeachRewardPopup>(inactive: true)!.Init(true);
        }
    }
}
