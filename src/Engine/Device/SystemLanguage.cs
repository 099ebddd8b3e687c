using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>
/// Determines the system's language as one of the game's language numbers. It asks the system directly, since the program runs with the invariant culture.
/// </summary>
static partial class SystemLanguage
{
    const int English = 10, Unknown = 42;

    public static int Find()
    {
        string name = OperatingSystem.IsWindows() ? WindowsName()
            : new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => value is { Length: > 0 }) ?? "";
        return Of(name);
    }

    public static int Of(string locale) => locale.Split('_', '-', '.')[0].ToLowerInvariant() switch
    {
        "en" or "" or "c" or "posix" => English,
        "id" or "in" => 20,
        "ko" => 23,
        "th" => 36,
        "vi" => 39,
        _ => Unknown,
    };

    static string WindowsName()
    {
        char[] name = new char[85];
        return GetUserDefaultLocaleName(name, name.Length) > 0 ? new string(name).TrimEnd('\0') : "";
    }

    [LibraryImport("kernel32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int GetUserDefaultLocaleName([Out] char[] name, int size);
}
