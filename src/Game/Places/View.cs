/*
 * Holds the camera positions for the hall as fixed values. A view has two halves that belong
 * together: Place moves and turns the hall, Look sets the camera, and the picture comes out as
 * meant only when both come from the same view. Neither remembers anything, so views can be
 * applied one after another.
 */
namespace Game.Places;

/// <summary>Where the hall is moved to and from where it is looked at.</summary>
public readonly record struct View(Vector3 Hall, float Turn, Vector3 Eye, Vector3 Angles, float FieldOfView)
{
    /// <summary>
    /// From Wide to Screen the hall stays at the origin and the camera goes to it. From Floor on,
    /// the hall is shifted and turned instead, and the camera stays within a few metres of the
    /// origin.
    /// </summary>
    public static readonly View
        Wide           = new(default, 0, new(20.2f, 12.78f, -23.48f), new(27.6f, -25.94f, 0), 55),
        Walls          = new(default, 0, new(8.5f, 13.6f, 3.5f), new(11.665f, -37.48f, 1.24f), 55),
        Ornament       = new(default, 0, new(1.6f, 13, -21.7f), new(17.72f, -48.13f, 1.424f), 55),
        Roof           = new(default, 0, new(24.55f, 22.19f, -44.1f), new(-11.65f, -30.33f, -0.914f), 55),
        WholeFloor     = new(default, 0, new(20.2f, 12.78f, -23.48f), new(27.6f, -25.94f, 0.18f), 39),
        FloorWithBars  = new(default, 0, new(17.2f, 6.6f, 5.7f), new(33.18f, -36.94f, 1.45f), 42),
        FloorWithBeam  = new(default, 0, new(10.04f, 5.28f, -9.04f), new(21.31f, -151.85f, 6.92f), 55),
        FloorWithVault = new(default, 0, new(-6.91f, 3.49f, -21.44f), new(21.71f, -31.4f, 0), 46),
        Screen         = new(default, 0, new(15.46f, 2.03f, -20.47f), new(-31.8f, 169.8f, 0), 27),
        Floor          = new(new(6.47f, -0.15f, 8.19f), 135, new(0, 1.35f, 3.35f), new(10, 180, 0), 55),
        Bars           = new(new(-13.453f, -0.143f, 9.6f), 90, new(1.62f, 1.42f, 3.68f), new(1.25f, -155.786f, -0.69f), 55),
        Beam           = new(new(-5.15f, -0.15f, 17.99f), 0, new(0, 1.47f, 3.22f), new(1.85f, 180, 0), 55),
        Vault          = new(new(-2.8f, 0, 12.1f), -90, new(0, 1, 2.12f), new(10, 180, 0), 55),
        VaultAtRest    = new(new(4.4f, 0, 15.4f), -33, new(0, 1, 2.12f), new(10, 180, 0), 55),
        SunsetPodium   = new(new(12.46f, 0, 8.59f), -100, new(0, 1.81f, 3.7f), new(12, 180, 0), 50);

    /// <summary>
    /// Overwrites position and angles rather than adding to them, so a second call changes nothing.
    /// The hall turns about its upright axis only.
    /// </summary>
    public void Place(SceneObject hall) => (hall.LocalPosition, hall.LocalAngles) = (Hall, new(0, Turn, 0));

    public void Look(Camera camera)
    {
        camera.Object.LocalPosition = Eye;
        camera.Object.LocalAngles = Angles;
        camera.FieldOfView = FieldOfView;
    }
}
