/*
 * Indexes the enumerations and records of all definitions by full name, then resolves parsed type
 * names to their C# and serialised forms. The constructor fills both indexes before Resolve can
 * run, so a type may be used before the place where it is defined. Resolve calls itself for the
 * parts of lists and maps.
 */
namespace Ardo.SchemaGenerator;

/// <summary>All definitions together. Resolves type names that are used in one file and defined in another.</summary>
public sealed class Schema
{
    readonly Dictionary<string, EnumDefinition> m_enums = [];
    readonly Dictionary<string, RecordDefinition> m_records = [];

    public Schema(IReadOnlyList<Definition> definitions)
    {
        Definitions = definitions;
        foreach (Definition definition in definitions)
        {
            // Add throws on a full name that is already present, so each may occur only once among
            // the enumerations, and likewise among the records.
            foreach (EnumDefinition item in definition.Enums)
                m_enums.Add(item.FullName, item);
            foreach (RecordDefinition item in definition.Records)
                m_records.Add(item.FullName, item);
        }
    }

    public IReadOnlyList<Definition> Definitions { get; }

    /// <summary>Returns the C# type and the serialised type for a type name in a file of this namespace.</summary>
    public FieldType Resolve(TypeName type, Definition from, int line)
    {
        switch (type.Name)
        {
            case "bool": return new("bool", "Bool", "Bool", "bool", FieldKind.Value);
            case "i8": return new("sbyte", "Byte", "Byte", "i8", FieldKind.Value);
            case "i16": return new("short", "I16", "I16", "i16", FieldKind.Value);
            case "i32": return new("int", "I32", "I32", "i32", FieldKind.Value);
            case "i64": return new("long", "I64", "I64", "i64", FieldKind.Value);
            case "double": return new("double", "Double", "Double", "double", FieldKind.Value);
            case "string": return new("string", "String", "String", "string", FieldKind.Text);
            // Binary shares its serialised type with string; only the carrier tells the two apart.
            case "binary": return new("byte[]", "String", "Binary", "binary", FieldKind.Binary);
            case "list":
                FieldType element = Resolve(type.Element!, from, line);
                return new($"List<{element.Code}>", "List", "", $"list<{element.Schema}>", FieldKind.List, element);
            case "map":
                FieldType key = Resolve(type.Key!, from, line), value = Resolve(type.Element!, from, line);
                // The schema name has no space after the comma, because ValueType splits there
                // without trimming. In ardo_define, map<i32,ItemInfo> becomes
                // map<i32,ardo_define.ItemInfo>.
                return new($"Dictionary<{key.Code}, {value.Code}>", "Map", "", $"map<{key.Schema},{value.Schema}>", FieldKind.Map, value, key);
        }
        // A name without a dot is looked up only in the namespace of the file that uses it.
        string name = type.Name.Contains('.', StringComparison.Ordinal) ? type.Name : from.Name + "." + type.Name;
        if (m_enums.ContainsKey(name))
            return new("global::" + name, "I32", "I32", name, FieldKind.Enum);
        if (m_records.ContainsKey(name))
            return new("global::" + name, "Struct", "", name, FieldKind.Record);
        throw new SchemaException(from.File, line, $"unknown type '{type.Name}'");
    }
}
