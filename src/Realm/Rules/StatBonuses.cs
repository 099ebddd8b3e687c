using Ardo.Wire;
using ability_meta;

namespace Ardo.Realm.Rules;

/// <summary>The sum of all stat bonuses that a character has besides its class and level.</summary>
sealed class StatBonuses(GameData data)
{
    readonly Dictionary<StatType_e, double> m_sums = [];

    /// <summary>The combat power of all bonuses together.</summary>
    public int Power { get; private set; }

    public double this[StatType_e stat] => m_sums.GetValueOrDefault(stat);

    /// <summary>Adds the stats of a row of the ability table. An ID without a row adds nothing.</summary>
    public void Add(int ability, double factor = 1)
    {
        if (data.Find<ability_data>(ability) is not { } row)
            return;
        Power += (int)(row.Combat_power * factor);
        foreach ((StatType_e stat, int value) in AbilityValues.Of(row))
            Add(stat, value * factor);
    }

    /// <summary>Adds a value to one stat, and <paramref name="power"/> to the combat power of all bonuses.</summary>
    public void Add(StatType_e stat, double value, int power = 0)
    {
        m_sums[stat] = this[stat] + value;
        Power += power;
    }

    /// <summary>
    /// Returns a base value with its bonuses. The stats in <paramref name="share"/> and <paramref name="totalShare"/> are in hundredths of a percent; the
    /// latter is applied last.
    /// </summary>
    public int ApplyTo(int own, StatType_e flat, StatType_e share, StatType_e total = 0, StatType_e totalShare = 0) =>
        (int)Math.Round((((own + this[flat]) * FactorOf(share)) + this[total]) * FactorOf(totalShare));

    /// <summary>Returns the factor for a stat that holds a share in hundredths of a percent.</summary>
    public double FactorOf(StatType_e stat) => Math.Max(0, 1 + (this[stat] / 10_000));
}
