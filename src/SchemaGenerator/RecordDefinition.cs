namespace Ardo.SchemaGenerator;

/// <summary>A record with its fields in the order of the file. The record's text form shows them in the same order.</summary>
public sealed record RecordDefinition(string Namespace, string Name, List<FieldDefinition> Fields)
{
    public string FullName => Namespace + "." + Name;
}
