namespace Engine;

/// <summary>Loose hair, on a skeleton's root: it trails behind her head, flies in a salto, falls when she hangs, and comes to rest as it
/// was cut. Each haircut hangs on joints of its own, so that two can be seen at once.</summary>
public sealed class HairSway : Component
{
    /// <summary>How the joints of hair are called: this, the number of the line, the place in it.</summary>
    public const string Joint = "lock_";

    const float StepsASecond = 120;

    // No head gets faster by so many metres a second from one picture to the next, or turns so far (this is the cosine of half the
    // angle): then she was put elsewhere.
    const float Jerk = 8, Spun = 0.6f;

    /// <summary>Where wind from outside carries the ends, in metres.</summary>
    public Vector3 Wind;

    readonly List<HairFall> all = [];
    HairBody before = new(), now = new(), between = new();
    SceneObject[] body = [];
    bool moving;

    /// <summary>The joints that carry this hair of hers.</summary>
    internal SceneObject[] JointsOf(SkinnedRenderer hair)
    {
        if (body.Length == 0) body = [.. HairBody.Joints.Select(name => Object.Find("Bip001 " + name)!)];
        if (body.Contains(null)) return [];
        if (all.Find(one => one.Hair == hair) is { } known)
        {
            if (known.Is(hair.Mesh!)) return known.Joints;
            Drop(known);
        }
        var worn = new HairFall(hair, body[HairBody.Head]);
        all.Add(worn);
        return worn.Joints;
    }

    void Drop(HairFall worn)
    {
        all.Remove(worn);
        foreach (var joint in worn.Joints) joint.Destroy();
    }

    protected override void OnDisabled() => moving = false;

    protected override void OnLateUpdate()
    {
        for (var i = all.Count - 1; i >= 0; i--)
            if (all[i].Hair.Destroyed || all[i].Hair.Skeleton != Object) Drop(all[i]);
        if (all.Count == 0) { moving = false; return; }
        if (moving && Clock.Delta == 0) return;

        (before, now) = (now, before);
        now.Read(body, Object);
        now.Speed = moving ? (now.Place - before.Place) / Clock.Delta : default;
        var elsewhere = !moving || Vector3.Distance(now.Speed, before.Speed) > Jerk || MathF.Abs(Quaternion.Dot(now.Turn, before.Turn)) < Spun;
        if (elsewhere) now.Speed = default;
        moving = true;

        foreach (var worn in all)
        {
            if (!worn.Hair.Object.ActiveInScene) worn.Hangs = false;
            else if (elsewhere || !worn.Hangs) worn.Hang(now, HairBody.AtRest(body));
        }

        // In small steps, so that a slow machine shows the same hair.
        var steps = elsewhere ? 0 : Math.Max(1, (int)MathF.Round(Clock.Delta * StepsASecond));
        for (var i = 1; i <= steps; i++)
        {
            between.Between(before, now, (float)i / steps);
            foreach (var worn in all)
                if (worn.Hangs) worn.Fall(between, Wind, Clock.Delta / steps);
        }
        foreach (var worn in all)
            if (worn.Hangs) worn.Show(now);
    }
}
