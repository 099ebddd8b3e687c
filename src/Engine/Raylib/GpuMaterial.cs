namespace Ardo.Engine;

/// <summary>A material's program, and its values in the order in which the program wants them.</summary>
sealed class GpuMaterial
{
    ShaderValue[] _values = [];
    GpuProgram? _program;
    (int Program, int Values, int Global, int Quality) _seen = (-1, -1, -1, -1);

    /// <summary>Leaving out pixels costs time, so only those pay who do it.</summary>
    bool _dissolves;

    public ReadOnlySpan<ShaderValue> Values => _values;

    /// <summary>Reads again what has changed; gives the program to draw with.</summary>
    public GpuProgram Update(Material material, Graphics graphics, GlobalValues global, string? extra)
    {
        var now = (material.Version, material.Changes, global.Changes, App.System<QualityState>().Changes);
        if (_program != null && _seen == now)
            return _program;
        bool dissolves = material.Number("_Cutoff", 0) > 0 || material.Number("_Alpha", 1) < 1 || material.Value("_ClipParams").Numbers.W > 0;
        if (_program == null || _seen.Program != now.Item1 || _seen.Quality != now.Item4 || _dissolves != dissolves)
            _program = graphics.Programs.Find(material.Info, material, dissolves ? extra + " CUTOFF" : extra);
        (_seen, _dissolves) = (now, dissolves);
        var names = _program.Properties;
        if (_values.Length != names.Length)
            _values = new ShaderValue[names.Length];
        for (int i = 0; i < names.Length; i++)
            _values[i] = material.Value(names[i].Name);
        return _program;
    }
}
