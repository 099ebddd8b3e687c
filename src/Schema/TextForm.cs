/*
 * Collects a record's fields for Record.ToString, giving for example "item(id: 5, name: x)";
 * values are appended as they are, without quoting.
 */
using System.Globalization;
using System.Text;

namespace Ardo.Schema;

/// <summary>Builds the one-line text of a record.</summary>
public sealed class TextForm
{
    readonly StringBuilder m_text = new();
    bool m_any;

    internal TextForm(string name) => m_text.Append(name).Append('(');

    public void Add(string name, object? value)
    {
        if (value is not null)
            Append(name, Value(value));
    }

    /// <summary>
    /// Unlike in Add, null keeps the field's name visible, followed by nothing.
    /// </summary>
    public void AddRequired(string name, object? value) => Append(name, value is null ? "" : Value(value));

    public void AddRequired(string name, Record? value) => Append(name, value?.ToString() ?? "<null>");

    /// <summary>
    /// Shows that a secret is set, but neither its content nor its length.
    /// </summary>
    public void AddSecret(string name, string? value)
    {
        if (value is not null)
            Append(name, "***");
    }

    /// <summary>
    /// Appends the closing bracket to the shared builder, so it may be called only once.
    /// </summary>
    internal string Finish() => m_text.Append(')').ToString();

    /// <summary>
    /// The order matters: texts, byte arrays and dictionaries are also enumerable and would
    /// otherwise appear as "list".
    /// </summary>
    static string Value(object value) => value switch
    {
        string text => text,
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        byte[] => "binary",
        System.Collections.IDictionary => "map",
        System.Collections.IEnumerable => "list",
        Enum or Record or bool => value.ToString()!,
        _ => ((IFormattable)value).ToString(null, CultureInfo.InvariantCulture),
    };

    void Append(string name, string value)
    {
        if (m_any)
            m_text.Append(", ");
        m_any = true;
        m_text.Append(name).Append(": ").Append(value);
    }
}
