namespace Quorvel;

public static class Progress
{
    public static IProgress FromAsyncOperation(IWait operation) => new AsyncOperationProgress(operation);

    /// <summary>The engine only tells whether an operation is over, not how far it has come.</summary>
    sealed class AsyncOperationProgress(IWait operation) : IProgress
    {
        float IProgress.Progress => operation.Over ? 1 : 0;
    }
}
