namespace Game;

/// <summary>What the game knows of the player's music: which of it may be used, and whether there is a subscription.</summary>
[Flags]
public enum GameMusicStatusFlags
{
    None                      = 0,
    LocalLibraryAuthorization = 1,
    AppleMusicAuthorization   = 2,
    AppleMusicSubscription    = 4,
    AppleMusicCountryCode     = 8,
}

/// <summary>What the player has allowed, and the songs that the game proposes.</summary>
public sealed class GameMusicData
{
    GameMusicStatusFlags m_MusicAuthorizationStatus;
    GameMusicSongListData? m_SongListData;

    /// <summary>Whose shop the songs come from.</summary>
    public string CountryCode { get; set; } = "";

    public bool HasSongList => m_SongListData != null;
    public IReadOnlyList<GameMusicSongData> SongList => m_SongListData?.songs ?? [];

    /// <summary>Reads the list of songs that the game proposes. Later calls do nothing.</summary>
    public void InitSongList(string json) => m_SongListData ??= RecordJson.From<GameMusicSongListData>(json);

    public bool ContainAuthorizationStatusFlag(GameMusicStatusFlags flag) => (m_MusicAuthorizationStatus & flag) != 0;
    public void AddAuthorizationStatusFlag(GameMusicStatusFlags flag) => m_MusicAuthorizationStatus |= flag;
    public void RemoveAuthorizationStatusFlag(GameMusicStatusFlags flag) => m_MusicAuthorizationStatus &= ~flag;

    /// <summary>Asks the machine whether something is allowed, until the answer is yes; that is remembered. `endAction` hears how it
    /// stands.</summary>
    public IEnumerator CheckMusicStatus<T>(GameMusicStatusFlags flag, Func<Promise<T>> checkFunc, Func<T, bool> match, Action<T>? resolvedAction = null, Action<bool>? endAction = null)
    {
        if (!ContainAuthorizationStatusFlag(flag))
        {
            var answer = checkFunc();
            answer.Then(value =>
            {
                Log.Info($"{nameof(GameMusicData)}->CheckMusicStatus: {flag} result : ({typeof(T).FullName}){value}");
                if (match(value)) AddAuthorizationStatusFlag(flag);
                else RemoveAuthorizationStatusFlag(flag);
                resolvedAction?.Invoke(value);
            });
            yield return Wait.Until(() => answer.Settled);
        }
        endAction?.Invoke(ContainAuthorizationStatusFlag(flag));
    }
}
