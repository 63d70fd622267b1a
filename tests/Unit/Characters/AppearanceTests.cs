/*
 * Changes a girl's face, clothes, flag, skin and hair, then reads the result from her renderers
 * and from the stored records. Most tests make her with NewGirl and change her through
 * ShapingRoleData or her Dress; WearsFrance compares the flag on a garment with the picture of the
 * flag itself. Where something must be remembered, Restart comes between the change and the check,
 * and the data is fetched anew with Get. The country has to be set before she is dressed, since
 * the flag is chosen from it.
 */
using Game;
using Tests.Ui;

namespace Tests.Characters;

/// <summary>How a girl looks, on her and in what is remembered.</summary>
public sealed class AppearanceTests : GameTest
{
    /// <summary>The one shape of the head that each choice brings; those beside it are off.</summary>
    [Theory]
    [InlineData(ShapingCategory.Mouth, 0, 5, 100)]
    [InlineData(ShapingCategory.Mouth, 5, 0, 40)]
    [InlineData(ShapingCategory.Face, 0, 11, 100)]
    [InlineData(ShapingCategory.Face, 5, 6, 80)]
    [InlineData(ShapingCategory.Nose, 1, 16, 100)]
    [InlineData(ShapingCategory.Eye, 2, 20, 100)]
    public void A_choice_shapes_her_and_is_kept(ShapingCategory category, int index, int shape, float weight)
    {
        var girl = NewGirl();
        var shaping = Get<ShapingRoleData>();
        // Another choice is shown first, for example 2 before 5, so that a shape left on from it
        // would be noticed below.
        shaping.Show(girl, category, (index + 3) % 6);
        shaping.Show(girl, category, index);
        shaping.Keep(category, index);
        var head = girl.Body.GetRenderer(VimoRoleRendererID.Head)!;
        // Shapes lie in blocks of six, one block to a category: shape 11 gives 6, so 6 to 11 are
        // checked and all but 11 must be 0.
        var first = shape / 6 * 6;
        for (var i = first; i < first + 6; i++) Assert.Equal(i == shape ? weight : 0, head.GetShape(i));
        Restart();
        // Show only changes the girl; the index comes back after the restart because Keep was
        // called.
        Assert.Equal(index, Get<ShapingRoleData>().GetTextureIndex(category));
    }

    [Fact]
    public void Somebody_elses_look_changes_nothing_of_the_players()
    {
        var (data, shaping) = (Get<GameGlobalData>(), Get<ShapingRoleData>());
        var own = data.roleInfos(GameRoleID.Ava);
        // This record belongs to nobody in the game's data. Its values may go onto the girl but
        // not into Ava's own record, which stays at 1, 0, 1.
        shaping.SetRoleData(NewGirl(), new GameRoleDB { skincolor = 6, eyesize = 5, eyeball = 9 });
        Assert.Equal((1, 0, 1), (own.skincolor, own.eyesize, own.eyeball));

        data.roleInfos(GameRoleID.Judi).eyesize = 1;
        data.roleInfos(GameRoleID.Mary);
        // With isBaiscInfo the values she was born with are used, and they also replace the
        // eyesize of 1 set above.
        shaping.SetRoleData(NewGirl("Judi"), GameRoleID.Judi, isBaiscInfo: true);
        // Judi is asked for before Mary, yet stands behind her: the list does not follow the order
        // of asking.
        Assert.Equal([GameRoleID.Ava, GameRoleID.Mary, GameRoleID.Judi], data.m_RoleStateModel.roleDB.Select(record => record.roleID));
        Assert.Equal(5, data.roleInfos(GameRoleID.Judi).eyesize); // as she was born
        Assert.Equal(GameGlobalData.MainRoleNames, data.m_RoleStateModel.roleBaiscDB.Select(record => record.roleID));
        Restart();
        Assert.Equal(5, Get<GameGlobalData>().m_RoleStateModel.roleDB.Find(record => record.roleID == GameRoleID.Judi)?.eyesize);
    }

    /// <summary>
    /// Reads one pixel halfway down and a quarter across, which is inside the first third of a flag
    /// with three upright stripes. A missing picture fails in IsType.
    /// </summary>
    static uint FirstStripe(Texture? picture) => Assert.IsType<Picture>(picture) is var flag ? flag.Pixels[flag.Width * (flag.Height / 2) + flag.Width / 4] : 0;

    static void WearsFrance(VimoRoleEntity girl, string thing)
    {
        var surfaces = girl.Dress.GetDressItem(thing)!.ItemRenderers[0].SharedMaterials;
        Assert.All(surfaces.Where(surface => surface.Name.Contains("flag")), surface => Assert.Equal(FirstStripe(Resources.Load<Picture>("Flags/fr")), FirstStripe(surface.MainTexture)));
    }

