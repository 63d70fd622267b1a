/*
 * Leads a player through a cover shoot, from building the studio to deleting the photographs.
 * Scene() wires up camera, wall, film strip and shutter; OnStart files the photo views by id and,
 * with a window open, prints a preview of each cover before ready is dispatched. Once loading has
 * finished the start popup opens, and its signal brings ComeCloser, which shows the shutter. A
 * press on that runs PhotoShot, which fills the next view and, after the third, opens the result
 * popup. The retry signal leads back to the start popup.
 */
using Game.Places;

namespace Game;

/// <summary>The photographer's studio: she chooses a cover, three photographs are taken, and the best one becomes the cover.</summary>
public sealed class CoverShootSceneManager : GirlScene
{
    public const string Popup_Start = "cover_start", Popup_Result = "cover_result";

    /// <summary>
    /// Seconds the screen takes to turn white, and again to clear.
    /// </summary>
    const float Flash = 0.1f;
    const int PreviewHeight = 420;

    /// <summary>What she does for each picture.</summary>
    static readonly string[] poses = ["photo_camera01", "photo_camera02", "photo_camera03"];

    // No two covers look alike: moments of what she can do, how many metres of her are seen, and where in the picture her hair ends.
    static readonly (string Clip, float Moment, float Height, float HairAt)[] previews =
    [
        ("photo_camera01", 0.20f, 0.86f, 0.87f),    // hands on her hips
        ("du_pose01",      0.24f, 0.98f, 0.84f),    // she waves
        ("photo_camera02", 0.45f, 0.62f, 0.90f),
        ("du_pose03",      0.26f, 2.05f, 0.70f),    // a jump like a star
        ("photo_camera03", 0.33f, 0.80f, 0.85f),
        ("du_pose03",      0.62f, 0.70f, 0.88f),
    ];

    public Image m_Camera_White = null!;
    public SceneObject m_CameraEffect = null!, m_ShotButton = null!;
    public CoverShootCameraControl m_CameraControl = null!;
    public CSCoverControl Wall = null!;

    /// <summary>
    /// Filled in OnStart and read by id without a check, so asking for a photograph before that
    /// throws.
    /// </summary>
    readonly Dictionary<CoverPhotoID, CoverShootPhotoView> m_ShotViewDict = [];
    /// <summary>
    /// The view that was photographed last, null until the first shot. A retry leaves it as it is,
    /// and GetNextShootView counts on from it.
    /// </summary>
    CoverShootPhotoView? m_CurShootView;
    /// <summary>
    /// Becomes true with the first start popup and stays so, which keeps a later OnLoadingFinished
    /// from opening a second one.
    /// </summary>
    bool isFirstPopOpen;

    [Inject] CSRetrySingal csRetrySingal { get; set; } = null!;
    [Inject] CSStartSelectedSingal selectedSingal { get; set; } = null!;
    [Inject] CSCoverShowSingal coverShowSingal { get; set; } = null!;
    [Inject] VimoSceneInitFinishSignal ready { get; set; } = null!;

    /// <summary>Every cover with her on it, to choose from. Empty without a window.</summary>
    public Picture?[] Previews { get; } = new Picture?[CoverFrame.All.Length];

    static readonly Room About = new(VimoSceneID.CoverShoot, "CoverShoot")
    {
        House = new(Hue.Violet, "camera", Sign: new(0, 0), Zoom: new(-1190, -189), Door: new(799, 58)),
        Told = "Cover Shoot",
        Thought = 7,
        GetsReady = true,
    };

