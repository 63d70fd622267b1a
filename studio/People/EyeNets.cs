/*
 * Makes the nets of eyeballs, lashes and brows, and their places for any form of face. Each comes
 * as a pair of methods: the one without parameters builds faces, picture coordinates and the hold
 * on the head from the plain form, and the one that takes a FaceForm gives places alone. Both rely
 * on the same order of vertices, side -1 first, then along, then across. Change a loop or a count
 * in one, and the numbers in the other must follow.
 */
using Studio.Shapes;

namespace Studio.People;

/// <summary>Eyeballs, lashes and brows: nets of their own that follow the same forms of face.</summary>
public static class EyeNets
{
    /// <summary>
    /// Adds one coordinate per vertex in the grid's order, which has to be the order in which the
    /// places were added.
    /// </summary>
    static void Strip(Net net, int[,] grid, Func<int, int, Vector2> uv)
    {
        for (var a = 0; a < grid.GetLength(0); a++)
            for (var b = 0; b < grid.GetLength(1); b++) net.Uv.Add(uv(a, b));
    }

    // ------------------------------------------------------------------ balls

    /// <summary>How much of the ball is there, from its front, in degrees; the picture reaches as far.</summary>
    public const float BallAngle = 64;
    const int around = 28, rings = 12;

    public static Net Balls()
    {
        var net = new Net { Places = [.. Balls(FaceForm.Plain)] };
        // Each ball has 28 spokes of 13 points, so the second one starts at 364. The last column
        // of the grid is the first again, which closes the ball without a seam.
        foreach (var first in (int[])[0, (rings + 1) * around])
        {
            var grid = new int[around + 1, rings + 1];
            for (var a = 0; a <= around; a++)
                for (var r = 0; r <= rings; r++) grid[a, r] = first + a % around * (rings + 1) + r;
            net.Faced(grid, 0);
        }
        for (var eye = 0; eye < 2; eye++)
            for (var a = 0; a < around; a++)
                for (var r = 0; r <= rings; r++)
                {
                    var (sin, cos) = MathF.SinCos(a * MathF.Tau / around);
                    // Ring 0 lies in the picture's middle and ring 12 on a circle that touches its
                    // borders.
                    net.Uv.Add(new Vector2(.5f) + new Vector2(cos, sin) * (.5f * r / rings));
                }
        // The distance to the nearer eye's middle grows outwards on both balls, so one measure
        // turns the faces of both.
        return net.Outwards(at => MathF.Min(Vector3.Distance(at, HeadShape.EyeMiddle(1)), Vector3.Distance(at, HeadShape.EyeMiddle(-1)))).On("Head");
    }

