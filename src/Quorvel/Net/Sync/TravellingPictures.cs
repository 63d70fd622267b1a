using System.Buffers.Binary;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Quorvel;

/// <summary>Marks a static method that tells which pictures in the player's folder are hers and travel: static PictureGroup Travel().</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TravelsAttribute : Attribute;

/// <summary>Files whose names begin alike travel together, for example all sheets of a face. Name and ending are regular expressions. For
/// what she wears now there is a preference with the common name; without it her face or hair is clean.</summary>
public sealed record PictureGroup(string Name, string Ending = "", bool IsWorn = false);

/// <summary>What she has painted lies in files. Each face, each head of hair and each film's picture travels as a record of its own.</summary>
public sealed class TravellingPictures
{
    const string Prefix = "picture_", FilesMember = "files", PreferenceMember = "preference", HashMember = "hash", Clean = "clean";
    const int LargestSide = 4096, HeadLength = 24, MarkLength = 36;

    static readonly byte[] beginning = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    readonly (Regex File, Regex Name, bool IsWorn)[] groups =
        [.. KnownTypes.StaticMethods
            .Where(method => method.IsDefined(typeof(TravelsAttribute)))
            .Select(method => method.CreateDelegate<Func<PictureGroup>>()())
            .Select(group => (new Regex($"^({group.Name}){group.Ending}$"), new Regex($"^{group.Name}$"), group.IsWorn))];

    /// <summary>Hashes of files, kept with their lengths and times, so that none is read twice.</summary>
    readonly Dictionary<string, (string Look, string Hash)> known = [];

    public static bool IsOne(string name) => name.StartsWith(Prefix, StringComparison.Ordinal);

    // ------------------------------------------------------------------ what there is

    string? OwnerOf(string file) => groups.Select(group => group.File.Match(file)).FirstOrDefault(match => match.Success) is { } match ? Prefix + match.Groups[1].Value : null;

    bool IsWorn(string name) => Array.Exists(groups, group => group.IsWorn && group.Name.IsMatch(Key(name)));

    /// <summary>The name of the preference which says that she wears it. A film's picture lies in a file of that name.</summary>
    static string Key(string name) => name[Prefix.Length..];

    ILookup<string, FileInfo> All() => (Directory.Exists(Files.Data) ? new DirectoryInfo(Files.Data).GetFiles("*.png") : [])
        .OrderBy(file => file.Name, StringComparer.Ordinal)
        .Select(file => (Owner: OwnerOf(Path.GetFileNameWithoutExtension(file.Name)), File: file))
        .Where(one => one.Owner != null).ToLookup(one => one.Owner!, one => one.File);

    /// <summary>Pictures that have changed since this game and the server agreed last.</summary>
    public List<(string Name, string Hash)> Changed(Dictionary<string, string> agreed)
    {
        var all = All();
        return [.. all.Select(one => one.Key).Union(agreed.Keys.Where(name => IsOne(name) && IsWorn(name)))
            .Select(name => (Name: name, Hash: HashOf(name, all[name], agreed.GetValueOrDefault(name, Clean))))
            .Where(one => one.Hash != agreed.GetValueOrDefault(one.Name, Clean))];
    }

    // ------------------------------------------------------------------ films that share pictures

    /// <summary>Films in which she looks the same share the pictures of her face and hair, and another computer may have deleted these with
    /// its last such film. So they are sent again with a new one: those that a record names now, and didn't when both sides agreed.</summary>
    public List<string> Shared(Dictionary<string, string> agreed, string record, string agreedRecord) => [.. agreed
        .Where(one => one.Value is not ("" or Clean) && IsFilmed(one.Key) && Names(record, one.Key) && !Names(agreedRecord, one.Key) && All().Contains(one.Key))
        .Select(one => one.Key)];

    /// <summary>Deleted here, though one of her films shows it.</summary>
    public bool IsMissed(string name, IEnumerable<string> records) => IsFilmed(name) && !KeptPictures.Has(Key(name)) && records.Any(record => Names(record, name));

    bool IsFilmed(string name) => IsOne(name) && Array.Exists(groups, group => !group.IsWorn && group.Name.IsMatch(Key(name)));

    /// <summary>A film names its pictures by the unique number with which their names end.</summary>
    static bool Names(string record, string name) => record.Contains(name[^MarkLength..], StringComparison.Ordinal);

    // ------------------------------------------------------------------ hashes

    public string HashOf(string name, string agreed) => HashOf(name, All()[name], agreed);

    string HashOf(string name, IEnumerable<FileInfo> files, string agreed)
    {
        var look = string.Concat(files.Select(file => $"{file.Name} {file.Length} {file.LastWriteTimeUtc.Ticks};"));
        if (look == "") return Clean;
        if (!known.TryGetValue(name, out var last) || last.Look != look) known[name] = last = (look, Hash(Pack(name, files)));
        // Without the preference it was wiped off. If the files are still those that were agreed on, only the preference has got lost.
        return IsWorn(name) && !QVPlayerPrefs.HasKey(Key(name)) && last.Hash != agreed ? Clean : last.Hash;
    }

