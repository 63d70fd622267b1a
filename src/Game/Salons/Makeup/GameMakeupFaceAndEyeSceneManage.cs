using static Game.VimoMakeupCategory;

namespace Game;

/// <summary>Where her face is painted. A tool that is pulled out of the shelf works at its tip; what it leaves she wears everywhere.</summary>
public sealed class GameMakeupFaceAndEyeSceneManage : SalonScene
{
    const float Turning = 0.3f;

    /// <summary>A stroke has ended when so many seconds pass without a touch.</summary>
    const float Lifting = 0.15f;

    const VimoDressCoverLayer BeforeHerFace = VimoDressCoverLayer.Head_Glasses | VimoDressCoverLayer.Head_Mask;

    public MakeupNewControl m_MakeupControl = null!;
    public MakeupGuideControl m_Controller = null!;

    readonly MakeupAnimationData habits = new();

    SceneObject vanity = null!;
    FaceTool? held, before;
    bool still;

    [Inject] IVimoMakeupData makeup { get; set; } = null!;
    [Inject] GameXKRStateModel live { get; set; } = null!;
    [Inject] VimoMakeupPaintSignal makeupPaintSignal { get; set; } = null!;
    [Inject] VimoMakeupPaintEndSignal makeupPaintEndSignal { get; set; } = null!;
    [Inject] MakeupClearSignal makeupClearSignal { get; set; } = null!;

    static readonly Room About = new(VimoSceneID.Makeup, "Makeup")
    {
        House = new(Hue.Pink, "lipstick", Sign: new(0, 0), Zoom: new(1186, 200), Door: new(-872, -205)),
        Told = "MU",
        Trains = SkillTrack.Style,
        Thought = 1,
    };

    [Scene("Makeup")]
    static IEnumerable<SceneObject> Scene()
    {
        var table = new GameMakeupFaceData();
        var room = Room<GameMakeupFaceAndEyeSceneManage>("Backdrop/makeup", MakeupData.Far, Hue.Pink, scores: true,
            [.. MakeupData.Tabs.Select(tab => table.GetCategoryData(tab.Category)!).Select(tab => (tab.Category.ToString(), tab.m_IconNormalPath, tab.m_IconSelectedPath))]);
        var scene = room[^1].Get<GameMakeupFaceAndEyeSceneManage>()!;
        scene.Object.With<MakeupNewControl>().Is(out scene.m_MakeupControl).With<MakeupGuideControl>().Is(out scene.m_Controller);
        // Like the interface it has its turn when her gaze has moved her head.
        var tip = new SceneObject("Tip").With<Rectangle>().With<MakeupPaintingTip>().Is(out scene.m_Controller.Tip);
        return [.. room, tip, Vanity().Is(out scene.vanity)];
    }

    /// <summary>The table before her, in metres, just high enough to hide the flag on her chest: what lies on it stands at both sides,
    /// where it hides nothing.</summary>
    static SceneObject Vanity()
    {
        const float top = 0.912f, ahead = 0.46f;
        static SceneObject Thing(string picture, float x, float high, float foot, float? wide = null) => new SceneObject(picture)
        {
            LocalPosition = new(x, top + foot + high / 2, ahead),
        }.With<SpaceSprite>(sprite =>
        {
            sprite.Texture = Resources.Load<Picture>("Backdrop/vanity_" + picture);
            (sprite.Height, sprite.Width, sprite.FacesCamera) = (high, wide, true);
        });
        // Its front goes on to the floor, which high windows show.
        var front = new SceneObject("front") { LocalPosition = new(0, (top - 0.398f) / 2, ahead) }.With<SpaceSprite>(sprite =>
        {
            sprite.Texture = Resources.Load<Picture>("UI/white");
            (sprite.Height, sprite.Width, sprite.FacesCamera, sprite.Color) = (top - 0.398f, 4, true, Color.Hex("#F08CAE"));
        });
        return new SceneObject("Vanity", front, Thing("top", 0, 0.40f, -0.40f, 4), Thing("left", 0.21f, 0.150f, -0.014f), Thing("right", -0.20f, 0.120f, -0.014f));
    }

    /// <summary>The table sinks while she holds her star before her chest.</summary>
    void LowerVanity()
    {
        const float lower = 0.098f, pace = 0.22f;
        var wanted = Scenes.FindPart<HerStar>() == null ? 0 : -lower;
        vanity.LocalPosition += new Vector3(0, (wanted - vanity.LocalPosition.Y) * pace, 0);
    }

    // ------------------------------------------------------------------ coming in

