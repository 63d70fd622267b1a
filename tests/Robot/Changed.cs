using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Robot;

/// <summary>Two folders with pictures of everything, laid side by side.</summary>
static class Changed
{
    /// <summary>changed BEFORE NOW PAIRS: names the pictures that differ, the most different first, and leaves each pair in the third folder.</summary>
    public static int Compare(string before, string now, string pairs)
    {
        if (Directory.Exists(pairs)) Directory.Delete(pairs, recursive: true);
        Directory.CreateDirectory(pairs);
        string[] all = [.. new[] { before, now }.SelectMany(folder => Directory.CreateDirectory(folder).GetFiles()).Select(file => file.Name).Distinct()];
        var changed = all.AsParallel().Select(name => (Name: name, Apart: Apart(Read(before, name), Read(now, name)))).Where(one => one.Apart > 0).OrderByDescending(one => one.Apart).ToList();
        Parallel.For(0, changed.Count, i => File.WriteAllBytes(Path.Combine(pairs, $"{i + 1:00}-{changed[i].Name}"), Beside(Read(before, changed[i].Name), Read(now, changed[i].Name)).ToPng()));
        foreach (var (name, apart) in changed) Console.WriteLine($"{apart,6:0.00} %  {Path.GetFileNameWithoutExtension(name)}");
        Console.WriteLine($"{changed.Count} of {all.Length} pictures differ{(changed.Count > 0 ? $": {pairs}, before at the left, now at the right" : "")}.");
        return 0;
    }

    /// <summary>One that couldn't be drawn is empty.</summary>
    static Picture Read(string folder, string name) => File.Exists(Path.Combine(folder, name)) ? Picture.FromFile(File.ReadAllBytes(Path.Combine(folder, name))) : new(1, 1);

    /// <summary>How far the colours lie apart, in per cent. A few that have changed wholly count more than many that have changed a little.</summary>
    static double Apart(Picture before, Picture now)
    {
        if ((before.Width, before.Height) != (now.Width, now.Height)) return 100;
        var left = MemoryMarshal.AsBytes(before.Pixels.AsSpan());
        var right = MemoryMarshal.AsBytes(now.Pixels.AsSpan());
        var sum = 0.0;
        for (var i = 0; i < left.Length; i++) sum += (left[i] - right[i]) * (left[i] - right[i]);
        return 100 * Math.Sqrt(sum / left.Length) / 255;
    }

    static Picture Beside(Picture before, Picture now)
    {
        var pair = new Picture(before.Width + now.Width, Math.Max(before.Height, now.Height));
        for (var y = 0; y < before.Height; y++) before.Pixels.AsSpan(y * before.Width, before.Width).CopyTo(pair.Pixels.AsSpan(y * pair.Width));
        for (var y = 0; y < now.Height; y++) now.Pixels.AsSpan(y * now.Width, now.Width).CopyTo(pair.Pixels.AsSpan(y * pair.Width + before.Width));
        return pair;
    }
}
