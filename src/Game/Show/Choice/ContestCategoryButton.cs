/*
 * Builds two kinds of buttons for a `ContestCategory`: shelf tabs with an icon, and picture
 * buttons for effects. Both share the `Selected` setter, which decides by `picture` how the state
 * is drawn. A tap is counted, then an interstitial is asked for, and at last `onCategoryClick` is
 * told; `OnClick` itself leaves `Selected` as it is.
 */
namespace Game;

/// A tab for one kind of things.
public sealed class ContestCategoryButton : VimoUINormalButton
{
    const float Out = -14;

    Image icon = null!;

    /// For effects: one picture, and a larger one while it is chosen, instead of a tab with an icon.
    (string Normal, string Chosen)? picture;

    public ContestCategory m_Category { get; private set; }
    public Action<ContestCategoryButton>? onCategoryClick;

    public static ContestCategoryButton Create(ContestCategory category, SceneObject parent)
    {
        var icon = Kit.Icon(category.GetCategorySpritePath(selected: false), 58).At(-4, 0);
        var tab = Kit.Picture("UI/shelf_tab", more: image => image.Touchable = true).Add(icon).With<ContestCategoryButton>(button =>
        {
            button.m_Category = category;
            button.icon = icon.Get<Image>()!;
        });
        tab.Name = category.GetName();
        parent.Add(tab);
        return tab.Get<ContestCategoryButton>()!;
    }

    /// <summary>
    /// Unlike `Create`, it leaves adding to a parent to the caller. `icon` stays unset here, so
    /// `picture` must be filled for `Selected` to work.
    /// </summary>
    public static SceneObject ForEffects(ContestCategory category, string picture)
    {
        var button = Kit.Picture(picture, 104, 104, more: image => (image.Touchable, image.KeepsAspect) = (true, true)).With<ContestCategoryButton>(button =>
        {
            button.m_Category = category;
            button.picture = (picture, picture + "_focus");
        });
        button.Name = category.GetName();
        return button;
    }

    /// On bars and beam no light lies under her feet: it follows them.
    public void ShowTrail()
    {
        // Both names are written out because the plain one ends in `_normal`; appending `_focus`,
        // as `ForEffects` does, would not give the second.
        picture = ("ico_style_foot2_normal", "ico_style_foot2_focus");
        // Runs the setter with the unchanged value, so that the new pair is drawn at once.
        Selected = Selected;
    }

    public bool Selected
    {
        get;
        set
        {
            field = value;
            if (picture is { } effects)
            {
                VimoSprite.SetSprite(MainImage!, value ? effects.Chosen : effects.Normal);
                // Must leave here: a button for effects has no icon to change and does not slide.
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
