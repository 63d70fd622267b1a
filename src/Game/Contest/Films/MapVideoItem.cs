namespace Game;

/// <summary>One of her films: its picture on white paper, pegged to the line. Thrown away, it hangs on a balloon before its empty place for
/// a while, and a tap brings it back.</summary>
public sealed class MapVideoItem : GameView
{
    public const float Width = 304, Height = 470;

    const float PaperHeight = 430, PictureWidth = 268, PictureHeight = 320;

    /// <summary>No two papers hang alike.</summary>
    const float MostTilt = 2.2f;

    static readonly Vector3 pegged = new(0, -10, 0);

    // On its balloon it is smaller, so that both have room, but its words can be read. It drifts up: it won't stay for ever.
    static readonly Vector3 afloat = new(0, -100, 0), fingertip = new(24, -14, 0);
    const float AfloatSize = 0.72f, SecondsToBalloon = 0.45f, Drift = 10, MostDrift = 50;

    public RawImage m_Image = null!;

    public Text m_Title = null!;

    /// <summary>Her face, where a film has lost its picture.</summary>
    Image face = null!;
    Text fans = null!;
    SceneObject newBadge = null!, deleteButton = null!, photograph = null!, emptyPlace = null!, peg = null!, balloon = null!, backButton = null!, hand = null!;

    public Action<MapVideoItem> OnPlayItem = _ => { }, OnDeleteItem = _ => { }, OnBackItem = _ => { };

    /// <summary>Flies away with the balloon.</summary>
    public SceneObject Paper = null!;

    public SceneObject playButton = null!;

    /// <summary>Counted from 1, oldest first.</summary>
    public int m_Index { get; private set; }
    public GameVideoData m_VideoData { get; private set; } = null!;

    /// <summary>The film as it is kept. By this it is found, wherever it stands among the others.</summary>
    public string Record = "";

    float tilt, floating, time;

    [Inject] GameVideoRecordModel videoRecordModel { get; set; } = null!;

    [Template("map_video_item")]
    static SceneObject Template()
    {
        return new SceneObject("map_video_item").With<Rectangle>(part => part.Size = new(Width, Height)).With<MapVideoItem>(item =>
        {
            item.Object.Add(
                EmptyPlace().Is(out item.emptyPlace),
                Kit.Picture("UI/row", Width, PaperHeight, 16).At(pegged.X, pegged.Y).Is(out item.Paper).Add(
                    Kit.Picture("UI/white", PictureWidth, PictureHeight, more: image => image.Color = Color.Hex("#D9CCF6")).Pressable("VideoPicture").At(0, 37).Is(out item.photograph).Add(
                        Kit.Icon("UI/sign_videos", 110).Is(out item.face),
                        new SceneObject("Picture").With<Rectangle>(part => part.Size = new(PictureWidth, PictureHeight)).With<RawImage>(image => image.Touchable = false).Is(out item.m_Image)),
                    Kit.Words("", 32, 160, 44, words => words.Align = new(0, 0.5f)).At(-52, -160).Is(out item.m_Title),
                    Kit.Icon("UI/heart", 36).At(58, -160),
                    Kit.Words("", 28, 66, 40, words => words.Align = new(0, 0.5f)).At(112, -160).Is(out item.fans),
                    Kit.RoundButton("play", "VideoPlay").At(0, -96).Is(out item.playButton),
                    Kit.RoundButton("delete", "VideoDelete").At(118, 180).Is(out item.deleteButton),
                    Kit.Picture("UI/badge_new").At(-126, 188).Is(out item.newBadge),
                    Kit.Picture("UI/peg").At(0, 215).Is(out item.peg),
                    new SceneObject("Balloon", Kit.Picture("UI/white", 4, 80).At(0, 35), Kit.Icon("UI/heart", 190).At(0, 150)).At(0, PaperHeight / 2).Is(out item.balloon),
                    Kit.Picture("UI/white", Width, PaperHeight + 240, more: image => image.Alpha = 0).Pressable("VideoBack").At(0, 120).Is(out item.backButton)),
                GuideHand.Build("VideoHand").Is(out item.hand));
            item.deleteButton.LocalScale = new(0.72f);
            // Larger it would hang over the paper.
            (item.photograph.Name, item.photograph.Get<VimoUINormalButton>()!.pressScale) = ("VideoPicture", 1.04f);
            item.backButton.Name = "VideoBack";
            item.emptyPlace.Active = item.balloon.Active = item.backButton.Active = item.hand.Active = false;
        });
    }

