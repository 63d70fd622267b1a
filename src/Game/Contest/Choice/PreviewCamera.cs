namespace Game;

/// <summary>Films a move that is tried out in one shot: from her front round to her side, where one sees it best, and back to her face. On bars
/// and vault it stands still and turns after her. Ribbons follow her hands and feet.</summary>
public sealed class PreviewCamera : Component
{
    /// <summary>Seconds between the camera's resting place and a shot.</summary>
    const float Joins = 0.5f;

    /// <summary>How high her head and her raised hands may be in the upper half of the picture, so that the film never covers them, and how quickly
    /// the picture narrows again afterwards.</summary>
    const float HeadUpTo = 0.54f, HandsUpTo = 0.64f, Closes = 4, Palm = 0.09f;

    static readonly string[] ribbons = ["L Hand", "R Hand", "L Toe0", "R Toe0"];

    Camera eye = null!;
    VimoRoleEntity her = null!;
    SceneObject hips = null!;
    (SceneObject Joint, float Above, float UpTo)[] raised = [];
    Trail[] trails = [];
    Vector3 restPlace, restAngles;
    float restField, time, widened;
    PreviewShot shot = null!;

    /// <summary>Where the camera aims now, and half the picture's height at one metre.</summary>
    (Vector3 Aim, float Slope) shown;

    /// <summary>What was shown when this shot began, if it goes on where another has ended.</summary>
    (Vector3 Aim, float Slope)? before;

    public bool Filming { get; private set; }

    /// <summary>Metres from her to the lens while it goes along with her.</summary>
    public float Away = 7;

    /// <summary>From where the move begins to where it ends, on the ground.</summary>
    public Vector3 Way => shot.Way;

    /// <summary>Where the camera stands while she waits.</summary>
    public void Rest(Camera camera, VimoRoleEntity girl, Vector3 place, Vector3 angles)
    {
        eye = camera;
        her = girl;
        restPlace = place;
        restAngles = angles;
        restField = camera.FieldOfView;
        Enabled = true;
        if (trails.Length > 0) return;
        hips = her.Bone("Pelvis");
        var head = her.Head;
        raised = [(head, PreviewShot.Skull, HeadUpTo), (her.Bone("L Hand"), Palm, HandsUpTo), (her.Bone("R Hand"), Palm, HandsUpTo)];
        trails = [.. ribbons.Select(name =>
        {
            var ribbon = new SceneObject("Ribbon") { Active = false };
            ribbon.Add<Trail>(trail => (trail.Width, trail.Life, trail.Glows, trail.Spares) = (0.055f, 0.5f, false, () => head.ToWorld(new(0, PreviewShot.Skull / 2, 0))));
            her.Bone(name).Add(ribbon);
            return ribbon.Get<Trail>()!;
        })];
    }

    protected override void OnDestroyed()
    {
        foreach (var trail in trails)
            if (trail != null) trail.Object.Destroy();
    }

    /// <summary>She has chosen: the camera comes nearer and leaves room beside her for the panel with what she has learned.</summary>
    public void ComeCloser()
    {
        var from = restPlace;
        Tweens.Value(this, 0, 1, 0.5f, way => restPlace = Vector3.Lerp(from, from * new Vector3(1, 1, 0.6f) + new Vector3(0.3f, 0, 0), way)).With(Ease.InOutSine);
    }

    /// <summary>A place in space before her that lies behind a thing of the interface.</summary>
    public Vector3 Before(SceneObject thing)
    {
        var pixel = thing.GetAbove<Canvas>()!.Camera.ToScreen(thing.Position);
        var distance = Vector3.Distance(eye.Object.Position, hips.Position);
        return eye.ToWorld(new(pixel.X, pixel.Y, distance - Gaze.Ahead));
    }

    // ------------------------------------------------------------------ a shot

    public void Film(VXAnimationData clip, Color color, Vector3[] places)
    {
        shot = new PreviewShot(her, places, Away).Of(clip);
        before = null;
        time = widened = 0;
        Filming = true;
        foreach (var trail in trails)
        {
            trail.Color = Color.Lerp(color, Color.White, 0.25f).WithAlpha(0.85f);
            trail.Object.Active = true;
        }
    }

    /// <summary>Films a part of her routine.</summary>
    public void Follow(IReadOnlyList<(string Clip, float Along)> pieces, Vector3[] places, bool goesOn)
    {
        shot = new PreviewShot(her, places, Away).Of(pieces, goesOn ? shot : null);
        before = goesOn ? shown : null;
        if (!goesOn) widened = 0;
        time = 0;
        Filming = true;
    }

    public void Stop()
    {
        if (!Filming) return;
        Filming = false;
        foreach (var trail in trails) trail.Object.Active = false;
    }

    protected override void OnLateUpdate()
    {
        if (eye == null || her == null) return;
        if (!Filming)
        {
            eye.Object.LocalPosition = restPlace;
            eye.Object.LocalAngles = restAngles;
            eye.FieldOfView = restField;
            LeaveRoomAbove();
            return;
        }
        time += Clock.Delta;
        var home = her.Object.Parent!.Position;
        shown = shot.At(time);
        if (before is { } left)
        {
            var begun = Ease.InOutSine.At(Math.Min(time / Joins, 1));
            shown = (Vector3.Lerp(left.Aim, shown.Aim, begun), float.Lerp(left.Slope, shown.Slope, begun));
        }
        var (aim, slope) = shown;

        // It comes from where it rested and goes back there; only the hall is somewhere else.
        var joined = shot.Cuts ? 1 : Ease.InOutSine.At(Math.Clamp(Math.Min(time, shot.Seconds - time) / Joins, 0, 1));
        var facing = time < shot.Seconds / 2 ? 0 : shot.LastFacing;
        var rest = Vector3.Transform(restPlace, Turn.FromAngles(new(0, facing, 0))) + hips.Position with { Y = 0 };
        eye.Object.Position = Vector3.Lerp(rest, home + shot.Eye(time, aim), joined);
        eye.Object.LookAt(home + aim);
        eye.Object.Rotation = Quaternion.Slerp(Turn.FromAngles(restAngles + new Vector3(0, facing, 0)), eye.Object.Rotation, joined);
        eye.FieldOfView = float.Lerp(restField, float.RadiansToDegrees(2 * MathF.Atan(slope)), joined);
        LeaveRoomAbove();
    }

    void LeaveRoomAbove()
    {
        var most = 0f;
        foreach (var (joint, above, upTo) in raised)
        {
            var seen = eye.Object.ToLocal(joint.Position);
            if (seen.Z > 0) most = Math.Max(most, (seen.Y + above) / seen.Z / upTo);
        }
        var needed = float.RadiansToDegrees(2 * MathF.Atan(most));
        widened = Math.Max(needed, float.Lerp(widened, needed, 1 - MathF.Exp(-Closes * Clock.Delta)));
        eye.FieldOfView = Math.Max(eye.FieldOfView, widened);
    }
}
