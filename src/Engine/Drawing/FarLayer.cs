namespace Engine;

/// <summary>What a camera sees of walls, stands and spectators: half as wide and high as its picture and softer than what is near, which
/// looks better and costs less. Friends who sit there keep their faces: with them it is as large as the picture, and made anew less often.</summary>
sealed class FarLayer
{
    RenderTarget sharp = new(1, 1), soft = new(1, 1);
    Matrix4x4 seen;
    int drawnAt = int.MinValue;

    /// <summary>A camera at rest gets the picture of the frame before; so the stands live on fifteen times a second.</summary>
    public RenderTarget Draw(Camera camera, DrawList things, Backdrop? backdrop, bool mayRest)
    {
        // Sometimes the place itself is what is to be seen.
        var light = StageLight.For(camera);
        var (width, height) = (Card.Place.Width, Card.Place.Height);
        var size = things.People ? 1 : 0.5f;
        if (light.SoftFar) (width, height) = (Math.Max(1, (int)(width * size)), Math.Max(1, (int)(height * size)));
        var view = camera.View * camera.Projection;
        // Steps without a picture don't make it old.
        var now = Clock.Frame - CatchUp.Steps;
        var known = view == seen && sharp.Width == width && sharp.Height == height && now - drawnAt is var since && since >= 0 && since < (things.People ? 3 : 2);
        if (!known || !mayRest)
        {
            (seen, drawnAt) = (view, now);
            RenderTarget.Fit(ref sharp, width, height);
            DrawThings(camera, things, backdrop);
            if (light.SoftFar) Soften(light, camera.Aspect, things.People ? 1 : 0);
        }
        return light.SoftFar ? soft : sharp;
    }

    void DrawThings(Camera camera, DrawList things, Backdrop? backdrop)
    {
        using var _ = sharp.DrawHere();
        Renderer.Clear(camera, marked: !things.People);
        if (backdrop != null) backdrop.Draw(camera, Mix.Whole with { Alpha = !things.People });
        Surface.StartPass(camera, marksPeople: things.People);
        things.Draw(camera, toQueue: DrawList.Blended);
        if (things.Polished)
        {
            // After the hall itself, which hides most of its mirror image.
            Surface.StartPass(camera, upsideDown: true, marksPeople: things.People);
            things.Draw(camera, toQueue: DrawList.Blended);
            Surface.StartPass(camera, marksPeople: things.People);
        }
        things.Draw(camera, fromQueue: DrawList.Blended);
    }

    void Soften(StageLight light, float aspect, float people)
    {
        RenderTarget.Fit(ref soft, sharp.Width, sharp.Height);
        using var _ = soft.DrawHere();
        Card.Use(Mix.Whole);
        var program = Screen.Program("far-layer");
        program.Set("uSpot", new Vector2(light.By(light.SpotStrength, 0), aspect));
        // Less would leave steps on benches and beams that nearly lie level.
        program.Set("uSoft", new Vector2(1.9f, 0.6f));
        program.Set("uPeople", people);
        program.Set("uDeep", new Vector2(light.Deep, light.DeepPool));
        program.Set("uBehindHer", light.BehindHer);
        program.Set("uAroundHer", light.AroundHer);
        sharp.Bind(0);
        Screen.Fill();
    }

    public void Release()
    {
        sharp.Release();
        soft.Release();
        drawnAt = int.MinValue;
    }
}
