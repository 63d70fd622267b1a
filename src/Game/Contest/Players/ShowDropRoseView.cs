/*
 * Throws roses in an endless routine, each a new child of this object that flies along its own
 * random curve and stays until OnUnRegister clears them. A start in the past is caught up by
 * passing the elapsed seconds from Throw to ThrowOne.
 */
namespace Game;

/// <summary>Roses for her, thrown from the stands.</summary>
public sealed class ShowDropRoseView : GameView
{
    const string Rose = "DanceEffect/Rose";

    [Template("DanceEffect/RoseEffect")]
    static SceneObject Build() => new SceneObject("RoseEffect").With<ShowDropRoseView>();

    [Template(Rose)]
    static SceneObject One() => new SceneObject("Rose").With<SpaceSprite>(rose =>
    {
        rose.Stand("Particles/rose", 0.27f);
        rose.GivesWay = true;
    });

    /// <summary>Has roses thrown, as if that had begun so many seconds `ago`.</summary>
    public void ShowRoseEffectEvent(float ago = 0) => StartRoutine(Throw(ago));

    IEnumerator Throw(float ago)
    {
        while (true)
        {
            ThrowOne(ago);
            var next = Chance.Range(0.1f, 0.5f);
            // Gaps that already lie in the past are not waited for: with `ago` 0.7 and gaps of
            // 0.3, roses come at once with 0.7, 0.4 and 0.1, then 0.2 seconds pass.
            if (next > ago) yield return Wait.Seconds(next - ago);
            ago = Math.Max(ago - next, 0);
        }
    }

    /// <summary>In a high curve over the floor, each its own.</summary>
    void ThrowOne(float ago)
    {
        if (VimoLoad.Instantiate(Rose, Object) is not { } rose) return;
        float from = Chance.Range(-1f, 1f), side = Chance.Range(-1.2f, 1.2f), far = Chance.Range(-6f, -4f), high = Chance.Range(1.5f, 2.2f);
        var start = new Vector3(from, Chance.Range(0.2f, 1f), Chance.Range(-0.2f, 0f));
        Vector3[] way =
        [
            start,
            new((from - side) * 0.7f, high, (start.Z + far) * 0.3f),
            new((from - side) * 0.3f, high, (start.Z + far) * 0.7f),
            new(side, 0, far),
        ];
        var seconds = Chance.Range(1f, 2f);
        // A rose thrown 0.5 seconds ago with a flight of 2 starts at 0.25 and flies 1.5 more; one
        // older than its flight starts at the end.
        Tweens.Value(rose, Math.Min(ago / seconds, 1), 1, Math.Max(seconds - ago, 0), part => rose.LocalPosition = Curve.Through(way, part));
    }

    protected override void OnUnRegister()
    {
        Object.RemoveAllChildren();
        base.OnUnRegister();
    }
}
