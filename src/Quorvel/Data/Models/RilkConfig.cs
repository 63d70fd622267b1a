namespace Quorvel;

/// An interface and the class that shall serve it, both by their full names.
public sealed class BindingData
{
    public string Bind = "", To = "";

    /// "ToSingleton": one for all; otherwise each request gets an object of its own.
    public List<string> Options = [];

    public override string ToString() => $"{{ Bind:{Bind}, To:{To}, Options:{Options.ArrayString()} }}";
}

/// A table that says which classes serve which interfaces, so that one can be exchanged without touching the code.
public sealed class RILKConfigData : IConfigData
{
    public string id = "";

    /// Rows that couldn't be read are null; the loader logs which.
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

/// Finds the table by which services are bound at the start.
public sealed class RILKConfigModel : ConfigModel<RILKConfigData>
{
    public const string BindingsId = "Bindings";

    public BindingData?[] GetBindings() => _configs.Find(config => config.id == BindingsId)?.bindings ?? [];
}
