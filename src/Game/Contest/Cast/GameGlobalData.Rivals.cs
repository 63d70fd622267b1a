namespace Game;

// Makes the 120 rivals when the game starts for the first time: looks, clothes, country and routine come by chance.
public partial class GameGlobalData
{
    public const int RivalCount = 120;
    const int Famous = 15;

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
        var all = kept.RankVideoList.ToList();
        for (var i = all.Count; i < RivalCount; i++)
        {
            // None of them has dared the vault yet.
            var rival = RandomVideoData((ContestType)Chance.Range(0, 3), wardrobe);
            // Her own country is among the famous ones, and has no name before she has chosen it.
            if (i < Famous && countries.GetSpecialCountry() is { Length: > 0 } famous) rival.countryFlagImage = famous;
            all.Add(Quorvel.RecordJson.To(rival));
        }
        kept.RankVideoList = all;
    }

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
        eyeball = VXRandom.Range(0, 12),
        eyebrow = VXRandom.Range(0, 16),
        skincolor = VXRandom.Range(0, 8),
        facesize = VXRandom.Range(0, 6),
        eyesize = VXRandom.Range(0, 6),
        nosesie = VXRandom.Range(0, 6),
        mouthsize = VXRandom.Range(0, 6),
        hairColorIndex = VXRandom.Range(1, 22),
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
