/*
 * Routes make-up input to one executor per paint layer. Init builds the executors for a body,
 * SetCategoryData picks the one for the chosen kind, and SetItemData then hands it the picture to
 * put on. The paint signals go to that current executor, which finds the touched spot and changes
 * the material, while the clear signal looks up its own executor by category. Choose a category
 * before an item, because choosing a category forgets the item.
 */
namespace Game;

/// <summary>Makes up a face: knows what has been chosen and hands the finger to whoever paints that part.</summary>
public class VimoMakeupControl : GameView
{
    /// <summary>
    /// Keyed by layer, not by category, so kinds that share a layer also share one executor and its
    /// paint.
    /// </summary>
    protected Dictionary<VimoMakeupPaintLayer, VimoMakeupControlExecutorBase> ControlExecutorDic { get; } = [];
    protected VimoMakeupControlExecutorBase? m_CurrControlExecutor { get; private set; }
    protected VimoMakeupCategoryData? m_CurrCategoryData { get; private set; }
    protected VimoMakeupItemData? m_CurrItemData { get; private set; }

    [Inject] public VimoMakeupPaintSignal makeupPaintSignal { get; set; } = null!;
    [Inject] public VimoMakeupPaintEndSignal makeupPaintEndSignal { get; set; } = null!;
    [Inject] public MakeupClearSignal makeupClearSignal { get; set; } = null!;
    [Inject] public IVimoMakeupData MakeupData { get; set; } = null!;

    /// <summary>Hears what was painted, such as Lipstick_3.</summary>
    public Action<string>? OnPaintCallback;

    protected override void AddListeners()
    {
        base.AddListeners();
        makeupPaintSignal.AddListener(OnPaint);
        makeupPaintEndSignal.AddListener(OnPaintEnd);
        makeupClearSignal.AddListener(OnClear);
    }

    // ------------------------------------------------------------------ whose face

    public virtual void Init(VimoRoleBody body)
    {
        // The first category on a layer decides the type of its executor, and later ones reuse it.
        // Layers already filled are skipped, so call Clear before Init with another body, or the
        // old renderers stay in use.
        foreach (var category in MakeupData.GetCategoryList())
            if (!ControlExecutorDic.ContainsKey(category.PaintLayer) && CreateExecutor(category, body) is { } executor) ControlExecutorDic[category.PaintLayer] = executor;
        Choose(null);
    }

    public void Clear()
    {
        // Removes only the colliders that the executors added themselves; the paint stays on the
        // material.
        foreach (var executor in ControlExecutorDic.Values) executor.Clear();
        ControlExecutorDic.Clear();
        Choose(null);
    }

    /// <summary>Makes the painter for a kind of make-up. Null when she has no such part.</summary>
    protected virtual VimoMakeupControlExecutorBase? CreateExecutor(VimoMakeupCategoryData category, VimoRoleBody body)
    {
        var layer = category.PaintLayer;
        var part = layer switch
        {
            VimoMakeupPaintLayer.EyeLash => VimoRoleRendererID.Eyelash,
            VimoMakeupPaintLayer.EyeBrow => VimoRoleRendererID.EyeBrow,
            VimoMakeupPaintLayer.Eye => VimoRoleRendererID.EyeBall,
            _ => VimoRoleRendererID.Head,
        };
        if (body.GetRenderer(part) is not { } renderer) return null;
        var property = MakeupData.GetMaterialProperty(layer);
        // Only Head_Layer2 is painted by the second UV set, which also gives it a sheet of 512
        // instead of 1024 if it has no picture yet. Lashes leave the picture below out of the mix
        // while painting.
        return category.PaintData.paintType == VimoMakeupPaintType.ChangeTexture
            ? new VimoMakeupControlChange(renderer, property)
            : new VimoMakeupControlPaint(renderer, property, MakeupData, useUv2: layer == VimoMakeupPaintLayer.Head_Layer2,
                layer == VimoMakeupPaintLayer.EyeLash ? VXPaintMode.NonMixOrigin : VXPaintMode.MixOrigin);
    }

    // ------------------------------------------------------------------ what is chosen

    public void SetCategoryData(VimoMakeupCategoryData category)
    {
        Choose(category);
        // An executor ignores an item it already holds, so going back to that item would not
        // switch the canvas layer; it has to be done here.
        if (m_CurrControlExecutor is VimoMakeupControlPaint painter && category.PaintData is VimoMakeupCategoryPaintData_PaintTexture how) painter.PaintKit.SetCurrentCanvasLayer(how.paintLayerId);
    }

    void Choose(VimoMakeupCategoryData? category)
    {
        m_CurrCategoryData = category;
        m_CurrItemData = null;
        m_CurrControlExecutor = category == null ? null : ControlExecutorDic.GetValueOrDefault(category.PaintLayer);
    }

    public void SetItemData(VimoMakeupItemData chosen)
    {
        m_CurrItemData = chosen;
        m_CurrControlExecutor?.OnCategoryItemChanged(chosen);
    }

    // ------------------------------------------------------------------ the finger

    void OnPaint(Vector2 screen, VimoMakeupCategory category)
    {
        // The executor keeps its own last item, so it may still paint after a change of category;
        // the callback then stays silent until an item is set.
        if (m_CurrControlExecutor == null || !m_CurrControlExecutor.OnPaint(screen)) return;
        PlayPaintEffect();
        if (m_CurrItemData != null) OnPaintCallback?.Invoke($"{m_CurrItemData.Category}_{m_CurrItemData.m_Index}");
    }

    void OnPaintEnd(VimoMakeupCategory category)
    {
        // OnPaintEnd also forgets the finger's last place, without which the next stroke would be
        // joined to this one.
        if (m_CurrControlExecutor != null && m_CurrControlExecutor.OnPaintEnd()) PlayPaintEndEffect();
    }

    /// <summary>Wipes off one kind, whatever is chosen now.</summary>
    protected virtual void OnClear(VimoMakeupCategory category)
    {
        if (MakeupData.GetCategoryData(category) is not { } data || !ControlExecutorDic.TryGetValue(data.PaintLayer, out var executor)) return;
        // A painter clears only this category's mask on its canvas layer, while a texture changer
        // puts back the picture it started with.
        executor.Wipe(data);
        PlayFaceEffect();
    }

    protected virtual void PlayFaceEffect() { }
    protected virtual void PlayPaintEffect() { }
    protected virtual void PlayPaintEndEffect() { }
}
