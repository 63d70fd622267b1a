using Game.Places;

namespace Game;

// Who performs in a film, where, and the sound of it.
public sealed partial class GameRecordManage
{
    /// <summary>In the town films are built so far aside: the middle of the world is taken.</summary>
    const float Aside = -500;

    VimoRoleEntity? m_RecordRole;
    ICoreLogic? m_CoreLogic;
    SceneObject? m_MusicObject, place, herScreens;
    Camera? m_RecordLastCamera;
    bool ownPaint;

    void Build(GameVideoData film)
    {
        m_VideoRoot.Active = true;
        m_VideoRoot.LocalPosition = new(IsInContest ? 0 : Aside, 0, 0);
        m_RecordLastCamera = GameCameraAniControl.mainCamera;
        GameCameraAniControl.mainCamera = m_RecordCamera;
        var hall = BuildHall(film);
        BringPerformer(film);
        m_CoreLogic = (Apparatus.Of(film.ContestType) ?? Apparatus.Floor).Player(Object);
        m_CoreLogic.Lanch(new()
        {
            CurRole = m_RecordRole!,
            ContestData = contestData,
            CameraAnimRoot = m_CameraAnimRoot,
            StageParent = hall,
            Tune = m_MusicObject?.Get<SoundSource>()?.Clip?.Name,
        });
        m_CoreLogic.PlaceStage();
        if (hall.GetBelow<Lamps>(inactive: true) is { } lamps) lamps.GoOn(m_RecordRole!.Object, atOnce: true, seenBy: m_RecordCamera);
    }

    /// <summary>In a contest she performs in the hall that is there, to her own tune.</summary>
    SceneObject BuildHall(GameVideoData film)
    {
        var pieces = film.m_CurSceneData?.m_CurDanceStageData ?? [];
        foreach (var tune in pieces.Where(IsTune)) m_MusicObject = VimoLoad.Instantiate(tune, m_StageRoot)?.GetBelow<SoundSource>(inactive: true)?.Object;
        contestData.videoParamsDict.Clear();
        foreach (var (name, choice) in film.videoParamsDict) contestData.videoParamsDict[name] = choice;
        if (IsInContest)
        {
            // The hall's large screens show the player. Everybody sees that, but not the film.
            herScreens = HallScreen.In(contestData.StageParent!);
            if (herScreens != null) herScreens.SetLayerOfAll(GuestsLayer);
            return contestData.StageParent!;
        }

        var hall = HallOf(film, m_StageRoot);
        contestData.PropAnimator = hall.Children.Select(piece => HallPieces.PropOf(piece, film.ContestType)).FirstOrDefault(prop => prop != null);
        return hall;
    }

    /// <summary>The hall of a film, as it was that day.</summary>
    public static SceneObject HallOf(GameVideoData film, SceneObject home)
    {
        var pieces = (film.m_CurSceneData?.m_CurDanceStageData ?? []).Where(piece => !IsTune(piece)).ToList();
        var atTheBeach = film.m_CurSceneData is { m_IsSummerBeach: true };
        // Some films don't say what the hall looked like.
        var hall = pieces.Count == 0 ? atTheBeach ? BeachArena.Whole() : GymHall.Whole() : atTheBeach ? BeachArena.Empty() : GymHall.Empty();
        home.Add(hall);
        foreach (var piece in pieces) VimoLoad.Instantiate(BeachArena.PieceIn(hall, piece), hall);
        foreach (var flag in hall.Subtree().Where(thing => thing.Name == "flag_001")) Wave(flag, film.countryFlagImage);
        return hall;
    }

    static bool IsTune(string piece) => piece.Contains("audio_00", StringComparison.Ordinal);

    static void Wave(SceneObject flag, string country)
    {
        var icon = Chance.Happens(0.5f) ? country : CountryJsonData.Instance.GetRandomCountryIcon();
        if (flag.Get<MeshRenderer>()?.Material is { } cloth && ResourceManager.Load<Picture>(icon) is { } picture) cloth.MainTexture = picture;
    }

