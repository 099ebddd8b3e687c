using ardo_msg_buff;
using buff_meta;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>A buff or debuff on a unit. Percentages are in hundredths of a percent, as in the tables.</summary>
public sealed class Buff(buff_data row, BuffLevelData level, (StatType_e Type, int Value)[] values, Unit bearer, Unit by, skill_data? skill)
{
    public buff_data Row => row;

    public BuffLevelData Level => level;

    public Unit Bearer => bearer;

    /// <summary>The unit that has caused the buff.</summary>
    public Unit By => by;

    /// <summary>The skill that has caused the buff; null for none.</summary>
    public skill_data? Skill => skill;

    public DateTime End { get; set; }

    public DateTime NextTick { get; set; }

    public int Stacks { get; set; } = 1;

    /// <summary>Change of the bearer's health per tick and stack; negative for damage.</summary>
    public double HealthPerTick { get; set; }

    /// <summary>Damage that the buff's shield can still absorb; 0 without a shield.</summary>
    public int ShieldLeft { get; set; }

    public bool IsBad => row.Result_type is BuffResultType.Debuff or BuffResultType.Debuff_Unique;

    public int this[StatType_e stat]
    {
        get
        {
            int sum = 0;
            foreach ((StatType_e type, int value) in values)
                sum += type == stat ? value * Stacks : 0;
            return sum;
        }
    }

    /// <summary>Returns a copy for the bearer's next avatar.</summary>
    public Buff On(Unit next) =>
        new(row, level, values, next, by == bearer ? next
            : by, skill) { End = End, NextTick = NextTick, Stacks = Stacks, HealthPerTick = HealthPerTick, ShieldLeft = ShieldLeft };

    /// <summary>Returns the record with which clients show the buff.</summary>
    public buff_info2 Info(DateTime now) => new()
    {
        Buff_meta_id = row.Meta_id, Buff_level = (short)level.Level, Stack_count = (short)Stacks, Instant_id = by.Id, Condition_value = level.Condition_value,
        Duration_time = Math.Max(1, (int)(End - now).TotalMilliseconds), Effects = [.. values.Select(v => new buff_effect { Type = v.Type, Value = v.Value })],
    };
}
