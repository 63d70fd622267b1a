/*
 * Shows the panel of one suite. `SetData` has to come before `LoadTestCaseViews`, which reads the
 * suite, and the suite's `Init` before that too, since a test added later gets no row.
 */
namespace Game;

/// <summary>The things to try of one service, a row each, coloured by what came of them.</summary>
public sealed class TestSuiteView : Component
{
    public const string Path = "Debug/TestSuites/DebugTestSuite", RowPath = "Debug/TestSuites/DebugTest";

    SceneObject layout = null!, closeButton = null!;
    TestSuite suite = null!;

    [Template(Path)]
    static SceneObject Template() => Kit.Picture("UI/panel_dark", 800, 620, 16, image => image.Touchable = true).With<TestSuiteView>(view =>
    {
        var table = Kit.Table(720, 520);
        view.Object.Name = nameof(TestSuiteView);
        view.Object.Add(table, Kit.RoundButton("close", "CloseSuite").At(390, 300).Is(out view.closeButton));
        view.layout = table.Find("Content")!;
    });

    public void SetData(TestSuite suite) => this.suite = suite;

    /// <summary>
    /// Meant for one call per panel: nothing is cleared first, so a second call would add each row
    /// again below the others.
    /// </summary>
    public void LoadTestCaseViews()
    {
        closeButton.WhenClicked(Object.Destroy);
        foreach (var test in suite.tests)
        {
            var row = Resources.Load<Template>(RowPath)!.Build();
            layout.Add(row);
            row.Get<TestCaseView>()!.SetupTest(test);
        }
    }
}
