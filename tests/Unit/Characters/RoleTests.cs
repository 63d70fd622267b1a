/*
 * Runs roles from VimoRoleControl through dressing, random suits, the town, restarts and the
 * rooms, and checks what they wear or show afterwards. Some tests build a girl with NewGirl;
 * others ask GetOrCreateMainRole, which hands back the same object until that one is destroyed or
 * the game restarts. Steps and Seconds let the game run between a change and its check, since the
 * effect on the scene may come a moment later.
 */
using Game;
using Tests.Ui;

namespace Tests.Characters;

public sealed class RoleTests : GameTest
{
    static VimoRoleControl Roles => Get<VimoRoleControl>();

    [Fact]
    public void Everybody_can_put_on_everything_in_her_wardrobe_and_is_never_undressed()
    {
        foreach (var id in Roles.assetControl.ConfigHolder!.RoleHolderDic.Keys)
        {
            var role = NewGirl(id);
            Assert.True(role.IsReady, id);
            foreach (var part in (VimoRoleRendererID[])[VimoRoleRendererID.Head, VimoRoleRendererID.Hair, VimoRoleRendererID.EyeBall]) Assert.NotNull(role.Body.GetRenderer(part));
            Assert.NotEmpty(role.Dress.GetAllDressItems());
            // Each role is removed, and a step run, before the next one is built, so that they
            // don't pile up in the scene.
            role.Object.Destroy();
            Steps(1);
        }

        var girl = NewGirl();
        foreach (var item in girl.Dress.GetDressSceneHolder("dressup")!.itemHolders)
        {
            girl.Dress.AddDressItem(item.id);
            Assert.True(girl.Dress.ItemIsDressed(item.id), item.id);
            Assert.NotEmpty(girl.Dress.GetDressItem(item.id)!.ItemRenderers);
            girl.Dress.RemoveDressItem(item.id);
            // Whichever item was just taken off, something of the category "body" must still be
            // worn; this is what "never undressed" means here.
            Assert.NotEmpty(girl.Dress.GetDressItemsByCategory("body"));
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The two spellings differ only in case and must lead to the same trousers, so the way from id
    /// to wardrobe must not depend on case.
    /// </summary>
    [Theory]
    [InlineData("coach")]
    [InlineData("Coach")]
    public void The_coach_is_a_grown_up_however_she_is_written(string id) =>
        Assert.True(NewGirl(id).Dress.ItemIsDressed("coach_trousers_001"));

    [Fact]
    public void A_girl_that_went_with_a_broken_scene_comes_back()
    {
        var girl = Roles.GetOrCreateMainRole("Mary", "Mary", recordDress: true)!;
        girl.Object.Destroy();
        // Asking again with the same id must give a ready role that is another object, not the
        // destroyed one.
        Assert.True(Roles.GetOrCreateMainRole("Mary", "Mary", recordDress: true) is { IsReady: true } again && again != null && again != girl);
    }

    /// <summary>The town shows her with a larger one.</summary>
    [Fact]
    public void Her_head_keeps_its_size_when_she_has_been_in_the_town()
    {
        var girl = Roles.GetOrCreateMainRole("Ava", "Ava", recordDress: true)!;
        var head = girl.Head;
        var size = head.LocalScale;
        var inTown = TownGirl.Build(TownHour.Day).Enter().Get<TownGirl>()!;
        inTown.Bring(girl, null);
        Steps(3);
        // Proves that the town really changed her head; without it the last comparison would pass
        // even if nothing had ever been scaled.
        Assert.NotEqual(size, head.LocalScale);
        inTown.Leave();
        Steps(3);
        Assert.Equal(size, head.LocalScale);
    }

    /// <summary>Of each main kind one thing, and of the others now and then; what is locked only when it is hers.</summary>
    [Fact]
    public void A_suit_by_chance_is_whole_and_only_hers_if_wanted()
    {
        var wardrobe = Roles.assetControl.ConfigHolder!.GetRoleDressHolder("common")!;
        var room = wardrobe.GetSceneHolder("dressup")!;
        // The kinds come from the room, but whether a kind is main is looked up in the wardrobe's
        // root categories.
        string[] main = [.. room.CategoryItemHolderDic.Keys.Where(kind => wardrobe.Root!.CategoryHolderDic[kind].isMain)];
        for (var i = 0; i < 20; i++)
        {
            // The suit is chosen by chance, so twenty draws are checked, each reduced to its
            // category ids.
            var kinds = wardrobe.GetRandomSuitItemHolders(onlyOwned: false, ["dressup"]).ConvertAll(item => item.LinkedDressItemHolder!.Category!.id);
            Assert.Equal(kinds.Count, kinds.Distinct().Count());
            // The larger set comes first: all main kinds must be among those drawn, while further
            // kinds are allowed.
            Assert.Subset(kinds.ToHashSet(), main.ToHashSet());
        }
        // The result follows the order asked for, and the unknown kind "nothing" is passed over.
        // An unknown scene gives null instead of an empty list, as the next check shows.
        Assert.Equal(["sock", "top"], wardrobe.GetRandomSuitItemHolders("dressup", ["sock", "nothing", "top"], onlyOwned: false)!.Select(item => item.LinkedDressItemHolder!.Category!.id));
        Assert.Null(wardrobe.GetRandomSuitItemHolders("nowhere", ["sock"], onlyOwned: false));

        var (socks, state) = (room.GetItemHolders("sock")!, Get<VimoDressStateModel>());
        // Gives all socks a price and a lock, so that none counts as owned and the following draw
        // must come back empty.
        foreach (var sock in socks) (sock.price, sock.lockType) = (5, VimoLockType.RV);
        Assert.Empty(room.GetRandomSuitItemHolders(["sock"], onlyOwned: true));
        // With a single sock unlocked for a time, the random draw has one candidate left and its
        // result is certain.
        state.TempUnlockItem(socks[1].id);
        Assert.Equal([socks[1]], room.GetRandomSuitItemHolders(["sock"], onlyOwned: true));
        Assert.Equal((1, 0), (VimoRoleDressHolder.GetOwnedItemHoldersInList(socks, containTempOwned: true).Count, VimoRoleDressHolder.GetOwnedItemHoldersInList(socks, containTempOwned: false).Count));
        // The flag decides on which side the temporarily unlocked sock falls: with true it still
        // counts as unowned, so all socks are returned; with false it is left out, one fewer.
        Assert.Equal((socks.Count, socks.Count - 1), (wardrobe.GetUnOwnedItemHolders(true, "dressup", ["sock"]).Count, wardrobe.GetUnOwnedItemHolders(false, "dressup", ["sock"]).Count));
    }

    [Fact]
    public void Her_shadow_lies_on_the_ground_or_goes_up_with_her()
    {
        var girl = Roles.GetOrCreateMainRole("Ava", "Ava", recordDress: true)!;
        var (shadow, drawn) = (girl.Shadow!, girl.Shadow!.Get<FloorShadow>()!);
        // Pins the shadow's height at 0.4, so raising her root by 1 must not move it. Once
        // released, the ground follows her to 1 and FollowFreezeY reads 0.
        shadow.EnableFollowFreezeY(0.4f);
        girl.Dress.RootBone!.Position += new Vector3(0, 1, 0);
        Steps(2);
        Assert.Equal((0.4f, 0.4f), (drawn.Ground, shadow.FollowFreezeY));
        shadow.DisableFollowFreezeY();
        Steps(2);
        Assert.Equal((1, 0), (MathF.Round(drawn.Ground, 3), shadow.FollowFreezeY));
        (shadow.ShadowStrength, shadow.ShadowSize) = (1.5f, new(22, 1, 11));
        // Strength 1.5 comes out as 1, its upper bound. The size's x and z, 22 and 11, come out as
        // 2 and 1, which fits a plain shadow of 11 units; y has no place in the stretch.
        Assert.Equal((1, new Vector2(2, 1)), (drawn.Strength, drawn.Stretch));
    }

    [Fact]
    public void The_main_role_is_the_same_everywhere_and_keeps_her_clothes()
    {
        var girl = Roles.GetOrCreateMainRole("Mary", "Mary", recordDress: true)!;
        Assert.Same(girl, Roles.GetOrCreateMainRole("Mary", "Mary", recordDress: true));
        var jacket = girl.Dress.GetDressSceneHolder("dressup")!.GetItemHolders("top")![0].id;
        girl.Dress.AddDressItem(jacket);
        var worn = girl.Dress.GetAllDressIds();

        // After the restart the role must be a new object, so her clothes can only match if they
        // were recorded. Both lists are sorted because the order of dressing doesn't matter.
        Restart();
        var again = Roles.GetOrCreateMainRole("Mary", "Mary", recordDress: true)!;
        Assert.NotSame(girl, again);
        Assert.Equal(worn.Order(), again.Dress.GetAllDressIds().Order());
        Assert.Contains(jacket, worn);
        Assert.Empty(Errors);
    }

    /// <summary>A room may hide her jacket, her hat or her hair while she is there.</summary>
    [Fact]
    public void Back_in_the_town_she_wears_again_all_that_is_hers()
    {
        Get<GameGlobalData>().FlowStep = 3;
        GoTo(VimoSceneID.Map);
        var girl = Roles.CurRole!;
        // Puts on the first item of each kind, so that whatever a room hides, she has something
        // there to lose.
        foreach (var kind in girl.Dress.GetDressSceneHolder("dressup")!.CategoryItemHolderDic.Values) girl.Dress.AddDressItem(kind[0].id);
        var hers = Seen();
        var faults = new Dictionary<string, string>();
        foreach (var room in Room.All.Where(room => room.House != null))
        {
            GoTo(room.Id);
            GoTo(VimoSceneID.Map);
            var now = Seen();
            // TryAdd keeps the first room that is to blame for a thing; a loss that lasts would
            // otherwise be reported again for the rooms after it.
            foreach (var thing in hers.Except(now)) faults.TryAdd(thing, $"{room.Scene} hasn't given back her {thing}.");
            foreach (var thing in now.Except(hers)) faults.TryAdd(thing, $"{room.Scene} has left {thing} on her.");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Values));

        // Names of the parts of her that are active in the scene, sorted. Except compares them as
        // sets, so two parts of the same name count as one.
        string[] Seen() => [.. girl.Object.Subtree().Where(part => part.ActiveInScene).Select(part => part.Name).Order()];

        static void GoTo(VimoSceneID room)
        {
            VimoMainController.EnterScene(room);
            RunUntil(Room.Of(room)!.Scene, 600);
            Seconds(2);
        }
    }
}
