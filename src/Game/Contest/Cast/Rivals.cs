namespace Game;

/// <summary>The girls on the boards. Whoever shows one of them, in a list, on the podium or in a film, asks here by her number and
/// meets the same girl.</summary>
public sealed class Rivals
{
    /// <summary>One girl in so many has dyed her hair.</summary>
    const int EveryDyed = 13;

    /// <summary>Dyes that look as if she were born fair. Where hair is dark nobody has them.</summary>
    static readonly int[] fairDyes = [1, 4, 18, 19];

    /// <summary>The first so many brows look friendly. The others slant, and a girl who looks up seems to frown.</summary>
    const int FriendlyBrows = 10;

    const float HeadGrows = 0.3f;

    [Inject] GameVideoRecordModel kept { get; set; } = null!;
    [Inject] ShapingRoleData shaping { get; set; } = null!;

    readonly Dictionary<int, GameVideoData> known = [];

    /// <summary>The list from which `known` was read. Another saved game has another list.</summary>
    List<string>? read;

    public static Rivals Instance => VimoRoot.GetInstance<Rivals>();

    /// <summary>Makes the 120 rivals when the game starts for the first time. Later calls do nothing.</summary>
    public void Meet()
    {
        // Soon after the start the wardrobe isn't there yet: a later call makes them.
        if (kept.RankVideoList.Count < GameGlobalData.RivalCount && VimoRoot.GetInstance<VimoAssetControl>().ConfigHolder is { } wardrobe) GameGlobalData.InitVideoData(kept, wardrobe);
    }

    public GameVideoData Of(int number)
    {
        Meet();
        var texts = kept.RankVideoList;
        if (texts != read) known.Clear();
        read = texts;
        return known.TryGetValue(number, out var rival) ? rival : known[number] = texts.Count == 0 ? new() : Read(texts[Math.Abs(number) % texts.Count]);
    }

    static GameVideoData Read(string text)
    {
        try
        {
            return RecordJson.From<GameVideoData>(text);
        }
        catch (System.Text.Json.JsonException)
        {
            Log.Warning("A rival could not be read; somebody else comes for her.");
            return new();
        }
    }

    /// <summary>What rivals wear on the beach.</summary>
    public static readonly string[] SummerSuits = ["summer_002_001", "summer_003_001", "summer_004_001"];

    /// <summary>Dresses a rival for the beach: a summer suit, no jacket and bare feet.</summary>
    public static void DressForTheBeach(VimoRoleEntity girl, string suit)
    {
        girl.Dress.AddDressItem(suit);
        girl.Dress.SetDressItemsActiveByCategory("top", false);
        girl.Dress.SetDressItemsActiveByCoverLayer(VimoDressCoverLayer.Bottom_Shoes, false);
    }

    public string FlagOf(int number) => Of(number).countryFlagImage;

    /// <summary>Called when the player has chosen her country for the first time: now one of the best comes from there.</summary>
    public void OnFirstCountry()
    {
        var best = Enumerable.Range(0, GameGlobalData.Best).Select(Of).ToList();
        var famous = CountryJsonData.Famous.ToList();
        var guest = best.FindIndex(rival => !famous.Remove(rival.countryFlagImage));
        var flag = CountryJsonData.OneMore;
        if (Countrywomen.HaveDarkSkin(flag) && best.FindAll(GameGlobalData.IsDark) is { Count: > 0 } dark)
        {
            var hers = best.IndexOf(dark[Chance.Index(dark.Count)]);
            GiveFlag(guest, FlagOf(hers));
            guest = hers;
        }
        GiveFlag(guest, flag);
    }

    void GiveFlag(int number, string flag)
    {
        var rival = Of(number);
        rival.countryFlagImage = flag;
        Keep(number, rival);
    }

    /// <summary>A film of that rival on an apparatus, with a routine by chance.</summary>
    public GameVideoData Film(int number, ContestType apparatus) => new()
    {
        ContestType = apparatus,
        countryFlagImage = FlagOf(number),
        likeBase = new(),
        m_CurCharacterData = Of(number).m_CurCharacterData,
        m_CurSceneData = GameGlobalData.RandomSceneData(apparatus),
    };

