namespace Game;

/// <summary>One of the eight treatments in the list. It sleeps until its turn comes.</summary>
public sealed class SpaCategoryButton : VimoScrollDragButton
{
    public const float Side = 70;

    SceneObject? finished;
    bool selected;

    public SpaCategory Category { get; private set; }
    public Action<SpaCategoryButton> onCategoryClick = _ => { };

    /// <summary>Called after each press: a child may take the button for a tool.</summary>
    public Action Touched = delegate { };

    public override bool IsTouchEnabled => !selected && base.IsTouchEnabled;

    [Template("spa_category")]
    static SceneObject Template() => Kit.Picture("Spa/cell", Side, Side, more: image => image.Touchable = true).Add(Kit.Picture("UI/white")).With<SpaCategoryButton>(button =>
    {
        button.m_DragTrans = button.Object;
        button.m_EnableMove = false;
    });

    public static SpaCategoryButton Create(SpaCategory step, SceneObject parent)
    {
        var button = VimoLoad.Instantiate<SpaCategoryButton>("spa_category", parent, VimoLoad.TransStayOption.Local)!;
        button.InitInfo(step);
        return button;
    }

    Image Icon => field ??= Object.Children[0].Get<Image>()!;

    public void InitInfo(SpaCategory step)
    {
        Category = step;
        Object.Name = step.ToString();
        Show(false);
    }

    public void SetSelected()
    {
        Show(true);
        Object.GrowFrom(1.16f, 0.3f).With(Ease.OutBack);
    }

    public void SetUnSelected() => Show(false);

    void Show(bool chosen)
    {
        selected = chosen;
        Object.Get<Image>()!.Sprite = Resources.Load<Sprite>(chosen ? "Spa/cell_selected" : "Spa/cell");
        // A tab whose treatment is finished keeps its waking face.
        Icon.Sprite = Resources.Load<Sprite>(Category.GetSpriteName_Normal() + (chosen || finished != null ? "_xz" : ""));
        // Small and pale it looks like a sign for what is to come.
        var sleeps = !chosen && finished == null;
        Kit.FitInto(Icon, Side - (sleeps ? 22 : 6));
        Icon.Alpha = sleeps ? 0.55f : 1;
    }

    protected override void OnButtonPress(bool pressed)
    {
        base.OnButtonPress(pressed);
        if (!pressed) Touched();
    }

    public void SetFinished()
    {
        if (finished != null) return;
        finished = Kit.Picture("Spa/tick").At(23, -17);
        Object.Add(finished);
        finished.PopUp(0.4f, over: 0.4f);
        Show(selected);
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Category.ToString(), UIType.Button);
        VimoMainController.AdsControl.ShowInterstitialInScene();
        onCategoryClick(this);
    }
}
