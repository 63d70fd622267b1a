/*
 * Loads each configuration table from the game's own database and sends its records to the server
 * at the given address, one request a record. Run connects first, then prepares the store and
 * hands it to the connection, which Upload uses for each record. Upload turns the callback's
 * answer into a plain true or false by stepping the stage until it has come. A refused record
 * doesn't stop the rest, but makes the exit code 1.
 */
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Robot;

/// <summary>./test upload ADDRESS: gives a game server the tables that the game ships, so that it can hand them out.</summary>
public static class UploadConfig
{
    static readonly Type[] models =
        [typeof(ItemConfigData), typeof(GeneralParameterConfigData), typeof(CategoryConfigData), typeof(TextConfigData), typeof(RankConfigData),
         typeof(AchievementsConfigData), typeof(LeaderboardConfigData)];

    internal static int Run(string address)
    {
        using var data = new Options([]).UseData();
        Game.Program.Connect(address);
        QVPPrivacySettings.ServerAllowed = true;
        var store = new GameDB();
        store.InitDB();
        var connection = new ConnectionHandler();
        connection.Init(store);
        var failed = 0;
        foreach (var model in models)
        {
            // The model is known only at run time, so the generic LoadConfig is closed over it by
            // reflection.
            var records = ((System.Collections.IEnumerable)typeof(GameDB).GetMethod(nameof(GameDB.LoadConfig))!.MakeGenericMethod(model).Invoke(store, null)!).Cast<IConfigData>().ToList();
            var refused = records.Count(record => !Upload(connection, record));
            // An empty table has no record to ask for its name, so a blank one is created.
            Console.WriteLine($"{GetServerTableName(records.FirstOrDefault() ?? (IConfigData)Activator.CreateInstance(model)!)}: {records.Count - refused} of {records.Count}");
            failed += refused;
        }
        store.Terminate();
        return failed == 0 ? 0 : 1;
    }

    /// <summary>One request a record. True when the server has taken it.</summary>
    public static bool Upload(ConnectionHandler connection, IConfigData record)
    {
        // Null means that no answer has come yet, and keeps the loop below stepping.
        bool? taken = null;
        Routines.Start(null, connection.SendRequest(ConnectionHandler.RequestType.UploadConfig, (result, answer) =>
        {
            taken = result == ConnectionHandler.RequestResult.Ok;
            if (taken == false) Console.Error.WriteLine($"{record.GetId()}: {result} {answer}");
        }, Body(record), uploadTableName: GetServerTableName(record)));
        for (; taken == null; System.Threading.Thread.Sleep(1)) Stage.Step();
        return taken.Value;
    }

    static string Body(IConfigData record)
    {
        var json = RecordJson.To(record);
        var row = record.IsBlob() ? new JsonObject { ["data"] = Convert.ToBase64String(Encoding.UTF8.GetBytes(json)) } : JsonNode.Parse(json)!.AsObject();
        // Set last, so that a blob's row gets an id too, and GetId wins over any "id" in the JSON.
        row["id"] = record.GetId();
        return new JsonArray(row).ToJsonString();
    }

    /// <summary>item_group_config is ItemGroup there.</summary>
    public static string GetServerTableName(IConfigData record)
    {
        // Step by step: item_group_config, item_group, itemGroup. An underscore before a digit or
        // capital stays.
        var name = Regex.Replace(record.GetTableName().Replace("_Config", "").Replace("_config", ""), "_([a-z])", letter => letter.Groups[1].Value.ToUpperInvariant());
        return char.ToUpperInvariant(name[0]) + name[1..];
    }
}
