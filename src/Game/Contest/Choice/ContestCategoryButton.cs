namespace Game;

/// <summary>A tab for one kind of things: pieces for her hall, or effects for her show.</summary>
public sealed class ContestCategoryButton : VimoUINormalButton
{
    const float Out = -14;

    Image icon = null!;

    /// <summary>For effects: one round picture, larger while it is chosen, instead of a tab with an icon.</summary>
    string? round;

    const string Trail = "ico_style_foot2";
    SceneObject? trail;

    public ContestCategory m_Category { get; private set; }
    public Action<ContestCategoryButton>? onCategoryClick;

    public static ContestCategoryButton Create(ContestCategory category, SceneObject parent)
    {
        var button = Kit.Picture("UI/shelf_tab", more: image => image.Touchable = true).Add<ContestCategoryButton>();
        button.Object.Name = category.GetName();
        button.m_Category = category;
        button.Object.Add(Kit.Icon(category.GetCategorySpritePath(selected: false), 58).At(-4, 0).Is(out button.icon));
        parent.Add(button.Object);
        return button;
    }

    public static SceneObject ForEffects(ContestCategory category, string picture)
    {
        var button = Kit.Picture(picture, 104, 104, more: image => (image.Touchable, image.KeepsAspect) = (true, true)).With<ContestCategoryButton>(button =>
        {
            button.m_Category = category;
            button.round = picture;
        });
        button.Name = category.GetName();
        return button;
    }

    /// <summary>Changes the picture of the tab for her feet: on bars and beam light follows them instead of lying on the floor.</summary>
    public void ShowTrail()
    {
        round = null;
        MainImage!.Sprite = Resources.Load<Sprite>("UI/round_sky");
        Object.Add(trail = Kit.Icon(Trail + "_normal", 58).At(0, 2));
    }

    public bool Selected
    {
        get;
        set
        {
            field = value;
            if (round != null)
            {
                VimoSprite.SetSprite(MainImage!, value ? round + "_focus" : round);
                return;
            }
            if (trail != null)
            {
                trail.Get<Image>()!.Sprite = Resources.Load<Sprite>(Trail + (value ? "_focus" : "_normal"));
                trail.ScaleTo(value ? 1.25f : 1, 0.2f).With(Ease.OutBack);
                return;
            }
            icon.Sprite = Resources.Load<Sprite>(m_Category.GetCategorySpritePath(value));
            MainImage!.Sprite = Resources.Load<Sprite>(value ? "UI/shelf_tab_open" : "UI/shelf_tab");
            Object.MoveX(value ? Out : 0, 0.2f).With(Ease.OutBack).InRealTime();
        }
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(m_Category.ToString(), UIType.Button);
        VimoMainController.AdsControl.ShowInterstitialInScene();
        onCategoryClick?.Invoke(this);
    }
}
