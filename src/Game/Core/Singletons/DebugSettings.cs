/*
 * Finds developers' settings for a module by type and keeps them for later reads. Reading
 * SettingsInstance on a data class goes through SingletonUtil.Create with a provider; the provider
 * looks in the DebugSettings instance for the entry whose type has that short name, and the
 * entry's settings object is what the reader gets. Module data and editor-only data take the same
 * path through separate lists, lookups and providers. Fill the lists before the first lookup,
 * because the dictionaries are built from them once.
 */
namespace ZR.Core;

/// Settings of single modules for developers, found by the short name of their type.
public sealed class DebugSettings : ScriptableSingleton<DebugSettings, DebugSettingsSingletonProvider>
{
    public const string RESOURCE_PATH = "debug/debug_settings";

    Dictionary<string, ModuleDebugData>? modules;
    Dictionary<string, EditorOnlyDebugData>? editors;

    public bool IsEnabled { get; set; }
    public List<ModuleDebugData> ModuleDatas { get; } = [];
    public List<EditorOnlyDebugData> EditorOnlyDatas { get; } = [];

    /// <summary>
    /// A missing name gives null, and so does an entry of another type with the same short name,
    /// since the cast then fails.
    /// </summary>
    public T? GetModuleData<T>() where T : ModuleDebugData =>
        (modules ??= DictionaryUtil.Create(ModuleDatas, data => data.GetType().Name)!).GetValueOrDefault(typeof(T).Name) as T;

    public T? GetEditorData<T>() where T : EditorOnlyDebugData =>
        (editors ??= DictionaryUtil.Create(EditorOnlyDatas, data => data.GetType().Name)!).GetValueOrDefault(typeof(T).Name) as T;
}

public sealed class DebugSettingsSingletonProvider : ScriptableResourceSingletonProvider<DebugSettings>
{
    protected override string SingletonResourcePath => DebugSettings.RESOURCE_PATH;
}

public abstract class ModuleDebugData : EngineObject
{
    public abstract class SettingsBase;
}

public abstract class ModuleDebugData<TData, TSettings> : ModuleDebugData where TData : ModuleDebugData<TData, TSettings> where TSettings : ModuleDebugData.SettingsBase, new()
{
    /// <summary>
    /// A static field in a generic class exists once for each pair of TData and TSettings, so
    /// modules don't share it.
    /// </summary>
    static TSettings? settingsInstance;
    protected TSettings settings = new();

    /// <summary>
    /// Once found, the settings stay the same object; a null isn't kept, so the next read searches
    /// again.
    /// </summary>
    public static TSettings? SettingsInstance => settingsInstance ??= SingletonUtil.Create<TData, ModuleDebugDataProvider<TData>>()?.settings;
}

public sealed class ModuleDebugDataProvider<TData> : ISingletonProvider<TData> where TData : ModuleDebugData
{
    public TData? ProvideSingleton() => DebugSettings.Instance!.GetModuleData<TData>();
}

public abstract class EditorOnlyDebugData : EngineObject
{
    public abstract class SettingsBase;
}

public abstract class EditorOnlyDebugData<TData, TSettings> : EditorOnlyDebugData where TData : EditorOnlyDebugData<TData, TSettings> where TSettings : EditorOnlyDebugData.SettingsBase, new()
{
    static TSettings? settingsInstance;
    protected TSettings settings = new();

    public static TSettings? SettingsInstance => settingsInstance ??= SingletonUtil.Create<TData, EditorOnlyDebugDataProvider<TData>>()?.settings;
}

public sealed class EditorOnlyDebugDataProvider<TData> : ISingletonProvider<TData> where TData : EditorOnlyDebugData
{
    public TData? ProvideSingleton() => DebugSettings.Instance!.GetEditorData<TData>();
}
