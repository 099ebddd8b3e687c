using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

public sealed partial class ItemManager
{
    /// <summary>A stat that an item changes.</summary>
    /// <param name="fValue">The amount; rates are in hundredths of a percent.</param>
    /// <param name="nCombatPower">The combat power that the stat adds.</param>
    /// <param name="strName">Name to show instead of the stat's name; empty to show the stat's name.</param>
    /// <param name="eOptionGrade">Grade of a random option.</param>
    /// <param name="bSpecial">Whether the stat comes from the special part of a plate.</param>
    /// <param name="bNeedMatchJob">Whether the stat counts for one class only.</param>
    /// <param name="eJobType">The class for which the stat counts; 0 for all classes.</param>
    public readonly record struct Ability(
        StatType_e eStatType, float fValue, int nCombatPower, string strName, OptionGrade_e eOptionGrade, bool bSpecial, bool bNeedMatchJob,
        JobType_e eJobType)
    {
        const float TOLERANCE = 1.000001f;

        public bool IsValid => eStatType != 0;

        public string StatName => string.IsNullOrEmpty(strName) ? Stats.GetStatName(eStatType) : strName;

        /// <summary>The value without decimal places. The tolerance keeps 105 from becoming 104 because of floating-point errors.</summary>
        public string StatValue => Stat.GetStatValueString(Stats.GetStatNotationType(eStatType), (int)(fValue * TOLERANCE));

        static Stat Stats => DataManager.Instance.Access<Stat>();
    }
}
