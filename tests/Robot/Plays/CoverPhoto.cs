/*
 * Plays the magazine's cover shoot with taps and pulls, and proves on disk what became of the
 * pictures. Choose, Shoot, TakeBest, Decorate and Save run in that order, since each leaves on the
 * screen what the next one reaches for. The two stories count the files in the album and among the
 * temporary pictures around those steps, and stop with an exception when a number is wrong. The
 * second story needs the album that the first has left.
 */
using Game;

namespace Robot;

/// <summary>She gets onto the cover of a magazine, and the picture is hers.</summary>
static class CoverPhoto
{
    /// <summary>
    /// Asks the disk at each use, so a count taken before a step can be compared with one taken
    /// after it. A missing folder counts as empty.
    /// </summary>
    static string[] Album => Directory.Exists(Files.Pictures) ? Directory.GetFiles(Files.Pictures, "*.png") : [];
    /// <summary>
    /// A name like shot_2.png.new fits both patterns and is counted twice, which makes no
    /// difference where none may be left.
    /// </summary>
    static string[] Tried => Directory.Exists(Files.Temporary) ? [.. Directory.GetFiles(Files.Temporary, "shot_*"), .. Directory.GetFiles(Files.Temporary, "*.new")] : [];

    [Story("cover photo", After = "first start")]
    static void First(Player player)
    {
        var before = Album.Length;
        Choose(player, "Cover 3");
        Shoot(player);

        player.Say("shoots once more");
        player.Tap("covershootRetry");
        player.Tap("Cover 1");
        // The first three shots must be gone once she has begun anew, or they would be counted
        // with the next three.
        if (Tried.Length != 0) throw new StuckException($"{Tried.Length} photographs that nobody wants have been left.");
        Shoot(player);
        if (Tried.Length != 3) throw new StuckException($"There are {Tried.Length} photographs, not three.");
        TakeBest(player);
        Decorate(player);
        Save(player, before + 1);
        player.Tap("Common_Back");
        player.WaitForScene("Map");
    }

    /// <summary>After a restart the first picture is still there, and a second one beside it.</summary>
    [Story("another cover photo", After = "cover photo")]
    static void Again(Player player)
    {
        var before = Album.Length;
        if (before == 0) throw new StuckException("Her first cover is gone.");
        // Last time the game was ended in the middle: one picture was only tried, another she wanted to keep, and two were half written.
        foreach (var name in (string[])["shot_1.png", "cover_1.png", "shot_2.png.new", "cover_2.png.new"]) Files.Write(Path.Combine(Files.Temporary, name), new Picture(2, 2).ToPng());
        // Of the four files cover_1.png is whole and wanted, so the album has to grow by exactly
        // one without her doing anything.
        player.WaitUntil("it is in her album", () => Album.Length == before + 1, within: 5);
        Choose(player, "Cover 6");
        // The increment comes first, so from here on the number includes the rescued cover: with 1
        // at the start, 2 are expected. Tried would be 4 if the other three files still lay there,
        // for shot_2.png.new counts twice.
        if (Album.Length != ++before || Tried.Length != 0) throw new StuckException($"In her album are {Album.Length} pictures, not {before}, and {Tried.Length} have been left.");
        Shoot(player);
        TakeBest(player);
        Decorate(player);
        player.Say("leaves without saving");
        player.PressBack();
        player.WaitForScene("Map");
        if (Album.Length != before || Tried.Length != 0) throw new StuckException($"In her album are {Album.Length} pictures, and {Tried.Length} lie about.");
    }

    /// <summary>She is in the studio, and pulls nothing.</summary>
    internal static void ByTaps(Player player)
    {
        // The studio must be open already, as Choose isn't called here. Save ends the visit in
        // Dressup.
        var before = Album.Length;
        player.Tap("Cover 2");
        Shoot(player);
        TakeBest(player);
        player.Tap("Decorate");
        player.Tap("Sticker_5");
        player.Tap("Tab Dec");
        player.Tap("Dec_2");
        player.Tap("Done");
        Save(player, before + 1);
    }

    static void Choose(Player player, string cover)
    {
        player.GoFromTheTown("CoverShoot", "CoverShoot");
        player.See("cover_start");
        player.Reach(cover);
        player.Wait(0.3f);
        player.Photograph("six covers");
        player.Tap(cover);
        player.Wait(0.5f);
        player.Photograph("the studio");
        player.Reach("takePhoto");
        player.Wait(1);
        player.Tickle();
    }

    static void Shoot(Player player)
    {
        for (var i = 1; i <= 3; i++)
        {
            player.Reach("takePhoto");
            player.Wait(1.5f);
            player.Photograph($"before picture {i}");
            player.Tap("takePhoto");
            player.Wait(0.3f);
            player.Photograph($"picture {i}");
            player.Wait(0.7f);
            player.Photograph($"picture {i} flies to its place");
        }
        player.See("cover_result");
        player.Reach("SureSelect");
        player.Photograph("which one is the best");
    }

    static void TakeBest(Player player)
    {
        player.Tap("CS_Cover_02");
        player.Wait(0.5f);
        player.Photograph("the second one");
        player.Tap("SureSelect");
        player.Wait(2.2f);
        player.Photograph("it is printed");
        player.Reach("Decorate");
        player.Wait(0.8f);
        player.Photograph("the cover");
    }

