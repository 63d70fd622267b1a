using Engine;
using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Town;

/// Those who walk through the town: photographs of the game's own girls, in clothes from its own wardrobe. Each sheet has ten
/// steps towards us, ten steps away from us, and ten moments of a talk.
static class Townsfolk
{
    const int Pixels = 150, Steps = 10;

    // Toy people with toy heads, seen from as high as the town is.
    const float Head = 1.62f, Tilt = 24, Away = 8, High = 1.8f, Middle = 0.78f;

    //                      face  skin  eyes  hair colour  what she wears
    static readonly (GameRoleID Face, int Skin, int Eyes, int Hair, string[] Wears)[] people =
    [
        (GameRoleID.Ava,    2,    0,    18,  ["hair_005_001", "dress_002_001", "shoes_001_001"]),
        (GameRoleID.Mary,   7,    5,    1,   ["hair_003_001", "tshirt_001_001", "trousers_001_001", "shoes_002_001"]),
        (GameRoleID.Judi,   0,    5,    21,  ["hair_006_001", "jacket_003_001", "skirts_002_001", "shoes_003_001"]),
        (GameRoleID.Cate,   3,    3,    16,  ["hair_007_001", "tshirt_004_001", "shorts_001_001", "shoes_004_001"]),
        (GameRoleID.Ava,    5,    4,    2,   ["hair_002_001", "dress_005_001", "shoes_005_001"]),
        (GameRoleID.Judi,   1,    2,    4,   ["hair_008_001", "tshirt_006_001", "skirts_004_001", "shoes_006_001"]),
    ];

    [Makes("town/people", Round = 8)]
    static void Photograph(Output to) => GameWindow.Open(() =>
    {
        for (var i = 0; i < people.Length; i++)
        {
            using var sheet = Sheet(i);
            to.Png($"Map/people_{i + 1}", sheet);
        }
    });

    static SKBitmap Sheet(int who)
    {
        var (face, skin, eyes, hair, wears) = people[who];
        var (roles, shaping, game) = (VimoRoot.GetInstance<VimoRoleControl>(), VimoRoot.GetInstance<ShapingRoleData>(), VimoRoot.GetInstance<GameGlobalData>());
        var girl = roles.CreateTempRole(face.ToString(), "Walker", null, recordDress: false)!;
        foreach (var thing in wears) girl.Dress.AddDressItem(thing);
        var looks = GameGlobalData.SetRoleDb(new(), game.roleBasicInfos(face));
        (looks.skincolor, looks.eyeball, looks.hairColorIndex) = (skin, eyes, hair);
        shaping.SetRoleData(girl, looks);
        ShapingRoleData.HideFlag(girl);
        if (girl.Shadow != null) girl.Shadow.Object.Active = false;
        girl.Animation.SetAnimatorController("MapAnimator");
        girl.Animation.Player.Frozen = true;
        // Hair and skirts fall into place.
        Window.Frame();

        var tilt = Tilt * MathF.PI / 180;
        var eye = new SceneObject("Eye") { LocalPosition = new(0, Middle + Away * MathF.Sin(tilt), Away * MathF.Cos(tilt)), LocalAngles = new(Tilt, 180, 0) };
        eye.Add<Engine.Camera>(camera => (camera.Enabled, camera.HalfHeight, camera.Background) = (false, High / 2, default(Color)));
        eye.Enter();

        var sheet = new SKBitmap(new SKImageInfo(Pixels * Steps, Pixels * 3, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear();
        for (var row = 0; row < 3; row++)
            for (var step = 0; step < Steps; step++)
            {
                girl.Object.LocalAngles = new(0, row switch { 0 => 58, 1 => 128, _ => -12 }, 0);
                if (row < 2) Walk(girl, step / (float)Steps);
                else Play(girl, "story_talk_02", step / (float)Steps);
                Bone(girl, "Head").LocalScale = new(Head);
                using var photo = SKBitmap.Decode(eye.Get<Engine.Camera>()!.TakePicture(Pixels * 2, Pixels * 2).ToPng());
                canvas.DrawBitmap(photo, SKRect.Create(step * Pixels, row * Pixels, Pixels, Pixels), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        eye.Destroy();
        girl.Object.Destroy();
        Window.Frame();
        return sheet;
    }

    static void Play(VimoRoleEntity girl, string clip, float part)
    {
        var moves = girl.Animation.Player;
        if (moves.Set![clip] == null) moves.Set.Replace(clip, Resources.Load<Clip>("Motion/" + clip)!);
        moves.Play(clip, part);
    }

    static SceneObject Bone(VimoRoleEntity girl, string name) => girl.Object.Find("Bip001 " + name)!;

    /// Once round: each leg swings forward and back, its knee bends while it comes forward, and the arms go against the legs.
    static void Walk(VimoRoleEntity girl, float part)
    {
        Play(girl, "com_standby", 0);
        foreach (var (side, start) in (ReadOnlySpan<(string, float)>)[("L", 0), ("R", 0.5f)])
        {
            var round = (part + start) * MathF.Tau;
            var (swing, forward) = (MathF.Sin(round), MathF.Max(0, MathF.Cos(round)));
            // Down by their own weight first, whatever the standing pose does with them.
            Hang(girl, side, "Thigh", "Calf", swing * 20);
            Hang(girl, side, "Calf", "Foot", swing * 20 - forward * 48);
            Hang(girl, side, "UpperArm", "Forearm", -swing * 26, aside: side == "L" ? -9 : 9);
            Hang(girl, side, "Forearm", "Hand", -swing * 26 + 18, aside: side == "L" ? -4 : 4);
        }
    }

    /// Turns a limb so that it hangs down, swung forward by so many degrees.
    static void Hang(VimoRoleEntity girl, string side, string limb, string end, float forward, float aside = 0)
    {
        var bone = Bone(girl, $"{side} {limb}");
        var now = Vector3.Normalize(Bone(girl, $"{side} {end}").Position - bone.Position);
        float swing = forward * MathF.PI / 180, spread = aside * MathF.PI / 180;
        var wanted = Vector3.Transform(new Vector3(MathF.Sin(spread), -MathF.Cos(swing) * MathF.Cos(spread), MathF.Sin(swing)), girl.Object.Rotation);
        var axis = Vector3.Cross(now, wanted);
        if (axis.Length() < 1e-4f) return;
        bone.Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(Vector3.Dot(now, Vector3.Normalize(wanted)), -1, 1))) * bone.Rotation;
    }
}
