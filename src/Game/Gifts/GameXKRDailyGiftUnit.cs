namespace Game;

/// <summary>A gift a day, one after the other: who stays away for a week misses none. Each opens a thing in one of the salons for good,
/// where it is new until she uses it.</summary>
public sealed class GameXKRDailyGiftUnit(GameXKRControl owner) : GameXKRControlUnitBase(owner)
{
    XKRDailyGiftConfigData _configData = null!;

    /// <summary>Without a table there are no gifts.</summary>
    protected override void InitConfig()
    {
        _configData = VimoData.LoadFromJsonResource<XKRDailyGiftConfigData>("xkr/daily_gift_config") ?? new();
        _configData.LinkItems();
    }

    protected override void InitState()
    {
        Record.RewardPassedDays = 0;
        Record.RewardPassedDate = LiveCalendar.Today;
    }

    static XKRDailyGiftRecordData Record => XKRStateModel.DailyGiftRecordData;

    public int RewardPassedDays => Record.RewardPassedDays;

    public DateTime RewardPassedDate
    {
        get
        {
            if (LiveCalendar.PutRight(ref Record.RewardPassedDate)) XKRStateModel.SaveState();
            return Record.RewardPassedDate;
        }
    }

    /// <summary>Days count from 1. None before the first and after the last.</summary>
    public XKRDailyGiftItemData? GetItemData(int days) => _configData.ItemDatas.ElementAtOrDefault(days - 1);

    public XKRDailyGiftStyleData? GetStyleData(string name) => _configData.StyleDatas.Find(style => style.Name == name);

    // ------------------------------------------------------------------ today's

    /// <summary>The first one comes when she starts the game for the second time.</summary>
    public bool ShouldReward => RewardPassedDays < _configData.ItemDatas.Count
        && (RewardPassedDate < LiveCalendar.Today || RewardPassedDays <= 0 && !XKRStateModel.IsNewInstalled);

    public void MarkItemAsRewarded(XKRDailyGiftItemData? gift)
    {
        Record.RewardPassedDays++;
        Record.RewardPassedDate = LiveCalendar.Today;
        MarkItemAsOwned(gift, owned: true);
        XKRStateModel.SaveState();
    }

    /// <summary>Called when no gift is due today, so that the next one comes tomorrow. After the last gift its own day stays, or it would
    /// seem to have come today.</summary>
    public void UpdateRewardPassedDate()
    {
        if (RewardPassedDays < _configData.ItemDatas.Count) UpdateRewardPassedDate(LiveCalendar.Today);
    }

    public void UpdateRewardPassedDate(DateTime date)
    {
        if (Record.RewardPassedDate == date) return;
        Record.RewardPassedDate = date;
        XKRStateModel.SaveState();
    }

    /// <summary>For developers: gives or takes back all between the old day and the new one.</summary>
    public void UpdateRewardPassedDays(int days)
    {
        var (before, after) = (RewardPassedDays, Math.Clamp(days, 0, _configData.ItemDatas.Count));
        if (before == after) return;
        Record.RewardPassedDays = after;
        for (var day = before; day < after; day++) MarkItemAsOwned(GetItemData(day + 1), owned: true);
        for (var day = before; day > after; day--) MarkItemAsOwned(GetItemData(day), owned: false);
        XKRStateModel.SaveState();
    }

    // ------------------------------------------------------------------ what it is

    // The place on a shelf leads to the thing itself, and that to its name as a gift.

    static VimoRoleDressItemHolder? FindDress(int category, int index)
    {
        var role = VimoRoot.GetInstance<GameGlobalData>().GetRoleId.ToString();
        var wardrobe = VimoRoot.GetInstance<VimoAssetControl>().ConfigHolder?.GetRoleHolder(role)?.DressHolder?.GetSceneHolder(VimoDressupUIControl.SceneName);
        return VimoDressupUIControl.GetCategoryList().ElementAtOrDefault(category) is { } name ? VimoDressupUIControl.GetItemList(wardrobe, name).ElementAtOrDefault(index) : null;
    }

