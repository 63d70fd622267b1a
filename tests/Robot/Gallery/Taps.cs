/*
 * Plays the four answers to a tap side by side, one round a second. Build puts a canvas with an
 * "Answers" layer over the training room, and Tapping on that canvas makes four circles each
 * round, shows each one's effect on the layer and destroys the circles.
 */
using Game;

namespace Robot;

/// <summary>What is seen of a tap in the gym: missed, good, cool, perfect, again and again.</summary>
static class Taps
{
    //                              ring
    static readonly (GymMark, float)[] all = [(GymMark.Miss, 0), (GymMark.Good, 1.1f), (GymMark.Cool, 0.8f), (GymMark.Perfect, 0.5f)];

    [Scene("gallery/taps")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 1, 5), 23);
        yield return Resources.Load<Template>("Places/TrainingRoom")!.Build();
        yield return Canvas.Build("UI", 10, new SceneObject("Answers").With<Rectangle>(part => part.Fill())).With<Tapping>();
    }

    sealed class Tapping : Component
    {
        protected override void OnStart() => StartRoutine(Tap());

        IEnumerator Tap()
        {
            while (true)
            {
                // The number beside each mark becomes a moment in the ring's clip: 1.1 gives 1.375
                // - 0.825 = 0.55, and 0.5 gives 1. ToArray makes the circles once, so the loop
                // below meets the same ones.
                var circles = all.Select((one, i) =>
                {
                    // Four places 310 apart around the middle: -465, -155, 155 and 465.
                    var thing = GymCircle.Build("Circle", "star", static _ => { }).At(i * 310 - 465, 0);
                    Object.Add(thing);
                    // So far into its clip the ring has this size.
                    thing.Get<GymCircle>()!.Show(1.375f - one.Item2 / 1.3333f);
                    return thing;
                }).ToArray();
                yield return Wait.Seconds(0.1f);
                for (var i = 0; i < all.Length; i++)
                {
                    // Child 0 is the "Answers" layer, there before any circle was added. The
                    // effects are given the circle, so it is destroyed only after them.
                    if (all[i].Item1 == GymMark.Miss) TapAnswer.ShowMissEffect(Object.Children[0], circles[i].Get<GymCircle>()!);
                    else TapAnswer.ShowClickEffects(Object.Children[0], circles[i].Get<GymCircle>()!, all[i].Item1);
                    circles[i].Destroy();
                }
                yield return Wait.Seconds(0.9f);
            }
        }
    }
}
