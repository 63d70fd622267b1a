/*
 * Tests the cover studio in two ways: sizes, poses, shares, sticker turns and colours by calling
 * the calculations directly, and saving and pulling stickers by letting the robot Player act in
 * the scene. Shoot takes the player from entering the scene to a chosen photograph, and each scene
 * test goes on from there. The tests of a failing disk put a plain file where a folder is needed
 * and delete it later, so the order of their steps matters.
 */
using Game;
using Robot;
using Tests.Ui;

namespace Tests.Salons;

/// <summary>The photographer's studio.</summary>
public sealed class CoverTests : GameTest
{
    /// <summary>
    /// The height limits a wide window and the width a tall one; 862 by 1080 and 1080 by 1352 both
    /// come to a ratio of about 0.8.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 862, 1080)]
    [InlineData(1080, 1920, 1080, 1352)]
    // A small window makes no small picture.
    [InlineData(1280, 720, 862, 1080)]
    public void A_photograph_keeps_its_shape(float width, float height, int photographWidth, int photographHeight) =>
        Assert.Equal((photographWidth, photographHeight), CoverShootPhotoView.SizeOf(CoverPage.Ratio, new(width, height)));

    [Fact]
    public void She_poses_and_stands_twice()
    {
        var habits = new CoverShootAnimData();
        var seen = Enumerable.Range(0, 9).Select(_ => habits.GetNextAnimData().AnimName[^1]).ToArray();
        // The names at 0, 3 and 6 don't end in 1 and the two after each of them do. The endings at
        // 0 and 3 differ and 6 repeats 0, so the poses take turns.
        Assert.All(seen.Index(), each => Assert.Equal(each.Index % 3 != 0, each.Item == '1'));
        Assert.NotEqual(seen[0], seen[3]);
        Assert.Equal(seen[0], seen[6]);
    }

    /// <summary>
    /// 23 divided by 5 gives 4 for each; four stars take 16 and the last gets the remaining 7.
    /// </summary>
    [Fact]
    public void The_last_star_takes_what_is_left() => Assert.Equal([4, 4, 4, 4, 7], CreateStarControl.Shares(5, 23));

    /// <summary>
    /// The size grows with the distance from the middle and stays between 0.3 and 3: 20 / 10 gives
    /// 2, 90 / 10 is held at 3 and 1 / 10 at 0.3. From (-10, 1) to (-10, -1) the angle jumps from
    /// about 174.29 to -174.29 degrees, and the turn must still come out as 11.42, not -348.58. A
    /// handle that starts in the middle has no distance to divide by, yet must give a usable size.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 20, 0, 2, 0)]
    [InlineData(10, 0, 90, 0, 3, 0)]
    [InlineData(10, 0, 1, 0, 0.3f, 0)]
    // The same way round on every side, also where the handle passes above the middle.
    [InlineData(1, 10, -1, 10, 1, 11.42f)]
    [InlineData(-10, 1, -10, -1, 1, 11.42f)]
    [InlineData(0, 0, 5, 0, 3, 0)]
    [InlineData(0, 0, 0, 0, 1, 0)]
    public void A_sticker_follows_its_handle(float fromX, float fromY, float x, float y, float size, float turned)
    {
        var (grown, by) = ImageEditorPopup.Follow(new(fromX, fromY), new(x, y), 1);
        Assert.Equal(size, grown, 0.001f);
        Assert.Equal(turned, by, 0.01f);
    }

    [Fact]
    public void A_new_sticker_lies_on_the_shelf()
    {
        var before = CoverEditCategory.Sticker.GetCounts();
        var folder = Path.Combine(Files.Temporary, "drawn");
        // The file takes the next free number, so the count can only rise by one if the mounted
        // folder is looked at too.
        Files.Write(Path.Combine(folder, $"Sticker_{before + 1}.png"), new Picture(2, 2).ToPng());
        Resources.Mount("icon", folder);
        var after = CoverEditCategory.Sticker.GetCounts();
        // Mounted folders are shared, so they are reset before the assertion can throw.
        Resources.Reset();
        Assert.Equal(before + 1, after);
    }

    /// <summary>Whatever she wears, the wall has another colour.</summary>
    [Fact]
    public void She_stands_out_from_every_wall()
    {
        // Hues lie on a circle, so 180 is the farthest that two can be apart; 25 is the least that
        // passes.
        for (var hue = 0; hue < 360; hue += 5)
            foreach (var frame in CoverFrame.All)
                Assert.InRange(Tone.Apart(Tone.Of(frame.ColorsFor(hue).Ground).Hue, hue), 25, 180);
        var blue = Tone.Of(Color.Hex("#3060E0"));
        Assert.Equal(blue.Hue, CoverColors.HueOf(new Picture(8, 8, Color.Hex("#3060E0")))!.Value, 10f);
        Assert.Equal(Color.Hex("#3060E0").Packed, blue.Color.Packed);
        // Grey has three equal channels and therefore no hue, which must come back as null and not
        // as some number.
        Assert.Null(CoverColors.HueOf(new Picture(8, 8, Color.Hex("#808080"))));
    }