    protected override void initCharacter()
    {
        base.initCharacter();
        Girl.Dress.SetDressItemsActiveByCoverLayer(BeforeHerFace, false);
        Stand("Makeup_animator", habits);
        // While a tool is in use she doesn't follow the finger with her head.
        Gaze.AtFinger(Girl, point => held != null || Eye == null ? null : Eye.Before(point));
        m_Controller.Tip.Her = Girl;
        m_MakeupControl.Init(Girl);
        m_MakeupControl.Painting = Brush;
        m_MakeupControl.Finished = Rejoice;
        m_MakeupControl.Wiped = PlayClearEffect;
    }

    protected override void initUI()
    {
        base.initUI();
        Eye.Follows = Girl.Head;
        Eye.Width = 0.34f;
        Eye.Nearest = MakeupData.Near;
        foreach (var tab in MakeupData.Tabs)
            if (tab.IsWrapped) LockTab(tab.Category.ToString(), worn: m_MakeupControl.IsPainted(tab.Category));
        m_Controller.Shows = ShowTheWay;
        Shelf.Opened += OnMakeupCategoryClick;
        Hand.Most = MakeupData.MostTurned;
        Object.With<RubbedPlace>(rubbed => rubbed.Tool = ToolFor);
        Shelf.ShowFirst();
        Eye.Settle();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        if (!recordStateModel.firstEnterScene(VimoSceneID.Makeup)) return;
        recordStateModel.SetFirstEnteredScene(VimoSceneID.Makeup, false);
        GameFlurry.DeltaDNA_TutorialStepCompleted("MU_entered", 29, isOptional: true);
    }

    // ------------------------------------------------------------------ what lies there

    void OnMakeupCategoryClick(string id)
    {
        var tab = Array.Find(MakeupData.Tabs, tab => tab.Category.ToString() == id);
        MakeCharacterFaceToCamera();
        Eye.Look(MakeupData.Far);
        m_MakeupControl.SetCategoryData(makeup.GetCategoryData(tab.Category)!);
        foreach (var item in makeup.GetItemList(tab.Category)!)
        {
            if (!live.CanShowItem(item.ID)) continue;
            var tool = Lay(MakeupItemButton.Build(item)).Get<MakeupItemButton>()!;
            var how = MakeupData.LockOf(tab.Category, item.m_Index, given: NamesOf(item).Any(name => live.IsGift(VimoSceneID.Makeup, name)));
            LockTool(tool, how, isWorn: () => HasUsed(tool));
            tool.WasWrapped = how == VimoLockType.RV;
            tool.IsNew = NamesOf(item).Any(name => live.IsItemNewOwned(VimoSceneID.Makeup, name));
        }
        Lay(MakeupClearButton.Build(tab.Category));
        m_Controller.getMakeupCategoryButton();
    }

    /// <summary>A paint has one name as a gift and another one as a prize.</summary>
    static string[] NamesOf(VimoMakeupItemData item) => [$"{item.Category}_{item.m_Index:D3}", item.ID];

    SceneObject Lay(SceneObject item)
    {
        Shelf.Lay(item);
        var tool = item.Get<FaceTool>()!;
        tool.Taken = () => OnMakeupItemStartDrag(tool);
        tool.Works = point => Work(tool, point);
        tool.Wanted = point => NearestOnHer(tool, point);
        tool.Idles = () =>
        {
            KeepStill(tool.CurCategory, false);
            // It has moved aside: from there the way is another one.
            if (!HasUsed(tool)) m_Controller.PlayFinger();
        };
        // The end of each stroke counts, not only the tool's way home.
        tool.Strokes = begins =>
        {
            if (begins) KeepStill(tool.CurCategory, true);
            else makeupPaintEndSignal.Dispatch(tool.CurCategory);
        };
        tool.LetGo = () => OnItemEndDrag(tool);
        tool.Tapped = m_Controller.Explain;
        return item;
    }

    // ------------------------------------------------------------------ a tool in the hand

    void OnMakeupItemStartDrag(FaceTool tool)
    {
        Hold(tool);
        var item = (tool as MakeupItemButton)?.m_ItemData;
        // Below the eyes she can be painted from the side, too.
        MakeCharacterFaceToCamera(item is { Category: Painting } && MakeupData.IsBelowTheEyes(item.m_Index) ? 90 : 0.1f);
        Eye.Look(MakeupData.Near);
        KeepStill(tool.CurCategory, true);
        m_Controller.PlayPosGuide(tool.CurCategory, item?.m_Index ?? -1);
        if (HasUsed(tool)) m_Controller.StopFinger();
        else m_Controller.PlayFinger();
        if (item == null) return;
        if (tool.WasWrapped) gameGlobalData.m_styleRvUseCount++;
        ((MakeupItemButton)tool).IsNew = false;
        foreach (var name in NamesOf(item)) live.MarkItemUsed(VimoSceneID.Makeup, name);
    }

    void Hold(FaceTool tool)
    {
        held = before = tool;
        if (tool is MakeupItemButton { m_ItemData: { } item }) m_MakeupControl.SetItemData(item);
    }

