/*
 * Bakes light into the Masons of the beach and writes the meshes, their surfaces and several
 * pictures to the output. The jobs marked with Makes are separate: pictures that need no light,
 * the arena with its bathers, stage floors and sand, and the podium by itself. Both mesh jobs end
 * in Save, which turns Masons into lit meshes and picks the surfaces they use from one table.
 */
using Engine;

namespace Studio.Places;

/// <summary>The arena on the beach. It is lit twice, by day and for the evening of the show.</summary>
static class BeachRoom
{
    /// <summary>
    /// Save finds a surface by comparing its name with the material of a mesh, so a name changed
    /// here must change in the Masons too. Picture paths must match those written by the jobs
    /// below, such as "Places/sand_evening".
    /// </summary>
    static readonly SurfaceData[] surfaces =
    [
        new("near",        "outdoors", Color.White),
        new("near leaves", "outdoors", Color.White) { Numbers = { ["twoSided"] = 1 } },
        new("shade",       "outdoors", Color.White) { Numbers = { ["queue"] = 2550 } },
        new("far",         "outdoors", Color.White) { Numbers = { ["far"] = 1 } },
        new("leaves",      "outdoors", Color.White) { Numbers = { ["far"] = 1, ["twoSided"] = 1 } },
        // Behind everything else, so that nothing of them is painted in vain.
        new("sky",         "outdoors", Color.White) { Numbers = { ["far"] = 1, ["queue"] = 2490 } },
        new("sand",        "outdoors", Color.White, "Places/sand") { Numbers = { ["far"] = 1, ["queue"] = 2480 }, Pictures = { ["_EveningTex"] = "Places/sand_evening" } },
        new("clouds",      "outdoors", Color.White, "Places/clouds") { Numbers = { ["far"] = 1, ["queue"] = 2600, ["twoSided"] = 1 } },
        new("sea",         "sea",      Color.White, "Places/waves") { Numbers = { ["far"] = 1, ["queue"] = 2700, ["repeats"] = 1 } },
        new("bathers",     "outdoors", Color.White) { Numbers = { ["far"] = 1 } },
        new("glow",        "outdoors", Color.White, "Places/glow") { Numbers = { ["far"] = 1, ["glows"] = 1, ["twoSided"] = 1, ["_Turns"] = 1 } },
    ];

    [Makes("places/beach pictures")]
    static void Pictures(Output to)
    {
        to.Png("Places/waves", BeachPictures.Waves());
        to.Png("Places/clouds", BeachPictures.Clouds());
    }

    [Makes("places/beach")]
    static void Arena(Output to)
    {
        // Held in arrays because the Masons are used more than once: the surroundings go into the
        // light and are then baked by it.
        Mason[] around = [.. Beach.Make()], ground = [.. Shore.Ground()], floor = [BeachFloors.Planks(), .. BeachFloors.Make(0)];
        // One light serves all that is saved here. It is built from the surroundings and the floor
        // of set 0; ground, sea and sky are baked by it but are not among what it is built from.
        var light = new Sunshine([.. around, .. floor.Select(PlacesRoom.Placed)]) { Lamps = [.. Beach.Lamps] };
        Save(to, "Places/beach", light, [.. Shore.Sky(), .. ground, Shore.Sea(), BeachFloors.Planks(), .. around]);
        Save(to, "Places/bathers", light, Bathers.Cards());
        for (var set = 0; set < BeachFloors.Count; set++) Save(to, $"Places/beach_stage_{set + 1:D3}", light, BeachFloors.Make(set));
        var (day, evening) = BeachPictures.Sand(light);
        to.Png("Places/sand", day);
        to.Png("Places/sand_evening", evening);
    }

    [Makes("places/beach podium")]
    static void Medals(Output to)
    {
        Mason[] podium = [.. BeachPodium.Make()];
        // The podium is lit in its own space, only by itself and its lamp, so nothing of the arena
        // counts here.
        Save(to, "Places/beach_podium", new(podium) { Lamps = [(new(0, 1.4f, 1.6f), 6, 1.0f)] }, podium);
    }

    /// <summary>Rails, beam, board and table are made in the space of their apparatus, but lit where they stand.</summary>
    static void Save(Output to, string path, Sunshine light, IEnumerable<Mason> parts)
    {
        // Masons without corners are left out, since the choice of surfaces below reads the first
        // part of every mesh. ToArray makes the baking happen once; a lazy sequence would bake
        // again for each surface that is tested.
        var meshes = parts.Where(part => part.Corners.Count > 0).Select(part =>
        {
            var mesh = light.Bake(PlacesRoom.Placed(part));
            // The light is already baked at the placed position; now the corners go back to the
            // part's own space, in the same order.
            if (Gym.Own.ContainsKey(part.Name)) mesh.Positions = [.. part.Places];
            return mesh;
        }).ToArray();
        People.PeopleRoom.Save(to, path, new() { Meshes = meshes, Surfaces = [.. surfaces.Where(surface => Array.Exists(meshes, mesh => mesh.Parts[0].Material == surface.Name))] });
    }
}
