/*
 * Puts the gym hall, the beach arena and single rooms before a camera, with or without girls. The
 * scenes of hall and beach go through Seen and AtTheBeach, which build the place, let a View
 * arrange it and aim the camera, and return camera, place and girls; the other rooms aim a camera
 * of their own. Where something has to happen, a scene picks one of the returned objects and hangs
 * a component on it, such as Filming or Shows, whose fields are set before it starts. Dressed
 * makes the girls.
 */
using Game;
using Game.Places;

namespace Robot;

/// <summary>The gym hall from the cameras of the contest, with girls in it. SETS names other sets than the first: "2341" for walls,
/// ornaments, floor and roof.</summary>
static class Halls
{
    [Scene("gallery/hall wide")] static IEnumerable<SceneObject> Wide() => Seen(View.Wide);
    [Scene("gallery/hall whole floor")] static IEnumerable<SceneObject> WholeFloor() => Seen(View.WholeFloor);
    [Scene("gallery/hall whole bars")] static IEnumerable<SceneObject> WholeBars() => WithFriends(View.FloorWithBars);
    [Scene("gallery/hall whole beam")] static IEnumerable<SceneObject> WholeBeam() => WithFriends(View.FloorWithBeam);
    [Scene("gallery/hall whole vault")] static IEnumerable<SceneObject> WholeVault() => WithFriends(View.FloorWithVault);
    [Scene("gallery/hall walls")] static IEnumerable<SceneObject> Walls() => Seen(View.Walls);
    [Scene("gallery/hall ornaments")] static IEnumerable<SceneObject> Ornaments() => Seen(View.Ornament);
    [Scene("gallery/hall roof")] static IEnumerable<SceneObject> Roof() => Seen(View.Roof);
    [Scene("gallery/hall screen")] static IEnumerable<SceneObject> Screen() => Seen(View.Screen);
    [Scene("gallery/hall floor")] static IEnumerable<SceneObject> Floor() => Seen(View.Floor, Dressed("dance_standby", 1));
    /// <summary>
    /// The with expression makes a changed copy: View.Floor itself stays as it is for the other
    /// scenes, and what isn't named here is taken over from it.
    /// </summary>
    [Scene("gallery/hall far floor")] static IEnumerable<SceneObject> FarFloor() => Seen(View.Floor with { Eye = new(0, 1.1f, 7), Angles = new(1, 180, 0), FieldOfView = 26 }, Dressed("dance_diagonal_01", 1));
    [Scene("gallery/hall bars")] static IEnumerable<SceneObject> Bars() => Seen(View.Bars, Dressed("unevenbar_lower01", 2));
    [Scene("gallery/hall beam")] static IEnumerable<SceneObject> Beam() => Seen(View.Beam, Dressed("balance_standby", 3));
    [Scene("gallery/hall vault")] static IEnumerable<SceneObject> Vault() => Seen(View.Vault with { Eye = new(9.2f, 1.3f, 4.6f), Angles = new(3, 148, 0), FieldOfView = 40 }, Dressed("vaulting_01", 1));
    [Scene("gallery/hall run")] static IEnumerable<SceneObject> Run() => Seen(View.Vault, Dressed("dance_standby", 1));

    /// <summary>
    /// Lamps tell the hall from the camera, which is passed on as it is. The friends are seated
    /// when Furnished starts, by which time Seen has already arranged the hall.
    /// </summary>
    static IEnumerable<SceneObject> WithFriends(View view) => Seen(view).Select(thing => thing.Get<Lamps>() is null ? thing : thing.With<Furnished>());

    sealed class Furnished : Component
    {
        protected override void OnStart() => GymHall.SeatFriendsCloseBy(Object, true);
    }

