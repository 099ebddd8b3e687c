namespace Ardo.Engine;

/// <summary>The shader program of a material, and the material's values in the order of the program's properties.</summary>
sealed class GpuMaterial
{
    ShaderValue[] m_values = [];
    GpuProgram? m_program;
    (int Program, int Values, int Global, int Quality) m_seen = (-1, -1, -1, -1);

    /// <summary>Whether the program can discard pixels. That makes drawing slower, so it is only compiled in for materials that need it.</summary>
    bool m_dissolves;

    public ReadOnlySpan<ShaderValue> Values => m_values;

    /// <summary>Updates program and values if anything has changed, and returns the program.</summary>
    public GpuProgram Update(Material material, Graphics graphics, GlobalShaderValues global, string? extra)
    {
        var now = (material.Version, material.Changes, global.Changes, App.System<QualityState>().Changes);
        if (m_program != null && m_seen == now)
            return m_program;
        bool dissolves = material.Number("_Cutoff", 0) > 0 || material.Number("_Alpha", 1) < 1 || material.Value("_ClipParams").Numbers.W > 0;
        if (m_program == null || m_seen.Program != now.Item1 || m_seen.Quality != now.Item4 || m_dissolves != dissolves)
            m_program = graphics.Programs.Find(material.Info, material, dissolves ? extra + " CUTOFF" : extra);
        (m_seen, m_dissolves) = (now, dissolves);
        var names = m_program.Properties;
        if (m_values.Length != names.Length)
            m_values = new ShaderValue[names.Length];
        for (int i = 0; i < names.Length; i++)
            m_values[i] = material.Value(names[i].Name);
        return m_program;
    }
}
