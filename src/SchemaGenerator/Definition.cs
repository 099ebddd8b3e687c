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

/// <summary>An enumeration with its names in the order of the file.</summary>
public sealed record EnumDefinition(string Namespace, string Name, List<(string Name, int Value)> Values)
{
    public string FullName => Namespace + "." + Name;
}

/// <summary>A record with its fields in the order of the file, which is the order of its text form.</summary>
public sealed record RecordDefinition(string Namespace, string Name, List<FieldDefinition> Fields, int Line)
{
    public string FullName => Namespace + "." + Name;
}

/// <summary>A field as written in the file.</summary>
public sealed record FieldDefinition(int Id, string Name, TypeName Type, bool Required, string? Default, Dictionary<string, string> Notes, int Line);

/// <summary>A type as written: a basic type, the name of an enumeration or record, or a list or map with its parts.</summary>
public sealed record TypeName(string Name, TypeName? Element = null, TypeName? Key = null);
