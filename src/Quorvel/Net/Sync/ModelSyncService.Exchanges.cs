using System.Diagnostics;

namespace Quorvel;

using Handler = ConnectionHandler;

// Sends each request, and takes in the answers.
public sealed partial class ModelSyncService
{
    const int LoggedLetters = 200;
    const string Unknown = "User not foundPlayer not found";

    /// <summary>How long a game that was closed still talks, at most.</summary>
    const float LastSeconds = 2;

    IEnumerator TryLogin()
    {
        Log.Info($"{tag}: TryLogin");
        gameDB.SaveSyncInfo("token", "");
        if (OwnSecret.Take() is { } secret) yield return connection.SendRequest(Handler.RequestType.Login, HandleLoginResponse, secret);
        else State = SyncLoopState.DisconnectedOnHold;
    }

    IEnumerator TryGetPlayerData()
    {
        Log.Info($"{tag}: TryGetPlayerData");
        yield return connection.SendRequest(Handler.RequestType.GetData, HandleGetdataResponse);
    }

    IEnumerator TrySyncData()
    {
        uploadWanted = false;
        if (talk.NextUpload() is not { } upload) yield break;
        // Only what is on the disk is sent: a game that crashed now would send the same again under another name, and it would count twice.
        while (!gameDB.IsStored) yield return null;
        yield return connection.SendRequest(Handler.RequestType.SyncData, HandleSyncStateResponse, upload);
    }

    // ------------------------------------------------------------------ answers

    void HandleLoginResponse(Handler.RequestResult result, string text)
    {
        Log.Info($"{tag}: HandleLoginResponse (result={result})");
        if (result != Handler.RequestResult.Ok) HandleErrorResponse(result, text);
        else if (!talk.TakeLogin(text, out var playerId)) HandleNonsense();
        else
        {
            Log.Info($"{tag}: Got playerId:{playerId}");
            KeepNumber(playerId);
            State = SyncLoopState.GettingSync;
        }
    }

    void HandleGetdataResponse(Handler.RequestResult result, string text)
    {
        Log.Info($"{tag}: HandleGetdataResponse (result={result}), {text.Length} letters");
        if (result != Handler.RequestResult.Ok) HandleErrorResponse(result, text);
        else if (talk.TakeDownload(text) is not { } news) HandleNonsense();
        else
        {
            Tell(news);
            (State, pause, IsSignedIn) = (SyncLoopState.Connected, 1, true);
            modelSyncCompletedSignal.Dispatch();
            connected.Resolve();
        }
    }

    void HandleSyncStateResponse(Handler.RequestResult result, string text)
    {
        if (result != Handler.RequestResult.Ok) HandleErrorResponse(result, text);
        else if (talk.TakeAnswer(text) is not { } news) HandleNonsense();
        else
        {
            Tell(news);
            // Not taken, because there was something new: what came of both is sent at once.
            refusals = news.Taken ? 0 : refusals + 1;
        }
    }

    void HandleServerTimeResponse(Handler.RequestResult result, string text)
    {
        if (result != Handler.RequestResult.Ok) HandleErrorResponse(result, text);
        else SetClock(SyncJson.Read(text)?["serverTime"]?.ToString());
    }

    void SetClock(string? time)
    {
        if (SyncClock.TryRead(time, out _)) serverTime.Set(time!);
    }

    void Tell(SyncTalk.News news)
    {
        SetClock(news.ServerTime);
        if (news.Configs.Count > 0) syncConfigsSignal.Dispatch(news.Configs);
        if (news.Tables.Count > 0) syncSharedStateSignal.Dispatch(news.Tables);
        if (news.States.Count > 0) syncStatesSignal.Dispatch(news.States);
    }

    // ------------------------------------------------------------------ failures

    /// <summary>Called for an answer that can't be the server's, perhaps a hotel's welcome page. It counts as no answer.</summary>
    void HandleNonsense() => HandleErrorResponse(Handler.RequestResult.InternalServerError, "The answer can't be read.");

    /// <summary>Other services report their failed requests here too: then nothing is sent for a while.</summary>
    public void HandleErrorResponse(Handler.RequestResult result, string text)
    {
        Log.Info($"{tag}: ModelSync.HandleErrorResponse (result={result})\nresponse: {text.SSubstring(LoggedLetters)}");
        var error = result == Handler.RequestResult.OkWithErrorInside ? ServerErrorData.In(text) : new();
        if (error.code != 0) Log.Info($"{tag}: Handling server error message: {error}");
        DisconnectReason = (result, error.code) switch
        {
            (Handler.RequestResult.NoInternet, _) => FlowDisconnectReason.NoInternet,
            (Handler.RequestResult.CantReachServer, _) => FlowDisconnectReason.CantReachServer,
            (Handler.RequestResult.InternalServerError, _) => FlowDisconnectReason.ServerInternalError,
            (Handler.RequestResult.UnAuthorized, _) or (_, ServerErrorData.TokenExpired) => FlowDisconnectReason.ExpiredToken,
            (_, ServerErrorData.UpdateNeeded) => FlowDisconnectReason.ClientUpdateStarted,
            _ => DisconnectReason
        };
        if (error is { code: ServerErrorData.ServerError, message: Unknown }) StartAgainAsNew();
        else State = SyncLoopState.DisconnectedOnHold;
        connectionDisconnectedSignal.Dispatch(DisconnectReason);
    }

    /// <summary>The server doesn't know her any more. She logs in as a new player, and all that she has is sent under her new number.</summary>
    void StartAgainAsNew()
    {
        Log.Info($"{tag}: ModelSync.HandleErrorResponse() - PlayerId not found on server => staring new game");
        KeepNumber(PlayerInfoService.Nobody);
        // A server that answers so even at the login knows no players at all. Then nothing is sent for a while: she would log in without end.
        State = State == SyncLoopState.LoggingIn ? SyncLoopState.DisconnectedOnHold : SyncLoopState.LoggingIn;
        modelSyncStartSignal.Dispatch();
    }

    // ------------------------------------------------------------------ the end

    /// <summary>Sends what she did last, so that it is there when she goes on at the other computer.</summary>
    void FinishUpload()
    {
        if (State != SyncLoopState.Connected || flow == null || !connection.HasServer) return;
        routineRunner.StopCoroutine(flow);
        KeptPictures.StoreAll();
        if (talk.NextUpload() is not { } upload || upload == SyncTalk.NothingNew) return;
        var waited = Stopwatch.StartNew();
        gameDB.Terminate();
        var steps = new Stack<IEnumerator>([connection.SendRequest(Handler.RequestType.SyncData, HandleSyncStateResponse, upload)]);
        while (steps.Count > 0 && waited.Elapsed.TotalSeconds < LastSeconds)
            if (!steps.Peek().MoveNext()) steps.Pop();
            else if (steps.Peek().Current is IEnumerator inner) steps.Push(inner);
            else while (steps.Peek().Current is IWait { Over: false } && waited.Elapsed.TotalSeconds < LastSeconds) System.Threading.Thread.Sleep(5);
    }
}
