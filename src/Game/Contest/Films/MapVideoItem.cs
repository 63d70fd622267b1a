namespace Game;

/// One of her films: its picture on white paper, pegged to the line.
public sealed class MapVideoItem : GameView
{
    public const float Width = 304, Height = 470;

    const float PictureWidth = 268, PictureHeight = 320;

    /// No two papers hang alike.
    const float MostTilt = 2.2f;

    public RawImage m_Image = null!;

    /// Her face, where a film has lost its picture.
    public Image m_Face = null!;
    public Text m_Title = null!, m_Fans = null!;
    public SceneObject m_NewTip = null!, m_PlayButton = null!, m_DeleteButton = null!;

    public Action<MapVideoItem> OnPlayItem = _ => { }, OnDeleteItem = _ => { };

    /// Counted from 1, oldest first.
    public int m_Index { get; private set; }
    public GameVideoData m_VideoData { get; private set; } = null!;

    [Inject] GameVideoRecordModel videoRecordModel { get; set; } = null!;

    [Template("map_video_item")]
    static SceneObject Template()
    {
        return new SceneObject("map_video_item").With<Rectangle>(part => part.Size = new(Width, Height)).With<MapVideoItem>(item =>
        {
            item.Object.Add(Kit.Picture("UI/row", Width, 430, 16).At(0, -10).Add(
                Kit.Picture("UI/white", PictureWidth, PictureHeight, more: image => image.Color = Color.Hex("#D9CCF6")).At(0, 37),
                Kit.Icon("UI/sign_videos", 110).At(0, 63).Is(out item.m_Face),
                new SceneObject("Picture").With<Rectangle>(part => part.Size = new(PictureWidth, PictureHeight)).With<RawImage>(image => image.Touchable = false).At(0, 37).Is(out item.m_Image),
                Kit.Words("", 32, 160, 44, words => words.Align = new(0, 0.5f)).At(-52, -160).Is(out item.m_Title),
                Kit.Icon("UI/heart", 36).At(58, -160),
                Kit.Words("", 28, 66, 40, words => words.Align = new(0, 0.5f)).At(112, -160).Is(out item.m_Fans),
                Kit.RoundButton("play", "VideoPlay").At(0, -96).Is(out item.m_PlayButton),
                Kit.RoundButton("delete", "VideoDelete").At(118, 180).Is(out item.m_DeleteButton),
                Kit.Picture("UI/badge_new").At(-126, 188).Is(out item.m_NewTip),
                Kit.Picture("UI/peg").At(0, 215)));
            item.m_DeleteButton.LocalScale = new(0.72f);
        });
    }

    /// There is room for more.
    [Template("map_video_empty")]
    static SceneObject Empty() => new SceneObject("map_video_empty",
            Kit.Picture("UI/row", Width, 430, 16, image => image.Alpha = 0.3f).Add(Kit.Icon("UI/sign_videos", 110).With<Group>(group => group.Alpha = 0.5f), Kit.Picture("UI/peg").At(0, 215)).At(0, -10))
        .With<Rectangle>(part => part.Size = new(Width, Height));

    public void Init(GameVideoData video, int index)
    {
        m_VideoData = video;
        m_NewTip.Active = video.m_NewVideo;
        ResetIndex(index);
        m_Fans.Content = (video.likeBase ?? new()).GetFansNum().ToString();
        Object.Children[0].LocalAngles = new(0, 0, MostTilt * MathF.Sin(index * 2.4f));
        m_PlayButton.WhenClicked(() => OnPlayItem(this));
        m_DeleteButton.WhenClicked(() => OnDeleteItem(this));
        if (string.IsNullOrEmpty(video.m_VideoImagePath) || VXShot.Load(VXShot.GetTexturePersistentDataPath(video.m_VideoImagePath)) is not { } picture)
        {
            CharacterAvatar.SetBigAvatarImage(m_Face, PictureWidth);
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

    /// She has watched it.
    public void SavePlayStatus()
    {
        m_VideoData.m_NewVideo = false;
        m_NewTip.Active = false;
        videoRecordModel.UpdateMyVideo(RecordJson.To(m_VideoData), m_Index - 1);
    }
}
