namespace Ardo.SchemaGenerator;

/// <summary>A field with the names of its C# members.</summary>
public sealed class Member(RecordDefinition record, FieldDefinition field, FieldType type, int index)
{
    public FieldDefinition Field { get; } = field;
    public FieldType Type { get; } = type;
    public int Index { get; } = index;

    public string Property { get; } = PropertyName(record, field);
    public string Store => "_" + Field.Name + (Field.Name[0] == '_' ? "_" : "");
    public bool Secret => Field.Notes.ContainsKey("secret");
    public string? TextKey => Field.Notes.GetValueOrDefault("text");

    /// <summary>Whether the property returns the stored text, not the translation of <see cref="TextKey"/>.</summary>
    public bool Plain => Field.Notes.ContainsKey("plain");

    public string WhenSet => Field.Required ? "" : $"if (__isset.{RecordWriter.Escape(Field.Name)}) ";

    /// <summary>Returns the description from which the field's metadata is created at run time: ID, name, type and attributes.</summary>
    public string Describe() =>
        $"{Field.Id} {Field.Name} {Type.Schema}{(Field.Required ? " required" : "")}{(Secret ? " secret" : "")}{(TextKey is null ? "" : " text=" + TextKey)}";

    public string DefaultCode(Definition from)
    {
        string value = Field.Default!;
        if (Type.Kind != FieldKind.Enum)
            return value;
        int dot = value.LastIndexOf('.');
        return dot < 0
            ? throw new SchemaException(from.File, Field.Line, $"'{value}' is no name of {Type.Schema}")
            : Type.Code + "." + RecordWriter.Escape(value[(dot + 1)..]);
    }

    static string PropertyName(RecordDefinition record, FieldDefinition field)
    {
        string name = char.ToUpperInvariant(field.Name[0]) + field.Name[1..];
        // In C#, a member can't have the same name as its class.
        return name == record.Name ? name + "_" : name;
    }
}
