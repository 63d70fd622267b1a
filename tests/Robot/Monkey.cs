using Game;

namespace Robot;

/// <summary>Plays at random, but as a child does: goes through doors, pulls tools out and works with them on her, is curious about what
/// it has touched least, mostly stays until the end, and presses back and pause when nobody expects it.</summary>
sealed class Monkey
{
    /// <summary>Seconds that it stays before it goes home, when it hasn't come to the end by then.</summary>
    const float ShortestVisit = 60, LongestVisit = 500;

    static readonly string[] names = ["Mia", "  ", "Анна-Мария", "שירה", "ليلى", "愛子", "🤸‍♀️⭐", "Maximiliana Theodora von und zu Hohenstein", "\"';--"];

    /// <summary>What it remembers from one start to the next.</summary>
    public sealed class Memory
    {
        public Dictionary<string, int> Touched { get; set; } = [];
        public SortedDictionary<string, int> Rooms { get; set; } = [];
        public SortedDictionary<string, int> Popups { get; set; } = [];
        public int Contests { get; set; }
        public int Days { get; set; }
    }

    readonly Player player;
    readonly Memory memory;
    readonly Random dice;
    HashSet<string> popups = [];
    int shows = -1;
    float patience;

    public string Room { get; private set; } = "";
    public double Entered { get; private set; }
    public IEnumerable<string> OpenPopups => popups;

    /// <summary>What a finger could do now, and what of that doesn't just lead out.</summary>
    public List<SceneObject> Offers { get; private set; } = [];
    public List<SceneObject> WaysOn { get; private set; } = [];

    public Monkey(Player player, Memory memory, int seed)
    {
        (this.player, this.memory, dice) = (player, memory, new(seed));
        LiveCalendar.DaysAhead = memory.Days;
    }

    /// <summary>Neither the start nor the moment between two rooms.</summary>
    public static bool IsRoom(string scene) => scene is not ("" or "Boot" or VimoStartModule.Empty);

    bool OneIn(int count) => dice.Next(count) == 0;
    Vector2 Anywhere => new Vector2(dice.NextSingle(), dice.NextSingle()) * Window.Size;

    // ------------------------------------------------------------------ looking

    void Look()
    {
        // Whatever lies over a room takes the back key.
        var open = Scenes.FindParts<Component>().Where(part => part is BackKeyView and not (VimoGenericSceneBase or VimoStoryDialogManager or GameRecordManage) or IBackButtonOwner).Select(popup => popup.Object.Name).ToHashSet();
        foreach (var popup in open.Except(popups)) memory.Popups[popup] = memory.Popups.GetValueOrDefault(popup) + 1;
        popups = open;
        if (Room != Scenes.Active.Name) Arrive();
        if (IsRoom(Room))
        {
            var now = VimoRoot.GetInstance<GameRecordStateModel>().ShowCompleteTimes;
            if (shows >= 0 && now > shows) memory.Contests++;
            shows = now;
        }
        Offers = [.. Player.Clickable()];
        WaysOn = [.. Offers.Where(thing => !LeadsOut(thing))];
    }

    void Arrive()
    {
        (Room, Entered, patience) = (Scenes.Active.Name, Clock.RealTime, OneIn(6) ? 0 : float.Lerp(ShortestVisit, LongestVisit, dice.NextSingle()));
        if (!IsRoom(Room)) return;
        memory.Rooms[Room] = memory.Rooms.GetValueOrDefault(Room) + 1;
        // It is tomorrow, or next week.
        if (Room == "CoverPage" && OneIn(2) || Room == "Map" && OneIn(6)) LiveCalendar.DaysAhead = memory.Days += OneIn(4) ? 7 : 1;
    }

    static bool LeadsOut(SceneObject thing) => thing.Name is nameof(VimoUIButtonID.Common_Back) or "Pause" or "homeBtn";

    /// <summary>The one room without a house is found through her picture.</summary>
    bool LeadsOn(SceneObject thing) => thing.Get<Calling>() != null || FirstWay.Leads.Contains(thing.Name) || thing.Name is "Avatar" or "EnterShaping" && !memory.Rooms.ContainsKey("Shaping");

    static bool HitsWayOut(Vector2 place) => OnScreen.Under(place).Any(LeadsOut);

    // ------------------------------------------------------------------ doing

    /// <summary>One touch, or one piece of work, or a little rest.</summary>
    public void Act()
    {
        Look();
        var leaves = Clock.RealTime - Entered > patience;
        var things = leaves ? Offers : WaysOn;
        if (OneIn(things.Count == 0 ? 5 : 25)) Disturb(leaves);
        switch (dice.Next(20))
        {
            case < 3 when Offers.Exists(thing => thing.Get<MapHouseButton>() != null): Enter(FindDoor()); break;
            case < 5 when things.Find(LeadsOn) is { } way: Tap(way); break;
            case < 8 when Tools() is { Count: > 0 } tools: Work(LeastKnown(tools)); break;
            case < 14 when things.Count > 0: Tap(LeastKnown(things)); break;
            case 14 when Anywhere is var place && (leaves || !HitsWayOut(place)):
                Say($"taps at {place.X:0}, {place.Y:0}");
                player.TapAt(place);
                break;
            case 15:
                Say("drags");
                player.Drag(Anywhere, Anywhere, dice.NextSingle());
                break;
            case 16 or 17 when Scenes.FindParts<InputField>().Count > 0: player.Type(names[dice.Next(names.Length)]); break;
            default: player.Wait(dice.NextSingle() * 2); break;
        }
    }

