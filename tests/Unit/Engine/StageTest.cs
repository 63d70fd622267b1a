// A process has one stage, one folder of content, one console and one time zone. So all tests are one collection and come one after the other, but for
// two classes that take minutes and touch nothing of it: StoryTests, whose games are processes of their own, and HouseTests, who only reads the source.
// They begin at once, however few cores there are.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly, MaxParallelThreads = -1)]

namespace Tests.Engine;

/// <summary>An empty stage for each test, its errors collected.</summary>
public abstract class StageTest : IDisposable
{
    /// <summary>For all that a test writes; gone after it.</summary>
    protected readonly string Folder = Directory.CreateTempSubdirectory("starleap-").FullName;
    protected readonly List<string> Errors = [];
    protected readonly List<string> Notes = [];

    /// <summary>The game's log comes into the notes too.</summary>
    protected bool NotesLog;

    // Among so many runs of the game their logs would only hide what failed.
    static StageTest()
    {
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.None);
    }

    protected StageTest()
    {
        // Never in the folders of somebody who plays here.
        Files.Data = Path.Combine(Folder, "player");
        Files.Pictures = Path.Combine(Folder, "album");
        Stage.Reset();
        Log.Written += Hear;
    }

    void Hear(LogKind kind, string text)
    {
        if (kind >= LogKind.Error) Errors.Add(text);
        if (NotesLog) Notes.Add(text);
    }

    /// <summary>A picture of one colour.</summary>
    protected static Picture Painted(uint pixel, int width = 4, int height = 4)
    {
        var picture = new Picture(width, height);
        picture.Pixels.AsSpan().Fill(pixel);
        return picture;
    }

    protected sealed class Runner : IRoutineRunner
    {
        public Routine StartCoroutine(IEnumerator routine) => Routines.Start(null, routine);
        public void StopCoroutine(Routine routine) => routine.Stop();
    }

    protected static void Steps(int frames)
    {
        for (var i = 0; i < frames; i++) Stage.Step();
    }

    protected static void RunUntil(string scene, int frames = 60)
    {
        for (var i = 0; i < frames && Scenes.Active.Name != scene; i++) Stage.Step();
        Assert.Equal(scene, Scenes.Active.Name);
    }

    protected static void Tap(SceneObject thing)
    {
        Input.Press(HitTest.PlaceOf(thing) ?? throw new InvalidOperationException($"{thing.Name} can't be seen."));
        Steps(2);
        Input.Release();
        Steps(2);
    }

    public virtual void Dispose()
    {
        Log.Written -= Hear;
        Stage.Reset();
        (Window.Size, ApplicationInfo.IsDevelopment, CoreLogger.Enabled) = (new(1280, 720), false, false);
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Until the test ends the computer stands in another country.</summary>
    protected static IDisposable LivingIn(string place)
    {
        var before = Environment.GetEnvironmentVariable("TZ");
        Move(place);
        return new Afterwards(() => Move(before));
    }

    static void Move(string? place)
    {
        Environment.SetEnvironmentVariable("TZ", place);
        TimeZoneInfo.ClearCachedData();
    }

    sealed class Afterwards(Action action) : IDisposable
    {
        public void Dispose() => action();
    }

    /// <summary>Writes each of its calls into the notes.</summary>
    protected sealed class Witness : Component
    {
        public List<string> Notes = [];
        public string Setting = "unset";
        public Action<string>? On;

        void Note(string call)
        {
            Notes.Add($"{Object.Name}.{call}");
            On?.Invoke(call);
        }

        protected override void OnWake() => Note($"wake({Setting},{Object.Children.Count})");
        protected override void OnEnabled() => Note("on");
        protected override void OnStart() => Note("start");
        protected override void OnUpdate() => Note("update");
        protected override void OnLateUpdate() => Note("late");
        protected override void OnDisabled() => Note("off");
        protected override void OnDestroyed() => Note("gone");
        protected override void OnPause(bool paused) => Note(paused ? "away" : "back");
        protected override void OnQuit() => Note("quit");
    }

    protected SceneObject Seen(string name, params ReadOnlySpan<SceneObject> children) =>
        new SceneObject(name, children).With<Witness>(witness => (witness.Notes, witness.Setting) = (Notes, "set"));

    protected string Heard()
    {
        var text = string.Join(" ", Notes);
        Notes.Clear();
        return text;
    }
}
