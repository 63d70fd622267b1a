namespace Game;

/// The large screen over the stands shows her, as the camera has just seen her.
static class HallScreen
{
    const int Wide = 460, High = 252;

    static readonly Vector3 place = new(17, 7.4f, -29);
    const float Turned = 8, BeforeIt = 0.4f;

    /// From the next picture that is drawn.
    public static IEnumerator ShowHer(SceneObject hall, Camera eye)
    {
        yield return Wait.EndOfFrame;
        var picture = eye.TakePicture(Wide, High);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Turned));
        if (hall.Find("HerOnTheScreen") is { } before) before.Destroy();
        hall.Add(new SceneObject("HerOnTheScreen") { LocalPosition = place + new Vector3(sin, 0, cos) * BeforeIt, LocalAngles = new(0, 180 + Turned, 0) }.With<SpaceSprite>(screen =>
        {
            screen.Texture = picture;
            screen.Height = 4.1f;
            screen.Queue = 2600;
        }));
    }
}
