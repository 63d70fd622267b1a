namespace Quorvel;

public sealed class TextConfigData : IConfigData
{
    public string id = "", key = "", value = "";
    public string? lang;
    public string GetTableName() => "text_config";
    public string GetId() => id;
    public string ToLogString() => $"TextConfigData: Id:{id}, Key: {key}, Value: {value}, Lang:{lang}";
}

/// <summary>Texts that the server may change. Those of the game itself are elsewhere.</summary>
public sealed class TextConfigModel(SettingsStateModel settings) : ConfigModel<TextConfigData>
{
    public string GetText(string key) => _configs.Find(text => text.key == key && text.lang == settings.Language())?.value ?? "";
}
