/*
 * Plays the cameras and films of the studio against the movements they were made for and measures,
 * picture by picture, what they would show. The cameras are read once from the camera list and
 * shared by the tests; an entry without a rig or a film is passed over by the tests that need one.
 * Pictures run at 30 a second and movements at four times that, which is why picture i is set
 * against step i * 4. Most tests gather their faults first and assert at the end, so one run names
 * many of them.
 */
using Studio.Motion;

namespace Tests.Studio;

public sealed class CameraRigTests
{
    static Dictionary<string, Mover> movers => Movements.All;
    /// <summary>
    /// Record gives the clip that is written, Make the rig and Film the film behind it. The last
    /// two may be null, and nothing is built before a test calls them.
    /// </summary>
    static readonly List<(string Name, Func<Clip> Record, Func<CameraRig>? Make, Func<Film>? Film)> cameras = Cameras.Read(File.ReadAllText(MotionRoom.CameraList), movers);

    /// <summary>The contest goes on when the camera's clip ends.</summary>
    [Fact]
    public void Each_move_of_the_floor_has_a_camera_that_takes_as_long()
    {
        // Single also fails when a move has no camera or has two of the same name. The lengths
        // must be equal to the last bit, not merely close.
        foreach (var mover in movers.Values.Where(mover => mover.Plan.End != null && mover.Plan.Name.StartsWith("dance_") && mover.Plan.Name != "dance_turn"))
            Assert.Equal(mover.Plan.Length, cameras.Single(camera => camera.Name == "camera@" + mover.Plan.Name).Record().Length);
    }

