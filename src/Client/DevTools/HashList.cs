using System.Reflection;

namespace Ardo.DevTools;

/// <summary>Checks comma-separated tables against the classes of their rows.</summary>
public static class HashList
{
    const string BLANK_LINE = "공백 라인이 포함되어 있습니다.", UNKNOWN = "등록되지 않은 키값 ";

    static readonly List<string> listHashCSV = ["BasicSlug", "BasicWeapon", "BasicEquip"];

    /// <summary>The class of each table's rows.</summary>
    static readonly Dictionary<string, string> dictCSV = new[]
    {
        "CLT_Dialogue", "CLT_NPCData", "CLT_ObjectData", "CLT_StageInfo", "CLT_StringDB", "CMN_EnemyStatus", "CMN_HeroStatus", "CMN_ItemData",
        "CMN_ItemEnchantData", "CMN_ItemMake", "CMN_ItemPromotion", "CMN_LevelUp_CharSlug", "CMN_LevelUp_Team", "CMN_SkillOptionData", "CMN_SlugStatus",
        "CMN_SlugStatusPVP", "CMN_StageData", "CMN_StaticValueTable", "StringTermDB", "CMN_Store", "CMN_StoreProductGroup", "CMN_JewelCharge",
        "CMN_GoldCharge", "CMN_Mod_Training",
    }.ToDictionary(static name => name);

    public static IReadOnlyList<string> GetList() => listHashCSV;

    /// <summary>Returns the name of the class for a table's rows; null for an unknown table.</summary>
    public static string? GetCSVClassName(string key)
    {
        if (dictCSV.TryGetValue(key, out string? found)) return found;
        Debug.LogWarning($"<color=yellow>{key}{UNKNOWN}</color>");
        return null;
    }

    /// <summary>Converts a table with the method that has the name of its class; null if there is none.</summary>
    public static object? GetConvertClass(string key, List<string> columns, List<string> rows) =>
        GetCSVClassName(key) is { } name ? typeof(HashList).GetMethod(name, BindingFlags.Public | BindingFlags.Static)?.Invoke(null, [columns, rows]) : null;

    /// <summary>
    /// Returns the columns that don't match the properties of a class. If all match, returns a message for each empty line, or null if there is none.
    /// </summary>
    public static List<string>? checkProperties(Type type, List<string> columns, List<string> rows)
    {
        string[] properties =
        [
            .. type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
                .Where(static property => property is { CanRead: true, CanWrite: true } && !property.CustomAttributes.Any())
                .Select(static property => property.Name),
        ];
        List<string> findings = [.. columns.Where((column, i) => column != properties.ElementAtOrDefault(i))];
        if (findings.Count == 0)
            findings.AddRange(rows.Select(static row => row.Split(','))
                .Where(cells => cells.Length == columns.Count && Array.TrueForAll(cells, static cell => cell == "")).Select(static _ => BLANK_LINE));
        return findings.Count > 0 ? findings : null;
    }
}
