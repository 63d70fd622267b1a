using System.Globalization;
using System.Runtime.CompilerServices;
using Game;

namespace Robot;

/// <summary>Asks every camera, some pictures a second, whether it shows a girl as nobody should see her.</summary>
sealed class Hurtful
{
    const int Every = 5;

    /// <summary>Of the picture's height, for a metre: smaller ones show nothing.</summary>
    const float Small = 0.08f;

    /// <summary>Each picture of a film was chosen to stay below the most; between two of them it may be a hair more, which nobody sees.</summary>
    const float Hair = 0.03f;

    readonly Dictionary<string, (int Times, float Worst, double At)> seen = [];
    readonly ConditionalWeakTable<VimoRoleEntity, Sight> sights = [];
    readonly Player player;
    int frames;

    public bool Found => seen.Count > 0;

    public Hurtful(Player player)
    {
        this.player = player;
        player.Stepped += () =>
        {
            if (++frames % Every != 0) return;
            foreach (var eye in Camera.All.Where(eye => eye.Running).ToList()) Look(eye);
        };
        Camera.Photographs += Look;
    }

    void Look(Camera eye)
    {
        // Behind a curtain nobody sees anything.
        if (eye.Target == null && Scenes.FindPart<GameSceneTransiotion>() != null) return;
        foreach (var girl in Scenes.FindParts<VimoRoleEntity>().Where(girl => girl.IsReady && eye.Sees(girl.Object)))
        {
            if (!InPicture(eye, girl.Bone("Pelvis").Position)) continue;
            var (pose, place) = (sights.GetValue(girl, her => new(her)).Pose, eye.Object.Position);
            var much = Modesty.SitsOpen(pose, place) ? 1 : Modesty.Hurt(pose, place);
            if (much <= Modesty.Most + Hair) continue;
            var what = $"{Scenes.Active.Name}, {eye.Object.Name}, {girl.Animation.Player.State}";
            var (times, worst, at) = seen.GetValueOrDefault(what);
            seen[what] = much > worst ? (times + 1, much, Clock.RealTime) : (times + 1, worst, at);
            // What only flashes by isn't worth a picture.
            if (times == 1 && eye.Running) player.Photograph("hurtful", again: true);
        }
    }

    static bool InPicture(Camera eye, Vector3 place)
    {
        var (corner, size) = eye.Area;
        var at = eye.ToScreen(place);
        return at.Z > eye.Near && new Box(corner, corner + size).Contains(at.AsVector2()) && eye.PixelsPerMetre(place) > Small * size.Y;
    }

    /// <summary>The worst first.</summary>
    public void Print()
    {
        foreach (var (what, (times, worst, at)) in seen.OrderByDescending(thing => thing.Value.Worst))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{worst:0.00}  at {at:0.0}, in {times} pictures: {what}"));
        Console.WriteLine(seen.Count == 0 ? "No picture hurt her." : $"{seen.Values.Sum(one => one.Times)} pictures hurt her.");
    }
}
