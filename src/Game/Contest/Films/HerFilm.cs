namespace Game;

/// <summary>Keeps her show as a film from the moment in which it counts, so that it isn't lost however she leaves.</summary>
public static class HerFilm
{
    const string PictureName = "PlayerVideoDance_";

    /// <summary>Her films' pictures go to her other computer with them.</summary>
    [Travels] static PictureGroup FilmPictures() => new(PictureName + "[0-9a-f-]{36}");

    /// <summary>Writes down all from which this show can be shown again. While she bows, or her vault is seen from other sides, more may come:
    /// called again, it completes the same film.</summary>
    public static void Keep(ContestData show, VimoRoleEntity girl)
    {
        var (game, films) = (VimoRoot.GetInstance<GameGlobalData>(), VimoRoot.GetInstance<GameVideoRecordModel>());
        var before = GameRecordManage.Read(show.Film);
        var picture = before?.m_VideoImagePath ?? "";
        if (show.m_CurVideoImage is { } shot)
        {
            if (picture == "") picture = PictureName + Guid.NewGuid();
            KeptPictures.Keep(picture, shot);
        }
        var face = MakeupRoleControl.SaveRoleMakeupForVideo(girl, show.FilmedFace);
        HairSalonRoleControl.SaveRoleHairForVideo(girl, face);
        var film = RecordJson.To(new GameVideoData
        {
            m_VideoImagePath = picture,
            ContestType = show.CurContestType,
            likeBase = before?.likeBase ?? new()
            {
                baseLikeNum = Chance.Range(15, 40),
                baseFactore = Chance.Range(60, 100),
                savetime = VXTool.RecordCurTime(),
            },
            countryFlagImage = CountryJsonData.Instance.GetRecordCountryIcon(),
            videoParamsDict = show.videoParamsDict,
            m_CurCharacterData = new()
            {
                m_CurPlayerDressData = [.. girl.Dress.GetAllDressIds()],
                m_CurRoleData = game.curRoleInfos,
                m_CurPlayerMakeupTextureData = face,
            },
            m_CurSceneData = new()
            {
                m_IsSummerBeach = game.CurSceneID == VimoSceneID.SummerBeach,
                m_CurDanceStageData = show.m_CurDanceStageData,
                m_CurPlayerSkillData = show.SelectSkills,
                m_CurPlayerEffectData = show.CurPlayerEffectData,
                m_havePickedSong = show.havePickedSong,
                m_PickedSongInfo = show.pickedSongInfo,
            },
        });
        if (before != null) films.UpdateMyVideo(film, films.MyRecordVideoList.IndexOf(show.Film));
        else
        {
            films.AddMyRankVideo(film, show.CurContestType);
            films.MyNewestVideo = film;
        }
        show.Film = film;
    }
}
