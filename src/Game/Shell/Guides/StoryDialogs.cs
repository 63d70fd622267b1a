namespace Game;

/// <summary>The side a speaker stands on.</summary>
public enum StoryPerfabType { Left, Right }

/// <summary>What somebody says, line by line, and how the lines end.</summary>
public sealed class VimoStoryDialogDataModel
{
    public string ItemPerfabPath = "StoryDialogLeft";

    /// <summary>Where the speaker stands, from the middle of the lower edge; and where the words stand, from there.</summary>
    public Vector3 itemRootPosition, TextRootPosition;

    /// <summary>Keys of texts, or the texts themselves.</summary>
    public string[] contentTexts = [""];

    /// <summary>Empty for a voice without a picture.</summary>
    public string headIconPath = "";

    /// <summary>Shows after a while that it goes on with a tap.</summary>
    public bool tipEnable;
    public float tipDelayTime = 4;

    /// <summary>A button of its own; only it leads to what comes after the dialog.</summary>
    public bool buttonEnable;

    /// <summary>The house of which they speak, and its sign, which are seen behind them: a tap there leads on as that button does.</summary>
    public List<SceneObject> about = [];

    public bool autoClose;
    public float autoCloseTime = 8;

    /// <summary>Nothing else can be touched meanwhile, and a tap anywhere goes on.</summary>
    public bool hasMask = true, canClickMaskClose = true;

    /// <summary>Seconds for which no tap takes a new line away.</summary>
    public float firmTime;

    public string name = "";

    /// <summary>The back key goes on too.</summary>
    public bool backEvent = true;

    /// <summary>A tap on the words goes on, too.</summary>
    public bool canClickDialogClose = true;

    /// <summary>Adds a button that leads on. No hasty tap takes it away, who reads slowly has the time, and who wants something else taps
    /// beside it.</summary>
    public void OfferButton()
    {
        buttonEnable = tipEnable = true;
        firmTime = 2;
        autoCloseTime = 15;
    }
}

/// <summary>Who speaks in the game, and from where.</summary>
public static partial class VimoStoryDialogDB
{
    /// <summary>The picture of her coach, who leads her through the game.</summary>
    public const string Mentor = "judge_02";

    public static VimoStoryDialogDataModel GeneralLeft(string head, params string[] texts) => new()
    {
        ItemPerfabPath = "StoryDialogLeft",
        itemRootPosition = new(-410, 140, 0),
        TextRootPosition = new(120, 50, 0),
        headIconPath = head,
        contentTexts = texts,
    };

    public static VimoStoryDialogDataModel GeneralRight(string head, params string[] texts) => Alone(new()
    {
        ItemPerfabPath = "StoryDialogRight",
        itemRootPosition = new(356, 208, 0),
        TextRootPosition = new(-21, -35, 0),
        headIconPath = head,
        contentTexts = texts,
    });

    /// <summary>Words of somebody who stands in the scene, like the presenter: a bubble without a picture of a head.</summary>
    public static VimoStoryDialogDataModel IntroDJData(StoryPerfabType type, params string[] texts) => Named("txt_presenter", Alone(new()
    {
        ItemPerfabPath = type == StoryPerfabType.Left ? "StoryDialogDJLeft" : "StoryDialogDJRight",
        itemRootPosition = type == StoryPerfabType.Left ? new(89, 573, 0) : new(-28, 553, 0),
        contentTexts = texts,
    }));

    /// <summary>Words of the girl herself, where she is seen from head to foot.</summary>
    public static VimoStoryDialogDataModel Herself(Vector3 place, params string[] texts) => Alone(new()
    {
        ItemPerfabPath = "StoryDialogAbove",
        itemRootPosition = place,
        contentTexts = texts,
    });

    static VimoStoryDialogDataModel Named(string name, VimoStoryDialogDataModel words)
    {
        words.name = name;
        return words;
    }

    /// <summary>Lets the words go on by themselves after a while. Before that a hand shows that a tap is quicker.</summary>
    static VimoStoryDialogDataModel Alone(VimoStoryDialogDataModel words)
    {
        words.tipEnable = true;
        words.tipDelayTime = 2;
        words.autoClose = true;
        words.autoCloseTime = 5;
        return words;
    }
}
