using System.Globalization;
using System.Reflection;
using Ardo.Assets;

namespace Ardo.Core;

/// <summary>Reads records from a text of the patch: a line each, a field for each property in their order.</summary>
public static class CSVLoader
{
    const char Separator = ';';
    const string Extension = ".csv";
    const string END = "EOF";

    /// <summary>Stand in fields for what would cut them.</summary>
    const char SEPARATOR_INSIDE = '\u0255', LINE_INSIDE = '\u0254';

    /// <summary>Nothing for a file that does not exist.</summary>
    public static async Task<List<T>?> Load<T>(string path)
        where T : new()
    {
        string file = BuildUtil.LOCAL_PATH + path + Extension;
        return File.Exists(file) ? Parse<T>(await File.ReadAllTextAsync(file)) : null;
    }

    internal static List<T> Parse<T>(string text)
        where T : new()
    {
        PropertyInfo[] properties = typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance);
        List<T> records = [];
        foreach (string line in text.Split('\n').Skip(1).Select(line => line.Trim('\r')).Where(line => !string.IsNullOrWhiteSpace(line)))
        {
            string[] fields = line.Split(Separator);
            if (fields is [END]) break;
            object record = new T();
            foreach ((PropertyInfo property, string field) in properties.Zip(fields.Select(Clean)))
                if (field != "") property.SetValue(record, Convert.ChangeType(field, property.PropertyType, CultureInfo.InvariantCulture));
            records.Add((T)record);
        }
        return records;
    }

    static string Clean(string field)
    {
        field = field.Replace(SEPARATOR_INSIDE, Separator).Replace(LINE_INSIDE, '\n').Trim();
        if (field.StartsWith('"')) field = field[1..];
        return field.EndsWith('"') ? field[..^1] : field;
    }
}