    [Scene("gallery/hall show")]
    static IEnumerable<SceneObject> Show()
    {
        var girl = Dressed("dance_diagonal_01", 1);
        foreach (var thing in Seen(View.Floor with { Eye = new(0, 3.4f, 12), Angles = new(3, 180, 0), FieldOfView = 46 }, girl))
            yield return thing.Get<Lamps>() is null ? thing : thing.With<Shows>(show => show.Girl = girl);
    }

    /// <summary>The right mouse button turns the hall, the wheel brings it nearer.</summary>
    [Scene("gallery/hall orbit")]
    static IEnumerable<SceneObject> Orbit()
    {
        var girl = Dressed("dance_standby", 1);
        foreach (var thing in Seen(View.Floor, girl))
            yield return thing.Get<Engine.Camera>() is null ? thing : thing.With<MouseFollowRotation>(eye => (eye.target, eye.distance) = (girl.Find("Bip001 Spine2"), 5));
    }

    /// <summary>What the contest's camera shows of a movement, or of several, one after the other.</summary>
    [Scene("gallery/film")]
    static IEnumerable<SceneObject> Filmed()
    {
        // FILM is CAMERA:PLACE:MOVEMENT, with more movements joined by plus signs and a speed as
        // an optional fourth part. The first three are needed once it is set. A place other than
        // vault, beam or bars is seen with the floor's view.
        var words = (Told.Of("FILM") ?? "camera@dance_diagonal_01:floor:dance_diagonal_01").Split(':');
        var movements = words[2].Split('+');
        var girl = Dressed(movements[0], 1);
        var view = words[1] switch { "vault" => View.Vault, "beam" => View.Beam, "bars" => View.Bars, _ => View.Floor };
        // The girl hangs under this object, and Filming gives the same object to the camera's
        // movement as its parent. On the floor both are therefore shifted together. Seen gets the
        // parent and not the girl, who comes along as its child.
        var start = new SceneObject("start", girl) { LocalPosition = words[1] == "floor" ? new(0, 0, -5.0106f) : default };
        foreach (var thing in Seen(view, start))
            yield return thing.Get<Lamps>() is null ? thing : thing.With<Filming>(filming => (filming.Girl, filming.Camera, filming.Movements, filming.Speed) =
                (girl, "CameraAnim/" + words[0], movements, words.Length > 3 ? float.Parse(words[3], System.Globalization.CultureInfo.InvariantCulture) : 1));
    }

    sealed class Filming : Component
    {
        public SceneObject Girl = null!;
        public string Camera = "";
        public string[] Movements = [];
        public float Speed = 1;

        protected override void OnStart()
        {
            Object.Get<Lamps>()!.GoOn(Girl);
            StartRoutine(Play());
        }

        IEnumerator Play()
        {
            var player = Girl.Get<MotionPlayer>()!;
            // Replaces the set from Girl.Make, which holds the first movement alone; Play could
            // not find the others there. Each name must have a clip.
            player.Set = new MotionSet(Movements.Select(name => (name, Resources.Load<Clip>("Motion/" + name)!)));
            player.Speed = Speed;
            GameCameraAniControl.mainCamera = Engine.Camera.Main;
            GameCameraAniControl.CreateCameraAnim(Camera, Girl.Parent!, Speed);
            foreach (var name in Movements)
            {
                player.Play(name);
                // Girl and camera run at the same speed, so the wait is shortened or stretched
                // with them: a movement of 4 seconds at speed 2 is given 2. After the last one the
                // routine ends.
                yield return Wait.Seconds(player.Length(name) / Speed);
            }
        }
    }

    sealed class Shows : Component
    {
        public SceneObject Girl = null!;

        protected override void OnStart()
        {
            Object.Get<Lamps>()!.GoOn(Girl);
            Object.Get<Lamps>()!.Flash(600);
        }
    }

