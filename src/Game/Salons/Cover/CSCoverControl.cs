namespace Game;

/// <summary>What hangs behind her: the studio's plain paper, or the wall of the chosen cover, which rolls down from above.</summary>
public sealed class CSCoverControl : GameView
{
    const float Behind = 1.35f, RollsFor = 0.7f;
    const int Widest = 2432;

    /// <summary>The wall as a picture in space.</summary>
    public SpaceSprite curtainGameobject = null!;

    /// <summary>The studio itself.</summary>
    public SceneObject m_Nomal_Bg = null!;
    public CoverShootCameraControl Eye = null!;

    /// <summary>The hue of what she wears, in degrees.</summary>
    public float Hue = 350;

    float down;
    bool hidden;

    [Inject] CSCoverShowSingal m_CoverShowSingal { get; set; } = null!;
    [Inject] CSStartSelectedSingal m_SelectedSingal { get; set; } = null!;
    [Inject] CSRetrySingal csRetrySingal { get; set; } = null!;

    public CoverFrame Frame { get; private set; } = CoverFrame.All[0];
    public CoverColors Colors => Frame.ColorsFor(Hue);

    protected override void AddListeners()
    {
        base.AddListeners();
        m_CoverShowSingal.AddListener(SetCoverEnable);
        m_SelectedSingal.AddListener(SetPhotoCover);
        csRetrySingal.AddListener(Init);
        Eye.Moved = Hang;
    }

    protected override void OnStart() => Init();

    /// <summary>Shows only the plain paper.</summary>
    public void Init()
    {
        Tweens.Cancel(this);
        down = 0;
        curtainGameobject.Object.Active = false;
    }

    public void SetPhotoCover(int index)
    {
        if (index < 0 || index >= CoverFrame.All.Length) return;
        Frame = CoverFrame.All[index];
        var wall = new SceneObject("Wall", Wall(-1), Wall(0), Wall(1), CoverPage.Title(Frame, Colors));
        curtainGameobject.Texture = CoverPage.Print(wall, CoverPage.Height, Widest, 1024);
        curtainGameobject.Object.Active = true;
        Tweens.Value(this, 0, 1, RollsFor, part => down = part).After(0.75f).With(Ease.OutCubic);

        // In the widest windows it goes on at both sides, as in a mirror.
        SceneObject Wall(int side)
        {
            var piece = CoverPage.Wall(Frame, Colors, CoverPage.WallWidth).At(side * CoverPage.WallWidth, 0);
            if (side != 0) piece.LocalScale = new(-1, 1, 1);
            return piece;
        }
    }

    /// <summary>Hides wall and studio for the moment in which she is photographed alone. The cover is laid round her afterwards.</summary>
    public void SetCoverEnable(bool alone)
    {
        if (hidden == alone) return;
        hidden = alone;
        curtainGameobject.Enabled = !alone;
        foreach (var part in m_Nomal_Bg.GetAll<Visual>()) part.Enabled = !alone;
    }

    /// <summary>Keeps the wall as large as the photograph, however close the camera is: what she sees is what she gets.</summary>
    void Hang()
    {
        var eye = Eye.Get<Camera>()!;
        var distance = Vector3.Distance(Eye.Object.Position, Vector3.UnitY) + Behind;
        var photograph = Math.Min(1, eye.Aspect / CoverPage.Ratio);
        var height = 2 * distance * MathF.Tan(float.DegreesToRadians(eye.FieldOfView) / 2) * photograph;
        curtainGameobject.Height = height;
        curtainGameobject.Object.Position = Eye.Object.Position + Eye.Object.Forward * distance + Eye.Object.Up * (height * (1 - down) * 1.05f);
    }
}
