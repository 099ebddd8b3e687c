using System.ComponentModel;
using System.Reflection;
using System.Runtime.Serialization;
using Ardo.Assets;

namespace Ardo.Core;

/// <summary>Reads records from a text file in the patch folder. Each line is a record, with the fields in the order of the type's properties.</summary>
public static class CSVLoader
{
    const char Separator = ';';
    const string Extension = ".csv";
    const string END = "EOF", ROW_NUMBER = "RowNumber";

    /// <summary>Characters that stand for a separator and a line break within a field.</summary>
    const char SEPARATOR_INSIDE = '\u0255', LINE_INSIDE = '\u0254';

    /// <summary>Loads all records of a file; null if the file doesn't exist.</summary>
    /// <exception cref="FormatException">A line has too many fields, or a field doesn't match its property's type.</exception>
    public static async Task<List<T>?> Load<T>(string path)
        where T : new()
    {
        if (await LoadCSVData(path) is { } text) return Parse<T>(text);
        NativeManager.Instance.Log(typeof(T).Name, " Class Not Found File -> ", path);
        return null;
    }

    internal static List<T> Parse<T>(string text)
        where T : new()
    {
        string[][] lines = [.. text.Split('\n').Select(line => line.TrimEnd('\r').Split(Separator))];
        PropertyInfo[] properties =
            [.. typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Instance)
                .Where(one => !one.IsDefined(typeof(IgnoreDataMemberAttribute)))];
        int skipped = typeof(T).GetProperty(ROW_NUMBER) is null ? -1 : Array.IndexOf(lines[0], ROW_NUMBER);
        try
        {
            return
            [
                .. from fields in lines.Skip(1).TakeWhile(fields => fields is not [END])
                   where fields is not [var only] || !string.IsNullOrWhiteSpace(only)
                   select Read<T>(fields, properties, skipped),
            ];
        }
        catch (Exception e)
        {
            throw new FormatException("The CSV File is Invalid. See Inner Exception for more inoformation.", e);
        }
    }

    static async Task<string?> LoadCSVData(string path)
    {
        // The path comes from a table, so it must not lead outside the patch folder.
        string? file = Device.PathWithin(BuildUtil.LOCAL_PATH, path + Extension);
        NativeManager.Instance.Log("[test] LoadCSVData : , ", file, " || ", File.Exists(file));
        return File.Exists(file) ? await File.ReadAllTextAsync(file) : null;
    }

    /// <summary>Downloads a text; null if that fails.</summary>
    internal static async Task<string?> TaskWebRequestAsync(string url, CancellationToken cancellationToken)
    {
        WebAnswer answer = await Web.Get(url, progress: static part => NativeManager.Instance.Log("[test] csv progress : ", part), cancel: cancellationToken);
        if (answer.Error is null) return System.Text.Encoding.UTF8.GetString(answer.Bytes ?? []);
        NativeManager.Instance.Log("[test] www Error : ", answer.Error);
        return null;
    }

    static T Read<T>(string[] fields, PropertyInfo[] properties, int skipped)
        where T : new()
    {
        if (fields.Length > properties.Length) throw new FormatException($"{fields.Length} fields are too many for a {typeof(T).Name}.");
        object record = new T();
        for (int i = 0; i < fields.Length; i++)
            if (i != skipped && Clean(fields[i]) is { Length: > 0 } field)
                properties[i].SetValue(record, TypeDescriptor.GetConverter(properties[i].PropertyType).ConvertFromInvariantString(field));
        return (T)record;
    }

    static string Clean(string field)
    {
        field = field.Replace(SEPARATOR_INSIDE, Separator).Replace(LINE_INSIDE, '\n').Trim();
        if (field.StartsWith('"')) field = field[1..];
        return field.EndsWith('"') ? field[..^1] : field;
    }
}
