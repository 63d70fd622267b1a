namespace Quorvel;

/// <summary>Posts the game's reports with a connection of its own.</summary>
public sealed class ReportMessenger(IRoutineRunner runner) : IReportMessenger
{
    [Inject] ConnectionHandler connection { get; set; } = null!;

    public bool HasServer => connection.HasServer;

    public void Send(RilkAnalyticsEventType type, string data, string customEndPoint) =>
        runner.StartCoroutine(connection.SendAnalyticsReport(type, data, customEndPoint));
}
