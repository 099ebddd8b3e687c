/*
 * Carries player options between SystemOption and a JSON file in the device's data folder. Save
 * builds a dictionary in memory and writes it as one text; Load walks through the entries of that
 * text and hands each value to the matching setter. Both go by the numbers of Field and the type
 * names tf, dbl and i32, so a change to a key or type in one needs the same change in the other.
 */
using System.Text.Json;
using Ardo.Assets;
using Ardo.Data;

namespace Ardo.Options;

/// <summary>
/// Saves some options in a JSON file and loads them again. Each value is stored under its field number and the name of its type, such as {"1":{"tf":1}} for a
/// boolean in field 1.
/// </summary>
public static class OptionHelper
{
    const string FILE_PATH = "/option/game_option.json";

    /// <summary>
    /// The numbers are the keys in files already saved, so a changed or reused number would make
    /// Load assign an old value to another option.
    /// </summary>
    enum Field
    {
        ShowMovie = 1,
        UseJoystick = 2,
        SystemVolume = 3,
        BgmVolume = 4,
        ShowName = 5,
        UseEffect = 6,
        UseShadow = 7,
        UseSoundEffect = 8,
    }

    static SystemOption Options => DataManager.Instance.Access<SystemOption>();

    public static string GetPath() => Device.DataFolder + FILE_PATH;

    public static void Save()
    {
        SystemOption options = Options;
        Dictionary<string, Dictionary<string, object>> record = new()
        {
            [Key(Field.ShowMovie)] = Bool(options.IsShowMovie),
            [Key(Field.UseJoystick)] = Bool(options.IsUseJoyStick),
            [Key(Field.SystemVolume)] = new() { ["dbl"] = options.GetAudioVolume(OptionDevice.eSOUND_TYPE.eMaster) },
            [Key(Field.BgmVolume)] = new() { ["dbl"] = options.GetAudioVolume(OptionDevice.eSOUND_TYPE.eBgm) },
            [Key(Field.UseShadow)] = new() { ["i32"] = (int)options.UseShadow },
            [Key(Field.UseSoundEffect)] = Bool(options.IsUseSoundEffect),
        };
        BuildUtil.WriteToFile(GetPath(), JsonSerializer.Serialize(record));
    }

    /// <summary>Does nothing if there is no file. Unknown fields are skipped; a known one with another type gets its default.</summary>
    public static void Load()
    {
        if (!File.Exists(GetPath())) return;
        using JsonDocument record = JsonDocument.Parse(File.ReadAllText(GetPath()));
        SystemOption options = Options;
        foreach (JsonProperty field in record.RootElement.EnumerateObject())
        {
            // The fallback is JSON text, so that a default passes through the same GetInt32 or
            // GetSingle as a stored value. For {"3":{"i32":0}} there is no dbl, so the master
            // volume becomes 1.
            JsonElement Value(string type, string fallback) =>
                field.Value.TryGetProperty(type, out JsonElement found) ? found : JsonDocument.Parse(fallback).RootElement;
            // TryParse turns the text 1 into ShowMovie. It also accepts undefined numbers such as
            // 99, which match no case; other text that is no field name gives 0, which no field
            // uses.
            switch (Enum.TryParse(field.Name, out Field known) ? known : 0)
            {
                case Field.ShowMovie: options.SetShowMovie(Value("tf", "1").GetInt32() != 0); break;
                case Field.UseJoystick: options.SetUseJoyStick(Value("tf", "0").GetInt32() != 0); break;
                case Field.SystemVolume: options.SetVolume(OptionDevice.eSOUND_TYPE.eMaster, Value("dbl", "1").GetSingle()); break;
                case Field.BgmVolume: options.SetVolume(OptionDevice.eSOUND_TYPE.eBgm, Value("dbl", "1").GetSingle()); break;
                // Copies the present graphic state with one member replaced, so the other graphic
                // settings are passed on as they are.
                case Field.ShowName: Draw(options.GraphicOptionState with { ShowName = (OPTION_STATE)Value("i32", "2").GetInt32() }); break;
                case Field.UseEffect: Draw(options.GraphicOptionState with { SelectAllEffectState = (OPTION_STATE)Value("i32", "2").GetInt32() }); break;
                case Field.UseShadow: Draw(options.GraphicOptionState with { SelectShadowState = (OPTION_STATE)Value("i32", "2").GetInt32() }); break;
                case Field.UseSoundEffect: options.SetUseSoundEffect(Value("tf", "1").GetInt32() != 0); break;
            }
        }

        void Draw(GraphicOption changed) => options.SetGraphicOption(changed);
    }

    static string Key(Field field) => $"{(int)field}";

    /// <summary>
    /// Uses 1 and 0 because Load reads tf with GetInt32, which throws on a JSON true or false.
    /// </summary>
    static Dictionary<string, object> Bool(bool value) => new() { ["tf"] = value ? 1 : 0 };
}
