namespace Game;

/// <summary>Her films hang on a line, the newest first. Each can be watched again, or fly away on a balloon, which lingers in case she wants it
/// back.</summary>
public sealed class MapVideoControl : CommonGenericPopup
{
    public const string Path = "Map_Video";

    const int PlacesLeft = 2;
    const float Width = 1240, Height = 560, Gap = 34;

    /// <summary>From there the films come: the button that opens them.</summary>
    static readonly Vector2 button = new(-265, -70);

    const float Growing = 0.6f, FloatingSeconds = 5, LeavingSeconds = 2.6f, ComingSeconds = 0.4f;

    public SceneObject m_Origin = null!, back = null!;
    VimoScrollControl list = null!;

    [Inject] GameVideoRecordModel videoRecordModel { get; set; } = null!;
    [Inject] GameRecordManage recordManage { get; set; } = null!;

    readonly List<MapVideoItem> items = [];

    /// <summary>The films that hang on a balloon, the latest one last.</summary>
    readonly List<MapVideoItem> floating = [];

    SceneObject Content => list.GridGroup.Object;

    [Template(Path)]
    static SceneObject Template() => Kit.Popup<MapVideoControl>("MapVideo", films =>
    {
        var list = Kit.ItemList(Width, Height, horizontal: true, gap: Gap, fades: false).Is(out films.list);
        // The line has no frame: only the window's edges cut off what hangs on it.
        list.Get<Mask>()!.Enabled = false;
        films.list.GridGroup.Cell = new(MapVideoItem.Width, MapVideoItem.Height);
        var line = Kit.Picture("UI/white", 2400, 5, more: image => image.Color = Color.Hex("#FFE6F1"));
        return new SceneObject("Panel", line.At(0, 184), list.At(0, -40), Kit.Ribbon("txt_my_films").At(0, 306)).With<Rectangle>(part => part.Size = new(Width, 700));
    }).Is(out MapVideoControl popup).Add(
        Kit.Corner(1, 1, new SceneObject("Origin").At(button.X, button.Y).Is(out popup.m_Origin)),
        Kit.Corner(0, 1, Kit.RoundButton("back", VimoUIButtonID.Popup_Close).At(65, -70).Is(out popup.back)));

    protected override void Init()
    {
        base.Init();
        InitItems();
    }

    SceneObject Whole => m_ScaleParent.GetAbove<PopupFrame>()!.Object;

    public override void ShowPopup()
    {
        base.ShowPopup();
        Whole.Position = m_Origin.Position;
        Whole.MoveTo(Vector3.Zero, ComingSeconds).With(Ease.InOutSine).InRealTime();
    }

    public override void CloseBtnClick()
    {
        if (!Leaving) Whole.MoveToWorld(m_Origin.Position, ComingSeconds).With(Ease.InOutSine).InRealTime();
        base.CloseBtnClick();
    }

    protected override void OnButtonClickWithButtonId(VimoUIButtonID id)
    {
        if (id == VimoUIButtonID.Popup_Close) GameFlurry.DeltaDNA_UIInteraction("MapVideo_Close", UIType.CloseButton);
        base.OnButtonClickWithButtonId(id);
    }

    // ------------------------------------------------------------------ the line

    void InitItems()
    {
        var films = videoRecordModel.MyRecordVideoList;
        for (var i = films.Count - 1; i >= 0; i--)
        {
            var item = VimoLoad.Instantiate<MapVideoItem>("map_video_item", Content, VimoLoad.TransStayOption.Local)!;
            item.Record = films[i];
            item.Init(GameRecordManage.Read(films[i]) ?? new(), i + 1);
            item.OnPlayItem = OnVideoPlayButton;
            item.OnDeleteItem = OnDelete;
            item.OnBackItem = OnBack;
            items.Add(item);
        }
        for (var i = 0; i < PlacesLeft; i++) VimoLoad.Instantiate("map_video_empty", Content, VimoLoad.TransStayOption.Local);
        list.InitSize();
        list.Object.SetLocal_X(Middle);
    }

    /// <summary>How far the list moves aside so that a few films hang in the middle of the line.</summary>
    float Middle => Math.Max(0, (Width - Gap - (items.Count + PlacesLeft) * (MapVideoItem.Width + Gap)) / 2);

    /// <summary>The picture grows until it fills the screen, and begins to move.</summary>
    void OnVideoPlayButton(MapVideoItem item)
    {
        GameFlurry.DeltaDNA_UIInteraction("MapVideo_Play", UIType.Button);
        StartRoutine(GrowIntoFilm(item));
    }

