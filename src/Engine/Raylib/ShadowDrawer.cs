using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Shadows of people and wild things: all near ones, flattened along the sun, in a picture that the ground reads.</summary>
sealed class ShadowDrawer(Graphics graphics)
{
    const int Size = 512;

    /// <summary>Metres before the camera that hold shadows.</summary>
    const float Area = 36;
    const float Darkness = .85f;

    static readonly ShaderInfo s_shader = new("shadow", "shadow", []) { Properties = new Dictionary<string, ShaderValue>() };

    readonly GpuProgram _program = graphics.Programs.Find(s_shader, null, "SKINNED");

    public RenderTexture Texture { get; } = new(Size, Size, 0) { Name = "shadows" };

    /// <summary>From x and z of the world into the picture: scale, offset; then how dark it is.</summary>
    public Vector4 Place { get; private set; }

    public void Draw(CameraView view, SceneDrawer scene)
    {
        Place = default;
        if (!HasGround(view.Items))
            return;
        var camera = view.Camera.Node;
        var ahead = Space.Unit(new Vector3(camera.Forward.X, 0, camera.Forward.Z));
        var center = camera.Position + ahead * (Area * .42f);
        center = Vector3.Round(center * (Size / Area)) * (Area / Size); // by whole pixels, or the edges crawl when the camera moves
        Place = new Vector4(1 / Area, .5f - center.X / Area, .5f - center.Z / Area, Darkness);

        graphics.Target(Texture).Use();
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(2, 2, Size - 4, Size - 4); // the edge stays empty, or shadows smear outwards
        Graphics.Blend(Blend.None);
        _program.Use();
        _program.Set("uSunDir", Space.Unit(Lighting.SunDirection));
        _program.Set("uShadowPlace", Place);
        foreach (var item in view.Items)
        {
            if (item.Renderer is SkinnedRenderer { CastsShadow: true, Farthest: { } mesh } unit && !item.Fades && Near(unit.Node.Position, center))
                Draw(unit, mesh, view, scene);
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
    }

    void Draw(SkinnedRenderer unit, Mesh mesh, CameraView view, SceneDrawer scene)
    {
        _program.Set("uFeet", Feet(unit.Node));
        _program.Set("uBones", unit.BoneRows(view.Pass));
        scene.Copy(mesh).Draw();
    }

    /// <summary>Where the outermost figure stands: a weapon's bearer, a rider's mount.</summary>
    static Vector3 Feet(Node part)
    {
        var figure = part;
        for (var above = part.Parent; above != null; above = above.Parent)
        {
            if (above.Get<ClipPlayer>() != null)
                figure = above;
        }
        return figure.Position;
    }

    static bool HasGround(ReadOnlySpan<DrawItem> items)
    {
        foreach (var item in items)
        {
            if (item.Material.Info.Source == "ground")
                return true;
        }
        return false;
    }

    static bool Near(Vector3 p, Vector3 center) =>
        MathF.Abs(p.X - center.X) <= Area * .5f + 1 && MathF.Abs(p.Z - center.Z) <= Area * .5f + 1;
}
