using SkiaSharp;
using Studio.Brush;

namespace Studio.Kit;

/// <summary>A pose in clock directions: 0 is up, 90 right, 180 down, -90 left. The back points from hip to neck, each limb has an upper
/// and a lower part. Left limbs lie behind the body, right ones before it. Nod turns the head against the back,
/// look turns the face to a side (-1 to 1), wide is 1 seen from the front and 0 from the side.
/// Arms that carry her reach further, or her big head would be in the floor. Upside down her left is on the right.</summary>
record struct Pose(float Back, float Nod, (float Upper, float Lower) LeftArm, (float Upper, float Lower) RightArm,
    (float Upper, float Lower) LeftLeg, (float Upper, float Lower) RightLeg, float Wide = 1, float Look = 0, float Reach = 1);

/// <summary>The little girl of the pictograms. All lengths are hers, so a new move is one line of directions and never out of proportion.</summary>
sealed class Gymnast
{
    const float Torso = 19, Arm = 12.5f, Thigh = 15, Shin = 17, HeadRadius = 12.5f;

    readonly Pose pose;
    readonly Child girl;
    readonly SKPoint hip, neck, head;
    readonly Limb leftArm, rightArm, leftLeg, rightLeg;

    record struct Limb(SKPoint Root, SKPoint Joint, SKPoint End);

    public Gymnast(Pose pose, Child girl)
    {
        (this.pose, this.girl) = (pose, girl);
        hip = default;
        neck = Step(hip, pose.Back, Torso);
        head = Step(neck, pose.Back + pose.Nod, HeadRadius + 2.5f);
        Limb From(SKPoint root, float side, (float Upper, float Lower) way, float upper, float lower)
        {
            var start = Step(root, pose.Back + 90, side * (0.35f + 0.65f * pose.Wide));
            var joint = Step(start, way.Upper, upper);
            return new(start, joint, Step(joint, way.Lower, lower));
        }
        var shoulders = Step(neck, pose.Back, -3);
        leftArm = From(shoulders, -5, pose.LeftArm, Arm * pose.Reach, Arm * pose.Reach);
        rightArm = From(shoulders, 5, pose.RightArm, Arm * pose.Reach, Arm * pose.Reach);
        leftLeg = From(hip, -3, pose.LeftLeg, Thigh, Shin);
        rightLeg = From(hip, 3, pose.RightLeg, Thigh, Shin);
    }

    public SKPoint Hands => Between(leftArm.End, rightArm.End);

    public SKRect Bounds
    {
        get
        {
            var box = new SKRect(head.X - HeadRadius, head.Y - HeadRadius, head.X + HeadRadius, head.Y + HeadRadius);
            foreach (var limb in (ReadOnlySpan<Limb>)[leftArm, rightArm, leftLeg, rightLeg])
                foreach (var point in (ReadOnlySpan<SKPoint>)[limb.Joint, limb.End])
                    box.Union(new(point.X - 4, point.Y - 4, point.X + 4, point.Y + 4));
            return box;
        }
    }

    public void Draw(SKCanvas canvas, SKColor leotard)
    {
        var skin = girl.Skin;
        Leg(canvas, leftLeg, skin.Darker(0.07f));
        ArmOf(canvas, leftArm, skin.Darker(0.07f));
        Leg(canvas, rightLeg, skin);
        // From the front both arms come from behind the shoulders, from the side the near one lies before her.
        if (pose.Wide > 0.5f) ArmOf(canvas, rightArm, skin);
        Body(canvas, leotard);
        if (pose.Wide <= 0.5f) ArmOf(canvas, rightArm, skin);
        Head(canvas);
    }

    static void ArmOf(SKCanvas canvas, Limb arm, SKColor skin)
    {
        canvas.Puff(Shape.Taper(arm.Root, 3.3f, arm.Joint, 2.8f).Join(Shape.Taper(arm.Joint, 2.8f, arm.End, 2.3f)).Join(Shape.Circle(arm.End.X, arm.End.Y, 2.9f)), skin, 1.1f);
    }

    static void Leg(SKCanvas canvas, Limb leg, SKColor skin)
    {
        canvas.Puff(Shape.Taper(leg.Root, 4.8f, leg.Joint, 3.7f).Join(Shape.Taper(leg.Joint, 3.7f, leg.End, 2.7f)), skin, 1.2f);
        var ankle = Between(leg.Joint, leg.End, 0.7f);
        canvas.Puff(Shape.Taper(ankle, 3.4f, Between(leg.Joint, leg.End, 1.04f), 2.5f), new SKColor(0xFFE9DDF8), 1);
    }

