/*
 * Checks the game's own message boxes and short notes. A question is a routine that puts up
 * buttons and calls one of two actions, whether by a tap, the back button or not at all if its
 * owner goes. The tests start it, move time on with Steps and read from Notes what was called.
 */
using Game;
using Tests.Engine;

namespace Tests.Toolkit;

public sealed class MessageTests : StageTest
{
    [Theory]
    [InlineData("Yes", "yes")]
    [InlineData("Not now", "no")]
    public void A_question_waits_for_its_answer(string tapped, string heard)
    {
        // The game's clock stands still, as it may while a question is open; the question has to
        // work all the same.
        Clock.Scale = 0;
        Routines.Start(null, VimoNative.ShowAlertView("Save?", "May the game save pictures?", "Yes", () => Notes.Add("yes"), "Not now", () => Notes.Add("no")));
        Steps(20);
        Assert.Empty(Notes);
        Tap(Scenes.FindParts<Button>().Single(button => button.Object.GetBelow<Text>()!.Content == tapped).Object);
        Assert.Equal(heard, Heard());
        Assert.Null(Scenes.FindPart<Button>());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("Not now", "no")]
    [InlineData(null, "yes")]
    public void Turning_away_is_an_answer_too(string? otherButton, string heard)
    {
        // With a null label there is just one button, and turning back then counts as "yes".
        Routines.Start(null, VimoNative.ShowAlertView("", "Save?", "Yes", () => Notes.Add("yes"), otherButton, () => Notes.Add("no")));
        Scenes.FindPart<IBackButtonListener>()!.HandleBackButtonPress();
        Steps(2);
        Assert.Equal(heard, Heard());
    }

    [Fact]
    public void A_question_goes_with_whoever_asked()
    {
        var room = new SceneObject("room").With<Witness>().Enter();
        // The routine belongs to the room's component, so destroying the room ends it: its button
        // goes and neither action is called.
        room.Get<Witness>()!.StartRoutine(VimoNative.ShowAlertView("", "Save?", "Yes", () => Notes.Add("yes")));
        Assert.NotNull(Scenes.FindPart<Button>());
        room.Destroy();
        Steps(2);
        Assert.Null(Scenes.FindPart<Button>());
        Assert.Empty(Notes);
    }

    [Fact]
    public void A_note_goes_by_itself()
    {
        VimoNative.ShowPrompt("Saving");
        VimoNative.ShowPrompt("Saved");
        Steps(140);
        // The second note takes the place of the first, so a single text is left.
        Assert.Equal("Saved", Assert.Single(Scenes.FindParts<Text>()).Content);
        Assert.Equal(1, Scenes.FindPart<Group>()!.Alpha);
        Steps(60);
        Assert.Null(Scenes.FindPart<Group>());

        VimoNative.ShowPrompt("Saved");
        Steps(10);
        // The note has been up for just 10 steps, so seenFor keeps it on view. The call without it
        // lets the note go within 12 steps.
        VimoNative.EndPrompt(seenFor: 3);
        Steps(12);
        Assert.True(VimoNative.ShowsPrompt);
        VimoNative.EndPrompt();
        Steps(12);
        Assert.False(VimoNative.ShowsPrompt);
        // Ending a note when none is shown must do no harm.
        VimoNative.EndPrompt();
    }
}
