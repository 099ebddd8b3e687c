using Ardo.Wire;
using money_meta;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>The prices of skill levels, and what a character has spent on them.</summary>
static class SkillCosts
{
    static readonly Dictionary<RequireType_e, money_type_e> s_moneys = new()
    {
        [RequireType_e.GOLD] = money_type_e.gold, [RequireType_e.SkillPointBasic] = money_type_e.skillpoint_basic,
        [RequireType_e.SkillPointAttack] = money_type_e.skillpoint_attack, [RequireType_e.SkillPointDefense] = money_type_e.skillpoint_defense,
        [RequireType_e.SkillPointSupport] = money_type_e.skillpoint_support,
    };

    /// <summary>Returns the price of raising a skill from one level to another.</summary>
    public static Price Of(skill_data row, int from, int to)
    {
        (RequireType_e money, int amount) = SkillSteps.PriceOf(row, from, to);
        return new(s_moneys.GetValueOrDefault(money), amount);
    }

    /// <summary>Returns what a character has spent on the levels of these skill types, by currency.</summary>
    public static Dictionary<money_type_e, long> Spent(Character character, GameData data, params SkillType_e[] kinds)
    {
        Dictionary<money_type_e, long> spent = [];
        foreach (Skill skill in character.Skills.Where(skill => skill.Level > 1))
        {
            if (data.Find<skill_data>(skill.MetaId) is not { SkillLevels.Count: > 0 } row || !kinds.Contains(row.SkillType))
                continue;
            Price price = Of(row, 1, skill.Level);
            spent[price.Type] = spent.GetValueOrDefault(price.Type) + price.Amount;
        }
        return spent;
    }
}
