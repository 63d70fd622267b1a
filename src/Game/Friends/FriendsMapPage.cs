namespace Game;

/// Balloons with faces over the town's fountain: the further somebody has come, the higher she hangs.
public sealed class MapBalloons : Component, IMapImagesDisplayer
{
    const float ALevel = 26, Lowest = 46, Highest = 318, Aside = 118, Face = 74;

    readonly Dictionary<Texture, SceneObject> shown = [];

    public void DisplayImageForLevel(int level, Texture image)
    {
        if (image is not Picture photograph || shown.ContainsKey(image)) return;
        var height = Math.Min(Lowest + level * ALevel, Highest);
        var side = shown.Count % 2 == 0 ? -1 : 1;
        // Who hangs at the same height as somebody else moves further out.
        var crowd = shown.Values.Count(other => MathF.Abs(other.LocalPosition.Y - height) < Face * 1.2f && MathF.Sign(other.LocalPosition.X) == side);
        var face = Kit.Picture("UI/circle", Face, Face);
        face.Get<Image>()!.Sprite = Sprite.From(CharacterAvatar.CutRound(photograph));
        face.Rectangle!.Size = new(Face);
        var balloon = new SceneObject("Balloon", Kit.Picture("UI/circle", Face * 1.16f, Face * 1.16f), Kit.Picture("UI/avatar_back_sky", Face, Face), face, Kit.Picture("UI/avatar_pink", Face * 1.14f, Face * 1.14f));
        balloon.At(side * (Aside * (0.5f + crowd)), height);
        shown[image] = balloon;
        Object.Add(balloon);
        balloon.PopUp(0.4f);
        Tweens.Value(balloon, 0, 1, Chance.Range(2.2f, 3.2f), t => balloon.SetLocal_Y(height + 9 * t)).With(Ease.InOutSine).After(0.5f).BackAndForth();
    }
}

/// The town with all friends in it.
public sealed class FriendsMapPage : PostOfficePage
{
    [Template("Friends/MapPage")]
    static SceneObject Template()
    {
        var town = TownView.BuildTown();
        TownMap.Build(town);
        // Here nobody goes through a door.
        var glass = new SceneObject("Glass").With<Rectangle>(part => part.Size = town.Rectangle!.Size).With<Image>(image => image.Alpha = 0);
        town.Add(glass, new SceneObject("Balloons").With<MapBalloons>().With<SocialMapView>());
        var page = Build<FriendsMapPage>("MapPage", new SceneObject("Content", TownView.Build(town)).With<Rectangle>(part => part.Fill()));
        return page.With<Rectangle>(part => part.Fill());
    }

    protected override void OnStart()
    {
        base.OnStart();
        ShowContent();
    }
}
