/*
 * Lays out a sheet with one row for each outfit and one column for each entry of Poses, for
 * looking at clothes under strain. Sheet sets up the camera and the backdrop, then calls Girl for
 * each cell and hangs the result under a turned and shifted place. Girl dresses a person and
 * freezes her motion at the entry's moment.
 */
namespace Robot;

/// <summary>The poses that pull hardest at clothes, with time standing still: here to look at, and for the search for tears.</summary>
static class Widest
{
    /// <summary>
    /// At is in seconds from the start of the clip, and Girl divides it by the clip's length.
    /// </summary>
    public static readonly (string Name, string Clip, float At)[] Poses =
    [
        ("standing",   "com_standby",    0.60f),
        ("arms up",    "vaulting_03",    1.33f),
        ("straddle",   "dance_edge_08", 10.40f),
        ("split",      "dance_edge_08",  8.00f),
        ("sitting",    "dance_spot_13",  3.93f),
        ("handstand",  "dance_edge_07",  3.27f),
        ("legs apart", "dance_edge_06",  7.60f),
        ("running",    "vaulting_run",   0.30f),
        ("podium",     "dance_winning",  0.80f),
        ("bowing",     "dance_end",      1.20f),
    ];

    /// <summary>Bones and clothes as they are at that moment; skirts have come to rest.</summary>
    public static SceneObject Girl(IEnumerable<string> outfit, string clip, float at)
    {
        var girl = Robot.Girl.Person()!;
        Clothes.PutOn(girl, outfit);
        // Play gets the moment as a share of the clip: second 3 of a clip of 12 seconds would be
        // 0.25.
        girl.Add<MotionPlayer>(player => (player.Set, player.Frozen) = (new MotionSet([(clip, Resources.Load<Clip>("Motion/" + clip)!)]), true)).Play(clip, at / Resources.Load<Clip>("Motion/" + clip)!.Length);
        // Wherever her path has led her.
        var hips = girl.Find("Bip001 Pelvis")!;
        // Sets her pelvis over the origin, so that a clip that travels doesn't carry her out of
        // her cell. The height stays as the clip has it.
        girl.LocalPosition = new(-hips.LocalPosition.X, 0, -hips.LocalPosition.Z);
        return girl;
    }

    [Scene("gallery/clothes widest")]
    static IEnumerable<SceneObject> Sheet()
    {
        var outfits = Clothes.Outfits;
        const float wide = 1.1f, tall = 1.35f;
        // Twice the angle whose tangent is half the needed height over the distance of 20, in
        // degrees. Ten poses need 10 * 1.1 * 9 / 16 = 6.19 in height, so up to four outfits (5.4)
        // the width decides, and from five on (6.75) the rows do.
        var eye = Studio.Eye(new(0, 0, 20), MathF.Atan(MathF.Max(outfits.Length * tall, Poses.Length * wide * 9 / 16) / 2 / 20) * 360 / MathF.PI);
        eye.LocalAngles = new(0, 180, 0);
        yield return eye;
        yield return new SceneObject("room").With<Backdrop>();
        // The first row is the highest and the first pose has the largest x, 4.5 * 1.1 = 4.95.
        // With three outfits the rows stand at 0.71, -0.64 and -1.99.
        for (var row = 0; row < outfits.Length; row++)
            for (var i = 0; i < Poses.Length; i++)
                yield return new SceneObject("place", Girl(outfits[row], Poses[i].Clip, Poses[i].At))
                {
                    LocalPosition = new(((Poses.Length - 1) / 2f - i) * wide, ((outfits.Length - 1) / 2f - row) * tall - 0.64f, 0),
                    LocalAngles = new(0, 35, 0),
                };
    }
}
