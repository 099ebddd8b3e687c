namespace Ardo.SchemaGenerator;

/// <summary>A record with its fields in the order of the file, which is the order of its text form.</summary>
public sealed record RecordDefinition(string Namespace, string Name, List<FieldDefinition> Fields)
{
    public string FullName => Namespace + "." + Name;
}
