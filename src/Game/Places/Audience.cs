namespace Game.Places;

/// <summary>The people in the stands: they clap, hop, and now and then throw their arms up. Each group keeps its own time.</summary>
public sealed class Audience : Component
{
    static readonly string[] poses = ["clap", "open", "cheer"];

    sealed record Group(SceneObject Place, MeshRenderer[] Poses, float Start);

    readonly List<Group> groups = [];

    /// <summary>Whether they sit on the beach, where people wear less.</summary>
    public bool Outdoors;

    /// <summary>From just above 0, polite, to 1: everybody jumps. At 0 they hold their breath, and nobody moves.</summary>
    public float Excitement = 0.3f;

    protected override void OnWake()
    {
        var path = Outdoors ? "Places/bathers" : "Places/audience";
        if (Resources.Load<Model>(path) is not { } model) return;
        Material[] looks = [.. poses.Select(pose => Look(Resources.Load<Picture>($"{path}_{pose}")))];
        foreach (var mesh in model.Meshes)
        {
            var place = new SceneObject(mesh.Name) { Active = mesh.Name != GymHall.CloseBy };
            var shown = new MeshRenderer[poses.Length];
            Object.Add(place);
            for (var pose = 0; pose < poses.Length; pose++)
            {
                shown[pose] = place.Add<MeshRenderer>(renderer =>
                {
                    renderer.Mesh = mesh;
                    renderer.SharedMaterials = [looks[pose]];
                    renderer.Far = true;
                    renderer.Enabled = false;
                });
            }
            groups.Add(new(place, shown, groups.Count * 0.37f));
        }
        OnUpdate();
    }

    /// <summary>The material for people in one pose. It turns them, so that they are seen from the front wherever the camera is.</summary>
    static Material Look(Picture? people)
    {
        var look = new Material("outdoors") { TwoSided = true, MainTexture = people };
        look.Set("_Turns", 1);
        return look;
    }

    /// <summary>Where somebody's head is, in the world, or another part of the height that she takes.</summary>
    public Vector3 SomebodysFace(Random dice, float up = 0.65f)
    {
        if (groups.Count == 0) return default;
        var group = groups[dice.Next(groups.Count)];
        if (!group.Place.Active) return SomebodysFace(dice, up);
        // Four corners each.
        var corners = group.Poses[0].Mesh!.Positions;
        var first = dice.Next(corners.Length / 4) * 4;
        return group.Place.ToWorld(Vector3.Lerp((corners[first] + corners[first + 1]) / 2, (corners[first + 2] + corners[first + 3]) / 2, up));
    }

    protected override void OnUpdate()
    {
        foreach (var group in groups)
        {
            // Time stands still for whoever holds their breath.
            var time = Excitement == 0 ? 0 : Clock.Time + group.Start;
            // A slow mood runs through the rows and decides who is beside themselves.
            var cheers = MathF.Sin(time * 0.55f + group.Start * 5) * 0.5f + 0.5f < Excitement;
            var pose = cheers ? 2 : time * 1.5f % 1 < 0.5f ? 0 : 1;
            for (var i = 0; i < group.Poses.Length; i++) group.Poses[i].Enabled = i == pose;
            var hop = MathF.Sin(time * (cheers ? 5.2f : 4.7f));
            group.Place.LocalPosition = new(0, hop * hop * (cheers ? 0.16f : 0.03f), 0);
        }
    }
}