    /// <summary>A finger that rubs her face without a tool gets the brush that was used last, unless that has nothing left to paint. If there is none,
    /// the next tool on the shelf hops.</summary>
    HandTool? ToolFor(Vector2 place)
    {
        if (!IsHerFace(place)) return null;
        if (before is MakeupItemButton { Destroyed: false }) return m_MakeupControl.IsDone ? null : before;
        NextPaint?.m_DragTrans.Get<Image>()!.Wobble(0.44f, 1.6f);
        m_Controller.Explain();
        return null;
    }

    bool IsHerFace(Vector2 place)
    {
        const float wide = 0.14f;
        var middle = Girl.Head.ToWorld(new(0, 0.09f, 0));
        return Vector2.Distance(Camera.Main!.ToScreen(middle).AsVector2(), place) < wide * Camera.Main.PixelsPerMetre(middle);
    }

    void Work(FaceTool tool, Vector2 point)
    {
        // Another tool may have been used while this one did its last dab.
        if (held != tool) Hold(tool);
        if (tool is MakeupItemButton) makeupPaintSignal.Dispatch(point, tool.CurCategory);
        else if (Reaches(tool.CurCategory, point) && m_MakeupControl.IsPainted(tool.CurCategory)) makeupClearSignal.Dispatch(tool.CurCategory);
    }

    void OnItemEndDrag(FaceTool tool)
    {
        makeupPaintEndSignal.Dispatch(tool.CurCategory);
        // The next tool may be in use before this one is home.
        if (held != tool) return;
        held = null;
        m_Controller.Stop();
        KeepStill(tool.CurCategory, false);
    }

    // ------------------------------------------------------------------ what is heard and seen of it

    float brushed = float.MinValue;

    /// <summary>Called for each touch of a brush on her skin.</summary>
    void Brush()
    {
        HasPainted();
        m_Controller.StopFinger();
        if (Clock.Time - brushed > Lifting)
        {
            var powder = held!.CurCategory == Cheek;
            VimoAudio.PlayOnTarget(m_Controller.Object, powder ? "sound_effect/makeup_01_powder" : "sound_effect/makeup_02_stroke", loop: !powder);
        }
        brushed = Clock.Time;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        LowerVanity();
        if (brushed < 0 || Clock.Time - brushed <= Lifting) return;
        brushed = float.MinValue;
        VimoAudio.StopOnTarget(m_Controller.Object);
    }

    /// <summary>Shows bubbles where the sponge has wiped off all make-up of one kind.</summary>
    void PlayClearEffect()
    {
        HasPainted();
        m_Controller.StopFinger();
        VimoAudio.PlaySound("sound_effect/hair_01_shampoo");
        foreach (var spot in MakeupData.SpotsOf(held!.CurCategory).SelectMany(spot => spot.Both))
        {
            var bubbles = new SceneObject("Foam").With<Particles>(all =>
            {
                all.Texture = Resources.Load<Picture>("Particles/bubble");
                (all.Burst, all.Duration) = (26, 0.1f);
                all.Area = new Vector3(spot.Wide, spot.High, 0) / 2.4f;
                all.Life = (0.5f, 1.3f);
                all.Size = (0.006f, 0.017f);
                all.Speed = (0.01f, 0.06f);
                all.Pull = new(0, 0.09f, 0);
                all.SizeOverLife = [0.3f, 1, 1.05f, 1.1f];
                all.ColorOverLife = [Color.White, Color.White, Color.White, Color.Clear];
            }).With<GoesAfterwards>(foam => foam.Seconds = 2);
            m_Controller.Tip.Object.Add(bubbles);
            bubbles.Position = MakeupPaintingTip.PlaceOf(Girl, spot.Middle);
        }
    }

    /// <summary>Whether a point of the window is on the part of her face where such paint lies.</summary>
    bool Reaches(VimoMakeupCategory category, Vector2 point) => OvalsOf(MakeupData.SpotsOf(category)).Any(oval => ((point - oval.Middle) / oval.Half).Length() < 1);

    /// <summary>The spots of her face as they are seen now, in pixels.</summary>
    IEnumerable<(Vector2 Middle, Vector2 Half)> OvalsOf(FaceSpot[] spots) => spots.SelectMany(spot => spot.Both).Select(spot =>
    {
        var place = MakeupPaintingTip.PlaceOf(Girl, spot.Middle);
        return (Camera.Main!.ToScreen(place).AsVector2(), new Vector2(spot.Wide, spot.High) / 2 * Camera.Main.PixelsPerMetre(place));
    });

    static FaceSpot[] SpotsOf(FaceTool tool) => MakeupData.SpotsOf(tool.CurCategory, (tool as MakeupItemButton)?.m_ItemData.m_Index ?? -1);

