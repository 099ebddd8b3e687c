namespace Ardo.SchemaGenerator;

/// <summary>One definition file: a namespace with its constants, enumerations and records.</summary>
public sealed class Definition(string name, string file)
{
    public string Name { get; } = name;
    public string File { get; } = file;
    public List<(string Name, int Value)> Constants { get; } = [];
    public List<EnumDefinition> Enums { get; } = [];
    public List<RecordDefinition> Records { get; } = [];
}
