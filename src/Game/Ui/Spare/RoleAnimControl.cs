namespace Game;

/// <summary>Stands on a skeleton and lets a sound be heard whenever a movement begins, or begins anew.</summary>
public sealed class RoleAnimControl : GameView
{
    SoundSource audioSource = null!;

    [Inject] VimoGlobalData globalData { get; set; } = null!;
    [Inject] RoleAnimAudioData audioData { get; set; } = null!;

    MotionPlayer Player => Object.GetOrAdd<MotionPlayer>();

    protected override void AddListeners()
    {
        base.AddListeners();
        // Code that plays a sound on her takes the skeleton's own source, so this one lies below it.
        audioSource = new SceneObject("Movement").Enter(Object).Add<SoundSource>();
        Player.Begun += PlayAnimAudio;
    }

    protected override void RemoveListeners()
    {
        if (Get<MotionPlayer>() is { } player) player.Begun -= PlayAnimAudio;
        base.RemoveListeners();
    }

    /// <summary>Plays the sound of a movement, but not in her shows, which have sounds of their own.</summary>
    void PlayAnimAudio(string animName)
    {
        if (globalData.CurSceneID == VimoSceneID.Show) return;
        audioSource.Stop();
        if (VimoSceneSwitchControl.UnderWay || !VimoAudio.IsOn) return;
        if (VimoData.GetRandomItem(audioData.GetAudioClips(Object.Parent?.Name ?? "", animName)) is not { } path) return;
        audioSource.Clip = ResourceManager.Load<SoundClip>(path);
        audioSource.Play();
    }

    public void PauseAudio(bool pause)
    {
        if (pause) audioSource.Pause();
        else audioSource.Resume();
    }
}
