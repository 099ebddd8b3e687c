using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>
/// Draws the shadows of all characters and monsters near the camera, projected along the sunlight, into a texture that the ground's shader reads.
/// </summary>
sealed class ShadowDrawer(Graphics graphics)
{
    const int Size = 512;

    /// <summary>Side length in metres of the square in front of the camera in which there are shadows.</summary>
    const float Area = 36;

    /// <summary>Factor from the alpha value of the shadows' colour to the share of the light that they take away, which is at most 1.</summary>
    const float Darkness = 1.7f;

    /// <summary>
    /// How many characters press down the grass (those nearest to the camera), and the radius in metres of the pressed grass around their feet.
    /// </summary>
    const int MaxPressedGrass = 6;
    const float Tread = .75f;

    /// <summary>
    /// Without a graphics card only the characters nearest to the camera, up to this number, have shadows with their own shape. The others get an oval; half
    /// its width is OvalShare times the character's height.
    /// </summary>
    const int Shapes = 24;
    const float OvalShare = .13f;

    static readonly ShaderInfo s_shader = new("shadow", "shadow", []) { Properties = new Dictionary<string, ShaderValue>() };

    /// <summary>Radius of a round shadow, as a share of the character's height.</summary>
    const float PatchShare = .26f;

    /// <summary>Radii of the circles that are drawn on top of each other for the dark area right at the feet, as shares of the character's height.</summary>
    static readonly float[] s_nearShares = [.46f, .34f, .22f];

    /// <summary>
    /// The height of the ground is written into two circles per character. The first reaches LevelShare beyond the feet and the shadow's centre. The second has
    /// the radius NearLevelShare around the feet, and overwrites the first circle of a neighbour who stands higher or lower. Both are shares of the character's
    /// height.
    /// </summary>
    const float LevelShare = .5f;
    const float NearLevelShare = .6f;

    /// <summary>Below this height of the sun, shadows don't get any longer. shadow.glsl has the same value.</summary>
    const float LowestSun = .45f;

    readonly BlobShadows m_patches = new();
    readonly List<Vector3> m_feet = [];
    readonly List<float> m_heights = []; // The heights of the characters that stand at m_feet.
    readonly ConditionalWeakTable<Node, CharacterShadow> m_known = []; // The shadow of each character, by the character's root bone.
    readonly List<CharacterShadow> m_figures = [];
    readonly List<Vector3> m_farFeet = [];
    readonly List<float> m_farHeights = [], m_distances = [];
    float m_shapesEnd; // The squared distance from which characters get an oval shadow.
    readonly GpuProgram m_program = graphics.Programs.Find(s_shader, null), m_round = graphics.Programs.Find(s_shader, null, "PATCH"),
        m_near = graphics.Programs.Find(s_shader, null, "PATCH NEAR"), m_level = graphics.Programs.Find(s_shader, null, "PATCH LEVEL");

    public RenderTexture Texture { get; } = new(Size, Size, 0) { Name = "shadows" };

    /// <summary>Maps world x and z to texture coordinates: X is the scale, Y and Z the offset. W is the darkness of shadows.</summary>
    public Vector4 TextureTransform { get; private set; }

    /// <summary>World height that the middle value of the texture's blue channel stands for.</summary>
    public float Level { get; private set; }

    /// <summary>Direction towards the light that casts the shadows.</summary>
    static Vector3 Sun => SpaceMath.Normalize(Lighting.ShadowDirection is { } cast ? -cast : Lighting.SunDirection);

    /// <summary>Positions at which grass is pressed down, with the radius in W.</summary>
    public Vector4[] PressedGrass { get; } = new Vector4[MaxPressedGrass];