    static VimoMakeupItemData? FindMakeup(int category, int index)
    {
        var makeup = VimoRoot.GetInstance<IVimoMakeupData>();
        return makeup.GetCategoryList().ElementAtOrDefault(category) is { } tab ? makeup.GetItemList(tab.Category)?.ElementAtOrDefault(index) : null;
    }

    static int? FindHair(HairsalonCategory category, int index)
    {
        if (category is not (HairsalonCategory.HairDress or HairsalonCategory.HairColor) || index < 0) return null;
        if (category.GetSortArray() is not { } order) return index + category.GetItemStartIndex();
        return index < order.Length ? order[index] : null;
    }

    static (NailCategory Category, int Number)? FindNail(int category, int index)
    {
        var tabs = NailCategoryExtensions.GetCategoryList();
        if (category < 0 || category >= tabs.Count) return null;
        var numbers = tabs[category].GetNumbers();
        return index >= 0 && index < numbers.Length ? (tabs[category], numbers[index]) : null;
    }

    public static string GenerateDressupItemId(VimoRoleDressItemHolder holder) => GameXKRStateModel.GiftId(VimoSceneID.Dressup, holder.id);
    public static string GenerateMakeupItemId(VimoMakeupItemData item) => GameXKRStateModel.GiftId(VimoSceneID.Makeup, $"{item.Category}_{item.m_Index:D3}");
    public static string GenerateHairItemId(HairsalonCategory category, int number) => GameXKRStateModel.GiftId(VimoSceneID.Hairsalon, $"{category}_{number:D3}");
    public static string GenerateNailItemId(NailCategory category, int number) => GameXKRStateModel.GiftId(VimoSceneID.NailSalon, $"{category}_{number:D3}");

    /// <summary>Its name in the record. Empty when there is no such thing.</summary>
    public static string GetItemId(XKRDailyGiftItemData? gift)
    {
        if (gift is not { InStyleData: { } style, InCategoryData: { } category }) return "";
        return style.Id switch
        {
            VimoSceneID.Dressup   when FindDress(category.Id, gift.Index) is { } dress                    => GenerateDressupItemId(dress),
            VimoSceneID.Makeup    when FindMakeup(category.Id, gift.Index) is { } paint                   => GenerateMakeupItemId(paint),
            VimoSceneID.Hairsalon when FindHair((HairsalonCategory)category.Id, gift.Index) is { } number => GenerateHairItemId((HairsalonCategory)category.Id, number),
            VimoSceneID.NailSalon when FindNail(category.Id, gift.Index) is var (tab, number)             => GenerateNailItemId(tab, number),
            _ => "",
        };
    }

    // ------------------------------------------------------------------ hers

    /// <summary>The last gift for a salon that she hasn't used yet.</summary>
    public XKRDailyGiftItemData? NewestFor(VimoSceneID salon) =>
        _configData.ItemDatas.Take(RewardPassedDays).LastOrDefault(gift => gift.InStyleData?.Id == salon && IsItemNewOwned(GetItemId(gift)));

    public bool HasGotToday(XKRDailyGiftItemData gift) => RewardPassedDate == LiveCalendar.Today && GetItemData(RewardPassedDays) == gift;

    public bool IsItemOwned(string id) => Record.OwnedItems.ContainsKey(id);
    public bool IsItemNewOwned(string id) => Record.OwnedItems.GetValueOrDefault(id);
    public bool IsDressupItemOwned(VimoRoleDressItemHolder holder) => IsItemOwned(GenerateDressupItemId(holder));
    public bool IsMakeupItemOwned(VimoMakeupItemData item) => IsItemOwned(GenerateMakeupItemId(item));
    public bool IsHairItemOwned(HairsalonCategory category, int number) => IsItemOwned(GenerateHairItemId(category, number));
    public bool IsNailItemOwned(NailCategory category, int number) => IsItemOwned(GenerateNailItemId(category, number));

    public void MarkItemUsed(string id)
    {
        if (!IsItemNewOwned(id)) return;
        Record.OwnedItems[id] = false;
        XKRStateModel.SaveState();
    }

