using Game.Places;

namespace Game;

// Many graphics drivers need seconds when she first stands in the light of a show, once more when she is close, and again for her
// photographs. Behind the curtain nobody sees the picture stand still.
public abstract partial class ContestScene
{
    /// <summary>Draws her once in each of these ways, one picture a frame, so that the curtain isn't still for too long either.</summary>
    IEnumerator TryLamps()
    {
        if (hall.GetBelow<Lamps>() is not { } lamps || hall.GetBelow<StageLight>() is not { } light) yield break;
        foreach (var take in (Action[])[() => LookAtHer(from: 3), () => LookAtHer(from: 1.3f), () => MovePhotographs.TryOut(Girl)])
        {
            yield return Wait.EndOfFrame;
            var isHere = Girl.Object.Active;
            (Girl.Object.Active, light.Lamps) = (true, lamps.Rehearsal);
            take();
            (Girl.Object.Active, light.Lamps) = (isHere, 0);
        }
    }

    void LookAtHer(float from)
    {
        var head = Girl.Head.Position;
        eye.Object.Position = head + new Vector3(0, 0, from);
        eye.Object.LookAt(head);
        eye.TakePicture(640, 360);
        View.Wide.Look(eye);
    }
}
