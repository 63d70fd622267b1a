using Engine;
using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.People;
using Studio.Toys;

namespace Studio.Town;

/// <summary>Those who walk through the town or wait before its houses: photographs of the game's own people, in clothes from its own
/// wardrobe. Each sheet has ten steps towards us, ten steps away from us, and ten moments of a talk.</summary>
static class Townsfolk
{
    const int Pixels = 150, Steps = 10;

    // Toy people with toy heads, seen from as high as the town is. Grown-ups are taller, but no giants.
    const float Head = 1.62f, GrownHead = 1.52f, Grown = 0.84f, Tilt = 24, Away = 8;

    static readonly Vector3 Hips = Skeleton.Place("Bip001 Pelvis");

    internal enum Who { Girl, Woman, Man, Granny }

    /// <summary>One of the townsfolk. Hair counts from black to pale. White clothes are dyed: those above, and those below.</summary>
    internal sealed record Person(Who Who, int Skin, int Eyes, int Hair, string Top, string Bottom, params string[] Wears);

    static readonly Person[] people =
    [
        // On the streets.
        new(Who.Girl,   2, 0, 4, "",        "",        "hair_005_001", "dress_002_001", "shoes_001_001"),
        new(Who.Man,    4, 5, 1, "#3FA9F5", "#6B5B8C", "adult_hair_008_001", "town_top_001", "town_trousers_001"),
        new(Who.Woman,  0, 2, 5, "#FFD45E", "#F0569B", "adult_hair_003_001", "town_top_001", "town_skirts_001"),
        new(Who.Girl,   5, 3, 1, "",        "",        "hair_011_001", "tshirt_004_001", "shorts_001_001", "shoes_004_001"),
        new(Who.Girl,   1, 4, 5, "",        "",        "hair_004_001", "dress_005_001", "shoes_005_001"),
        new(Who.Granny, 2, 4, 0, "#B58CFF", "#5C6FB8", "adult_hair_006_001", "town_top_001", "town_skirts_001", "judge_glasses_001", "judge_pearls_001"),

        // Before the clinic, the hairdresser's, make-up, nails, spa and gym, in the colour of the house.
        new(Who.Woman,  5, 3, 0, "#FFFFFF", "#1FC2B7", "adult_hair_002_001", "work_top_001", "town_trousers_001"),
        new(Who.Man,    1, 0, 5, "#3FB2F7", "#4A4470", "adult_hair_008_001", "work_top_001", "town_trousers_001", "judge_moustache_001"),
        new(Who.Woman,  2, 2, 6, "#FF5C93", "#FFFFFF", "adult_hair_009_001", "work_top_001", "town_trousers_001"),
        new(Who.Woman,  6, 5, 1, "#FF8059", "#FFFFFF", "adult_hair_006_001", "work_top_001", "town_skirts_001"),
        new(Who.Woman,  3, 5, 2, "#8FCB5A", "#FFFFFF", "adult_hair_002_001", "work_top_001", "town_trousers_001"),
        new(Who.Man,    6, 5, 0, "",        "",        "adult_hair_008_001", "coach_top_002", "coach_trousers_002"),
    ];

    [Makes("town/people", Round = 8)]
    static void Photograph(Output to) => GameWindow.Open(() =>
    {
        for (var i = 0; i < people.Length; i++)
        {
            using var sheet = Sheet(people[i], Pixels, 1.8f, 0.78f, 3, Steps, (girl, row, step) =>
            {
                girl.Object.LocalAngles = new(0, row switch { 0 => 58, 1 => 128, _ => -12 }, 0);
                if (row < 2) Walk(girl, step / (float)Steps);
                else Play(girl, "story_talk_02", step / (float)Steps);
            });
            to.Png($"Map/people_{i + 1}", sheet);
        }
    });