    void BringPerformer(GameVideoData film)
    {
        place = new SceneObject("Performer") { Layer = PerformersLayer }.Enter(m_VideoRoot);
        var girl = m_RecordRole = roleControl.CreateTempRole(GameGlobalData.GetRoleConfigID(GameRoleID.Ava), "RecordCharacter", place, recordDress: false)!;
        girl.Animation.m_AutoSwitchEanble = false;
        girl.Animation.m_SoundEnable = false;
        var looks = film.m_CurCharacterData ?? new();
        ownPaint = looks.m_CurPlayerMakeupTextureData.Count > 0;
        if (!ownPaint) Rivals.Instance.Dress(girl, film);
        else
        {
            foreach (var item in looks.m_CurPlayerDressData ?? []) girl.Dress.AddDressItem(item);
            shapingData.SetRoleData(girl, looks.m_CurRoleData ?? new());
            ShapingRoleData.SetCountryFlag(girl, film.countryFlagImage);
            MakeupRoleControl.DealRoleMakeup(girl, looks.m_CurPlayerMakeupTextureData);
            HairSalonRoleControl.DealFilmedHair(girl, looks.m_CurPlayerMakeupTextureData);
            // Her hands aren't kept with the film, but as long as she is there they are known.
            if (IsInContest && roleControl.CurRole is { } herself) DoneHands.Copy(herself, girl);
        }
        if (gameGlobalData.CurSceneID == VimoSceneID.SummerBeach) Rivals.DressForTheBeach(girl, Rivals.SummerSuits[Chance.Index(Rivals.SummerSuits.Length)]);
        girl.Dress.SetDressItemsActiveByCategory("top", false);
        girl.Object.SetLayerOfAll(PerformersLayer);
        if (Apparatus.Of(film.ContestType) is { HasSteps: true }) FootSoundControl.Under(girl, contestData, onBeam: film.ContestType == ContestType.BalanceBeam, place);
    }

    void TakeAway()
    {
        GameCameraAniControl.ClearCameraAnim();
        (GameCameraAniControl.mainCamera, GameCameraAniControl.Star) = (m_RecordLastCamera, null);
        m_RecordLastCamera = null;
        ClearEffects();
        m_CoreLogic?.DestroySelf();
        m_CoreLogic = null;
        // Pictures that were read for this film alone.
        if (m_RecordRole is { Destroyed: false } girl && ownPaint)
        {
            HairSalonRoleControl.DestroyHairTexture(girl);
            MakeupRoleControl.DestroyMakeupTexture(girl);
        }
        if (place != null) place.Destroy();
        m_RecordRole = null;
        m_MusicObject = null;
        foreach (var thing in m_StageRoot.Children.ToList()) thing.Destroy();
        if (herScreens != null) herScreens.SetLayerOfAll(herScreens.Parent!.Layer);
        herScreens = null;
        if (!IsInContest) contestData.PropAnimator = null;
    }

    // ------------------------------------------------------------------ sound

    /// <summary>The song of her own to which she danced is heard, and not the hall's tune.</summary>
    bool herSong;

    /// <summary>Another computer may have sent the film: where her song can't be played, she has the hall's tune.</summary>
    void PlayMusic()
    {
        var song = m_RecordVideoData?.m_CurSceneData is { m_havePickedSong: true } show ? show.m_PickedSongInfo : null;
        herSong = song != null && VimoAudio.IsOn && musicManager.MusicIsAppleMusicAvailable() && (!song.IsSongFromAppleMusic || networkCheck.HasInternetConnection());
        if (herSong)
        {
            musicManager.MusicPlayBySongInfo(song!);
            musicManager.MusicSetLoop(true);
            return;
        }
        if (m_MusicObject == null) return;
        VimoAudio.StopTargetSound(m_MusicObject);
        VimoAudio.PlayTargetSound(m_MusicObject, loop: true);
    }

    void BeQuiet()
    {
        if (herSong) musicManager.MusicPause();
        herSong = false;
        if (m_MusicObject != null) VimoAudio.PauseOnTarget(m_MusicObject, true);
        VimoAudio.StopSound();
        m_CoreLogic?.StopCoreSound();
    }
}
