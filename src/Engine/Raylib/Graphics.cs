using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Does all the drawing for a window. Keeps the copies of textures and meshes in graphics memory, and the compiled shaders.</summary>
sealed unsafe class Graphics : IRenderBackend
{
    /// <summary>The shader property for the image that has been drawn so far.</summary>
    public const string SceneCopy = "_GrabCopyTexture";

    /// <summary>Samples per pixel with a graphics card. More would cost much and improve little.</summary>
    public const int Samples = 4;

    /// <summary>Seconds after which a texture that isn't drawn is removed from graphics memory.</summary>
    const double KeepUnused = 20;

    /// <summary>
    /// Up to this window width, in pixels, UI textures can be halved without visible loss, since they have twice the resolution that is shown.
    /// </summary>
    const int SmallWindow = 1280;

    /// <summary>Width in pixels from which halving a texture is worth the work.</summary>
    const int LargePicture = 512;

    /// <summary>Number of mipmap levels of UI textures. The sprites in an atlas are only far enough apart for this many.</summary>
    const int SmallerCopies = 2;

    /// <summary>
    /// UI textures get mipmap levels if their width and height have at least this many pixels, since they may be shown much smaller than they are.
    /// </summary>
    const int LeastShrunk = 48;

    readonly ConditionalWeakTable<Texture, GpuTexture> m_textures = [];
    readonly ConditionalWeakTable<RenderTexture, GpuTarget> m_targets = [];
    readonly uint[] m_bound = new uint[16];
    readonly SceneDrawer m_scene;
    readonly UiDrawer m_ui;
    readonly PostDrawer m_post;

    /// <summary>Whether there is no graphics card. Anisotropic filtering would then be too slow.</summary>
    readonly bool m_isSoftware = Gl.IsSoftware;
    // Targets for the camera's image. The window and render textures have different sizes, so there is a target for each. m_aside is the one that isn't in use.
    GpuTarget? m_picture, m_aside;
    bool m_forTexture;
    double m_frame, m_lookedAt;
    RenderTexture? m_before;
    RenderTexture? m_after;

    /// <summary>The target and area in which the current camera's final image is shown.</summary>
    (GpuTarget? Target, Rect Area) m_last;

    public Graphics(bool fine)
    {
        PerPixelLighting = fine;
        Programs = new ShaderCache(fine);
        Quads = new QuadCache(Trash);
        m_scene = new SceneDrawer(this);
        m_post = new PostDrawer(this);
        m_ui = new UiDrawer(this, new ModelDrawer(this, m_scene, m_post));
    }

    /// <summary>Used in place of a missing texture.</summary>
    public static Texture White { get; } = new(1, 1, [255, 255, 255, 255]) { Name = "white" };
    public GpuDeleteQueue Trash { get; } = new();
    public QuadCache Quads { get; }
    public ShaderCache Programs { get; }

    /// <summary>Whether light is calculated per pixel and edges are smooth, as with a graphics card. Otherwise light is calculated per vertex.</summary>
    public bool PerPixelLighting { get; }


    public void Draw(CameraView view)
    {
        DropUnused();
        Trash.Empty();
        var camera = view.Camera;
        var area = camera.PixelRect;
        if (area.Width < 1 || area.Height < 1)
            return;
        Array.Clear(m_bound);
        GpuProgram.Forget();
        m_scene.DrawShadows(view);
        var target = camera.Target is { } texture ? Target(texture) : null;
        if (PictureSize(view, area) is var (width, height))
        {
            if (m_forTexture != (target != null))
                (m_picture, m_aside, m_forTexture) = (m_aside, m_picture, !m_forTexture);
            if (m_picture?.Width != width || m_picture.Height != height)
                m_picture = new GpuTarget(width, height, true, Trash, PerPixelLighting ? Samples : 1);
            m_picture.Use();
            Rlgl.Viewport(0, 0, width, height);
            Clear(camera);
            m_scene.Draw(view);
            m_picture.Finish();
            if (view.Effects.Count == 0)
                m_post.Draw(m_picture, camera.Effects, target, area);
            else
                Change(view, m_picture, target, area);
        }
        else
        {
            Use(target);
            Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
            Rlgl.EnableScissorTest();
            Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
            Clear(camera);
            Rlgl.DisableScissorTest();
            m_scene.Draw(view);
        }
        m_ui.Draw(view);
        GpuProgram.Forget();
        Rlgl.DisableFramebuffer();
    }

