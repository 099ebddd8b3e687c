namespace Ardo.SchemaGenerator;

/// <summary>A resolved type: its C# name, its wire type, the reader and writer that carry it, and its name in the schema.</summary>
public sealed record FieldType(string Code, string Wire, string Carrier, string Schema, FieldKind Kind, FieldType? Element = null, FieldType? Key = null);
