namespace Ardo.SchemaGenerator;

/// <summary>The kind of a field's type, which decides how its value is stored and serialised.</summary>
public enum FieldKind { Value, Enum, Text, Binary, Record, List, Map }
