namespace Game;

/// <summary>The golden line that runs up her when she puts something on: below it she wears the new things, above it still the old ones. Over hair
/// it runs down.</summary>
public sealed class GoldenLine : Component
{
    const float Wait = 0.30f, Rising = 0.62f, Brightening = 0.5f;

    readonly List<SkinnedRenderer> coming = [], leaving = [];
    // How high hair reaches on her as she was made, and how far it hangs down.
    const float Crown = 1.52f, Tips = 0.86f, HeadJoint = 1.105f;

    static readonly Color[] golden = [Color.White, Color.Hex("#FFE08A"), Color.Hex("#FFC4E4")];

    Backdrop? room;
    Particles? sparkles, stars, mist;
    bool falls;

    /// <summary>How high it is on her while clothes change.</summary>
    float? high;

    /// <summary>What is sprayed over her hair.</summary>
    Color? dye;

    /// <summary>Makes a change to what she wears and lets the line show it. The change is complete at once; only what is seen takes its
    /// time.</summary>
    public static void Draw(VimoRoleEntity girl, Backdrop? room, Action change, bool falls = false)
    {
        if (girl.Dress.RootBone is not { } bones) { change(); return; }
        var line = Begin(girl, room, falls);
        var before = bones.GetAll<SkinnedRenderer>().Select(one => (one, one.Object.Name, one.Mesh, Materials: one.SharedMaterials)).ToList();
        change();
        var now = bones.GetAll<SkinnedRenderer>();
        // What clothes hide of her is cut out anew each time, but a haircut changes nothing there.
        bool Same(Mesh? old, Mesh? mesh) => old == mesh || falls && old?.Whole == mesh?.Whole;
        foreach (var (one, name, mesh, materials) in before)
            if (mesh != null && !now.Exists(other => other == one && Same(mesh, other.Mesh))) line.Keep(bones, name, mesh, materials);
        line.coming.AddRange(now.Where(one => !before.Exists(old => old.one == one && Same(old.Mesh, one.Mesh))));
        if (line.coming.Count > 0) line.StartRoutine(line.Rise());
        else line.Finish();
    }

    /// <summary>The place before her where she sees the line come up her clothes. Null when nothing changes.</summary>
    public static Vector3? Seen(VimoRoleEntity girl)
    {
        const float before = 1.2f;
        return girl.Object.Get<GoldenLine>() is { high: { } high } line ? line.Object.ToWorld(new(0, high, before)) : null;
    }

    /// <summary>Gives her hair another colour, which is seen being sprayed over it.</summary>
    public static void Dye(VimoRoleEntity girl, Backdrop? room, SkinnedRenderer hair, Color dye, Action change)
    {
        var line = Begin(girl, room, falls: true);
        line.dye = dye;
        line.Keep(girl.Dress.RootBone!, hair.Object.Name, hair.Mesh!, hair.Materials);
        // What is painted over must still be seen.
        foreach (var material in line.leaving[^1].Materials)
            if (material.MainTexture is Picture picture) material.MainTexture = picture.Copy();
        change();
        line.coming.Add(hair);
        line.StartRoutine(line.Rise());
    }

    static GoldenLine Begin(VimoRoleEntity girl, Backdrop? room, bool falls)
    {
        var line = girl.Object.GetOrAdd<GoldenLine>();
        line.StopAllRoutines();
        line.Finish();
        line.Darken(0);
        (line.room, line.falls, line.dye) = (room, falls, null);
        return line;
    }

    void Keep(SceneObject bones, string name, Mesh mesh, IReadOnlyList<Material> materials)
    {
        var old = new SceneObject("old " + name).With<SkinnedRenderer>(one =>
        {
            one.Mesh = mesh;
            one.Skeleton = bones;
            one.Materials = [.. materials.Select(material => material.Copy())];
        });
        old.SetParent(bones, Placement.KeepLocal);
        old.SetLayerOfAll(bones.Layer);
        leaving.Add(old.Get<SkinnedRenderer>()!);
    }

