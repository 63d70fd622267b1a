using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>The disk as the system gives it. Tests put one in its place that is small, slow or broken.</summary>
class Disk
{
    public static Disk Ours { get; set; } = new();

    public virtual int Read(string file, SafeFileHandle open, Span<byte> block, long at) => RandomAccess.Read(open, block, at);

    /// <summary>Comes back when the bytes would outlast a power failure.</summary>
    public virtual void Write(string file, byte[] bytes)
    {
        using var stream = new FileStream(file, FileMode.Create, FileAccess.Write);
        stream.Write(bytes);
        stream.Flush(flushToDisk: true);
    }

    /// <summary>Endless where the system can't tell, as in a folder of another computer.</summary>
    public virtual long FreeIn(string folder)
    {
        try { return new DriveInfo(folder).AvailableFreeSpace; }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException) { return long.MaxValue; }
    }
}
