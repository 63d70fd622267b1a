/*
 * Gives each module typed access to its developer settings. Reading SettingsInstance on a data
 * class goes through SingletonUtil and that class's provider to DebugSettings.Instance, which
 * looks the data object up by type name and hands it back for its settings. Module data and
 * editor-only data take two parallel paths with separate lists and lookup tables.
 */
namespace ZR.Core;

/// <summary>Settings of single modules for developers, found by the short name of their type.</summary>
public sealed class DebugSettings : ScriptableSingleton<DebugSettings, DebugSettingsSingletonProvider>
{
    public const string RESOURCE_PATH = "debug/debug_settings";

    /// <summary>
    /// Both tables are built from their lists at the first lookup and then kept, so items added to
    /// a list afterwards aren't found.
    /// </summary>
    Dictionary<string, ModuleDebugData>? modules;
    Dictionary<string, EditorOnlyDebugData>? editors;

    public bool IsEnabled { get; set; }
    public List<ModuleDebugData> ModuleDatas { get; } = [];
    public List<EditorOnlyDebugData> EditorOnlyDatas { get; } = [];

    public T? GetModuleData<T>() where T : ModuleDebugData => Find(ref modules, ModuleDatas, typeof(T)) as T;
    public T? GetEditorData<T>() where T : EditorOnlyDebugData => Find(ref editors, EditorOnlyDatas, typeof(T)) as T;

    /// <summary>
    /// The key is the type's name without its namespace. The callers' "as T" turns an entry of
    /// another type with the same name into null.
    /// </summary>
    static TData? Find<TData>(ref Dictionary<string, TData>? known, List<TData> datas, Type type) where TData : DebugData =>
        (known ??= DictionaryUtil.Create(datas, data => data.GetType().Name)!).GetValueOrDefault(type.Name);
}

public sealed class DebugSettingsSingletonProvider : ScriptableResourceSingletonProvider<DebugSettings>
{
    protected override string SingletonResourcePath => DebugSettings.RESOURCE_PATH;
}

public abstract class DebugData : EngineObject
{
    public abstract class SettingsBase;
}

/// <summary>A module's settings for developers that count in any build of the game.</summary>
public abstract class ModuleDebugData : DebugData;

/// <summary>
/// TData has to be the deriving class itself, since the static property uses it to look up that
/// class's data.
/// </summary>
public abstract class ModuleDebugData<TData, TSettings> : ModuleDebugData where TData : ModuleDebugData<TData, TSettings> where TSettings : DebugData.SettingsBase, new()
{
    protected TSettings settings = new();
    /// <summary>
    /// Kept once per closed type. A null result isn't kept, so a lookup that found nothing is tried
    /// again at the next read.
    /// </summary>
    public static TSettings? SettingsInstance => field ??= SingletonUtil.Create<TData, ModuleDebugDataProvider<TData>>()?.settings;
}

public sealed class ModuleDebugDataProvider<TData> : ISingletonProvider<TData> where TData : ModuleDebugData
{
    /// <summary>
    /// Missing data gives null, but DebugSettings.Instance itself has to exist by now.
    /// </summary>
    public TData? ProvideSingleton() => DebugSettings.Instance!.GetModuleData<TData>();
}

/// <summary>A module's settings that only count where the game is built, never in a player's game.</summary>
public abstract class EditorOnlyDebugData : DebugData;

public abstract class EditorOnlyDebugData<TData, TSettings> : EditorOnlyDebugData where TData : EditorOnlyDebugData<TData, TSettings> where TSettings : DebugData.SettingsBase, new()
{
    protected TSettings settings = new();
    public static TSettings? SettingsInstance => field ??= SingletonUtil.Create<TData, EditorOnlyDebugDataProvider<TData>>()?.settings;
}

public sealed class EditorOnlyDebugDataProvider<TData> : ISingletonProvider<TData> where TData : EditorOnlyDebugData
{
    public TData? ProvideSingleton() => DebugSettings.Instance!.GetEditorData<TData>();
}
