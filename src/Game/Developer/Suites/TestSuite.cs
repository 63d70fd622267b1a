namespace Game;

public enum TestCaseResultCode { Success, Failure, CannotArrange, Inconclusive }

public sealed record TestCaseResult(TestCaseResultCode Result, string Details)
{
    public static TestCaseResult Create(TestCaseResultCode code, string details) => new(code, details);
    public static TestCaseResult CreateFromCondition(bool ok, string success, string failure) => ok ? new(TestCaseResultCode.Success, success) : new(TestCaseResultCode.Failure, failure);
}

/// <summary>Something to try. It tells its result when it has one, at once or later.</summary>
public delegate void TestAction(Action<TestCaseResult> tell);

public readonly record struct TestPrecondition(Func<bool> preCondition, string notMetDetails)
{
    public static TestPrecondition Create(Func<bool> condition, string notMet) => new(condition, notMet);
}

/// <summary>One thing to try, with what has to be there for it.</summary>
public sealed class TestCase
{
    public required TestAction Test;
    public string Description = "", Details = "";
    public List<TestPrecondition> preconditions = [];

    /// <summary>Tries it. If that isn't possible now, the result says why.</summary>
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

/// <summary>Things that a developer can try by hand with one of the game's services.</summary>
public abstract class TestSuite
{
    public readonly List<TestCase> tests = [];

    /// <summary>Adds the things to try. Called once everything that they need is there.</summary>
    public abstract void Init();

    protected void AddTest(TestAction action, string description, string details = "", params ReadOnlySpan<TestPrecondition> conditions) =>
        tests.Add(new() { Test = action, Description = description, Details = details, preconditions = [.. conditions] });

    /// <summary>Adds something to try. Whether that is possible is decided now, not anew at each try.</summary>
    protected void AddTest(TestAction action, string description, string details, bool met, string notMet) =>
        AddTest(action, description, details, TestPrecondition.Create(() => met, notMet));

    protected static TestAction Does(Action action, TestCaseResultCode code, string details) => tell =>
    {
        action();
        tell(TestCaseResult.Create(code, details));
    };
}
