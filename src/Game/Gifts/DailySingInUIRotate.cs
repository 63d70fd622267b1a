namespace Game;

/// <summary>Light that turns behind something, in degrees a second.</summary>
public sealed class DailySingInUIRotate : Component
{
    public Image firImg = null!;
    public float Image1Speed = 30;
    public bool CanRotation { get; set; } = true;

    protected override void OnUpdate()
    {
        if (CanRotation) firImg.Object.LocalAngles += new Vector3(0, 0, Image1Speed * Clock.Delta);
    }
}
