namespace Tests.Kernel;

/// <summary>Where tasks are worked on.</summary>
sealed class Workshop : TaskFactory;
