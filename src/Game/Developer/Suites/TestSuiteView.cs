namespace Game;

/// The things to try of one service, a row each, coloured by what came of them.
public sealed class TestSuiteView : Component
{
    public const string Path = "Debug/TestSuites/DebugTestSuite", RowPath = "Debug/TestSuites/DebugTest";

    SceneObject layout = null!, closeButton = null!;
    TestSuite suite = null!;

    [Template(Path)]
    static SceneObject Template()
    {
        var (table, close) = (Kit.Table(720, 520), Kit.RoundButton("close", "CloseSuite").At(390, 300));
        return Kit.Picture("UI/panel_dark", 800, 620, 16, image => image.Touchable = true).Add(table, close).With<TestSuiteView>(view =>
        {
            view.Object.Name = nameof(TestSuiteView);
            view.layout = table.Find("Content")!;
            view.closeButton = close;
        });
    }

    public void SetData(TestSuite suite) => this.suite = suite;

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