    [Fact]
    public void Cameras_keep_every_joint_in_the_picture_and_glide()
    {
        var faults = new List<string>();
        foreach (var (name, _, make, _) in cameras)
        {
            if (make?.Invoke() is not { } rig) continue;
            // Half the picture's height at one metre's distance. With a view of 60 degrees it is
            // tan 30 = 0.577, so a joint 2 m ahead may lie up to 1.15 m above or below the middle.
            var tall = MathF.Tan(float.DegreesToRadians(rig.View / 2));
            for (var i = 0; i < rig.Frames; i++)
            {
                Vector3 place = rig.Places[i], way = Vector3.Normalize(rig.Looks[i] - place);
                // With way these form the camera's own axes, and the products with them below tell
                // how far a joint lies ahead, aside and above.
                Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)), up = Vector3.Cross(way, right);
                // The camera may have pictures beyond the movement's last step; those are measured
                // against that step.
                foreach (var (joint, _) in rig.Seen(Math.Min(i * 4, rig.LastFrame)))
                {
                    var to = joint - place;
                    var far = Vector3.Dot(to, way);
                    // Joints nearer than 80 cm or behind the camera count as lost. The limits
                    // stand a little inside the edge: 0.97 of half the height, and 1.3 times it to
                    // the side where a picture of 4 to 3 would allow 1.33.
                    if (far < .8f || MathF.Abs(Vector3.Dot(to, up)) > far * tall * .97f || MathF.Abs(Vector3.Dot(to, right)) > far * tall * 1.3f) faults.Add($"{name} {i / 30f:0.00}: a joint leaves the picture");
                }
                if (i < 2) continue;
                // The second difference of three places times 30 * 30 is the acceleration. The
                // limit of 30 m/s2 is reached when the step from one picture to the next changes
                // by 3.3 cm. The first two pictures have no two before them and are left out.
                var change = (rig.Places[i] - 2 * rig.Places[i - 1] + rig.Places[i - 2]).Length() * 900;
                if (change > 30) faults.Add($"{name} {i / 30f:0.00}: the camera jerks ({change:0} m/s2)");
            }
        }
        // Several joints can leave the same picture with the same words, so Distinct keeps them
        // from filling the list of 20.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct().Take(20)));
    }

    /// <summary>Films are cut: between two cuts the camera glides, and her head is always to be seen.</summary>
    [Fact]
    public void Films_of_the_floor_show_her_head_and_cut_cleanly()
    {
        var faults = new List<string>();
        foreach (var mover in movers.Values.Where(mover => mover.Plan.End != null && mover.Plan.Name.StartsWith("dance_") && mover.Plan.Name != "dance_turn"))
        {
            var film = new Film("", [mover]);
            // A shot begins with the first picture at or after its time. The hundredth taken off
            // keeps rounding from adding a picture: 2 s gives 59.99 and so picture 60, where
            // 60.00001 would have become 61.
            var cuts = film.Shots.Select(shot => (int)MathF.Ceiling(shot.At * 30 - .01f)).ToHashSet();
            for (var i = 0; i < film.Places.Length; i++)
            {
                Vector3 place = film.Places[i], way = Vector3.Normalize(film.Looks[i] - place);
                Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)), up = Vector3.Cross(way, right);
                var to = film.At(i * 4).Places[Body.Head] - place;
                // Half the picture's height where her head is, with the lens of this very picture.
                // For a head behind the camera it is negative, so both comparisons below report
                // it.
                var most = Vector3.Dot(to, way) * MathF.Tan(float.DegreesToRadians(film.Lenses[i] / 2));
                if (MathF.Abs(Vector3.Dot(to, up)) > most || MathF.Abs(Vector3.Dot(to, right)) > most * 4 / 3) faults.Add($"{mover.Plan.Name} {i / 30f:0.00}: her head leaves the picture");
                if (i == 0) continue;
                var moved = Vector3.Distance(place, film.Places[i - 1]);
                // A cut has to move the camera by at least 60 cm, or it would look like a jolt.
                // Between cuts 50 cm a picture is the most, which is 15 m/s.
                if (cuts.Contains(i) ? moved < .6f : moved > .5f) faults.Add($"{mover.Plan.Name} {i / 30f:0.00}: the camera moves {moved:0.00} m {(cuts.Contains(i) ? "for a cut" : "without one")}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

    /// <summary>Somersaults and handstands hide her face for a while; over a whole film it is seen most of the time.</summary>
    [Fact]
    public void Films_show_her_face_and_all_of_her()
    {
        // least holds for one film and usual for the average of them, both as shares of the time.
        // top, bottom and wide are measured in halves of the picture's height, with more room kept
        // above her than below. rare is the share of pictures that may cut something off.
        const float least = .45f, usual = .8f, top = .8f, bottom = .97f, wide = 1.55f, rare = .03f;
        var faults = new List<string>();
        var faces = new List<float>();
        foreach (var (name, _, _, shoot) in cameras)
        {
            if (shoot?.Invoke() is not { } film) continue;
            var (face, cut) = (0f, 0);
            for (var i = 0; i < film.Places.Length; i++)
            {
                var stance = film.At(i * 4);
                Vector3 place = film.Places[i], way = Vector3.Normalize(film.Looks[i] - place), right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)), up = Vector3.Cross(way, right);
                // Dividing here makes face the mean over the film once the loop is done.
                face += Sight.OfHerFace(stance, place, film.TurnsHead) / film.Places.Length;
                // The shot that is on is the last one whose first picture has been reached, by the
                // same rounding as for the cuts above. Only shots that mean to show the whole of
                // her are held to the edges.
                if (film.Shots.Last(shot => (int)MathF.Ceiling(shot.At * 30 - .01f) <= i).Shot.Seen != Seen.Whole) continue;
                // "is var half" fits whatever the value and only gives it a name inside the
                // condition. A picture counts once, however many hands, toes or heads are outside.
                if (Body.Hand.Concat(Body.Toe).Append(Body.Head).Select(joint => stance.Places[joint] - place).Any(to =>
                    Vector3.Dot(to, way) * MathF.Tan(float.DegreesToRadians(film.Lenses[i] / 2)) is var half
                    && (Vector3.Dot(to, up) > half * top || Vector3.Dot(to, up) < -half * bottom || MathF.Abs(Vector3.Dot(to, right)) > half * wide))) cut++;
            }
            faces.Add(face);
            if (face < least) faults.Add($"{name}: her face is seen for only {face:0%} of the time");
            if (cut > film.Places.Length * rare) faults.Add($"{name}: hands, feet or head are cut off in {cut} of {film.Places.Length} pictures");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Films may differ, but together they have to reach 80 percent, so several near the lower
        // limit fail here though each has passed alone.
        Assert.InRange(faces.Average(), usual, 1);
    }

    /// <summary>The bars have four posts and the vault a wide table: they may pass before her or behind her, but not stay there.</summary>
    [Fact]
    public void Nothing_stays_in_the_way_of_a_film()
    {
        // Pictures allowed for each shot, added up over the film: with five shots 20 pictures may
        // be covered, wherever they fall.
        const int aMoment = 4;
        foreach (var (name, _, _, shoot) in cameras)
        {
            if (shoot?.Invoke() is not { } film) continue;
            var covered = Enumerable.Range(0, film.Places.Length).Count(film.StandsInTheWay);
            Assert.True(covered <= aMoment * film.Shots.Count, $"{name}: something stands in the way in {covered} of {film.Places.Length} pictures");
        }
    }

    /// <summary>It would be the one picture that a parent remembers.</summary>
    [Fact]
    public void No_film_shows_her_between_her_legs_or_from_below()
    {
        var faults = new List<string>();
        foreach (var (name, _, _, shoot) in cameras)
        {
            if (shoot?.Invoke() is not { } film) continue;
            for (var i = 0; i < film.Places.Length; i++)
            {
                if (film.Hurts(i) > Modesty.Most) faults.Add($"{name} {i / 30f:0.00}: {film.Hurts(i):0.00}");
                if (Sight.SitsOpen(film.At(i * 4), film.Places[i])) faults.Add($"{name} {i / 30f:0.00}: her open legs point towards us");
            }
            // From the beam she goes on with either landing, whichever the film was made for.
            if (!name.Contains("balance_end")) continue;
            foreach (var landing in new[] { "balance_landing01", "balance_landing02" })
            {
                // The part after the @ is the name of the clip that the film belongs to.
                var end = movers[name.Split('@')[1]];
                // Her last step in the end clip is the landing's step 0. With 241 steps in the
                // end, picture 60 is step 240, and 240 - 241 + 1 gives 0. When the film outlasts
                // the landing, its last step is held.
                for (var i = end.Frames / 4; i < film.Places.Length; i++)
                    if (Sight.Hurts(movers[landing][Math.Min(i * 4 - end.Frames + 1, movers[landing].Frames - 1)], film.Places[i]) is var much && much > Modesty.Most) faults.Add($"{name}, {landing} {i / 30f:0.00}: {much:0.00}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(30)));
    }

    /// <summary>Where a film would stand for her face alone, and what is seen from there: her salto from behind, the straddle from before
    /// her.</summary>
    [Theory]
    [InlineData("dance_diagonal_02", 5.3f, true)]
    [InlineData("dance_short_09", 7.5f, true)]
    [InlineData("dance_standby", 1, false)]
    public void Flights_and_splits_are_seen_from_the_side(string clip, float second, bool hurts)
    {
        var stance = movers[clip][(int)(second * Mover.Rate)];
        // An eye 5 m from her hips and 40 cm below them, turned about the upright axis by yaw
        // degrees.
        float From(float yaw) => Sight.Hurts(stance, stance.Hips + Vector3.Transform(new(0, -.4f, 5), Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw))));
        // 24 eyes, 15 degrees apart, make the full circle.
        var round = Enumerable.Range(0, 24).Select(i => From(i * 15)).ToList();
        Assert.Equal(hurts, round.Max() > Modesty.Most);
        // Whatever the worst side shows, there has to be one with less than half of what is
        // allowed, or a film would have nowhere to stand.
        Assert.Contains(round, much => much < Modesty.Most / 2);
    }
}
