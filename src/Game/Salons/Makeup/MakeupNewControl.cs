namespace Game;

/// <summary>Paints her face in the make-up room. It knows what has been used in this visit, and keeps each kind of paint by itself, so
/// that yesterday's can be wiped off, too.</summary>
public sealed class MakeupNewControl : VimoMakeupControl
{
    /// <summary>What was used in this visit, such as Cheek_3.</summary>
    public readonly List<string> MakeupHistory = [];

    /// <summary>Called when something has been painted: what, and true for the first time in this visit.</summary>
    public Action<VimoMakeupItemData, bool>? Finished;
    public Action? Painting, Wiped;

    public bool IsRoleMakeuped => MakeupHistory.Count > 0;

    [Inject] GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;

    VimoRoleEntity her = null!;

    // ------------------------------------------------------------------ whose face

    public void Init(VimoRoleEntity role)
    {
        her = role;
        var worn = MakeupRoleControl.SheetsOf(role).ToList();
        Init(role.Body);
        // The painting works on copies of them.
        foreach (var sheet in worn) VimoObjectPool.DestroyFromPool(sheet);
        MakeupRoleControl.TakeUpLayers(role, Sheets);
    }

    /// <summary>The sheets that are painted on, each under the name of the texture in her material.</summary>
    Dictionary<string, VimoMakeupPaintKit> Sheets =>
        ControlExecutorDic.Where(one => one.Value is VimoMakeupControlPaint).ToDictionary(one => MakeupData.GetMaterialProperty(one.Key), one => ((VimoMakeupControlPaint)one.Value).PaintKit);

    protected override VimoMakeupControlExecutorBase? CreateExecutor(VimoMakeupCategoryData category, VimoRoleBody body) =>
        category.PaintLayer == VimoMakeupPaintLayer.EyeLash && body.GetRenderer(VimoRoleRendererID.Eyelash) is { } lashes
            ? new LashBrush(lashes, MakeupData) : base.CreateExecutor(category, body);

    /// <summary>Whether there is anything that a sponge could take off.</summary>
    public bool IsPainted(VimoMakeupCategory category) =>
        MakeupData.GetCategoryData(category) is { PaintData: VimoMakeupCategoryPaintData_PaintTexture how } data
        && ControlExecutorDic.GetValueOrDefault(data.PaintLayer) is VimoMakeupControlPaint brush
        && (data.PaintLayer == VimoMakeupPaintLayer.EyeLash ? !brush.PaintKit.IsBare : brush.HasPaint(how));

    /// <summary>Whether all that the brush in her hand paints has been painted.</summary>
    public bool IsDone => m_CurrControlExecutor is VimoMakeupControlPaint { PaintKit.IsCovered: true };

    /// <summary>Stores her make-up. From now on she wears it everywhere.</summary>
    public void Keep()
    {
        if (Sheets.Values.All(sheet => sheet.IsBare)) MakeupRoleControl.ClearMakeupSaveTexture(her);
        else MakeupRoleControl.SaveRoleMakeup(her, Sheets);
    }

    // ------------------------------------------------------------------ the finger

    protected override void PlayPaintEffect() => Painting?.Invoke();

    /// <summary>Called when the brush has left her skin. A paint counts once a visit, however often it is used.</summary>
    protected override void PlayPaintEndEffect()
    {
        if (m_CurrItemData is not { } item) return;
        // Beside its place a brush leaves nothing. Lashes are always met, and the first mascara has their own colour.
        if (m_CurrControlExecutor is not LashBrush && m_CurrCategoryData?.PaintData is VimoMakeupCategoryPaintData_PaintTexture && !IsPainted(item.Category)) return;
        // A mere tap paints all of the place, not a dab in one corner.
        if (m_CurrControlExecutor is VimoMakeupControlPaint { OnlyDabbed: true } brush) brush.PaintDirectly();
        var key = $"{item.Category}_{item.m_Index}";
        var first = !MakeupHistory.Contains(key);
        if (first)
        {
            MakeupHistory.Add(key);
            generateStarSingal.Dispatch(3, Game.MakeupData.Worth(item.m_Index, recordStateModel.GetInt(nameof(VimoSceneID.Makeup)) > 0));
        }
        GameCenterData.Instance.SetMakeUpAchievements(key);
        Finished?.Invoke(item, first);
    }

    protected override void PlayFaceEffect() => Wiped?.Invoke();
}
