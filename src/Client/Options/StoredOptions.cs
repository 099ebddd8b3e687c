/*
 * Copies options between objects and Preferences through reflection. Load and Save walk the
 * properties that Of finds with a PreferenceAttribute and skip the others; values are stored as
 * ints under the attribute's key.
 */
using System.Reflection;

namespace Ardo.Options;

/// <summary>Reads and writes records of options; each of their properties names its preference.</summary>
static class StoredOptions
{
    public static T Load<T>()
        where T : class, new()
    {
        T options = new();
        foreach ((PropertyInfo option, PreferenceAttribute kept) in Of<T>())
        {
            int value = Preferences.GetInt(kept.Key, kept.Fallback);
            // Only 1 loads as true, so a stored 2 gives false.
            option.SetValue(options, option.PropertyType == typeof(bool) ? value == 1 : option.PropertyType.IsEnum ? Enum.ToObject(option.PropertyType, value) : value);
        }
        return options;
    }

    public static void Save<T>(T options)
        where T : class
    {
        foreach ((PropertyInfo option, PreferenceAttribute kept) in Of<T>()) Preferences.Set(kept.Key, Convert.ToInt32(option.GetValue(options)));
        // Called once, after the loop has set the values.
        Preferences.Save();
    }

    static IEnumerable<(PropertyInfo Option, PreferenceAttribute Kept)> Of<T>() =>
        typeof(T).GetProperties().Select(option => (option, option.GetCustomAttribute<PreferenceAttribute>())).Where(pair => pair.Item2 is not null)!;
}