    void Body(SKCanvas canvas, SKColor leotard)
    {
        var (chest, waist) = (Between(hip, neck, 0.8f), Between(hip, neck, 0.42f));
        var wide = pose.Wide;
        canvas.Puff(Shape.Taper(neck, 2.6f, Between(neck, head, 0.4f), 2.4f), girl.Skin.Darker(0.1f), 0.8f);
        var body = Shape.Taper(chest, 5.2f + wide, waist, 4.3f).Join(Shape.Taper(waist, 4.3f, hip, 5.3f + wide * 0.8f));
        canvas.Puff(body, leotard, 1.6f);
        canvas.Inside(body, () =>
        {
            var side = Step(waist, pose.Back + 90, 8);
            var other = Step(waist, pose.Back - 90, 8);
            canvas.Line(Shape.Polygon(side, other), Palette.White.Fade(0.85f), 1.6f);
        });
    }

    /// <summary>One head for all, drawn upright and turned with the body.</summary>
    void Head(SKCanvas canvas)
    {
        const float r = HeadRadius;
        canvas.Save();
        canvas.Translate(head.X, head.Y);
        canvas.RotateDegrees(pose.Back + pose.Nod);
        var turn = pose.Look * r * 0.26f;

        canvas.Puff(Shape.Circle(-turn * 0.6f, -r * 1.12f, r * 0.42f), girl.Hair, 1.4f);
        canvas.Line(Shape.Path($"M{-r * 0.26f - turn * 0.6f} {-r * 0.86f} L{r * 0.26f - turn * 0.6f} {-r * 0.86f}"), Palette.Pink, 1.8f);
        var skull = Shape.Oval(0, 0, r * 1.04f, r);
        canvas.Puff(skull, girl.Hair, 2);
        var face = Shape.Oval(turn, r * 0.16f, r * 0.9f, r * 0.87f).Within(skull.Join(Shape.Box(-r, r * 0.4f, 2 * r, r)));
        canvas.Fill(Shape.Circle(-r * 0.93f + turn * 0.4f, r * 0.22f, r * 0.17f).Join(Shape.Circle(r * 0.93f + turn * 0.4f, r * 0.22f, r * 0.17f)), girl.Skin.Darker(0.08f));
        canvas.Fill(face, girl.Skin.Lighter(0.25f), girl.Skin);
        // The parting: two locks that meet over the brow.
        canvas.Inside(skull, () =>
        {
            var lock1 = Shape.Path("M2 -14 C-4 -6 -10 -3.5 -15 0 L-15 -15 Z");
            canvas.Fill(lock1.Join(lock1.Scale(-1, 1)).Move(turn * 1.1f, 0), girl.Hair.Lighter(0.08f), girl.Hair);
            canvas.Fill(Shape.Oval(-4 + turn, -9.5f, 5, 1.4f).Turn(-18, -4 + turn, -9.5f), Palette.White.Fade(0.28f), 0.7f);
        });

        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var x = side * r * 0.4f + turn * 1.5f;
            var y = r * 0.2f;
            canvas.Inside(face, () => canvas.Fill(Shape.Oval(x + side * r * 0.18f, y + r * 0.36f, r * 0.17f, r * 0.1f), Palette.Pink.Fade(0.42f), 0.6f));
            canvas.Fill(Shape.Oval(x, y, r * 0.165f, r * 0.24f), Palette.Ink.Darker(0.3f));
            canvas.Fill(Shape.Circle(x - r * 0.05f, y - r * 0.09f, r * 0.065f), Palette.White);
            canvas.Line(Shape.Path($"M{x - side * r * 0.12f} {y - r * 0.22f} Q{x + side * r * 0.1f} {y - r * 0.3f} {x + side * r * 0.24f} {y - r * 0.14f}"), Palette.Ink.Darker(0.3f), r * 0.07f);
        }
        var mouth = turn * 1.4f;
        canvas.Fill(Shape.Path($"M{mouth - r * 0.2f} {r * 0.5f} Q{mouth} {r * 0.56f} {mouth + r * 0.2f} {r * 0.5f} Q{mouth} {r * 0.86f} {mouth - r * 0.2f} {r * 0.5f} Z"), new SKColor(0xFFD8415F));
        canvas.Restore();
    }

    static SKPoint Step(SKPoint from, float direction, float length)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(direction));
        return new(from.X + sin * length, from.Y - cos * length);
    }

    static SKPoint Between(SKPoint a, SKPoint b, float part = 0.5f) => new(a.X + (b.X - a.X) * part, a.Y + (b.Y - a.Y) * part);
}
