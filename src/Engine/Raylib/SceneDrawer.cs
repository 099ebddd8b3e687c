using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws what a camera sees of the scene, and the 3D models that the UI shows.</summary>
sealed class SceneDrawer(Graphics graphics)
{
    const int LightMapSlot = 0;
    const int PaintSlot = 1;
    const int ShadowSlot = 2;
    const int SkySlot = 3;

    /// <summary>Used where there is no light map: full sunlight and no lamps.</summary>
    static readonly Texture s_noLightMap = new(1, 1, [255, 255, 255, 0]) { Name = "no light map" };

    readonly ConditionalWeakTable<Mesh, GpuMesh> m_meshes = [];

    /// <summary>Cached, since passing the lambda directly would allocate a delegate for each draw.</summary>
    readonly ConditionalWeakTable<Mesh, GpuMesh>.CreateValueCallback m_newMesh = _ => new GpuMesh(graphics.Trash);
    readonly ConditionalWeakTable<Material, GpuMaterial> m_materials = [];
    readonly ConditionalWeakTable<Material, GpuMaterial> m_skinnedMaterials = [];
    readonly ShadowDrawer m_shadows = new(graphics);
    readonly Mesh m_skyCube = SkyCube();
    readonly ShaderLight m_outside = new();
    CameraView m_view = null!;
    ShaderLight m_light = ShaderLight.Window;
    int m_pass;

    public GpuMesh Copy(Mesh mesh)
    {
        var copy = m_meshes.GetValue(mesh, m_newMesh);
        copy.Update(mesh);
        return copy;
    }

    /// <summary>Draws the shadows of units into a texture that the ground's shader reads.</summary>
    public void DrawShadows(CameraView view) => m_shadows.Draw(view, this);

    public void Draw(CameraView view)
    {
        Begin(view, m_outside.Take(App.System<LightingState>().Now));
        bool open = view.Camera.Clear == ClearMode.Sky;
        var now = DrawMode.Solid;
        string? kind = null;
        bool copies = view.Camera.CopiesScene;
        foreach (var item in view.Items)
        {
            if (kind != null && kind != item.Material.Info.Source)
                HandOver();
            kind = item.Material.Info.Source;
            if (copies && item.Material.Has(Graphics.SceneCopy))
            {
                graphics.CopyScene();
                copies = false;
            }
            var wanted = ModeOf(item);
            if (open && wanted.Blend != Blend.None)
            {
                // The sky is drawn after all opaque objects, which hide it, and before transparent ones, through which it is visible.
                DrawSky();
                (open, now) = (false, DrawMode.Solid);
            }
            if (wanted != now)
                Switch(wanted);
            now = wanted;
            if (item.IsBody)
            {
                // Fills the depth buffer first, so that a transparent character doesn't show its own far side.
                Rlgl.ColorMask(false, false, false, false);
                Draw(item);
                Rlgl.ColorMask(true, true, true, true);
            }
            Draw(item);
        }
        if (open)
            DrawSky();
        if (kind != null)
            HandOver();
        End();
    }

    /// <summary>Draws a UI model. The depth buffer is cleared before, so that only the model's own parts hide each other.</summary>
    public void DrawModel(CameraView view, Node model)
    {
        Graphics.Clear(null);
        Begin(view, ShaderLight.Window);
        foreach (var item in view.ItemsOf(model))
        {
            Switch(ModeOf(item));
            Draw(item);
        }
        End();
    }

    /// <summary>
    /// Returns how to draw an item. Characters are drawn two-sided, since skirts and sleeves have an inside. Without a graphics card this is only done for
    /// characters that lie or fall, as the inside is hardly visible on upright ones.
    /// </summary>
    DrawMode ModeOf(in DrawItem item) =>
        item.Renderer is SkinnedRenderer unit && (graphics.PerPixelLighting || !unit.IsUpright) ? item.Mode with { TwoSided = true } : item.Mode;

    /// <summary>Without a graphics card, lets other processor cores start drawing while the current thread prepares the next group of objects.</summary>
    void HandOver()
    {
        if (!graphics.PerPixelLighting)
            Gl.Flush();
    }

    static void Switch(DrawMode mode)
    {
        Graphics.Blend(mode.Blend);
        if (mode.Hides)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
        if (mode.TwoSided)
            Rlgl.DisableBackfaceCulling();
        else
            Rlgl.EnableBackfaceCulling();
    }

    static void End()
    {
        Switch(new DrawMode(Blend.Alpha, true, true));
        Rlgl.SetCullFace(1);
        Rlgl.DisableDepthTest();
        Rlgl.DisableVertexArray();
    }

    void Begin(CameraView view, ShaderLight light)
    {
        (m_view, m_light, m_pass) = (view, light, m_pass + 1);
        Rlgl.EnableDepthTest();
        Rlgl.SetCullFace(0); // Front faces are clockwise, which OpenGL takes for back faces.
        Switch(DrawMode.Solid);
    }

    /// <summary>Draws an item. An error is logged, and the item is left out.</summary>
    void Draw(in DrawItem item)
    {
        try
        {
            DrawNow(item);
        }
        catch (Exception e)
        {
            Log.Fault(e, item.Renderer, "drawing");
        }
    }

