namespace Game;

/// She herself, alive in a picture, among toys.
public sealed class ToyGirl : Component
{
    /// In which she competes on the beach.
    public const string SummerSuit = "summer_001_001";

    /// What she wears for it, over her own clothes.
    public string Suit = "";

    /// Toys have large heads.
    public float Head = 1;

    /// Does it again and again.
    public string Habit = "";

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
        if (Suit == "") return;
        Girl.Dress.AddDressItem(Suit);
        Girl.Dress.SetDressItemsActiveByCategory("top", false);
        VimoRoot.GetInstance<ShapingRoleData>().SetDressColor(Girl, VimoRoot.GetInstance<GameGlobalData>().curRoleInfos.skincolor);
    }

    protected override void OnLateUpdate()
    {
        if (Girl.Body.GetBone(VimoRoleBoneID.Head) is { } head) head.LocalScale = new(Math.Max(Head, VimoRoleBody.HeadSize));
        if (Habit == "" || Clock.Time < next) return;
        next = (float)Clock.Time + 3.4f;
        Do(Habit);
    }

    public void Do(string clip) => Girl.Animation.Play(new VXAnimationData(clip, wrapMode: WrapMode.Once, assetsPath: "Motion"));
}