    public void FreeUnused() => DropUnseen(0);

    public void Copy(Texture from, RenderTexture? to, Material material)
    {
        var area = to == null ? m_last.Area : new Rect(0, 0, to.Width, to.Height);
        Use(to == null ? m_last.Target : Target(to));
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Blend(Ardo.Engine.Blend.None);
        material.Set("_MainTex", from);
        m_scene.PrepareCover(material);
        m_post.Cover();
    }

    /// <summary>Copies the image that the current camera has drawn so far to the texture that materials read as <see cref="SceneCopy"/>.</summary>
    public void CopyScene()
    {
        var copy = App.System<GlobalShaderValues>().Values.GetValueOrDefault(SceneCopy).Texture as RenderTexture;
        if (copy?.Width != m_picture!.Width || copy.Height != m_picture.Height)
            Material.SetGlobal(SceneCopy, copy = new RenderTexture(m_picture.Width, m_picture.Height, 0) { Name = "scene copy" });
        m_picture.CopyTo(Target(copy));
    }

    /// <summary>Draws into a target from now on, or into the window if it is null.</summary>
    public static void Use(GpuTarget? target)
    {
        if (target != null)
            target.Use();
        else
            Rlgl.DisableFramebuffer();
    }

    /// <summary>Clears the target as the camera's clear mode says; without a camera only the depth buffer.</summary>
    public static void Clear(Camera? camera)
    {
        var mode = camera?.Clear ?? ClearMode.Depth;
        if (mode == ClearMode.Nothing)
            return;
        Rlgl.EnableDepthMask();
        if (mode == ClearMode.Depth)
            Rlgl.ColorMask(false, false, false, false);
        var c = mode == ClearMode.Sky && Lighting.Sky == null ? OnScreen(Lighting.FogColor) : camera?.Background ?? default;
        Rlgl.ClearColor(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    public Texture Read(RenderTexture texture) =>
        new(texture.Width, texture.Height, Target(texture).Read()) { Name = texture.Name };

    /// <summary>Returns the window's current content, without transparency.</summary>
    public static Texture ReadWindow()
    {
        int width = Raylib.GetRenderWidth();
        int height = Raylib.GetRenderHeight();
        var raw = Rlgl.ReadScreenPixels(width, height);
        var pixels = new Span<byte>(raw, width * height * 4).ToArray();
        Raylib.MemFree(raw);
        return new Texture(width, height, pixels) { Name = "window" };
    }

    public static void Blend(Blend blend)
    {
        Rlgl.SetBlendMode(blend == Ardo.Engine.Blend.Add ? BlendMode.Additive : BlendMode.Alpha);
        GpuProgram.Forget(); // SetBlendMode may have changed the current shader program.
        if (blend == Ardo.Engine.Blend.None)
            Rlgl.DisableColorBlend();
        else
            Rlgl.EnableColorBlend();
    }

    /// <param name="inWindow">Whether the UI shows the texture, possibly much smaller than it is.</param>
    public void Bind(Texture texture, int slot, bool inWindow = false)
    {
        if (GpuTexture.IsCube(texture))
        {
            uint id = Id(texture); // Must come first, since it may upload the texture through another slot.
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.EnableTextureCubemap(id);
        }
        else
        {
            Bind(Id(texture, inWindow), slot);
        }
    }

    public void Bind(uint id, int slot)
    {
        if (m_bound[slot] == id)
            return;
        m_bound[slot] = id;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(id);
    }

    public GpuTarget Target(RenderTexture texture)
    {
        if (!m_targets.TryGetValue(texture, out var target))
            m_targets.Add(texture, target = new GpuTarget(texture.Width, texture.Height, texture.DepthBits > 0, Trash));
        return target;
    }

    public uint Id(Texture texture, bool inWindow = false)
    {
        if (texture is RenderTexture target)
            return Target(target).Color;
        if (texture is DepthTexture depth)
            return Target(depth.Owner).Depth;
        bool half = texture.Width >= LargePicture && IsHalf(texture);
        if (m_textures.TryGetValue(texture, out var copy) && copy.IsSmaller != half && (copy.IsSmaller || texture.UnreadFile != null))
        {
            Drop(texture, copy);
            copy = null;
        }
        if (copy == null)
        {
            bool shrinks = (inWindow || texture.Stays) && texture is { HasFile: true, Smooth: true, Mipmaps: false, Written.Count: 0 }
                && Math.Min(texture.Width, texture.Height) >= LeastShrunk && !GpuTexture.IsCube(texture);
            m_textures.Add(texture, copy = new GpuTexture(texture, Trash, half, shrinks ? SmallerCopies - (half ? 1 : 0) : 0, !m_isSoftware
                || PerPixelLighting));
        }
        texture.Shown = App.Loop.Clock.RealTime;
        copy.Update(texture);
        if (texture.Mipmaps)
            copy.SetFiltering(PictureQuality.HalfSizeTextures, PictureQuality.SharpGround && !m_isSoftware);
        return copy.Id;
    }

    /// <summary>
    /// Whether to upload the texture at half its size: sky textures if the player has chosen so; UI textures in a small window without a graphics card, where
    /// they take up main memory and the full resolution wouldn't be visible.
    /// </summary>
    bool IsHalf(Texture texture) =>
        texture.Written.Count == 0
        && (texture.Stays ? !PerPixelLighting && Raylib.GetRenderWidth() <= SmallWindow : PictureQuality.HalfSizeTextures && GpuTexture.IsCube(texture));

    /// <summary>Removes textures that haven't been drawn for a while from graphics memory. They are read from their files again when needed.</summary>
    void DropUnused()
    {
        m_frame = App.Loop.Clock.RealTime;
        if (Math.Abs(m_frame - m_lookedAt) < KeepUnused / 2)
            return;
        m_lookedAt = m_frame;
        DropUnseen(KeepUnused);
    }

    void DropUnseen(double seconds)
    {
        foreach (var (texture, copy) in m_textures)
            if (texture is { Stays: false, UnreadFile: not null, Shown: { } shown } && Math.Abs(m_frame - shown) > seconds)
                Drop(texture, copy);
    }

    void Drop(Texture texture, GpuTexture copy)
    {
        m_textures.Remove(texture);
        texture.Shown = null;
        copy.Free();
    }

    /// <summary>Applies the camera's image effects one after the other. The last one draws to the final target.</summary>
    void Change(CameraView view, GpuTarget picture, GpuTarget? target, Rect area)
    {
        m_last = (target, area);
        var (from, to) = (Between(ref m_before), Between(ref m_after));
        m_post.Draw(picture, view.Camera.Effects, Target(from), new Rect(0, 0, from.Width, from.Height));
        for (int i = 0; i < view.Effects.Count; i++)
        {
            view.Effects[i].Draw(from, i == view.Effects.Count - 1 ? null : to);
            (from, to) = (to, from);
        }

        RenderTexture Between(ref RenderTexture? texture)
        {
            if (texture?.Width != (int)area.Width || texture.Height != (int)area.Height)
                texture = new RenderTexture((int)area.Width, (int)area.Height, 0);
            return texture;
        }
    }

    /// <summary>Applies the tone curve that the shaders use.</summary>
    static Color OnScreen(Color c)
    {
        static float Curve(float x) => MathF.Sqrt(Math.Clamp(x * (1 + x * .12f) / (1 + x * .42f), 0, 1));
        return new Color(Curve(c.R), Curve(c.G), Curve(c.B));
    }

    /// <summary>
    /// Returns the size of the intermediate image that is needed for effects, smooth edges or a lower resolution; null if the camera draws directly.
    /// </summary>
    (int Width, int Height)? PictureSize(CameraView view, Rect area)
    {
        var camera = view.Camera;
        bool effects = PostDrawer.Wanted(camera.Effects) || view.Effects.Count > 0 || camera.CopiesScene;
        if (camera.KeepsDepth || camera.Orthographic && !effects || camera.Clear is ClearMode.Depth or ClearMode.Nothing)
            return null;
        var largest = camera.Target == null ? PictureQuality.LargestSize : default;
        float scale = largest.X < 1 || largest.Y < 1 ? 1 : MathF.Min(1, MathF.Min(largest.X / area.Width, largest.Y / area.Height));
        if (scale == 1 && !PerPixelLighting && !effects)
            return null;
        return ((int)MathF.Max(area.Width * scale, 1), (int)MathF.Max(area.Height * scale, 1));
    }

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + .5f);
}
