/*
 * Makes the pictures and models of the hall, the podium, the small rooms and the training room.
 * The methods marked Makes build masons, choose which of them shape the light, and pass a Daylight
 * and the parts to Save. Save bakes the parts, adds the surfaces they use and writes the model.
 * Parts are mostly kept in arrays, because the same ones serve for the light and for the model.
 */
using Engine;
using SkiaSharp;
using Studio.Brush;
using Picture = Studio.Brush.Picture;

namespace Studio.Places;

/// <summary>The places she appears in. Everything that can be exchanged is lit once, with the first set of the others round it.</summary>
static class PlacesRoom
{
    /// <summary>
    /// A mason's surface is matched by name in Save. A name missing here raises no error there; the
    /// model just goes without that surface.
    /// </summary>
    static readonly SurfaceData[] surfaces =
    [
        new("near", "baked", Color.White),
        new("far", "baked", Color.White) { Numbers = { ["far"] = 1 } },
        new("floor", "baked", Color.White, "Places/boards") { Numbers = { ["far"] = 1, ["repeats"] = 1, ["_Mirror"] = .16f } },
        new("planks", "baked", Color.White, "Places/boards") { Numbers = { ["far"] = 1, ["repeats"] = 1 } },
        new("audience", "baked", Color.White) { Numbers = { ["far"] = 1 } },
        new("shade", "baked", new(.34f, .16f, .14f, .55f), "Places/glow") { Numbers = { ["far"] = 1, ["queue"] = 2550 } },
        new("night", "unlit", Color.White) { Numbers = { ["far"] = 1 } },
        new("glow", "unlit", Color.White, "Places/glow") { Numbers = { ["far"] = 1, ["glows"] = 1, ["twoSided"] = 1 } },
    ];

    [Makes("places/pictures")]
    static void Pictures(Output to)
    {
        // The glow's radius is half the picture, so it has faded to nothing where the picture
        // ends.
        to.Png("Places/glow", Picture.Draw(32, 32, canvas => canvas.Fill(Shape.Box(0, 0, 32, 32), Effects.Glow(new(16, 16), 16, Palette.White, Palette.White.Fade(.34f), Palette.White.Fade(.09f), Palette.White.Fade(0)))));
        to.Png("Places/boards", Picture.Draw(256, 256, canvas =>
        {
            var dice = new Dice("places/boards");
            const int across = 16;
            // Between the boards too: a polished floor shines through every hole.
            canvas.Clear(new SKColor(0xFFB97F50));
            for (var i = 0; i < across; i++)
            {
                // Four boards of 128 cover the 256 high picture wherever start falls. With start
                // 100, the first shows its last 100 rows at the top and the third its first 28 at
                // the bottom; as both have the same tone, they join when the picture repeats.
                var (wide, start) = (256f / across, dice.Between(0, 128));
                for (var k = -1; k < 3; k++)
                {
                    // The same board on both sides of the picture's edge.
                    var tone = new Dice($"places/board {i} {(k + 2) % 2}").Between(-.07f, .09f);
                    var colour = new SKColor(0xFFE6B27C);
                    canvas.Fill(Shape.Box(i * wide, start + k * 128, wide - .5f, 127.4f), tone > 0 ? colour.Lighter(tone * 2) : colour.Darker(-tone));
                }
            }
        }));
    }

    [Makes("places/gym")]
    static void Gymnasium(Output to)
    {
        var shell = Arena.Shell().ToArray();
        Mason[] walls = [.. Walls.Make(0)], roof = [.. Roofs.Make(0)], gym = [.. Gym.Make(0)];
        // What stands on the floor goes through Placed, so that it shapes the light where it
        // stands in the hall and not round its own origin.
        Daylight Light(IEnumerable<Mason> floor, params IEnumerable<Mason>[] others) => new([.. others.SelectMany(all => all), .. floor.Select(Placed)])
        {
            Pools = [(new(10.4f, 0, 1.2f), 8, .62f), (new(9.6f, 0, 13.5f), 5.5f, .58f), (new(5.15f, 0, -18), 5.5f, .58f), (new(-12, 0, -14), 7, .5f), (new(0, 0, 0), 5, .3f), (new(-6.3f, 0, 13.8f), 6, .34f)],
        };
        // Light of the first set of everything; it is used again wherever nothing exchanged would
        // alter it.
        var light = Light(gym, shell, walls, roof);
        Save(to, "Places/hall", light, shell);
        Mason[] waiting = [.. Waiting.Things()];
        // The waiting things count in their own light, but the shadows are only saved with them.
        Save(to, "Places/waiting", Light(gym, shell, walls, roof, waiting), waiting.Concat(Waiting.Shadows()));
        Save(to, "Places/audience", light, Audience.Seats().Concat(Waiting.Friends()));
        for (var set = 0; set < 4; set++)
        {
            Mason[] own = [.. Walls.Make(set)];
            // Only the exchanged group differs from the first set, so set 0 can take the common
            // light. The ornaments below take it in all four sets and do not count in it
            // themselves.
            Save(to, $"Contest_Scene/gym_wall_{set + 1:D3}", set == 0 ? light : Light(gym, shell, own, roof), own);
            own = [.. Roofs.Make(set)];
            Save(to, $"Contest_Scene/gym_roof_{set + 1:D3}", set == 0 ? light : Light(gym, shell, walls, own), own);
            own = [.. Ornaments.Make(set)];
            Save(to, $"Contest_Scene/gym_ornament_{set + 1:D3}", light, own);
            own = [.. Gym.Make(set)];
            Save(to, $"Places/gym_stage_{set + 1:D3}", set == 0 ? light : Light(own, shell, walls, roof), own);
        }
    }