    /// <summary>Somebody in rows of so many moments each; a picture shows so many metres, with this height in its middle.</summary>
    internal static SKBitmap Sheet(Person who, int pixels, float high, float middle, int rows, int moments, Action<VimoRoleEntity, int, int> pose, float seenFrom = Tilt, float heads = 1)
    {
        var girl = Call(who);
        if (girl.Shadow != null) girl.Shadow.Object.Active = false;
        girl.Animation.SetAnimatorController("MapAnimator");
        girl.Animation.Player.Frozen = true;
        // Hair and skirts fall into place.
        Window.Frame();

        var tilt = float.DegreesToRadians(seenFrom);
        var eye = new SceneObject("Eye") { LocalPosition = new(0, middle + Away * MathF.Sin(tilt), Away * MathF.Cos(tilt)), LocalAngles = new(seenFrom, 180, 0) };
        eye.Add<Engine.Camera>(camera => (camera.Enabled, camera.HalfHeight, camera.Background) = (false, high / 2, default(Color)));
        eye.Enter();

        var sheet = new SKBitmap(new SKImageInfo(pixels * moments, pixels * rows, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear();
        for (var row = 0; row < rows; row++)
            for (var moment = 0; moment < moments; moment++)
            {
                pose(girl, row, moment);
                Bone(girl, "Head").LocalScale = new(heads * (who.Who == Who.Girl ? Head : GrownHead));
                using var photo = SKBitmap.Decode(eye.Get<Engine.Camera>()!.TakePicture(pixels * 2, pixels * 2).ToPng());
                canvas.DrawBitmap(photo, SKRect.Create(moment * pixels, row * pixels, pixels, pixels), Effects.Smooth);
            }
        eye.Destroy();
        girl.Object.Destroy();
        Window.Frame();
        return sheet;
    }

    static VimoRoleEntity Call(Person who)
    {
        var grown = who.Who != Who.Girl;
        var role = grown ? GameRoleID.Coach : GameRoleID.Ava;
        var person = VimoRoot.GetInstance<VimoRoleControl>().CreateTempRole(role.ToString(), "Walker", null, recordDress: false)!;
        if (who.Who == Who.Man) person.Dress.AddDressItem("man_head");
        foreach (var thing in who.Wears) person.Dress.AddDressItem(thing);
        var looks = GameGlobalData.SetRoleDb(new(), VimoRoot.GetInstance<GameGlobalData>().roleBasicInfos(role));
        (looks.skincolor, looks.eyeball, looks.hairColorIndex) = (who.Skin, who.Eyes, who.Hair);
        VimoRoot.GetInstance<ShapingRoleData>().SetRoleData(person, looks);
        NaturalHair.Grow(person, looks);
        if (who.Who == Who.Granny) NaturalHair.White(person);
        // Moves carry the hips as high as a girl's: without this their longer legs would reach into the ground.
        if (grown) (person.Object.LocalScale, person.Object.LocalPosition) = (new(Grown), new(0, (Adult.Grown(Hips).Y - Hips.Y) * Grown, 0));
        ShapingRoleData.HideFlag(person);
        Dye("top", who.Top);
        Dye("bottom", who.Bottom);
        return person;

        void Dye(string kind, string color)
        {
            if (color == "" || person.Dress.GetDressItemsByCategory(kind).FirstOrDefault()?.ItemRenderers.FirstOrDefault()?.Materials is not { } cloth) return;
            cloth[0].Color = Color.Hex(color);
            // A name plate in place of the flags.
            foreach (var flag in cloth.Skip(1)) (flag.MainTexture, flag.Color) = (Resources.Load<Engine.Picture>("UI/white"), Color.Hex("#F2A93B"));
        }
    }

    internal static void Play(VimoRoleEntity girl, string clip, float part)
    {
        var moves = girl.Animation.Player;
        if (moves.Set![clip] == null) moves.Set.Replace(clip, Resources.Load<Clip>("Motion/" + clip)!);
        moves.Play(clip, part);
    }

    internal static SceneObject Bone(VimoRoleEntity girl, string name) => girl.Object.Find("Bip001 " + name)!;

    /// <summary>Once round: each leg swings forward and back, its knee bends while it comes forward, and the arms go against the legs.</summary>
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

    /// <summary>Turns a limb so that it hangs down, swung forward by so many degrees.</summary>
    static void Hang(VimoRoleEntity girl, string side, string limb, string end, float forward, float aside = 0)
    {
        var bone = Bone(girl, $"{side} {limb}");
        var now = Vector3.Normalize(Bone(girl, $"{side} {end}").Position - bone.Position);
        float swing = float.DegreesToRadians(forward), spread = float.DegreesToRadians(aside);
        var wanted = Vector3.Transform(new Vector3(MathF.Sin(spread), -MathF.Cos(swing) * MathF.Cos(spread), MathF.Sin(swing)), girl.Object.Rotation);
        var axis = Vector3.Cross(now, wanted);
        if (axis.Length() < 1e-4f) return;
        bone.Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(Vector3.Dot(now, Vector3.Normalize(wanted)), -1, 1))) * bone.Rotation;
    }
}
