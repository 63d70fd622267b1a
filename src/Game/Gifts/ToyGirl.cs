namespace Game;

/// <summary>She herself, alive in a picture, among toys.</summary>
public sealed class ToyGirl : Component
{
    /// <summary>What she competes in on the beach.</summary>
    public const string SummerSuit = "summer_001_001";

    /// <summary>A suit that she wears over her own clothes. Empty for none.</summary>
    public string Suit = "";

    /// <summary>How large her head is: toys have large ones.</summary>
    public float Head = 1;

    /// <summary>A movement that she does again and again.</summary>
    public string Habit = "";

    /// <summary>What she lays a hand on, and where on it, seen from its foot: on the side where she stands. Her hand follows it when it
    /// flies, but never across herself.</summary>
    public SceneObject? Treasure;
    public Vector2 Touched;

    float next;

    VimoRoleEntity Girl => Get<HerPicture>()!.Girl;

    public static SceneObject Build(float width, float height, float shown, float middle, Action<ToyGirl> more) =>
        HerPicture.Build(width, height, her => (her.Shown, her.Middle) = (shown, middle)).With(more);

    protected override void OnStart()
    {
        // She faces us all the time.
        var idle = new VXSceneAnimationData();
        idle.SetStanbyData(new("com_standby", wrapMode: WrapMode.Loop));
        Girl.Animation.SetAnimatorController("MapAnimator");
        Girl.Animation.m_AniData = idle;
        Girl.Animation.SwitchAnimation();
        // Each toy stands on a painted shadow.
        if (Girl.Shadow != null) Girl.Shadow.Object.Active = false;
        if (Treasure != null)
            // Whoever looks at her has her left at his right.
            Reach.Of(Girl, left: Touched.X < 0, Hand, elbow: new(0.3f, -1, -0.2f), grip: 10, seconds: 0.5f);
        if (Suit == "") return;
        Girl.Dress.AddDressItem(Suit);
        Girl.Dress.SetDressItemsActiveByCategory("top", false);
    }

    protected override void OnLateUpdate()
    {
        Girl.Head.LocalScale = new(Math.Max(Head, VimoRoleBody.HeadSize));
        if (Habit == "" || Clock.Time < next) return;
        next = (float)Clock.Time + 3.4f;
        Do(Habit);
    }

    /// <summary>A point of the treasure in the air before her.</summary>
    Vector3? Before(Vector2 point, float ahead)
    {
        if (Destroyed || Treasure is not { Destroyed: false } || Object.GetAbove<Canvas>() is not { } canvas) return null;
        return Get<LivePicture>()!.Behind(canvas.Camera.ToScreen(Treasure.ToWorld(new(point, 0))).AsVector2(), HerPicture.Distance - ahead);
    }

    Reach.Hold? Hand()
    {
        if (Before(Touched, ahead: 0.16f) is not { } place) return null;
        // Her left is where x is less, as she looks at us.
        if (place.X < Girl.Object.Position.X != Touched.X < 0) return null;
        var way = place - Girl.Head.Position;
        return new(place, new(0, -0.4f, -1), way with { Z = 0 });
    }

    /// <summary>From now on she looks at the treasure and no longer at the finger.</summary>
    public void LookAfterTreasure() => Gaze.Of(Girl, () => Before(default, Gaze.Ahead));

    public void Do(string clip) => Girl.Animation.Play(new VXAnimationData(clip, wrapMode: WrapMode.Once, assetsPath: "Motion"));
}
