using System.Globalization;
using Engine;

namespace Studio.Motion;

/// <summary>The list of cameras, one a line:<code>
///   NAME: CLIP CLIP ... [shots] degrees     clips that follow each other; "a+b" when somebody stands beside her
///   NAME: film CLIP CLIP ... [shot@seconds|shot@seconds] seconds     cut like sport on television, by her movement unless it is written
///   NAME: fly SECONDS LENS-LENS x,y,z>x,y,z ... | SECONDS ...     places and what is looked at from there, without anybody in the picture</code>
/// A star stands for the same part of both names.</summary>
public static class Cameras
{
    public static List<(string Name, Func<Clip> Record, Func<CameraRig>? Make, Func<Film>? Film)> Read(string list, IReadOnlyDictionary<string, Mover> movers)
    {
        var cameras = new List<(string, Func<Clip>, Func<CameraRig>?, Func<Film>?)>();
        foreach (var line in list.Split('\n').Select(line => line.Split('#')[0].Trim()).Where(line => line != ""))
        {
            var name = line.Split(':')[0];
            var rest = line[(name.Length + 1)..].Split('[', ']');
            var words = rest[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "fly")
            {
                var parts = rest[0].Trim()["fly".Length..].Split('|').Select(part => Flight.Read(part)).ToArray();
                cameras.Add((name, () => Flight.Through(parts), null, null));
                continue;
            }
            var filmed = words[0] == "film";
            if (filmed) words = words[1..];
            string[] stars = words[0].Contains('*')
                ? [.. movers.Keys.Where(key => key.StartsWith(words[0].Split('*')[0], StringComparison.Ordinal)).Order(StringComparer.Ordinal).Select(key => key[words[0].IndexOf('*')..])]
                : [""];
            foreach (var star in stars)
            {
                var film = words.Select(word => movers[word.Split('+')[0].Replace("*", star)]).ToArray();
                if (filmed)
                {
                    Film Shoot() => new(rest.Length > 1 ? rest[1] : "", film, rest.Length > 2 && rest[2].Trim() != "" ? Number(rest[2]) : 0);
                    cameras.Add((name.Replace("*", star), () => Shoot().Recorded(), null, Shoot));
                    continue;
                }
                var beside = words[0].Split('+') is [_, var other] ? movers[other] : null;
                CameraRig Make() => new(rest.Length > 1 ? rest[1] : CameraRig.ShotsFor(film[0].Plan), film, beside, rest.Length > 2 && rest[2].Trim() != "" ? Number(rest[2]) : 50);
                cameras.Add((name.Replace("*", star), () => Make().Recorded(), Make, null));
            }
        }
        return cameras;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
