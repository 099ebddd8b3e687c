using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Shadows of people and wild things: all near ones, flattened along the sun, in a picture that the ground reads.</summary>
sealed class ShadowDrawer(Graphics graphics)
{
    const int Size = 512;

    /// <summary>Metres before the camera that hold shadows.</summary>
    const float Area = 36;
    const float Darkness = .85f;

    /// <summary>So many figures, the nearest to the camera, press down the grass where they stand, this far round their feet.</summary>
    const int Treading = 6;
    const float Tread = .75f;

    static readonly ShaderInfo s_shader = new("shadow", "shadow", []) { Properties = new Dictionary<string, ShaderValue>() };

    /// <summary>How wide a round patch is for a unit of this height.</summary>
    const float PatchShare = .26f;
    const int PatchCorners = 12;

    /// <summary>The same for the shade right at its feet, which grows darker towards its middle.</summary>
    static readonly float[] s_nearShares = [.46f, .34f, .22f];

    /// <summary>And for how high they stand: as far as the sun throws them, and once more close by, where others stand on other steps.</summary>
    static readonly float[] s_levelShares = [2.3f, .6f];

    static readonly Mesh s_patch = Patch();

    readonly Vector4[] m_patchPlace = new Vector4[3];
    readonly List<Vector3> m_feet = [];
    readonly List<float> m_heights = []; // of those who stand there
    int m_drawn; // of the round ones
    readonly GpuProgram m_program = graphics.Programs.Find(s_shader, null, "SKINNED"), m_near = graphics.Programs.Find(s_shader, null, "NEAR"),
        m_level = graphics.Programs.Find(s_shader, null, "LEVEL");

    public RenderTexture Texture { get; } = new(Size, Size, 0) { Name = "shadows" };

    /// <summary>From x and z of the world into the picture: scale, offset; then how dark it is.</summary>
    public Vector4 Place { get; private set; }

    /// <summary>The height in the middle of those that the picture's blue can tell.</summary>
    public float Level { get; private set; }

    /// <summary>Where grass is pressed down, and how far round that place.</summary>
    public Vector4[] Trodden { get; } = new Vector4[Treading];

    public void Draw(CameraView view, SceneDrawer scene)
    {
        Place = default;
        Array.Clear(Trodden);
        m_feet.Clear();
        m_heights.Clear();
        var target = graphics.Target(Texture); // also without ground: things read it in the middle of another picture, too late to make it
        if (!HasGround(view.Items))
            return;
        var camera = view.Camera.Node;
        var ahead = Space.Unit(new Vector3(camera.Forward.X, 0, camera.Forward.Z));
        var center = camera.Position + ahead * (Area * .42f);
        center = Vector3.Round(center * (Size / Area)) * (Area / Size); // by whole pixels, or the edges crawl when the camera moves
        Level = camera.Position.Y;
        Place = new Vector4(1 / Area, .5f - center.X / Area, .5f - center.Z / Area, Darkness);

        target.Use();
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(2, 2, Size - 4, Size - 4); // the edge stays empty, or shadows smear outwards
        Graphics.Blend(Blend.None);
        Begin(m_level);
        foreach (var item in view.Items)
        {
            if (item.Renderer is SkinnedRenderer { CastsShadow: true, Farthest: { } mesh } unit && !item.Fades && Near(unit.Node.Position, center))
                Stand(unit, mesh);
        }
        foreach (float share in s_levelShares)
        {
            for (int i = 0; i < m_feet.Count; i++)
                DrawPatch(m_level, "uModel", m_feet[i], m_heights[i] * share, scene);
        }
        Begin(m_program);
        m_drawn = 0;
        foreach (var item in view.Items)
        {
            if (item.Renderer is SkinnedRenderer { CastsShadow: true, Farthest: { } mesh } unit && !item.Fades && Near(unit.Node.Position, center))
                Draw(unit, mesh, view, scene);
        }
        Graphics.Blend(Blend.Add);
        Begin(m_near);
        for (int i = 0; i < m_feet.Count; i++)
        {
            foreach (float share in s_nearShares)
                DrawPatch(m_near, "uModel", m_feet[i], m_heights[i] * share, scene);
        }
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
        var eye = camera.Position;
        foreach (ref var feet in CollectionsMarshal.AsSpan(m_feet))
            feet -= eye;
        m_feet.Sort(static (a, b) => a.LengthSquared().CompareTo(b.LengthSquared()));
        for (int i = 0; i < Math.Min(m_feet.Count, Treading); i++)
            Trodden[i] = new Vector4(m_feet[i] + eye, Tread);
    }

    void Begin(GpuProgram program)
    {
        program.Use();
        program.Set("uSunDir", Space.Unit(Lighting.SunDirection));
        program.Set("uShadowPlace", Place);
        program.Set("uShadowLevel", Level);
    }

    void Stand(SkinnedRenderer unit, Mesh mesh)
    {
        var feet = Feet(unit.Node);
        float height = mesh.SkeletonHeight * unit.Node.Scale.Y;
        int known = m_feet.IndexOf(feet);
        if (known < 0)
        {
            m_feet.Add(feet);
            m_heights.Add(height);
        }
        else
            m_heights[known] = MathF.Max(m_heights[known], height); // the first was what somebody holds
    }

    void Draw(SkinnedRenderer unit, Mesh mesh, CameraView view, SceneDrawer scene)
    {
        var feet = Feet(unit.Node);
        m_program.Set("uFeet", feet);
        if (PictureQuality.RoundShadows)
        {
            // All parts of a figure stand in one place, in the order in which the places were found.
            if (m_drawn < m_feet.Count && m_feet[m_drawn] == feet)
                DrawPatch(m_program, "uBones", feet, m_heights[m_drawn++] * PatchShare, scene);
            return;
        }
        m_program.Set("uBones", unit.BoneRows(view.Pass));
        scene.Copy(mesh).Draw();
    }

    void DrawPatch(GpuProgram program, string place, Vector3 feet, float radius, SceneDrawer scene)
    {
        m_patchPlace[0] = new Vector4(radius, 0, 0, feet.X);
        m_patchPlace[1] = new Vector4(0, 0, 0, feet.Y);
        m_patchPlace[2] = new Vector4(0, 0, radius, feet.Z);
        program.Set("uFeet", feet);
        program.Set(place, m_patchPlace);
        scene.Copy(s_patch).Draw();
    }

    static Mesh Patch()
    {
        float turn = MathF.Tau / PatchCorners;
        return new Mesh
        {
            Name = "round shadow",
            Vertices = [.. Enumerable.Range(0, PatchCorners).Select(i => new Vector3(MathF.Cos(i * turn), 0, MathF.Sin(i * turn)))],
            Triangles = [.. Enumerable.Range(1, PatchCorners - 2).SelectMany(i => (int[])[0, i, i + 1])],
        };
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
