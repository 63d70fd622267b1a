using Studio;

namespace Packages;

/// What the game ships, as small as it goes without a visible or audible difference.
static class Content
{
    public static void CopyTo(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(Output.Content, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(Output.Content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
