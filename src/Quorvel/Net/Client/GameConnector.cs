/*
 * Sends one version request to the game server during start-up and holds the start until it is
 * settled. ModuleInitializer loops on the state field, which the request's callback, the dialog's
 * buttons and GoOnWithout change between frames. An Ok answer ends the loop, a refusal opens a
 * dialog and parks it, and silence or another failure ends it with IsServerThere false.
 */
using System.Diagnostics;

namespace Quorvel;

using Handler = ConnectionHandler;

/// <summary>Asks the game server whether this version may play. Only a server that refuses holds the start; one that is missing, silent
/// or broken counts as none.</summary>
public sealed class GameConnector : Module
{
    enum HandshakeLoopState { TryHandshake, DisconnectedOnHold, CanContinue }

    const float Patience = 2;
    const string Maintenance = "Server under maintenance", TryLater = "Server is under maintenance. Please try again in 1 hour.";
    const string Update = "Please update your game";

    IGeneralDialogService? generalDialog;
    HandshakeLoopState state;

    /// <summary>True when the server has answered, or hasn't been asked yet.</summary>
    public bool IsServerThere { get; private set; } = true;

    protected override IEnumerator ModuleInitializer()
    {
        var connection = new Handler { MaxRequestRetries = 1 };
        connection.Init(null);
        if (!connection.HasServer) yield break;

        Log.Info("Handshake Start ------------");
        generalDialog = _serviceResolver?.Get<IGeneralDialogService>();
        while (state != HandshakeLoopState.CanContinue)
        {
            // While the dialog is open no request goes out. Each frame reports to BootProgress and
            // yields, until a button changes the state.
            if (state == HandshakeLoopState.DisconnectedOnHold)
            {
                BootProgress.GoesOn();
                yield return null;
                continue;
            }
            // Both are made anew in each round, so a retry gets its full two seconds and the
            // callback of an older request can't mark the new one as answered.
            var (waited, answered) = (Stopwatch.StartNew(), false);
            StartRoutine(connection.SendRequest(Handler.RequestType.GetVersion, (result, text) =>
            {
                answered = true;
                // An answer after the two seconds is dropped; otherwise it could open a dialog
                // once the start has gone on.
                if (waited.Elapsed.TotalSeconds < Patience) HandleHandshakeResponse(result, text);
            }));
            while (!answered && waited.Elapsed.TotalSeconds < Patience) yield return null;
            if (!answered) GoOnWithout();
        }
        Log.Info("Handshake end ------------");
    }

    void GoOnWithout() => (IsServerThere, state) = (false, HandshakeLoopState.CanContinue);

    void HandleHandshakeResponse(Handler.RequestResult result, string text)
    {
        Log.Info($"HandleHandshakeResponse (result={result})\nresponse={text.SSubstring(200)}");
        if (result == Handler.RequestResult.Ok) state = HandshakeLoopState.CanContinue;
        else HandleErrorResponse(result, text);
    }

    void HandleErrorResponse(Handler.RequestResult result, string text)
    {
        // Only OkWithErrorInside has its text read. Other results get an empty error with code 0,
        // which can't match UpdateNeeded. So code 17 inside an answer asks for an update, code 500
        // there shows the maintenance text, and a result not named here goes on without the
        // server.
        var error = result == Handler.RequestResult.OkWithErrorInside ? ServerErrorData.In(text) : new();
        if (result == Handler.RequestResult.ClientUpdateRequired) ShowDialog(Update, "");
        else if (error.code == ServerErrorData.UpdateNeeded) ShowDialog(error.title == "" ? Update : error.title, error.message);
        else if (result is Handler.RequestResult.OkWithErrorInside or Handler.RequestResult.UnAuthorized) ShowDialog(Maintenance, TryLater);
        else GoOnWithout();
    }

    void ShowDialog(string title, string message)
    {
        // Set before Show, so that whatever a button sets afterwards stands.
        state = HandshakeLoopState.DisconnectedOnHold;
        var shown = generalDialog?.Show(new()
        {
            title = title,
            message = message,
            hasCloseButton = false,
            buttons =
            [
                new DialogButtonData("Retry", () => state = HandshakeLoopState.TryHandshake),
                new DialogButtonData("Continue without handshake", () => state = HandshakeLoopState.CanContinue),
            ],
        });
        // Where no message can be shown, there is no button to wait for.
        if (shown == null) GoOnWithout();
    }
}
