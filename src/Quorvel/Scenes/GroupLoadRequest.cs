/*
 * Makes a chain of requests look like a single one to whoever steps it. The constructor already
 * asks for the first; LoadTick steps the current one and, when that is over, notes its error and
 * moves on through ProvideNextRequest. A null current means that the chain has ended.
 */
namespace Quorvel;

/// <summary>Loads one after the other; a provider is asked only when those before have finished. It answers null when it has nothing to
/// load.</summary>
public sealed class GroupLoadRequest<T> : LoadRequest
{
    readonly IReadOnlyList<T> providers;
    readonly Func<T, LoadRequest?> provide;
    int index = -1;
    LoadRequest? current;

    public GroupLoadRequest(IReadOnlyList<T> providers, Func<T, LoadRequest?> provide)
    {
        this.providers = providers;
        this.provide = provide;
        current = ProvideNextRequest();
    }

    LoadRequest? ProvideNextRequest()
    {
        while (++index < providers.Count)
        {
            if (provide(providers[index]) is { } next) return next;
            Tell($"-ProvideNextRequest: get null request from provider [{index}], maybe already loaded, skipped ...");
        }
        Tell("-ProvideNextRequest: all requests be provided.");
        return null;
    }

    /// <summary>
    /// With four providers and the second half loaded this is (0.5 + 1) / 4 = 0.375; skipped ones
    /// count as loaded. An empty list leaves current null, so there is no division by zero.
    /// </summary>
    protected override float RequestProgress => current == null ? 1 : (current.Progress + index) / providers.Count;

    protected override bool LoadTick()
    {
        if (current == null) return true;
        if (current.MoveNext())
        {
            Tell($"->LoadTick: index [{index}] - progress [{current.Progress}]");
            return false;
        }
        Tell($"->LoadTick: finish index [{index}]: - progress [{current.Progress}], error [{current.Error}]");
        if (current.HasError) Error += $"{index}: error [{current.Error}].\n";
        current = ProvideNextRequest();
        return false;
    }

    /// <summary>A request that fails doesn't spoil the others.</summary>
    protected override bool LoadFinish()
    {
        Tell($"-LoadFinish: error [{Error}]");
        return true;
    }

    public override void Abort()
    {
        current?.Abort();
        // The next LoadTick then ends the group, and the remaining providers aren't asked.
        current = null;
    }

    static void Tell(string line) => ResourceDebug.Log(nameof(GroupLoadRequest<>) + line);
}
