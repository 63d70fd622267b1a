namespace Robot;

/// <summary>Every movement in one picture each, to be looked at one by one: many moments, closer together where she moves fast.</summary>
static class Strips
{
    const float Wide = 1.16f, Tall = 1.92f;

    /// <summary>Few moments are seen twice as large: fingers and toes, too.</summary>
    static int Columns => show.Count > 8 ? 8 : 4;
    static int PixelsPerMetre => 168 * 8 / Columns;

    /// <summary>strips [WORD ...] [NUMBER] [--pictures DIR]: of the clips whose names contain a word; so many moments, sixteen by default.
    /// "NAME:3.2-4.5" is a closer look, "NAME:3.2-4.5:30" from another side. WEAR says what she has on, HAIR her haircut, or several that
    /// take turns.</summary>
    public static int Run(Options options)
    {
        using var data = options.UseData();
        Game.Program.Prepare();
        Templates.RegisterAll(typeof(Gallery).Assembly);
        if (Window.Open("strips", wanted: options.Size) is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        var folder = Directory.CreateDirectory(options.Pictures ?? Path.GetFullPath("out/strips")).FullName;
        var count = options.Words.Select(word => int.TryParse(word, out var number) ? number : 0).DefaultIfEmpty(0).Max() is > 0 and var wanted ? wanted : 16;
        var words = options.Words.Where(word => !int.TryParse(word, out _)).Select(word => word.Split(':')).ToArray();
        var clips = Directory.GetFiles(Path.Combine(Files.Content, "Motion"), "*.clip").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);
        foreach (var clip in clips)
            foreach (var word in words.Length == 0 ? [[""]] : words.Where(word => clip.Contains(word[0])))
            {
                float[]? part = word.Length > 1 ? [.. word[1].Split('-').Select(float.Parse)] : null;
                show = (clip, part, count, word.Length > 2 ? float.Parse(word[2]) : null);
                Scenes.Load("gallery/strip");
                // Each moves through the time before her moment, or her hair wouldn't fly.
                for (var before = Lead; before >= 0; before--)
                {
                    foreach (var (player, moment) in girls) player.Play("move", MathF.Max(moment - before / (Clock.FramesPerSecond * player.Length("move")), 0));
                    // The scene comes with the first step, and her hair moves from its first picture on; nobody needs the others.
                    Renderer.Pause = before < Lead - 1;
                    Stage.Step();
                }
                Renderer.Pause = false;
                var rows = (count + Columns - 1) / Columns;
                var picture = Camera.Main!.TakePicture((int)(Columns * Wide * PixelsPerMetre), (int)(rows * Tall * PixelsPerMetre));
                File.WriteAllBytes(Path.Combine(folder, clip + string.Concat(word.Skip(1).Select(more => "_" + more)) + ".png"), picture.ToPng());
                Console.WriteLine($"{clip}: {string.Join(' ', times.Select(time => time.ToString("0.00")))}");
            }
        Window.Close();
        if (times.Length > 0) return 0;
        Console.Error.WriteLine("No movement has such a name.");
        return 2;
    }

    static (string Clip, float[]? Part, int Count, float? Side) show = ("com_standby", null, 16, null);
    static float[] times = [];
    static readonly List<(MotionPlayer Player, float Moment)> girls = [];

    /// <summary>Pictures that she moves before each moment.</summary>
    const int Lead = 45;

