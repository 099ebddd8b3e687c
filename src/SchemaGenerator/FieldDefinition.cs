namespace Ardo.SchemaGenerator;

/// <summary>A field as it is written in the definition file.</summary>
public sealed record FieldDefinition(int Id, string Name, TypeName Type, bool Required, string? Default, Dictionary<string, string> Notes, int Line);
