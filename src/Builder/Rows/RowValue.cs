/*
 * Turns a word into a boxed value of the field's type, or into null if it does not fit, such as
 * 200 for I8. TableFile then throws an error that ends with the phrase from Wanted.
 */
using System.Globalization;
using Ardo.Schema;

namespace Ardo.Builder.Rows;

/// <summary>Converts words of a table row to the values of its fields.</summary>
public static class RowValue
{
    static readonly CultureInfo s_form = CultureInfo.InvariantCulture;

    /// <summary>
    /// An enum accepts the name of a member or a number, even one that no member has, and its value
    /// is returned as an int.
    /// </summary>
    public static object? Parse(Schema.ValueType type, string text) => type.Kind switch
    {
        ValueKind.Bool => text switch { "yes" => true, "no" => false, _ => null },
        ValueKind.I8 => sbyte.TryParse(text, s_form, out sbyte v) ? v : null,
        ValueKind.I16 => short.TryParse(text, s_form, out short v) ? v : null,
        ValueKind.I32 => int.TryParse(text, s_form, out int v) ? v : null,
        ValueKind.I64 => long.TryParse(text, s_form, out long v) ? v : null,
        ValueKind.Double => double.TryParse(text, s_form, out double v) ? v : null,
        ValueKind.String => text,
        ValueKind.Enum => Enum.TryParse(type.Enum!, text, out object? v) && (Enum.IsDefined(type.Enum!, v) || int.TryParse(text, out _))
            ? Convert.ToInt32(v, s_form) : null,
        _ => null,
    };

    /// <summary>
    /// Names at most 40 members of an enum, without those that begin with an underscore.
    /// </summary>
    public static string Wanted(Schema.ValueType type) => type.Kind switch
    {
        ValueKind.Bool => "neither yes nor no",
        ValueKind.Enum => $"none of {string.Join(", ", Enum.GetNames(type.Enum!).Where(n => n[0] != '_').Take(40))}",
        _ => $"no value of type {type.Text}",
    };
}
