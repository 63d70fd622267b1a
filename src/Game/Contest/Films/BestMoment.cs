namespace Game;

/// <summary>Takes the picture of her show: the best moment, seen from where it looks best. Only her joints are looked at until then.</summary>
public sealed class BestMoment : Component
{
    public const int Width = 696, Height = 416;

    /// <summary>Seconds after the beginning in which the picture is taken. What came before counts only when there is nothing later.</summary>
    const float From = 10, To = 15;

    const float LookEach = 0.1f, Better = 0.2f;
    const int Directions = 24;

    const float Lens = 24, Filled = 0.84f;

    /// <summary>Somebody upside down, on her back or with her feet before her face makes no picture.</summary>
    const float Worthless = 1;

    VimoRoleEntity her = null!;
    Sight sight = null!;
    Camera eye = null!;
    SceneObject hall = null!, hips = null!, head = null!;
    SceneObject[] hands = [], feet = [], knees = [];
    Vector3? table;
    float best = Worthless;
    bool taken;

    /// <summary>Begins to watch her show. `table` is where the vault's table stands, seen from her place, if there is one.</summary>
    public static BestMoment Watch(VimoRoleEntity gymnast, SceneObject hall, Vector3? table)
    {
        var eye = new SceneObject("Photographer").With<Camera>(camera =>
        {
            camera.FieldOfView = Lens;
            camera.Enabled = false;
        });
        return eye.With<BestMoment>(own =>
        {
            own.her = gymnast;
            own.hall = hall;
            own.table = table;
            own.sight = new(gymnast);
            own.eye = eye.Get<Camera>()!;
            own.hips = gymnast.Bone("Pelvis");
            own.head = gymnast.Head;
            own.hands = [gymnast.Bone("L Hand"), gymnast.Bone("R Hand")];
            own.feet = [gymnast.Bone("L Foot"), gymnast.Bone("R Foot")];
            own.knees = [gymnast.Bone("L Calf"), gymnast.Bone("R Calf")];
        }).Enter().Get<BestMoment>()!;
    }

    protected override void OnStart()
    {
        if (Window.IsOpen) StartRoutine(Look());
    }

    IEnumerator Look()
    {
        var began = Clock.Time;
        var late = false;
        while (Clock.Time - began < To)
        {
            yield return Wait.Seconds(LookEach);
            if (!late && Clock.Time - began >= From)
            {
                late = true;
                best = Worthless;
            }
            if (her == null) yield break;
            var (worth, way) = BestWay();
            if (worth < best + Better) continue;
            best = worth;
            Take(way);
        }
    }

    (float Worth, Vector3 Way) BestWay()
    {
        var (worth, way) = (0f, Vector3.UnitZ);
        for (var i = 0; i < Directions; i++)
        {
            var angle = i * MathF.Tau / Directions;
            var towards = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            if (Worth(towards) is var found && found > worth) (worth, way) = (found, towards);
        }
        return (worth, way);
    }

    /// <summary>Her face, turned to the eye, and both knees are what counts; then a wide split, the crown up, and that she flies, stretched across
    /// the picture. Nothing may come so near that it looks large, or lie before her face.</summary>
    float Worth(Vector3 towards)
    {
        const float feetNear = 0.12f, hipsNear = 0.1f, headNear = 0.25f, faceFree = 0.35f, standing = 0.9f, highest = 2, low = 0.5f, sitting = 0.25f;
        if (hips.Position.Y < low && head.Position.Y < hips.Position.Y + sitting) return 0;
        var across = Vector3.Cross(Vector3.UnitY, towards);
        var face = head.ToWorld(new(0, 0.1f, 0));
        var worth = MathF.Abs(Vector3.Dot(feet[0].Position - feet[1].Position, across))
            + 0.4f * MathF.Abs(Vector3.Dot(hands[0].Position - hands[1].Position, across))
            + 2 * sight.OfHerFace(towards) + Vector3.Dot(head.Forward, towards) + (sight.OfBothKnees(towards) ? 1 : 0)
            + 2 * Vector3.Transform(Vector3.UnitY, head.Rotation).Y
            + 1.5f * (hips.Position.Y - standing)
            + 1.5f * Math.Min(hips.Position.Y, highest) * MathF.Abs(Vector3.Dot((feet[0].Position + feet[1].Position) / 2 - head.Position, across));
        var hipsAt = Vector3.Dot(hips.Position, towards);
        var headBefore = Vector3.Dot(head.Position, towards) - hipsAt;
        worth -= 4 * (Math.Max(-headBefore - hipsNear, 0) + Math.Max(headBefore - headNear, 0));
        foreach (var foot in feet) worth -= 4 * Math.Max(Vector3.Dot(foot.Position, towards) - hipsAt - feetNear, 0);
        foreach (var limb in (ReadOnlySpan<SceneObject>)[.. feet, .. knees])
        {
            var apart = limb.Position - face;
            var depth = Vector3.Dot(apart, towards);
            if (depth > 0) worth -= 2 * Math.Max(1 - (apart - depth * towards).Length() / faceFree, 0);
        }
        return BehindTheTable(towards) ? 0 : worth;
    }

    bool BehindTheTable(Vector3 towards)
    {
        const float wide = 1, high = 1.25f;
        if (table is not { } place || hips.Position.Y > high) return false;
        var apart = (her.Object.ToWorld(place) - hips.Position) with { Y = 0 };
        var depth = Vector3.Dot(apart, towards);
        return depth > 0 && (apart - depth * towards).Length() < wide;
    }

    void Take(Vector3 way)
    {
        const float margin = 0.1f, lower = 0.12f;
        var crown = head.ToWorld(new(0, 0.27f, 0));
        var (least, most) = (crown, crown);
        foreach (var joint in (ReadOnlySpan<SceneObject>)[head, .. hands, .. feet, .. knees])
            (least, most) = (Vector3.Min(least, joint.Position), Vector3.Max(most, joint.Position));
        var middle = (least + most) / 2;
        var high = most.Y - least.Y + 2 * margin;
        var wide = new Vector2(most.X - least.X, most.Z - least.Z).Length() + 2 * margin;
        // Posters show the middle of it, higher than wide.
        var shown = Math.Max(high, wide) / Filled;
        var away = shown / 2 / MathF.Tan(float.DegreesToRadians(Lens) / 2);
        Object.Position = middle + way * away - new Vector3(0, Math.Min(lower * high, middle.Y - 0.3f), 0);
        Object.LookAt(middle);
        eye.Target ??= new RenderTarget(Width, Height);
        // Nobody looks out from behind her.
        var screens = HallScreen.In(hall);
        if (screens != null) screens.Active = false;
        eye.Render();
        if (screens != null) screens.Active = true;
        taken = true;
    }

    /// <summary>The best moment so far, or null when there was nothing to be seen.</summary>
    public Picture? Picture => taken ? ((RenderTarget)eye.Target!).Read() : null;

    /// <summary>Called when the show is over: the picture of its best moment.</summary>
    public Picture? Finish()
    {
        var picture = Picture;
        eye.Target?.Release();
        Object.Destroy();
        return picture;
    }
}
