/*
 * Adds the brand's record model and its session start command to the context's bindings.
 */
using Game;

namespace Quorvel;

public sealed partial class GameContext
{
    partial void BindBrand()
    {
        Bind<VimoGlobalRecordModel>();
        On<NuboSessionStartSignal>().To<VimoSessionStartCommand>();
    }
}