    [Makes("places/podium")]
    static void Medals(Output to)
    {
        var podium = Podium.Make().ToArray();
        // Curtain, stars and glows are on other surfaces, so only the steps and what is built with
        // them shape the light.
        Save(to, "Places/podium", new(podium.Where(part => part.Surface == "near")) { Pools = [(new(0, .5f, .5f), 4, .25f)] }, podium);
        for (var rank = 1; rank <= 3; rank++) Save(to, $"Places/medal_{rank}", new([]), [Podium.Medal(rank)]);
    }

    [Makes("places/rooms")]
    static void SmallRooms(Output to)
    {
        foreach (var (name, parts) in new[] { ("dressing_room", Rooms.Dressing()), ("photo_corner", Rooms.PhotoCorner()) })
        {
            var room = parts.ToArray();
            Save(to, $"Places/{name}", new(room) { Pools = [(new(0, 0, 0), 2.6f, .22f)] }, room);
        }
    }

    [Makes("places/training")]
    static void Training(Output to)
    {
        var room = TrainingRoom.Make().ToArray();
        var outside = TrainingRoom.Outside().ToArray();
        // All are lit as by day; the game tints what lies behind her.
        var light = new Daylight([.. room, .. outside[0].Parts]) { Pools = [(new(0, 0, .4f), 3, .25f)] };
        Save(to, "Places/training_room", light, room);
        foreach (var (hour, parts) in outside) Save(to, "Places/training_outside" + hour, light, parts);
        Save(to, "Places/training_bar", new([]), [TrainingRoom.Bar()]);
    }

    /// <summary>Rails, beam, board and table are made in the space of their apparatus, but lit where they stand.</summary>
    public static Mason Placed(Mason mason)
    {
        // Names without a place of their own come back as the same object, not as a copy.
        if (!Gym.Own.TryGetValue(mason.Name, out var at)) return mason;
        var placed = new Mason(mason.Name, mason.Surface) { Clearance = mason.Clearance, Pictured = mason.Pictured, Bright = mason.Bright, Thin = mason.Thin };
        placed.Places.AddRange(mason.Places.Select(place => Vector3.Transform(place, at)));
        placed.Normals.AddRange(mason.Normals.Select(normal => Vector3.TransformNormal(normal, at)));
        // The lists must stay in step with the places, so whatever else a mason carries for its
        // points has to be copied here too.
        placed.Colors.AddRange(mason.Colors);
        placed.Covers.AddRange(mason.Covers);
        placed.Uv.AddRange(mason.Uv);
        placed.Shining.AddRange(mason.Shining);
        placed.Evenings.AddRange(mason.Evenings);
        placed.Loose.AddRange(mason.Loose);
        placed.Corners.AddRange(mason.Corners);
        return placed;
    }

    static void Save(Output to, string path, Daylight light, IEnumerable<Mason> parts)
    {
        // Kept as an array because the meshes are read twice below; otherwise they would be baked
        // twice.
        var meshes = parts.Select(part =>
        {
            var mesh = light.Bake(Placed(part));
            // The light was taken in the hall, but the model must stay in its apparatus's space,
            // so places and normals are put back. This needs Bake to keep the points' number and
            // order.
            if (Gym.Own.ContainsKey(part.Name)) (mesh.Positions, mesh.Normals) = ([.. part.Places], [.. part.Normals]);
            return mesh;
        }).ToArray();
        // Only the first part of a mesh is asked for its material.
        var model = new Model { Meshes = meshes, Surfaces = [.. surfaces.Where(surface => meshes.Any(mesh => mesh.Parts[0].Material == surface.Name))] };
        People.PeopleRoom.Save(to, path, model);
    }
}
