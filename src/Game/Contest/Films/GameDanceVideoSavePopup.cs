namespace Game;

/// <summary>Her show has become a film: its picture flies to where her films are.</summary>
public sealed class GameDanceVideoSavePopup : VimoGenericPopupBase
{
    const float Seen = 0.5f, Flying = 0.5f;

    /// <summary>How far aside and how large the picture of her show is. She herself stands to the left, and there is room for both in every
    /// window.</summary>
    const float Aside = 134, Size = 0.76f;

    public RawImage m_VideoCaptureImage = null!, m_VideoCaptureFlyImage = null!;

    /// <summary>The sign of her films.</summary>
    public SceneObject m_VideoObj = null!;

    [Inject] ContestData contestData { get; set; } = null!;

    [Template("Popup/SaveVideoPopup")]
    static SceneObject Template()
    {
        SceneObject Show() => new SceneObject("Show").With<Rectangle>(part => part.Size = new(560, 335)).With<RawImage>(image => image.Touchable = false);
        var films = Kit.Picture("UI/round_videos");
        return Kit.Popup<GameDanceVideoSavePopup>("SaveVideo", popup =>
        {
            popup.m_VideoObj = films;
            var paper = Kit.Picture("UI/row", 596, 430, 16).Add(
                Show().At(0, 29).Is(out popup.m_VideoCaptureImage),
                Kit.Words("txt_video_saved", 36, 540, 50).At(0, -176),
                Show().At(0, 29).Is(out popup.m_VideoCaptureFlyImage));
            paper.LocalAngles = new(0, 0, 3);
            paper.LocalScale = new(Size);
            return new SceneObject("Panel").With<Rectangle>(part => part.Size = new(596, 430)).Add(paper.At(Aside, 0));
        }).Add(Kit.Corner(1, 1, films.At(-70, -70)));
    }

    protected override void Init()
    {
        base.Init();
        Log.Info($"[SaveVideo] Init : {Clock.RealTime}");
        m_VideoCaptureImage.Object.Active = m_VideoCaptureFlyImage.Object.Active = contestData.m_CurVideoImage != null;
        m_VideoCaptureImage.Texture = m_VideoCaptureFlyImage.Texture = contestData.m_CurVideoImage;
    }

    /// <summary>Goes on by itself.</summary>
    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        Log.Info($"[SaveVideo] OnShowFinished : {Clock.RealTime}");
        StartRoutine(Fly());
    }

    IEnumerator Fly()
    {
        Log.Info($"[SaveVideo] ShowEffect : {Clock.RealTime}");
        yield return Wait.EndOfFrame;
        Joy.At(m_VideoCaptureImage.Object, JoyStep.NewLook);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_19);
        yield return Wait.Seconds(Seen);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
        // The whole paper flies: a picture that left it would be seen twice.
        var flying = m_VideoCaptureFlyImage.Object.Parent!;
        flying.MoveToWorld(m_VideoObj.Position, Flying).With(Ease.InOutQuad);
        flying.ScaleTo(0, Flying).With(Ease.InQuad);
        yield return Wait.Seconds(Flying);
        Joy.At(m_VideoObj, JoyStep.Chosen);
        CloseBtnClick();
    }

    protected override bool OnBackButtonPress() => true;

    protected override void Clean()
    {
        m_VideoCaptureImage.Texture = m_VideoCaptureFlyImage.Texture = null;
        contestData.m_CurVideoImage = null;
        if (VimoMainController.Exists) VimoMainController.CleanResources();
        base.Clean();
    }
}
