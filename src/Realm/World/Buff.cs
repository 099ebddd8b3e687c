using ardo_msg_buff;
using buff_meta;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>Something that lies on a unit for a while. Shares are told in ten-thousandths, as the tables have them.</summary>
public sealed class Buff(buff_data row, BuffLevelData level, (StatType_e Type, int Value)[] values, Unit bearer, Unit by, skill_data? skill)
{
    public buff_data Row => row;

    public BuffLevelData Level => level;

    public Unit Bearer => bearer;

    /// <summary>Whose doing it is.</summary>
    public Unit By => by;

    /// <summary>The skill that left it there.</summary>
    public skill_data? Skill => skill;

    public DateTime End { get; set; }

    public DateTime NextTick { get; set; }

    /// <summary>How often it lies there.</summary>
    public int Stacks { get; set; } = 1;

    /// <summary>What each beat does to the health of its bearer.</summary>
    public double HealthPerTick { get; set; }

    /// <summary>How much harm it still keeps off.</summary>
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

    /// <summary>The same on the next body of whoever bears it.</summary>
    public Buff On(Unit next) =>
        new(row, level, values, next, by == bearer ? next
            : by, skill) { End = End, NextTick = NextTick, Stacks = Stacks, HealthPerTick = HealthPerTick, ShieldLeft = ShieldLeft };

    /// <summary>The record with which games show it.</summary>
    public buff_info2 Info(DateTime now) => new()
    {
        Buff_meta_id = row.Meta_id, Buff_level = (short)level.Level, Stack_count = (short)Stacks, Instant_id = by.Id, Condition_value = level.Condition_value,
        Duration_time = Math.Max(1, (int)(End - now).TotalMilliseconds), Effects = [.. values.Select(v => new buff_effect { Type = v.Type, Value = v.Value })],
    };
}