    /// <summary>
    /// The four stand at -1.35, -0.45, 0.45 and 1.35, evenly about the middle. Dressed counts from
    /// 1, hence i + 1.
    /// </summary>
    [Scene("gallery/hall four")]
    static IEnumerable<SceneObject> Four() => Seen(View.Floor with { Eye = new(0, 1.1f, 6.4f), Angles = new(2, 180, 0), FieldOfView = 30 },
        [.. Enumerable.Range(0, 4).Select(i => Dressed("dance_standby", i + 1).At(i * 0.9f - 1.35f, 0))]);

    /// <summary>A slow turn over walls and people, to look for shimmer.</summary>
    [Scene("gallery/hall pan")]
    static IEnumerable<SceneObject> Pan() =>
        Seen(View.Floor with { Eye = new(0, 1.2f, 5), Angles = new(0, 172, 0), FieldOfView = 36 }, Dressed("dance_diagonal_01", 1)).Select((thing, i) => i == 0 ? thing.With<Pans>() : thing);

    /// <summary>
    /// Belongs on the camera, which Pan finds as the first object that Seen returns. It turns 5
    /// degrees a second whatever the frame rate: from 172 it reaches 180 after 1.6 seconds.
    /// </summary>
    sealed class Pans : Component
    {
        protected override void OnUpdate() => Object.LocalAngles += new Vector3(0, 5 * Clock.Delta, 0);
    }

    [Scene("gallery/podium")] static IEnumerable<SceneObject> Podium() => Podium(new(0, 1.45f, 7.6f), 1.4f);
    [Scene("gallery/podium near")] static IEnumerable<SceneObject> Near() => Podium(new(0, 1.30f, 3.74f), 4.6f);

    /// <summary>
    /// The angle up is in degrees and is negated for the turn about x. The 180 about y makes the
    /// camera look back from positive z at the podium in the middle.
    /// </summary>
    static IEnumerable<SceneObject> Podium(Vector3 from, float up)
    {
        var eye = Studio.Eye(from, 20);
        eye.LocalAngles = new(-up, 180, 0);
        return [eye, Resources.Load<Template>("Places/Podium")!.Build(), Winner(1, new(0, 0.591f, 0)), Winner(2, new(1, 0.418f, 0)), Winner(3, new(-1, 0.28f, 0))];
    }

    [Scene("gallery/dressing room")] static IEnumerable<SceneObject> Dressing() => Room("DressingRoom", Dressed("du_look", 1));
    [Scene("gallery/photo corner")] static IEnumerable<SceneObject> Photo() => Room("PhotoCorner", Dressed("du_pose01", 2));

    [Scene("gallery/training room")]
    static IEnumerable<SceneObject> Training()
    {
        var eye = Studio.Eye(new(0, 1, 5), 23.2f);
        eye.LocalAngles = new(1.5f, 180, 0);
        // The template's name ends in LiveCalendar.Light, so there has to be a training room for
        // each value that this can take.
        return [eye, Resources.Load<Template>("Places/TrainingRoom" + LiveCalendar.Light)!.Build(), Dressed("gym_balance_loop", 1)];
    }

    static IEnumerable<SceneObject> Room(string name, SceneObject girl) => [Studio.Eye(new(0, 1.05f, 4.6f), 27), Resources.Load<Template>("Places/" + name)!.Build(), girl];

    [Scene("gallery/intro gym")]
    static IEnumerable<SceneObject> Intro()
    {
        var hall = Resources.Load<Template>("Places/IntroGym")!.Build();
        return [Studio.Eye(new(0.6f, 1.2f, 5), 38), hall, Dressed("com_standby", 1)];
    }

    /// <summary>
    /// The place also chooses hair, leotard and prize, so it has to be 1, 2 or 3 here. The prize is
    /// added to the girl and moves with her when she is put on her step.
    /// </summary>
    static SceneObject Winner(int place, Vector3 at)
    {
        var girl = Dressed(place == 1 ? "dance_winning" : "dance_standby", place);
        girl.Add(Resources.Load<Template>($"Prize/rank_{place}")!.Build());
        girl.LocalPosition = at;
        return girl;
    }

