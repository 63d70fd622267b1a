using Engine;
using SkiaSharp;
using Studio.Toys;
using Studio.Town;
using static Studio.Town.Townsfolk;

namespace Studio.Seaside;

/// Children on the beach who become her fans: six moments of waving, then six of cheering.
static class Fans
{
    const int Pixels = 216, Moments = 6;
    const float Away = 8, High = 2.1f, Middle = 0.92f;

    static readonly Person[] people =
    [
        new(Who.Girl, 5, 3, 0, "", "", "hair_003_001", "leotards_006_001", "tshirt_007_001", "shorts_003_001"),
        new(Who.Girl, 1, 4, 5, "", "", "hair_004_001", "leotards_006_001", "tshirt_001_001", "shorts_002_001"),
        new(Who.Girl, 6, 5, 1, "", "", "hair_011_001", "summer_003_001"),
        new(Who.Girl, 2, 0, 6, "", "", "hair_007_001", "leotards_006_001", "tshirt_008_001", "skirts_002_001"),
        new(Who.Girl, 0, 2, 3, "", "", "hair_005_001", "summer_004_001", "accessories_013_001"),
        new(Who.Girl, 4, 5, 1, "", "", "hair_006_001", "leotards_006_001", "tshirt_004_001", "shorts_001_001"),
        new(Who.Girl, 3, 1, 2, "", "", "hair_008_001", "leotards_006_001", "skirts_007_001", "tshirt_003_001"),
        new(Who.Girl, 7, 3, 0, "", "", "hair_009_001", "leotards_006_001", "tshirt_002_001", "skirts_005_001"),
    ];

    [Makes("seaside/fans", Round = 8)]
    static void Photograph(Output to) => GameWindow.Open(() =>
    {
        for (var i = 0; i < people.Length; i++)
        {
            using var sheet = Sheet(people[i]);
            to.Png($"Seaside/fan_{i + 1}", sheet);
        }
    });

    static SKBitmap Sheet(Person who)
    {
        var girl = Call(who);
        if (girl.Shadow != null) girl.Shadow.Object.Active = false;
        girl.Animation.SetAnimatorController("MapAnimator");
        girl.Animation.Player.Frozen = true;
        // Hair and skirts fall into place.
        Window.Frame();

        var tilt = Tilt * MathF.PI / 180;
        var eye = new SceneObject("Eye") { LocalPosition = new(0, Middle + Away * MathF.Sin(tilt), Away * MathF.Cos(tilt)), LocalAngles = new(Tilt, 180, 0) };
        eye.Add<Engine.Camera>(camera => (camera.Enabled, camera.HalfHeight, camera.Background) = (false, High / 2, default(Color)));
        eye.Enter();

        var sheet = new SKBitmap(new SKImageInfo(Pixels * Moments, Pixels * 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear();
        foreach (var (row, clip, from, to) in (ReadOnlySpan<(int, string, float, float)>)[(0, "face_hi", 0.2f, 0.8f), (1, "gym_win", 0.1f, 0.9f)])
            for (var moment = 0; moment < Moments; moment++)
            {
                Play(girl, clip, from + (to - from) * moment / Moments);
                Bone(girl, "Head").LocalScale = new(Head);
                using var photo = SKBitmap.Decode(eye.Get<Engine.Camera>()!.TakePicture(Pixels * 2, Pixels * 2).ToPng());
                canvas.DrawBitmap(photo, SKRect.Create(moment * Pixels, row * Pixels, Pixels, Pixels), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        eye.Destroy();
        girl.Object.Destroy();
        Window.Frame();
        return sheet;
    }
}
