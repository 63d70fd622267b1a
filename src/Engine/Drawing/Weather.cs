namespace Engine;

/// <summary>What is outdoors: it is lit twice, by the sun and by lanterns, and goes from one to the other; leaves and cloth move in the
/// wind, people who are painted on cards turn to the camera, and the sea runs up the sand. Its second coordinates hold the
/// colour in the evening as one number, and how far it sways, stands aside of its own feet, or lies from the water's edge.</summary>
static class Weather
{
    public static void Give(ShaderProgram program, SurfaceLook look, StageLight light)
    {
        look.Evening?.Bind(1, inSpace: true);
        program.Set("uWeather", new Vector4(light.Evening, (float)(Clock.Time % 3600), look.Turns ? 1 : 0, look.Evening is null ? 0 : 1));
        if (!look.Has(SurfaceLook.Feature.Sea)) return;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(light.SunAzimuth));
        var way = light.Object.Right * sin + light.Object.Forward * cos;
        program.Set("uSunset", new Vector2(way.X, way.Z));
    }
}
