using System.Reflection;

namespace Ardo.Options;

/// <summary>Reads and writes records of options; each of their properties names its preference.</summary>
static class StoredOptions
{
    /// <param name="owner">Follows the names of what belongs to somebody.</param>
    public static T Load<T>(string owner = "")
        where T : class, new()
    {
        T options = new();
        foreach ((PropertyInfo option, PreferenceAttribute kept) in Of<T>())
        {
            int value = Preferences.GetInt(kept.Key + owner, kept.Fallback);
            if (!kept.Allows(value)) value = kept.Fallback;
            Type type = option.PropertyType;
            if (type == typeof(bool)) option.SetValue(options, value == (kept.Inverse ? 0 : 1));
            else option.SetValue(options, type.IsEnum ? Enum.ToObject(type, value) : value);
        }
        return options;
    }

    public static void Save<T>(T options, string owner = "")
        where T : class
    {
        foreach ((PropertyInfo option, PreferenceAttribute kept) in Of<T>())
        {
            int value = Convert.ToInt32(option.GetValue(options));
            Preferences.Set(kept.Key + owner, kept.Inverse ? 1 - value : value);
        }

        Preferences.Save();
    }

    /// <summary>What was kept for all who play here goes to the first one who comes.</summary>
    public static void HandOver<T>(string owner)
        where T : class
    {
        foreach ((_, PreferenceAttribute kept) in Of<T>())
        {
            if (!Preferences.Has(kept.Key) || Preferences.Has(kept.Key + owner)) continue;
            Preferences.Set(kept.Key + owner, Preferences.GetInt(kept.Key));
            Preferences.Delete(kept.Key);
        }
    }

    static IEnumerable<(PropertyInfo Option, PreferenceAttribute Kept)> Of<T>() =>
        typeof(T).GetProperties()
            .Select(option => (option, option.GetCustomAttribute<PreferenceAttribute>()))
            .Where(pair => pair.Item2 is not null)!;
}
