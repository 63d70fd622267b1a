/*
 * Refits a girl's model to a grown body. Adult.Grown moves the meshes, while each mesh's cover, a
 * grid of bits telling what the cloth hides, is sampled anew in grown space. For the middle of
 * each new cell, Girls finds the place it came from, and the girl's own cover answers there.
 */
using Engine;
using Studio.People;

namespace Studio.Wardrobe;

/// <summary>Clothes for coach and judges: sewn for the girl and drawn out with her.</summary>
static class GrownUp
{
    public static Model Fitted(Model girls)
    {
        var grown = Adult.Grown(girls);
        for (var i = 0; i < grown.Meshes.Length; i++) grown.Meshes[i].Cover = girls.Meshes[i].Cover is { } cover ? Fitted(cover) : null;
        return grown;
    }

    static Cover Fitted(Cover girls)
    {
        const float larger = 1.27f;
        var size = new Vector3(girls.Across, girls.Up, girls.Deep) * girls.Cell;
        var (low, high) = (girls.Low * larger - new Vector3(.04f), (girls.Low + size) * larger + new Vector3(.04f));
        int across = (int)((high.X - low.X) / girls.Cell), up = (int)((high.Y - low.Y) / girls.Cell), deep = (int)((high.Z - low.Z) / girls.Cell);
        var cells = new byte[(across * up * deep + 7) / 8];
        for (var i = 0; i < across * up * deep; i++)
            if (girls.Hides(Girls(low + new Vector3(i % across + .5f, i / across % up + .5f, i / across / up + .5f) * girls.Cell))) cells[i >> 3] |= (byte)(1 << (i & 7));
        return new(girls.Layer, low, girls.Cell, across, up, deep, cells);
    }

    /// <summary>Which place of the girl has become this one.</summary>
    static Vector3 Girls(Vector3 grown)
    {
        var at = grown / 1.25f;
        // Runs Adult.Grown backwards by trial: each round takes the error the guess still leaves,
        // divided by the rough growth of 1.25, off the guess.
        for (var i = 0; i < 8; i++) at -= (Adult.Grown(at) - grown) / 1.25f;
        return at;
    }
}
