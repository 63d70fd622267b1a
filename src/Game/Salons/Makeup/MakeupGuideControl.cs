namespace Game;

/// <summary>Shows what can be done: rings where a tool belongs, and, when nobody does anything, a hand that brings one to her face.</summary>
public sealed class MakeupGuideControl : Component
{
    const float AtFirst = 1.5f, Later = 5, Again = 14, LostWithTool = 1.2f;

    public MakeupPaintingTip Tip = null!;

    /// <summary>The way that the hand shows, from where to where in the interface; null when there is nothing to bring.</summary>
    public Func<(Vector3 From, Vector3 To)?> Way = () => null;

    VXGuideManager hands = null!;
    Routine? idle, finger;

    protected override void OnStart() => hands = VXGuideManager.Create();

    public void PlayPosGuide(VimoMakeupCategory category, int index = -1) => Tip.Play(MakeupData.SpotsOf(category, index));

    // ------------------------------------------------------------------ nobody does anything

    bool known;

    /// <summary>Called when a tab is opened: the time until the hand comes begins anew. The first time it comes soon, because the player can't know
    /// yet what to do.</summary>
    public void getMakeupCategoryButton()
    {
        idle?.Stop();
        idle = StartRoutine(ShowDrag(known ? Later : AtFirst));
        known = true;
    }

    IEnumerator ShowDrag(float patience)
    {
        while (true)
        {
            for (var quiet = 0f; quiet < patience; quiet += Clock.Delta)
            {
                if (Input.Touches.Count > 0)
                {
                    hands.Drag.Stop();
                    (quiet, patience) = (0, Later);
                }
                yield return null;
            }
            // A tool that is out has a finger of its own that shows the way.
            var way = finger == null && !GuideHand.AnyShown ? Way() : null;
            PlayWay(way);
            // With nothing to show just now, it looks again soon.
            patience = way == null ? Later : Again;
        }
    }

    void PlayWay((Vector3 From, Vector3 To)? way)
    {
        if (way is { } known) hands.Drag.Play(known.From, known.To, loop: false);
    }

    /// <summary>After a mere tap on a tool the hand shows what to do with it, as soon as the finger is gone.</summary>
    public void Explain(Func<(Vector3 From, Vector3 To)?> way) => StartRoutine(ShowOnce(way));

    IEnumerator ShowOnce(Func<(Vector3 From, Vector3 To)?> way)
    {
        do yield return null;
        while (Input.Touches.Count > 0);
        // Meanwhile the tool has flown to her.
        yield return Wait.Seconds(0.6f);
        if (Input.Touches.Count == 0) PlayWay(way());
    }

    // ------------------------------------------------------------------ a tool is held

    /// <summary>Lets a finger show the way if the tool doesn't come to its place.</summary>
    public void PlayFinger()
    {
        StopFinger();
        finger = StartRoutine(ShowFinger());
    }

    IEnumerator ShowFinger()
    {
        yield return Wait.Seconds(LostWithTool);
        while (true)
        {
            if (Way() is { } way) hands.ShowFinger(way.From, way.To, loop: false);
            yield return Wait.Seconds(2 + Later);
        }
    }

    public void StopFinger()
    {
        if (finger == null) return;
        finger.Stop();
        finger = null;
        hands.Stop();
    }

    public void Stop()
    {
        Tip.Stop();
        StopFinger();
    }
}
