using System.Threading;
using Microsoft.Win32.SafeHandles;

namespace Tests.Engine;

/// <summary>Until the test ends the disk is small, slow or has bad spots.</summary>
sealed class WeakDisk : Disk, IDisposable
{
    readonly Disk before = Ours;

    /// <summary>Files with a bad spot, and which of their places it takes. What is written in their stead lies elsewhere.</summary>
    public readonly Dictionary<string, Predicate<long>> Bad = [];

    /// <summary>How many bytes this folder can hold.</summary>
    public (string Folder, long Size)? Small;

    /// <summary>Writing takes until this is set.</summary>
    public readonly ManualResetEventSlim Ready = new(true);

    public WeakDisk() => Ours = this;

    public override int Read(string file, SafeFileHandle open, Span<byte> block, long at) =>
        Bad.TryGetValue(file, out var isBad) && isBad(at) ? throw new IOException("Input/output error", OperatingSystem.IsWindows() ? 23 : 5) : base.Read(file, open, block, at);

    public override void Write(string file, byte[] bytes)
    {
        Ready.Wait();
        if (bytes.Length > FreeIn(file)) throw new IOException("No space left on device", OperatingSystem.IsWindows() ? 112 : 28);
        base.Write(file, bytes);
        Bad.Remove(Path.ChangeExtension(file, null));
    }

    public override long FreeIn(string folder) =>
        Small is { } small ? small.Size - new DirectoryInfo(small.Folder).GetFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) : base.FreeIn(folder);

    public void Dispose()
    {
        Ready.Set();
        Ours = before;
    }
}
