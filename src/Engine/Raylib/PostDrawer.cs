/*
 * Draw first lets SpreadGlow prepare a small blurred image if bloom is on, then picks the shader
 * variant for the enabled effects, sets only their values and covers the target area once. The
 * variants are compiled through the shared shader cache and kept here by a bit mask. The chosen
 * one is held in m_all, which SetGrading and SetPhoto write to, so ProgramFor must run before
 * them.
 */
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws a camera's finished image to its target, with all post-processing effects in one pass.</summary>
sealed class PostDrawer(Graphics graphics)
{
    /// <summary>Height in pixels of the small image that is blurred for bloom.</summary>
    const int GlowHeight = 128;
    const int GlowPasses = 2;

    /// <summary>
    /// The position of each name is its bit in ProgramFor, so the order here and the bits there
    /// must change together.
    /// </summary>
    static readonly string[] s_switches = ["BLOOM", "RADIAL", "CONTRAST", "GRADED", "PHOTO"];
    static readonly ShaderInfo s_shader = new("post", "post", []) { Properties = new Dictionary<string, ShaderValue>() };

    readonly GpuProgram m_bright = graphics.Programs.Find(s_shader, null, "BRIGHT");
    readonly GpuProgram m_blur = graphics.Programs.Find(s_shader, null, "BLUR");

    /// <summary>One program for each combination of effects that has been used.</summary>
    readonly GpuProgram?[] m_programs = new GpuProgram?[1 << s_switches.Length];
    /// <summary>
    /// Has no vertex buffers attached; OpenGL's core profile needs a bound vertex array even for a
    /// draw without attributes.
    /// </summary>
    readonly uint m_corners = Rlgl.LoadVertexArray();
    GpuProgram m_all = null!;
    GpuTarget? m_glow;
    GpuTarget? m_spread;

    /// <summary>
    /// Tests the same five effects as ProgramFor; an effect added there must be added here too.
    /// </summary>
    public static bool Wanted(PostEffects effects) =>
        effects.Bloom.Enabled || effects.RadialBlur.Enabled || effects.BrightnessContrast.Enabled || effects.Grading.Enabled || effects.Photo.Enabled;

    public void Draw(GpuTarget picture, PostEffects effects, GpuTarget? to, Rect area)
    {
        // These states are not restored on return, so whatever draws next must set the ones it
        // needs.
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Graphics.Blend(Blend.None);
        var bloom = effects.Bloom;
        if (bloom.Enabled)
            SpreadGlow(picture, bloom.Threshold);

        // Must come after SpreadGlow, which changes both the target and the viewport.
        Graphics.Use(to);
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        m_all = ProgramFor(effects);
        m_all.Use();
        graphics.Bind(picture.Color, 0);
        m_all.SetInt("uPicture", 0);
        if (bloom.Enabled)
        {
            graphics.Bind(m_glow!.Color, 1);
            m_all.SetInt("uGlow", 1);
            m_all.Set("uBloom", new Vector4(bloom.Tint.R, bloom.Tint.G, bloom.Tint.B, 0) * bloom.Intensity);
        }
        if (effects.RadialBlur.Enabled)
            m_all.Set("uRadial", new Vector3(effects.RadialBlur.Center, effects.RadialBlur.Amount));
        if (effects.BrightnessContrast.Enabled)
            m_all.Set("uContrast", new Vector2(effects.BrightnessContrast.Brightness, effects.BrightnessContrast.Contrast));
        if (effects.Grading.Enabled)
            SetGrading(effects.Grading);
        if (effects.Photo.Enabled)
            SetPhoto(effects.Photo);
        Cover();
    }

