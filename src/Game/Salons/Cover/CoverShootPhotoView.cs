namespace Game;

/// <summary>The three places for photographs on the film.</summary>
public enum CoverPhotoID { CS_Cover_01, CS_Cover_02, CS_Cover_03 }

/// <summary>One of the places on the film: it takes its photograph, keeps the file, and shows it.</summary>
public sealed class CoverShootPhotoView : GameView
{
    const float PrintHeight = 610, InPlace = 0.27f, Border = 12;

    /// <summary>The fewest pixels in a cover's height: it may hang on a wall one day, even if the window was small.</summary>
    const int LeastHeight = 1080;

    public CoverPhotoID m_PhotoID;
    public SceneObject m_Selected = null!;
    public RawImage m_Photo = null!;

    /// <summary>The white paper that flies.</summary>
    public SceneObject Paper = null!;
    public CSCoverControl Wall = null!;

    [Inject] CSCoverShowSingal m_CoverShowSingal { get; set; } = null!;
    [Inject] VimoRoleControl roleControl { get; set; } = null!;

    const string Tried = "shot_";

    /// <summary>The photograph's file, which is deleted when she leaves; empty when there is none.</summary>
    public string SavePath { get; set; } = "";

    /// <summary>The cover that was made of the photograph; null until one was taken.</summary>
    public Cover? Cover { get; private set; }
    public Picture? m_ShotTexture { get; private set; }

    public static SceneObject Build(CoverPhotoID id, CSCoverControl wall)
    {
        var marker = Kit.Picture("UI/print_chosen", 132, 172, 16);
        marker.Active = false;
        var paper = Print(PrintHeight);
        paper.Active = false;
        var sparks = new SceneObject("Sparks").With<Particles>(stars =>
        {
            stars.Texture = Resources.Load<Picture>("Particles/star");
            stars.PlayOnStart = stars.InWorld = false;
            stars.Burst = 14;
            stars.Duration = 0.1f;
            stars.Spread = 180;
            stars.Speed = (160, 420);
            stars.Drag = 3;
            stars.Pull = new(0, -500, 0);
            stars.Life = (0.5f, 0.9f);
            stars.Size = (9, 18);
            stars.Spin = (-260, 260);
            stars.Colors = [Color.Hex("#FFC62E"), Color.Hex("#FF5C93"), Color.White];
        });
        return new SceneObject($"{id}").With<CoverShootPhotoView>(view =>
        {
            view.m_PhotoID = id;
            view.Wall = wall;
            view.Object.Add(marker.Is(out view.m_Selected), sparks, paper.Is(out view.Paper).Is(out view.m_Photo));
        });
    }

    /// <summary>A photograph with its white edge, so many units high without it.</summary>
    public static SceneObject Print(float height)
    {
        SceneObject Sheet<T>(string name, float edge) where T : Graphic, new() => new SceneObject(name).With<T>(sheet =>
        {
            sheet.Touchable = false;
            sheet.Rectangle.Size = new(height * CoverPage.Ratio + edge, height + edge);
        });
        var edge = 2 * Border * height / PrintHeight;
        return new SceneObject("Print", Kit.Picture("UI/shadow_box", height * CoverPage.Ratio + edge + 26, height + edge + 26).At(0, -7), Sheet<Image>("Paper", edge), Sheet<RawImage>("Photo", 0));
    }

    /// <summary>A photograph or cover to choose from. The marker, a light edge that shows the choice, lies behind its paper.</summary>
    public static SceneObject Choice(string name, float height, float edge, out SceneObject marker)
    {
        var size = new Vector2(height * CoverPage.Ratio + edge, height + edge);
        var print = Print(height).Add(Kit.Picture("UI/print_chosen", size.X, size.Y, 16).Is(out marker));
        print.Name = name;
        print.Add<Rectangle>(part => part.Size = size);
        marker.Active = false;
        marker.SiblingIndex = 1;
        return print.With<Image>(touch => touch.Alpha = 0);
    }

    // ------------------------------------------------------------------ taking it

    /// <summary>A picture of the middle of what the camera sees, of that shape, as large as the window allows and never small.</summary>
    public static Picture GetScreenShotWithRatio(float ratio, Camera camera, int? high = null)
    {
        var window = camera.SurfaceSize;
        var (width, height) = high is { } own ? ((int)(own * ratio), own) : SizeOf(ratio, window);
        var lens = camera.Lens;
        camera.Lens *= Math.Min(1, window.X / ratio / window.Y);
        try { return camera.TakePicture(width, height); }
        finally { camera.Lens = lens; }
    }

