namespace Game;

/// <summary>A house in the town. It answers every finger; what a tap means is the town's business.</summary>
public sealed class MapHouseButton : VimoUINormalButton
{
    public VimoSceneID m_SceneID;
    public Action<MapHouseButton> onButtonClick = _ => { };

    /// <summary>Null for a house that nobody can enter.</summary>
    public SceneObject? Sign;

    public List<SceneObject> WithSign => Sign == null ? [Object] : [Object, Sign];

    /// <summary>The hand that points at it, if one does.</summary>
    public SceneObject? Hand;

    /// <summary>The house behind what was tapped, if a hand points there: then the tap means the house, too.</summary>
    public static MapHouseButton? Behind(PointerEvent pointer) =>
        Scenes.FindParts<MapHouseButton>().Find(house => house.Hand != null && HitTest.IsOn(house.Object, pointer.Position));

    /// <summary>Whether she can enter. Until then the house only shakes its head.</summary>
    public bool IsBuilt => VimoMainController.Instance.StartModule.IsBuilt(m_SceneID);

    protected override void OnClick()
    {
        base.OnClick();
        if (IsBuilt) onButtonClick(this);
        else ShakeHead();
    }

    void ShakeHead() => Tweens.Value(Object, 0, 1, 0.55f, time => Object.LocalAngles = new(0, 0, 4.5f * (1 - time) * MathF.Sin(time * 5 * MathF.PI)));

    /// <summary>The house stretches to call her, and its sign nods. Its foot stays on the ground.</summary>
    public void Call()
    {
        var (home, half) = (Object.LocalPosition, Object.Rectangle!.Height / 2);
        Tweens.Value(Object, 0, 1, 0.75f, time =>
        {
            var grown = 0.07f * (1 - time) * MathF.Sin(time * 3 * MathF.PI);
            Object.LocalScale = new(1 - grown / 2, 1 + grown, 1);
            Object.LocalPosition = home + new Vector3(0, half * grown, 0);
            if (Sign != null) Sign.LocalAngles = new(0, 0, 40 * grown);
        });
    }

    // Under the guide's light a finger touches the light, and the house answers all the same.
    public void OnButtonDown_FTUE() => OnButtonPress(true);
    public void OnButtonUp_FTUE() => OnButtonPress(false);
}