    GpuProgram ProgramFor(PostEffects effects)
    {
        // Bloom with grading, for example, gives 1 | 8 = 9, and bits 0 and 3 select "BLOOM
        // GRADED".
        int wanted = (effects.Bloom.Enabled ? 1 : 0) | (effects.RadialBlur.Enabled ? 2 : 0) | (effects.BrightnessContrast.Enabled ? 4 : 0)
            | (effects.Grading.Enabled ? 8 : 0) | (effects.Photo.Enabled ? 16 : 0);
        return m_programs[wanted] ??= graphics.Programs.Find(s_shader, null, string.Join(' ', s_switches.Where((_, i) => (wanted >> i & 1) == 1)));
    }

    /// <summary>
    /// A lookup texture is a row of square slices: 256 x 16 pixels give 16. A missing texture or
    /// one of another shape gives 0.
    /// </summary>
    static float Slices(Texture? lookup) => lookup != null && lookup.Width == lookup.Height * lookup.Height ? lookup.Height : 0;

    void SetGrading(ColorGrading grading)
    {
        // Texture slots 0 and 1 belong to the picture and the glow. White fills in for a missing
        // lookup, whose size is then sent as 0.
        graphics.Bind(grading.Lookup ?? Graphics.White, 2);
        graphics.Bind(grading.Before ?? Graphics.White, 3);
        m_all.SetInt("uLookup", 2);
        m_all.SetInt("uLookupBefore", 3);
        m_all.Set("uLookupSize", new Vector2(Slices(grading.Lookup), Slices(grading.Before)));
        m_all.Set("uLookupBlend", grading.Share);
        var tint = grading.Tint;
        m_all.Set("uTint", new Vector4(tint.R, tint.G, tint.B, grading.Amount));
    }

    void SetPhoto(PhotoFilter photo)
    {
        var (black, white, gamma) = photo.Film ?? (Vector3.Zero, Vector3.One, Vector3.One);
        m_all.Set("uFilmBlack", black);
        m_all.Set("uFilmWhite", white);
        m_all.Set("uFilmGamma", gamma);
        var glass = photo.Glass;
        m_all.Set("uGlass", new Vector4(glass.R, glass.G, glass.B, glass.A));
        m_all.Set("uPhoto", new Vector3(photo.Vignette, photo.Grey));
    }

    void SpreadGlow(GpuTarget picture, float threshold)
    {
        // Keeps the picture's proportions: 1920 x 1080 gives 128 * 1920 / 1080 = 227 in whole
        // numbers. The Max avoids a division by zero.
        int width = GlowHeight * picture.Width / Math.Max(picture.Height, 1);
        // The height is constant, so comparing the width is enough, and both targets are replaced
        // together to stay equally large.
        if (m_glow?.Width != width)
        {
            m_glow = new GpuTarget(width, GlowHeight, false, graphics.Trash);
            m_spread = new GpuTarget(width, GlowHeight, false, graphics.Trash);
        }
        Rlgl.Viewport(0, 0, width, GlowHeight);
        // Here only W of uBloom is set, to the threshold; the final pass uses the same name for
        // the tint.
        m_bright.Set("uBloom", new Vector4(0, 0, 0, threshold));
        Pass(m_bright, picture, m_glow);
        for (int i = 0; i < GlowPasses; i++)
        {
            // Blurs sideways into m_spread, then vertically back, so the result ends up in m_glow,
            // which Draw reads. The step grows from one pixel to two in the second round, which
            // widens the blur.
            m_blur.Set("uStep", new Vector2((i + 1f) / width, 0));
            Pass(m_blur, m_glow, m_spread!);
            m_blur.Set("uStep", new Vector2(0, (i + 1f) / GlowHeight));
            Pass(m_blur, m_spread!, m_glow);
        }
    }

    void Pass(GpuProgram program, GpuTarget from, GpuTarget to)
    {
        to.Use();
        program.Use();
        program.SetInt("uPicture", 0);
        graphics.Bind(from.Color, 0);
        Cover();
    }

    /// <summary>Draws over the whole target with the current program.</summary>
    public void Cover()
    {
        Rlgl.EnableVertexArray(m_corners);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableVertexArray();
    }
}
