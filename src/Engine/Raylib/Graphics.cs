using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>The graphics card's side of one window: copies of textures and meshes, compiled shaders, and all drawing.</summary>
sealed unsafe class Graphics : IScreen
{
    readonly ConditionalWeakTable<Texture, GpuTexture> _textures = [];
    readonly ConditionalWeakTable<RenderTexture, GpuTarget> _targets = [];
    readonly Dictionary<string, GpuProgram> _programs = [];
    readonly uint[] _bound = new uint[16];
    readonly SceneDrawer _scene;
    readonly UiDrawer _ui;

    public Graphics(bool lightPerPixel)
    {
        LightPerPixel = lightPerPixel;
        _scene = new SceneDrawer(this);
        _ui = new UiDrawer(this);
    }

    /// <summary>What is drawn where no texture is given.</summary>
    public static Texture White { get; } = new(1, 1, [255, 255, 255, 255]) { Name = "white" };
    public GpuTrash Trash { get; } = new();

    /// <summary>Whether light is computed for each pixel, or for each corner where there is no graphics card.</summary>
    public bool LightPerPixel { get; }

    public void Draw(CameraView view)
    {
        Trash.Empty();
        var camera = view.Camera;
        var area = camera.PixelRect;
        if (area.Width < 1 || area.Height < 1)
            return;
        Array.Clear(_bound);
        GpuProgram.Forget();
        _scene.DrawShadows(view);
        if (camera.Target is { } target)
            Target(target).Use();
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Clear(camera, area);
        _scene.Draw(view);
        _ui.Draw(camera.Batches, view.ViewProjection);
        GpuProgram.Forget();
        Rlgl.DisableFramebuffer();
    }

    public Texture Read(RenderTexture texture) =>
        new(texture.Width, texture.Height, Target(texture).Read()) { Name = texture.Name };

    /// <summary>The window's present picture, without transparency.</summary>
    public static Texture ReadWindow()
    {
        int width = Raylib.GetRenderWidth();
        int height = Raylib.GetRenderHeight();
        var raw = Rlgl.ReadScreenPixels(width, height);
        var pixels = new Span<byte>(raw, width * height * 4).ToArray();
        Raylib.MemFree(raw);
        return new Texture(width, height, pixels) { Name = "window" };
    }

    /// <summary>The program for a material, or for the shader alone.</summary>
    public GpuProgram Program(ShaderInfo shader, Material? material, string? extra = null)
    {
        var switches = shader.Switches.Concat(material?.Switches ?? []).ToList();
        if (extra != null)
            switches.Add(extra);
        if (LightPerPixel)
            switches.Add("PIXEL_LIGHT");
        string key = $"{shader.Source} {string.Join(' ', switches)}";
        if (!_programs.TryGetValue(key, out var program))
            _programs[key] = program = new GpuProgram(shader.Source, switches);
        return program;
    }

    public static void Blend(Blend blend)
    {
        Rlgl.SetBlendMode(blend == Ardo.Engine.Blend.Add ? BlendMode.Additive : BlendMode.Alpha);
        GpuProgram.Forget(); // the call above may take the shader away
        if (blend == Ardo.Engine.Blend.None)
            Rlgl.DisableColorBlend();
        else
            Rlgl.EnableColorBlend();
    }

    public void Bind(Texture texture, int slot)
    {
        uint id = Id(texture);
        if (_bound[slot] == id)
            return;
        _bound[slot] = id;
        Rlgl.ActiveTextureSlot(slot);
        if (GpuTexture.IsCube(texture))
            Rlgl.EnableTextureCubemap(id);
        else
            Rlgl.EnableTexture(id);
    }

    public GpuTarget Target(RenderTexture texture) =>
        _targets.GetValue(texture, t => new GpuTarget(t.Width, t.Height, t.DepthBits > 0, Trash));

    uint Id(Texture texture)
    {
        if (texture is RenderTexture target)
            return Target(target).Color;
        if (texture is DepthTexture depth)
            return Target(depth.Owner).Depth;
        var copy = _textures.GetValue(texture, t => new GpuTexture(t, Trash));
        copy.Update(texture);
        return copy.Id;
    }

    static void Clear(Camera camera, Rect area)
    {
        if (camera.Clear == ClearMode.Nothing)
            return;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Rlgl.EnableDepthMask();
        if (camera.Clear == ClearMode.Depth)
            Rlgl.ColorMask(false, false, false, false);
        var c = camera.Background;
        Rlgl.ClearColor(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableScissorTest();
    }

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + .5f);
}
