namespace Game;

/// <summary>Three friends sit on the mats and watch: the girls whom she hasn't become, in their own clothes. They clap when she does well.</summary>
public sealed class GymFriends : GameView
{
    /// <summary>Top of the mats, and from a sitting girl's hips down to what she sits on.</summary>
    const float Seat = 0.49f, Hips = 0.075f;

    const float CheersFor = 3;

    static readonly (GameRoleID Who, string[] Wears)[] girls =
    [
        (GameRoleID.Judi, ["tshirt_006_001", "shorts_002_001"]),
        (GameRoleID.Mary, ["tshirt_002_001", "shorts_002_001"]),
        (GameRoleID.Cate, ["tshirt_005_001", "shorts_001_001"]),
        (GameRoleID.Ava,  ["tshirt_001_001", "shorts_002_001"]),
    ];

    //                     x       z      turned
    static readonly (float, float, float)[] places = [(1.83f, -1.30f, -24), (1.18f, -1.52f, -16), (-1.74f, -1.32f, 22)];

    /// <summary>A finger so near to a girl's head means her: pixels in a window that is 768 high.</summary>
    const float Reach = 95;

    public GymCharacterController Her = null!;

    readonly List<VimoRoleEntity> friends = [];
    float cheering;

    [Inject] VimoRoleControl roleControl { get; set; } = null!;
    [Inject] ShapingRoleData shaping { get; set; } = null!;
    [Inject] GameGlobalData gameGlobalData { get; set; } = null!;

    /// <summary>Lets the friends come, one a frame, so that the curtain doesn't stop.</summary>
    protected override void OnStart() => StartRoutine(Come());

    IEnumerator Come()
    {
        foreach (var ((who, wears), (x, z, turned)) in girls.Where(girl => girl.Who != gameGlobalData.GetRoleId).Zip(places))
        {
            if (roleControl.CreateTempRole(GameGlobalData.GetRoleConfigID(who), $"Friend {who}", Object, recordDress: false) is not { } girl) continue;
            girl.Dress.AddDressItem(wears);
            shaping.SetRoleData(girl, gameGlobalData.roleBasicInfos(who));
            ShapingRoleData.HideFlag(girl);
            if (girl.Shadow != null) girl.Shadow.Object.Active = false;
            // They are seen as softly as the room.
            foreach (var part in girl.Object.GetAll<SkinnedRenderer>()) part.Far = true;
            girl.Animation.SetAnimatorController("hairsalon_animator");
            girl.Animation.m_CrossEnable = true;
            girl.Animation.m_SoundEnable = false;
            girl.Animation.m_AniData = new Watching { Friends = this };
            girl.Animation.SwitchAnimation();
            girl.Object.LocalPosition = new(x, 0, z);
            girl.Object.LocalAngles = new(0, turned, 0);
            girl.Object.SetLocal_Y(Seat + Hips - girl.Bone("Pelvis").Position.Y);
            friends.Add(girl);
            yield return Wait.EndOfFrame;
        }
    }

    protected override void OnUpdate() => cheering -= Clock.Delta;

    public void Cheer()
    {
        if (cheering > 0) return;
        cheering = CheersFor;
        foreach (var girl in friends) girl.Animation.Play("salon_win");
    }

    /// <summary>Lets her friends lean forwards, to see whether she laughs after a fall.</summary>
    public void Wonder()
    {
        foreach (var girl in friends) girl.Animation.Play("salon_look");
    }

    // ------------------------------------------------------------------ a finger

    /// <summary>Answers a finger: a friend smiles and sends a heart; she herself waves, or hops if she is busy.</summary>
    public void OnFinger(PointerEvent finger)
    {
        var near = Reach * Window.Size.Y / Canvas.UsualHeight;
        bool IsNear(VimoRoleEntity? girl) => girl != null
            && Camera.Main is { } eye && Vector2.Distance(eye.ToScreen(girl.Head.Position).AsVector2(), finger.Position) < near;
        if (friends.Find(IsNear) is { } friend)
        {
            friend.Animation.Play("salon_smile");
            SendHeart(finger.Position);
        }
        else if (IsNear(Her.role)) Her.Greet();
    }

    static void SendHeart(Vector2 from)
    {
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        var heart = Kit.Icon("UI/heart", 44);
        var canvas = VimoMainController.Canvas_UI!;
        canvas.Add(heart);
        heart.Position = canvas.Get<Canvas>()!.Camera.ToWorld(new(from, 1)) with { Z = canvas.Position.Z };
        heart.GrowFrom(0, 0.3f).With(Ease.OutBack);
        heart.MoveY(heart.LocalPosition.Y + 90, 1);
        heart.Get<Image>()!.FadeTo(0, 0.4f).After(0.6f).Then(heart.Destroy);
    }

    sealed class Watching : ISceneAnimationData
    {
        public GymFriends Friends = null!;

        public VXAnimationData GetNextAnimData() => new(Chance.Happens(0.25f) ? "salon_smile" : "salon_standby_01", normalizedTime: Chance.Value * 0.3f);
    }
}
