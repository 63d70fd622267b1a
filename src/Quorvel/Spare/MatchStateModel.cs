/*
 * Runs a match from start to end and holds its state: players, level, seed, score and progress.
 * The StartMatch variants end in one private method that replaces the match data, seeds the random
 * generator and signals the start. During play, score, experience and progress collect on Player.
 * EndMatch then passes them to the overall progress, keeps the level's best result, signals the
 * end and saves.
 */
namespace Quorvel;

public sealed partial class MatchStateModel
{
    /// <summary>
    /// These two values mean that no choice was made, so a caller passing seed -1 gets a random
    /// seed, and level -1 gives a match without a level.
    /// </summary>
    const int AnySeed = -1;
    const string NoLevel = "-1";

    [Inject] MatchStartSignal matchStartSignal { get; set; } = null!;
    [Inject] MatchEndSignal matchEndSignal { get; set; } = null!;
    [Inject(Optional = true)] ILevelReporter? reporter { get; set; }
    [Inject(Optional = true)] ISyncService? syncService { get; set; }

    Random random = new();
    Enum? leadingProgress;

    public MatchStatus MatchStatus => Player.matchStatus;

    /// <summary>What decides whether a match was better than the best one so far.</summary>
    public void SetLeadingProgressType(Enum progressType) => leadingProgress = progressType;

    public void StartMatch() => StartMatchWithSeed(AnySeed);
    public void StartMatchWithSeed(int seed) => StartMatchInLevelWithSeed(seed, NoLevel);
    public void StartMatchInLevel(int levelConfigId) => StartMatchInLevel($"{levelConfigId}");
    public void StartMatchInLevel(string levelConfigId) => StartMatchInLevelWithSeed(AnySeed, levelConfigId);

    void StartMatchInLevelWithSeed(int seed, string levelConfigId)
    {
        // This only logs: the match under way is still replaced by the new one.
        if (MatchStatus == MatchStatus.Playing)
            Log.Error($"MatchStateModel: Starting a match when the current match status is {MatchStatus}, StartMatch was called multiple times without calling EndMatch");
        _data.playersMatchData = [new() { itemsInUse = inventory.GetItemsInUse().ConvertAll(item => item.Clone()), playerProfile = social.GetState(), matchStatus = MatchStatus.Playing }];
        _data.levelMatchData = new() { levelConfigId = levelConfigId == NoLevel ? null : levelConfigId };
        // The seed is written into levelMatchData, so this has to follow the line that replaces
        // it.
        SetMatchSeed(seed == AnySeed ? Random.Shared.Next() : seed);
        matchStartSignal.Dispatch(GetState());
    }

    public void EndMatch(MatchStatus matchStatus)
    {
        var player = Player;
        if (player.matchStatus is not (MatchStatus.Playing or MatchStatus.Pause))
        {
            Log.Error("Tried to end a match when status isnt Playing or Paused, make sure a match has been started.");
            return;
        }
        player.matchStatus = matchStatus;
        var (level, won) = (_data.levelMatchData.levelConfigId ?? "", matchStatus == MatchStatus.Won);
        var isNumber = int.TryParse(level, out var number);
        // Reported before the records below change, so the tests on the level's score and the
        // highest level still see the state before this match. Without a reporter the arguments
        // aren't evaluated either.
        reporter?.LevelReport(level, won, levels.GetLevel(level).score == 0, won && progressState.GetMaxLevel() < number, player.score);

        if (isNumber && won) progressState.ReportLevel(number);
        progressState.ReportScore(player.score, notifyOnTopScore: true);
        progressState.IncreaseXp(player.xpGained);
        foreach (var progress in player.progress) progressState.IncreaseProgress(progress);
        if (level != "") KeepBest(level, player);

        // Listeners are told after progress and the level record are updated, so they can read the
        // new values.
        matchEndSignal.Dispatch();
        if (SyncDataOnMatchEnd) syncService?.SyncData();
        Save();
    }

