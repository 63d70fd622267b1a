/*
 * Checks that signs, hands and the eye keep her face free, with a bare stage in place of the whole
 * game. HerFace on the head and the camera give the box of the face on the canvas; the tests move
 * the head or place signs and compare boxes after some frames.
 */
using Game;
using Tests.Engine;

namespace Tests.Ui;

/// <summary>She stands before a camera; her face is 120 units wide and high, in the middle of the window.</summary>
public sealed class HerFaceTests : StageTest
{
    const float Half = 60;

    readonly SceneObject head = new SceneObject("Head").At(0, -0.105f, 0);
    readonly Canvas canvas;

    public HerFaceTests()
    {
        Window.Size = new(1280, 720);
        head.Enter().Add<HerFace>();
        // The 768 units of the canvas span 0.115 * 768 / 60 = 1.472 in the world at distance 6, so
        // 0.115 there is Half on the canvas.
        new SceneObject("Eye") { LocalPosition = new(0, 0, -6) }.With<Camera>(eye => eye.FieldOfView = Camera.FieldFor(0.115f * 768 / Half, 6)).Enter();
        canvas = Canvas.Build("UI", 10).Enter().Get<Canvas>()!;
    }

    static SceneObject Sign(float x, float y, float size = 100) => new SceneObject("Sign").With<Rectangle>(part => part.Size = new(size)).At(x, y);

    Box Face => HerFace.On(canvas);
    /// <summary>
    /// Two boxes that share no area have an empty intersection.
    /// </summary>
    bool Hides(SceneObject thing) => !canvas.BoundsOf(thing.Rectangle!).And(Face).Empty;

    [Theory]
    [InlineData(  0,    0)]
    [InlineData( 80,  -20)]
    [InlineData(-30,   90)]
    public void A_sign_gives_way_and_comes_back(float x, float y)
    {
        var sign = Sign(x, y);
        canvas.Object.Add(OffHerFace.Round(sign));
        Steps(2);
        Assert.False(Hides(sign));

        // She goes through the whole window: it is never pushed out of it.
        for (var step = -60; step <= 60; step++)
        {
            // From -1.2 to 1.2, which is about 626 canvas units to either side.
            head.SetLocal_X(step / 50f);
            Steps(4);
            var place = canvas.BoundsOf(sign.Rectangle!);
            // A box that is equal to its intersection with the canvas lies wholly inside.
            Assert.Equal(place, place.And(canvas.Object.Rectangle!.Bounds));
        }
        // Far outside the window, so nothing keeps the sign from its own place.
        head.SetLocal_X(9);
        Steps(60);
        Assert.Equal(x, canvas.BoundsOf(sign.Rectangle!).Center.X, 1f);
    }

    [Theory]
    //          the fingertip   the hand comes from
    [InlineData(-100,   90,     -1,  1)]
    [InlineData( 100,   90,      1,  1)]
    [InlineData( 660,    0,     -1,  1)]
    [InlineData( 300, -320,     -1, -1)]
    public void A_hand_comes_from_where_it_hides_nothing(float x, float y, float side, float above)
    {
        var hand = GuideHand.Build("Hand");
        canvas.Object.Add(hand);
        hand.At(x, y);
        Steps(2);
        // The arm is mirrored by its scale. At 660, close to the right edge, it comes from the
        // other side than at 100.
        var arm = hand.Find("Arm")!.LocalScale;
        Assert.Equal((side, above), (arm.X, arm.Y));
    }

    [Fact]
    public void The_eye_moves_over_for_what_keeps_its_place_and_comes_back()
    {
        var (left, middle) = (Sign(-230, 0), Sign(-20, 0));
        foreach (var sign in (SceneObject[])[left, middle]) canvas.Object.Add(sign.With<KeepsItsPlace>());
        var way = 0f;
        // Carries way from frame to frame in canvas units and moves the head by as much in the
        // world, as if the eye had moved.
        void Look()
        {
            for (var i = 0; i < 90; i++)
            {
                KeepsItsPlace.Give(ref way);
                head.SetLocal_X(way * 0.115f / Half);
                Steps(1);
            }
        }
        Look();
        Assert.False(Hides(left) || Hides(middle));
        // The gap between the signs, from -180 to -70, is narrower than her 120. She has to pass
        // 30 on the right, which takes a way of at least 90.
        Assert.InRange(way, 100, 200);

        middle.Active = false;
        // The sign on the left ends at -180 and her face begins at -60, so nothing holds the eye
        // aside any more.
        Look();
        Assert.Equal(0, way, 1f);

        // Between walls she stays where she is.
        canvas.Object.Add(Sign(0, 0, 900).With<KeepsItsPlace>());
        // The sign reaches from -450 to 450, and only a way of 510 would clear it.
        Look();
        Assert.Equal(0, way, 1f);
    }
}
