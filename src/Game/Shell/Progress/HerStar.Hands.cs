namespace Game;

// Where the star is while she has it, and where her hands are.
public sealed partial class HerStar
{
    /// <summary>When it is thrown up once more, and for how long.</summary>
    const float Throws = 0.54f, Thrown = 0.36f;

    /// <summary>Metres between the upper and the lower edge of the picture, at her: from there on she has room above her head.</summary>
    const float RoomAbove = 1.1f;

    /// <summary>Standing each girl has her own way with it; sitting, or seen from nearby, there is no room for that.</summary>
    bool Is(Catches way) => seen > RoomAbove && manner.Catches == way && her.Animation.CurrAnimData?.AnimName == standing[0];

    /// <summary>From above her head to her chest, from 0 to 1. Whoever throws it waits on the way until it is back.</summary>
    float ComesDown(float now)
    {
        var throws = Is(Catches.ThrowsItUp) ? Math.Clamp(now - Throws, 0, Thrown) : 0;
        return Ease.InOutSine.At(Math.Clamp((now - Taken - throws) / (Lowered - Taken), 0, 1));
    }

    /// <summary>How far the star is above its way at this moment, for girls who throw it up or nearly drop it.</summary>
    float Plays(float now) =>
        Is(Catches.ThrowsItUp) ? 0.14f * Motions.Hop((now - Throws) / Thrown) :
        Is(Catches.NearlyDropsIt) ? -0.10f * Motions.Hop((now - Lowered + 0.04f) / 0.34f) : 0;

    /// <summary>Where she takes it, and where she has it in the end.</summary>
    (Vector3 First, Vector3 Last) Way()
    {
        var chest = new Vector3(0, -0.075f - 1.05f * radius, 0.13f + 0.4f * radius);
        if (Is(Catches.OnOneHand)) return (new(0.17f * side, 0.22f, 0.10f), new(side * (0.12f + 1.6f * radius), -0.04f, 0.13f));
        if (seen > RoomAbove) return (new(0.04f * side, 0.26f, 0.13f), chest);
        return (chest with { X = 0.12f * side }, chest);
    }

    Vector3 PlaceAt(float now, float up)
    {
        var (first, last) = Way();
        if (now < Taken)
        {
            // From nearby her face is in the way.
            var round = seen > RoomAbove ? 0 : 0.25f * seen * side * Motions.Hop(now / Taken);
            return Vector3.Lerp(bar, Beside(first), Ease.InOutSine.At(now / Taken)) + eye.Object.Right * round;
        }

        var part = ComesDown(now);
        var place = Vector3.Lerp(first, last, part) + new Vector3(0, up, 0);
        // Straight down it would cross her face.
        if (seen > RoomAbove && !Is(Catches.OnOneHand)) place.X += side * (0.16f + radius) * MathF.Sin(MathF.PI * MathF.Sqrt(part));
        return Beside(place);
    }

    /// <summary>Where the hand lies that holds it.</summary>
    Reach.Hold? Palm(bool left)
    {
        if (flying is not null) return null;
        var (now, up, near) = (Math.Max(time, Taken), eye.Object.Up, -eye.Object.Forward);
        var aside = eye.Object.Right * (left ? 1 : -1);
        var other = left == side < 0;
        // A thrown star comes back to them, and when it slips they are late.
        var place = PlaceAt(now, Is(Catches.ThrowsItUp) ? 0 : Plays(now - 0.08f));
        if (Is(Catches.OnOneHand)) return other ? null : new(place - up * 0.8f * radius, up, near * 0.5f + aside);
        // The other arm would lie across her face while it comes down.
        if (other && seen > RoomAbove && ComesDown(now) is > 0 and < 0.6f) return null;

        var hug = Is(Catches.Hugs) ? Ease.InOutSine.At(Math.Clamp((time - Lowered) / 0.3f, 0, 1)) : 0;
        return new(place + aside * (0.74f - 0.1f * hug) * radius - up * 0.42f * radius + near * 0.3f * hug * radius,
            -aside * 0.8f + up * 0.5f + near * (0.25f - 1.2f * hug), up - aside * 0.7f * hug);
    }
}
