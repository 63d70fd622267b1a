using System.Threading.Tasks;

namespace Studio.Sound;

/// The pieces of the game. Their scores lie in Tunes/, one file a piece.
public static class Music
{
    public static IEnumerable<string> Names => Directory.GetFiles(Folder, "*.tune").Select(file => Path.GetFileNameWithoutExtension(file)!).Order(StringComparer.Ordinal);

    static string Folder => Path.Combine(Output.Home, "studio", "Sound", "Tunes");

    public static Score Read(string name) => new(name, Text(name));

    static string Text(string name) => File.ReadAllText(Path.Combine(Folder, name + ".tune"));

    [Makes("sound/credits")]
    static void MakeCredits(Output to) => to.Text("Sounds/credits.txt", """
        Music, effects and voices were written for this game.

        Their instruments come from the sound font Fluid R3, used under the MIT licence:

        Copyright (c) 2000-2002, 2008 Frank Wen

        Permission is hereby granted, free of charge, to any person
        obtaining a copy of this software and associated documentation
        files (the "Software"), to deal in the Software without
        restriction, including without limitation the rights to use,
        copy, modify, merge, publish, distribute, sublicense, and/or sell
        copies of the Software, and to permit persons to whom the
        Software is furnished to do so, subject to the following
        conditions:

        The above copyright notice and this permission notice shall be
        included in all copies or substantial portions of the Software.

        THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND,
        EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES
        OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND
        NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT
        HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY,
        WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING
        FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR
        OTHER DEALINGS IN THE SOFTWARE.

        """);

    [Makes("sound/music")]
    static void Make(Output to)
    {
        Parallel.ForEach(Names, name => to.Bytes($"Sounds/bgm/{name}.ogg",
            Tools.Once(Text(name), () => Tools.Vorbis(Band.Perform(Read(name)), quality: 5))));
    }
}