    [Fact]
    public void She_wears_the_flag_of_her_country_on_all_that_she_puts_on()
    {
        Get<GameRecordStateModel>().CountryIconName = "Flags/fr";
        var girl = NewGirl();
        Get<ShapingRoleData>().SetRoleData(girl, GameRoleID.Ava, isBaiscInfo: false);
        WearsFrance(girl, "flag_001");
        foreach (var top in girl.Dress.GetDressSceneHolder("dressup")!.GetItemHolders("top")!)
        {
            girl.Dress.AddDressItem(top.id);
            var surfaces = girl.Dress.GetDressItem(top.id)!.ItemRenderers[0].SharedMaterials;
            // On a garment with three or more surfaces the second and third must be flags; those
            // with fewer have no such demand here.
            if (surfaces.Count >= 3) Assert.All(surfaces.Skip(1).Take(2), surface => Assert.Contains("flag", surface.Name));
            WearsFrance(girl, top.id);
        }
        Assert.Empty(Errors);
    }

    /// <summary>On the title and on her first morning nobody is there at first.</summary>
    public static TheoryData<VimoSceneID> Rooms() => [.. Room.All.Select(room => room.Id).Except([VimoSceneID.CoverPage, VimoSceneID.Intro])];

    /// <summary>Whoever is there, and however often they change their clothes.</summary>
    [Theory]
    [MemberData(nameof(Rooms))]
    public void In_every_room_a_jacket_gets_her_countrys_flag(VimoSceneID room)
    {
        const string jacket = "jacket_001_001";
        Get<GameRecordStateModel>().CountryIconName = "Flags/fr";
        Get<GameGlobalData>().FlowStep = 3;
        VimoMainController.EnterScene(room);
        RunUntil(Room.Of(room)!.Scene, 600);
        Seconds(3);
        // Inactive girls are searched too, but only those who are ready can be dressed. ToList
        // fixes the choice before the clothes begin to change.
        var girls = Scenes.AllRoots().SelectMany(root => root.GetAll<VimoRoleEntity>(inactive: true)).Where(girl => girl.IsReady).ToList();
        // Without this a room with nobody in it would pass, as the loop would have nothing to
        // check.
        Assert.NotEmpty(girls);
        foreach (var girl in girls)
        {
            girl.Dress.AddDressItem(jacket);
            WearsFrance(girl, jacket);
        }
    }

    /// <summary>It is seen through sleeves of fine mesh.</summary>
    [Fact]
    public void What_she_puts_on_shows_her_own_skin()
    {
        var girl = NewGirl();
        Get<ShapingRoleData>().SetRoleData(girl, new GameRoleDB { skincolor = 7 });
        var skin = girl.Body.GetRenderer(VimoRoleRendererID.Head)!.Material!.Color;
        // Each garment is put on and its colours are read before the next one follows, because
        // SelectMany finishes one thing at a time. ToList makes this happen once; otherwise both
        // checks below would dress her all over again.
        var sleeves = girl.Dress.GetDressSceneHolder("dressup")!.itemHolders.SelectMany(thing =>
        {
            girl.Dress.AddDressItem(thing.id);
            return girl.Dress.GetDressItem(thing.id)!.ItemRenderers.SelectMany(cloth => cloth.SharedMaterials).Where(surface => surface.Name.Contains("mesh")).Select(surface => (thing.id, surface.Color));
        }).ToList();
        Assert.NotEmpty(sleeves);
        Assert.All(sleeves, worn => Assert.True(worn.Color == skin, $"In {worn.id} her arms have another colour than her face."));
    }

    /// <summary>Hats are laid onto her hair. A towel is worn in its place.</summary>
    [Fact]
    public void Her_towel_stays_on_her_head()
    {
        var girl = NewGirl();
        girl.Dress.AddDressItem("towel_001");
        // Equal positions mean that the towel's mesh was not moved or cut to fit her hair.
        Assert.All(girl.Dress.GetDressItem("towel_001")!.ItemRenderers, towel => Assert.Equal(towel.Mesh!.Whole.Positions, towel.Mesh.Positions));
    }

    [Fact]
    public void Dyed_hair_can_have_its_own_colour_again()
    {
        var girl = NewGirl("Mary");
        // Fetched anew at each call, so every check sees the material she has at that moment.
        Material Hair() => girl.Body.GetRenderer(VimoRoleRendererID.Hair)!.Material!;
        HairColorData.SetHairMaterial(girl, 9);
        Assert.True(Hair().Has("_Hue"));
        HairColorData.SetHairMaterial(girl, -1);
        Assert.True(Hair().Has("_Hue"));
        HairColorData.SetHairMaterial(girl, 1);
        Assert.False(Hair().Has("_Hue"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_change_that_fails_leaves_her_free_for_the_next()
    {
        var dress = NewGirl().Dress;
        Action<SkinnedRenderer, bool> trouble = (_, _) => throw new InvalidOperationException("no");
        dress.OnRendererChanged += trouble;
        // The error leaves through AddDressItem itself, in the middle of a change. The loading
        // flag must be down again afterwards, or the next garment could not be put on.
        Assert.Throws<InvalidOperationException>(() => dress.AddDressItem("leotards_002_001"));
        dress.OnRendererChanged -= trouble;
        Assert.False(dress.DressIsLoading);
        dress.AddDressItem("leotards_005_002");
        Assert.True(dress.ItemIsDressed("leotards_005_002"));
        Assert.False(dress.ItemIsDressed("leotards_001_001"));
    }
}
