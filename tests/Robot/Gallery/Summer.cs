/*
 * Shows the summer beach, the daily gifts and the postcard on chosen days. A gallery page only
 * calls On, whose GameInitializer opens the inner scene "summer/" plus the given word, and that
 * scene builds a screen with one component which does the work in OnStart. All these components
 * share the game's GameXKRControl: they write the day into it first and open or fill the view
 * afterwards, because the view is to show that day.
 */
using Game;

namespace Robot;

/// <summary>The walk through the summer on some of its days, with the reward that flies.</summary>
static class Summer
{
    [Scene("gallery/summer first")] static IEnumerable<SceneObject> First() => On("first");
    [Scene("gallery/summer week")] static IEnumerable<SceneObject> Week() => On("week");
    [Scene("gallery/summer treasure")] static IEnumerable<SceneObject> Treasure() => On("treasure");
    [Scene("gallery/summer last")] static IEnumerable<SceneObject> Last() => On("last");

    /// <summary>One day after the other, six and a half seconds each.</summary>
    [Scene("gallery/summer days")] static IEnumerable<SceneObject> Days() => On("days");
    [Scene("summer/days")] static IEnumerable<SceneObject> OnDays() => [Kit.Screen(GameSummerBeachRewardPopup.Build()).With<Passes>()];

    sealed class Passes : Component
    {
        protected override void OnStart() => StartRoutine(Pass());

        IEnumerator Pass()
        {
            // At 6.5 seconds a day the whole walk takes 364 seconds, then the routine ends and the
            // last day stays.
            for (var day = 1; day <= 56; day++)
            {
                // The same popup is used for all days; it is initialised again after each new day
                // is saved.
                Opens.On(Object, day);
                yield return Wait.Seconds(6.5f);
            }
        }
    }

    /// <summary>The invitation of the third week, or of another day.</summary>
    [Scene("gallery/postcard")] static IEnumerable<SceneObject> Postcard() => On("postcard");
    [Scene("summer/postcard")] static IEnumerable<SceneObject> OnPostcard() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Invites>()];

    /// <summary>The way of seven gifts on its fifth day.</summary>
    [Scene("gallery/gifts")] static IEnumerable<SceneObject> Gifts() => On("gifts");
    [Scene("summer/gifts")] static IEnumerable<SceneObject> OnGifts() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Gives>()];

    /// <summary>Every gift and every prize of the beach as it waits for her: can it be told what it is?</summary>
    [Scene("gallery/gifts all")] static IEnumerable<SceneObject> AllGifts() => On("everything");
    [Scene("summer/everything")] static IEnumerable<SceneObject> OnAllGifts() => [Kit.Screen(Kit.Background("Backdrop/dressing")).With<Shows>()];

    sealed class Shows : Component
    {
        protected override void OnStart()
        {
            Told.ChooseGirl();
            var live = VimoRoot.GetInstance<GameXKRControl>();
            var all = new List<SceneObject>();
            // Gifts are counted from 1 and the prizes below from 0. Both loops stop at the first
            // day without data, so a gap would hide whatever comes after it.
            for (var day = 1; live.DailyGiftUnit.GetItemData(day) is { } gift; day++)
            {
                var stone = DailySignInItem.Build(day);
                stone.Get<DailySignInItem>()!.FillNormalItem(gift, isCurrent: false, isOwned: false);
                all.Add(stone);
            }
            // Days whose prize isn't an item are passed over but don't end the loop.
            for (var day = 0; live.SummerBeachUnit.GetItemData(day) is { } prize; day++)
                if (prize.IsItem) all.Add(GameSummerBeachRewardItem.BuildThing(prize, out _));
            // Nine to a row, centred: the first stands at x = -592 and the ninth at 592. The tenth
            // (i = 9) starts the next row at y = 260 - 185 = 75, since i / 9 is a whole-number
            // division.
            for (var i = 0; i < all.Count; i++) Object.Add(all[i].At((i % 9 - 4) * 148, 260 - i / 9 * 185));
        }
    }

    sealed class Gives : Component
    {
        protected override void OnStart()
        {
            // Eleven days are one way of seven and four days more, which puts her on the fifth. It
            // has to be set before the map is instantiated.
            VimoRoot.GetInstance<GameXKRControl>().DailyGiftUnit.UpdateRewardPassedDays(11);
            VimoLoad.Instantiate("DailySignIn/Map_DailySignIn", Object, VimoLoad.TransStayOption.Local);
        }
    }

    sealed class Invites : Component
    {
        protected override void OnStart()
        {
            Told.ChooseGirl();
            // Without DAY it is 15, the first day after two full weeks. Text that isn't a whole
            // number makes int.Parse throw.
            VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit.SaveDay(int.Parse(Told.Of("DAY") ?? "15"));
            VimoMainController.ShowPopup(GameSummerBeachEventPopup.Path, IModalMaskType.NonMasked);
        }
    }

    /// <summary>
    /// On("week") opens "summer/week", so every word passed here needs an inner scene of that name.
    /// </summary>
    static IEnumerable<SceneObject> On(string day) => [new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "summer/" + day)];

    [Scene("summer/first")] static IEnumerable<SceneObject> OnFirst() => Beach(1);
    [Scene("summer/week")] static IEnumerable<SceneObject> OnWeek() => Beach(11);
    [Scene("summer/treasure")] static IEnumerable<SceneObject> OnTreasure() => Beach(28);
    [Scene("summer/last")] static IEnumerable<SceneObject> OnLast() => Beach(56);

    static IEnumerable<SceneObject> Beach(int day) => [Kit.Screen(GameSummerBeachRewardPopup.Build()).With<Opens>(opens => opens.Day = day)];

    sealed class Opens : Component
    {
        public int Day;

        /// <summary>
        /// Inside this class On means the static method below, which Passes calls too, and not the
        /// outer one that takes a word.
        /// </summary>
        protected override void OnStart() => On(Object, Day);

        public static void On(SceneObject screen, int day)
        {
            VimoRoot.GetInstance<GameXKRControl>().SummerBeachUnit.SaveDay(day);
            // The search includes inactive objects, so the popup is found even while it is
            // switched off.
            screen.GetBelow<GameSummerBeachRewardPopup>(inactive: true)!.Init(true);
        }
    }
}