    /// <summary>
    /// Ends with SaveImage in reach but untouched, so the caller can save the cover or leave
    /// without it.
    /// </summary>
    static void Decorate(Player player)
    {
        player.Tap("Decorate");
        player.Tap("Sticker_5");
        player.Wait(0.5f);
        player.Photograph("a sticker");
        player.Say("pulls it off the page again");
        player.Drag("sticker", "Tab Dec");
        player.WaitUntil("it is gone", () => !Player.Find("sticker").Any(), within: 1);
        player.Photograph("it falls");
        player.Tap("Sticker_3");
        player.Tap("Sticker_4");
        player.Wait(0.5f);
        player.Photograph("two tapped stickers");
        var stuck = Player.Find("sticker").Select(sticker => sticker.LocalPosition).ToList();
        Player.Expect(Vector3.Distance(stuck[0], stuck[1]) > 100, "Tapped stickers lie on each other.");

        MoveOverTheEdge(player, Player.Find("sticker").Last());

        // Onto her hair.
        var (from, page) = (player.Reach("Sticker_2"), HitTest.PlaceOf(player.See("stickerLayer"))!.Value);
        player.Say("puts a crown on her head");
        // Both parts are shares of the window's height, so a wider window doesn't shift the place
        // on the page: at a height of 1000 the offset is (-10, 240).
        player.Drag(from, page + new Vector2(-0.01f, 0.24f) * Window.Size.Y);
        player.Wait(0.5f);
        var handle = player.Reach("Handle");
        player.Drag(handle, handle + new Vector2(0.09f, -0.03f) * Window.Size.Y, 0.3f);
        player.Wait(0.3f);
        player.Photograph("a large crown");
        player.Tap("Tab Cover");
        player.Tap("Cover_1");
        player.Tap("Tab Dec");
        player.Tap("Dec_2");
        player.Wait(0.5f);
        player.Photograph("stars and a frame");
        player.Tap("Tab BG");
        player.Tap("BG_2");
        player.Wait(0.8f);
        player.Tap("BG_2");
        Player.Expect(!Player.Find("Page/Scene").Any(), "A second tap doesn't take the place off again.");
        player.Drag("BG_3", "stickerLayer");
        player.Wait(0.5f);
        Player.Expect(Scenes.Find("BG_3")!.Get<PhotoItemButton>()!.m_Selected.Active, "A place that is pulled onto the page isn't there.");
        player.Photograph("by night");
        // Remembered before the tap, because Done is gone afterwards. A second tap would hit
        // whatever lies there then, so it must be SaveImage and not the button that discards her
        // shots.
        var done = HitTest.PlaceOf(player.See("Done"))!.Value;
        player.Tap("Done");
        player.Reach("SaveImage");
        Player.Expect(HitTest.At(done)?.Object.Name == "SaveImage" && !Player.Find("covershootRetry").Any(), "A tap too many costs her the cover.");
        player.Wait(0.3f);
        player.Photograph("the decorated cover");
    }

    /// <summary>It hangs over the edge, comes back by the part that hangs there, and can still be pulled by its middle when it is small.</summary>
    static void MoveOverTheEdge(Player player, SceneObject sticker)
    {
        // The offsets below are in canvas units and become pixels by this factor: with 0.5 the
        // edge lies 135 and 30 pixels from the page's middle.
        var unit = Canvas.PixelsPerUnit;
        Vector2 Middle() => HitTest.PlaceOf(sticker)!.Value;
        var (rest, edge) = (Middle(), HitTest.PlaceOf(player.See("stickerLayer"))!.Value + new Vector2(270, 60) * unit);
        player.Say("pulls a sticker over the edge and back, and makes it small");
        player.Drag(rest, edge);
        player.Wait(0.3f);
        player.Photograph("it hangs over the edge");
        // Beside the page, where in a narrow window the shelf's tabs leave little of it.
        player.Drag(edge + new Vector2(10, 0) * unit, rest + new Vector2(10, 0) * unit);
        // Gripped 10 units beside its middle and let go 10 units beside the old place, it must lie
        // where it was, give or take 12.
        Player.Expect(!sticker.Destroyed && Vector2.Distance(Middle(), rest) < 12, "A sticker that hangs over the edge can't be pulled back.");
        var handle = player.Reach("Handle");
        // The handle goes to 40 percent of its distance from the middle, say from 100 pixels to
        // 40, which must bring the scale below 0.6.
        player.Drag(handle, Vector2.Lerp(Middle(), handle, 0.4f));
        var size = sticker.LocalScale;
        player.Drag(Middle(), rest - new Vector2(0, 110) * unit);
        // An unchanged scale shows that the pull took hold of the sticker and not of the handle
        // close by. Of the 110 units more than 50 must have been covered.
        Player.Expect(size.X < 0.6f && sticker.LocalScale == size && Vector2.Distance(Middle(), rest) > 50 * unit, "A small sticker can't be moved.");
        player.Wait(0.3f);
        player.Photograph("a small one beside its handle");
    }

    /// <summary>
    /// Takes the total that the album must hold afterwards, not the number added. The files are
    /// counted after Dressup has come, when the picture must be in place.
    /// </summary>
    static void Save(Player player, int pictures)
    {
        player.Tap("SaveImage");
        player.Wait(0.5f);
        player.Photograph("it is kept");
        player.Wait(0.45f);
        player.Photograph("it flies to the others");
        player.WaitForScene("Dressup");
        if (Album.Length != pictures) throw new StuckException($"In her album are {Album.Length} pictures, not {pictures}.");
        if (Tried.Length != 0) throw new StuckException($"{Tried.Length} photographs have been left.");
    }
}
