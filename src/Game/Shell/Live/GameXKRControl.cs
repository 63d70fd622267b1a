namespace Game;

/// Remembers when she was here last.
public sealed class GameXKRControl : Component
{
    protected override void OnPause(bool paused)
    {
        if (paused) RecordActiveTime();
    }

    protected override void OnQuit() => RecordActiveTime();

    static void RecordActiveTime() => VimoRoot.GetInstance<GameXKRStateModel>().LastActiveTime = DateTime.Now;
}
