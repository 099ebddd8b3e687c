/*
 * Collects named values and writes them as a single JSON object. Set and Insert return the same
 * instance, so calls can be chained; getLog then hands the fields to ConvertToJson, which calls
 * itself for nested values while Join places brackets and commas and Quote escapes text. Values
 * are recognised by their exact types, so nested objects have to come from Fields, and lists from
 * Insert.
 */
using System.Globalization;
using System.Text;

namespace Ardo.Platform;

/// <summary>A report about a player's action, written as a line of JSON. The fields keep the order in which they were first set.</summary>
public sealed class VoLogBase(string typeName)
{
    readonly OrderedDictionary<string, object?> m_log = [];

    public string getTypeName() => typeName;

    /// <summary>Sets a field to a text, a number, an object made by <see cref="Fields"/>, or null.</summary>
    public VoLogBase Set(string key, object? value)
    {
        m_log[key] = value;
        return this;
    }

    /// <summary>Adds an object to a list field; creates the list for the first one.</summary>
    public VoLogBase Insert(string key, params IEnumerable<(string Key, object? Value)> item)
    {
        // A field that holds anything but such a list, null included, is overwritten by a new
        // list, so a value stored earlier with Set is lost.
        if (m_log.GetValueOrDefault(key) is not List<object?> list) m_log[key] = list = [];
        list.Add(Fields(item));
        return this;
    }

    public void getLog(StringBuilder jsonStr) => ConvertToJson(m_log, jsonStr);

    /// <summary>
    /// A repeated key throws here, whereas Set replaces the old value.
    /// </summary>
    public static OrderedDictionary<string, object?> Fields(IEnumerable<(string Key, object? Value)> fields) =>
        new(fields.Select(field => KeyValuePair.Create(field.Key, field.Value)));

    static void ConvertToJson(object? log, StringBuilder JsonStr)
    {
        switch (log)
        {
            case null:
                JsonStr.Append("null");
                break;
            case string text:
                Quote(text, JsonStr);
                break;
            case List<object?> list:
                Join('[', list, static (item, json) => ConvertToJson(item, json), ']', JsonStr);
                break;
            case OrderedDictionary<string, object?> fields:
                Join('{', fields, static (field, json) =>
                {
                    Quote(field.Key, json);
                    ConvertToJson(field.Value, json.Append(':'));
                }, '}', JsonStr);
                break;
            // Fifteen significant digits hide binary rounding: 0.1 + 0.2 is written as 0.3. The
            // invariant culture keeps the point as decimal separator.
            case double number:
                JsonStr.Append(number.ToString("G15", CultureInfo.InvariantCulture));
                break;
            // Takes the remaining values as whole numbers: true becomes 1, and an enum value
            // becomes its number. A type that can't be converted throws.
            default:
                JsonStr.Append(Convert.ToInt64(log, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture));
                break;
        }
    }

    static void Join<T>(char begin, IEnumerable<T> items, Action<T, StringBuilder> write, char end, StringBuilder json)
    {
        json.Append(begin);
        bool first = true;
        foreach (T item in items)
        {
            if (!first) json.Append(',');
            first = false;
            write(item, json);
        }
        json.Append(end);
    }

    static void Quote(string text, StringBuilder json)
    {
        json.Append('"');
        foreach (char letter in text)
            _ = letter switch
            {
                '"' or '\\' => json.Append('\\').Append(letter),
                '\b' => json.Append("\\b"),
                '\t' => json.Append("\\t"),
                '\n' => json.Append("\\n"),
                '\f' => json.Append("\\f"),
                '\r' => json.Append("\\r"),
                < ' ' => json.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}"),
                _ => json.Append(letter),
            };
        json.Append('"');
    }
}
