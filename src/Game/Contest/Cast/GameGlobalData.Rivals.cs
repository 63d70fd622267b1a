namespace Game;

// Makes the 120 rivals when the game starts for the first time: looks, clothes, country and routine come by chance.
public partial class GameGlobalData
{
    public const int RivalCount = 120;

    /// <summary>So many of them, the best ones, come from famous countries, and one from the player's own.</summary>
    public const int Best = 15;

    /// <summary>Of the eight colours of skin these are light, and those dark. The one between them may be either.</summary>
    const int LastFair = 3, FirstDark = 5;

    /// <summary>Rivals wear what one competes in: the clothes of this wardrobe and room.</summary>
    const string RivalsWardrobe = "vimo", DressingRoom = "dressup";

    static readonly (VimoMakeupCategory Kind, int Count)[] makeup =
    [
        (VimoMakeupCategory.Cheek,     10),
        (VimoMakeupCategory.Lipgloss,  16),
        (VimoMakeupCategory.Lipstick,  16),
        (VimoMakeupCategory.Painting,  10),
        (VimoMakeupCategory.Eyebrow,   16),
        (VimoMakeupCategory.Eyecolor,  12),
        (VimoMakeupCategory.Eyelash,   12),
        (VimoMakeupCategory.Eyeline,   10),
        (VimoMakeupCategory.Eyeshadow, 16),
        (VimoMakeupCategory.Grease,     8),
    ];

    /// <summary>Fills the saved list of rivals up to 120. Those who are in it already stay as they are.</summary>
    public static void InitVideoData(GameVideoRecordModel kept, VimoAssetConfigHolder wardrobe)
    {
        if (kept.RankVideoList.Count >= RivalCount) return;
        var countries = CountryJsonData.Instance;
        countries.InitSpecialCountry();
        var known = kept.RankVideoList;
        var added = new List<GameVideoData>();
        for (var i = known.Count; i < RivalCount; i++)
        {
            // None of them has dared the vault yet.
            var rival = RandomVideoData((ContestType)Chance.Range(0, 3), wardrobe);
            // The player's own country is among the famous ones, and has no name before she has chosen it.
            if (i < Best && countries.GetSpecialCountry() is { Length: > 0 } famous) rival.countryFlagImage = famous;
            added.Add(rival);
        }
        SwapFlags(added, added.Skip(Best - known.Count));
        kept.RankVideoList = [.. known, .. added.Select(rival => Quorvel.RecordJson.To(rival))];
    }

    /// <summary>A fair girl from where nearly everybody is dark swaps flags with a darker one from elsewhere. The famous flags stay where they
    /// are.</summary>
    static void SwapFlags(IEnumerable<GameVideoData> rivals, IEnumerable<GameVideoData> partners)
    {
        var fair = rivals.Where(rival => IsFair(rival) && Countrywomen.HaveDarkSkin(rival.countryFlagImage)).ToList();
        var darker = partners.Where(rival => !IsFair(rival) && !Countrywomen.HaveDarkSkin(rival.countryFlagImage) && !CountryJsonData.Famous.Contains(rival.countryFlagImage))
            .OrderByDescending(IsDark).ThenBy(_ => Chance.Value).ToList();
        foreach (var (one, other) in fair.Zip(darker))
            (one.countryFlagImage, other.countryFlagImage) = (other.countryFlagImage, one.countryFlagImage);
    }

    static bool IsFair(GameVideoData rival) => rival.m_CurCharacterData?.m_CurRoleData?.skincolor <= LastFair;
    public static bool IsDark(GameVideoData rival) => rival.m_CurCharacterData?.m_CurRoleData?.skincolor >= FirstDark;

    public static GameVideoData RandomVideoData(ContestType apparatus, VimoAssetConfigHolder wardrobe) => new()
    {
        ContestType = apparatus,
        countryFlagImage = CountryJsonData.Instance.GetRandomCountryIcon(),
        likeBase = new(),
        m_CurCharacterData = RandomCharacterData(wardrobe),
        m_CurSceneData = RandomSceneData(apparatus),
    };

    public static GameCharacterVideoData RandomCharacterData(VimoAssetConfigHolder wardrobe) => new()
    {
        m_CurRoleData = RandomRoleDB(),
        m_CurPlayerDressData = GetRandomDressData(wardrobe),
        m_CurPlayerMakeupData = GetRandomMakeUpDate(),
    };

    public static GameRoleDB RandomRoleDB() => new()
    {
        eyeball = Chance.Range(0, 12),
        eyebrow = Chance.Range(0, 16),
        skincolor = Chance.Range(0, 8),
        facesize = Chance.Range(0, 6),
        eyesize = Chance.Range(0, 6),
        nosesie = Chance.Range(0, 6),
        mouthsize = Chance.Range(0, 6),
        hairColorIndex = Chance.Range(1, 22),
    };

    static List<GameCharacterMakeupData> GetRandomMakeUpDate() =>
        [.. makeup.Select(one => new GameCharacterMakeupData { m_CurMakeupCategory = one.Kind, m_Index = Chance.Index(one.Count) })];

    /// <summary>Clothes by chance for a rival, one piece of each kind, and a haircut.</summary>
    static List<string> GetRandomDressData(VimoAssetConfigHolder wardrobe) =>
    [
        .. wardrobe.GetRoleDressHolder(RivalsWardrobe)?.GetRandomSuitItemHolders(DressingRoom, ["bottom", "sock", "dress", "accessories"], onlyOwned: false)?.Select(item => item.id) ?? [],
        .. wardrobe.GetRandomItemHolder("hair") is { } hair ? [hair.id] : (string[])[],
    ];
}
