namespace Ardo.SchemaGenerator;

/// <summary>
/// A resolved type: its C# name, its serialised type, the name that the methods for reading and writing it contain, and its name in the schema.
/// </summary>
public sealed record FieldType(string Code, string Wire, string Carrier, string Schema, FieldKind Kind, FieldType? Element = null, FieldType? Key = null);
