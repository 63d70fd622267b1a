using System.Threading.Tasks;
using Engine;
using Studio.People;

namespace Studio.Wardrobe;

/// Sews everything that can be worn and takes its picture.
static class WardrobeRoom
{
    // She always has a suit or a dress on. Skirts, trousers and tops go over it.
    const string Suit = "Top_Underwear, Bottom_Underwear";

    public static readonly Kind[] Kinds =
    [
        new("dress", Suit, Main: true, [.. Leotards.All_]),
        new("bottom", "Bottom_Pants", Main: false, Bottoms.All_),
        new("sock", "Bottom_Stocking", Main: false, Feet.All_),
        new("accessories", "Top_Necklace", Main: false, []),
        new("top", "Top_Coat", Main: false, Tops.All_),
    ];

    static IEnumerable<Item> All => Kinds.SelectMany(kind => kind.Items);

    [Makes("wardrobe/clothes")]
    static void Sew(Output to) => Parallel.ForEach(All, new ParallelOptions { MaxDegreeOfParallelism = 4 }, item =>
    {
        var sewn = item.Garment.Sew(item.Id, "Wardrobe/Cloth/" + item.Id, to);
        PeopleRoom.Save(to, item.Path, item.Adult ? GrownUp.Fitted(sewn) : sewn);
    });

    [Makes("wardrobe/icons", Round = 1)]
    static void Photograph(Output to)
    {
        foreach (var item in All.Where(item => !item.Hidden))
        {
            using var file = File.OpenRead(Path.Combine(Output.Content, item.Path + ".model"));
            using var icon = Icons.Photograph(Model.Read(file), item.View);
            to.Png(item.Icon, icon);
        }
    }
}
