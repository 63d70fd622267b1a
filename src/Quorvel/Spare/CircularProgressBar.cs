namespace Quorvel;

/// <summary>A ring that empties, turns round and fills again.</summary>
public sealed class CircularProgressBar : Component
{
    public Image progressBarFront = null!;
    public int fillDirection = 1;

    /// <summary>Seconds from one step to the next.</summary>
    public float resolution = 0.01f;
    public float speed = 1.2f;

    protected override void OnStart() => StartProgressUpdate();

    public void StartProgressUpdate() => StartRoutine(FillCoro());

    public IEnumerator FillCoro()
    {
        while (true)
        {
            var amount = progressBarFront.Amount;
            if (fillDirection > 0 && amount <= 0 || fillDirection < 0 && amount >= 1)
            {
                progressBarFront.Clockwise = !progressBarFront.Clockwise;
                fillDirection = -fillDirection;
            }
            // A frame may be longer than a step.
            else progressBarFront.Amount = Math.Clamp(amount - Math.Max(resolution, Clock.Delta) * speed * fillDirection, 0, 1);
            yield return Wait.Seconds(resolution);
        }
    }
}
