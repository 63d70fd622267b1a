using System.Diagnostics;

namespace Robot;

/// <summary>The story can't go on; the message says what stood in the way.</summary>
sealed class StuckException(string message) : Exception(message);

/// <summary>Plays the real game as a child would: looks for things by their names, taps what can be touched, waits, drags.
/// Without a window it is quicker than any child.</summary>
sealed class Player
{
    readonly string? pictures;
    readonly List<string> steps = [];
    readonly float each;
    int photographs;
    double photographed;

    readonly Hand hand;

    /// <summary>With a number of seconds it also leaves a picture each time they have passed, and twice as many while a finger is down.</summary>
    public Player(string? pictures = null, float each = 0, Hand hand = Hand.Calm)
    {
        (this.pictures, this.each, this.hand) = (pictures, each, hand);
        Log.Written += (kind, text) => { if (kind >= LogKind.Error) Errors.Add(text); };
    }

    public static void Expect(bool so, string otherwise)
    {
        if (!so) throw new StuckException(otherwise);
    }

    /// <summary>Remembers its steps, but doesn't print them.</summary>
    public bool Quiet;

    /// <summary>Gifts and invitations come as they would to a child. Other stories have had theirs for today.</summary>
    public bool Surprises;

    public List<string> Errors { get; } = [];
    public IReadOnlyList<string> Steps => steps;

    /// <summary>Printed with the game's time.</summary>
    public void Say(string text)
    {
        steps.Add($"{Clock.RealTime,7:0.0}  {text}");
        if (!Quiet) Console.WriteLine(steps[^1]);
    }

    // ------------------------------------------------------------------ time

    /// <summary>Heard after each frame.</summary>
    public Action? Stepped;

    /// <summary>Pixels that a finger can go before it has to let go, as at the edge of a trackpad.</summary>
    public float LongestPull = float.PositiveInfinity;
    float pulled;

    public void Step()
    {
        if (Window.IsOpen) Window.Skip();
        else Stage.Step();
        Stepped?.Invoke();
        Measure();
        // A picture takes a frame of its own, and a press or a lift must not last longer than one.
        if (each == 0 || Input.Touches.Any(touch => touch.Phase is TouchPhase.Begun or TouchPhase.Ended)) return;
        if (Clock.RealTime - photographed < (Input.Touches.Count > 0 ? each / 2 : each)) return;
        photographed = Clock.RealTime;
        Photograph("film", again: true);
    }

    void Measure()
    {
        if (Input.Touches is not [var touch, ..]) return;
        pulled = touch.Phase == TouchPhase.Begun ? 0 : pulled + touch.Movement.Length();
        Expect(pulled <= LongestPull, $"That needs a pull of more than {LongestPull} pixels.");
    }

    public void Wait(float seconds)
    {
        for (var frames = seconds * Clock.FramesPerSecond; frames > 0; frames--) Step();
    }

    public void WaitUntil(string what, Func<bool> condition, float within = 30)
    {
        for (var frames = within * Clock.FramesPerSecond; frames > 0; frames--)
        {
            if (condition()) return;
            Step();
        }
        throw new StuckException($"After {within} seconds still not: {what}.");
    }

    // ------------------------------------------------------------------ seeing

    /// <summary>Active things of that name, or of a path's end such as "PausePopup/Close".</summary>
    public static IEnumerable<SceneObject> Find(string name)
    {
        var parts = name.Split('/');
        return Scenes.AllRoots().SelectMany(root => root.Subtree(inactive: false)).Where(thing => Matches(thing, parts));
    }

    static bool Matches(SceneObject thing, string[] parts)
    {
        SceneObject? at = thing;
        if (at.Name != parts[^1]) return false;
        for (var i = parts.Length - 2; i >= 0; i--)
        {
            do at = at.Parent;
            while (at is not null && at.Name != parts[i]);
            if (at is null) return false;
        }
        return true;
    }

    public SceneObject See(string name, float within = 30)
    {
        SceneObject? seen = null;
        WaitUntil($"{name} is there", () => (seen = Find(name).FirstOrDefault()) != null, within);
        return seen!;
    }

    public void WaitForScene(string name, float within = 30)
    {
        WaitUntil($"the scene is {name}", () => Scenes.Active.Name == name && !Scenes.Loading, within);
        if (name == "CoverPage" && !Surprises) DailyGift.HadEverything();
        Say($"is in {name}");
    }

    // ------------------------------------------------------------------ touching

