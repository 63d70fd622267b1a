namespace Game;

/// <summary>Stands for an apparatus that is still to come. Tapped, it shakes its head, and one that she can have hops.</summary>
public sealed class ContestSelectTypeCommingItem : VimoUINormalButton
{
    public const float Width = 132;

    const float Height = 250;

    SceneObject open = null!;
    Tween? answer;

    public static SceneObject Build(SceneObject open)
    {
        var ground = Kit.Picture("UI/white", Width - 21, Height - 21, more: image => image.Color = Color.Hex("#C9A4FF"));
        return new SceneObject("Comming", ground, Kit.Picture("UI/window", Width, Height, 16), Kit.Icon("UI/question", 96).At(0, 28),
                Kit.Label("txt_event_soon", Hue.Violet, 26, Width - 36, 40).At(0, -74))
            .With<Image>(touch =>
            {
                touch.Alpha = 0;
                touch.Rectangle.Size = new(Width, Height);
            })
            .With<ContestSelectTypeCommingItem>(item => item.open = open);
    }

    protected override void OnClick()
    {
        base.OnClick();
        VimoFlurry.LogEvent("Main_scene_select_event", "Event_type", Object.Name);
        GameFlurry.DeltaDNA_UIInteraction(Object.Name, UIType.Item);
        // Their places hop, for they themselves may still be coming down.
        if (answer is not { Over: false }) answer = NotYetButton.Answer(Object.Parent!, open.Parent!);
    }
}
