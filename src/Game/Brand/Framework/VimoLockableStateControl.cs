using System.Globalization;

namespace Game;

/// <summary>A thing that is wrapped like a present.</summary>
public interface IVimoLockableStateControl
{
    string GetRVKey();
    void OnRvReleased();
}

/// <summary>Shows on a button how its item is locked, and unlocks it.</summary>
public class VimoLockableStateControl : GameView, IVimoLockableStateControl
{
    public enum LabelState { None, GetFree, Lock, Price, Level }

    public SceneObject? m_GetFreeLabel, m_LockLabel, m_PriceLabel, m_LevelLabel;

    /// <summary>Seen as long as the item is locked, in whatever way.</summary>
    public SceneObject? LockedLook;
    public Action? onTempUnlocked;

    /// <summary>What she wears isn't locked, and stays open for this run when she takes it off.</summary>
    public Func<bool>? IsWorn;

    protected VimoLockableItemData? m_StateData;
    protected IVimoLockStateModel? m_StateModel;

    [Inject] UpdateRvStatusSignal refreshRvSignal { get; set; } = null!;

    public LabelState CurLabelState { get; private set; }
    public bool IsPurchased => CurLabelState == LabelState.None;
    public bool IsLocked => CurLabelState is LabelState.GetFree or LabelState.Lock or LabelState.Level;
    public string FlurryKey => m_StateData is not { } item ? "" : item.flurryKey == "" ? item.itemId : item.flurryKey;

    static VimoAdsControl AdsControl => VimoMainController.AdsControl;

    protected override void AddListeners() => refreshRvSignal.AddListener(UpdateState);

    public virtual void InitState(VimoLockableItemData item, IVimoLockStateModel? model)
    {
        m_StateData = item;
        m_StateModel = model;
        if (item.price > 0) Write(m_PriceLabel, item.price);
        if (item.level > 0) Write(m_LevelLabel, item.level);
        UpdateState();
    }

    static void Write(SceneObject? label, int number)
    {
        if (label?.GetBelow<Text>(inactive: true) is { } text) text.Content = number.ToString(CultureInfo.InvariantCulture);
    }

    public virtual void UpdateState()
    {
        if (m_StateData == null) return;
        if (IsWorn?.Invoke() == true) m_StateModel?.TempUnlockItem(m_StateData.itemId);
        CurLabelState = GetLabelState(m_StateData);
        foreach (var (label, state) in new[] { (m_GetFreeLabel, LabelState.GetFree), (m_LockLabel, LabelState.Lock), (m_PriceLabel, LabelState.Price), (m_LevelLabel, LabelState.Level) })
            if (label != null) label.Active = CurLabelState == state;
        if (LockedLook != null) LockedLook.Active = IsLocked;
        SetState(CurLabelState);
    }

    protected virtual void SetState(LabelState state) { }
    protected virtual int GetGameLevel() => 1;

    protected virtual LabelState GetLabelState(VimoLockableItemData item)
    {
        var priced = item.price > 0 ? LabelState.Price : LabelState.None;
        if (m_StateModel?.IsItemPurchased(item.itemId) == true) return LabelState.None;
        if (item.lockType is VimoLockType.Non or VimoLockType.Gold) return priced;
        if (m_StateModel?.IsTempUnlocked(item.itemId) == true) return item.tempUnlockAsPurchased ? LabelState.None : priced;
        if (item.lockType == VimoLockType.Level) return GetGameLevel() < item.level ? LabelState.Level : LabelState.None;

        var ready = AdsControl.RVReady;
        VimoFlurry.LogEvent(ready ? "Video_Available_Impression" : "Video_NOT_Available_Impression", "Impression", FlurryKey);
        return ready ? LabelState.GetFree : LabelState.Lock;
    }

    // ------------------------------------------------------------------ unlocking

    /// <summary>Offers to unwrap it on the little stage.</summary>
    public void TryUnlock()
    {
        if (CurLabelState != LabelState.GetFree || AdsControl.IsRVRequesting) return;
        VimoFlurry.LogEvent("Video_Available_Clicked", "Clicks", FlurryKey);
        AdsControl.RequesetRV(this);
    }

    public virtual string GetRVKey() => m_StateData?.itemId ?? "";

    public virtual void OnRvReleased()
    {
        if (m_StateModel == null) return;
        m_StateModel.TempUnlockItem(GetRVKey());
        UpdateState();
        onTempUnlocked?.Invoke();
    }

    /// <summary>Makes an item with a price hers. She pays nothing for it, for nothing in the game costs anything yet.</summary>
    public virtual bool Purchase()
    {
        if (CurLabelState != LabelState.Price || m_StateModel == null) return false;
        m_StateModel.PurchaseItem(GetRVKey());
        UpdateState();
        return true;
    }
}

/// <summary>The lock on the game's own item buttons.</summary>
public class GameButtonStateControl : VimoLockableStateControl
{
    public string DDNA_categoryName = "";
    public Action OnReleased = delegate { };

    public override void InitState(VimoLockableItemData item, IVimoLockStateModel? model)
    {
        base.InitState(item, model);
        onTempUnlocked = OnItemRvReleased;
    }

    public override void UpdateState()
    {
        base.UpdateState();
        if (CurLabelState == LabelState.GetFree) GameFlurry.DeltaDNA_RVImpression(DDNA_categoryName);
    }

    /// <summary>What a card opens is wrapped like a present; all else is only duller.</summary>
    protected override void SetState(LabelState state)
    {
        if (LockedLook?.Get<Image>() is { } tile) tile.Sprite = Resources.Load<Sprite>(state == LabelState.GetFree ? "UI/cell_wrapped" : "UI/cell_locked");
    }

    /// <summary>Called when the item is tapped: if it is wrapped, the little stage is offered.</summary>
    public void Work()
    {
        if (!IsLocked) return;
        if (VimoDebugSettingsData.Instance.IsSkipRVPopupEnabled && CurLabelState == LabelState.GetFree) AskToSkip();
        else TryUnlock();
    }

    void AskToSkip()
    {
        if (VimoMainController.ShowPopup<GameDebugSkipRVPopup>(GameDebugSkipRVPopup.RVConfigPopupAssetPath) is not { } popup) return;
        popup.onButtonClicked = skip =>
        {
            if (skip) OnRvReleased();
            else TryUnlock();
        };
    }

    void OnItemRvReleased()
    {
        Purchase();
        PlayReleasedEffect();
        OnReleased();
        GameFlurry.DeltaDNA_RVWatch($"{GameFlurry.CurrentScene}_{FlurryKey}", DDNA_categoryName);
    }

    /// <summary>Opens the item because she has unwrapped something else.</summary>
    public void TempUnlockWithOtherRV()
    {
        if (IsPurchased || m_StateModel == null) return;
        m_StateModel.TempUnlockItem(GetRVKey());
        UpdateState();
        Purchase();
        PlayReleasedEffect();
    }

    void PlayReleasedEffect()
    {
        VimoLoad.Instantiate("particle_getfree", Object, VimoLoad.TransStayOption.Local);
        VimoAudio.PlaySound(VimoAudioID.Button_Click_07);
    }

    /// <summary>Makes the lock's marks nearly clear while the item is carried about.</summary>
    public void ShowORHideStateIcon(bool hide)
    {
        foreach (var label in new[] { m_GetFreeLabel, m_LockLabel })
            if (label?.Get<Image>() is { } image) image.Color = Color.White.WithAlpha(hide ? 1 / 255f : 1);
    }
}
