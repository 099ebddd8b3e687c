using ardo_define;
using Ardo.Data;

namespace Ardo.Items;

public sealed partial class ItemManager
{
    /// <summary>One line of what an item does for its owner.</summary>
    /// <param name="eStatType">The value that it changes.</param>
    /// <param name="fValue">How much; shares in hundredths of a percent.</param>
    /// <param name="nCombatPower">What the line is worth in a fight.</param>
    /// <param name="strName">Shown instead of the value's own name.</param>
    /// <param name="eOptionGrade">How rare the line is.</param>
    /// <param name="bSpecial">Shown apart from the others.</param>
    /// <param name="bNeedMatchJob">Works for one class only.</param>
    /// <param name="eJobType">That class; 0 for all.</param>
    public readonly record struct Ability(
        StatType_e eStatType, float fValue, int nCombatPower, string strName, OptionGrade_e eOptionGrade, bool bSpecial, bool bNeedMatchJob,
        JobType_e eJobType)
    {
        public bool IsValid => eStatType != 0;

        public string StatName => string.IsNullOrEmpty(strName) ? Stats.GetStatName(eStatType) : strName;

        public string StatValue => Stat.GetStatValueString(Stats.GetStatNotationType(eStatType), (int)MathF.Round(fValue));

        static Stat Stats => DataManager.Instance.Access<Stat>();
    }
}
