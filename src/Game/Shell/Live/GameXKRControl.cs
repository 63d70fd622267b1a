using Quorvel;

namespace Game;

/// Remembers when she was here last.
public sealed class GameXKRControl : GameView
{
    [Inject] GameXKRStateModel xkrStateModel { get; set; } = null!;

    protected override void OnPause(bool paused)
    {
        if (paused) RecordActiveTime();
    }

    protected override void OnQuit() => RecordActiveTime();

    void RecordActiveTime() => xkrStateModel.LastActiveTime = DateTime.Now;
}