    IEnumerator Rise()
    {
        var clothes = coming.Concat(leaving).Where(one => one.Mesh!.Cover != null).Select(one => one.Mesh!.Course).ToList();
        var (from, to) = clothes.Count == 0 ? (0, 1.4f) : (clothes.Min(course => course.From) - 0.02f, clothes.Max(course => course.To) + 0.08f);
        if (falls) (from, to) = (Crown, Tips);
        // She may sit.
        var head = falls ? Object.Find("Bip001 Head") : null;
        sparkles ??= Sparks("sparkle", 230, 0, (0.45f, 0.95f), (0.008f, 0.031f), 0.25f, golden);
        sparkles.Colors = golden;
        if (dye is { } color)
        {
            // A dye is as dark as paint. In the air that would look like dirt.
            var brighter = 1 / Math.Max(0.5f, Math.Max(color.R, Math.Max(color.G, color.B)));
            color *= new Color(brighter, brighter, brighter);
            sparkles.Colors = [Color.Lerp(color, Color.White, 0.3f), Color.Lerp(color, Color.White, 0.6f), Color.White];
            mist ??= Sparks("puff", 150, 0, (0.35f, 0.7f), (0.06f, 0.14f), 0.2f, golden);
            mist.Colors = [sparkles.Colors[0].WithAlpha(0.55f), sparkles.Colors[1].WithAlpha(0.55f)];
            mist.Play();
        }
        stars ??= Sparks("star", 0, 34, (0.7f, 1.1f), (0.014f, 0.034f), 0.9f, [Color.Hex("#FFC93D"), Color.Hex("#FF7FBF"), Color.Hex("#6FC8FF"), Color.White]);
        for (var time = 0f; time < Wait + Rising; time += Clock.Delta)
        {
            var share = Math.Clamp((time - Wait) / Rising, 0, 1);
            var height = float.Lerp(from, to, 0.6f * share * share * (3 - 2 * share) + 0.4f * share);
            Show(height);
            high = falls ? null : height;
            Darken(Math.Min(1, time / 0.25f));
            if (falls && head != null) sparkles.Object.Position = head.Position + new Vector3(0, height - HeadJoint, 0);
            else sparkles.Object.LocalPosition = new(0, Math.Min(height, 1.05f), 0);
            // Behind her: her face stays clean.
            if (mist != null) mist.Object.Position = sparkles.Object.Position - Object.Forward * 0.3f;
            if (share > 0 && !sparkles.Playing) sparkles.Play();
            yield return null;
        }
        Finish();
        stars.Play();
        for (var time = 0f; time < Brightening; time += Clock.Delta)
        {
            Darken(1 - time / Brightening);
            yield return null;
        }
        Darken(0);
    }

    void Show(float height)
    {
        height = Math.Max(height, 0.001f);
        foreach (var one in coming.Concat(leaving))
            if (one != null)
                foreach (var material in one.Materials)
                {
                    material.Set("_Leaving", leaving.Contains(one) != falls ? 1 : 0);
                    material.Set("_Billow", leaving.Contains(one) || one.Mesh?.Cover == null ? 0 : 0.016f);
                    material.Set("_Grown", height);
                }
    }

    void Darken(float share) { if (room != null) room.Dusk = share; }

    /// <summary>Ends the change: she wears all that is new, and nothing that is old.</summary>
    void Finish()
    {
        foreach (var one in coming)
            if (one != null)
                foreach (var material in one.Materials) material.Set("_Grown", 0);
        foreach (var one in leaving)
            if (one != null) one.Object.Destroy();
        coming.Clear();
        leaving.Clear();
        high = null;
        sparkles?.Stop();
        mist?.Stop();
    }

    // She may leave the room half-way, and must not arrive half dressed.
    protected override void OnDisabled()
    {
        StopAllRoutines();
        Finish();
        Darken(0);
    }

    Particles Sparks(string picture, float rate, int burst, (float, float) life, (float, float) size, float speed, Color[] colors)
    {
        var place = new SceneObject(picture) { LocalPosition = new(0, 0.75f, 0) }.With<Particles>(all =>
        {
            all.Rate = rate;
            all.Burst = burst;
            all.Life = life;
            all.Size = size;
            all.Speed = (speed * 0.3f, speed);
            all.Colors = colors;
            all.Spread = 180;
            all.Area = burst > 0 ? new(0.05f) : new(0.20f, 0.02f, 0.14f);
            all.Turn = (0, 360);
            all.Spin = (-120, 120);
            all.Texture = Resources.Load<Picture>("Particles/" + picture);
            all.PlayOnStart = false;
            all.SizeOverLife = [0.3f, 1, 0.8f, 0];
        });
        place.SetParent(Object, Placement.KeepLocal);
        place.SetLayerOfAll(Object.Layer);
        return place.Get<Particles>()!;
    }
}
