using Game;
using SkiaSharp;
using Studio.Toys;
using static Studio.Town.Townsfolk;

namespace Studio.Town;

/// <summary>Those in the stands of the hall and on the beach: photographs of people sitting, who hold their hands together, apart, and up.
/// Each has one card in the places, and a picture a gesture.</summary>
static class Spectators
{
    public const int Columns = 8, Lines = 3;

    const int Wide = 128, High = 160;

    /// <summary>Metres that a card shows, and how far below her hips it begins.</summary>
    const float Shown = 1, Below = 0.10f;

    static readonly (string Name, string Clip, float Part)[] gestures = [("clap", "rival_cheer_warm", 0.125f), ("open", "rival_cheer_warm", 0), ("cheer", "rival_cheer_lively", 0.4f)];

    static readonly string[] cuts = ["004", "006", "003", "011", "005", "007", "010", "008", "012", "002", "009", "001"], grownCuts = ["002", "009", "003", "006", "009", "003"];
    static readonly string[] bright = ["#FF7FA8", "#58C4D0", "#FFC857", "#A58BE8", "#7FCB8F", "#FF9470", "#7FA8F0"];

    static readonly string[][] atHome = [["tshirt_001_001"], ["tshirt_004_001"], ["jacket_002_001"], ["tshirt_007_001"], ["dress_002_001"], ["tshirt_003_001"], ["tshirt_008_001"], ["dress_005_001"]];
    static readonly string[][] bathing = [["summer_001_001"], ["summer_003_001", "accessories_013_001"], ["summer_002_001"], ["summer_004_001", "accessories_007_001"], ["summer_003_001"], ["summer_002_001", "accessories_013_001"], ["summer_001_001", "accessories_007_001"], ["summer_004_001"]];

    /// <summary>Every third is a grown-up.</summary>
    static Person Somebody(int i, bool atTheBeach)
    {
        var (skin, hair) = (i * 5 % 8, i * 11 % 9);
        // Dark skin has brown eyes.
        var eyes = skin > 3 ? 4 + i % 2 : i * 7 % 6;
        if (i % 3 < 2) return new(Who.Girl, skin, eyes, hair, "", "", [$"hair_{cuts[i % cuts.Length]}_001", "leotards_006_001", "shorts_002_001", .. (atTheBeach ? bathing : atHome)[i / 3 * 5 % 8], .. (string[])(i % 12 == 7 ? ["accessories_002_001"] : [])]);
        var who = (i / 3 % 4) switch { 0 or 2 => Who.Man, 1 => Who.Woman, _ => Who.Granny };
        string[] wears = [who == Who.Man ? "adult_hair_008_001" : $"adult_hair_{grownCuts[i / 3 % grownCuts.Length]}_001", atTheBeach ? $"judge_summer_00{i / 3 % 3 + 1}" : "town_top_001", "town_trousers_001"];
        // From afar short fair hair would be a bald head.
        if (who == Who.Man) hair %= 4;
        return new(who, skin, eyes, hair, atTheBeach ? "" : bright[i / 3 % bright.Length], "#8C7FB8", wears);
    }

    [Makes("places/spectators", Round = 8)]
    static void Photograph(Output to) => GameWindow.Open(() =>
    {
        // Evening takes much of their light. In the hall nobody up there may be as strong in colour as she is.
        using var light = SKColorFilter.CreateTable([.. Enumerable.Range(0, 256).Select(value => (byte)(255 * MathF.Pow(value / 255f, 0.76f)))]);
        using var pale = SKColorFilter.CreateBlendMode(new(0x30D8CBEA), SKBlendMode.SrcATop);
        using var quiet = SKColorFilter.CreateCompose(pale, light);
        foreach (var (place, atTheBeach) in (ReadOnlySpan<(string, bool)>)[("audience", false), ("bathers", true)])
        {
            using var look = new SKPaint { ColorFilter = atTheBeach ? light : quiet };
            var sheets = gestures.Select(_ => new SKBitmap(new SKImageInfo(Columns * Wide, Lines * High, SKColorType.Rgba8888, SKAlphaType.Premul))).ToArray();
            for (var i = 0; i < Columns * Lines; i++)
            {
                using var photos = Sheet(Somebody(i, atTheBeach), High, Shown, Shown / 2, 1, gestures.Length, (person, _, gesture) => Sit(person, gestures[gesture]), seenFrom: 8, heads: 0.84f);
                for (var gesture = 0; gesture < gestures.Length; gesture++)
                {
                    using var canvas = new SKCanvas(sheets[gesture]);
                    // Neighbours on the sheet must not touch.
                    canvas.DrawBitmap(photos, SKRect.Create(gesture * High + (High - Wide) / 2 + 2, 3, Wide - 4, High - 6), SKRect.Create(i % Columns * Wide + 2, i / Columns * High + 3, Wide - 4, High - 6), new SKSamplingOptions(SKFilterMode.Linear), look);
                }
            }
            for (var gesture = 0; gesture < gestures.Length; gesture++)
            {
                to.Png($"Places/{place}_{gestures[gesture].Name}", sheets[gesture]);
                sheets[gesture].Dispose();
            }
        }
    });

    /// <summary>What the arms do, on the legs of somebody on a chair.</summary>
    static void Sit(VimoRoleEntity person, (string Name, string Clip, float Part) gesture)
    {
        string[] legs = [.. from side in (string[])["L", "R"] from bone in (string[])["Hip", "Thigh", "Knee", "Calf"] select $"{side} {bone}"];
        Play(person, "salon_standby_01", 0);
        var bent = legs.Select(leg => Bone(person, leg).LocalRotation).ToArray();
        Play(person, gesture.Clip, gesture.Part);
        for (var i = 0; i < legs.Length; i++) Bone(person, legs[i]).LocalRotation = bent[i];
        var hips = Bone(person, "Pelvis").Position.Y - person.Object.Position.Y;
        person.Object.LocalPosition = new(0, Below - hips, 0);
    }
}
