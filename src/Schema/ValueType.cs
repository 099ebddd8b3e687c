namespace Ardo.Schema;

/// <summary>
/// The type of a field or element. <see cref="Text"/> is the type as written in the definition files, such as "i32" or "list&lt;ardo_define.ItemInfo&gt;".
/// </summary>
public sealed class ValueType
{
    internal ValueType(string text)
    {
        Text = text;
        int open = text.IndexOf('<');
        if (open < 0)
        {
            Kind = text switch
            {
                "bool" => ValueKind.Bool,
                "i8" => ValueKind.I8,
                "i16" => ValueKind.I16,
                "i32" => ValueKind.I32,
                "i64" => ValueKind.I64,
                "double" => ValueKind.Double,
                "string" => ValueKind.String,
                "binary" => ValueKind.Binary,
                _ => Enums.Find(text) is null ? ValueKind.Record : ValueKind.Enum,
            };
            return;
        }
        Kind = text.StartsWith("list", StringComparison.Ordinal) ? ValueKind.List : ValueKind.Map;
        string inner = text[(open + 1)..^1];
        int comma = Kind == ValueKind.Map ? inner.IndexOf(',') : -1;
        if (comma > 0)
            Key = new(inner[..comma]);
        Element = new(inner[(comma + 1)..]);
    }

    public string Text { get; }

    public ValueKind Kind { get; }

    /// <summary>The type of the values in a list or map; null for other types.</summary>
    public ValueType? Element { get; }

    /// <summary>The type of the keys in a map; null for other types.</summary>
    public ValueType? Key { get; }

    /// <summary>The C# enumeration; null for other types.</summary>
    public Type? Enum => Kind == ValueKind.Enum ? Enums.Find(Text) : null;

    public RecordType? Record => Kind == ValueKind.Record ? Records.Find(Text) : null;

    public override string ToString() => Text;
}
