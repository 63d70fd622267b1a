/*
 * Builds the tray of tools for each treatment, under the name in the Template attribute. Tool,
 * Spreads and Slice all go through SpaDragButton.Build and differ in what they set on the new
 * button; Plant then lays the buttons in one row. The category given to a tool counts beyond the
 * tray, for it is what Report sends out in SpaNextSignal.
 */
namespace Game;

/// <summary>What lies on the tray for each treatment.</summary>
static class SpaPlants
{
    /// <summary>
    /// The sponge or brush spreads under this name and the shower hands the same name to RinseOff,
    /// so both must use these constants.
    /// </summary>
    public const string Foam = "Spa/foam", Cream = "Spa/cream";

    const float Cell = 150;

    // Where they work, counted from the middle of their pictures.
    static readonly Vector2 top = new(0, 34), tip = new(-52, 52), star = new(-42, 42), roller = new(-26, 26), spout = new(-66, 40), middle = new(0, 0), spray = new(-58, 54);

    [Template("spa_plant/cleaner")]
    static SceneObject Cleaner() => Plant(Spreads("cleanser", top, SpaCategory.Cleanser, Foam, size: 104, thickness: 0.55f, "sound_effect/spa_01_cleanser"));

    /// <summary>
    /// When the brush is let go it looks above itself for SpaMaskControl and calls
    /// CheckFaceFinished. Without that control it would hide the tray and bring the shower, as the
    /// sponge does.
    /// </summary>
    [Template("spa_plant/mask")]
    static SceneObject Mask() => Plant(
        Spreads("mask", tip, SpaCategory.Mask, Cream, size: 118, thickness: 0.75f, "sound_effect/spa_01_cleanser"),
        Slice("1"), Slice("2")).With<SpaMaskControl>();

    [Template("spa_plant/pimple")]
    static SceneObject Pimple() => Plant(
        Tool<SpaPimpleButton>("swab", star, SpaCategory.PimpleSwab, "", SpaCharacterControl.CloseUp),
        Tool<SpaPimpleButton>("pimple", star, SpaCategory.Pimple, "", SpaCharacterControl.CloseUp));

    [Template("spa_plant/nosestrip")]
    static SceneObject Nosestrip() => Plant(Tool<SpaNosestripButton>("nosestrip", middle, SpaCategory.Nosestrip, "", SpaCharacterControl.CloseUp)).With<SpaNosestripControl>();

    [Template("spa_plant/steam")]
    static SceneObject Steam() => Plant(Tool<SpaSteamButton>("steam", spout, SpaCategory.Steam, "sound_effect/hospital_05_spray", SpaCharacterControl.AtWork));

    [Template("spa_plant/pouch")]
    static SceneObject Pouch() => Plant(Tool<SpaPouchButton>("pouch", roller, SpaCategory.Pouch, "sound_effect/spa_08_eyebags", SpaCharacterControl.CloseUp));

    [Template("spa_plant/concealer")]
    static SceneObject Concealer() => Plant(Tool<SpaConcealerButton>("concealer", middle, SpaCategory.Concealer, "sound_effect/spa_09_concealer", SpaCharacterControl.CloseUp));

    [Template("spa_plant/perfume")]
    static SceneObject Perfume() => Plant(Tool<SpaPerfumeButton>("perfume", spray, SpaCategory.Perfume, "sound_effect/spa_10_perfume", SpaCharacterControl.AtWork));

    /// <summary>Lays tools side by side on the tray. The list lets each be pulled out and takes it back.</summary>
    static SceneObject Plant(params ReadOnlySpan<SceneObject> tools)
    {
        // The negative gap lets neighbours overlap: the mask's three tools take 3 × 150 − 2 × 46 =
        // 358 of 450 units, two tools 300 − 14 = 286.
        var (width, gap) = (tools.Length * Cell, tools.Length > 2 ? -46 : -14);
        var content = new SceneObject("Content").With<Rectangle>(part => part.Size = new(width, Cell)).With<Grid>(grid =>
        {
            grid.Cell = new(Cell);
            grid.Spacing = new(gap);
            grid.Rule = GridRule.FixedRows;
            grid.Fits = true;
            grid.Align = new(0.5f);
        }).Add(tools);
        return new SceneObject("Plant").With<Rectangle>(part => part.Size = new(width, Cell)).Add(content).With<ScrollView>(view =>
        {
            view.Content = content;
            view.Vertical = view.Enabled = false;
        }).With<VimoScrollControl>();
    }

    /// <summary>
    /// The picture's name must exist in three forms: "steam" loads spa_category/spa_steam asleep,
    /// spa_category/spa_steam_xz awake and Spa/steam_held for the hand.
    /// </summary>
    static SceneObject Tool<T>(string picture, Vector2 point, SpaCategory step, string sound, float near) where T : SpaDragButton, new() => SpaDragButton.Build<T>(picture, point, tool =>
    {
        tool.m_category = step;
        tool.Sound = sound;
        tool.Near = near;
    });

    static SceneObject Spreads(string picture, Vector2 point, SpaCategory step, string what, float size, float thickness, string sound) => SpaDragButton.Build<SpaCleanserButton>(picture, point, tool =>
    {
        tool.m_category = step;
        tool.Sound = sound;
        tool.canvasMask = what;
        tool.Size = size;
        tool.Thickness = thickness;
    });

    /// <summary>
    /// Given a thing, Build shows that one picture at 150 × 0.72 = 108 units and doesn't wake it;
    /// the number goes only into the object's name.
    /// </summary>
    static SceneObject Slice(string number) => SpaDragButton.Build<SpaPasteButton>("cucumber" + number, middle, slice => slice.m_category = SpaCategory.Mask, thing: "Spa/cucumber");
}
