namespace Ardo.Schema;

/// <summary>The kinds of values that a field can hold.</summary>
public enum ValueKind { Bool, I8, I16, I32, I64, Double, String, Binary, Enum, Record, List, Map }
