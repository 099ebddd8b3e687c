namespace Ardo.Engine;

/// <summary>A material's program, and its values in the order in which the program wants them.</summary>
sealed class GpuMaterial
{
    ShaderValue[] m_values = [];
    GpuProgram? m_program;
    (int Program, int Values, int Global, int Quality) m_seen = (-1, -1, -1, -1);

    /// <summary>Leaving out pixels costs time, so only those pay who do it.</summary>
    bool m_dissolves;

    public ReadOnlySpan<ShaderValue> Values => m_values;

    /// <summary>Reads again what has changed; gives the program to draw with.</summary>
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
