/*
 * Holds the addresses of the driver's OpenGL functions and the numbers they take, so that the
 * renderer calls them directly through unmanaged function pointers. Find fills the fields when
 * they are first needed: it puts "gl" before the name and asks the system's library for the
 * address. The constants are compiled into the code that uses them, so reading those, as Mix does,
 * doesn't start this lookup. If a lookup throws, the class stays unusable until the program ends.
 * Make and Free wrap the calls that create and delete a single object.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The part of OpenGL 3.3 that the renderer uses, under its own names without the "gl".
/// To be touched only while the window is open, and only by the thread that opened it.</summary>
static unsafe class GL
{
    /// <summary>
    /// Some numbers start a row: Texture0 + 2 is the third texture unit, and Card reaches the
    /// second clipping plane with ClipDistance + 1. The two Bit values are joined with |, which
    /// gives 0x4100 for colours and distances together.
    /// </summary>
    public const uint
        Triangles = 4, TriangleStrip = 5,
        Zero = 0, One = 1, OneMinusSrcAlpha = 0x303, DstColor = 0x306,
        LessOrEqual = 0x203, Greater = 0x204, Always = 0x207,
        Back = 0x405, Clockwise = 0x900, CounterClockwise = 0x901,
        CullFace = 0xB44, DepthTest = 0xB71, Blend = 0xBE2, ScissorTest = 0xC11, ClipDistance = 0x3000,
        Texture2D = 0xDE1, Texture0 = 0x84C0, TextureMagFilter = 0x2800, TextureMinFilter = 0x2801, TextureWrapS = 0x2802, TextureWrapT = 0x2803,
        TextureLodBias = 0x8501,
        Nearest = 0x2600, Linear = 0x2601, LinearMipmapNearest = 0x2701, LinearMipmapLinear = 0x2703, ClampToEdge = 0x812F, Repeat = 0x2901,
        UnsignedByte = 0x1401, Short = 0x1402, UnsignedInt = 0x1405, Float = 0x1406,
        Red = 0x1903, Rgba = 0x1908, R8 = 0x8229, Rgba8 = 0x8058, DepthComponent = 0x1902, DepthComponent24 = 0x81A6,
        UnpackAlignment = 0xCF5, PackAlignment = 0xD05,
        ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StaticDraw = 0x88E4, DynamicDraw = 0x88E8, StreamDraw = 0x88E0,
        FragmentShader = 0x8B30, VertexShader = 0x8B31, CompileStatus = 0x8B81, LinkStatus = 0x8B82,
        Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, Renderbuffer = 0x8D41, FramebufferComplete = 0x8CD5,
        ColorAttachment0 = 0x8CE0, DepthAttachment = 0x8D00, ColorBufferBit = 0x4000, DepthBufferBit = 0x100;

    /// <summary>
    /// The types in the brackets are the native parameters in order, and the last is the result.
    /// Nothing checks them against the driver, so a wrong type or count breaks the call only when
    /// it runs.
    /// </summary>
    public static readonly delegate* unmanaged<uint, void> Enable = (delegate* unmanaged<uint, void>)Find("Enable");
    public static readonly delegate* unmanaged<uint, void> Disable = (delegate* unmanaged<uint, void>)Find("Disable");
    /// <summary>
    /// New colour times the first factor plus old colour times the second. With One and
    /// OneMinusSrcAlpha, a new 0.5 at alpha 0.5 over an old 1.0 gives 0.5 + 1.0 * 0.5 = 1.0, so the
    /// new colour must already be multiplied by its alpha.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, void> BlendFunc = (delegate* unmanaged<uint, uint, void>)Find("BlendFunc");
    public static readonly delegate* unmanaged<uint, void> DepthFunc = (delegate* unmanaged<uint, void>)Find("DepthFunc");
    /// <summary>
    /// The native boolean is one byte, so Card.Bit makes 1 or 0 of a bool. While this is 0, Clear
    /// leaves the distances alone too, which is why Card.Clear switches to Mix.Fresh first.
    /// </summary>
    public static readonly delegate* unmanaged<byte, void> DepthMask = (delegate* unmanaged<byte, void>)Find("DepthMask");
    public static readonly delegate* unmanaged<byte, byte, byte, byte, void> ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("ColorMask");
    public static readonly delegate* unmanaged<uint, void> FrontFace = (delegate* unmanaged<uint, void>)Find("FrontFace");
    /// <summary>
    /// The plural keeps it apart from the constant CullFace, which switches the test on. This one
    /// chooses the side that is left out.
    /// </summary>
    public static readonly delegate* unmanaged<uint, void> CullFaces = (delegate* unmanaged<uint, void>)Find("CullFace");
    public static readonly delegate* unmanaged<int, int, int, int, void> Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("Viewport");
    public static readonly delegate* unmanaged<int, int, int, int, void> Scissor = (delegate* unmanaged<int, int, int, int, void>)Find("Scissor");
    public static readonly delegate* unmanaged<float, float, float, float, void> ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("ClearColor");
    public static readonly delegate* unmanaged<uint, void> Clear = (delegate* unmanaged<uint, void>)Find("Clear");
    public static readonly delegate* unmanaged<void> Finish = (delegate* unmanaged<void>)Find("Finish");
    /// <summary>
    /// Rows start at the bottom and are padded to PackAlignment: at 4, a row of 5 one-byte pixels
    /// takes 8 bytes, and the memory must have room for that.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)Find("ReadPixels");

    public static readonly delegate* unmanaged<int, uint*, void> GenTextures = (delegate* unmanaged<int, uint*, void>)Find("GenTextures");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("DeleteTextures");
    /// <summary>
    /// Chooses the unit that the next BindTexture acts on. It takes Texture0 + n, while the
    /// shader's sampler gets plain n through Uniform1i.
    /// </summary>
    public static readonly delegate* unmanaged<uint, void> ActiveTexture = (delegate* unmanaged<uint, void>)Find("ActiveTexture");
    public static readonly delegate* unmanaged<uint, uint, void> BindTexture = (delegate* unmanaged<uint, uint, void>)Find("BindTexture");
    public static readonly delegate* unmanaged<uint, uint, int, void> TexParameteri = (delegate* unmanaged<uint, uint, int, void>)Find("TexParameteri");
    public static readonly delegate* unmanaged<uint, uint, float, void> TexParameterf = (delegate* unmanaged<uint, uint, float, void>)Find("TexParameterf");
    /// <summary>
    /// The numbers are level, inner format, width, height and border. A null pointer reserves the
    /// memory without filling it.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("TexImage2D");
    /// <summary>
    /// Same C# type as TexImage2D, but here the numbers are level, x, y, width and height, so a
    /// mix-up still compiles.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("TexSubImage2D");
    public static readonly delegate* unmanaged<uint, void> GenerateMipmap = (delegate* unmanaged<uint, void>)Find("GenerateMipmap");
    public static readonly delegate* unmanaged<uint, int, void> PixelStorei = (delegate* unmanaged<uint, int, void>)Find("PixelStorei");

    public static readonly delegate* unmanaged<int, uint*, void> GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("GenVertexArrays");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("DeleteVertexArrays");
    /// <summary>
    /// The bound array remembers the attributes and the ElementArrayBuffer, but not the
    /// ArrayBuffer. Binding an index buffer while the wrong array is bound changes that array.
    /// </summary>
    public static readonly delegate* unmanaged<uint, void> BindVertexArray = (delegate* unmanaged<uint, void>)Find("BindVertexArray");
    public static readonly delegate* unmanaged<int, uint*, void> GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("GenBuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteBuffers = (delegate* unmanaged<int, uint*, void>)Find("DeleteBuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindBuffer = (delegate* unmanaged<uint, uint, void>)Find("BindBuffer");
    public static readonly delegate* unmanaged<uint, nint, void*, uint, void> BufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)Find("BufferData");
    public static readonly delegate* unmanaged<uint, void> EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("EnableVertexAttribArray");
    /// <summary>
    /// The last number is an offset in bytes into the ArrayBuffer bound at this moment, not an
    /// address. With the byte set to 1 whole numbers are scaled: an unsigned 255 arrives as 1.0.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer = (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)Find("VertexAttribPointer");
    /// <summary>
    /// Whole numbers stay whole for the shader, as indices need.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint, int, nint, void> VertexAttribIPointer = (delegate* unmanaged<uint, int, uint, int, nint, void>)Find("VertexAttribIPointer");
    /// <summary>
    /// Sets what the shader gets for an attribute whose array is not enabled.
    /// </summary>
    public static readonly delegate* unmanaged<uint, float, float, float, float, void> VertexAttrib4f = (delegate* unmanaged<uint, float, float, float, float, void>)Find("VertexAttrib4f");
    public static readonly delegate* unmanaged<uint, int, int, void> DrawArrays = (delegate* unmanaged<uint, int, int, void>)Find("DrawArrays");
    /// <summary>
    /// The count is of indices, not triangles, and the start is in bytes: index 300 of UnsignedInt
    /// lies at 1200.
    /// </summary>
    public static readonly delegate* unmanaged<uint, int, uint, nint, void> DrawElements = (delegate* unmanaged<uint, int, uint, nint, void>)Find("DrawElements");

    public static readonly delegate* unmanaged<uint, uint> CreateShader = (delegate* unmanaged<uint, uint>)Find("CreateShader");
    public static readonly delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("ShaderSource");
    public static readonly delegate* unmanaged<uint, void> CompileShader = (delegate* unmanaged<uint, void>)Find("CompileShader");
    /// <summary>
    /// CompileShader returns nothing; CompileStatus asked here is 0 after a failure, and
    /// GetShaderInfoLog then has the reason.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, int*, void> GetShaderiv = (delegate* unmanaged<uint, uint, int*, void>)Find("GetShaderiv");
    public static readonly delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("GetShaderInfoLog");
    public static readonly delegate* unmanaged<uint, void> DeleteShader = (delegate* unmanaged<uint, void>)Find("DeleteShader");
    public static readonly delegate* unmanaged<uint> CreateProgram = (delegate* unmanaged<uint>)Find("CreateProgram");
    public static readonly delegate* unmanaged<uint, void> DeleteProgram = (delegate* unmanaged<uint, void>)Find("DeleteProgram");
    public static readonly delegate* unmanaged<uint, uint, void> AttachShader = (delegate* unmanaged<uint, uint, void>)Find("AttachShader");
    public static readonly delegate* unmanaged<uint, void> LinkProgram = (delegate* unmanaged<uint, void>)Find("LinkProgram");
    public static readonly delegate* unmanaged<uint, uint, int*, void> GetProgramiv = (delegate* unmanaged<uint, uint, int*, void>)Find("GetProgramiv");
    public static readonly delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("GetProgramInfoLog");
    public static readonly delegate* unmanaged<uint, void> UseProgram = (delegate* unmanaged<uint, void>)Find("UseProgram");
    /// <summary>
    /// The name must end with a zero byte, and the program must be linked. -1 means that it uses no
    /// such uniform; setting -1 does nothing.
    /// </summary>
    public static readonly delegate* unmanaged<uint, byte*, int> GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("GetUniformLocation");
    public static readonly delegate* unmanaged<int, int, void> Uniform1i = (delegate* unmanaged<int, int, void>)Find("Uniform1i");
    /// <summary>
    /// Acts on the program in use. The second number counts elements, not floats: Uniform4fv with 3
    /// reads 12 floats.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, float*, void> Uniform1fv = (delegate* unmanaged<int, int, float*, void>)Find("Uniform1fv");
    public static readonly delegate* unmanaged<int, int, float*, void> Uniform2fv = (delegate* unmanaged<int, int, float*, void>)Find("Uniform2fv");
    public static readonly delegate* unmanaged<int, int, float*, void> Uniform3fv = (delegate* unmanaged<int, int, float*, void>)Find("Uniform3fv");
    public static readonly delegate* unmanaged<int, int, float*, void> Uniform4fv = (delegate* unmanaged<int, int, float*, void>)Find("Uniform4fv");
    public static readonly delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv = (delegate* unmanaged<int, int, byte, float*, void>)Find("UniformMatrix4fv");

    public static readonly delegate* unmanaged<int, uint*, void> GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("GenFramebuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("DeleteFramebuffers");
    /// <summary>
    /// Framebuffer binds for drawing and reading at once. Card.Copy then rebinds the reading side
    /// alone, and the end of its "using" sets both back.
    /// </summary>
    public static readonly delegate* unmanaged<uint, uint, void> BindFramebuffer = (delegate* unmanaged<uint, uint, void>)Find("BindFramebuffer");
    public static readonly delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D = (delegate* unmanaged<uint, uint, uint, uint, int, void>)Find("FramebufferTexture2D");
    public static readonly delegate* unmanaged<uint, uint> CheckFramebufferStatus = (delegate* unmanaged<uint, uint>)Find("CheckFramebufferStatus");
    /// <summary>
    /// Takes corners, not sizes: 100 by 50 pixels at 10, 20 run to 110, 70. A cut limits it, so
    /// Card.Copy goes through On, which lifts the cut.
    /// </summary>
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("BlitFramebuffer");
    public static readonly delegate* unmanaged<uint, void> DrawBuffer = (delegate* unmanaged<uint, void>)Find("DrawBuffer");
    public static readonly delegate* unmanaged<uint, void> ReadBuffer = (delegate* unmanaged<uint, void>)Find("ReadBuffer");
    public static readonly delegate* unmanaged<int, uint*, void> GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("GenRenderbuffers");
    public static readonly delegate* unmanaged<int, uint*, void> DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("DeleteRenderbuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find("BindRenderbuffer");
    public static readonly delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample = (delegate* unmanaged<uint, int, uint, int, int, void>)Find("RenderbufferStorageMultisample");
    public static readonly delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("FramebufferRenderbuffer");

    /// <summary>
    /// Takes one of the Gen functions, which share the shape of a count and a pointer. The driver
    /// writes the one name into the local variable.
    /// </summary>
    public static uint Make(delegate* unmanaged<int, uint*, void> maker)
    {
        uint name;
        maker(1, &name);
        return name;
    }

    /// <summary>
    /// The caller's variable keeps the number, which the driver may hand out again, so it must not
    /// be used afterwards. A name of 0 is ignored.
    /// </summary>
    public static void Free(delegate* unmanaged<int, uint*, void> remover, uint name) => remover(1, &name);

    /// <summary>What the bound texture shows beyond its edges, and how it is made smaller.</summary>
    public static void Sample(uint beyond, uint smaller)
    {
        TexParameteri(Texture2D, TextureWrapS, (int)beyond);
        TexParameteri(Texture2D, TextureWrapT, (int)beyond);
        TexParameteri(Texture2D, TextureMinFilter, (int)smaller);
        TexParameteri(Texture2D, TextureMagFilter, (int)Linear);
    }

    // Only the system's own library knows where the driver keeps each function. On Windows the oldest ones are
    // exported directly, and small numbers stand for "unknown".
    static nint Find(string name)
    {
        name = "gl" + name;
        if (OperatingSystem.IsWindows())
        {
            var library = NativeLibrary.Load("opengl32.dll");
            var ask = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "wglGetProcAddress");
            var found = Ask(ask, name);
            // For Enable the driver answers with such a small number and the library's export is
            // taken; GetExport throws if that is missing too.
            return found is >= -1 and <= 3 ? NativeLibrary.GetExport(library, name) : found;
        }
        if (OperatingSystem.IsMacOS())
            return NativeLibrary.GetExport(NativeLibrary.Load("/System/Library/Frameworks/OpenGL.framework/OpenGL"), name);
        return Ask((delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(NativeLibrary.Load("libGL.so.1"), "glXGetProcAddressARB"), name);
    }

    static nint Ask(delegate* unmanaged<byte*, nint> ask, string name)
    {
        // Native code reads the name up to the zero byte, and "fixed" keeps the array in place
        // meanwhile.
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0')) return ask(text);
    }
}
