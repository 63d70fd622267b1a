namespace Game;

/// <summary>Lets Pip carry off what she sends: it becomes a parcel, and Pip fetches it and flies away. The list can be used meanwhile.</summary>
public sealed class PipCarries : Component
{
    const float SecondsThere = 0.5f, SecondsAway = 0.95f;

    /// <summary>Lets Pip fetch a parcel from where `feather` lies. The feather stays there, as a sign that it was sent.</summary>
    public void Fetch(SceneObject feather)
    {
        var office = Get<PostOffice>()!;
        var from = feather.Position;
        feather.LocalScale = Vector3.Zero;
        Tweens.Value(feather, 0, 1, 1.15f, t =>
        {
            feather.LocalScale = new(Math.Min(1, t * 4));
            feather.LocalAngles = new(0, 0, 34 * MathF.Sin(t * 9) * (1 - t));
        }).After(SecondsThere + 0.2f).InRealTime();

        var parcel = Kit.Icon("UI/present_front", 84).Add(Kit.Icon("UI/present_lid", 90).At(0, 34));
        var pip = Pip.Build(92, PipManner.Flies);
        var flight = new SceneObject("Flight", parcel, pip);
        Object.Add(flight);
        flight.Position = from;
        parcel.PopUp(0.34f);
        office.PipComes(true);
        StartRoutine(Fly(office, flight, pip));
    }

    IEnumerator Fly(PostOffice office, SceneObject flight, SceneObject pip)
    {
        // Each flight begins at the box, also when Pip is still away with an earlier parcel.
        var home = office.PipOnBox.Object.Position;
        pip.Position = home;
        var start = pip.LocalPosition;
        yield return Tweens.Value(pip, 0, 1, SecondsThere, t => pip.LocalPosition = Vector3.Lerp(start, new(0, 84, 0), t) + new Vector3(0, 60 * Motions.Hop(t), 0)).With(Ease.InOutQuad).InRealTime();
        var place = flight.LocalPosition;
        yield return Tweens.Value(flight, 0, 1, SecondsAway, t => flight.LocalPosition = place + new Vector3(620 * t * t, 560 * t * t - 16 * Motions.Hop(Math.Min(1, t * 4)), 0)).InRealTime();
        flight.Destroy();
        yield return Wait.RealSeconds(0.9f);
        if (office.Object.Find("Note") != null) yield break;
        office.PipComes(false);
        office.PipOnBox.Manner = PipManner.Laughs;
        office.PipOnBox.Hop();
        yield return Wait.RealSeconds(1.4f);
        office.PipOnBox.Manner = PipManner.Stands;
    }
}
