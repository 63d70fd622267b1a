namespace Quorvel;

/// <summary>An account of a friend's.</summary>
public sealed class SocialNetworkData
{
    public SocialNetwork type;
    public string id = "";
}

/// <summary>A friend as the game server knows her. Only the server writes these rows.</summary>
public sealed class RelationshipStateData : ISharedData
{
    public string id = "";
    public List<SocialNetworkData> socialNetworks = [];
    public string name = "";
    public ProgressStateData progress = new();
    public AssetData? image;
    public int requestCount;
    public string timeFromLastRequest = "";
    public string GetTableName() => "relationship_state";
    public string GetId() => id;

    /// <summary>Without names and pictures: the log may be sent on.</summary>
    public string ToLogString() => $"[RelationshipStateData: id={id}, socialNetworks={socialNetworks.Count}, name={name.Masked()}, progress={progress.maxLevel}, "
        + $"image={image?.value.Masked()}, requestCount={requestCount}, timeFromLastRequest={timeFromLastRequest}]";
}

/// <summary>Her friends. For a player who isn't among them the answer is null or 0.</summary>
public sealed class RelationshipStateModel(ProgressStateModel progress) : SharedStateModel<RelationshipStateData>
{
    [Inject] RelationshipsUpdateSignal relationshipsUpdateSignal { get; set; } = null!;

    public int GetFriendCount() => _sharedStateItems.Count;
    public string GetFriendName(string id) => Find(id)?.name ?? "";
    public int GetFriendMaxLevel(string id) => Find(id)?.progress.maxLevel ?? 0;
    public int GetFriendTopScore(string id) => Find(id)?.progress.topScore ?? 0;
    public string GetFriendImage(string id) => Find(id)?.image?.value ?? "";

    /// <summary>Her first account, in whatever network.</summary>
    public string GetFriendFBNetworkId(string id)
    {
        var account = Find(id)?.socialNetworks.FirstOrDefault()?.id ?? "";
        Log.Info($"Friend State {account.Masked()}");
        return account;
    }

    /// <summary>The next one to beat: just above her, or else the best of those below.</summary>
    public RelationshipStateData? GetNextFriendByScore()
    {
        var own = progress.data.topScore;
        var best = _sharedStateItems.OrderByDescending(friend => friend.progress.topScore).ToList();
        var next = best.LastOrDefault(friend => friend.progress.topScore >= own) ?? best.FirstOrDefault();
        if (next == null) Log.Info("RelationshipStateModel.GetNextFriendByScore - Could not find any friends");
        return next?.Clone();
    }

    protected override bool ValidateAfterSync()
    {
        Log.Info("Received new relationship data");
        relationshipsUpdateSignal.Dispatch();
        return true;
    }

    RelationshipStateData? Find(string id) => _sharedStateItems.Find(friend => friend.id == id);
}

/// <summary>Fetches the friends' pictures before a screen shows them.</summary>
public sealed class HandleRelationshipsUpdateCommand(RemoteImageService remoteImages, RelationshipStateModel relationships) : GameCommand
{
    public override void Execute()
    {
        logger.Log(Tag, "Updating all images");
        foreach (var friend in relationships.GetAllSharedState())
            if (friend.image?.value is { Length: > 0 } address)
            {
                logger.Log(Tag, "Adding image to cache...");
                remoteImages.getCachedWWW(address);
            }
    }
}
