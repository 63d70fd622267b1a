namespace Game;

/// The five tunes for a show. Each plays from a thing in the hall.
static class StageMusic
{
    [Template("Contest_Scene/audio_001")] static SceneObject First() => Tune(1);
    [Template("Contest_Scene/audio_002")] static SceneObject Second() => Tune(2);
    [Template("Contest_Scene/audio_003")] static SceneObject Third() => Tune(3);
    [Template("Contest_Scene/audio_004")] static SceneObject Fourth() => Tune(4);
    [Template("Contest_Scene/audio_005")] static SceneObject Fifth() => Tune(5);

    /// Null for pieces of the hall that aren't heard.
    public static string? ClipOf(string template) => template.LastIndexOf("audio_0", StringComparison.Ordinal) is >= 0 and var at ? $"dance_{template[(at + 7)..]}" : null;

    static SceneObject Tune(int number) => new SceneObject($"audio_{number:D3}").With<SoundSource>(source =>
    {
        source.Group = SoundGroup.Music;
        source.Loop = true;
        source.KeepsTime = true;
        source.Clip = Resources.Load<SoundClip>($"Sounds/bgm/dance_{number:00}");
    });
}
