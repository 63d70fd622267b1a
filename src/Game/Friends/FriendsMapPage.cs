namespace Game;

/// <summary>Balloons with faces over the town's fountain: the further somebody has come, the higher she hangs.</summary>
public sealed class MapBalloons : Component, IMapImagesDisplayer
{
    const float ALevel = 26, Lowest = 46, Highest = 318, Aside = 118, Face = 74;

    /// <summary>So many find a place beside each other within the town, and so many rows below each other.</summary>
    const int InARow = 22, Rows = 3;
    const float Apart = Face * 1.25f;

    readonly Dictionary<Texture, (int Level, Vector2 Place, SceneObject Balloon)> shown = [];

    public void DisplayImageForLevel(int level, Texture image)
    {
        if (image is not Picture photograph || shown.TryGetValue(image, out var old) && old.Level == level) return;
        // She has come further.
        if (shown.Remove(image)) old.Balloon.Destroy();
        var height = Math.Min(Lowest + level * ALevel, Highest);
        // Left and right in turn, further out where somebody hangs already.
        var place = Enumerable.Range(0, InARow * Rows).Select(i => new Vector2((i % 2 * 2 - 1) * Aside * (0.5f + i % InARow / 2), height - i / InARow * Apart))
            .MaxBy(free => shown.Values.Select(other => Vector2.Distance(other.Place, free)).Append(Apart).Min());
        var fountain = new Vector2(0, Lowest - 90);
        var way = place - fountain;
        var rope = Kit.Picture("UI/white", 3, way.Length(), more: line => line.Color = Color.White.WithAlpha(0.75f)).At(-way.X / 2, -way.Y / 2);
        rope.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)));
        var face = Kit.Picture("UI/circle", Face, Face);
        face.Get<Image>()!.Sprite = Sprite.From(CharacterAvatar.CutRound(photograph));
        var balloon = new SceneObject("Balloon", rope, Kit.Picture("UI/circle", Face * 1.16f, Face * 1.16f), Kit.Picture("UI/avatar_back_sky", Face, Face), face, Kit.Picture("UI/avatar_pink", Face * 1.14f, Face * 1.14f));
        Object.Add(balloon.At(place.X, place.Y));
        // Whoever hangs further from the fountain lies behind: her rope crosses nobody's face.
        balloon.SiblingIndex = shown.Values.Count(other => Vector2.Distance(other.Place, fountain) > way.Length());
        shown[image] = (level, place, balloon);
        balloon.PopUp(0.4f);
        Tweens.Value(balloon, 0, 1, Chance.Range(2.2f, 3.2f), t => balloon.SetLocal_Y(place.Y + 7 * t)).With(Ease.InOutSine).After(0.5f).BackAndForth();
    }
}

/// <summary>The town with all friends in it.</summary>
public sealed class FriendsMapPage : PostOfficePage
{
    [Template("Friends/MapPage")]
    static SceneObject Template()
    {
        var town = TownView.BuildTown();
        TownMap.Build(town, TownHour.Of(LiveCalendar.LightFor(VimoRoot.GetInstance<GameRecordStateModel>())));
        // Lies over the houses: here a tap opens no door.
        var glass = new SceneObject("Glass").With<Rectangle>(part => part.Size = town.Rectangle!.Size).With<Image>(image => image.Alpha = 0);
        // The fountain stands a little to the right of the town's middle.
        town.Add(glass, new SceneObject("Balloons").At(45, 0).With<MapBalloons>().With<SocialMapView>());
        var page = Build<FriendsMapPage>("MapPage", _ => new SceneObject("Content", TownView.Build(town)).With<Rectangle>(part => part.Fill()));
        return page.With<Rectangle>(part => part.Fill());
    }

    /// <summary>Whether the page is offered: only friends who have a photograph and have come somewhere hang over the town.</summary>
    public static bool SomebodyIsThere => VimoRoot.GetInstance<RelationshipStateModel>().GetAllSharedState().Any(friend => friend.progress.maxLevel > 0 && friend.image?.value is { Length: > 0 });

    protected override void OnStart()
    {
        base.OnStart();
        ShowContent();
    }
}
