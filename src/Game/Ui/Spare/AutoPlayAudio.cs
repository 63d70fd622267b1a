namespace Game;

/// <summary>Plays a sound as soon as its object is there.</summary>
public sealed class AutoPlayAudio : Component
{
    public string audioName = "";
    public float delayTime;
    public bool isLoop;

    protected override void OnStart() => StartRoutine(VimoWait.WaitForTime(delayTime, () => VimoAudio.PlaySound(audioName, isLoop)));
}