    public static string Hash(JsonObject pack)
    {
        if (pack[FilesMember] is not JsonObject { Count: > 0 } files) return Clean;
        var all = string.Concat(files.OrderBy(file => file.Key, StringComparer.Ordinal).Select(file => $"{file.Key} {file.Value};"));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all)))[..24];
    }

    /// <summary>When it was painted, in milliseconds of this computer's clock.</summary>
    public long TimeOf(string name)
    {
        var painted = All()[name].Select(file => file.LastWriteTimeUtc).DefaultIfEmpty(DateTime.UtcNow).Max();
        return new DateTimeOffset(painted).ToUnixTimeMilliseconds();
    }

    // ------------------------------------------------------------------ packing

    /// <summary>Stands in an upload for the picture until it is sent.</summary>
    public static JsonObject Place(string hash) => new() { [HashMember] = hash };
    public static string HashIn(JsonObject place) => place[HashMember]?.ToString() ?? "";

    /// <summary>Puts the pictures themselves into an upload. False while another program holds one of them.</summary>
    public bool Fill(JsonObject states)
    {
        try
        {
            var all = All();
            foreach (var (name, place) in states.Where(state => IsOne(state.Key)).ToList())
                // Deleted meanwhile with its film. On another computer a film may still need it.
                if (IsFilmed(name) && !all.Contains(name)) states.Remove(name);
                else states[name] = HashIn(place!.AsObject()) == Clean ? Pack(name, []) : Pack(name, all[name]);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Info($"A picture is sent later: {fault.Message}");
            return false;
        }
    }

    static JsonObject Pack(string name, IEnumerable<FileInfo> files)
    {
        var packed = new JsonObject();
        foreach (var file in files) packed[Path.GetFileNameWithoutExtension(file.Name)] = Convert.ToBase64String(File.ReadAllBytes(file.FullName));
        return new() { [FilesMember] = packed, [PreferenceMember] = QVPlayerPrefs.GetValue(Key(name), "") };
    }

    /// <summary>Stores all pictures or none. False when something in the pack is no picture of hers, or when the disk refuses.</summary>
    public bool Unpack(string name, JsonObject pack)
    {
        var pictures = new Dictionary<string, byte[]>();
        foreach (var (file, text) in pack[FilesMember] as JsonObject ?? [])
            if (OwnerOf(file) == name && ReadPicture(text?.ToString() ?? "") is { } bytes) pictures[KeptPictures.PathOf(file)] = bytes;
            else return false;
        try
        {
            Files.Write(pictures);
            foreach (var old in All()[name].Where(old => !pictures.ContainsKey(old.FullName))) old.Delete();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} can't be kept: {fault.Message}");
            return false;
        }
        if (pictures.Count == 0) QVPlayerPrefs.DeleteKey(Key(name));
        else if (IsWorn(name)) QVPlayerPrefs.SetValue(Key(name), pack[PreferenceMember]?.ToString() ?? "");
        return true;
    }

    /// <summary>Null for a file that only pretends to be a picture, for a broken one, which would take the place of a whole one, and for one so large
    /// that it would fill the memory.</summary>
    static byte[]? ReadPicture(string text)
    {
        var bytes = new byte[text.Length * 3L / 4 + 3];
        if (!Convert.TryFromBase64String(text, bytes, out var length) || length < HeadLength || !bytes.AsSpan().StartsWith(beginning)) return null;
        var picture = bytes[..length];
        return Side(16) is > 0 and <= LargestSide && Side(20) is > 0 and <= LargestSide && Picture.IsWhole(picture) ? picture : null;

        int Side(int at) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(at));
    }

    // ------------------------------------------------------------------ another player

    /// <summary>Everything of hers goes into a folder under her number, and what lies under the other's comes out. In between the saved
    /// games are exchanged. False when the disk has no room for that; then nothing has moved.</summary>
    public bool Switch(string from, string to, Func<bool> switchGames)
    {
        if (!KeptPictures.StoreAll()) return false;
        var own = All();
        var aside = own.ToDictionary(one => one.Key, one => Path.Combine(Folder(from), one.Key + ".json"));
        if (!TryDisk(() => { foreach (var one in own) Files.Write(aside[one.Key], Pack(one.Key, one).ToJsonString()); }) || !switchGames())
        {
            foreach (var file in aside.Values.Where(File.Exists)) TryDisk(() => File.Delete(file));
            return false;
        }
        foreach (var one in own) Unpack(one.Key, []);
        foreach (var file in from != to && Directory.Exists(Folder(to)) ? Directory.GetFiles(Folder(to), "*.json") : [])
            TryDisk(() =>
            {
                if (SyncJson.Read(File.ReadAllText(file)) is { } pack && Unpack(Path.GetFileNameWithoutExtension(file), pack)) File.Delete(file);
            });
        return true;
    }

    static bool TryDisk(Action work)
    {
        try { work(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Another player's pictures can't be exchanged: {fault.Message}");
            return false;
        }
        return true;
    }

    static string Folder(string player) => Path.Combine(Files.Data, "players", string.Concat(player.Where(char.IsAsciiLetterOrDigit)));
}
