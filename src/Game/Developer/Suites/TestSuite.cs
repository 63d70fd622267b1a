namespace Game;

public enum TestCaseResultCode { Success, Failure, CannotArrange, Inconclusive }

public sealed record TestCaseResult(TestCaseResultCode Result, string Details)
{
    public static TestCaseResult Create(TestCaseResultCode code, string details) => new(code, details);
    public static TestCaseResult CreateFromCondition(bool ok, string success, string failure) => ok ? new(TestCaseResultCode.Success, success) : new(TestCaseResultCode.Failure, failure);
}

/// Tells its result when it has one, at once or later.
public delegate void TestAction(Action<TestCaseResult> tell);

public readonly record struct TestPrecondition(Func<bool> preCondition, string notMetDetails)
{
    public static TestPrecondition Create(Func<bool> condition, string notMet) => new(condition, notMet);
}

public sealed class TestCase
{
    public required TestAction Test;
    public string Description = "", Details = "";
    public List<TestPrecondition> preconditions = [];

    /// What can't be tried now says why.
    public void Run(Action<TestCaseResult> tell)
    {
        foreach (var condition in preconditions)
            if (!condition.preCondition())
            {
                tell(TestCaseResult.Create(TestCaseResultCode.CannotArrange, condition.notMetDetails));
                return;
            }
        Test(tell);
    }
}

/// Things to try with a service, by hand.
public abstract class TestSuite
{
    public readonly List<TestCase> tests = [];

    /// Once everything that it needs is there.
    public abstract void Init();

    protected void AddTest(TestAction action, string description, string details = "", params ReadOnlySpan<TestPrecondition> conditions) =>
        tests.Add(new() { Test = action, Description = description, Details = details, preconditions = [.. conditions] });

    /// Whether it can be tried is decided now, not anew at each try.
    protected void AddTest(TestAction action, string description, string details, bool met, string notMet) =>
        AddTest(action, description, details, TestPrecondition.Create(() => met, notMet));

    protected static TestAction Does(Action action, TestCaseResultCode code, string details) => tell =>
    {
        action();
        tell(TestCaseResult.Create(code, details));
    };
}
