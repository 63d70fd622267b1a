namespace Quorvel;

/// <summary>A clip and its player.</summary>
public readonly record struct VimoAnimState(ClipPlayer Player, Clip Clip)
{
    public float Length => Clip.Length;
    public float Time => Player.Current == Clip.Name ? Player.Time : 0;
    public float NormalizedTime => Length > 0 ? Time / Length : 0;
}

/// <summary>Without a name the first clip is meant. A player without such a clip does nothing, and answers 0.</summary>
public static class VimoAnimationExtensions
{
    public static VimoAnimState? GetAnimState(this ClipPlayer anim, string? clipName = null) =>
        (clipName == null ? anim.Clips.FirstOrDefault() : anim.Clips.Find(clip => clip.Name == clipName)) is { } clip ? new(anim, clip) : null;

    public static void AddClips(this ClipPlayer anim, ClipPlayer originAnim, params IEnumerable<string> animNames)
    {
        foreach (var name in animNames)
            if (originAnim.GetAnimState(name) is { } state) anim.Add(state.Clip);
    }

    /// <summary>Backwards it begins at its end. Hands back the clip's length.</summary>
    public static float Play(this ClipPlayer anim, string? clipName, bool forward) => Begin(anim, clipName, forward, state => forward ? 0 : state.Length);

    /// <summary>Goes on from where it is, at most from its end.</summary>
    public static float PlayWithBreakpoint(this ClipPlayer anim, string? clipName = null, bool forward = true) =>
        Begin(anim, clipName, forward, state => state.Length * Math.Min(state.NormalizedTime, 1));

    static float Begin(ClipPlayer anim, string? clipName, bool forward, Func<VimoAnimState, float> from)
    {
        if (anim.GetAnimState(clipName) is not { } state) return 0;
        var start = from(state);
        anim.Play(state.Clip.Name);
        if (!forward) anim.Speed = -anim.Speed;
        anim.Time = start;
        return state.Length;
    }

    /// <summary>Stands as in that moment: in seconds, or as a part of the clip.</summary>
    public static void Sample(this ClipPlayer anim, float time, string? clipName = null, bool normalized = false)
    {
        if (anim.GetAnimState(clipName) is not { } state) return;
        anim.Play(state.Clip.Name);
        anim.Time = normalized ? time * state.Length : time;
        anim.Stop();
    }

    public static void Sample(this MotionPlayer animator, float time, string stateName, bool normalized = false) =>
        animator.Play(stateName, normalized || animator.Length(stateName) is not (> 0 and var length) ? time : time / length);

    /// <summary>Calls back when it is over.</summary>
    public static IEnumerator WaitForPlay(this ClipPlayer anim, string? clipName = null, bool forward = true, Action? endAction = null)
    {
        if (anim.Play(clipName, forward) is > 0 and var length) yield return Wait.Seconds(length);
        endAction?.Invoke();
    }
}
