namespace Ardo.SchemaGenerator;

/// <summary>A type as written: a basic type, the name of an enumeration or record, or a list or map with its parts.</summary>
public sealed record TypeName(string Name, TypeName? Element = null, TypeName? Key = null);
