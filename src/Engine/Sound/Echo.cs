namespace Engine;

/// <summary>The rest of a sound that was stopped in the middle. It fades by itself, whatever becomes of its source.</summary>
sealed class Echo(object voice, SoundClip clip, Speaker? speaker, double position, float level, bool loop, float seconds)
{
    float left = 1;

    /// <summary>False when nothing is to be heard any more.</summary>
    public bool Step(float passed)
    {
        left -= passed / seconds;
        if (left <= 0.01f || !loop && position + passed >= clip.Length)
        {
            Close();
            return false;
        }
        speaker?.SetVolume(level * left * left);
        Sounds.Tell(new(voice, clip, position, passed, level * left * left, loop));
        position += passed;
        return true;
    }

    public void Close() => speaker?.Close();
}
