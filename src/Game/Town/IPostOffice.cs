namespace Game;

/// What players see of each other has a door in the town, too.
public interface IPostOffice
{
    /// Stands in the street. Nothing is seen of it before she is signed in to a game server.
    SceneObject BuildBox(TownHour hour);

    /// Opens, and is over when she has left it.
    IEnumerator Visit();
}
