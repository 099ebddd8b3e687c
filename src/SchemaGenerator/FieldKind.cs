namespace Ardo.SchemaGenerator;

/// <summary>How a value is held and sent.</summary>
public enum FieldKind { Value, Enum, Text, Binary, Record, List, Map }