    [Scene("CoverShoot")]
    static IEnumerable<SceneObject> Scene()
    {
        var room = Resources.Load<Template>("Places/PhotoCorner")!.Build();
        var girl = new SceneObject("GirlPlace");
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.With<Camera>().With<CoverShootCameraControl>(control =>
        {
            // Places and angles belong together by index, three of each, to match the numbers 0 to
            // 2 that MoveIn is given for the three photographs.
            control.m_CameraPos = [new(0.12f, 1.16f, 6), new(-0.3f, 1.12f, 5.3f), new(0.24f, 1.2f, 5)];
            control.m_CameraAngel = [new(0, 181, 0), new(0, 177, 0), new(0, 183, 0)];
        });
        var curtain = new SceneObject("Curtain").With<SpaceSprite>(sprite =>
        {
            sprite.FacesCamera = true;
            sprite.Queue = 2500;
        });
        // Needs curtain, room and eye, and is itself handed to the film strip, the finder and the
        // screen, so it is built between them.
        var holder = new SceneObject("Wall").With<CSCoverControl>(control =>
        {
            control.curtainGameobject = curtain.Get<SpaceSprite>()!;
            control.m_Nomal_Bg = room;
            control.Eye = eye.Get<CoverShootCameraControl>()!;
        }).Is(out CSCoverControl wall);

        var film = Kit.Picture("UI/film_strip");
        // Ids 0, 1 and 2 give the heights 192, 4 and -184, so the strip fills from top to bottom
        // in the order of shooting.
        foreach (var id in Enum.GetValues<CoverPhotoID>()) film.Add(CoverShootPhotoView.Build(id, wall).At(0, 188 * (1 - (int)id) + 4));
        var shutter = Kit.Picture("UI/shutter").Pressable("takePhoto").Calls();
        // OnButtonClickWithButtonName compares with this very name; change both together, or the
        // shutter does nothing.
        shutter.Name = "takePhoto";
        var screen = Kit.Screen().With<CoverShootSceneManager>(scene =>
        {
            scene.GirlPlace = girl;
            scene.BackSceneID = VimoSceneID.Map;
            scene.m_CameraControl = wall.Eye;
            scene.Wall = wall;
            // The flash starts with no alpha and takes no touches, so it can fill the screen
            // without keeping presses from the shutter.
            scene.Object.Add(
                CoverFinder.Build(wall).Is(out scene.m_CameraEffect),
                Kit.Home(),
                Kit.Corner(1, 0.5f, shutter.At(-170, 0).Is(out scene.m_ShotButton)),
                Kit.Corner(0, 0.5f, film.At(112, -56)),
                new SceneObject("Flash").With<Rectangle>(part => part.Fill()).With<Image>(image => (image.Alpha, image.Touchable) = (0, false)).Is(out scene.m_Camera_White));
        });
        return [eye, room, girl, curtain, holder, screen];
    }

    protected override Vector2 NextShowAside => new(184, 0);

    protected override void AddListeners()
    {
        base.AddListeners();
        csRetrySingal.AddListener(RetryGame);
        selectedSingal.AddListener(ComeCloser);
    }

    // ------------------------------------------------------------------ coming in

    protected override void OnStart()
    {
        base.OnStart();
        foreach (var view in Object.GetAll<CoverShootPhotoView>(inactive: true)) m_ShotViewDict[view.m_PhotoID] = view;
        m_ShotViewDict[CoverPhotoID.CS_Cover_01].SetSelectedEnable(true);
        // There is nothing to photograph before a cover is chosen; ComeCloser turns both on.
        m_CameraEffect.Active = m_ShotButton.Active = false;
        StartRoutine(GetReady());
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        Girl.Animation.SetAnimatorController("coverShootAim_animator");
        Girl.Animation.m_AniData = new CoverShootAnimData();
        Girl.Animation.m_AutoSwitchEanble = Girl.Animation.m_CrossEnable = true;
        Girl.Animation.Play(poses[0]);
        SetLamps(Wall.m_Nomal_Bg.Get<StageLight>()!);
        Ticklish.Make(Girl);
        Gaze.Of(Girl, () => m_CameraControl == null ? null : m_CameraControl.Object.Position);
    }

    /// <summary>Pale faces burn out where dark ones drown: the lamps follow her skin.</summary>
    void SetLamps(StageLight lamps)
    {
        var skin = Tone.Of(ShapingRoleData.SkinColor(gameGlobalData.curRoleInfos.skincolor)).Light;
        // Skin lightness 0.9 gives 1.26 - 0.86 * 0.35, about 0.96; 0.4 would give 1.39 and is held
        // at 1.3. The colour is multiplied in place, so a second call on the same lamps would add
        // to the first.
        lamps.SunColor *= Math.Clamp(1.26f - 0.86f * (skin - 0.55f), 0.86f, 1.3f);
    }

    IEnumerator GetReady()
    {
        // Ready goes out only after the previews are done. Without a window PrintPreviews ends
        // early, and ready is dispatched all the same.
        yield return StartRoutine(PrintPreviews());
        ready.Dispatch(true);
    }

