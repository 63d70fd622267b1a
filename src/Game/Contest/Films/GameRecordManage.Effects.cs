namespace Game;

// What was added to a show comes again at its time.
public sealed partial class GameRecordManage
{
    readonly Dictionary<string, SceneObject> m_ShowEffectDic = [];

    /// <summary>Starts each effect at its time, counted in thirtieths of a second while the film runs. No two of them begin at once.</summary>
    IEnumerator AddEffects()
    {
        var waiting = new Queue<GameSceneEffectData>(m_RecordVideoData?.m_CurSceneData?.m_CurPlayerEffectData ?? []);
        var began = Clock.Time;
        while (waiting.Count > 0)
        {
            yield return Wait.EndOfFrame;
            if (Clock.Delta > 0 && waiting.Peek().m_Time <= (Clock.Time - began) * Clock.FramesPerSecond) Show(waiting.Dequeue());
        }
    }

    void Show(GameSceneEffectData effect)
    {
        var (category, index) = (effect.m_EffectCategory, effect.m_Index);
        var key = category.GetEffectKey(index);
        if (m_ShowEffectDic.TryGetValue(key, out var running) && running != null)
        {
            if (!category.TakesTurns()) return;
            running.Destroy();
        }
        if (VimoLoad.Instantiate(category.GetItemScenePrefabsName(index, m_RecordVideoData!.ContestType), m_EffectRoot) is not { } thing) return;
        m_ShowEffectDic[key] = thing;
        thing.SetLayerOfAll(PerformersLayer);
        if (thing.Get<ContestEffect>() is { flowCharacter: true } following) following.Follower = m_RecordRole!.Object;
        VXTool.PlayParticle(thing);
        if (thing.GetBelow<SoundSource>() is not { } sound) return;
        sound.Volume = Chance.Range(0.5f, 1f);
        sound.Play();
    }

    void ClearEffects()
    {
        foreach (var effect in m_ShowEffectDic.Values.Where(effect => effect != null)) effect.Destroy();
        m_ShowEffectDic.Clear();
    }
}
