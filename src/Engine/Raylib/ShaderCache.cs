namespace Ardo.Engine;

/// <summary>Compiles shader programs when they are first needed, and caches them.</summary>
/// <param name="fine">Whether light is calculated per pixel.</param>
sealed class ShaderCache(bool fine)
{
    readonly Dictionary<string, GpuProgram> m_all = [];
    readonly Dictionary<(ShaderInfo, string?, int Quality), GpuProgram> m_usual = [];

    /// <summary>Returns the program for a material, or for the shader alone if there is none.</summary>
    /// <param name="extra">Further preprocessor defines, separated by spaces.</param>
    public GpuProgram Find(ShaderInfo shader, Material? material, string? extra = null)
    {
        if (material?.Switches.Count > 0)
            return Compile(shader, [.. material.Switches], extra);
        int quality = App.System<QualityState>().Changes;
        if (!m_usual.TryGetValue((shader, extra, quality), out var program))
            m_usual[(shader, extra, quality)] = program = Compile(shader, [], extra);
        return program;
    }

    GpuProgram Compile(ShaderInfo shader, string[] own, string? extra)
    {
        var switches = shader.Switches.Concat(own).ToList();
        if (extra != null)
            switches.AddRange(extra.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        if (fine)
            switches.Add("PIXEL_LIGHT");
        if (App.System<QualityState>().IsPlain(shader.Name))
            switches.AddRange(["STILL", "PLAIN"]);
        string key = $"{shader.Source} {string.Join(' ', switches)}";
        if (!m_all.TryGetValue(key, out var program))
            m_all[key] = program = CompileOrPlain(shader, switches);
        return program;
    }

    /// <summary>Compiles a program. If that fails, logs the error and returns the simple "unlit" program.</summary>
    GpuProgram CompileOrPlain(ShaderInfo shader, List<string> switches)
    {
        try
        {
            return new GpuProgram(shader.Source, switches);
        }
        catch (InvalidOperationException e) when (shader.Source != "unlit")
        {
            Log.Error(e.Message);
            return Find(ShaderTable.Find("unlit"), null);
        }
    }
}
