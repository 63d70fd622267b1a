namespace Game;

/// Says that a button in one of the music popups was tapped, with the button's key.
public sealed class MusicButtonSignal : Signal<string>;

/// A song of her own is chosen for the show.
public sealed class MusicSuccessPlaySignal : Signal;

/// Brings the player's own music into the game, and what is known of it until the game ends.
public sealed class GameMusicModule : VimoModuleBase
{
    protected override void InitDatas()
    {
        Bind<MusicManager>();
        Bind<GameMusicData>();
    }
}
