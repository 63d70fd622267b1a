namespace Game;

/// A room in which the girl stands before us, turns under the finger and is changed by what lies on the shelf.
public abstract class SalonScene : GirlScene
{
    public Shelf Shelf = null!;

    /// A room to build on: picture, camera, the girl's place, a shelf at the right, the way on below it.
    protected static IEnumerable<SceneObject> Room<T>(string picture, Vector3 eye, float fieldOfView, float tilt, Hue hue, bool scores, params (string Name, string Icon, string Chosen)[] tabs) where T : SalonScene, new()
    {
        yield return new SceneObject("Eye") { Tag = Camera.MainTag, LocalPosition = eye, LocalAngles = new(tilt, 180, 0) }.With<Camera>(camera => camera.FieldOfView = fieldOfView);
        yield return new SceneObject("Room").With<Backdrop>(backdrop => backdrop.Picture = Resources.Load<Picture>(picture));
        var girl = new SceneObject("GirlPlace");
        yield return girl;

        var shelf = Shelf.Build(hue, tabs);
        var hand = new SceneObject("Turn").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Alpha = 0).With<TurningHand>(turning => turning.Girl = girl);
        var next = Kit.GoButton("txt_next", "Next", ButtonSize.Normal, sign: "play").Calls(hops: !scores).At(-177, 48);
        yield return Kit.Screen([hand,
            .. scores ? (SceneObject[])[Kit.Corner(0.5f, 1, GoldScoreBarView.Build().At(-150, -58)), Kit.Corner(0.5f, 0, new SceneObject("Anchor_Bottom").With<GameGenerateStarView>())] : [],
            Kit.Corner(0, 1, Kit.RoundButton("home", VimoUIButtonID.Common_Back).At(65, -70)),
            Kit.Corner(1, 0.5f, shelf.At(-176, 40)),
            Kit.Corner(1, 0, next)])
            .With<T>(scene =>
            {
                scene.GirlPlace = girl;
                scene.Shelf = shelf.Get<Shelf>()!;
                scene.BackSceneID = VimoSceneID.Map;
                // Where points are won, the way on comes with the star.
                if (scores) scene.nextButton = next;
            });
    }

    /// Stands by when nothing else is to be done.
    protected void Stand(string movements, string standing)
    {
        Girl.Animation.SetAnimatorController(movements);
        var idle = new VXSceneAnimationData();
        idle.SetStanbyData(new(standing, wrapMode: WrapMode.Loop));
        (Girl.Animation.m_AniData, Girl.Animation.CrossEnable) = (idle, true);
        Girl.Animation.SwitchAnimation();
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "Next") OnBackButtonClick();
        else base.OnButtonClickWithButtonName(button, name);
    }
}

/// A finger beside the shelf turns her; let go, she turns on a little.
public sealed class TurningHand : Component, IDragHandler
{
    public SceneObject Girl = null!;

    float speed;
    bool held;

    public void OnDragBegun(PointerEvent pointer) => held = true;

    public void OnDragged(PointerEvent pointer)
    {
        var turn = -0.5f * pointer.Movement.X * Canvas.UsualHeight / Window.Size.Y;
        Girl.LocalAngles += new Vector3(0, turn, 0);
        speed = turn;
    }

    public void OnDragEnded(PointerEvent pointer) => held = false;

    protected override void OnUpdate()
    {
        if (held || MathF.Abs(speed) < 0.05f) return;
        Girl.LocalAngles += new Vector3(0, speed, 0);
        speed *= 0.88f;
    }
}
