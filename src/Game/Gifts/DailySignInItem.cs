/*
 * Draws one stone of the gift path with its gift, its background and its signs. The popup calls
 * Build for each place, then fills a stone through FillNormalItem or FillSpecialItem if that day
 * has a gift. Both go through Fill first, because it creates the icon whose images they then set
 * and size. ItemData and IconGo are null until then, and the popup later reads them to hand the
 * gift over.
 */
namespace Game;

/// <summary>A day on the way of the seven gifts.</summary>
public sealed class DailySignInItem : VimoUINormalButton
{
    // Today's is the largest, and what she has had already the smallest.
    const float Had = 66, ToCome = 92, Todays = 128;

    public SceneObject? grayBg, ownedTag;

    public XKRDailyGiftItemData ItemData { get; private set; } = null!;
    public SceneObject IconGo { get; private set; } = null!;
    public SceneObject? LightPre { get; private set; }
    public bool IsSpecial { get; private set; }

    public static SceneObject Build(int place) => Kit.Picture("DailySignIn/bg/gift_bg01").With<DailySignInItem>(item =>
    {
        item.Object.Name = $"Gift {place + 1}";
        item.pressScale = 1.04f;
        item.Object.Add(Kit.Picture("DailySignIn/bg/had").Is(out item.grayBg), Kit.Icon("UI/badge_check", 34).At(40, -14).Is(out item.ownedTag));
    });

    public void FillNormalItem(XKRDailyGiftItemData gift, bool isCurrent, bool isOwned)
    {
        Fill(gift, isSpecial: false, isCurrent, isOwned);
        VimoRoot.GetInstance<GameXKRControl>().DailyGiftUnit.FillGiftIcon(gift, IconGo.Get<GiftIcon>()!.Images);
        // Today is asked first, so it wins over isOwned: today's gift stands at 128, an earlier
        // one at 66, a later one at 92.
        IconGo.Get<GiftIcon>()!.Stand(isCurrent ? Todays : isOwned ? Had : ToCome);
    }

    /// <summary>Shows the last day of the seven, whose gift is a surprise in a box.</summary>
    public void FillSpecialItem(XKRDailyGiftItemData gift, bool isCurrent, int iconId)
    {
        Fill(gift, isSpecial: true, isCurrent, isOwned: false);
        var images = IconGo.Get<GiftIcon>()!.Images;
        GameXKRDailyGiftUnit.FillImageSprite(images[0], $"DailySignIn/icon/{iconId:D3}");
        // The surprise needs only the first image, so the icon's others are switched off.
        foreach (var more in images[1..]) more.Object.Active = false;
        IconGo.Get<GiftIcon>()!.Stand(Todays);
    }

    void Fill(XKRDailyGiftItemData gift, bool isSpecial, bool isCurrent, bool isOwned)
    {
        (ItemData, IsSpecial) = (gift, isSpecial);
        // A gift without category data gets the plain icon. Each call adds a new icon and removes
        // none, so fill a stone only once.
        IconGo = VimoLoad.Instantiate(gift.InCategoryData?.ItemPrefabPath ?? GiftIcon.Plain, Object, VimoLoad.TransStayOption.Local)!;
        InitBg(isSpecial, isCurrent);
        InitOwnedTag(isOwned);
        InitParticle(isSpecial, isCurrent);
        if (isCurrent) IconGo.ScaleTo(1.1f, 0.8f).With(Ease.InOutSine).BackAndForth();
    }

    void InitBg(bool isSpecial, bool isCurrent)
    {
        var stone = Get<Image>()!;
        // Normal days use 01, or 02 when it is today; the special day uses 03, or 04 when it is
        // today, as 3 + 1 = 4.
        VimoSprite.SetSprite(stone, $"DailySignIn/bg/gift_bg{(isSpecial ? 3 : 1) + (isCurrent ? 1 : 0):D2}", nativeSize: true);
        stone.Touchable = isCurrent;
    }

    void InitOwnedTag(bool isOwned)
    {
        if (grayBg != null) grayBg.Active = isOwned;
        if (ownedTag == null) return;
        ownedTag.Active = isOwned;
        // The icon was added after the tag, so the tag moves to the last place to be drawn over
        // it.
        ownedTag.SiblingIndex = Object.Children.Count - 1;
    }

    void InitParticle(bool isSpecial, bool isCurrent)
    {
        if (!isCurrent) return;
        LightPre = VimoLoad.Instantiate($"DailySignIn/item/DailySingInRoundLight_item{(isSpecial ? 2 : 1)}", Object, VimoLoad.TransStayOption.Local)!;
        // First among the children, the light lies behind the icon and the tag.
        LightPre.SiblingIndex = 0;
    }

    [Template("DailySignIn/item/DailySingInRoundLight_item1")]
    static SceneObject Light() => Shine(Color.Hex("#FFF3B8"), 210);

    [Template("DailySignIn/item/DailySingInRoundLight_item2")]
    static SceneObject SpecialLight() => Shine(Color.Hex("#FFD9F2"), 260);

    static SceneObject Shine(Color color, float size)
    {
        var rays = Kit.Picture("UI/rays", size * 1.25f, size * 1.25f, more: image => image.Color = color.WithAlpha(0.6f)).At(0, 56);
        // Only the rays turn; the glow before them in the list stands still.
        return new SceneObject("Light", Kit.Picture("UI/glow", size, size, more: image => image.Color = color).At(0, 56), rays)
            .With<DailySingInUIRotate>(turning => turning.firImg = rays.Get<Image>()!);
    }
}