    [Scene("gallery/strip")]
    static IEnumerable<SceneObject> Build()
    {
        var clip = Resources.Load<Clip>("Motion/" + show.Clip)!;
        var hips = clip.Tracks.First(track => track.Places.Length > 0).Places;
        girls.Clear();
        times = Moments(clip, show.Part ?? [0, clip.Length], show.Count);
        var rows = (show.Count + Columns - 1) / Columns;
        var eye = Studio.Eye(new(0, 0, 40), MathF.Atan(rows * Tall / 2 / 40) * 360 / MathF.PI);
        eye.LocalAngles = new(0, 180, 0);
        yield return eye;
        yield return new SceneObject("room").With<Backdrop>();

        // Her way runs across the picture, a little towards the eye.
        var way = hips[^1] - hips[0];
        var side = show.Side ?? (new Vector2(way.X, way.Z).Length() > 1 ? -62 - float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) : -38);
        var cuts = (Told.Of("HAIR") ?? "hair_001_001").Split('+');
        for (var i = 0; i < times.Length; i++)
        {
            var girl = Girl.Person(hair: cuts[i % cuts.Length])!;
            Clothes.PutOn(girl, (Told.Of("WEAR") ?? "leotards_001_001").Split('+'));
            girl.Add<MotionPlayer>(player =>
            {
                player.Set = new MotionSet([("move", clip)]);
                player.SetShape = (shape, weight) => { foreach (var one in girl.GetAll<SkinnedRenderer>()) one.SetShape(shape, weight); };
                player.Frozen = true;
            });
            var at = hips[Math.Min((int)(times[i] * Clip.FramesPerSecond), hips.Length - 1)];
            // The floor stays where it is while she is near it; high up the picture goes along.
            var lift = MathF.Max(at.Y - 0.95f, 0);
            girl.LocalPosition = new(-at.X, -lift, -at.Z);
            girl.Get<MotionPlayer>()!.Play("move", times[i] / clip.Length);
            girls.Add((girl.Get<MotionPlayer>()!, times[i] / clip.Length));
            var place = new SceneObject("place", girl)
            {
                LocalPosition = new(((Columns - 1) / 2f - i % Columns) * Wide, ((rows - 1) / 2f - i / Columns) * Tall - 0.88f, 0),
                LocalAngles = new(0, side, 0),
            };
            foreach (var (middle, size) in Carriers(show.Clip, at)) place.Add(Layers.Block("carrier", middle - at with { Y = lift }, size, "#A9B4E0", far: false));
            yield return place;
        }
    }

    /// <summary>A piece of whatever she stands or swings on.</summary>
    static IEnumerable<(Vector3 Middle, Vector3 Size)> Carriers(string clip, Vector3 hips)
    {
        if (hips.Y < 1.3f) yield return (new(hips.X, -0.02f, hips.Z), new(0.5f, 0.02f, 0.5f));
        if (clip.StartsWith("balance_", StringComparison.Ordinal) && MathF.Abs(hips.X) < 2.7f) yield return (new(hips.X, 0.932f - 0.06f, 0), new(0.7f, 0.12f, 0.1f));
        if (clip.StartsWith("unevenbar_", StringComparison.Ordinal))
            foreach (var (height, line) in ((float, float)[])[(1.45f, -0.8f), (2.2f, 0.8f)])
                if (MathF.Abs(hips.Z - line) < 0.85f) yield return (new(hips.X, height, line), new(0.8f, 0.04f, 0.04f));
    }

    /// <summary>Half of them follow the clock, half what she does; each moves on to where a pose is reached.</summary>
    static float[] Moments(Clip clip, float[] part, int count)
    {
        int from = (int)(part[0] * Clip.FramesPerSecond), to = (int)(part[1] * Clip.FramesPerSecond);
        var busy = new float[to - from + 1];
        for (var f = 1; f < busy.Length; f++)
        {
            var moved = 0f;
            foreach (var track in clip.Tracks.Where(track => track.Turns.Length > from + f && !track.Node.Contains("Finger")))
                moved += MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(track.Turns[from + f], track.Turns[from + f - 1])), 0, 1));
            busy[f] = busy[f - 1] + moved;
        }
        var moments = new float[count];
        for (int i = 0, f = 0; i < count; i++)
        {
            float Done(int f) => 0.5f * f / (busy.Length - 1) + 0.5f * busy[f] / MathF.Max(busy[^1], 1e-3f);
            while (f < busy.Length - 1 && Done(f) < i / (count - 1f)) f++;
            var reached = f;
            while (reached > 1 && reached < busy.Length - 2 && reached < f + 5 && busy[reached + 1] - busy[reached] < busy[reached] - busy[reached - 1]) reached++;
            moments[i] = (from + reached) / (float)Clip.FramesPerSecond;
        }
        return moments;
    }
}
