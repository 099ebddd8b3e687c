/*
 * Builds a shader program from an embedded source file and sets its uniforms. The constructor
 * compiles the same text once per stage, links both, and lists the uniforms that materials may
 * set. The setters look up a location, skip uniforms that the program lacks, and make the program
 * current before they write, since OpenGL writes to the current program. Which program is current
 * is remembered in a static field that all instances share, so Forget is needed after other code
 * has switched programs.
 */
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>A compiled shader program: a source file with a set of preprocessor defines.</summary>
sealed unsafe partial class GpuProgram
{
    const int FragmentShader = 0x8B30;
    const int VertexShader = 0x8B31;
    static uint s_used;

    readonly uint m_id;
    readonly Dictionary<string, int> m_locations = [];

    /// <summary>First texture slot for materials. The slots below are for the light map, the ground's paint, the shadows and the reflected sky.</summary>
    const int FirstPropertySlot = 4;

    public GpuProgram(string source, IEnumerable<string> switches)
    {
        var defines = string.Concat(switches.Select(name => $"#define {name}\n"));
        // The defines come first, so that the switches affect the common part as well as the
        // source itself.
        var body = defines + Read("common") + Read(source);
        // The version has to be the first line of a shader. VERTEX and FRAGMENT select the part of
        // the text that belongs to each stage.
        uint vertex = Compile("#version 330\n#define VERTEX\n" + body, VertexShader);
        uint fragment = Compile("#version 330\n#define FRAGMENT\n" + body, FragmentShader);
        m_id = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        // Also runs after a failure, so a stage that did compile is not left behind when the
        // constructor throws.
        Gl.DeleteShader(m_id, vertex);
        Gl.DeleteShader(m_id, fragment);
        if (m_id == 0)
            throw new InvalidOperationException($"The shader \"{source}\" with [{string.Join(' ', switches)}] does not compile.");
        Properties = FindProperties(body);
    }

    /// <summary>The uniforms that materials set.</summary>
    public GpuProperty[] Properties { get; }

    /// <summary>The number of the pass for which light and camera were last set.</summary>
    public int Pass { get; set; }

    /// <summary>Makes this the current program.</summary>
    public void Use()
    {
        if (s_used == m_id)
            return;
        s_used = m_id;
        Rlgl.EnableShader(m_id);
    }

    /// <summary>Must be called after code that may have changed the current shader program.</summary>
    public static void Forget() => s_used = 0;

    /// <summary>
    /// Returns -1 if the program has no such uniform. That answer is stored too, so the driver is
    /// asked once per name.
    /// </summary>
    public int Location(string name)
    {
        ref int location = ref CollectionsMarshal.GetValueRefOrAddDefault(m_locations, name, out bool known);
        if (!known)
        {
            fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
                location = Rlgl.GetLocationUniform(m_id, (sbyte*)text);
        }
        return location;
    }

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);

    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);

    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);

    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public void Set(string name, in Matrix4x4 value)
    {
        int location = Location(name);
        if (location < 0)
            return;
        Use();
        // System.Numerics keeps the translation in the fourth row, raylib in the fourth column;
        // hence the transposition.
        Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value));
    }

    /// <summary>Sets an integer uniform. For a sampler the value is the texture's slot.</summary>
    public void SetInt(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);

    void Set(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        // Looked up before Use, so an absent uniform doesn't cause a switch of programs.
        int location = Location(name);
        if (location < 0)
            return;
        Use();
        Rlgl.SetUniform(location, value, (int)type, count);
    }

    /// <summary>
    /// Skips a value that the program already has. Last starts as null, so the first value is
    /// written in any case. Meant for sizes 1 to 4, not for textures, whose size is 0.
    /// </summary>
    public void Set(GpuProperty property, Vector4 value)
    {
        if (property.Last == value)
            return;
        property.Last = value;
        Use();
        // The types for one to four floats follow one another, so size 3 gives Float + 2, which is
        // Vec3.
        Rlgl.SetUniform(property.Location, &value, (int)ShaderUniformDataType.Float + property.Size - 1, 1);
    }

    /// <summary>Finds the uniforms that materials set: their names begin with an underscore.</summary>
    GpuProperty[] FindProperties(string text)
    {
        var result = new List<GpuProperty>();
        int slot = FirstPropertySlot;
        foreach (Match line in Declaration().Matches(text))
        {
            string type = line.Groups[1].Value;
            foreach (string name in line.Groups[2].Value.Split(',', StringSplitOptions.TrimEntries))
            {
                // A declared uniform may still be missing from the linked program, for example if
                // nothing uses it. It then has location -1 and is left out.
                int location = name.StartsWith('_') ? Location(name) : -1;
                if (location < 0)
                    continue;
                bool texture = type.StartsWith("sampler");
                // The size is the last digit of the type: "vec3" gives 3.
                result.Add(new GpuProperty(name, location, texture ? 0 : type == "float" ? 1 : type[^1] - '0', slot));
                // A program keeps its uniform values, so setting the slot once is enough. The
                // first texture gets slot 4, the next one 5.
                if (texture)
                    SetInt(name, slot++);
            }
        }
        return [.. result];
    }

    /// <summary>
    /// One declaration may name several uniforms, separated by commas. Arrays don't match, because
    /// of their bracket, nor do indented lines.
    /// </summary>
    [GeneratedRegex(@"^uniform (\w+) ([^;\[]+);", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    static uint Compile(string text, int kind)
    {
        // The library expects C text, which ends with a zero byte.
        fixed (byte* first = Encoding.ASCII.GetBytes(text + '\0'))
            return Rlgl.CompileShader((sbyte*)first, kind);
    }

    static string Read(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"shader/{name}.glsl")
            ?? throw new FileNotFoundException($"There is no shader source \"{name}\".");
        return new StreamReader(stream).ReadToEnd();
    }
}