    /// <summary>A finger put down on a thing reaches it or something on it.</summary>
    public static bool CanTouch(SceneObject thing, out Vector2 place)
    {
        place = HitTest.PlaceOf(thing) ?? default;
        if (HitTest.PlaceOf(thing) is not { } middle) return false;
        if (OnScreen.Under(middle).Contains(thing)) return true;
        // In the middle of a house there may be air beside its roof, or somebody who waits at the door.
        if (thing.Get<Image>() is not { Shaped: true } image) return false;
        var quarter = new FlatView(thing.GetAbove<Canvas>()!.Camera).BoundsOf(image.Rectangle).Size / 4;
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 1), (1, 0), (-1, 0), (0, -1)])
            if (OnScreen.Under(place = middle + quarter * new Vector2(x, y)).Contains(thing)) return true;
        return false;
    }

    /// <summary>Waits until it can be touched, stands still and hears a tap.</summary>
    public Vector2 Reach(string name, float within = 30)
    {
        Vector2 place = default, last = new(-1);
        for (var frames = within * Clock.FramesPerSecond; frames > 0; frames--)
        {
            var thing = Find(name).FirstOrDefault(each => CanTouch(each, out _));
            if (thing != null && CanTouch(thing, out place) && Vector2.Distance(place, last) < 1 && LastTap.Hears(place)) return place;
            last = place;
            if ((int)frames % 4 == 0) Scroll(name);
            Step();
        }
        throw new StuckException(Find(name).FirstOrDefault() is not { } there ? $"{name} isn't there. What is: {Offers()}."
            : HitTest.PlaceOf(there) is { } covered ? $"{name} can't be touched: there is {HitTest.Explain(covered)}."
            : $"{name} is outside what can be seen.");
    }

    /// <summary>Turns the wheel over the list that hides it.</summary>
    public static void Scroll(string name)
    {
        // What she wears has the same name as on its shelf.
        if (Find(name).FirstOrDefault(thing => thing.GetAbove<ScrollView>() != null) is not { } hidden) return;
        var list = hidden.GetAbove<ScrollView>()!;
        if (HitTest.PlaceOf(list.Object) is not { } middle) return;
        var way = list.Object.ToLocal(hidden.Position);
        // Of what stands at the edge a piece may be seen that something else covers.
        var atTheEdge = MathF.Abs(way.X) > list.Object.Rectangle!.Width / 2 && !CanTouch(hidden, out _);
        if (HitTest.PlaceOf(hidden) != null && !atTheEdge) return;
        Input.Move(middle);
        // Up and left are the beginning of a list; a wheel that is turned forwards leads there.
        Input.TurnWheel(list.Vertical ? new(0, MathF.Sign(way.Y)) : new(-MathF.Sign(way.X), 0));
    }

    public void Tap(string name, float within = 30)
    {
        var place = Reach(name, within);
        Say($"taps {name}");
        TapAt(place);
    }

    public void TapAt(Vector2 place)
    {
        var begun = Clock.RealTime;
        switch (hand)
        {
            case Hand.Quick:
                TapOnce(place, 0.06f);
                break;
            case Hand.Slipping:
                TapOnce(place, 0.2f, slip: 20);
                if (LastTap.Thing == null || LastTap.Time < begun) TapOnce(place, 0.2f);
                break;
            case Hand.Twice:
                TapOnce(place, 0.06f);
                TapOnce(place, 0.06f);
                break;
            case Hand.Keys when Keyboard.For(place) is { } key && IsHeard(key, place):
                Press(key, seconds: ++keys % 3 == 0 ? 2 * Keyboard.Repeats : 0.1f);
                break;
            default:
                TapOnce(place, 0.2f);
                break;
        }
        Step();
    }

    int keys;
    double backed = double.NegativeInfinity;

    /// <summary>A key is meant for what has been there for a moment. What doesn't stay so long is tapped.</summary>
    bool IsHeard(Key key, Vector2 place)
    {
        Wait(1);
        if (key == Key.Back) LookWhereBackLed();
        return Keyboard.For(place) == key;
    }

    /// <summary>Escape isn't heard again before she has seen what it has led to, which may be another room.</summary>
    void LookWhereBackLed()
    {
        if (Clock.RealTime - backed < 5) Wait(1.6f);
        backed = Clock.RealTime;
    }

    void Press(Key key, float seconds)
    {
        Say($"presses {key}{(seconds > Keyboard.Repeats ? " long" : "")}");
        for (var frame = 0; frame <= seconds * Clock.FramesPerSecond; frame++)
        {
            if (frame == 0 || frame > Keyboard.Repeats * Clock.FramesPerSecond) Input.PressKey(key);
            Step();
        }
        Input.ReleaseKey(key);
        Step();
    }

    /// <summary>For the few things at which every hand takes care.</summary>
    public void TapCalmly(Vector2 place)
    {
        TapOnce(place, 0.2f);
        Step();
    }

    void TapOnce(Vector2 place, float seconds, float slip = 0)
    {
        Input.Press(place);
        if (slip > 0)
        {
            Step();
            Input.Move(place + new Vector2(slip, 0));
        }
        Wait(seconds);
        Input.Release();
        Step();
    }

    /// <summary>Puts a finger on something that it will pull out, and answers where that is.</summary>
    public Vector2 Grasp(string name)
    {
        var place = Reach(name);
        if (Hesitate(place, place - new Vector2(60, 0))) place = Reach(name);
        Input.Press(place);
        Step();
        return place;
    }

    /// <summary>A hesitant hand has begun to pull before, and let go half way. What it held may be somewhere else now.</summary>
    bool Hesitate(Vector2 start, Vector2 halfWay)
    {
        if (hand != Hand.Hesitant) return false;
        Pull(start, halfWay, 0.3f);
        Wait(1);
        return true;
    }

    /// <summary>From one thing to another.</summary>
    public void Drag(string name, string to, float seconds = 0.5f)
    {
        var start = Reach(name);
        var goal = HitTest.PlaceOf(See(to)) ?? throw new StuckException($"{to} is outside what can be seen.");
        Say($"drags {name} to {to}");
        Pull(Hesitate(start, Vector2.Lerp(start, goal, 0.5f)) ? Reach(name) : start, goal, seconds);
    }

    public void Drag(Vector2 start, Vector2 goal, float seconds = 0.5f)
    {
        Hesitate(start, Vector2.Lerp(start, goal, 0.5f));
        Pull(start, goal, seconds);
    }

    void Pull(Vector2 start, Vector2 goal, float seconds)
    {
        Input.Press(start);
        Step();
        var frames = Math.Max(2, (int)(seconds * Clock.FramesPerSecond));
        for (var i = 1; i <= frames; i++)
        {
            Input.Move(Vector2.Lerp(start, goal, i / (float)frames));
            Step();
        }
        Input.Release();
        Step();
        Step();
    }

    /// <summary>Two fingers beside each other, so far apart at the beginning and at the end.</summary>
    public void Pinch(Vector2 middle, float from, float to, float seconds = 0.5f)
    {
        Say($"pinches from {from} to {to}");
        Vector2 Aside(float apart) => new(apart / 2, 0);
        Input.Press(middle - Aside(from));
        Input.Press(middle + Aside(from), 1);
        var frames = Math.Max(2, (int)(seconds * Clock.FramesPerSecond));
        for (var i = 0; i <= frames; i++)
        {
            var apart = float.Lerp(from, to, i / (float)frames);
            Input.Move(middle - Aside(apart));
            Input.Move(middle + Aside(apart), 1);
            Step();
        }
        Input.Release(1);
        Input.Release();
        Step();
        Step();
    }

    public void Type(string text)
    {
        Say($"types \"{text}\"");
        Input.Type(text);
        Step();
        Step();
    }

    /// <summary>Unless she has left that room by then, or what the key is to close has gone: it would lead on.</summary>
    public void PressBack(string? closes = null)
    {
        var room = Scenes.Active.Name;
        LookWhereBackLed();
        if (Scenes.Active.Name != room || closes != null && !Find(closes).Any()) return;
        Press(Key.Back, seconds: 0);
        Step();
    }

    /// <summary>What a child could tap now.</summary>
    public static string Offers()
    {
        var names = Clickable().Select(thing => thing.Name).Distinct().Take(12).ToList();
        return names.Count == 0 ? "nothing to tap" : string.Join(", ", names);
    }

    public static IEnumerable<SceneObject> Clickable() =>
        Scenes.FindParts<IPressHandler>().OfType<Component>().Concat(Scenes.FindParts<IClickHandler>().OfType<Component>())
            .Select(part => part.Object).Distinct().Where(thing => CanTouch(thing, out _));

    // ------------------------------------------------------------------ pictures

    /// <summary>Leaves a picture of the screen where pictures are wanted.</summary>
    public void Photograph(string name, bool again = false)
    {
        if (pictures == null || !Window.IsOpen) return;
        Picture? picture = null;
        // What is blended from picture to picture needs one before.
        if (!again) Window.Frame();
        Routines.Start(null, Take());
        Window.Frame();
        // A game that rests draws nothing.
        if (picture == null) return;
        Directory.CreateDirectory(pictures);
        var file = Path.Combine(pictures, $"{++photographs:00}-{name.Replace(' ', '-')}.png");
        File.WriteAllBytes(file, picture.ToPng());
        Say($"takes a picture: {Path.GetFileName(file)}");

        IEnumerator Take()
        {
            yield return Engine.Wait.EndOfFrame;
            picture = Window.TakePicture();
        }
    }
}
