using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using ability_meta;
using ardo_define;

namespace Ardo.Progression;

/// <summary>Lists the stats of a deployment level. For a level without stats, the names come from the next level.</summary>
static class DeploymentStats
{
    const int POWER = 20758;

    /// <param name="levels">Returns the ability of a level.</param>
    /// <param name="nLevel">The level whose stats are listed.</param>
    /// <param name="nBefore">The level to compare with; null for no comparison.</param>
    public static IEnumerable<StatLine> Of(Func<int, ability_data?> levels, int nLevel, int? nBefore = null)
    {
        ability_data? ability = levels(nLevel), before = nBefore is { } old ? levels(old) : null;
        yield return new(0, LocalizeText.Translation(POWER), ability?.Combat_power ?? 0, nBefore is null ? null : before?.Combat_power ?? 0);
        foreach ((StatType_e type, int value) in ValuesOf(ability ?? levels(nLevel + 1)))
            yield return new(type, "", ability is null ? 0 : value,
                nBefore is null ? null : ValuesOf(before).FirstOrDefault(other => other.Type == type).Value);
    }

    static IEnumerable<(StatType_e Type, int Value)> ValuesOf(ability_data? ability) => ability is null ? [] : AbilityValues.Of(ability);
}