    /// <summary>The place next to the finger where a tool still has something to do, within its spots but not at their very edge. Null if there is
    /// none.</summary>
    Vector2? NearestOnHer(FaceTool tool, Vector2 point)
    {
        const float inner = 0.8f;
        if (tool is MakeupClearButton && !m_MakeupControl.IsPainted(tool.CurCategory)) return null;
        return OvalsOf(SpotsOf(tool)).Select(oval =>
        {
            var way = (point - oval.Middle) / (oval.Half * inner);
            return way.Length() <= 1 ? point : oval.Middle + Vector2.Normalize(way) * oval.Half * inner;
        }).MinBy(place => Vector2.Distance(place, point));
    }

    /// <summary>Whether such paint has been put on in this visit, or the sponge has nothing to take off: then no hand has to show how.</summary>
    bool HasUsed(FaceTool tool) => tool is MakeupItemButton { m_ItemData: { } item } ? m_MakeupControl.MakeupHistory.Contains($"{item.Category}_{item.m_Index}") : !m_MakeupControl.IsPainted(tool.CurCategory);

    /// <summary>Paint in sight that is open and hasn't been tried.</summary>
    FaceTool? NextPaint => Shelf.Suggest(thing => thing.Get<MakeupItemButton>() is { } paint && !HasUsed(paint))?.Get<FaceTool>();

    /// <summary>Lets a hand show what to do with the tool that is out, or until her star is won with the next paint, or where more of them lie.</summary>
    SceneObject? ShowTheWay()
    {
        if (Girl == null) return null;
        if ((held != null && !HasUsed(held) ? held : WantsHelp ? NextPaint : null) is not { } tool)
        {
            if (WantsHelp && Shelf.NextTab is { } tab) PointingHand.PointAt(tab);
            return null;
        }
        // On the shelf's side, so that nothing crosses her face.
        var (spot, part) = (SpotsOf(tool)[0], 0.3f);
        Vector3 Place() => MakeupPaintingTip.PlaceOf(Girl, spot.Middle * new Vector2(-1, 1));
        return VXGuideDrag.ShowTwice(tool, () => VXTool.GetSceneToUIWorldPos(Place()), part * spot.Wide * Camera.Main!.PixelsPerMetre(Place()) / Canvas.PixelsPerUnit);
    }

    // ------------------------------------------------------------------ what she does

    void MakeCharacterFaceToCamera(float tolerance = 0.1f)
    {
        if (MathF.Abs(MathF.IEEERemainder(GirlPlace.LocalAngles.Y, 360)) > tolerance) Hand.TurnTo(0, Turning);
    }

    /// <summary>She holds still for a tool, with closed eyes if it works on her lids, and moves again when it has gone.</summary>
    void KeepStill(VimoMakeupCategory category, bool on)
    {
        if (on == still) return;
        still = on;
        PlayCharacterAnimation(category, on);
    }

    void PlayCharacterAnimation(VimoMakeupCategory category, bool onStart)
    {
        var (lids, lashes) = (category is Eyeline or Eyeshadow, category == Eyelash);
        habits.SetEnableSwitch(!onStart);
        Girl.Animation.m_AutoSwitchEanble = !onStart || !lids && !lashes;
        if (lids) Girl.Animation.Play(onStart ? "face_close_eye" : "face_open_eye");
        else if (lashes && onStart) Girl.Animation.Play("face_stop");
        else if (lashes) Girl.Animation.SwitchAnimation();
        else if (onStart && Girl.Animation.CurrAnimData?.AnimName != "face_standby") Girl.Animation.Play("face_standby");
    }

    /// <summary>Lets her be glad of something new on her face, with stars behind her.</summary>
    void Rejoice(VimoMakeupItemData item, bool first)
    {
        if (!first) return;
        KeepStill(item.Category, false);
        var head = Girl.Head.Position;
        Joy.In(m_Controller.Tip.Object, head + new Vector3(0, 0.08f, -0.35f), 430, JoyStep.PieceDone);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
        var glad = new VXAnimationData("face_look", $"voice/player@{SoundFamily.OneOf("face_look", "face_happylook", "salon_mirror_02", "du_top")}");
        Girl.Animation.PlayList(item.Category is Eyeline or Eyeshadow ? [new("face_open_eye"), glad] : [glad]);
    }

    // ------------------------------------------------------------------ leaving

    protected override void Keep() => m_MakeupControl.Keep();

    protected override void PlayEnd()
    {
        base.PlayEnd();
        VimoAudio.StopOnTarget(m_Controller.Object);
        m_MakeupControl.Clear();
    }

    protected override void cleanCharacter()
    {
        if (Girl != null)
        {
            Girl.Dress.SetDressItemsActiveByCoverLayer(BeforeHerFace, true);
            Girl.Animation.m_AutoSwitchEanble = true;
        }
        base.cleanCharacter();
    }
}
