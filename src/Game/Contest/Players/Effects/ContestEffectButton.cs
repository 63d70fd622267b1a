namespace Game;

/// <summary>One effect. Its picture says what comes.</summary>
public sealed class ContestEffectButton : VimoUINormalButton
{
    const float Size = 96;

    [Inject] public ContestData ContestData { get; set; } = null!;

    public ContestCategory category { get; private set; }
    public int index { get; private set; }
    public Action<ContestEffectButton> onEffectClick = delegate { };

    public static SceneObject Build(ContestCategory category, string picture, int index)
    {
        var button = Kit.Picture($"UI/effect_{picture}_{index}", Size, Size, more: image => (image.Touchable, image.KeepsAspect) = (true, true));
        button.Name = $"{category}_{index:D3}";
        return button.With<ContestEffectButton>(effect =>
        {
            effect.category = category;
            effect.index = index;
        });
    }

    /// <summary>Gives effects for her feet another picture where there is no floor: on bars and beam lines follow them.</summary>
    protected override void OnStart()
    {
        base.OnStart();
        if (category == ContestCategory.SceneLight && ContestData.CurContestType != ContestType.Floor) VimoSprite.SetSprite(MainImage!, $"effect_foot2_0{index}");
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        onEffectClick(this);
    }
}
