namespace Quorvel;

public static partial class VXTool
{
    public static Vector3 GetUIToScreenPos(Vector3 worldPoint) => UICamera!.ToScreen(worldPoint);

    /// <summary>How wide the view is at a depth, and how high its upper edge lies there.</summary>
    public static Vector2 GetSceneSize(float z) => GetSceneSize(Camera.Main!, z);

    public static Vector2 GetSceneSize(Camera camera, float z)
    {
        var distance = camera.ToScreen(new(0, 0, z)).Z;
        var low = camera.ToWorld(new(Vector2.Zero, distance));
        var high = camera.ToWorld(new(Window.Size, distance));
        return new(Math.Abs(low.X - high.X), Math.Abs(high.Y));
    }

    /// <summary>The window's size in the interface's units.</summary>
    public static Vector2 GetWindowSize() => Canvas.All is [var canvas, ..] ? canvas.Object.Rectangle!.Size : Vector2.Zero;

    // ------------------------------------------------------------------ colours

    public static Color Color255To1(Color color) => Color255To1(color.R, color.G, color.B, color.A);
    public static Color Color255To1(float r, float g, float b, float a = 255) => new(r / 255, g / 255, b / 255, a / 255);
    public static Color Color1To255(Color color) => new(MathF.Round(color.R * 255), MathF.Round(color.G * 255), MathF.Round(color.B * 255), MathF.Round(color.A * 255));

    /// <summary>True when no eye could tell them apart. Their opacity doesn't count.</summary>
    public static bool ColorEqual(Color c1, Color c2) => Math.Abs(c1.R - c2.R) <= 0.004f && Math.Abs(c1.G - c2.G) <= 0.004f && Math.Abs(c1.B - c2.B) <= 0.004f;

    /// <summary>"F0408F" or "F0408F80", also with one digit each. What is no colour is white.</summary>
    public static Color StringToColor(string text)
    {
        if (text.Length is 3 or 4) text = string.Concat(text.Select(digit => new string(digit, 2)));
        return text.Length is 6 or 8 && text.All(char.IsAsciiHexDigit) ? Color.Hex(text) : Color.White;
    }

    public static string ColorToString(Color color) => color.ToHex(alpha: true);

    public static void SetOpacity(SceneObject thing, string colorName, float opacity)
    {
        foreach (var material in Materials(thing)) material.Set(colorName, material.GetColor(colorName).WithAlpha(opacity));
    }

    public static void SetColor(SceneObject thing, Color color)
    {
        foreach (var material in Materials(thing)) material.Color = color;
    }

    internal static IReadOnlyList<Material> Materials(SceneObject thing) => thing.Get<MeshRenderer>()?.Materials ?? [];

    public static void SetMaterialAlpha(Material material, float alpha) => material.Color = material.Color.WithAlpha(Math.Clamp(alpha, 0, 1));

    public static void SetImageOpacity(Graphic image, float opacity) => image.Alpha = opacity;

    public static void SetImageOpacity(SceneObject thing, float opacity)
    {
        if (thing.Get<Graphic>() is { } image) SetImageOpacity(image, opacity);
    }

    /// <summary>Sets the opacity, but never to nothing.</summary>
    public static void SetImageAlpha(Graphic? image, float alpha)
    {
        if (image == null) Log.Error("找不到图片");
        else image.Alpha = alpha > 0 ? alpha : 0.004f;
    }

    // ------------------------------------------------------------------ pictures

    public static Sprite? TextureToSprite(Picture? texture) => texture == null ? null : Sprite.From(texture);

    /// <summary>A sprite from a file that the game has saved.</summary>
    public static Sprite? GetSprite(string filePath) => TextureToSprite(VXShot.Load(filePath));

    /// <summary>Shows a picture as large as fits into the box. False when there is no such picture.</summary>
    public static bool SetImageSprite(Image? image, string filePath, Vector2 boxSize)
    {
        if (image == null || VXShot.Load(filePath) is not { } picture) return false;
        image.Sprite = TextureToSprite(picture);
        var size = new Vector2(picture.Width, picture.Height);
        image.Rectangle.Size = size * Math.Min(boxSize.X / size.X, boxSize.Y / size.Y);
        return true;
    }

    // ------------------------------------------------------------------ objects

    public static T GetInstance<T>() where T : class => VimoRoot.GetInstance<T>();

    /// <summary>The object of that name, itself or below it, if it can be seen.</summary>
    public static SceneObject? GetGameobjectInChildren(SceneObject thing, string name) => thing.Find(name, inactive: false);

    /// <summary>Children that are switched off stay.</summary>
    public static void RemoveAllChildren(SceneObject thing)
    {
        foreach (var child in thing.Children)
            if (child.Active) child.Destroy();
    }

    public static void DestroyObject(EngineObject? thing)
    {
        if (thing != null) thing.Destroy();
    }

    // These also set the reference to null.
    public static void Destroy<T>(ref T? thing) where T : EngineObject
    {
        DestroyObject(thing);
        thing = null;
    }

    public static void DestroyGameObject(ref SceneObject? thing) => Destroy(ref thing);

    public static void DestroyGameObject<T>(ref T? part) where T : Component
    {
        if (part != null) part.Object.Destroy();
        part = null;
    }

    /// <summary>Without a name the first clip's length; 0 when there is none.</summary>
    public static float GetAnimLength(SceneObject thing, string anim = "") => thing.Get<ClipPlayer>()?.Length(anim == "" ? null : anim) ?? 0;

    public static void StopParticle(SceneObject thing) { foreach (var particles in thing.GetAll<Particles>()) particles.Stop(); }

    // ------------------------------------------------------------------ numbers and texts

    public static bool RandomBool => VXRandom.Bool;
    public static int RandomByWeight(IReadOnlyList<int> weights) => VXRandom.RandomByWeight(weights);

    /// <summary>Reads "(1, 2, 3)".</summary>
    public static Vector3 CreateVecotr3(string text) =>
        text.Length > 1 && text[1..^1].Split(',') is [var x, var y, var z] ? new(float.Parse(x), float.Parse(y), float.Parse(z)) : Vector3.Zero;

    public static string Vector3ToString(Vector3 vector) => $"({vector.X}, {vector.Y}, {vector.Z})";

    public static T TrunEnum<T>(string text) where T : struct, Enum => Enum.Parse<T>(text);
    public static T GetEnmu<T>(string text) where T : struct, Enum => Enum.Parse<T>(text);

    public static bool JSContainsKey(DataElement? json, string key) => VXJsonExtensions.ContainsKey(json, key);

    // ------------------------------------------------------------------ times

    public static string DateToStirng(DateTime time) => $"{time.Year}年{time.Month}月{time.Day}日{time.Hour}时{time.Minute}分{time.Second}秒";

    // ------------------------------------------------------------------ the player's machine

    /// <summary>Less than 600 megabytes of memory.</summary>
    public static bool IsLowDevice() => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < 600L << 20;

    /// <summary>The game is played without keys.</summary>
    public static bool GetKeyDown(Key keyCode) => VXInput.GetKeyDown(keyCode);
}
