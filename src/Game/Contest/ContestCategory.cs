namespace Game;

/// <summary>What she can choose for her hall, and from 10 on what she can add while she performs.
/// Saved films keep these numbers; what is new comes last.</summary>
public enum ContestCategory
{
    None = 0, Wall = 1, Decorate = 2, Floor = 3, Roof = 4, Music = 5,
    BodyEffect = 10, SceneEffect = 11, SceneLight = 12, Interactive = 13
}

/// <summary>Where the things of each category are found. They are counted from 1.</summary>
public static class PartyCategoryExtensions
{
    public static int GetCount(this ContestCategory category) => category switch
    {
        ContestCategory.Wall or ContestCategory.Decorate or ContestCategory.Floor or ContestCategory.Roof => 4,
        ContestCategory.Music => 5,
        ContestCategory.BodyEffect or ContestCategory.SceneLight => 3,
        ContestCategory.SceneEffect => 4,
        ContestCategory.Interactive => 2,
        _ => 0,
    };

    /// <summary>The template of the thing itself; nothing under her feet lights up on the vault.</summary>
    public static string GetItemScenePrefabsName(this ContestCategory category, int index, ContestType type)
    {
        var path = category switch
        {
            ContestCategory.Wall        => "Contest_Scene/gym_wall",
            ContestCategory.Decorate    => "Contest_Scene/gym_ornament",
            ContestCategory.Floor       => "Contest_Scene/gym_stage",
            ContestCategory.Roof        => "Contest_Scene/gym_roof",
            ContestCategory.Music       => "Contest_Scene/audio",
            ContestCategory.BodyEffect  => "DanceEffect/Character_Effect",
            ContestCategory.SceneEffect => "DanceEffect/scene_effect",
            ContestCategory.Interactive => "DanceEffect/Viewer_Effect",
            ContestCategory.SceneLight  => Apparatus.Of(type)?.FootLights ?? "",
            _ => "",
        };
        return path == "" ? "" : $"{path}_{index:D3}";
    }

    public static string GetItemSpritePath(this ContestCategory category, int index, ContestType type)
    {
        var path = category switch
        {
            ContestCategory.Wall     => "sprite/stage/ico_fence",
            ContestCategory.Decorate => "sprite/stage/ico_ornament",
            ContestCategory.Roof     => "sprite/stage/ico_scene",
            ContestCategory.Music    => "sprite/stage/ico_music",
            ContestCategory.Floor    => Apparatus.Of(type)?.Piece ?? "",
            _ => "",
        };
        return $"{path}_{index:D3}";
    }

    public static string GetCategorySpritePath(this ContestCategory category, bool selected) => category switch
    {
        ContestCategory.Wall     => "sprite/category/ico_scene",
        ContestCategory.Decorate => "sprite/category/ico_ornament",
        ContestCategory.Floor    => "sprite/category/ico_stage",
        ContestCategory.Roof     => "sprite/category/ico_light",
        ContestCategory.Music    => "sprite/category/ico_bgm",
        _                        => "",
    } + (selected ? "_focus" : "");

    public static string GetName(this ContestCategory category) => "dance_" + category;

    /// <summary>The name of the button for such a thing. The publisher hears it when she taps.</summary>
    public static string GetRVKey(this ContestCategory category, int index) => $"_{category}_{index:D3}";

    /// <summary>Hands and feet have one effect at a time; all others can be there together, each once.</summary>
    public static bool TakesTurns(this ContestCategory category) => category is ContestCategory.BodyEffect or ContestCategory.SceneLight;

    /// <summary>The name under which an effect runs. Effects that can't be there together share one.</summary>
    public static string GetEffectKey(this ContestCategory category, int index) => category switch
    {
        ContestCategory.BodyEffect => "handEffect",
        ContestCategory.SceneLight => "footEffect",
        _                          => $"effect_{(int)category}_{index}",
    };

    public static string GetTexturePath(this ContestCategory category) => "";

    public static GridInfo GetGridInfo(this ContestCategory category) => category switch
    {
        ContestCategory.Wall or ContestCategory.Decorate or ContestCategory.Floor or ContestCategory.Roof => new(new(25, 0, 50, 50), new(122, 129), new(0, 60)),
        ContestCategory.Music => new(new(25, 0, 25, 25), new(107, 129), new(0, 20)),
        _ => new(new(0, 0, 25, 25), new(200, 60), new(0, 40)),
    };
}
