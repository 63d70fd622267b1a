using Engine;
using Game;
using SkiaSharp;
using Studio.Brush;
using Studio.Toys;

namespace Studio.Portraits;

/// <summary>The coach and the four girls when they speak: photographs of the game's own people, cut out like stickers. The girls also as
/// they look out of a badge before the town has taken a picture of them.</summary>
static class Photographs
{
    // From far away with a narrow lens noses stay small.
    const float Away = 6, High = 0.6f, Badge = 0.43f;

    // The coach's bun stands high.
    const float WithBun = 0.68f, BunAbove = 0.085f;

    //                                          turned  what she does and when
    static readonly (string Name, GameRoleID Who, float Turn, string Clip, float Moment)[] people =
    [
        ("judge_02", GameRoleID.Coach, -22, "face_standby", 0.12f),
        ("judge_03", GameRoleID.Mary,   14, "face_happylook", 0.50f),
        ("judge_04", GameRoleID.Ava,    14, "face_happylook", 0.50f),
        ("judge_05", GameRoleID.Cate,   14, "face_happylook", 0.50f),
        ("judge_06", GameRoleID.Judi,   14, "face_happylook", 0.50f),
    ];

    [Makes("speakers", Round = 8)]
    static void Make(Output to) => GameWindow.Open(() =>
    {
        foreach (var (name, who, turn, clip, moment) in people)
        {
            var person = Call(who, turn, clip, moment);
            var coach = who == GameRoleID.Coach;
            using var photo = Take(person, new(0, coach ? BunAbove : 0.045f), coach ? WithBun : High, 1200);
            using var bust = Brush.Picture.Draw(320, 320, canvas => canvas.Sticker(() =>
                canvas.Inside(Shape.Path("M0 0 H320 V262 C280 280 220 288 160 288 C100 288 40 280 0 262 Z"), () =>
                    canvas.DrawBitmap(photo, SKRect.Create(10, 10, 300, 300), Effects.Smooth)), 4.5f), trim: true);
            to.Png(name, bust);
            Dismiss(person);
        }
        foreach (var who in GameGlobalData.MainRoleNames)
        {
            var girl = Call(who, 0, "face_standby", 0.95f);
            using var photo = Take(girl, new(0, 0.065f), Badge, 752);
            using var round = Round(photo, 94);
            to.Png(who.ToString(), round);
            Dismiss(girl);
        }
    });

    /// <summary>Cut out within a circle that a frame can be laid on.</summary>
    public static SKBitmap Round(SKBitmap photo, float size) => Brush.Picture.Draw(size, size, canvas =>
        canvas.Inside(Shape.Circle(size / 2, size / 2, size / 2 - 0.5f), () =>
            canvas.DrawBitmap(photo, SKRect.Create(size, size), Effects.Smooth)));

    /// <summary>Brings one of the girls as she is before anybody has styled her, holding still.</summary>
    public static VimoRoleEntity Call(GameRoleID who, float turn, string clip, float moment)
    {
        var (roles, shaping, game) = (VimoRoot.GetInstance<VimoRoleControl>(), VimoRoot.GetInstance<ShapingRoleData>(), VimoRoot.GetInstance<GameGlobalData>());
        var person = roles.CreateTempRole(who.ToString(), who.ToString(), null, recordDress: false)!;
        shaping.SetRoleData(person, game.roleBasicInfos(who));
        ShapingRoleData.HideFlag(person);
        // She may come from any country: a golden badge in place of the flag on her jacket.
        if (person.Dress.GetDressItemsByCategory("top").FirstOrDefault()?.ItemRenderers.FirstOrDefault()?.Materials is { Count: >= 3 } jacket)
            foreach (var flag in jacket.Skip(1)) (flag.MainTexture, flag.Color) = (Resources.Load<Engine.Picture>("UI/white"), Color.Hex("#F2A93B"));
        if (person.Shadow != null) person.Shadow.Object.Active = false;
        person.Animation.SetAnimatorController("MapAnimator");
        var moves = person.Animation.Player;
        if (moves.Set![clip] == null) moves.Set.Replace(clip, Resources.Load<Clip>("Motion/" + clip)!);
        moves.Play(clip, moment);
        moves.Frozen = true;
        person.Object.LocalAngles = new(0, turn, 0);
        // Hair falls into place.
        for (var i = 0; i < 5; i++) Window.Frame();
        return person;
    }

    /// <summary>Photographs somebody. The place counts from the head's joint, as it is seen; so much fits between the edges, in metres.</summary>
    public static SKBitmap Take(VimoRoleEntity person, Vector2 place, float high, int pixels, bool ownShadow = true)
    {
        var head = person.Head.Position;
        var eye = new SceneObject("Eye") { LocalPosition = new(head.X - place.X, head.Y + place.Y, head.Z + Away), LocalAngles = new(0, 180, 0) };
        eye.Add<Engine.Camera>(camera => (camera.Enabled, camera.OwnShadow, camera.FieldOfView, camera.Background) = (false, ownShadow, float.RadiansToDegrees(2 * MathF.Atan(high / 2 / Away)), default(Color)));
        eye.Enter();
        var photo = SKBitmap.Decode(eye.Get<Engine.Camera>()!.TakePicture(pixels, pixels).ToPng());
        eye.Destroy();
        return photo;
    }

    public static void Dismiss(VimoRoleEntity person)
    {
        person.Object.Destroy();
        Window.Frame();
    }
}
