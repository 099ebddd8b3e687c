namespace Ardo.Engine;

/// <summary>Small values that stay between runs. Nothing secret belongs here.</summary>
public static class Preferences
{
    static PreferenceStore Store => App.System<PreferenceStore>();

    public static int GetInt(string key, int fallback = 0) => Store.Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Store.Get(key, fallback);

    public static string GetString(string key, string fallback = "") => Store.Get(key, fallback);

    public static void Set(string key, int value) => Store.Set(key, value);

    public static void Set(string key, float value) => Store.Set(key, float.IsFinite(value) ? value : 0);

    public static void Set(string key, string value) => Store.Set(key, value);

    /// <summary>Writes a value even if it is what this game has said last: another one on this machine may have said something else since.</summary>
    public static void Renew(string key) => Store.Renew(key);

    public static bool Has(string key) => Store.Has(key);

    public static void Delete(string key) => Store.Delete(key);

    /// <summary>Writes changes now instead of at the end of the frame.</summary>
    public static void Save() => Store.Save();
}
