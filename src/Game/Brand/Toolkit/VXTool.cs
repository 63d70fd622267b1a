using System.Globalization;

namespace Game;

/// Places between the game's world and its interface, and small conversions.
public static class VXTool
{
    /// What shows the interface.
    static Camera UICamera => Camera.All.First(camera => camera.Object.Tag == "UICamera");

    // The z of a point on the screen is its distance from the camera.
    public static Vector3 GetUIToScreenPos(Vector3 worldPoint) => UICamera.ToScreen(worldPoint);
    public static Vector3 GetSceneToScreenPos(Vector3 worldPoint) => Camera.Main!.ToScreen(worldPoint);
    public static Vector3 GetScreenToUIWorldPos(Vector3 screenPoint) => UICamera.ToWorld(screenPoint);
    public static Vector3 GetSceneToUIWorldPos(Vector3 worldPoint) => GetScreenToUIWorldPos(GetSceneToScreenPos(worldPoint)) with { Z = 0 };

    /// Of the interface, in its own units.
    public static Vector2 GetWindowSize() => Canvas.All is [var canvas, ..] ? canvas.Object.Rectangle!.Size : Vector2.Zero;

    // ------------------------------------------------------------------ pictures

    public static Sprite? TextureToSprite(Picture? texture) => texture == null ? null : Sprite.From(texture);

    /// From a file that the game has saved.
    public static Sprite? GetSprite(string filePath) => TextureToSprite(VXShot.Load(filePath));

    /// The part of a picture that fills a rectangle without being stretched.
    public static Box AutoAdaptImage(Rectangle rectangle, Texture texture)
    {
        var wanted = rectangle.Width / rectangle.Height / ((float)texture.Width / texture.Height);
        var part = wanted < 1 ? new Vector2(wanted, 1) : new(1, 1 / wanted);
        return new((Vector2.One - part) / 2, (Vector2.One + part) / 2);
    }

    public static void PlayParticle(SceneObject thing) { foreach (var particles in thing.GetAll<Particles>()) particles.Play(); }
    public static void StopParticle(SceneObject thing) { foreach (var particles in thing.GetAll<Particles>()) particles.Stop(); }

    // ------------------------------------------------------------------ numbers and times

    public static bool RandomBool => VXRandom.Bool;

    /// 1st, 2nd, 11th, 111th.
    public static string RankSuffix(int n) => n + (n % 100 is >= 11 and <= 13 ? "th" : (n % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });

    // Seconds since 1970, counted on the player's own clock.
    public static int GetTime() => (int)ConvertDateTime(DateTime.Now);
    public static string RecordCurTime() => ConvertDateTime(DateTime.Now).ToString(CultureInfo.InvariantCulture);
    public static long ConvertDateTime(DateTime time) => (long)(time - Epoch).TotalSeconds;

    public static DateTime StringConverToDateTime(string? unixTime) =>
        string.IsNullOrEmpty(unixTime) ? DateTime.UnixEpoch : Epoch.AddSeconds(long.Parse(unixTime, CultureInfo.InvariantCulture));

    static DateTime Epoch => DateTime.UnixEpoch.ToLocalTime();
}

public static class VXRandom
{
    public static bool Bool => Chance.Happens(0.5f);

    /// The upper end is left out.
    public static int Range(int min, int max) => Chance.Range(min, max);
    public static float Range(float min, float max) => Chance.Range(min, max);

    /// Each index as often as its weight says.
    public static int RandomByWeight(IReadOnlyList<int> weights)
    {
        var left = Chance.Range(0, weights.Sum());
        for (var i = 0; i < weights.Count; i++)
            if ((left -= weights[i]) < 0) return i;
        return 0;
    }
}

/// Two ends, both included.
public struct Range(float min, float max)
{
    public float min = min, max = max;

    public readonly float Random => Chance.Range(min, max);
    public readonly float length => max - min;
    public readonly float Clamp(float value) => Math.Max(min, Math.Min(max, value));
    public readonly float MappedPoint(float t) => min + (max - min) * t;
}

/// Texts that belong to the member of an enumeration.
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumDesc(params string[] descriptions) : Attribute
{
    public IReadOnlyList<string> DescList => descriptions;
}

public static class VXEnum
{
    public static string Get(Enum value, int index = 0)
    {
        var member = value.GetType().GetField(value.ToString());
        if (member != null && Attribute.GetCustomAttribute(member, typeof(EnumDesc)) is EnumDesc found) return found.DescList[index];
        Log.Error($"Can not found such desc for field `{value}` in type `{value.GetType().Name}`");
        return "";
    }
}

/// How the cells of a grid stand. The padding is left, bottom, right and top.
public record struct GridInfo(Vector4 padding, Vector2 cellSize, Vector2 spacing);

public static class VXGridExtensions
{
    public static void SetInfo(this Grid grid, GridInfo info) => (grid.Padding, grid.Cell, grid.Spacing) = (info.padding, info.cellSize, info.spacing);
}

/// How an item is locked.
public enum VimoLockType
{
    Non = 0,
    /// Until a video has been watched.
    RV = 1,
    Gold = 3,
    Level = 4
}
