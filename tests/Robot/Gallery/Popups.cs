/*
 * Puts a popup on a canvas of its own above a room with a doll and two corner buttons. The popup's
 * object carries Opening, which on start fades in the veil below it and lets the panel grow. Body
 * is handed to Opening as well as added as a child, so both must be the same object.
 */
namespace Robot;

/// <summary>A popup opens over a room that goes out of focus.</summary>
static class Popups
{
    [Scene("gallery/popup")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.85f, 4.2f), 24);
        yield return new SceneObject("room").With<Backdrop>();
        var doll = Doll.Make(48).Build();
        Doll.Stand(doll);
        doll.Add<FloorShadow>();
        yield return doll;
        // Each holder is pinned to a corner of the canvas, so the round buttons keep their 70 from
        // the edges at any window size.
        yield return Canvas.Build("UI", 10,
            new SceneObject("Left").With<Rectangle>(part => part.PinTo(0, 1)).Add(Parts.Picture("UI/round_home").At(70, -70)),
            new SceneObject("Right").With<Rectangle>(part => part.PinTo(1, 1)).Add(Parts.Picture("UI/round_settings").At(-70, -70)));

        var body = Parts.Picture("UI/panel_violet", 520, 400, 28).Add(
            Parts.Picture("UI/ribbon_violet", more: image => image.Touchable = false).At(0, 185),
            Parts.Words("Well done!", 50, 380, 70, words => (words.Color, words.Outline, words.LeastSize) = (Color.White, Color.Hex("#4E2A98"), 30)).At(0, 188),
            Parts.Picture("UI/star").At(-120, 40), Parts.Picture("UI/star").At(0, 60), Parts.Picture("UI/star_empty").At(120, 40),
            Parts.Words("New move unlocked!", 30, 440).At(0, -45),
            Parts.Press("green", "Next", Color.Hex("#2C7A22")).At(0, -125));
        // The canvas gets 20 against 10 for the buttons. Within it the order counts: veil first,
        // then the rays, which let touches through, and the panel last and on top.
        yield return Canvas.Build("Popups", 20, new SceneObject("Popup").With<Rectangle>(part => part.Fill()).With<Opening>(popup => popup.Body = body).Add(
            new SceneObject("Veil").With<Rectangle>(part => part.Fill()).With<Veil>(veil => veil.Color = Color.Hex("#5B2AA8").WithAlpha(0.8f)),
            Parts.Picture("UI/rays", 1100, 1100, more: image => (image.Color, image.Touchable) = (Color.Hex("#D9C2FF").WithAlpha(0.35f), false)),
            body));
    }

    sealed class Opening : Component
    {
        public SceneObject Body = null!;

        protected override void OnStart()
        {
            // A Veil must be somewhere below this object, or the start fails.
            var veil = Object.GetBelow<Veil>()!;
            Tweens.Value(Object, 0, 1, 0.3f, strength => veil.Strength = strength);
            // The small scale is set before the tween begins, so the panel grows from 0.3 to 1;
            // OutBack carries it a little past full size before it settles.
            Body.LocalScale = new(0.3f);
            Body.ScaleTo(1, 0.35f).With(Ease.OutBack);
        }
    }
}
