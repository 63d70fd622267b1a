/*
 * Completes the context's partial method by binding `IRewardedAds` to `ShortVideo`.
 */
using Game;

namespace Quorvel;

public sealed partial class MainContext
{
    partial void BindPublishingInterface() => Bind<IRewardedAds>().To<ShortVideo>();
}
