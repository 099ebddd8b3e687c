using System.Globalization;
using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>Turns written values into what a field holds.</summary>
public static class RowValue
{
    private static readonly CultureInfo Form = CultureInfo.InvariantCulture;

    public static object? Parse(Schema.ValueType type, string text) => type.Kind switch
    {
        ValueKind.Bool => text switch { "yes" => true, "no" => false, _ => null },
        ValueKind.I8 => sbyte.TryParse(text, Form, out sbyte v) ? v : null,
        ValueKind.I16 => short.TryParse(text, Form, out short v) ? v : null,
        ValueKind.I32 => int.TryParse(text, Form, out int v) ? v : null,
        ValueKind.I64 => long.TryParse(text, Form, out long v) ? v : null,
        ValueKind.Double => double.TryParse(text, Form, out double v) ? v : null,
        ValueKind.String => text,
        ValueKind.Enum => Enum.TryParse(type.Enum!, text, out object? v) && (Enum.IsDefined(type.Enum!, v) || int.TryParse(text, out _)) ? Convert.ToInt32(v, Form) : null,
        _ => null,
    };

    public static string Wanted(Schema.ValueType type) => type.Kind switch
    {
        ValueKind.Bool => "neither yes nor no",
        ValueKind.Enum => $"none of {string.Join(", ", Enum.GetNames(type.Enum!).Where(n => n[0] != '_').Take(40))}",
        _ => $"no {type.Text}",
    };
}
