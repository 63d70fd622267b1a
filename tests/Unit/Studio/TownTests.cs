/*
 * Holds the map's layout and pictures against the rooms, houses and streets that the game knows.
 * Things is read once from layout.csv and shared by the tests; a picture is decoded only when
 * Covers first asks for it. Tapping and hiding are judged by the pixels themselves, doors by
 * building each house again and looking for its step. Whoever moves a house learns here which door
 * or zoom has to follow.
 */
using Game;
using SkiaSharp;
using Studio.Town;
using Studio.Toys;
using Output = global::Studio.Output;

namespace Tests.Studio;

/// <summary>The map as the game finds it in content/.</summary>
public sealed class TownTests
{
    /// <summary>
    /// X and Y are the middle of the picture, with Y growing upwards, and Scene is 0 for whatever
    /// is no house.
    /// </summary>
    sealed record Thing(string Name, float X, float Y, float Width, float Height, string Layer, int Scene, int Frames)
    {
        /// <summary>
        /// Without frames the name itself is the file; 3 frames give name_1 to name_3.
        /// </summary>
        public IEnumerable<string> Files => (Frames == 0 ? [Name] : Enumerable.Range(1, Frames).Select(frame => $"{Name}_{frame}"))
            .Select(name => Path.Combine(Output.Content, "Map", $"{name}.png"));

        SKBitmap picture = null!;

        /// <summary>
        /// Finds the pixel under a place of the map. Rows grow downwards and y upwards, hence Y -
        /// y. Faint pixels, such as soft edges, don't count, and outside the picture nothing is
        /// covered.
        /// </summary>
        public bool Covers(float x, float y)
        {
            picture ??= SKBitmap.Decode(Files.First());
            int column = (int)((x - X + Width / 2) / Width * picture.Width), row = (int)((Y - y + Height / 2) / Height * picture.Height);
            return column >= 0 && row >= 0 && column < picture.Width && row < picture.Height && picture.GetPixel(column, row).Alpha > 200;
        }
    }

    static readonly Thing[] Things = [.. File.ReadLines(Path.Combine(Output.Content, "Map", "layout.csv")).Skip(1).Select(line => line.Split(','))
        .Select(c => new Thing(c[0], float.Parse(c[1]), float.Parse(c[2]), float.Parse(c[3]), float.Parse(c[4]), c[5], int.Parse(c[6]), int.Parse(c[7])))];

    [Fact]
    public void Every_picture_of_the_map_is_there() => Assert.All(Things.SelectMany(thing => thing.Files), file => Assert.True(File.Exists(file), file));

    [Fact]
    public void Every_scene_has_one_house_that_can_be_tapped_in_its_middle()
    {
        var houses = Things.Where(thing => thing.Scene != 0).ToList();
        // Only the houses are sorted, so Room.All has to stand in rising order of Id. A missing
        // house fails here, and so does a double one.
        Assert.Equal(Room.All.Where(room => room.House != null).Select(room => (int)room.Id), houses.Select(house => house.Scene).Order());
        // The order of the layout decides: a house or front piece listed later that covers this
        // middle would be found instead. Last throws if the middle is empty.
        foreach (var house in houses)
            Assert.Equal(house, Things.Where(thing => thing.Layer is "house" or "front").Last(thing => thing.Covers(house.X, house.Y)));
    }

    /// <summary>The view's goal may lie a little beside the house's middle, as the beach's does, but not at another house.</summary>
    [Fact]
    public void Every_house_has_its_door_and_its_view()
    {
        foreach (var house in House.All)
        {
            var known = Room.Of(house.Scene)!.House!;
            var door = DoorOf(house);
            Assert.True(Vector2.Distance(door, known.Door) < 15, $"{house.Name} has its door at {door:0}, and she runs to {known.Door:0}.");
            // The view moves against the house, and no farther than Farthest: at 1.5 a house at
            // (900, 100) asks for (-1350, -150) and gets (-1190, -150).
            var zoom = Vector2.Clamp(-TownHouse.Closer * new Vector2(house.X, house.Y), -Farthest, Farthest);
            Assert.True(Vector2.Distance(zoom, known.Zoom) < 60, $"{house.Name} needs the Zoom {zoom:0}, and has {known.Zoom:0}.");
        }
    }

    /// <summary>The step before it is the highest stone of its house. Arena and beach are open in the middle.</summary>
    static Vector2 DoorOf(House house)
    {
        var toy = new Toy();
        // The house is built at the origin, turned and sized only, so its place on the map is
        // added at the end.
        house.Build(toy.At(0, 0, 0, house.Turn, size: house.Size));
        var step = toy.Triangles.Where(part => part.Stuff == Parts.Stone && part.A.Place.Y > 8.5f).Select(part => part.A.Place).ToList();
        // The step's place is the mean of its triangles' first corners. Without a step, a point a
        // fixed way before the house stands in.
        var place = step.Count > 0 ? step.Aggregate((a, b) => a + b) / step.Count : house.Before * (house.Arena ? 120 : 50);
        return new(house.X + place.X, house.Floor + Map.OnScreen(place.Y, place.Z));
    }

    /// <summary>Going to a house, the camera shows it at one and a half times its size, at most this far from the strip's middle.</summary>
    static readonly Vector2 Farthest = new(1190, 200);

    [Theory]
    [InlineData(1024)]
    [InlineData(1366)]
    [InlineData(1792)]
    public void The_ground_fills_every_window_wherever_the_camera_goes(float window)
    {
        var ground = Things.Where(thing => thing.Layer == "ground").OrderBy(tile => tile.X).ToList();
        // Each tile must begin where its left neighbour ends, or a gap would show.
        Assert.All(ground.Zip(ground.Skip(1)), pair => Assert.Equal(pair.First.X + pair.First.Width / 2, pair.Second.X - pair.Second.Width / 2, 0.2f));
        // For a window of 1792 this asks for 1190 + 896 = 2086 on each side, so at 1.5 the ground
        // must be at least 2782 wide.
        Assert.True(ground.Sum(tile => tile.Width) / 2 * TownHouse.Closer >= Farthest.X + window / 2);
        Assert.All(ground, tile => Assert.True(tile.Height / 2 * TownHouse.Closer >= Farthest.Y + 768 / 2));
    }

    [Fact]
    public void On_all_her_ways_from_house_to_house_her_face_is_seen()
    {
        const float face = 110;
        var houses = Things.Where(thing => thing.Scene != 0).ToList();
        var trees = Things.Where(thing => thing.Layer == "front").ToList();
        // Rooms without a house give null, which OfType drops.
        Vector2[] places = [TownGirl.Home, .. Room.All.Select(room => room.House?.Door).OfType<Vector2>()];
        var hidden = new HashSet<string>();
        foreach (var from in places)
            foreach (var to in places)
            {
                // The start is put in front so that the first stretch is walked too.
                List<Vector2> way = [from, .. Streets.Way(from, to)];
                Assert.Equal(to, way[^1]);
                for (float gone = 0; gone < Streets.Length(way); gone += 20)
                {
                    var at = Streets.Along(way, gone).Place;
                    // Only a house whose foot lies lower on the map than she does can stand before
                    // her: with Y 100 and height 200 that line is 48, so at 60 she is behind it
                    // and at 40 in front. Trees are tried everywhere.
                    var before = houses.Where(house => house.Y - 0.26f * house.Height < at.Y).Concat(trees);
                    if (before.FirstOrDefault(thing => thing.Covers(at.X, at.Y + face)) is { } hides) hidden.Add($"{hides.Name} hides her face at {at:0}");
                }
            }
        Assert.Empty(hidden);
    }
}
