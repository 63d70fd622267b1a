namespace Game;

/// <summary>The door in the town to what players see of each other: post, friends, parties and teams.</summary>
public interface IPostOffice
{
    /// <summary>Builds the post box, which stands in the street. Nothing is seen of it before she is signed in to a game server.</summary>
    SceneObject BuildBox(TownHour hour);

    /// <summary>Opens the post office. This is over when she has left it.</summary>
    IEnumerator Visit();
}
