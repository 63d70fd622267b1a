namespace Game;

/// <summary>Golden stars fly across the picture; while they cover it, it changes. So everybody knows: this is shown once more.</summary>
static class StarCurtain
{
    public const float Covers = 0.25f;

    const int Stars = 7;
    const float Size = 330, Far = 1150;

    public static void Cross(SceneObject screen)
    {
        var curtain = new SceneObject("Stars").With<Rectangle>(part => part.Fill());
        for (var i = 0; i < Stars; i++)
        {
            var star = Kit.Icon("UI/star", Size).At(i % 2 * 190 - 95, (i - Stars / 2) * 135);
            star.LocalAngles = new(0, 0, i * 37);
            curtain.Add(star);
            star.TurnTo(new(0, 0, i * 37 - 80), Covers * 2);
        }
        screen.Add(curtain);
        Tweens.Value(curtain, -Far, Far, Covers * 2, x => curtain.LocalPosition = new(x, 0, 0)).Then(curtain.Destroy);
    }
}
