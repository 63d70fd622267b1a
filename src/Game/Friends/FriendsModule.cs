namespace Game;

/// <summary>Brings the post into the town.</summary>
public sealed class FriendsModule : VimoModuleBase
{
    protected override void InitDatas() => StuffBindType<IPostOffice, TownPost>();
}

/// <summary>What the town knows of the post office: its post box, and how to visit it.</summary>
public sealed class TownPost : IPostOffice
{
    public SceneObject BuildBox(TownHour hour) => TownPostBox.Build(hour);

    public IEnumerator Visit()
    {
        var office = PostOffice.Open();
        while (office != null) yield return null;
    }
}
