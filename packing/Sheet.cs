using System.Text;
using Studio.Texts;

namespace Packages;

/// Tells how to open the game, in all its languages. Plain text opens on every computer.
static class Sheet
{
    public static void Write(string folder, Kind kind)
    {
        var texts = GameTexts.Read().ToDictionary(row => row.Key, row => row.Texts);
        var (how, more) = (texts["txt_open_game"], texts[kind.IsMac ? "txt_open_mac" : "txt_open_" + kind.Word]);
        var parts = how.Select((title, i) => $"* {title} *\n\n{more[i].Replace("\\n", "\n")}\n{texts["txt_have_fun"][i]}\n");
        var sheet = string.Join("\n\n", parts);
        // Older computers need the mark at its beginning, and Windows its own ends of lines.
        File.WriteAllText(Path.Combine(folder, "How to open Starleap.txt"), kind.Word == "windows" ? sheet.Replace("\n", "\r\n") : sheet, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
    }
}
