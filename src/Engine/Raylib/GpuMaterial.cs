namespace Ardo.Engine;

/// <summary>A material's program, and its values in the order in which the program wants them.</summary>
sealed class GpuMaterial
{
    ShaderValue[] _values = [];
    GpuProgram? _program;
    (int Program, int Values, int Global, int Quality) _seen = (-1, -1, -1, -1);

    public ReadOnlySpan<ShaderValue> Values => _values;

    /// <summary>Reads again what has changed; gives the program to draw with.</summary>
    public GpuProgram Update(Material material, Graphics graphics, GlobalValues global, string? extra)
    {
        var now = (material.Version, material.Changes, global.Changes, App.System<QualityState>().Changes);
        if (_program != null && _seen == now)
            return _program;
        if (_program == null || _seen.Program != now.Item1 || _seen.Quality != now.Item4)
            _program = graphics.Program(material.Info, material, extra);
        _seen = now;
        var names = _program.Properties;
        if (_values.Length != names.Length)
            _values = new ShaderValue[names.Length];
        for (int i = 0; i < names.Length; i++)
            _values[i] = material.Value(names[i].Name);
        return _program;
    }
}
