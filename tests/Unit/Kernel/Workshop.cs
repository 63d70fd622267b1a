namespace Tests.Kernel;

/// Where tasks are worked on.
sealed class Workshop : TaskFactory;
