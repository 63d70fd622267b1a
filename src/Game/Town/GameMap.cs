/*
 * Builds a town that scrolls sideways from a table of pictures, and enters the scene of the house
 * that is tapped. The scene's frame comes first, with an empty strip in a scroll view; initUI then
 * fills the strip row by row and collects the signs of the houses that can be entered. Those signs
 * also decide where the view starts. Houses and signs carry their own click handlers, while the
 * avatar and the corner buttons are told apart by name.
 */
using System.Globalization;
using Quorvel;

namespace Game;

/// The town: everything that there is to do has a house in it.
public sealed class GameMap : GameGenericSceneBase
{
    const float Width = 2482;

    [Inject] RequestOpenSettingsSignal openSettings { get; set; } = null!;

    SceneObject strip = null!, avatar = null!;

    [Scene("Map")]
    static IEnumerable<SceneObject> Scene()
    {
        var town = new SceneObject("Town").With<Rectangle>(part => (part.Pivot, part.Size) = (new(0.5f, 0.5f), new(Width, 768)));
        var view = new SceneObject("View").With<Rectangle>(part => part.Fill()).With<Image>(image => image.Alpha = 0)
            .With<ScrollView>(scroll => (scroll.Content, scroll.Vertical) = (town, false)).Add(town);
        var avatar = Kit.Picture("UI/avatar_back_pink").Pressable("Avatar");
        avatar.Name = "Avatar";
        yield return Kit.Screen(view,
            Kit.Corner(0, 1, avatar.At(84, -84)),
            Kit.Corner(1, 1, Kit.RoundButton("settings", "Settings").At(-70, -70), Kit.RoundButton("ranking", "rankbutton").At(-70, -180)))
            .With<GameMap>(scene => (scene.strip, scene.avatar, scene.BackSceneID) = (town, avatar, VimoSceneID.CoverPage));
    }

    protected override void initUI()
    {
        var signs = new List<SceneObject>();
        foreach (var row in Resources.Load<TextAsset>("Map/layout")!.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1)) Place(row.Trim().Split(','), signs);
        // Before all houses.
        strip.Add([.. signs]);
        strip.Rectangle!.AnchoredPosition = new(-BestView([.. signs.Select(sign => sign.LocalPosition.X)], strip.Parent!.Rectangle!.Width), 0);

        avatar.Add(Kit.Icon(gameGlobalData.GetRoleId.ToString(), 104), Kit.Picture("UI/avatar_pink"));
    }

    /// <summary>
    /// Numbers are read in invariant form, since a decimal comma would clash with the commas
    /// between cells. A frame count of 0 means a single picture without a numbered suffix.
    /// </summary>
    void Place(string[] cells, List<SceneObject> signs)
    {
        float Number(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);
        var name = cells[0];
        var x = Number(1);
        var y = Number(2);
        var width = Number(3);
        var height = Number(4);
        var layer = cells[5];
        var frames = int.Parse(cells[7]);

        var thing = Kit.Picture("Map/" + name + (frames > 0 ? "_1" : ""), width, height).At(x, y);
        thing.Name = name;
        if (frames > 0) thing.Add<Flicker>(flicker => flicker.Pictures = [.. Enumerable.Range(1, frames).Select(i => Resources.Load<Sprite>($"Map/{name}_{i}"))]);
        // The scene's name is parsed for houses only, so other rows may leave that cell empty. A
        // house whose scene isn't built remains a plain picture, without sign or click.
        if (layer == "house" && Enum.Parse<VimoSceneID>(cells[6]) is var scene && m_MainController.StartModule.IsBuilt(scene))
        {
            void Enter() => VimoMainController.EnterScene(scene);
            thing.Pressable().WhenClicked(Enter);
            var title = Kit.Label("txt_map_" + name.ToLowerInvariant(), Hue.Pink, 32, 184, 50).At(0, 2);
            signs.Add(Kit.Picture("UI/button_pink", 210, 62, 26).Add(title).At(x, y - height / 2).Pressable().WhenClicked(Enter));
        }
        strip.Add(thing);
        switch (layer)
        {
            case "cloud":
                // Wider clouds drift more slowly: one of width 200 takes 24 seconds for its 60
                // units.
                thing.MoveX(x + 60, 14 + width / 20).With(Ease.InOutSine).BackAndForth();
                break;
            case "water" when frames == 0:
                thing.GrowFrom(0.2f, 1.1f).With(Ease.InOutSine).After(Chance.Range(0f, 2f)).BackAndForth();
                break;
        }
    }

    /// The middle of the town, unless a narrow window would cut off a house that can be visited.
    static float BestView(float[] signs, float width)
    {
        const float halfASign = 125;
        // Bounds for the view's middle that keep the outermost signs inside. With signs from -200
        // to 500 and a width of 1000 they are 125 and 175, so the view moves to 125. If the bounds
        // cross, not all signs fit, and it stays at 0. Needs at least one sign.
        var (least, most) = (signs.Max() + halfASign - width / 2, signs.Min() - halfASign + width / 2);
        return least > most ? 0 : Math.Clamp(0, least, most);
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        if (!gameGlobalData.HasNewPlace) return;
        // Cleared before the popup opens, so one new place opens it only once.
        gameGlobalData.HasNewPlace = false;
        RankPopupControl.CreateRankPopup(isAutoOpen: true);
    }

    protected override void OnButtonClickWithButtonName(VimoUINormalButton button, string name)
    {
        if (name == "Avatar") VimoMainController.EnterScene(VimoSceneID.Shaping);
        if (name == "Settings") openSettings.Dispatch();
        if (name == "rankbutton") RankPopupControl.CreateRankPopup(isAutoOpen: false);
    }
}

/// Shows one picture after the other, twelve a second.
public sealed class Flicker : Component
{
    public Sprite?[] Pictures = [];

    /// <summary>
    /// Needs at least one picture, because the remainder divides by their count.
    /// </summary>
    protected override void OnUpdate() => Get<Image>()!.Sprite = Pictures[(int)(Clock.Time * 12) % Pictures.Length];
}