    public void Draw(CameraView view, SceneDrawer scene)
    {
        TextureTransform = default;
        Array.Clear(PressedGrass);
        m_feet.Clear();
        m_heights.Clear();
        // The texture must exist even if no ground is visible, since it can't be created later while another target is being drawn.
        var target = graphics.Target(Texture);
        if (!HasGround(view.Items))
            return;
        var camera = view.Camera.Node;
        var ahead = SpaceMath.Normalize(new Vector3(camera.Forward.X, 0, camera.Forward.Z));
        var center = camera.Position + ahead * (Area * .42f);
        // Moves in steps of whole pixels, otherwise the shadows' edges would flicker when the camera moves.
        center = Vector3.Round(center * (Size / Area)) * (Area / Size);
        Level = camera.Position.Y;
        TextureTransform = new Vector4(1 / Area, .5f - center.X / Area, .5f - center.Z / Area, MathF.Min(1, Lighting.ShadowColor.A * Darkness));

        target.Use();
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(2, 2, Size - 4, Size - 4); // The border stays empty, since the texture's edge pixels are repeated outside it.
        Graphics.Blend(Blend.None);
        Begin(m_level);
        foreach (var item in view.Items)
        {
            if (item.Renderer is SkinnedRenderer { CastsShadow: true, Farthest: { } mesh } unit && IsThere(item) && Near(unit.Node.Position, center))
                Stand(unit, mesh);
        }
        var sun = Sun;
        var middle = new Vector3(-sun.X, 0, -sun.Z) / (MathF.Max(sun.Y, LowestSun) * 2);
        float reach = middle.Length() + LevelShare;
        m_patches.Draw(m_level, m_feet, m_heights, new(reach, 0, 0), new(0, 0, reach), middle, scene);
        m_patches.Draw(m_level, m_feet, m_heights, NearLevelShare, scene);
        if (PictureQuality.RoundShadows)
        {
            Begin(m_round);
            m_patches.Draw(m_round, m_feet, m_heights, PatchShare, scene);
        }
        else
        {
            FindFar(camera.Position);
            Begin(m_program);
            DrawFigures(view, center, scene);
            DrawOvals(middle, scene);
        }
        Graphics.Blend(Blend.Add);
        Begin(m_near);
        foreach (float share in s_nearShares)
            m_patches.Draw(m_near, m_feet, m_heights, share, scene);
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
        var eye = camera.Position;
        foreach (ref var feet in CollectionsMarshal.AsSpan(m_feet))
            feet -= eye;
        m_feet.Sort(static (a, b) => a.LengthSquared().CompareTo(b.LengthSquared()));
        for (int i = 0; i < Math.Min(m_feet.Count, MaxPressedGrass); i++)
            PressedGrass[i] = new Vector4(m_feet[i] + eye, Tread);
    }

    void Begin(GpuProgram program)
    {
        program.Use();
        program.Set("uSunDir", Sun);
        program.Set("uShadowPlace", TextureTransform);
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
            m_heights[known] = MathF.Max(m_heights[known], height); // The part found first may be a weapon, lower than the character.
    }

    void FindFar(Vector3 eye)
    {
        m_farFeet.Clear();
        m_farHeights.Clear();
        if (graphics.PerPixelLighting || m_feet.Count <= Shapes)
            return;
        m_distances.Clear();
        foreach (var feet in m_feet)
            m_distances.Add(Vector3.DistanceSquared(feet, eye));
        m_distances.Sort();
        m_shapesEnd = m_distances[Shapes];
        for (int i = 0; i < m_feet.Count; i++)
        {
            if (Vector3.DistanceSquared(m_feet[i], eye) < m_shapesEnd)
                continue;
            m_farFeet.Add(m_feet[i]);
            m_farHeights.Add(m_heights[i]);
        }
    }

    /// <param name="middle">Centre of the shadow, relative to the feet, for a character of height 1.</param>
    void DrawOvals(Vector3 middle, SceneDrawer scene)
    {
        if (m_farFeet.Count == 0)
            return;
        Begin(m_round);
        var ahead = middle == default ? Vector3.UnitX : Vector3.Normalize(middle);
        m_patches.Draw(m_round, m_farFeet, m_farHeights, middle + ahead * OvalShare, new Vector3(-ahead.Z, 0, ahead.X) * OvalShare, middle, scene);
    }

    void DrawFigures(CameraView view, Vector3 center, SceneDrawer scene)
    {
        var eye = view.Camera.Node.Position;
        foreach (var item in view.Items)
        {
            if (item.Renderer is SkinnedRenderer { CastsShadow: true, Farthest: { } mesh } part && IsThere(item) && Near(part.Node.Position, center)
                && (m_farFeet.Count == 0 || Vector3.DistanceSquared(Feet(part.Node), eye) < m_shapesEnd))
                Gather(part, mesh, view, scene);
        }
        foreach (var figure in m_figures)
        {
            var unit = figure.Unit!;
            DrawShape(unit, figure.Finish(), view, scene);
        }
        m_figures.Clear();
    }

    /// <summary>Adds a part to its character's shadow. A part with its own bones is drawn at once.</summary>
    void Gather(SkinnedRenderer part, Mesh mesh, CameraView view, SceneDrawer scene)
    {
        var figure = m_known.GetOrCreateValue(part.Bones is [{ } leader, ..] ? leader : part.Node);
        if (figure.Unit is null)
            m_figures.Add(figure);
        if (!figure.Take(part, mesh))
            DrawShape(part, mesh, view, scene);
    }

    void DrawShape(SkinnedRenderer unit, Mesh mesh, CameraView view, SceneDrawer scene)
    {
        m_program.Set("uFeet", Feet(unit.Node));
        m_program.Set("uBones", unit.BoneRows(view.Pass));
        scene.Copy(mesh).Draw();
    }

    /// <summary>
    /// Returns the position of the topmost animated model above a part: the character that holds the weapon, or the vehicle that carries the rider.
    /// </summary>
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

    /// <summary>Whether the object casts a shadow: not while it fades, nor when a dead monster has half dissolved.</summary>
    static bool IsThere(in DrawItem item) => !item.Fades && item.Material.Number("_Cutoff", 0) < .5f;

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
