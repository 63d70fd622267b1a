/*
 * Builds the data of story dialogs from presets, in layers. The General methods choose the prefab
 * for a place on the screen and fill in head and texts. RoleData picks a side, and the methods for
 * single speakers add a picture and mostly a name. MeanData and KissData then move parts of the
 * finished model before they return it.
 */
namespace Game;

public static partial class VimoStoryDialogDB
{
    public static VimoStoryDialogDataModel GeneralTop(string head, params string[] texts) => Alone(new()
    {
        ItemPerfabPath = "StoryDialogTop",
        itemRootPosition = new(-21, 509, 0),
        headIconPath = head,
        contentTexts = texts,
    });

    /// <summary>
    /// Sets no itemRootPosition, so the model's own default holds, and doesn't pass through Alone
    /// as GeneralTop does.
    /// </summary>
    public static VimoStoryDialogDataModel GeneralBottom(string head, params string[] texts) => new()
    {
        ItemPerfabPath = "StoryDialogBottom",
        headIconPath = head,
        contentTexts = texts,
    };

    /// <summary>
    /// Whatever isn't Left goes to the right.
    /// </summary>
    public static VimoStoryDialogDataModel RoleData(string head, StoryPerfabType type, params string[] texts) =>
        type == StoryPerfabType.Left ? GeneralLeft(head, texts) : GeneralRight(head, texts);

    public static VimoStoryDialogDataModel CaptainData(StoryPerfabType type, params string[] texts) => Named("Kim", RoleData("StoryCaptain", type, texts));
    public static VimoStoryDialogDataModel JudgeData(StoryPerfabType type, params string[] texts) => Named("txt_judge", RoleData("StoryJudge", type, texts));
    public static VimoStoryDialogDataModel BasketballCaptainData(StoryPerfabType type, params string[] texts) => Named("Liam", RoleData("StoryBasketball", type, texts));
    public static VimoStoryDialogDataModel CharacterData(StoryPerfabType type, params string[] texts) => RoleData("StoryCharacter", type, texts);

    public static VimoStoryDialogDataModel MeanData(StoryPerfabType type, params string[] texts)
    {
        var words = Named("Harper", RoleData("StoryMean", type, texts));
        // Splits the sides as RoleData does, so that text and prefab match.
        words.TextRootPosition = type == StoryPerfabType.Left ? new(-65, 10, 0) : new(-75, 35, 0);
        return words;
    }

    public static VimoStoryDialogDataModel KissData(params string[] texts)
    {
        var words = GeneralTop("StoryKIss", texts);
        // Replaces the (-21, 509, 0) from GeneralTop; the prefab stays StoryDialogTop.
        words.itemRootPosition = new(-340, 150, 0);
        words.TextRootPosition = new(60, 50, 0);
        return words;
    }
}
