namespace Game;

/// <summary>The film of a show: no pictures, but all that is needed to show it again. It is kept, so the names stay.</summary>
public sealed class GameVideoData
{
    /// <summary>True until it has been watched.</summary>
    public bool m_NewVideo = true;

    /// <summary>Its picture, a file in the data folder, without folder and ending.</summary>
    public string m_VideoImagePath = "";

    public GameCharacterVideoData? m_CurCharacterData;
    public GameSceneVideoData? m_CurSceneData;
    public LikesBase? likeBase;
    public string countryFlagImage = "Flags/us";
    public ContestType ContestType;

    /// <summary>What chance has decided in the routine.</summary>
    public Dictionary<string, object?> videoParamsDict = [];

    /// <summary>All files that it needs. Those of her face and hair may be other films' too.</summary>
    public IEnumerable<string> PictureNames()
    {
        var face = m_CurCharacterData?.m_CurPlayerMakeupTextureData ?? [];
        return face.Append(HairSalonRoleControl.VideoNameOf(face)).Append(m_VideoImagePath).Where(name => !string.IsNullOrEmpty(name));
    }
}

/// <summary>Who performs, and what she wears.</summary>
public sealed class GameCharacterVideoData
{
    public List<string>? m_CurPlayerDressData;

    /// <summary>What rivals have on their faces. Hers was painted, and is kept in pictures.</summary>
    public List<GameCharacterMakeupData>? m_CurPlayerMakeupData;
    public GameRoleDB? m_CurRoleData;
    public List<string> m_CurPlayerMakeupTextureData = [];
}

/// <summary>Where she performs, and what.</summary>
public sealed class GameSceneVideoData
{
    public bool m_IsSummerBeach;
    public string[]? m_CurDanceStageData;
    public List<GameSkillsData>? m_CurPlayerSkillData;
    public List<GameSceneEffectData>? m_CurPlayerEffectData;
    public bool m_havePickedSong;
    public MusicSongInfo? m_PickedSongInfo;
}

/// <summary>What was added to a show, and when: in thirtieths of a second since it began.</summary>
public sealed class GameSceneEffectData
{
    public int m_Time;
    public ContestCategory m_EffectCategory;
    public int m_Index;
}

/// <summary>What a film's fans are counted from.</summary>
public sealed class LikesBase
{
    public int baseLikeNum, baseFactore;

    /// <summary>Whole seconds since 1970.</summary>
    public string? savetime;
}
