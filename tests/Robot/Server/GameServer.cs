using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Robot;

/// <summary>A small real game server with players of its own, for tests and for developers. Only this computer can reach it.</summary>
public sealed partial class GameServer : IDisposable
{
    /// <summary>What goes wrong with a request.</summary>
    public sealed record Trouble
    {
        public float Slow { get; init; }
        public bool Silent { get; init; }
        public int? Status { get; init; }

        /// <summary>Instead of the answer; a web page, perhaps.</summary>
        public string? Says { get; init; }

        /// <summary>The work is done, but nobody hears of it.</summary>
        public bool LosesAnswer { get; init; }
    }

    readonly WebApplication web;

    public ServerPlayers Players { get; } = new();

    /// <summary>Ends with "/", as the game wants it.</summary>
    public string Address { get; }

    /// <summary>For all requests, or for each by its path.</summary>
    public Func<string, Trouble?> Troubles { get; set; } = _ => null;

    /// <summary>Each request that came, as "POST players/1001".</summary>
    public System.Collections.Concurrent.ConcurrentQueue<string> Heard { get; } = new();

    /// <summary>What all clients are told when they are too old; null when they may play.</summary>
    public string? Complaint { get; set; }

    public string Country { get; set; } = "SE";

    /// <summary>By table, what an administrator has sent.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, List<string>> Uploaded { get; } = new();

