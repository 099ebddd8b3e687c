namespace Ardo.SchemaGenerator;

/// <summary>
/// A resolved type. Code: its C# name. Wire: its serialised type. Carrier: the end of the names of the methods that read and write it; empty for records, lists
/// and maps. Schema: its name in the definition files.
/// </summary>
public sealed record FieldType(string Code, string Wire, string Carrier, string Schema, FieldKind Kind, FieldType? Element = null, FieldType? Key = null);
