/*
 * Builds two level, textured sheets under one object, the cushion 3.45 cm above the table; the
 * salon's scene hides them together while she stands in her room.
 */
namespace Game;

/// <summary>The cushion under her hand, and the table round it, both photographed from above.</summary>
static class NailTable
{
    //                                            middle                       wide    deep    (metres)
    public static SceneObject Build() => new("Table",
        Flat("nail/scene/table",   new(0.000f, -0.0460f, 0.020f), 0.900f, 0.640f),
        Flat("nail/scene/cushion", new(0.004f, -0.0115f, 0.020f), 0.280f, 0.300f, queue: 2500));

    /// <summary>
    /// The object is named after what follows the last slash: "nail/scene/table" gives "table".
    /// </summary>
    static SceneObject Flat(string picture, Vector3 middle, float wide, float deep, int? queue = null) => new SceneObject(picture[(picture.LastIndexOf('/') + 1)..]).With<MeshRenderer>(sheet =>
    {
        Vector3 x = new(wide / 2, 0, 0), z = new(0, 0, deep / 2);
        // Both triangles run counterclockwise seen from above, which agrees with the upward
        // normals. Uv and Indices follow the order of the corners, so change them together.
        sheet.Mesh = new()
        {
            Positions = [middle - x - z, middle + x - z, middle + x + z, middle - x + z],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            Uv = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
            Indices = [0, 2, 1, 0, 3, 2],
            Parts = [new("", [(0, 6)])],
        };
        sheet.Materials = [new("unlit") { MainTexture = Resources.Load<Picture>(picture), TwoSided = true, Queue = queue }];
    });
}
