/*
 * Shows the particle, trail and flag components side by side in one scene without a canvas. Build
 * sets everything up once through the With callbacks, and afterwards the components run by
 * themselves. Only the circling object has code of its own here, which moves it so that its Trail
 * has a path to draw.
 */
namespace Robot;

/// <summary>What flies and waves: a fountain of dots, confetti, a trail behind something that circles, a flag.</summary>
static class Sparks
{
    [Scene("gallery/particles")]
    static IEnumerable<SceneObject> Build()
    {
        yield return Studio.Eye(new(0, 0.85f, 4.2f), 24);
        yield return new SceneObject("room").With<Backdrop>();
        yield return new SceneObject("fountain").At(-0.9f, 0.2f).With<Particles>(sparks =>
        {
            (sparks.Rate, sparks.Spread, sparks.Speed, sparks.Life) = (60, 14, (1.6f, 2.2f), (1, 1.4f));
            (sparks.Size, sparks.Pull, sparks.Glows) = ((0.02f, 0.05f), new(0, -2.5f, 0), true);
            sparks.Colors = [Color.Hex("#FFD86B"), Color.Hex("#FF8FC0"), Color.Hex("#9AD8FF")];
        });
        yield return new SceneObject("confetti").At(0, 1.5f).With<Particles>(slips =>
        {
            (slips.Burst, slips.Rate, slips.Area, slips.Speed) = (60, 40, new(0.5f, 0.05f, 0.3f), (0, 0.2f));
            (slips.Life, slips.Size, slips.Pull, slips.Drag, slips.Spin, slips.Turn) = ((2, 3), (0.012f, 0.02f), new(0, -0.9f, 0), 1.5f, (-300, 300), (0, 360));
            (slips.Texture, slips.ColorOverLife) = (Textures.White, [Color.White]);
            slips.Colors = [Color.Hex("#F0408F"), Color.Hex("#FFC83D"), Color.Hex("#3FB6E8"), Color.Hex("#7BC950")];
        });
        yield return new SceneObject("circle").At(0.95f, 0.6f).With<Circling>().With<Trail>(trail => (trail.Color, trail.Width, trail.Life) = (Color.Hex("#C060FF"), 0.12f, 0.7f));
        yield return new SceneObject("flag") { LocalAngles = new(0, 180, 0) }.At(1.25f, 1.3f).With<Flag>(flag =>
        {
            var stripes = new Picture(3, 2, Color.Hex("#F4F0FF"));
            // Paints the pixels (0, 0) and (0, 1), so one of the three columns is pink and the
            // other two keep the light ground.
            for (var y = 0; y < 2; y++) stripes[0, y] = Color.Hex("#E8408F").Packed;
            flag.Picture = stripes;
            flag.Size = new(0.45f, 0.3f);
        });
    }

    sealed class Circling : Component
    {
        /// <summary>
        /// The centre of the circle is where the object stands on waking, which is why Build calls
        /// At before it adds this component.
        /// </summary>
        Vector3 middle;
        protected override void OnWake() => middle = Object.LocalPosition;
        /// <summary>
        /// Worked out from the clock and not added up, so the path can't drift. A round takes 2π /
        /// 5, about 1.26 seconds, at a radius of 0.3.
        /// </summary>
        protected override void OnUpdate() => Object.LocalPosition = middle + new Vector3(MathF.Cos(Clock.Time * 5), MathF.Sin(Clock.Time * 5), 0) * 0.3f;
    }
}
