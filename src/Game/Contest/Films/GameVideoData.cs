namespace Game;

/// The film of a show: no pictures, but all that is needed to show it again. It is kept, so the names stay.
public sealed class GameVideoData
{
    /// True until it has been watched.
    public bool m_NewVideo = true;

    /// Its picture, a file in the data folder, without folder and ending.
    public string m_VideoImagePath = "";

    public GameCharacterVideoData? m_CurCharacterData;
    public GameSceneVideoData? m_CurSceneData;
    public LikesBase? likeBase;
    public string countryFlagImage = "Flags/us";
    public ContestType ContestType;

    /// What chance has decided in the routine.
    public Dictionary<string, object?> videoParamsDict = [];

    /// All files that it needs. Those of her face and hair may be other films' too.
    public IEnumerable<string> PictureNames()
    {
        var face = m_CurCharacterData?.m_CurPlayerMakeupTextureData ?? [];
        return face.Append(HairSalonRoleControl.VideoNameOf(face)).Append(m_VideoImagePath).Where(name => !string.IsNullOrEmpty(name));
    }
}

/// Who performs, and what she wears.
public sealed class GameCharacterVideoData
{
    public List<string>? m_CurPlayerDressData;

    /// What rivals have on their faces. Hers was painted, and is kept in pictures.
    public List<GameCharacterMakeupData>? m_CurPlayerMakeupData;
    public GameRoleDB? m_CurRoleData;
    public List<string> m_CurPlayerMakeupTextureData = [];
}

/// Where she performs, and what.
public sealed class GameSceneVideoData
{
    public bool m_IsSummerBeach;
    public string[]? m_CurDanceStageData;
    public List<GameSkillsData>? m_CurPlayerSkillData;
    public List<GameSceneEffectData>? m_CurPlayerEffectData;
    public bool m_havePickedSong;
    public MusicSongInfo? m_PickedSongInfo;
}

/// What was added to a show, and when: in thirtieths of a second since it began.
public sealed class GameSceneEffectData
{
    public int m_Time;
    public ContestCategory m_EffectCategory;
    public int m_Index;
}

/// What a film's fans are counted from.
public sealed class LikesBase
{
    public int baseLikeNum, baseFactore;

    /// Whole seconds since 1970.
    public string? savetime;
}