    /// <summary>An empty place on the line. It shows that there is room for more films.</summary>
    [Template("map_video_empty")]
    static SceneObject Empty() => new SceneObject("map_video_empty", EmptyPlace()).With<Rectangle>(part => part.Size = new(Width, Height));

    static SceneObject EmptyPlace() => Kit.Picture("UI/row", Width, PaperHeight, 16, image => image.Alpha = 0.3f).At(pegged.X, pegged.Y).Add(
        Kit.Icon("UI/sign_videos", 110).With<Group>(group => group.Alpha = 0.5f),
        Kit.Picture("UI/peg").At(0, 215));

    public void Init(GameVideoData video, int index)
    {
        m_VideoData = video;
        newBadge.Active = video.m_NewVideo;
        ResetIndex(index);
        fans.Content = (video.likeBase ?? new()).GetFansNum().ToString();
        tilt = MostTilt * MathF.Sin(index * 2.4f);
        Paper.LocalAngles = new(0, 0, tilt);
        foreach (var play in (SceneObject[])[playButton, photograph]) play.WhenClicked(() => OnPlayItem(this));
        deleteButton.WhenClicked(() => OnDeleteItem(this));
        backButton.WhenClicked(() => OnBackItem(this));
        if (string.IsNullOrEmpty(video.m_VideoImagePath) || VXShot.Load(VXShot.GetTexturePersistentDataPath(video.m_VideoImagePath)) is not { } picture)
        {
            // Down to the lower edge, for she is photographed to her chest.
            CharacterAvatar.SetBigAvatarImage(face, PictureHeight);
            return;
        }
        m_Image.Texture = picture;
        GameGlobalData.SetRawImageAdjustUv(m_Image);
    }

    public void ResetIndex(int index)
    {
        m_Index = index;
        m_Title.Content = GameLocalization.Get("txt_map_performance").Replace("XX", index.ToString());
    }

    /// <summary>Remembers that she has watched this film: it is no longer new.</summary>
    public void SavePlayStatus()
    {
        m_VideoData.m_NewVideo = false;
        newBadge.Active = false;
        var watched = RecordJson.To(m_VideoData);
        videoRecordModel.UpdateMyVideo(watched, videoRecordModel.MyRecordVideoList.IndexOf(Record));
        Record = watched;
    }

    // ------------------------------------------------------------------ the balloon

    public bool OnBalloon
    {
        get;
        set
        {
            field = value;
            if (value) time = 0;
            emptyPlace.Active = balloon.Active = true;
            backButton.Active = value;
            peg.Active = false;
            playButton.Active = deleteButton.Active = !value;
            newBadge.Active = !value && m_VideoData.m_NewVideo;
        }
    }

    /// <summary>Whether a hand points at this film, to show that a tap brings it back.</summary>
    public bool Calls { set => hand.Active = value; }

    /// <summary>Up to its balloon, and back to the line.</summary>
    protected override void OnUpdate()
    {
        if (!OnBalloon && floating == 0) return;
        time += Clock.RealDelta;
        floating = Math.Clamp(floating + (OnBalloon ? 1 : -1) * Clock.RealDelta / SecondsToBalloon, 0, 1);
        var part = Ease.InOutSine.At(floating);
        var sway = new Vector3(6 * MathF.Sin(time * 1.3f), Math.Min(time * Drift, MostDrift), 0);
        Paper.LocalPosition = Vector3.Lerp(pegged, afloat + sway, part);
        Paper.LocalScale = new(1 + (AfloatSize - 1) * part);
        Paper.LocalAngles = new(0, 0, tilt + (3 * MathF.Sin(time * 1.8f) - tilt) * part);
        balloon.LocalScale = new(part);
        hand.LocalPosition = Paper.LocalPosition + fingertip;
        if (OnBalloon || floating > 0) return;
        emptyPlace.Active = balloon.Active = false;
        peg.Active = true;
    }
}