    /// <summary>
    /// The leading progress decides first and the score breaks ties; without a leading type the
    /// score alone decides. An equal score replaces the record: with 50 stored, 50 overwrites it
    /// and 49 doesn't. The match status plays no part, so a lost match can become the record.
    /// </summary>
    void KeepBest(string level, PlayerMatchData player)
    {
        var record = levels.GetLevel(level);
        var better = leadingProgress == null ? 0 : GetProgress(leadingProgress).value.CompareTo(levels.GetLevelProgress(level, leadingProgress).value);
        if (better < 0 || better == 0 && player.score < record.score) return;
        var now = player.Clone();
        record.score = now.score;
        record.xpGained = now.xpGained;
        record.itemsInUse = now.itemsInUse;
        record.status = now.matchStatus;
        record.progress = now.progress;
        record.properties = now.properties;
        record.currenciesEarned = now.currenciesEarned;
        levels.SetLevel(record);
    }

    public GameElementData GetProgress(Enum key) => Player.progress.Find(progress => progress.key == key.ToString())?.Clone() ?? GameElementData.CreateState(key.ToString(), 0);
    public bool IncreaseProgress(Enum key, int value) => SetProgress(key, GetProgress(key).value + value, setOnlyIfHigher: false);

    /// <summary>
    /// False only when the value is refused for being lower; an equal value is written, and a
    /// missing key is added whatever the value.
    /// </summary>
    public bool SetProgress(Enum key, int value, bool setOnlyIfHigher)
    {
        var index = Player.progress.GetIndex(key.ToString());
        if (index >= 0 && setOnlyIfHigher && value < Player.progress[index].value) return false;
        var progress = GameElementData.CreateState(key.ToString(), value);
        if (index < 0) Player.progress.Add(progress);
        else Player.progress[index] = progress;
        return true;
    }

    public bool IncreaseScore(int score) => SetScore(Player.score + score);

    public bool IncreaseXp(int deltaXp)
    {
        Player.xpGained += deltaXp;
        return true;
    }

    /// <summary>She gets the money at once, however the match ends.</summary>
    public bool IncreaseCurrencyEarned(Enum key, int value)
    {
        var earned = GameElementData.CreateCurrency(key, value);
        currencies.IncreaseCurrency(earned);
        Player.currenciesEarned.Increase(earned);
        return true;
    }

    public string? GetLevel() => _data.levelMatchData.levelConfigId;
    public LevelMatchData GetLevelData() => _data.levelMatchData.Clone();
    public List<PlayerMatchData> GetPlayers() => _data.playersMatchData.ConvertAll(player => player.Clone());

    /// <summary>Takes the place of the player with the same name.</summary>
    public bool SetPlayer(PlayerMatchData player)
    {
        var index = _data.playersMatchData.FindIndex(other => other.playerProfile.playerId == player.playerProfile.playerId);
        // The caller's object itself is stored; an unknown player isn't added.
        if (index >= 0) _data.playersMatchData[index] = player;
        return index >= 0;
    }

    public int MatchSeed => _data.levelMatchData.seed;

    /// <summary>The same seed plays the same way again.</summary>
    public bool SetMatchSeed(int seed)
    {
        _data.levelMatchData.seed = seed;
        // A new generator restarts the sequence, also when the same seed is set again during a
        // match.
        random = new(seed);
        return true;
    }

    public float GetRandValue() => (float)random.NextDouble();
    /// <summary>
    /// Floor rounds down for negative results too: with -3 and 0 a draw of 0.5 gives -1.5 and so
    /// -2, where a plain cast would give -1.
    /// </summary>
    public int GetRandValue(int min, int max) => (int)MathF.Floor((float)(random.NextDouble() * (max - min) + min));
    public float GetRandValue(float min, float max) => (float)(random.NextDouble() * (max - min) + min);
}
