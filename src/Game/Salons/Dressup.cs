/*
 * Fills a shelf with the clothes of the open tab and lets a tap put one on her or take it off.
 * Opening a tab runs Offer, which lays out its items with Take as their tap handler. Take changes
 * what she wears, then has MarkWorn bring the shelf's marks in line with it.
 */
using Quorvel;

namespace Game;

/// Her dressing room. What is put on stays on, here and everywhere.
public sealed class Dressup : SalonScene
{
    const string SceneName = "dressup";

    /// <summary>
    /// Ids that have already brought stars; taking a thing off and on again brings none.
    /// </summary>
    readonly HashSet<string> scored = [];

    [Inject] GenerateStarSingal generateStarSingal { get; set; } = null!;
    [Inject] ProgressData progressData { get; set; } = null!;

    static readonly string[] poses = ["du_pose01", "du_pose02", "du_pose03"];

    [Scene("Dressup")]
    static IEnumerable<SceneObject> Scene() => Room<Dressup>("Backdrop/dressing", new(-0.30f, 0.78f, 4.6f), 24, 1, Hue.Pink, scores: true,
        ("dress", "Sprite/Category/ico_dress_normal", "Sprite/Category/ico_dress_focus"),
        ("top", "Sprite/Category/ico_jacket_normal", "Sprite/Category/ico_jacket_focus"),
        ("bottom", "Sprite/Category/ico_shortskirt_normal", "Sprite/Category/ico_shortskirt_focus"),
        ("sock", "Sprite/Category/ico_socks_normal", "Sprite/Category/ico_socks_focus"),
        ("accessories", "Sprite/Category/ico_acc_normal", "Sprite/Category/ico_acc_focus"));

    protected override void initCharacter()
    {
        base.initCharacter();
        Stand("dressup_animator", "com_standby");
        // Only step 0 moves on to 1 and earns the finish star, so later visits change neither.
        if (gameGlobalData.FlowStep != 0) return;
        gameGlobalData.FlowStep = 1;
        progressData.AddSceneFinishStar(VimoSceneID.Dressup);
    }

    protected override void initUI()
    {
        // Set before Show, so that the handler is in place when the first tab opens.
        Shelf.Opened = Offer;
        Shelf.Show("dress");
    }

    void Offer(string category)
    {
        // A missing wardrobe counts as empty, and an item without a loadable icon is left out.
        foreach (var item in Girl.Dress.GetDressSceneHolder(SceneName)?.GetItemHolders(category) ?? [])
            if (item.LinkedDressItemHolder?.spriteHolders.FirstOrDefault()?.LoadSprite() is { } icon) Shelf.Put(ShelfThing.Build(item.id, icon, item.order, Take));
        MarkWorn();
    }

    /// <summary>
    /// Relies on each thing's object name being its item id, as Take does.
    /// </summary>
    void MarkWorn() => Shelf.Mark(thing => Girl.Dress.ItemIsDressed(thing.Object.Name));

    /// On, or off again if she wears it.
    void Take(ShelfThing thing)
    {
        var id = thing.Object.Name;
        if (Girl.Dress.ItemIsDressed(id)) Girl.Dress.RemoveDressItem(id);
        else
        {
            GoldenLine.Draw(Girl, Backdrop.In(Girl.Object), () => Girl.Dress.AddDressItem(id));
            var pose = Shelf.Open switch { "top" => "du_top", "bottom" or "sock" => "du_buttom", _ => VimoData.GetRandomItem(poses)! };
            // The lower-body pose and its voice file are spelt differently, so its path is given
            // whole; "top" simply yields voice/player@du_top.
            Girl.Animation.Play(new VXAnimationData(pose, pose == "du_buttom" ? "voice/player@du_bottom" : "voice/player@" + pose));
            VimoAudio.PlaySound(VimoAudioID.Button_Click_03);
            if (scored.Add(id)) generateStarSingal.Dispatch(3, 35);
        }
        // New clothes come with the wardrobe's own skin colour and flag.
        shaping.SetDressColor(Girl, gameGlobalData.curRoleInfos.skincolor);
        shaping.SetCountryFlag(Girl);
        MarkWorn();
    }
}
