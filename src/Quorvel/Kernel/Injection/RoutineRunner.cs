namespace Quorvel;

/// <summary>Runs the routines of those who are no component. They go on through all scenes.</summary>
public interface IRoutineRunner
{
    Routine StartCoroutine(IEnumerator routine);
    void StopCoroutine(Routine routine);
}

public sealed class RoutineRunner(MainContext context) : IRoutineRunner
{
    readonly RoutineRunnerBehaviour behaviour = context.View.Object.Add<RoutineRunnerBehaviour>();

    public Routine StartCoroutine(IEnumerator routine) => behaviour.StartRoutine(routine);
    public void StopCoroutine(Routine routine) => behaviour.StopRoutine(routine);
}

public sealed class RoutineRunnerBehaviour : Component;