    public static (int Width, int Height) SizeOf(float ratio, Vector2 window)
    {
        var size = ratio >= window.X / window.Y ? new Vector2(window.X, window.X / ratio) : new(window.Y * ratio, window.Y);
        if (size.Y < LeastHeight) size *= LeastHeight / size.Y;
        return ((int)size.X, (int)(size.Y + 0.001f));
    }

    /// <summary>Photographs her alone, with open eyes and a smile. So many pixels high, or as many as a cover needs.</summary>
    public static Cutout PhotographHer(VimoRoleEntity her, Camera eye, CSCoverShowSingal alone, int? high = null)
    {
        foreach (var (shape, weight) in (ReadOnlySpan<(string, float)>)[("blink", 0), ("lidDown", 0), ("smile", 78), ("cheekUp", 30)]) her.Animation.Player.SetShape?.Invoke(shape, weight);
        var background = eye.Background;
        alone.Dispatch(true);
        eye.Background = default(Color);
        try { return new(GetScreenShotWithRatio(CoverPage.Ratio, eye, high)); }
        finally
        {
            eye.Background = background;
            alone.Dispatch(false);
        }
    }

    public void CaptureScreenshot()
    {
        Cover = new()
        {
            Her = PhotographHer(roleControl.CurRole!, Camera.Main!, m_CoverShowSingal),
            Frame = Wall.Frame,
            Colors = Wall.Colors,
        };
        Show(CoverPage.Print(Cover, Cover.Her.Picture.Width, Cover.Her.Picture.Height));
        Write();
    }

    void Show(Picture picture)
    {
        m_ShotTexture = picture;
        m_Photo.Texture = picture;
    }

    /// <summary>Saves the photograph over its earlier file, which stays whole until the new one is complete.</summary>
    void Write()
    {
        if (SavePath == "" && m_ShotTexture != null) SavePath = SaveImageCommand.FileFor(Tried);
        VXShot.SaveTexture(SavePath, m_ShotTexture);
    }

    /// <summary>Saves the photograph for the player's album, and returns the file. Empty when the disk is full.</summary>
    public string WriteForAlbum() => VXShot.SaveTexture(SaveImageCommand.FileFor(Files.ForAlbum), m_ShotTexture);

    /// <summary>Photographs that were left over from earlier visits, and what was only half written.</summary>
    public static string[] FindTried() => [.. FilesOf(Tried + "*"), .. FilesOf(Files.ForAlbum + "*.new")];
    static string[] FilesOf(string names) => Directory.Exists(Files.Temporary) ? Directory.GetFiles(Files.Temporary, names) : [];

    /// <summary>Prints on the cover all that belongs to one.</summary>
    public void PrintCover()
    {
        if (Cover is not { Printed: false } cover) return;
        cover.Printed = true;
        Show(CoverPage.Print(cover, cover.Her.Picture.Width, cover.Her.Picture.Height));
        Write();
    }

    /// <summary>Puts her decorated cover in the photograph's place.</summary>
    public void Keep(Picture decorated)
    {
        Show(decorated);
        Write();
    }

    // ------------------------------------------------------------------ seeing it

    /// <summary>Shows the new photograph large, then lets it fly to its place on the film.</summary>
    public IEnumerator DelayMove()
    {
        var middle = VXTool.UICamera!.ToWorld(new(VXTool.UICamera.SurfaceSize / 2, 0));
        Paper.Position = middle with { Z = Paper.Position.Z };
        Paper.LocalScale = Vector3.One;
        Paper.LocalAngles = Vector3.Zero;
        Paper.Active = true;
        yield return Paper.ScaleTo(1.2f, 0.3f).With(Ease.OutSine);
        yield return Paper.ScaleTo(1, 0.3f).With(Ease.InOutSine);
        VimoAudio.PlaySound("sound_effect/whoosh_low");
        Paper.MoveTo(Vector3.Zero, 0.5f).With(Ease.InOutQuad);
        Paper.ScaleTo(InPlace, 0.5f).With(Ease.InOutQuad);
        yield return Tweens.Value(m_Photo, 0, 360, 0.5f, angle => Paper.LocalAngles = new(0, 0, angle));
        Paper.LocalAngles = Vector3.Zero;
        VXTool.PlayParticle(Object);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_17);
        SetSelectedEnable(true);
    }

    public void SetSelectedEnable(bool on) => m_Selected.Active = on;

    public void ClearImage()
    {
        m_Photo.Texture = null;
        Paper.Active = false;
    }

    protected override void OnDisabled()
    {
        m_Photo.Texture = null;
        m_ShotTexture = null;
        base.OnDisabled();
    }
}
