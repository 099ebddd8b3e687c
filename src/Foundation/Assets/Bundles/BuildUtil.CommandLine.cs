using System.Globalization;
using System.Reflection;

namespace Ardo.Assets;

// Parameters of the command line, and folders and files of automatic builds.
public static partial class BuildUtil
{
    /// <summary>The command line's arguments. Tests replace them.</summary>
    internal static string[] Arguments { get; set; } = Environment.GetCommandLineArgs();

    /// <summary>Returns the argument after a key, such as "7" for "--zone 7"; null without one. Ignores upper and lower case.</summary>
    public static string? GetCmdParam(string key) =>
        Array.FindIndex(Arguments, argument => argument.Equals(key, StringComparison.OrdinalIgnoreCase)) is >= 0 and var place
            ? Arguments.ElementAtOrDefault(place + 1) : null;

    public static string GetCmdParamString(string key, string defaultValue) => GetCmdParam(key) ?? defaultValue;

    public static int GetCmdParamInt(string key, int defaultValue) =>
        GetCmdParam(key) is { } value ? int.Parse(value, CultureInfo.InvariantCulture) : defaultValue;

    public static bool GetCmdParamBool(string key, bool defaultValue) =>
        GetCmdParam(key) is { } value ? value.Equals("true", StringComparison.OrdinalIgnoreCase) : defaultValue;

    public static bool HasCmdParam(string key) => GetCmdParam(key) is not null;

    /// <summary>Whether an automatic build has started the program.</summary>
    public static bool CheckBatchMode() => string.Join(' ', Arguments).Contains("-batchMode", StringComparison.Ordinal);

    /// <summary>Creates a record and sets each property from the parameter "-NAME".</summary>
    public static T ReadParam<T>()
        where T : new()
    {
        object record = new T();
        foreach (PropertyInfo property in typeof(T).GetProperties())
        {
            string key = "-" + property.Name;
            property.SetValue(record, property.PropertyType == typeof(bool) ? GetCmdParamBool(key, false)
                : property.PropertyType == typeof(int) ? GetCmdParamInt(key, 0) : GetCmdParamString(key, ""));
        }
        return (T)record;
    }

    /// <summary>Lists the properties or the fields of an object with their values, one per line.</summary>
    public static string ToString(MemberTypes memberType, object obj) => $"\n:: {obj.GetType().Name} ::\n" + string.Concat(
        from member in obj.GetType().GetMembers()
        where member.MemberType == memberType
        select $"{member.Name}:{(member is FieldInfo field ? field.GetValue(obj) : (member as PropertyInfo)?.GetValue(obj))}\n");

    /// <summary>Returns the folder for the results of automatic builds, and creates it if necessary.</summary>
    public static string GetBuildDirectory() => Directory.CreateDirectory(ROOT_PATH + "/Build").FullName;

    /// <summary>Returns the revision of the source code that an automatic build has stored; 0 without one.</summary>
    public static int ReadRevisionFile()
    {
        string file = ROOT_PATH + "/../svn_revision.txt", text = File.Exists(file) ? File.ReadAllText(file) : "";
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int revision) && text != "") Debug.Log($"[AB] ReadRevisionFile [{text}]");
        return revision;
    }

    /// <summary>Returns the number of bytes in use after a garbage collection.</summary>
    public static long MemoryCheck() => GC.GetTotalMemory(forceFullCollection: true);
}
