namespace Ardo.Engine;

/// <summary>Settings that are kept between runs. They are stored as plain text, so never put secrets here.</summary>
public static class Preferences
{
    static PreferenceStore Store => App.System<PreferenceStore>();

    public static int GetInt(string key, int fallback = 0) => Store.Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Store.Get(key, fallback);

    public static string GetString(string key, string fallback = "") => Store.Get(key, fallback);

    public static void Set(string key, int value) => Store.Set(key, value);

    /// <param name="canWait">
    /// Whether the value is only saved with the next other change, or when the game ends. For values that change often, since each save writes the whole file.
    /// </param>
    public static void Set(string key, float value, bool canWait = false) => Store.Set(key, float.IsFinite(value) ? value : 0, canWait);

    public static void Set(string key, string value) => Store.Set(key, value);

    /// <summary>Writes a value again although it hasn't changed here, since another instance of the game on this machine may have overwritten it.</summary>
    public static void Renew(string key) => Store.Renew(key);

    public static bool Has(string key) => Store.Has(key);

    public static void Delete(string key) => Store.Delete(key);

    /// <summary>Starts to save changes now instead of at the end of the frame.</summary>
    public static void Save() => Store.Save();
}
