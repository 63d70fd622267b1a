namespace Game;

/// <summary>How often a movement plays. Saved films keep these numbers; what is new comes last.</summary>
public enum WrapMode { Default = 0, Once = 1, Loop = 2, PingPong = 4, ClampForever = 8 }

/// <summary>A wish for a movement: what, with which sound, how often.</summary>
public class VXAnimationData(string animName, string audio = "", WrapMode wrapMode = WrapMode.Once, float normalizedTime = 0, string assetsPath = "") : ICloneable
{
    public string AnimName = animName, Audio = audio, AssetsPath = assetsPath, Key = "";
    public WrapMode mWrapMode = wrapMode;

    /// <summary>Where in the clip it begins, from 0 to 1.</summary>
    public float normalizedTime = normalizedTime;
    public bool isProp;

    /// <summary>The part of the clip in which it takes over from the one before.</summary>
    public float Crossing = 0.1f;

    public object Clone() => new VXAnimationData(AnimName, Audio, mWrapMode, normalizedTime, AssetsPath) { Key = Key, Crossing = Crossing };
}

/// <summary>Chooses what somebody does next when nobody tells her.</summary>
public interface ISceneAnimationData
{
    VXAnimationData? GetNextAnimData();
}

/// <summary>For somebody who always does the same when nobody tells her.</summary>
public sealed class VXSceneAnimationData : ISceneAnimationData
{
    public VXAnimationData? Basic_StandBy { get; private set; }
    public void SetStanbyData(VXAnimationData data) => Basic_StandBy = data;
    public VXAnimationData? GetNextAnimData() => Basic_StandBy;
}

/// <summary>Moves a role by the names of movements: one at once, several in a row, and what the scene has in mind when they are over.</summary>
public sealed class VXCharacterAnimation : Component
{
    const string stanceAnimStateName = "play";

    readonly Queue<VXAnimationData> queue = [];
    Routine? playing;

    public ISceneAnimationData? m_AniData;

    /// <summary>Called when a movement has begun, and when one that plays once has ended.</summary>
    public Action<VXAnimationData>? m_OnPlayAnimation, m_OnFinishAnimation;

    public VXAnimationData? CurrAnimData { get; private set; }

    /// <summary>True if the next movement begins by itself after this one.</summary>
    public bool m_AutoSwitchEanble { get; set; } = true;

    /// <summary>True if her movements are heard.</summary>
    public bool m_SoundEnable { get; set; } = true;

    /// <summary>True if one movement flows into the next.</summary>
    public bool m_CrossEnable { get; set; }

    public MotionPlayer Player => Object.GetOrAdd<MotionPlayer>();

    protected override void OnWake() => Player.SetShape = ShapeFace;

    void ShapeFace(string shape, float weight)
    {
        foreach (var child in Object.ChildSpan)
            if (!child.Destroyed && child.Get<SkinnedRenderer>() is { Mesh.Shapes.Length: > 0 } face) face.SetShape(shape, weight);
    }

    /// <summary>As on her first day: whatever was done with her elsewhere, here she moves and sounds as ever.</summary>
    public void BeginAnew()
    {
        (m_AutoSwitchEanble, m_SoundEnable, m_CrossEnable) = (true, true, false);
        (Player.Speed, Player.Frozen) = (1, false);
    }

    // ------------------------------------------------------------------ what she can do

    /// <summary>Gives her the set of movements of that name: a copy of her own, since movements may be added to it.</summary>
    public void SetAnimatorController(string name)
    {
        if (ResourceManager.Load<MotionSet>(name) is { } set) Player.Set = set.Copy();
        else Log.Error("RuntimeAnimatorController is null : " + name);
    }

    public void CleanAnimatorController() => Player.Set = null;

    /// <summary>Finds the clip of a movement. She needs no set of movements for it when the folder with the clip is known.</summary>
    Clip? Find(VXAnimationData data)
    {
        if (Player.Set?[data.AnimName] is { } known) return known;
        if (data.AssetsPath == "" || ResourceManager.Load<Clip>($"{data.AssetsPath.TrimEnd('/')}/{data.AnimName}") is not { } clip)
        {
            Log.Error(data.AssetsPath == "" ? "Animation lost : " + data.AnimName : "AddOverrideClip null : " + data.AssetsPath);
            return null;
        }
        Player.Set ??= new([]);
        Player.Set.Replace(stanceAnimStateName, clip);
        Player.Set.Replace(data.AnimName, clip);
        return clip;
    }

    /// <summary>How many seconds a movement takes; 0 for what she can't do.</summary>
    public float GetAnimatinClipLength(VXAnimationData data) => Player.Length(data.AnimName) * (1 - data.normalizedTime) / Player.Speed;

    // ------------------------------------------------------------------ doing it

    public void Play(string name) => Play(new VXAnimationData(name));

    public void Play(VXAnimationData? data)
    {
        if (data == null || !Object.ActiveInScene) return;
        queue.Clear();
        Begin(data);
    }

    public void PlayList(IEnumerable<VXAnimationData> list)
    {
        if (!Object.ActiveInScene) return;
        queue.Clear();
        foreach (var data in list) queue.Enqueue(data);
        if (queue.TryDequeue(out var first)) Begin(first);
    }

    /// <summary>Plays a movement, for routines that wait for its end. It is over, too, when another movement takes its place.</summary>
    public IEnumerator StartPlay(VXAnimationData? data)
    {
        if (data == null || !Object.ActiveInScene) yield break;
        queue.Clear();
        yield return Begin(data);
    }

    public IEnumerator StartPlay(string name) => StartPlay(new VXAnimationData(name));

    /// <summary>Goes on with what `m_AniData` has in mind for her.</summary>
    public void SwitchAnimation() => Play(m_AniData?.GetNextAnimData());

    public void Stop() => playing?.Stop();
    public void StopSound() => VimoAudio.StopOnTarget(Object);

    Routine Begin(VXAnimationData data)
    {
        var before = playing;
        playing = null;
        before?.Stop();
        return playing = StartRoutine(Perform(data));
    }

    IEnumerator Perform(VXAnimationData data)
    {
        CurrAnimData = data;
        if (Find(data) is not { } clip) yield break;
        m_OnPlayAnimation?.Invoke(data);
        if (m_CrossEnable) Player.CrossFade(data.AnimName, data.Crossing, data.normalizedTime);
        else Player.Play(data.AnimName, data.normalizedTime);
        MakeSound(data);

        var seconds = clip.Length * (1 - data.normalizedTime) / Player.Speed;
        yield return Wait.Seconds(seconds);
        while (data.mWrapMode is WrapMode.Loop or WrapMode.ClampForever)
        {
            if (data.mWrapMode == WrapMode.Loop)
            {
                if (!clip.Loop) Player.Play(data.AnimName);
                MakeSound(data);
            }
            yield return Wait.Seconds(Math.Max(clip.Length / Player.Speed, 0.1f));
        }

        CurrAnimData = null;
        if (queue.TryDequeue(out var next)) Begin(next);
        else if (m_AutoSwitchEanble) SwitchAnimation();
        m_OnFinishAnimation?.Invoke(data);
    }

    void MakeSound(VXAnimationData data)
    {
        if (!m_SoundEnable) return;
        StopSound();
        if (data.Audio != "") VimoAudio.PlayOnTarget(Object, Object.GetAbove<VimoRoleEntity>()?.Voice(data.Audio) ?? data.Audio);
    }
}
