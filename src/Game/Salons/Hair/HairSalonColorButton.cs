namespace Game;

/// <summary>A brush with hair colour. Pulled out of the shelf it paints at its tip; after a tap the finger itself paints.</summary>
public sealed class HairSalonColorButton : HandTool
{
    public HairPaintingData Color = null!;
    public Action? onHairColorClick;

    /// <summary>Builds the brush for the shelf, where it lies beside a lock of hair that shows what its colour becomes.</summary>
    public static HairSalonColorButton Build(string name, HairPaintingData color)
    {
        var item = Kit.Item<HairSalonColorButton>($"item/hair_color_{color.index:D3}", more: it =>
        {
            it.Color = color;
            it.Point = new(-24, 27);
            it.InHand = 1.7f;
            it.Object.Add(Kit.Icon($"item/hair_brush_{color.index:D3}", 70).At(17, 0).Is(out it.m_DragTrans));
        });
        item.Name = name;
        item.Children[0].At(-24, 0);
        return item.Get<HairSalonColorButton>()!;
    }

    protected override void OnClick()
    {
        base.OnClick();
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        onHairColorClick?.Invoke();
    }
}
