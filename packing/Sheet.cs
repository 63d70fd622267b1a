using System.Text;
using Studio.Texts;

namespace Packages;

/// <summary>Tells grown-ups how to open the game, and what they ask next, in all its languages. Plain text opens on every computer.</summary>
static class Sheet
{
    public static void Write(string folder, Kind kind) =>
        // Older computers need the mark at its beginning.
        File.WriteAllText(Path.Combine(folder, "How to open Starleap.txt"), Text(kind), new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));

    internal static string Text(Kind kind)
    {
        var texts = GameTexts.ReadOurs().ToDictionary(row => row.Key, row => row.Texts);
        var system = kind.IsMac ? "mac" : kind.Word;
        var sheet = string.Join("\n\n", GameTexts.Languages.Select((_, language) =>
        {
            string Say(string key) => texts[key][language].Replace("\\n", "\n");
            return $"""
                * {Say("txt_open_game")} *

                {Say("txt_open_" + system)}
                {Say(kind.IsMac ? "txt_screen_mac" : "txt_screen")}
                {Say("txt_language")}
                {Say("txt_have_fun")}

                {Say("txt_grownups_free")}

                {Say("txt_kept")}
                {kind.Kept}
                {Say("txt_kept_" + system)}
                {Say("txt_kept_moves")}

                """;
        }));
        return kind.Word == "windows" ? sheet.Replace("\n", "\r\n") : sheet;
    }
}
