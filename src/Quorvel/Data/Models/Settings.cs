/*
 * Holds the player's sound, music, vibration and language choices; each change is made in _data
 * and saved at once, and the setters return what Save reports.
 */
namespace Quorvel;

/// <summary>What she has switched on and off.</summary>
public sealed class SettingsStateData : IStateData
{
    public bool sound = true, music = true, vibration = true;
    /// <summary>
    /// Null until SetLanguage is first called, so readers of Language must expect it.
    /// </summary>
    public string? language;
    public List<GenericPropertyData> properties = [];
    public string GetStateName() => "settingsState";
    public string ToLogString() => $"SettingsStateData: Sound:{sound}, Music:{music}, Vibration:{vibration}, Properties:{properties.ArrayString()}";
}

public sealed class SettingsStateModel : StateModel<SettingsStateData>
{
    public bool SoundOn() => _data.sound;
    public bool MusicOn() => _data.music;
    public bool VibrationOn() => _data.vibration;
    public string? Language() => _data.language;

    /// <summary>
    /// XOR with true flips the switch: on becomes off, off becomes on.
    /// </summary>
    public bool ToggleSound() { _data.sound ^= true; return Save(); }
    public bool ToggleMusic() { _data.music ^= true; return Save(); }
    public bool ToogleVibration() { _data.vibration ^= true; return Save(); }
    public bool SetLanguage(string newLanguage) { _data.language = newLanguage; return Save(); }
}
