using System.Reflection;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Game;

namespace Robot;

/// <summary>All that she has been shown as hers, as texts by their names: her records, what she wears on her face and hair, her settings,
/// the pictures of her films, her album.</summary>
static class Belongings
{
    static List<(string Name, object Model, PropertyInfo Data)>? records;

    static List<(string Name, object Model, PropertyInfo Data)> Records => records ??=
        [.. new[] { typeof(StateModel<>), typeof(Game.Program) }.SelectMany(one => one.Assembly.GetTypes()).Where(type => !type.IsAbstract && IsRecord(type)).OrderBy(type => type.Name, StringComparer.Ordinal).SelectMany(Find)];

    static bool IsRecord(Type? type) => type != null && (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(StateModel<>) || IsRecord(type.BaseType));

    static IEnumerable<(string, object, PropertyInfo)> Find(Type type)
    {
        object model;
        try { model = VimoRoot.GetInstance(type); }
        // Nobody has it in this game.
        catch (InjectionException) { yield break; }
        yield return (type.Name, model, type.GetProperty("data")!);
    }

    static readonly PropertyInfo preferences = typeof(Preferences).GetProperty("Values", BindingFlags.Static | BindingFlags.NonPublic)!;

    public static IEnumerable<(string Name, string Text)> Written()
    {
        foreach (var (name, model, data) in Records) yield return (name, RecordJson.To(data.GetValue(model)));
        yield return ("preferences", RecordJson.To(preferences.GetValue(null)));
        var films = VimoRoot.GetInstance<GameVideoRecordModel>().MyRecordVideoList.Select(RecordJson.From<GameVideoData>);
        // What was never painted has no picture.
        yield return ("pictures of her films", RecordJson.To(films.SelectMany(film => film.PictureNames()).Where(KeptPictures.Has).ToArray()));
        yield return ("album", RecordJson.To(Directory.Exists(Files.Pictures) ? Directory.GetFiles(Files.Pictures).Select(Path.GetFileName).Order().ToArray() : []));
    }

    /// <summary>What is painted on the girl who is there. In the face creator it may soon be another.
    /// What was just kept of her hair can be older than what is seen: the brush has gone on in the same frame.</summary>
    public static (string Girl, string Text)? Look(bool asKept = false)
    {
        if (VimoRoot.GetInstance<VimoRoleControl>().CurRole is not { } her || !her.Object.ActiveInScene) return null;
        // A new haircut has her colour in any case.
        var cut = her.Dress.GetDressItemsByCategory("hair").FirstOrDefault();
        var hair = cut != null && KeptPictures.NoteOf(HairSalonRoleControl.GetSaveKeyByRole(her)) == cut.ItemHolder.id ? cut.ItemRenderers.FirstOrDefault()?.Material?.MainTexture : null;
        if (asKept && hair != null && KeptPictures.IsWaiting(KeptPictures.PathOf(HairSalonRoleControl.GetSaveKeyByRole(her)), out var kept)) hair = kept;
        return (her.FileKey, RecordJson.To(MakeupRoleControl.SheetsOf(her).Append(hair).OfType<Picture>().Where(picture => !IsBare(picture)).Select(Mark).ToArray()));
    }

    /// <summary>She has only sat down before the mirror.</summary>
    static bool IsBare(Picture picture) => !Array.Exists(picture.Pixels, pixel => pixel >> 24 > 0);

    static string Mark(Picture picture) => Convert.ToHexString(SHA1.HashData(MemoryMarshal.AsBytes(picture.Pixels.AsSpan())))[..12];
}
