using System.Globalization;
using System.Text;
using ability_meta;
using ardo_define;
using statdefine_meta;

namespace Ardo.Data;

/// <summary>Names, formats and display order of the stats.</summary>
public sealed class Stat : IData
{
    /// <summary>The number of stat columns in a row of the ability table.</summary>
    public const int ABILITY_STAT_COUNT = 10;

    readonly Dictionary<StatType_e, string> m_dicStatTypeName = [];
    readonly Dictionary<StatType_e, Add_Sign_e> m_dicNotationTypes = [];
    readonly Dictionary<StatType_e, int> m_dicStatOrder = [];

    public void Initialize() => CompositionStatInfo();

    public string GetStatName(StatType_e eType) => eType == 0 ? "" : m_dicStatTypeName.GetValueOrDefault(eType, "");

    public Add_Sign_e GetStatNotationType(StatType_e eType) => m_dicNotationTypes.GetValueOrDefault(eType);

    /// <summary>Returns the line in which the stat is shown; -1 for a stat that isn't listed.</summary>
    public int GetStatOrder(StatType_e eType) => m_dicStatOrder.GetValueOrDefault(eType, -1);

    /// <summary>Formats a stat's value. Percent values are stored in hundredths of a percent, WholePercent values in whole percents.</summary>
    public static string GetStatValueString(Add_Sign_e eNotation, long nValue) => eNotation switch
    {
        Add_Sign_e.Percent => $"{nValue * 0.01f:F2}%",
        Add_Sign_e.WholePercent => $"{UiFormat.Number(nValue)}%",
        _ => UiFormat.Number(nValue),
    };

    /// <summary>Appends the stat's name to one text and its value to another, each followed by a line break.</summary>
    public void SetStatStringAppendLine(StatType_e eType, int nValue, StringBuilder sbName, StringBuilder sbValue)
    {
        if (eType == 0) return;
        SetStatString(eType, nValue, sbName, sbValue);
        sbName.AppendLine();
        sbValue.AppendLine();
    }

    public void SetStatString(StatType_e eType, int nValue, StringBuilder sbName, StringBuilder sbValue)
    {
        if (eType == 0) return;
        sbName.Append(GetStatName(eType));
        sbValue.Append(GetStatValueString(GetStatNotationType(eType), nValue));
    }

    /// <summary>Appends all stats of an ability, one per line.</summary>
    public void SetAllStatString(ability_data? abilityMeta, StringBuilder sbName, StringBuilder sbValue)
    {
        if (abilityMeta is null) return;
        foreach ((StatType_e type, int value) in GetStats(abilityMeta)) SetStatStringAppendLine(type, value, sbName, sbValue);
    }

    /// <summary>Writes name and value into the labels. For stat type 0, empties them and returns false.</summary>
    public bool SetStatStringToLabel(StatType_e eType, int nValue, Label? lbName, Label? lbValue)
    {
        lbName?.Text = GetStatName(eType);
        lbValue?.Text = eType == 0 ? "" : GetStatValueString(GetStatNotationType(eType), nValue);
        return eType != 0;
    }

    /// <summary>Like <see cref="SetStatStringToLabel"/>, and also shows the difference between the value and a base value.</summary>
    public bool SetStatStringToLabelCompare(
        StatType_e eType, int nBase, int nValue, Label? lbName, Label? lbValue, Label? lbCompare, Sprite? spCompare)
    {
        if (SetStatStringToLabel(eType, nValue, lbName, lbValue))
        {
            SetStatCompareLabel(nValue.CompareTo(nBase), MakeStatCompareFormat(eType, nBase, nValue), lbCompare, spCompare);
            return true;
        }
        lbCompare?.Text = "";
        spCompare?.Node.Active = false;
        return false;
    }

    /// <summary>
    /// Formats the difference between two values of a stat as text in brackets. The spaces before the closing bracket leave room for the arrow sprite.
    /// </summary>
    public string MakeStatCompareFormat(StatType_e eType, int nBase, int nValue) =>
        $"({GetStatValueString(GetStatNotationType(eType), Math.Abs((long)nBase - nValue))}    )";

    /// <summary>Shows a difference in green with an arrow up for a positive state, in red with an arrow down for a negative one.</summary>
    public static void SetStatCompareLabel(int nState, string strCompare, Label? lbCompare, Sprite? spCompare)
    {
        (string text, string sprite) = Math.Sign(nState) switch
        {
            < 0 => ("[D90E0EFF]" + strCompare, ConfigData.STAT_DOWN_ARROW_SPRITE_NAME),
            > 0 => ("[7EC306FF]" + strCompare, ConfigData.STAT_UP_ARROW_SPRITE_NAME),
            _ => ("(-)", ""),
        };
        lbCompare?.Node.Active = true;
        lbCompare?.Text = text;
        if (nState != 0) lbCompare?.Color = Color.White;
        spCompare?.Node.Active = sprite != "";
        if (sprite != "") spCompare?.SpriteName = sprite;
    }

    /// <summary>Returns the stats that an ability grants, in the order of the table's columns.</summary>
    public static IEnumerable<(StatType_e Type, int Value)> GetStats(ability_data row) => Wire.AbilityValues.Of(row);

    public static Dictionary<StatType_e, int> GetDicStatValue(int nAbilityMetaId) => GetDicStatValue([nAbilityMetaId]);

    public static Dictionary<StatType_e, int> GetDicStatValue(IEnumerable<int> abilityMetaIds) =>
        GetDicStatValue(abilityMetaIds.Select(id => MetaTable.Instance.Get<ability_data>(id)).OfType<ability_data>());

    /// <summary>Returns the sum of each stat over several abilities.</summary>
    public static Dictionary<StatType_e, int> GetDicStatValue(IEnumerable<ability_data> rows)
    {
        Dictionary<StatType_e, int> sums = [];
        foreach ((StatType_e type, int value) in rows.SelectMany(GetStats)) sums[type] = sums.GetValueOrDefault(type) + value;
        return sums;
    }

    public static bool ContainStatType(int nAbilityMetaId, StatType_e eType) => GetDicStatValue(nAbilityMetaId).ContainsKey(eType);

    void CompositionStatInfo()
    {
        foreach (statdefine_data row in MetaTable.Instance.All<statdefine_data>())
        {
            m_dicStatTypeName[row.Stat_type] =
                LocalizeText.Translation(int.TryParse(row.Meta_note, CultureInfo.InvariantCulture, out int text) ? text : 0);
            m_dicNotationTypes[row.Stat_type] = row.Add_sign;
            m_dicStatOrder[row.Stat_type] = row.Line_num;
        }
    }
}
