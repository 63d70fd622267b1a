/*
 * Works in two steps over one list of kinds. Sew makes the wanted items, fits those for adults,
 * rounds their numbers and saves the models; Photograph then reads the saved models back and
 * writes an icon for each item that isn't hidden. So the models must be there before the second
 * step runs.
 */
using System.Threading.Tasks;
using Engine;
using Studio.People;

namespace Studio.Wardrobe;

/// <summary>Sews everything that can be worn and takes its picture.</summary>
static class WardrobeRoom
{
    // She always has a suit or a dress on. Skirts, trousers and tops go over it.
    const string Suit = "Top_Underwear, Bottom_Underwear";

    /// <summary>
    /// Both steps take their items from here: what is in none of these lists is neither sewn nor
    /// photographed.
    /// </summary>
    public static readonly Kind[] Kinds =
    [
        new("dress", Suit, Main: true, [.. Leotards.Worn.Select(suit => suit with { Sport = true }), .. Dresses.Worn]),
        new("bottom", "Bottom_Pants", Main: false, Bottoms.Worn),
        new("sock", "Bottom_Stocking", Main: false, Feet.Worn),
        new("accessories", "Top_Necklace", Main: false, [.. Accessories.Worn, .. Marks.Worn]),
        new("top", "Top_Coat", Main: false, Tops.Worn),
        new("flag", "Flag", Main: false, Accessories.Flags),
        new("armflag", "ArmFlag", Main: false, Accessories.ArmFlags),
    ];

    static IEnumerable<Item> Wanted(Output to) => Kinds.SelectMany(kind => kind.Items).Where(item => to.Wants(item.Path, item.Cloth, item.Icon));

    /// <summary>
    /// Up to four items are sewn at once, so nothing that Make reaches may change shared state
    /// without a lock.
    /// </summary>
    [Makes("wardrobe/clothes", OneByOne = true)]
    static void Sew(Output to) => Parallel.ForEach(Wanted(to), new ParallelOptions { MaxDegreeOfParallelism = 4 }, item =>
    {
        var place = to.From(item.Place);
        var sewn = item.Make(place);
        PeopleRoom.Save(place, item.Path, Rounded(item.Adult ? GrownUp.Fitted(sewn) : sewn));
    });

    /// <summary>Rounds all lengths to a thirtieth of a millimetre: that is exact enough, and such numbers take half the room.</summary>
    static Model Rounded(Model model)
    {
        // The steps are powers of two, so a float holds the result exactly: .1 becomes 3277 /
        // 32768, about .100006.
        static float To(float value, float step) => MathF.Round(value * step) / step;
        foreach (var mesh in model.Meshes)
        {
            mesh.Positions = Array.ConvertAll(mesh.Positions, at => new Vector3(To(at.X, 32768), To(at.Y, 32768), To(at.Z, 32768)));
            // Normals aren't normalized again, so their length may be slightly off one.
            mesh.Normals = Array.ConvertAll(mesh.Normals, at => new Vector3(To(at.X, 256), To(at.Y, 256), To(at.Z, 256)));
            mesh.Uv = Array.ConvertAll(mesh.Uv, at => new Vector2(To(at.X, 8192), To(at.Y, 8192)));
        }
        return model;
    }

    [Makes("wardrobe/icons", Round = 1, OneByOne = true)]
    static void Photograph(Output to)
    {
        foreach (var item in Wanted(to).Where(item => !item.Hidden))
        {
            using var file = File.OpenRead(Path.Combine(Output.Content, item.Path + ".model"));
            var model = Model.Read(file);
            // With shorts only the first mesh is in the picture; the saved model keeps them all.
            if (item.Shorts != null) model.Meshes = [model.Meshes[0]];
            using var icon = Icons.Photograph(model, item.View);
            to.From(item.Place).Png(item.Icon, icon);
        }
    }
}