    /// <summary>Photographs her for all covers, behind the closed curtain.</summary>
    IEnumerator PrintPreviews()
    {
        yield return Wait.Frames(12);
        yield return Wait.EndOfFrame;
        if (!Window.IsOpen) yield break;
        m_CameraControl.ZoomAtOnce(near: true);
        // Has to come before the loop, because the colours of each printed cover are worked out
        // from this hue.
        Wall.Hue = HueOfHerClothes();
        // With cross-fading on, she could still be halfway out of the last pose when the picture
        // is taken. It is turned on again after the loop.
        Girl.Animation.m_CrossEnable = false;
        for (var i = 0; i < Previews.Length; i++)
        {
            // Row i of previews belongs to cover i of CoverFrame.All. A cover added there needs a
            // row here, or this index runs out of range.
            var (clip, moment, height, hairAt) = previews[i];
            Girl.Animation.Play(new VXAnimationData(clip, normalizedTime: moment, assetsPath: "Motion"));
            // Gives the new pose time to reach her body before Cut frames her by height and hair.
            yield return Wait.Frames(2);
            yield return Wait.EndOfFrame;
            m_CameraControl.Cut(height, hairAt);
            var (frame, her) = (CoverFrame.All[i], CoverShootPhotoView.PhotographHer(Girl, Camera.Main!, coverShowSingal, PreviewHeight));
            Previews[i] = CoverPage.Print(new Cover { Her = her, Frame = frame, Colors = frame.ColorsFor(Wall.Hue), Printed = true }, (int)(PreviewHeight * CoverPage.Ratio), PreviewHeight);
        }
        Girl.Animation.m_CrossEnable = true;
        Girl.Animation.Play(poses[0]);
        m_CameraControl.ZoomAtOnce(near: false);
    }

    /// <summary>The hue of her clothes alone, as the camera sees them now.</summary>
    float HueOfHerClothes()
    {
        // Only parts that are enabled now are collected, so nothing hidden before gets switched on
        // at the end. ToList matters: a lazy query would run again in the last loop and find none
        // of them enabled.
        var skin = Enum.GetValues<VimoRoleRendererID>().Select(part => Girl.Body.GetRenderer(part)).OfType<SkinnedRenderer>().Where(part => part.Enabled).ToList();
        foreach (var part in skin) part.Enabled = false;
        coverShowSingal.Dispatch(true);
        var eye = Camera.Main!;
        var background = eye.Background;
        // The usual background would mix its own colour into the measured hue. It is put back
        // straight after the picture.
        eye.Background = default(Color);
        var clothes = eye.TakePicture(96, 120);
        eye.Background = background;
        coverShowSingal.Dispatch(false);
        foreach (var part in skin) part.Enabled = true;
        // When no hue can be told from the picture, the wall keeps the one it has.
        return CoverColors.HueOf(clothes) ?? Wall.Hue;
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        ClearUp();
        if (isFirstPopOpen) return;
        VimoMainController.ShowPopup(Popup_Start, IModalMaskType.NonMasked);
        isFirstPopOpen = true;
    }

    void ComeCloser(int cover)
    {
        // It would lie across her waist.
        eventTip.Hide();
        m_CameraEffect.Active = m_ShotButton.Active = true;
        m_CameraControl.Zoom(near: true, 1.25f);
        Girl.Animation.Play(poses[0]);
    }

