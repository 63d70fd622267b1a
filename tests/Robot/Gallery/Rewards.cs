/*
 * Shows the giving of a reward, packed or plain, and a page on which each step of joy plays over
 * and over. Room builds the dressing room with an open shelf tab and a Giver, which starts the
 * reward as soon as the scene runs. Ladder makes one button for each JoyStep and lets a Joyful on
 * it repeat that step.
 */
using Game;

namespace Robot;

/// <summary>What she wins: in a present, at once, and each step of joy by itself.</summary>
static class Rewards
{
    [Scene("gallery/reward")]
    static IEnumerable<SceneObject> Packed() => Room(true);

    [Scene("gallery/gift")]
    static IEnumerable<SceneObject> Plain() => Room(false);

    static IEnumerable<SceneObject> Room(bool packed)
    {
        yield return TouchLight.Build();
        var tab = Kit.Picture("UI/shelf_tab_open").At(420, 200);
        // The same tab is shown on the screen and given to the Giver, which passes it on as the
        // reward's Home.
        yield return Kit.Screen(Kit.Background("Backdrop/dressing"), Kit.Corner(0.5f, 0.5f, tab)).With<Giver>(giver => (giver.Packed, giver.Tab) = (packed, tab));
    }

    sealed class Giver : Component
    {
        public bool Packed;
        public SceneObject Tab = null!;

        /// <summary>
        /// Store does nothing here, so the gallery shows the reward without keeping it.
        /// </summary>
        protected override void OnStart() => StartRoutine(Reward.Give(new()
        {
            Store = () => { },
            Picture = Resources.Load<Sprite>("icon_big/leotards_024_001"),
            Packed = Packed,
            Stars = 3,
            Coins = 60,
            Home = Tab,
        }));
    }

    [Scene("gallery/joy")]
    static IEnumerable<SceneObject> Ladder()
    {
        var steps = Enum.GetValues<JoyStep>();
        // Places 182 apart, alternately at -110 and 110: the first button is at (-546, -110), the
        // second at (-364, 110).
        yield return Kit.Screen(Kit.Background("Backdrop/dressing"), Kit.Corner(0.5f, 0.5f, [.. steps.Select((step, i) =>
            Kit.SideButton(step.ToString(), size: ButtonSize.Small, width: 160).At((i - 3) * 182, i % 2 * 220 - 110).With<Joyful>(joyful => joyful.Step = step))]));
    }

    sealed class Joyful : Component
    {
        public JoyStep Step;
        protected override void OnStart() => StartRoutine(Again());

        /// <summary>
        /// Plays at once and then every five seconds; the wait also hands control back, without
        /// which the loop would never end its first frame.
        /// </summary>
        IEnumerator Again()
        {
            while (true)
            {
                Joy.At(Object, Step);
                yield return Wait.Seconds(5);
            }
        }
    }
}
