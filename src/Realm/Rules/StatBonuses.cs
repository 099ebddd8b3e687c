using Ardo.Wire;
using ability_meta;

namespace Ardo.Realm.Rules;

/// <summary>What a character has gained beside its class and level, added up ability by ability.</summary>
sealed class StatBonuses(GameData data)
{
    readonly Dictionary<StatType_e, double> m_sums = [];

    /// <summary>The same in one figure.</summary>
    public int Power { get; private set; }

    public double this[StatType_e stat] => m_sums.GetValueOrDefault(stat);

    /// <summary>Adds a row of abilities; one that doesn't exist adds nothing.</summary>
    public void Add(int ability, double factor = 1)
    {
        if (data.Find<ability_data>(ability) is not { } row)
            return;
        Power += (int)(row.Combat_power * factor);
        foreach ((StatType_e stat, int value) in AbilityValues.Of(row))
            Add(stat, value * factor);
    }

    /// <summary>Adds a single value, and what it is worth.</summary>
    public void Add(StatType_e stat, double value, int power = 0)
    {
        m_sums[stat] = this[stat] + value;
        Power += power;
    }

    /// <summary>A value with all that is added to it; shares are in hundredths of a percent, and those of the total come last.</summary>
    public int ApplyTo(int own, StatType_e flat, StatType_e share, StatType_e total = 0, StatType_e totalShare = 0) =>
        (int)Math.Round((((own + this[flat]) * FactorOf(share)) + this[total]) * FactorOf(totalShare));

    /// <summary>The factor that a share makes.</summary>
    public double FactorOf(StatType_e stat) => Math.Max(0, 1 + (this[stat] / 10_000));
}
