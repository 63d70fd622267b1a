namespace Quorvel;

/// <summary>An interface and the class that shall serve it, both by their full names.</summary>
public sealed class BindingData
{
    public string Bind = "", To = "";

    /// <summary>"ToSingleton": one for all; otherwise each request gets an object of its own.</summary>
    public List<string> Options = [];

    public override string ToString() => $"{{ Bind:{Bind}, To:{To}, Options:{Options.ArrayString()} }}";
}

/// <summary>A table that says which classes serve which interfaces, so that one can be exchanged without touching the code.</summary>
public sealed class RILKConfigData : IConfigData
{
    public string id = "";

    /// <summary>Rows that couldn't be read are null; the loader logs which.</summary>
    public BindingData?[] bindings = [];

    public string GetTableName() => "rilk_config";
    public string GetId() => id;
    public string ToLogString() => $"RilkConfigData: Bindings:{bindings.ArrayString()}";

    [ShippedRows]
    static IEnumerable<IConfigData> Rows() =>
    [
        new RILKConfigData
        {
            id = RILKConfigModel.BindingsId,
            bindings =
            [
                new() { Bind = "Quorvel.IAppInfo",      To = "Quorvel.AppInfoService", Options = ["ToSingleton"] },
                new() { Bind = "Quorvel.IShareService", To = "Quorvel.ShareService",   Options = ["ToSingleton"] },
            ],
        },
    ];
}

/// <summary>Finds the table by which services are bound at the start.</summary>
public sealed class RILKConfigModel : ConfigModel<RILKConfigData>
{
    public const string BindingsId = "Bindings";

    public BindingData?[] GetBindings() => _configs.Find(config => config.id == BindingsId)?.bindings ?? [];
}
