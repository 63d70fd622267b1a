/*
 * Draws the row of one test: a circle for the result, a button to try it and a text for the
 * details. `SetupTest` ties the button to `TestCase.Run`, which answers through
 * `HandleTestResult`, at once or later.
 */
namespace Game;

/// <summary>One thing to try, and what came of it.</summary>
public sealed class TestCaseView : Component
{
    SceneObject ActButton = null!;
    Text label = null!, details = null!;
    Image resultImage = null!;

    [Template(TestSuiteView.RowPath)]
    static SceneObject Template() => Kit.Row(700, own: false).With<TestCaseView>(view => view.Object.Add(
        Kit.Icon("UI/circle", 30).At(-320, 0).Is(out view.resultImage),
        Kit.Button(Hue.Sky, "", "Try", ButtonSize.Small, 300).At(-140, 0).Is(out view.ActButton).Is(out view.label),
        Kit.Lines("", 19, 330, 60, words => words.Align = new(0, 0.5f)).At(185, 0).Is(out view.details)));

    public void SetupTest(TestCase test)
    {
        (label.Content, details.Content) = (test.Description, test.Details);
        ActButton.WhenClicked(() => test.Run(HandleTestResult));
    }

    void HandleTestResult(TestCaseResult result)
    {
        // An answer may come after the row has gone.
        if (Destroyed) return;
        // Inconclusive takes the last arm and turns yellow; magenta means that a condition wasn't
        // met and the test didn't run.
        resultImage.Color = result.Result switch
        {
            TestCaseResultCode.Success       => new(0, 1, 0),
            TestCaseResultCode.Failure       => new(1, 0, 0),
            TestCaseResultCode.CannotArrange => new(1, 0, 1),
            _                                => Color.Hex(DebugLoadingView.Yellow),
        };
        // A result without text keeps what stands there, be it the test's own details or an
        // earlier result's.
        if (result.Details != "") details.Content = result.Details;
    }
}