    // ------------------------------------------------------------------ photographs

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "takePhoto")
        {
            GameFlurry.DeltaDNA_UIInteraction(name, UIType.Button);
            StartRoutine(PhotoShot());
        }
        else base.OnButtonClickWithButtonName(button, name);
    }

    /// <summary>
    /// Starts at the first place and goes round: after id 1 comes 2, after id 2 comes (2 + 1) % 3 =
    /// 0. That is why a retry after three shots begins at the top without resetting m_CurShootView.
    /// </summary>
    CoverShootPhotoView GetNextShootView => m_ShotViewDict[m_CurShootView == null ? CoverPhotoID.CS_Cover_01 : (CoverPhotoID)(((int)m_CurShootView.m_PhotoID + 1) % 3)];

    IEnumerator PhotoShot()
    {
        // Held through all the waits until the routine ends, so a second press can't start another
        // shot in the middle of this one.
        using var quiet = TouchLock.Hold(this);
        m_CameraEffect.Active = false;
        VimoAudio.PlaySound("sound_effect/photo");
        m_Camera_White.FadeTo(1, Flash);
        yield return Wait.Seconds(Flash);
        // Nobody sees how long it takes while all is white.
        yield return Wait.EndOfFrame;
        var shot = m_CurShootView = GetNextShootView;
        m_CameraControl.Aim();
        shot.CaptureScreenshot();
        Wall.m_Nomal_Bg.Get<StudioLamps>()!.Flare();
        m_Camera_White.FadeTo(0, Flash);
        // The next place, camera position and pose wait until this picture has finished its move.
        yield return shot.DelayMove();

        m_CameraEffect.Active = true;
        var next = (int)shot.m_PhotoID + 1;
        // After ids 0 and 1 the shoot goes on with 1 and 2; after id 2, next is 3 and the result
        // popup opens instead.
        if (next < 3)
        {
            m_ShotViewDict[(CoverPhotoID)next].SetSelectedEnable(true);
            m_CameraControl.MoveIn(next);
            Girl.Animation.Play(poses[next]);
        }
        else
        {
            m_ShotButton.Active = false;
            VimoMainController.ShowPopup(Popup_Result, IModalMaskType.NonMasked);
        }
    }

    public CoverShootPhotoView GetPhoto(CoverPhotoID id) => m_ShotViewDict[id];
    public Texture? GetPhotoSprite(CoverPhotoID id) => m_ShotViewDict[id].m_Photo.Texture;

    /// <summary>Begins once more with the choice of a cover. The next photograph goes to the first place again.</summary>
    void RetryGame()
    {
        // The paths are read from the views, so the files go before the views are cleared.
        DeleteTempFile();
        VimoMainController.ShowPopup(Popup_Start, IModalMaskType.NonMasked);
        m_CameraEffect.Active = m_ShotButton.Active = false;
        m_CameraControl.MoveIn(0);
        m_CameraControl.Zoom(near: false, 0.8f);
        foreach (var view in m_ShotViewDict.Values)
        {
            view.ClearImage();
            view.SetSelectedEnable(view.m_PhotoID == CoverPhotoID.CS_Cover_01);
        }
    }

    // ------------------------------------------------------------------ files

    void DeleteTempFile()
    {
        foreach (var view in m_ShotViewDict.Values)
        {
            // An empty path means that there is no file. Emptying it afterwards lets retry,
            // PlayEnd and OnQuit follow one another without deleting twice; it is emptied even
            // when the deletion failed.
            if (view.SavePath != "") Delete(view.SavePath);
            view.SavePath = "";
        }
    }

    /// <summary>
    /// A file that is in use or protected is logged and passed over, so the loops that call this go
    /// on to the next one. File.Delete doesn't complain about a file that is already gone.
    /// </summary>
    static void Delete(string file)
    {
        try { File.Delete(file); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { Log.Error($"The photograph {Path.GetFileName(file)} can't be deleted: {fault.Message}"); }
    }

    /// <summary>Clears up after a game that ended in the middle: photographs that were only tried go. What she wanted to keep, and the album
    /// couldn't take, gets there now.</summary>
    void ClearUp()
    {
        foreach (var file in CoverShootPhotoView.FindTried()) Delete(file);
        SaveImageCommand.BringWhatWaits();
    }

    /// <summary>For developers: the key O shows the last photograph.</summary>
    protected override void OnUpdate()
    {
        if (ApplicationInfo.IsDevelopment && Input.Answers((Key)'O')) VimoMainController.ShowPopup("TakePhotoPopup", IModalMaskType.NonMasked);
    }

    [Template("TakePhotoPopup")]
    static SceneObject LastPhotograph() => Kit.Popup("TakePhotoPopup", width: 480, height: 560).Holding(CoverShootPhotoView.Print(480).With<ShowsLast>());

    sealed class ShowsLast : Component
    {
        /// <summary>
        /// Without a shoot, or before its first shot, the chain ends in null and the popup shows no
        /// texture.
        /// </summary>
        protected override void OnStart() => Find("Photo")!.Get<RawImage>()!.Texture = Scenes.FindParts<CoverShootSceneManager>().FirstOrDefault()?.m_CurShootView?.m_ShotTexture;
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DeleteTempFile();
        // Play can end while the start or result popup is still open, so they are closed along
        // with it.
        m_MainController.popManager.CloseAllModals();
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        DeleteTempFile();
    }
}