    /// <summary>She goes on all the same, and the next time the picture gets there.</summary>
    [Fact]
    public void What_the_album_cant_take_isnt_lost()
    {
        // With a plain file at this path no picture can be put into the album, and it has to wait
        // in the temporary folder instead.
        File.WriteAllText(Files.Pictures, "no folder");
        var player = new Player();
        Shoot(player);
        player.Tap("SaveImage");
        player.WaitForScene("Dressup");
        var kept = Assert.Single(Directory.GetFiles(Files.Temporary));
        var picture = File.ReadAllBytes(kept);
        Assert.Single(Errors);

        // With the path free again, entering the studio once more must bring over the same bytes
        // and leave nothing behind.
        File.Delete(Files.Pictures);
        Enter(player, VimoSceneID.CoverShoot);
        player.See("cover_start");
        Assert.Equal(picture, File.ReadAllBytes(Assert.Single(Directory.GetFiles(Files.Pictures))));
        Assert.Empty(Directory.GetFiles(Files.Temporary));
    }

    /// <summary>She stays with it, and can try again.</summary>
    [Fact]
    public void A_full_disk_takes_no_picture_from_her()
    {
        // This time the temporary folder itself can't be used, so saving fails outright and she
        // must still be in the studio a second later.
        Files.Write(Files.Temporary, "no folder");
        var player = new Player();
        Shoot(player);
        player.Tap("SaveImage");
        Seconds(1);
        Assert.Equal("CoverShoot", Scenes.Active.Name);

        File.Delete(Files.Temporary);
        player.Tap("SaveImage");
        player.WaitForScene("Dressup");
        Assert.Single(Directory.GetFiles(Files.Pictures));
        Assert.NotEmpty(Errors);
    }

    /// <summary>While one finger pulls a sticker off the page, another touches the second sticker.</summary>
    [Fact]
    public void Only_the_sticker_that_is_pulled_off_goes()
    {
        var player = new Player();
        Shoot(player);
        player.Tap("Decorate");
        player.Tap("Sticker_5");
        player.Wait(0.6f);
        var page = HitTest.PlaceOf(player.See("stickerLayer"))!.Value;
        player.Drag("sticker", "stickerLayer");
        // The second sticker is put 0.3 of the window's height away from the first, so that each
        // can be touched by itself.
        player.Drag(player.Reach("Sticker_2"), page + new Vector2(0, 0.3f) * Window.Size.Y);
        player.Wait(0.6f);
        // Looks the sticker up anew at each call; it must still be there, since the result is used
        // without a check for null.
        StickerDragButton Of(int number) => Scenes.FindParts<StickerDragButton>().Find(sticker => sticker.Number == number)!;

        // The first finger takes sticker 5 and moves it a little, then the second finger touches
        // sticker 2, and only then does the first go on to the edge. A step after each input lets
        // the game handle them one by one, in this order.
        Input.Press(HitTest.PlaceOf(Of(5).Object)!.Value);
        player.Step();
        Input.Move(page - new Vector2(0.05f, 0) * Window.Size.Y);
        player.Step();
        Input.Press(HitTest.PlaceOf(Of(2).Object)!.Value, finger: 1);
        player.Step();
        Input.Move(new(0.02f * Window.Size.X, page.Y));
        player.Step();
        Input.Release(1);
        Input.Release();
        player.Wait(1);
        // Sticker 5 is gone, although sticker 2 was the last to be touched.
        Assert.Equal([2], Scenes.FindParts<StickerDragButton>().Select(sticker => sticker.Number));
    }

    /// <summary>
    /// Ends with a photograph chosen from three and nothing saved yet, so each test decides what
    /// happens to it.
    /// </summary>
    static void Shoot(Player player)
    {
        Enter(player, VimoSceneID.CoverShoot);
        player.Tap("Cover 2");
        for (var i = 0; i < 3; i++) player.Tap("takePhoto");
        player.Tap("SureSelect");
    }

    static void Enter(Player player, VimoSceneID scene)
    {
        // A change of scene may still be under way, for instance after saving, so the next one is
        // asked for only when it has ended.
        player.WaitUntil("the curtain is open", () => !VimoSceneSwitchControl.UnderWay);
        VimoMainController.EnterScene(scene);
        player.WaitForScene(scene.ToString());
    }
}