    /// <summary>Gives her a thing or takes it back, clothes also in her wardrobe. The caller saves the record.</summary>
    public void MarkItemAsOwned(XKRDailyGiftItemData? gift, bool owned)
    {
        if (GetItemId(gift) is not { Length: > 0 } id) return;
        if (gift!.InStyleData!.Id == VimoSceneID.Dressup && FindDress(gift.InCategoryData!.Id, gift.Index) is { } dress)
        {
            var wardrobe = VimoRoot.GetInstance<VimoDressStateModel>();
            if (owned) wardrobe.PurchaseItem(dress.id);
            else wardrobe.RemovePurchaseItem(dress.id);
        }
        MarkItemAsOwned(id, owned);
    }

    public void MarkItemAsOwned(string id, bool owned)
    {
        if (owned) Record.OwnedItems.TryAdd(id, true);
        else Record.OwnedItems.Remove(id);
    }

    // ------------------------------------------------------------------ its picture

    /// <summary>Shows a gift's picture. Some gifts need two images: the colour and its brush. Images that are left over disappear.</summary>
    public void FillItemIcon(XKRDailyGiftItemData? gift, params ReadOnlySpan<Image> images)
    {
        if (gift is not { InStyleData: { } style, InCategoryData: { } category }) return;
        string[] pictures = [];
        var used = 0;
        switch (style.Id)
        {
            case VimoSceneID.Dressup when images.Length > 0 && FindDress(category.Id, gift.Index)?.LinkedDressItemHolder is { } dress:
                (images[0].Object.Active, images[0].KeepsAspect) = (true, true);
                dress.LoadIconImage(images[0]);
                used = 1;
                break;
            case VimoSceneID.Makeup when FindMakeup(category.Id, gift.Index) is { } paint:
                pictures = paint.m_IconPaths;
                break;
            case VimoSceneID.Hairsalon when FindHair((HairsalonCategory)category.Id, gift.Index) is { } number:
                pictures = category.Id == (int)HairsalonCategory.HairColor ? [$"item/hair_color_{number:D3}", $"item/hair_brush_{number:D3}"] : [$"item/hair_{number:D3}", "UI/emblem_hairdryer"];
                break;
            case VimoSceneID.NailSalon when FindNail(category.Id, gift.Index) is var (tab, number):
                pictures = [tab.GetItemSpritePath(number), "UI/emblem_bottle"];
                break;
        }
        for (; used < Math.Min(pictures.Length, images.Length); used++) FillImageSprite(images[used], pictures[used]);
        foreach (var left in images[used..]) left.Object.Active = false;
    }

    /// <summary>Shows a gift's picture. Hair, face paint and what is painted on nails are seen on her.</summary>
    public void FillGiftIcon(XKRDailyGiftItemData gift, params ReadOnlySpan<Image> images)
    {
        FillItemIcon(gift, images);
        if (gift is not { InStyleData: { } style, InCategoryData: { } category } || images.Length == 0) return;
        if (style.Id == VimoSceneID.Hairsalon && FindHair((HairsalonCategory)category.Id, gift.Index) is { } number)
        {
            if (category.Id == (int)HairsalonCategory.HairColor) GiftOnHer.ShowColor(images[0], number);
            else GiftOnHer.ShowCut(images[0], number);
        }
        else if (style.Id == VimoSceneID.Makeup && FindMakeup(category.Id, gift.Index) is { Category: VimoMakeupCategory.Grease or VimoMakeupCategory.Painting } paint) GiftOnHer.ShowPaint(images[0], paint);
        else if (style.Id == VimoSceneID.NailSalon && FindNail(category.Id, gift.Index) is { Category: NailCategory.Sticker or NailCategory.Pattern or NailCategory.Rhinestone }) GiftOnHer.ShowNail(images[0]);
    }

    /// <summary>As large as fits into the image.</summary>
    public static void FillImageSprite(Image image, string path)
    {
        (image.Object.Active, image.KeepsAspect) = (true, true);
        VimoSprite.SetSprite(image, path);
    }
}