    /// <summary>A short code of her looks for the name of her photograph. Nobody else who ever had this number has the same.</summary>
    public string MarkOf(int number) => $"{Sum.Of(System.Text.Encoding.UTF8.GetBytes(RecordJson.To(Of(number).m_CurCharacterData))):x}";

    /// <summary>Keeps a rival's film when it has changed: the player has watched it.</summary>
    public void Keep(int number, GameVideoData rival)
    {
        known[number] = rival;
        if (kept.RankVideoList.Count > 0) kept.UpDateRankVideo(RecordJson.To(rival), Math.Abs(number) % kept.RankVideoList.Count);
    }

    /// <summary>Brings a rival in her country's colours, doing what she does in such a moment. The caller takes her away again.</summary>
    public VimoRoleEntity Bring(int number, SceneObject? parent = null, RivalMoment moment = RivalMoment.Stand)
    {
        var girl = VimoRoot.GetInstance<VimoRoleControl>().CreateTempRole(GameGlobalData.GetRoleConfigID(GameRoleID.Ava), $"Rival {number}", parent, recordDress: false)!;
        Dress(girl, Of(number));
        Grow(girl, Tempers.Of(number).Height, Tempers.BreadthOf(number));
        girl.Animation.SetAnimatorController("ContestTempRoleAnimator");
        girl.Animation.m_SoundEnable = false;
        girl.Animation.m_AutoSwitchEanble = false;
        girl.Animation.m_CrossEnable = true;
        Do(girl, number, moment);
        return girl;
    }

    static void Grow(VimoRoleEntity girl, float height, float breadth)
    {
        var size = new Vector3(height * breadth, height, height * breadth);
        girl.Object.LocalScale = size;
        // Tall or broad girls have no larger heads.
        girl.Head.LocalScale = new Vector3(MathF.Pow(height, HeadGrows)) / size;
    }

    /// <summary>Makes a girl look as the rival's record says; the strongest also wear what only they have. Her shape stays as it is: whoever
    /// performs must fit beam, bars and table.</summary>
    public void Dress(VimoRoleEntity girl, GameVideoData rival)
    {
        var looks = rival.m_CurCharacterData ?? new();
        var face = GameGlobalData.SetRoleDb(new(), looks.m_CurRoleData ?? new());
        var dark = Countrywomen.HaveDarkHair(rival.countryFlagImage);
        face.eyeball = NaturalHair.Eyes(face, dark);
        face.eyebrow %= FriendlyBrows;
        var number = known.FirstOrDefault(one => ReferenceEquals(one.Value.m_CurCharacterData, looks), new(-1, rival)).Key;
        var mark = number < 0 ? "" : Tempers.Of(number).Mark;
        foreach (var item in looks.m_CurPlayerDressData ?? []) girl.Dress.AddDressItem(item);
        if (mark != "") girl.Dress.AddDressItem(mark);
        shaping.SetRoleData(girl, face);
        ShapingRoleData.SetAllMakeupData(girl, VimoRoot.Context?.Find<IVimoMakeupData>(), FreshFaces.Choose(looks.m_CurPlayerMakeupData ?? []));
        var dyed = number > 0 && number % EveryDyed == 0 && !(dark && fairDyes.Contains(face.hairColorIndex));
        if (!dyed) NaturalHair.Grow(girl, face, dark);
        TeamColors.Dye(girl, rival.countryFlagImage);
        ShapingRoleData.SetCountryFlag(girl, rival.countryFlagImage);
    }

    /// <summary>Has a rival stand, cheer or lose, each in her own temper. Who loses claps with the others after a while.</summary>
    public static void Do(VimoRoleEntity girl, int number, RivalMoment moment)
    {
        var name = $"rival_{moment}_{Tempers.Of(number).Temper}".ToLowerInvariant();
        if (moment == RivalMoment.Lose) girl.Animation.PlayList([new(name), new("rival_cheer_warm", wrapMode: WrapMode.Loop)]);
        else girl.Animation.Play(new VXAnimationData(name, wrapMode: WrapMode.Loop));
    }
}
