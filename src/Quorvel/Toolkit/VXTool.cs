namespace Quorvel;

/// <summary>Finds places of the game's world in its interface and the other way round, and has small conversions.</summary>
public static partial class VXTool
{
    /// <summary>The camera that shows the interface.</summary>
    public static Camera? UICamera => Camera.All.FirstOrDefault(camera => camera.Object.Tag == nameof(UICamera));

    // The z of a point on the screen is its distance from the camera.
    public static Vector3 GetSceneToScreenPos(Vector3 worldPoint) => Camera.Main!.ToScreen(worldPoint);
    public static Vector3 GetScreenToUIWorldPos(Vector3 screenPoint) => UICamera!.ToWorld(screenPoint);
    public static Vector3 GetSceneToUIWorldPos(Vector3 worldPoint) => GetScreenToUIWorldPos(GetSceneToScreenPos(worldPoint)) with { Z = 0 };

    /// <summary>The part of a picture that fills a rectangle without being stretched.</summary>
    public static Box AutoAdaptImage(Rectangle rectangle, Texture texture)
    {
        var wanted = rectangle.Width / rectangle.Height / ((float)texture.Width / texture.Height);
        var part = wanted < 1 ? new Vector2(wanted, 1) : new(1, 1 / wanted);
        return new((Vector2.One - part) / 2, (Vector2.One + part) / 2);
    }

    public static void PlayParticle(SceneObject thing) { foreach (var particles in thing.GetAll<Particles>()) particles.Play(); }

    /// <summary>1st, 2nd, 11th, 111th.</summary>
    public static string RankSuffix(int n) => n + (n % 100 is >= 11 and <= 13 ? "th" : (n % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });

    // Seconds since 1970, counted on the player's own clock.
    public static int GetTime() => (int)ConvertDateTime(DateTime.Now);
    public static string RecordCurTime() => ConvertDateTime(DateTime.Now).ToString();
    public static long ConvertDateTime(DateTime time) => (long)(time - Epoch).TotalSeconds;
    public static DateTime StringConverToDateTime(string? unixTime) => string.IsNullOrEmpty(unixTime) ? DateTime.UnixEpoch : Epoch.AddSeconds(long.Parse(unixTime));

    static DateTime Epoch => DateTime.UnixEpoch.ToLocalTime();
}