    public static Vector3[] Balls(FaceForm form)
    {
        var all = new List<Vector3>();
        foreach (var side in (int[])[-1, 1])
        {
            var middle = HeadShape.EyeMiddle(side);
            // EyeOut is mirrored and turns the eyes apart; LookRight is added alike to both, so
            // they turn together.
            var gaze = new Vector2(side * (.285f + form.EyeOut * 1.6f) + form.LookRight * .20f, -.047f + form.LookUp * .13f);
            var ahead = HeadShape.Direction(gaze);
            var across = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY));
            // Across points to -X on both eyes, so the picture is not mirrored on one of them.
            if (across.X > 0) across = -across;
            var up = Vector3.Normalize(Vector3.UnitY - ahead * ahead.Y);
            // Coarse lids are flat; the ball makes room for them.
            middle -= ahead * (.0040f * form.EyeShut);
            for (var a = 0; a < around; a++)
                for (var r = 0; r <= rings; r++)
                {
                    var (sin, cos) = MathF.SinCos(a * MathF.Tau / around);
                    // A larger iris spreads all rings while the picture stays fixed to them: with
                    // Iris .18, ring 3 moves from 16 to 18.9 degrees and the rim from 64 to 75.5.
                    var (far, near) = MathF.SinCos(float.DegreesToRadians(BallAngle * r / rings) * (1 + form.Iris));
                    all.Add(middle + (ahead * near + (across * cos + up * sin) * far) * HeadShape.EyeRadius);
                }
        }
        return [.. all];
    }

    // ------------------------------------------------------------------ lashes

    const int alongLid = 22;
    /// <summary>
    /// This is a row of the lash as well as the place where Rise bends, so the fold of closed
    /// lashes falls on vertices and not within a face.
    /// </summary>
    const float bandEnds = .012f;
    // Away from the lid's edge, and out of the face.
    static readonly (float Off, float Proud)[] lash = [(-.010f, .0002f), (bandEnds, .0022f), (.032f, .0048f), (.064f, .0084f), (.104f, .0115f)];

    public static Net Lashes()
    {
        var net = new Net { Places = [.. Lashes(FaceForm.Plain)] };
        for (var eye = 0; eye < 2; eye++)
        {
            var grid = new int[alongLid + 1, lash.Length];
            for (var a = 0; a <= alongLid; a++)
                for (var r = 0; r < lash.Length; r++) grid[a, r] = (eye * (alongLid + 1) + a) * lash.Length + r;
            net.Faced(grid, 0);
            // Rows are unevenly spaced, so the picture follows their real distance: the second row
            // lies at .19, not at .25.
            Strip(net, grid, (a, r) => new((float)a / alongLid, (lash[r].Off - lash[0].Off) / (lash[^1].Off - lash[0].Off)));
        }
        return net.Outwards(HeadShape.Skin).On("Head");
    }

    public static Vector3[] Lashes(FaceForm form)
    {
        var all = new List<Vector3>();
        foreach (var side in (int[])[-1, 1])
            for (var a = 0; a <= alongLid; a++)
            {
                // From a little below the outer corner to just before the inner one.
                var angle = float.Lerp(-.16f, MathF.PI * .915f, (float)a / alongLid);
                var edge = form.Lid(side, MathF.Max(angle, 0));
                // Angles below 0 have no lid of their own: they start at the outer corner and go
                // on outwards and down, at -.16 by about .010 and .016.
                if (angle < 0) edge += new Vector2(side * -angle * .06f, angle * .10f);
                // The upward part never falls below .37 before scaling, so lashes at the corners
                // still rise.
                var away = Vector2.Normalize(new(side * MathF.Cos(angle) * 1.1f, MathF.Sin(MathF.Max(angle, .12f)) + .25f));
                // Only the second half of shutting turns lashes down: EyeShut .5 gives 0, .75
                // gives .5. Quite shut, the outermost row goes from .104 above the edge to about
                // .070 below it, while the band's end stays .013 above.
                foreach (var (off, proud) in lash) all.Add(HeadNet.OnLid(edge + away * new Vector2(off, Rise(off, MathF.Max(0, form.EyeShut * 2 - 1))), side, proud));
            }
        return [.. all];

        // Half-way down lashes still look up, and closed ones rest on the cheek. The dark edge stays on the lid, or it would be gone
        // for a moment in between.
        static float Rise(float off, float shut) => float.Lerp(off, 1.1f * MathF.Min(off, bandEnds) - .9f * MathF.Max(0, off - bandEnds), shut);
    }

    // ------------------------------------------------------------------ brows

    const int alongBrow = 16, acrossBrow = 4;

    public static Net Brows()
    {
        var net = new Net { Places = [.. Brows(FaceForm.Plain)] };
        for (var brow = 0; brow < 2; brow++)
        {
            var grid = new int[alongBrow + 1, acrossBrow + 1];
            for (var a = 0; a <= alongBrow; a++)
                for (var r = 0; r <= acrossBrow; r++) grid[a, r] = (brow * (alongBrow + 1) + a) * (acrossBrow + 1) + r;
            net.Faced(grid, 0);
            Strip(net, grid, (a, r) => new((float)a / alongBrow, (float)r / acrossBrow));
        }
        return net.Outwards(HeadShape.Skin).On("Head");
    }

    public static Vector3[] Brows(FaceForm form)
    {
        var all = new List<Vector3>();
        foreach (var side in (int[])[-1, 1])
            for (var a = 0; a <= alongBrow; a++)
                for (var r = 0; r <= acrossBrow; r++)
                {
                    var t = (float)a / alongBrow;
                    var x = float.Lerp(.115f, .560f, t);
                    // BrowInner counts fully at the inner end, a quarter in the middle and not at
                    // all at the outer end.
                    var raised = form.BrowUp + form.BrowInner * (1 - t) * (1 - t) + (side > 0 ? form.BrowOne : 0);
                    // Frowning skin is thick: flat on it, the inner ends would vanish.
                    var proud = .0007f + .003f * Math.Clamp(-raised / .10f, 0, 1);
                    // The arch and slope bend the middle line; the rows spread .111 to either side
                    // of it, equally wide all along.
                    var y = .352f + .022f * MathF.Sin(MathF.PI * t) - .012f * t + ((float)r / acrossBrow - .5f) * .222f;
                    all.Add(HeadNet.OnSkin(new(side * x, y + raised), proud));
                }
        return [.. all];
    }
}
