/*
 * Checks saving and loading of pictures and JSON lists against real files under Files.Data. Each
 * test writes through VXShot or VimoData, reads back, and then tries names, contents or targets
 * that must be refused. Failures show in three ways, as null or false results, as exceptions, and
 * as entries in Errors, so the error counts depend on the calls made before them.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class SavedFileTests : StageTest
{
    [Fact]
    public void What_is_saved_stays_in_the_players_folder()
    {
        // The trailing separator makes sure that the folder is still recognised when its path is
        // written that way.
        Files.Data += Path.DirectorySeparatorChar;
        foreach (var name in new[] { "hair", "../../hair", "..\\hair", "/etc/hair" })
            Assert.Equal(Path.Combine(Files.Data, "hair.png"), VXShot.GetTexturePersistentDataPath(name));

        var picture = new Picture(3, 2, new Color(1, 0, 0, 0.5f));
        // One odd pixel at the end of the first row makes the picture uneven, so swapped rows or
        // columns would show in the comparison.
        picture[2, 0] = 0x12345678;
        Assert.True(VXShot.SaveTextureToPersistentDataPath(picture, "hair"));
        Assert.Equal(picture.Pixels, VXShot.Load(VXShot.GetTexturePersistentDataPath("hair"))!.Pixels);
        Assert.Null(VXShot.Load("nowhere.png"));
        File.WriteAllText(Path.Combine(Files.Data, "broken.png"), "no picture");
        Assert.Null(VXShot.Load(VXShot.GetTexturePersistentDataPath("broken")));
        // Both the missing and the broken picture load as null, yet the two together leave one
        // error.
        Assert.Single(Errors);

        var file = Path.Combine(Files.Data, "deep", "list.json");
        Assert.True(VimoData.SaveToJsonFile(new List<int> { 1, 2 }, file, prettyPrint: true));
        Assert.Equal([1, 2], VimoData.LoadFromJsonFile<List<int>>(file));
        // list.json is a file by now, so no folder can be made at that path and the save throws.
        Assert.ThrowsAny<IOException>(() => VimoData.SaveToJsonFile(new List<int>(), Path.Combine(file, "below a file")));
        Assert.Null(VimoData.LoadFromJsonFile<List<int>>("nowhere"));
    }

    [Fact]
    public void What_was_saved_survives_a_save_that_fails()
    {
        var (list, hair) = (Path.Combine(Files.Data, "list.json"), VXShot.GetTexturePersistentDataPath("hair"));
        VimoData.SaveToJsonFile(new List<int> { 1, 2 }, list);
        VXShot.SaveTextureToPersistentDataPath(new Picture(3, 2), "hair");
        var before = File.ReadAllBytes(hair);

        // What is written first has nowhere to go.
        foreach (var file in new[] { list, hair }) Directory.CreateDirectory(file + ".new");
        // A folder sits where the ".new" file would be written, so the save fails before the old
        // file is touched. JSON saving throws here, while picture saving returns false.
        Assert.ThrowsAny<Exception>(() => VimoData.SaveToJsonFile(new List<int> { 3 }, list));
        Assert.False(VXShot.SaveTextureToPersistentDataPath(new Picture(9, 9), "hair"));
        Assert.False(VimoData.SaveToJsonFile(null, list));
        Assert.Equal([1, 2], VimoData.LoadFromJsonFile<List<int>>(list));
        Assert.Equal(before, File.ReadAllBytes(hair));
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void Pictures_come_from_the_players_folder_only()
    {
        var outside = Path.Combine(Folder, "outside.png");
        File.WriteAllBytes(outside, new Picture(400, 300).ToPng());
        var image = new SceneObject("frame").With<Image>().Enter().Get<Image>()!;
        // The outside picture is valid, so a null sprite comes from where it lies and not from its
        // contents.
        foreach (var path in new[] { outside, "../" + Path.GetFileName(outside), "nowhere.png" })
        {
            Assert.Null(VXTool.GetSprite(path));
            Assert.False(VXTool.SetImageSprite(image, path, new(100, 90)));
        }
        VXShot.SaveTextureToPersistentDataPath(new Picture(400, 300), "wide");
        VXShot.SaveTextureToPersistentDataPath(new Picture(300, 400), "high");
        Assert.True(VXTool.SetImageSprite(image, VXShot.GetTexturePersistentDataPath("wide"), new(100, 90)));
        // The picture is scaled by the smaller ratio: 100/400 beats 90/300, which gives 100 by 75.
        // For the high one 90/400 is smaller, which gives 67.5 by 90.
        Assert.Equal(new Vector2(100, 75), image.Rectangle.Size);
        Assert.True(VXTool.SetImageSprite(image, "high.png", new(100, 90)));
        Assert.Equal(new Vector2(67.5f, 90), image.Rectangle.Size);
    }
}
