using System.Runtime.InteropServices;
using System.Text;

namespace Ardo.Engine;

/// <summary>OpenGL functions that the graphics library doesn't offer.</summary>
static unsafe class Gl
{
    public const uint ReadFramebuffer = 0x8CA8;
    public const uint DrawFramebuffer = 0x8CA9;
    public const uint ColorBuffer = 0x4000;
    public const uint ColorAttachment = 0x8CE0;
    public const uint DepthAttachment = 0x8D00;
    public const uint Rgba8 = 0x8058;
    public const uint Depth24 = 0x81A6;
    const uint Framebuffer = 0x8D40;
    const uint Renderbuffer = 0x8D41;
    const uint RendererName = 0x1F01;
    const uint Nearest = 0x2600;
    const uint Texture = 0x0DE1;
    const uint LastLevel = 0x813D;

    static readonly Dictionary<string, nint> s_known = [];

    static readonly string s_library =
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    static readonly string s_finder = OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB";

    /// <summary>Makes the driver start with the commands that it has received so far.</summary>
    public static void Flush()
    {
        var flush = (delegate* unmanaged<void>)Find("glFlush");
        if (flush != null)
            flush();
    }

    /// <summary>Name of the graphics card; empty if the driver doesn't tell.</summary>
    public static string Renderer
    {
        get
        {
            var name = (delegate* unmanaged<uint, sbyte*>)Find("glGetString");
            return name == null ? "" : new string(name(RendererName));
        }
    }

    /// <summary>Whether the processor does the drawing, since there is no graphics card.</summary>
    public static bool IsSoftware
    {
        get
        {
            string renderer = Renderer;
            string[] software = ["llvmpipe", "softpipe", "SwiftShader", "Software", "GDI Generic", "Basic Render"];
            return renderer == "" || software.Any(word => renderer.Contains(word, StringComparison.OrdinalIgnoreCase));
        }
    }

    /// <summary>Adds a multisampled buffer to a framebuffer and returns its id.</summary>
    public static uint AttachSamples(uint framebuffer, uint attachment, uint format, int samples, int width, int height)
    {
        uint id = 0;
        ((delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers"))(1, &id);
        ((delegate* unmanaged<uint, uint, void>)Find("glBindRenderbuffer"))(Renderbuffer, id);
        ((delegate* unmanaged<uint, int, uint, int, int, void>)Find("glRenderbufferStorageMultisample"))(Renderbuffer, samples, format, width, height);
        ((delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer"))(Framebuffer, framebuffer);
        ((delegate* unmanaged<uint, uint, uint, uint, void>)Find("glFramebufferRenderbuffer"))(Framebuffer, attachment, Renderbuffer, id);
        return id;
    }

    public static void DeleteSamples(uint id) => ((delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers"))(1, &id);

    /// <summary>Deletes a shader and detaches it from its program. Otherwise the driver would keep it, although a linked program no longer needs it.</summary>
    public static void DeleteShader(uint program, uint shader)
    {
        if (shader == 0)
            return;
        if (program != 0)
            ((delegate* unmanaged<uint, uint, void>)Find("glDetachShader"))(program, shader);
        ((delegate* unmanaged<uint, void>)Find("glDeleteShader"))(shader);
    }

    /// <summary>Sets the last mipmap level of a texture. Without this the driver expects all levels.</summary>
    public static void LimitLevels(uint texture, int last)
    {
        ((delegate* unmanaged<uint, uint, void>)Find("glBindTexture"))(Texture, texture);
        ((delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri"))(Texture, LastLevel, last);
        ((delegate* unmanaged<uint, uint, void>)Find("glBindTexture"))(Texture, 0);
    }

    /// <summary>Copies the colours of one framebuffer to another of the same size, and averages the samples of each pixel.</summary>
    public static void CopyColors(uint from, uint to, int width, int height) => CopyColors(from, to, 0, 0, width, height);

    /// <summary>Copies the colours of a part of a framebuffer to the same place in another one.</summary>
    public static void CopyColors(uint from, uint to, int left, int bottom, int right, int top)
    {
        var bind = (delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer");
        bind(ReadFramebuffer, from);
        bind(DrawFramebuffer, to);
        ((delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer"))(
            left, bottom, right, top, left, bottom, right, top, ColorBuffer, Nearest);
        bind(Framebuffer, 0);
    }

    static void* Find(string name)
    {
        if (s_known.TryGetValue(name, out nint known))
            return (void*)known;
        nint library = NativeLibrary.Load(s_library);
        nint found = 0;
        if (NativeLibrary.TryGetExport(library, s_finder, out nint finder))
        {
            fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
                found = ((delegate* unmanaged<byte*, nint>)finder)(text);
        }
        if (found == 0)
            NativeLibrary.TryGetExport(library, name, out found);
        s_known[name] = found;
        return (void*)found;
    }
}