    void DrawNow(in DrawItem item)
    {
        var skinned = item.Renderer as SkinnedRenderer;
        var program = Prepare(item.Material, skinned != null);
        BindLightMap(item.Renderer, program);
        if (skinned != null)
            program.Set("uBones", skinned.BoneRows(m_view.Pass));
        else
            SetPlace(program, item.Renderer.Node.WorldMatrix);
        if (m_light.Lamps > 0)
            program.Set("uLampShare", LampsAt(item.Renderer));
        if (item.Mesh != null)
            Copy(item.Mesh).Draw();
        else if (item.Renderer is ParticleRenderer particles)
            graphics.Quads.Draw(particles.Quads);
    }

    /// <summary>Prepares a material for drawing over a whole target.</summary>
    public void PrepareCover(Material material) => Prepare(material, false);

    /// <summary>Sets all values of a material except those that differ per object, and returns its program.</summary>
    GpuProgram Prepare(Material material, bool skinned)
    {
        var copy = (skinned ? m_skinnedMaterials : m_materials).GetValue(material, static _ => new GpuMaterial());
        var program = copy.Update(material, graphics, App.System<GlobalShaderValues>(), skinned ? "SKINNED" : null);
        program.Use();
        if (program.Pass != m_pass)
        {
            program.Pass = m_pass;
            SetWorld(program);
        }
        for (int i = 0; i < program.Properties.Length; i++)
        {
            var property = program.Properties[i];
            if (property.Size == 0)
                graphics.Bind(copy.Values[i].Texture ?? Graphics.White, property.Slot);
            else
                program.Set(property, copy.Values[i].Numbers);
        }
        return program;
    }

    void SetWorld(GpuProgram program)
    {
        var node = m_view.Camera.Node;
        program.Set("uViewProjection", m_view.ViewProjection);
        // For an orthographic camera the view rays are parallel, as if the camera were very far away.
        program.Set("uCamera", m_view.Camera.Orthographic ? node.Position - node.Forward * 1000 : node.Position);
        program.Set("uRight", node.Right);
        program.Set("uUp", node.Up);
        program.Set("uTime", Clock.Time);
        m_light.Send(program);
        program.SetInt("uLightMap", LightMapSlot);
        program.SetInt("uPaint", PaintSlot);
        program.SetInt("uShadows", ShadowSlot);
        program.Set("uShadowPlace", m_shadows.TextureTransform);
        program.Set("uShadowLevel", m_shadows.Level);
        program.Set("uShadowColor", new Vector3(Lighting.ShadowColor.R, Lighting.ShadowColor.G, Lighting.ShadowColor.B));
        if (program.Location("uPaint") >= 0)
            graphics.Bind(GroundTexture.Texture, PaintSlot);
        if (program.Location("uShadows") >= 0)
            graphics.Bind(m_shadows.Texture, ShadowSlot);
        if (program.Location("uFeet") >= 0)
            program.Set("uFeet", m_shadows.PressedGrass);
        if (program.Location("uMirrored") >= 0)
            BindSky(program);
    }

    /// <summary>Binds the sky texture that water reflects.</summary>
    void BindSky(GpuProgram program)
    {
        var texture = Lighting.Sky?.Value("_Tex").Texture;
        program.SetInt("uMirrored", SkySlot);
        program.Set("uMirrorTurn", texture == null ? new Vector2(0, 0) : new Vector2(Lighting.Sky!.Value("_Rotation").Numbers.X * MathF.PI / 180, 1));
        if (texture != null)
            graphics.Bind(texture, SkySlot);
    }

    void BindLightMap(Renderer renderer, GpuProgram program)
    {
        var maps = Lighting.LightMaps;
        int index = Math.Max(renderer.LightMapIndex, 0);
        bool none = index >= maps.Count || m_light == ShaderLight.Window;
        graphics.Bind(none ? s_noLightMap : maps[index], LightMapSlot);
        program.Set("uLightMapPlace", renderer.LightMapScaleOffset == default ? Lighting.LightMapTransform : renderer.LightMapScaleOffset);
    }

    /// <summary>Returns the lamplight on the ground below a unit.</summary>
    float LampsAt(Renderer renderer)
    {
        if (m_light == ShaderLight.Window || Lighting.LightMaps is not [var map, ..])
            return 0;
        var feet = renderer.Node.Position;
        var place = Lighting.LightMapTransform;
        return map.At(feet.X * place.X + place.Z, feet.Z * place.Y + place.W).A * .55f;
    }

    void DrawSky()
    {
        if (Lighting.Sky is not { } sky || sky.Value("_Tex").Texture == null)
            return;
        Switch(new DrawMode(Blend.None, true, false));
        Prepare(sky, false);
        Copy(m_skyCube).Draw();
        Switch(DrawMode.Solid);
    }

    static void SetPlace(GpuProgram program, in Matrix4x4 m) =>
        program.Set("uModel", [new(m.M11, m.M21, m.M31, m.M41), new(m.M12, m.M22, m.M32, m.M42), new(m.M13, m.M23, m.M33, m.M43)]);

    static Mesh SkyCube() =>
        new()
        {
            Name = "sky",
            Vertices = [.. Enumerable.Range(0, 8).Select(i => new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2) * 2 - 1))],
            Triangles = [0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5],
        };
}
