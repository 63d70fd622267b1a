namespace Engine;

/// <summary>What lacquer, polished metal, pearls and cut stones add to their own light: the room that is mirrored in them. No picture is
/// needed for it: a bright window where the sun is, a soft strip opposite, a rosy floor and a pale ceiling.</summary>
static class Gloss
{
    /// <summary>How much of the room is seen straight on, how blurred, how much of it in the surface's own colour, and what else it does.</summary>
    public static Vector4? Of(string kind) => kind switch
    {
        "lacquer" => new(0.060f, 1.0f, 0, Stripe),
        "enamel"  => new(0.080f, 0.5f, 0, 0),
        "gold"    => new(1.250f, 0.8f, 1, 0),
        "pearl"   => new(0.070f, 0.3f, 0, 0),
        "gem"     => new(1.000f, 0.1f, 1, Cut),
        "stones"  => new(1.000f, 0.1f, 1, Printed),
        _ => null,
    };

    /// <summary>A white stripe of light along a nail; a stone with facets; stones that a picture describes.</summary>
    const float Stripe = 1, Cut = 2, Printed = 3;
}
