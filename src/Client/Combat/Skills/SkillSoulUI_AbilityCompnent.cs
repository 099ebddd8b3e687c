using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using buff_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>
/// Lists the stats that a soul skill grants at a level, or compares two levels. First come the stats that count only while the skill is equipped and active,
/// then the permanent stats.
/// </summary>
public sealed class SkillSoulUI_AbilityCompnent : Component
{
    const int WORN = 84801, ALWAYS = 84802;

    public RowPool<Line> m_table = null!;

    public enum eMode
    {
        Plain,
        Compare,
        Target,
    }

    public void UpdateAbility(skill_data skill, int level) => Fill(skill, level, level, eMode.Plain);

    /// <summary>Shows the change between two levels.</summary>
    public void UpdateAbililtyCompare(skill_data skill, int level, int levelCompare) => Fill(skill, level, levelCompare, eMode.Compare);

    /// <summary>Shows the values of both levels side by side.</summary>
    public void UpdateAbilityToTarget(skill_data skill, int level, int levelTarget) => Fill(skill, level, levelTarget, eMode.Target);

    /// <summary>Shows soul skills, each with its stats at its present level. The list is empty if none of the skills has stats.</summary>
    public void UpdateSouls(int nHeading, IEnumerable<skill_data> souls, bool checkSpirit)
    {
        Line[] lines = [.. souls.SelectMany(skill =>
        {
            int level = SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index ?? 1;
            Line[] values = [.. ValuesOf(skill, level, checkSpirit).Select(stat => new Line(0, stat.Key, stat.Value))];
            return values.Length == 0 ? values : [new(0, Before: level, Soul: skill), .. values];
        })];
        m_table.Fill(lines.Length == 0 ? [] : [new(nHeading), .. lines]);
    }

    void Fill(skill_data skill, int from, int to, eMode mode)
    {
        m_table.Fill([.. Section(skill, from, to, mode, checkSpirit: true), .. Section(skill, from, to, mode, checkSpirit: false)]);
        m_table.ScrollToStart();
    }

    static IEnumerable<Line> Section(skill_data skill, int from, int to, eMode mode, bool checkSpirit)
    {
        (Dictionary<StatType_e, int> before, Dictionary<StatType_e, int> after) = (ValuesOf(skill, from, checkSpirit), ValuesOf(skill, to, checkSpirit));
        StatType_e[] types = [.. before.Keys.Union(after.Keys)];
        if (mode != eMode.Plain) Array.Sort(types);
        if (types.Length == 0) return [];
        return [new(checkSpirit ? WORN : ALWAYS),
            .. types.Select(type => new Line(0, type, before.GetValueOrDefault(type), after.GetValueOrDefault(type), mode))];
    }

    /// <summary>Returns the stats of a soul skill at a level: either the stats that depend on fighting spirit, or the permanent stats.</summary>
    internal static Dictionary<StatType_e, int> ValuesOf(skill_data skill, int level, bool checkSpirit) => Stat.GetDicStatValue(
        from info in skill.Passive_buff_infos ?? []
        let buff = MetaTable.Instance.Get<buff_data>(info.Passive_buff_meta_id)
        where buff is not null && buff.Check_spirit == checkSpirit
        let row = BuffManager.GetBuffLevelData(buff, level)
        where row is not null
        select row.Ability_meta_id);

    /// <summary>A line of the list: a heading, a soul skill with its level, or a stat with its values before and after.</summary>
    public readonly record struct Line(
        int Heading, StatType_e Type = 0, int Before = 0, int After = 0, eMode Mode = eMode.Plain, skill_data? Soul = null);
}
