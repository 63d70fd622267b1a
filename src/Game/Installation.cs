namespace Game;

/// <summary>The files without which there is no game. Whatever else is broken is left out, a picture here, a song there.</summary>
static class Installation
{
    /// <summary>Each throws or says false when its file can't be used.</summary>
    static readonly (string File, Func<bool> IsWhole)[] needed =
    [
        ("GameLocalization.csv",                              () => Resources.Load<TextAsset>(VimoLocalization.TableName)!.Text is var texts && texts.Contains(Sorry) && texts.Contains(LastText) && texts.EndsWith('\n')),
        ("_resources/google/config/resource_config.json",     () => RecordJson.From<ConfigData>(Resources.Load<TextAsset>("_resources/google/config/resource_config")!.Text) != null),
        ("countryjson.json",                                  () => CountryJsonData.Read().Length >= CountryJsonData.CountryRankItemCount),
        ("Map/layout.csv",                                    () => TownMap.Read().Exists(thing => thing.Scene == VimoSceneID.Contest)),
        ("asset_config/config_asset_global.json",             () => Wardrobe.AllFiles.Any()),
        ("asset_config/body_common.json",                     () => HasAllBones(Resources.Load<Model>("People/player")!)),
        ("Letters/latin.letters",                             () => GlyphSheet.Read(File.ReadAllBytes(Resources.FileOf("Letters/latin", typeof(GlyphSheet))!)).Glyphs.Count > 0),
        // Without these there would be people without a head.
        .. new[] { "player", "head", "body", "adult_player", "adult_head", "adult_body", "man_head" }.Select(part => ($"People/{part}.model", (Func<bool>)(() => Resources.Load<Model>("People/" + part) != null)))
    ];

    const string Sorry = "txt_install_again";

    /// <summary>The table of texts ends with the countries: a piece of it may end with a whole line too.</summary>
    static string LastText => CountryJsonData.TextOf(CountryJsonData.Read()[^1].Icon);

    /// <summary>In every room somebody looks for her head.</summary>
    static bool HasAllBones(Model her) =>
        VimoData.LoadFromJsonResource<VimoRoleBodyHolder>("asset_config/body_common")!.bodyBones.Values.All(name => Array.Exists(her.Skeleton, bone => bone.Name == name));

    /// <summary>All files of the wardrobe name each other: where one lacks, nobody can be dressed.</summary>
    static VimoAssetConfigHolder Wardrobe => RecordJson.From<VimoAssetConfigHolder>(Resources.Load<TextAsset>(VimoAssetControl.DEFAULT_CONFIG_FILE_PATH)!.Text);

    /// <summary>The log names what is broken.</summary>
    public static bool IsWhole()
    {
        var broken = needed.Where(file => !Try(file.IsWhole)).Select(file => file.File).ToList();
        if (broken.Count == 0) broken.AddRange(Wardrobe.AllFiles.Where(file => !file.IsWhole).Select(file => file.Path + ".json"));
        foreach (var file in broken) Log.Error($"The game can't be played without \"{file}\", which is missing or broken. It must be installed again.");
        return broken.Count == 0;

        static bool Try(Func<bool> isWhole)
        {
            try { return isWhole(); }
            catch (Exception fault)
            {
                Log.Warning(fault.Message);
                return false;
            }
        }
    }

    /// <summary>In place of the first scene.</summary>
    public static IEnumerable<SceneObject> Complaint() =>
        [new SceneObject("Camera").With<Camera>(camera => camera.Background = Color.Black), new SceneObject("Complaint").With<BrokenGame>()];

    sealed class BrokenGame : Component
    {
        protected override void OnStart()
        {
            // The texts themselves may be what is broken.
            VimoLocalization.TakeOwnCopy();
            VimoLanguageSetting.LoadLanguage();
            // And so may its letters: then it is said in English.
            if (!Resources.Exists<GlyphSheet>("Letters/" + Text.Letters.Script)) VimoLocalization.SetLanguage(VimoLocalization.DEFAULT_LANGUAGE);
            Resources.Register("Letters/latin", OwnLetters);
            StartRoutine(VimoNative.ShowAlertView("", VimoLocalization.Get(Sorry), VimoLocalization.Get("txt_ok"), Stage.Quit));
        }

        static GlyphSheet OwnLetters()
        {
            using var letters = new MemoryStream();
            typeof(Installation).Assembly.GetManifestResourceStream("letters")!.CopyTo(letters);
            return GlyphSheet.Read(letters.ToArray());
        }
    }
}