    IEnumerator GrowIntoFilm(MapVideoItem item)
    {
        using (TouchLock.Hold(this))
        {
            var picture = item.m_Image.Texture;
            if (picture != null)
            {
                var screen = Object.Rectangle!.Size;
                var from = item.m_Image.Rectangle.Size * item.m_Image.Object.WorldScale.X / Object.WorldScale.X;
                var grown = new SceneObject("Film").With<Rectangle>(part => part.Size = from).With<RawImage>(image => image.Texture = picture);
                Object.Add(grown);
                var image = grown.Get<RawImage>()!;
                var start = item.m_Image.Object.Position;
                VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
                yield return Tweens.Value(grown, 0, 1, Growing, part =>
                {
                    image.Rectangle.Size = Vector2.Lerp(from, screen, part);
                    image.Part = VXTool.AutoAdaptImage(image.Rectangle, picture);
                    grown.Position = Vector3.Lerp(start, Object.Position, part);
                }).With(Ease.InOutCubic).InRealTime();
                recordManage.onEnd = grown.Destroy;
            }
            recordManage.ShowVideo(item.m_VideoData, " ", isPopup: false);
            recordManage.FadeFrom(picture);
        }
        item.SavePlayStatus();
    }

    /// <summary>Who does nothing is shown the newest film that she hasn't watched, and then the way back.</summary>
    protected override void OnUpdate()
    {
        if (!TouchLight.HelpIsDue) return;
        var next = items.Find(static item => item.m_VideoData.m_NewVideo && PointingHand.CanBeTapped(item.playButton))?.playButton ?? back;
        if (PointingHand.CanBeTapped(next)) PointingHand.PointAt(next);
    }

    // ------------------------------------------------------------------ the balloon

    /// <summary>Hangs a film on a balloon. It is only lost when that has flown away: whoever leaves before has kept it.</summary>
    public void OnDelete(MapVideoItem item)
    {
        GameFlurry.DeltaDNA_UIInteraction("MapVideo_Delete", UIType.Button);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
        StartRoutine(HangOnBalloon(item));
    }

    IEnumerator HangOnBalloon(MapVideoItem item)
    {
        item.OnBalloon = true;
        floating.Add(item);
        CallToLast();
        // Time only counts while she could tap the film, and from her last tap on: the next film would come under her finger.
        for (float seconds = 0; seconds < FloatingSeconds; seconds += TouchLock.Closed || recordManage.Showing ? 0 : Clock.RealDelta)
        {
            yield return null;
            if (Input.Touches.Count > 0) seconds = 0;
            if (Leaving || !item.OnBalloon) yield break;
        }
        floating.Remove(item);
        CallToLast();
        Remove(item);
    }

    void OnBack(MapVideoItem item)
    {
        item.OnBalloon = false;
        floating.Remove(item);
        CallToLast();
        Joy.At(item.Paper, JoyStep.Chosen);
    }

    /// <summary>Has a hand point only at the film that was thrown away last. Two hands at a time would confuse.</summary>
    void CallToLast()
    {
        foreach (var item in items) item.Calls = floating.Count > 0 && item == floating[^1];
    }

    void Remove(MapVideoItem item)
    {
        items.Remove(item);
        videoRecordModel.RemoveMyRankVideo(videoRecordModel.MyRecordVideoList.IndexOf(item.Record));
        // Another computer may have sent a film since this list was opened.
        var needed = videoRecordModel.MyRecordVideoList.Select(GameRecordManage.Read).SelectMany(film => film?.PictureNames() ?? []);
        foreach (var name in item.m_VideoData.PictureNames().Except(needed)) VXShot.DeleteTextureInPersistentDataPath(name);
        FlyAway(item.Paper);
        item.Object.Destroy();
        for (var i = 0; i < items.Count; i++) items[i].ResetIndex(items.Count - i);
        list.UpdateGrid();
        list.Object.MoveX(Middle, 0.3f).With(Ease.InOutQuad);
    }

    void FlyAway(SceneObject film)
    {
        const float sway = 26, tilt = 4;
        film.SetParent(m_ScaleParent);
        film.With<Group>(group => group.TakesTouches = false);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_06);
        var from = film.LocalPosition;
        Tweens.Value(film, 0, 1, LeavingSeconds, time =>
        {
            var swing = MathF.Sin(time * 9);
            film.LocalPosition = from + new Vector3(sway * swing * time, 1150 * time * time, 0);
            film.LocalAngles = new(0, 0, -tilt * swing);
        }).InRealTime().Then(film.Destroy);
    }
}