    void Say(string text) => player.Say($"{text} in {Room}");

    /// <summary>The least touched of a few.</summary>
    SceneObject LeastKnown(List<SceneObject> things) => Enumerable.Range(0, 6).Select(_ => things[dice.Next(things.Count)]).MinBy(thing => memory.Touched.GetValueOrDefault(KeyOf(thing)))!;

    string KeyOf(SceneObject thing) => $"{Room}/{thing.Name}";

    void Tap(SceneObject thing)
    {
        memory.Touched[KeyOf(thing)] = memory.Touched.GetValueOrDefault(KeyOf(thing)) + 1;
        if (HitTest.PlaceOf(thing) is not { } place) return;
        Say($"taps {thing.Name}");
        player.TapAt(place);
    }

    /// <summary>What nobody does on purpose.</summary>
    void Disturb(bool leaves)
    {
        switch (dice.Next(4))
        {
            // From most rooms the key leads straight home.
            case 0 when leaves || !Offers.Exists(thing => thing.Name == nameof(VimoUIButtonID.Common_Back)) || OneIn(8):
                player.PressBack();
                break;
            case 1 when Offers.Find(thing => thing.Name == "Pause") is { } pause: Tap(pause); break;
            case 2:
                Say("looks away");
                Stage.TellFocus(false);
                Stage.TellPause(true);
                player.Wait(dice.NextSingle());
                Stage.TellPause(false);
                Stage.TellFocus(true);
                break;
        }
    }

    // ------------------------------------------------------------------ doors

    /// <summary>To the room where it has been least.</summary>
    MapHouseButton FindDoor() => Scenes.FindParts<MapHouseButton>().Where(house => house.IsBuilt).OrderBy(_ => dice.Next())
        .MinBy(house => memory.Rooms.GetValueOrDefault(VimoMainController.Instance.StartModule.GetSceneModuleData(house.m_SceneID)!.sceneName))!;

    void Enter(MapHouseButton house)
    {
        for (var turns = 0; turns < 40 && !Player.Clickable().Contains(house.Object); turns++)
        {
            Player.Scroll(house.Object.Name);
            player.Step();
        }
        if (Player.Clickable().Contains(house.Object)) Tap(house.Object);
        else player.Wait(0.5f);
    }

    // ------------------------------------------------------------------ tools

    /// <summary>Whatever can be taken in the hand.</summary>
    static List<SceneObject> Tools() =>
        [.. Scenes.FindParts<IDragHandler>().OfType<Component>().Where(part => part is not (ScrollView or Slider)).Select(part => part.Object).Distinct().Where(thing => HitTest.PlaceOf(thing) is { } place && HitTest.At(place) != null)];

    /// <summary>Out of the shelf, onto her, to and fro, and let go.</summary>
    void Work(SceneObject thing)
    {
        memory.Touched[KeyOf(thing)] = memory.Touched.GetValueOrDefault(KeyOf(thing)) + 1;
        var start = HitTest.PlaceOf(thing)!.Value;
        Say($"works with {thing.Name}");
        Input.Press(start);
        player.Step();
        Move(start + new Vector2(start.X > Window.Size.X / 2 ? -80 : 80, 0), 6);
        var tool = thing.Destroyed ? null : thing.Get<HandTool>();
        for (var place = 1 + dice.Next(3); place > 0; place--)
        {
            var goal = OnHer();
            var reach = 20 + 130 * dice.NextSingle();
            for (var strokes = 2 + dice.Next(14); strokes > 0; strokes--)
            {
                // It works at its point, not under the finger.
                var beside = tool is { InUse: true } ? tool.PointOnScreen - Input.Position : default;
                Move(goal + (new Vector2(dice.NextSingle(), dice.NextSingle()) * 2 - Vector2.One) * reach - beside, 3 + dice.Next(8));
            }
        }
        if (OneIn(20)) Disturb(leaves: false);
        Input.Release();
        player.Step();
        player.Step();
    }

    void Move(Vector2 goal, int frames)
    {
        var from = Input.Position;
        for (var i = 1; i <= frames; i++)
        {
            Input.Move(Vector2.Lerp(from, goal, i / (float)frames));
            player.Step();
        }
    }

    /// <summary>Her head, or a place that feels a finger; now and then beside her.</summary>
    Vector2 OnHer()
    {
        if (Camera.Main is not { } camera || OneIn(6)) return Anywhere;
        var places = OneIn(2) ? Scenes.FindParts<Ticklish>().Select(her => her.Middle).ToList() : Scenes.FindParts<Collider>().Select(part => part.Object.Position).ToList();
        if (Player.Find("Neck").FirstOrDefault() is { } neck && HitTest.PlaceOf(neck) is { } medal) return medal;
        if (places.Count == 0) return Anywhere;
        return Vector2.Clamp(camera.ToScreen(places[dice.Next(places.Count)]).AsVector2(), Vector2.Zero, Window.Size);
    }
}
