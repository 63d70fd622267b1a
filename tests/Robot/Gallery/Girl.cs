/*
 * Builds the girl out of separate models and sets her moving. Person joins bones, head, body and
 * hair; Make adds a shadow and a movement, and the scenes put the result before a camera from
 * Studio.Eye. Make returns an object even when bones or movement can't be loaded: an empty one
 * named nobody, or a girl who doesn't move.
 */
using Game;

namespace Robot;

/// <summary>The girl herself, breathing, in a photographer's room.</summary>
static class Girl
{
    [Scene("gallery/breathing")]
    static IEnumerable<SceneObject> Whole() => [Studio.Eye(new(0, 0.83f, 4.4f), 21), new SceneObject("room").With<Backdrop>(), Make("com_standby")];

    [Scene("gallery/face")]
    static IEnumerable<SceneObject> Face() => [Studio.Eye(new(0, 1.24f, 1.6f), 17), new SceneObject("room").With<Backdrop>(), Make("face_standby")];

    /// <summary>She dances a short passage, or does what she is told; the camera goes along.</summary>
    [Scene("gallery/leap")]
    static IEnumerable<SceneObject> Leap()
    {
        var motion = (Told.Of("MOTION") ?? "dance_short_09").Split(':');
        var girl = Make(motion[0], Told.Of("HAIR") ?? "hair_001_001");
        // MOTION may be NAME:SECONDS. Play takes the start as a share of the whole, so second 1 of
        // a movement that lasts 4 becomes 0.25.
        if (motion.Length > 1 && girl.Get<MotionPlayer>() is { } player) player.Play(motion[0], float.Parse(motion[1]) / player.Length(motion[0]));
        return [Studio.Eye(new(0, 1, 6.5f), 24).With<Watching>(eye => eye.Whom = girl.Find("Bip001 Pelvis") ?? girl), new SceneObject("room").With<Backdrop>(room => room.Distance = 8), girl];
    }

    sealed class Watching : Component
    {
        public SceneObject Whom = null!;
        protected override void OnLateUpdate()
        {
            // Done in the late update, after the movement has set the bones, so that the camera
            // follows this frame's place and not the last one's.
            Object.Position = Whom.Position + new Vector3(2.4f, 0.4f, 4.6f);
            Object.LookAt(Whom.Position);
        }
    }

    /// <summary>Bones, and what hangs on them: head, body and a haircut. "adult_" is a grown-up.</summary>
    public static SceneObject? Person(string kind = "", string hair = "hair_001_001")
    {
        if (Resources.Load<Model>($"People/{kind}player") is not { } bones) return null;
        var person = bones.Build();
        person.Find("Bip001 Head")!.LocalScale = new(VimoRoleBody.HeadSize);
        // Without bones there is nobody, but a head, body or haircut that can't be loaded is just
        // left out. Every mesh is bound to the same bones.
        foreach (var worn in (string[])["head", "body", hair])
            if (Resources.Load<Model>($"People/{kind}{worn}") is { } model)
                foreach (var mesh in model.Meshes) person.Add(model.Show(mesh, person));
        return person;
    }

    /// <summary>In the state of a movement, with a haircut.</summary>
    public static SceneObject Make(string movement, string hair = "hair_001_001")
    {
        if (Person(hair: hair) is not { } girl) return new SceneObject("nobody");
        girl.Add<FloorShadow>();
        // Collected after Person has added all meshes: SetShape passes each weight on to every one
        // of these parts, and a part added later would miss it.
        var parts = girl.GetAll<SkinnedRenderer>(inactive: true);
        Covers.Settle(parts);
        if (Resources.Load<Clip>("Motion/" + movement) is not { } clip) return girl;
        girl.Add<MotionPlayer>(player =>
        {
            player.Set = new MotionSet([(movement, clip)]);
            player.SetShape = (shape, weight) => { foreach (var one in parts) one.SetShape(shape, weight); };
        }).Play(movement);
        return girl;
    }
}