    /// <summary>
    /// The number chooses hair and leotard together, except that 4 wears leotards_006_001 with
    /// hair_004_001. HAIR gives every girl the same haircut but leaves the leotards as they are.
    /// </summary>
    public static SceneObject Dressed(string movement, int who)
    {
        var girl = Girl.Make(movement, Told.Of("HAIR") ?? $"hair_00{who}_001");
        Clothes.PutOn(girl, [$"leotards_00{(who == 4 ? 6 : who)}_001"]);
        return girl;
    }

    [Scene("gallery/beach wide")] static IEnumerable<SceneObject> BeachWide() => AtTheBeach(View.Wide);
    [Scene("gallery/beach floor")] static IEnumerable<SceneObject> BeachFloor() => AtTheBeach(View.Floor, Dressed("dance_standby", 1));
    [Scene("gallery/beach bars")] static IEnumerable<SceneObject> BeachBars() => AtTheBeach(View.Bars, Dressed("unevenbar_lower01", 2));
    [Scene("gallery/beach beam")] static IEnumerable<SceneObject> BeachBeam() => AtTheBeach(View.Beam, Dressed("balance_standby", 3));
    [Scene("gallery/beach vault")] static IEnumerable<SceneObject> BeachVault() => AtTheBeach(View.Vault, Dressed("dance_standby", 1));
    [Scene("gallery/beach with bars")] static IEnumerable<SceneObject> BeachWithBars() => AtTheBeach(View.FloorWithBars);
    [Scene("gallery/beach with beam")] static IEnumerable<SceneObject> BeachWithBeam() => AtTheBeach(View.FloorWithBeam);
    [Scene("gallery/beach with vault")] static IEnumerable<SceneObject> BeachWithVault() => AtTheBeach(View.FloorWithVault);
    [Scene("gallery/beach screen")] static IEnumerable<SceneObject> BeachScreen() => AtTheBeach(View.Screen);
    [Scene("gallery/beach sun")] static IEnumerable<SceneObject> BeachSun() => AtTheBeach(new(default, 0, new(-16, 1.4f, 4), new(-1, 288, 0), 55));

    static IEnumerable<SceneObject> AtTheBeach(View view, params SceneObject[] girls)
    {
        // SETS is used here as the ending of one stage's name, with 1 if it isn't set, and not as
        // four digits as in Seen.
        var arena = BeachArena.Empty().Add(Resources.Load<Template>("Contest_Scene/beach_stage_00" + (Told.Of("SETS") ?? "1"))!.Build());
        view.Place(arena);
        arena.Get<StageLight>()!.SoftFar = girls.Length > 0;
        // Any value of EVENING will do. Shows turns the lamps to a girl when it starts, so the
        // arena itself is given where there is none.
        if (Told.Of("EVENING") != null) arena.Add<Shows>(show => show.Girl = girls.Length > 0 ? girls[0] : arena);
        var eye = Studio.Eye(default, 50);
        view.Look(eye.Get<Camera>()!);
        return [eye, arena, .. girls];
    }

    static IEnumerable<SceneObject> Seen(View view, params SceneObject[] girls)
    {
        var sets = Told.Of("SETS") ?? "1111";
        // Taking '0' from a digit's character gives its number, so "2341" becomes 2, 3, 4 and 1.
        // All four digits are read, so a shorter SETS would fail here.
        var hall = GymHall.With(sets[0] - '0', sets[1] - '0', sets[2] - '0', sets[3] - '0');
        view.Place(hall);
        // Without anybody in it the hall itself is to be seen.
        hall.Get<StageLight>()!.SoftFar = girls.Length > 0;
        var eye = Studio.Eye(default, 50);
        view.Look(eye.Get<Camera>()!);
        // The order matters: Pan takes the first object for the camera.
        return [eye, hall, .. girls];
    }
}
