namespace Game;

/// <summary>Says that a button in one of the music popups was tapped, with the button's key.</summary>
public sealed class MusicButtonSignal : Signal<string>;

/// <summary>A song of her own is chosen for the show.</summary>
public sealed class MusicSuccessPlaySignal : Signal;

/// <summary>Brings the player's own music into the game, and what is known of it until the game ends.</summary>
public sealed class GameMusicModule : VimoModuleBase
{
    protected override void InitDatas()
    {
        Bind<MusicManager>();
        Bind<GameMusicData>();
    }
}