    /// <summary>Port 0 takes a free one.</summary>
    public GameServer(int port = 0)
    {
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions());
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(server =>
        {
            server.Limits.MaxRequestBodySize = 64 << 20;
            server.Listen(System.Net.IPAddress.Loopback, port);
        });
        web = builder.Build();
        web.Use(Disturb);
        web.Use(Refuse);
        MapPlayers();
        MapSocial();
        MapEvents();
        MapTeams();
        web.StartAsync().Wait();
        Address = web.Urls.First().TrimEnd('/') + "/";
    }

    /// <summary>Connects this game with it. A grown-up has said yes.</summary>
    public void Welcome()
    {
        Game.Program.Connect(Address);
        Quorvel.QVPPrivacySettings.ServerAllowed = true;
    }

    // Each has a file of its own.
    partial void MapSocial();
    partial void MapEvents();
    partial void MapTeams();

    void MapPlayers()
    {
        web.MapGet("/version", () => Complaint != null ? Error(17, Complaint, "Please update") : Json(new() { ["version"] = "1.0" }));
        web.MapGet("/serverTime", () => Json(new() { ["serverTime"] = ServerPlayers.Text(Players.Now()) }));
        web.MapGet("/country", () => Json(new() { ["country"] = Country }));
        web.MapPost("/players/login", (HttpRequest request, string playerId) => Players.Login(playerId, request.Headers["secret"].ToString()) is { } answer ? Json(Introduce(answer)) : Nobody());
        web.MapGet("/players/{id}", (HttpRequest request, string id) => ForPlayer(request, id, () =>
            Json(Players.Download(id, request.Query["lastStateUpdate"]!, request.Query["lastSharedUpdate"]!, Number(request, "maxProgress")))));
        web.MapPost("/players/{id}", async (HttpRequest request, string id) =>
        {
            var body = await Body(request);
            return ForPlayer(request, id, () =>
                Json(Players.Upload(id, request.Query["lastStateUpdate"]!, request.Query["lastSharedUpdate"]!, body, Number(request, "maxProgress"))));
        });
        web.MapPost("/admin/gamedata/{table}", async (HttpRequest request, string table) =>
        {
            var rows = JsonNode.Parse(await Body(request))!.AsArray();
            Uploaded.GetOrAdd(table, _ => []).AddRange(rows.Select(row => row!.ToJsonString()));
            return Json([]);
        });
        web.MapPost("/analytics/{report}", () => Json([]));
    }

    // ------------------------------------------------------------------ for all routes

    /// <summary>Only whoever has logged in as her may read or write what is hers.</summary>
    IResult ForPlayer(HttpRequest request, string id, Func<IResult> work)
    {
        if (Players.Find(id) is not { } player) return Nobody();
        return player.Tokens.Contains(request.Headers["token"]!) ? work() : Error(401, "The token has expired");
    }

    /// <summary>Says what was wrong: with a request that makes no sense, or else with this server.</summary>
    static async System.Threading.Tasks.Task Refuse(HttpContext context, RequestDelegate next)
    {
        try { await next(context); }
        catch (Exception fault) when (fault is not BadHttpRequestException && !context.Response.HasStarted)
        {
            var isNonsense = fault is System.Text.Json.JsonException;
            if (!isNonsense) Console.Error.WriteLine($"{context.Request.Method} {context.Request.Path}: {fault}");
            context.Response.StatusCode = isNonsense ? 400 : 500;
            await context.Response.WriteAsync(fault.Message);
        }
    }

    /// <summary>What can be read of a player's record: this server keeps them all as they come, also those of another version of the game.</summary>
    static T Read<T>(string record) where T : class, new() => RecordJson.Rescue<T>(record);

    static IResult Json(JsonObject answer) => Results.Text(answer.ToJsonString(), "application/json");

    static IResult Error(int code, string message, string title = "") =>
        Json(new JsonObject { ["error"] = new JsonObject { ["message"] = message, ["type"] = "", ["code"] = code, ["title"] = title, ["when"] = "" } });

    /// <summary>Also the answer to a wrong secret: who guesses numbers doesn't learn which of them exist.</summary>
    static IResult Nobody() => Error(500, "User not foundPlayer not found");

    static int Number(HttpRequest request, string key) => int.TryParse(request.Query[key], out var number) ? number : 0;

    static async System.Threading.Tasks.Task<string> Body(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body);
        return await reader.ReadToEndAsync();
    }

    async System.Threading.Tasks.Task Disturb(HttpContext context, RequestDelegate next)
    {
        var path = context.Request.Path.Value!.TrimStart('/');
        Heard.Enqueue($"{context.Request.Method} {path}");
        var trouble = Troubles(path) ?? new();
        if (trouble.Silent) await System.Threading.Tasks.Task.Delay(-1, context.RequestAborted).ContinueWith(_ => { });
        if (trouble.Slow > 0) await System.Threading.Tasks.Task.Delay(TimeSpan.FromSeconds(trouble.Slow));
        if (trouble.LosesAnswer)
        {
            context.Response.Body = new MemoryStream();
            await next(context);
            context.Abort();
            return;
        }
        if (trouble.Status == null && trouble.Says == null)
        {
            await next(context);
            return;
        }
        context.Response.StatusCode = trouble.Status ?? 200;
        await context.Response.WriteAsync(trouble.Says ?? "");
    }

    public void Dispose() => web.DisposeAsync().AsTask().Wait();

    // ------------------------------------------------------------------ for developers

    /// <summary>./test server [PORT]: stays until it is told to go. Each line typed makes trouble or ends it.</summary>
    internal static int Run(string port)
    {
        using var server = new GameServer(int.Parse(port));
        // Those who played with it before it was started anew come back with their numbers.
        server.Players.LastId = (int)(DateTime.UtcNow - new DateTime(2026, 1, 1)).TotalSeconds;
        server.MoveIn();
        Console.WriteLine($"The game server listens. ./play --developer --server {server.Address}");
        Console.WriteLine("It hears nothing before a grown-up has said yes there: settings, For grown-ups.");
        Console.WriteLine("Type: well, slow SECONDS, silent, status NUMBER, page, lose, forget, refuse. An empty line ends it.");
        while (server.Typed() is { Length: > 0 } line)
        {
            var words = line.Split(' ');
            if (words[0] == "forget")
            {
                server.Players.Forget();
                // They come back with new numbers, and can't be introduced to those who are gone.
                server.Profiles.Clear();
            }
            server.Complaint = words[0] == "refuse" ? "There is a new Starleap." : null;
            var trouble = words switch
            {
                ["slow", var seconds] when float.TryParse(seconds, out var time) => new Trouble { Slow = time },
                ["silent"] => new Trouble { Silent = true },
                ["status", var number] when int.TryParse(number, out var status) => new Trouble { Status = status },
                ["page"] => new Trouble { Says = "<html>Welcome to the hotel's network</html>" },
                ["lose"] => new Trouble { LosesAnswer = true },
                _ => null
            };
            server.Troubles = _ => trouble;
            Console.WriteLine(trouble?.ToString() ?? "All is well.");
        }
        return 0;
    }

    /// <summary>Without a keyboard, as a service, it stays until somebody ends it.</summary>
    string Typed()
    {
        var line = System.Threading.Tasks.Task.Run(Console.ReadLine);
        var end = web.Lifetime.ApplicationStopping.WaitHandle;
        System.Threading.WaitHandle.WaitAny([end, ((IAsyncResult)line).AsyncWaitHandle]);
        if (line.IsCompleted && line.Result is { } typed) return typed;
        end.WaitOne();
        return "";
    }
}
