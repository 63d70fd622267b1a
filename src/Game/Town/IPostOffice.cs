namespace Game;

/// The door in the town to what players see of each other: post, friends, parties and teams.
public interface IPostOffice
{
    /// Builds the post box, which stands in the street. Nothing is seen of it before she is signed in to a game server.
    SceneObject BuildBox(TownHour hour);

    /// Opens the post office. This is over when she has left it.
    IEnumerator Visit();
}
