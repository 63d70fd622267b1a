namespace Game;

/// <summary>At the right edge while she performs: four kinds of effects, and beside them those of the open kind. What is tapped happens at
/// once.</summary>
public sealed class ContestEffectControl : GameView
{
    /// <summary>How far the buttons reach into the picture.</summary>
    public const float Width = 235;

    const float Between = 108, Shut = 131, SlideWay = 130, SlideSeconds = 0.3f;

    static readonly (ContestCategory Category, string Picture)[] kinds =
    [
        (ContestCategory.BodyEffect,  "body"),
        (ContestCategory.SceneLight,  "light"),
        (ContestCategory.SceneEffect, "scene"),
        (ContestCategory.Interactive, "viewer"),
    ];

    [Inject] VimoRoleControl roleControl { get; set; } = null!;
    [Inject] ContestData contestData { get; set; } = null!;

    readonly Dictionary<ContestCategory, SceneObject> layers = [];
    readonly Dictionary<string, SceneObject> m_ShowEffectDic = [];
    SceneObject m_CategoryRoot = null!, m_GuideHand = null!;
    SceneObject? m_SelectedLayer;
    ContestCategoryButton? m_SelectedCategoryButton;
    Routine? guide;

    /// <summary>Raised when she adds an effect: its kind, its number, and the button that was tapped.</summary>
    public event Action<ContestCategory, int, SceneObject>? OnSelectEffect;

    /// <summary>Where effects are added: beside her, not in the interface.</summary>
    SceneObject? EffectParent => roleControl.CurRole?.Object.Parent;

    public static SceneObject Build() => new SceneObject("Effects").With<ContestEffectControl>(view =>
    {
        view.m_CategoryRoot = new("Categories");
        for (var i = 0; i < kinds.Length; i++)
        {
            var (category, picture) = kinds[i];
            var layer = view.layers[category] = new($"{category} layer") { Active = false };
            var count = category.GetCount();
            for (var index = 1; index <= count; index++)
                layer.Add(ContestEffectButton.Build(category, picture, index).At(-182, ((count + 1) / 2f - index) * Between));
            view.Object.Add(layer);
            view.m_CategoryRoot.Add(ContestCategoryButton.ForEffects(category, "UI/effects_" + picture).At(-66, 0));
        }
        view.Object.Add(view.m_CategoryRoot, GuideHand.Build("GuideHand").Is(out view.m_GuideHand));
        view.m_GuideHand.Active = false;
    });

    protected override void RemoveListeners()
    {
        foreach (var effect in m_ShowEffectDic.Values)
            if (effect != null) effect.Destroy();
        m_ShowEffectDic.Clear();
        base.RemoveListeners();
    }

    // ------------------------------------------------------------------ kinds

    /// <summary>Shows the kinds of effects that fit her apparatus. Over the vault there are none for her feet.</summary>
    public void InitCategories()
    {
        foreach (var button in m_CategoryRoot.GetAll<ContestCategoryButton>(inactive: true))
        {
            button.onCategoryClick = OnCategoryClick;
            button.Object.Active = button.m_Category.GetItemScenePrefabsName(1, contestData.CurContestType) != "";
            if (button.m_Category == ContestCategory.SceneLight && contestData.CurContestType != ContestType.Floor) button.ShowTrail();
            if (button.m_Category == ContestCategory.BodyEffect) ShowHandGuide(button.Object);
        }
        SceneObject[] offered = [.. m_CategoryRoot.Children.Where(button => button.Active)];
        for (var i = 0; i < offered.Length; i++) offered[i].SetLocal_Y(((offered.Length - 1) / 2f - i) * Between);
    }

    void OnCategoryClick(ContestCategoryButton button)
    {
        if (button == m_SelectedCategoryButton) return;
        if (m_SelectedCategoryButton != null) m_SelectedCategoryButton.Selected = false;
        m_SelectedCategoryButton = button;
        button.Selected = true;
        SetLayer(button.m_Category);
    }

    /// <summary>Opens the effects of a kind. Those that were open slide away first.</summary>
    void SetLayer(ContestCategory category)
    {
        if (layers.GetValueOrDefault(category) is not { } layer || layer == m_SelectedLayer) return;
        foreach (var button in layer.GetAll<ContestEffectButton>(inactive: true)) button.onEffectClick = OnItemClick;
        if (m_SelectedLayer is not { } open)
        {
            BringIn(layer);
            return;
        }
        Tweens.Cancel(open);
        var way = MathF.Abs(open.LocalPosition.X - Shut) / SlideWay;
        open.MoveX(Shut, way * SlideSeconds).With(Ease.InSine).Then(() =>
        {
            open.Active = false;
            // Meanwhile she may have gone back to the one that was open.
            BringIn(layers[m_SelectedCategoryButton!.m_Category]);
        });
    }

    void BringIn(SceneObject layer)
    {
        m_SelectedLayer = layer;
        layer.SetLocal_X(Shut);
        layer.Active = true;
        // Nearly there at once: a quick finger meets them in their places.
        layer.MoveX(0, SlideSeconds).With(Ease.OutCubic).Then(() => ShowHandGuide(layer.Children[0]));
    }

    // ------------------------------------------------------------------ effects

    void OnItemClick(ContestEffectButton button)
    {
        var (category, number) = (button.category, button.index);
        var key = category.GetEffectKey(number);
        if (m_ShowEffectDic.TryGetValue(key, out var running) && running != null)
        {
            if (!category.TakesTurns()) return;
            running.Destroy();
        }
        m_ShowEffectDic[key] = Begin(category.GetItemScenePrefabsName(number, contestData.CurContestType));
        OnSelectEffect?.Invoke(category, number, button.Object);
        HideGuideHand();
    }

    SceneObject Begin(string template)
    {
        var effect = VimoLoad.InstantiateOrCreate(template, EffectParent);
        foreach (var particles in effect.GetAll<Particles>()) particles.Play();
        if (effect.Get<SoundSource>() != null) VimoAudio.PlayTargetSound(effect);
        if (effect.Get<ContestEffect>() is { flowCharacter: true } following) following.Follower = roleControl.CurRole!.Object;
        return effect;
    }

    // ------------------------------------------------------------------ the hand

    void ShowHandGuide(SceneObject target)
    {
        HideGuideHand();
        m_GuideHand.SetParent(target, Placement.KeepLocal);
        m_GuideHand.LocalPosition = default;
        guide = StartRoutine(PointNowAndThen());
    }

    /// <summary>It would draw all eyes away from her show.</summary>
    IEnumerator PointNowAndThen()
    {
        const float shown = 4, away = 8;
        // While the buttons slide in from beyond the window, it couldn't tell from which side to come.
        yield return Wait.Until(() => Object.LocalPosition.X < 1);
        while (true)
        {
            m_GuideHand.Active = true;
            // In a pause it goes and stays away, for another one shows how to go on.
            yield return Wait.RealSeconds(shown);
            m_GuideHand.Active = false;
            yield return Wait.Seconds(away);
        }
    }

    void HideGuideHand()
    {
        guide?.Stop();
        m_GuideHand.Active = false;
    }
}
