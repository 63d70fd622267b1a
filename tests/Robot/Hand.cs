namespace Robot;

/// <summary>Children have different hands. Stories take them by turns, as they take the girls; HAND=twice before the command chooses.</summary>
enum Hand
{
    ByTurns,

    /// <summary>A finger rests for a fifth of a second where it means to.</summary>
    Calm,

    /// <summary>Down and up again within 60 milliseconds.</summary>
    Quick,

    /// <summary>Slips by 20 pixels, and taps again when nothing has heard it.</summary>
    Slipping,

    /// <summary>Lets go half way of each pull, and then does it wholly.</summary>
    Hesitant,

    /// <summary>Taps everything twice within 0.12 seconds.</summary>
    Twice,

    /// <summary>Presses Enter and Escape wherever they do what a tap would, and holds every third key a little long.</summary>
    Keys,
}

static class Hands
{
    /// <summary>The same story always has the same one.</summary>
    public static Hand Of(StoryAttribute story)
    {
        if (story.Hand != Hand.ByTurns) return story.Hand;
        if (Enum.TryParse<Hand>(Told.Of("HAND"), ignoreCase: true, out var told) && told != Hand.ByTurns) return told;
        var turn = story.Name.Sum(letter => letter);
        return turn % (int)Hand.Keys == 0 ? Hand.Keys : 1 + (Hand)(turn % (int)Hand.Twice);
    }
}
