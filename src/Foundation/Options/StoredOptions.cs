using System.Reflection;

namespace Ardo.Options;

/// <summary>Loads and saves option records. Each property names its preference by a <see cref="PreferenceAttribute"/>.</summary>
static class StoredOptions
{
    /// <param name="owner">Suffix of the preference keys for options that belong to an account; empty for options of the whole device.</param>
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

    /// <summary>Moves options that were saved for the whole device to this account, unless the account has options of its own.</summary>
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
