/*
 * Keeps a common gauge for a dragon fight, filled by harm to the boss and by killed monsters. Both
 * go through Add, which pays every reward step that has been reached and then announces the gauge.
 */
using ardo_msg_dungeon;
using dungeon_meta;
using unit_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A dragon fight. All players contribute to a common progress, which gives rewards at certain points.</summary>
sealed class SpecialWyrmholdRun(GameServer server, DungeonStep place, IEnumerable<Character> people, IEnumerable<Character>? neighbours)
    : DungeonRun(server, place, people, neighbours)
{
    // Points for the dragon's whole health, and for each killed monster.
    const int Dragon = 700, Small = 5;

    /// <summary>
    /// Kept as a fraction, so that small hits add up; only the announced value is cut to a whole
    /// number.
    /// </summary>
    double m_gauge;
    readonly RollbackValue<int> m_paid = new(0);

    List<middle_reward> Steps => DungeonStep.Step.Middle_rewards ?? [];

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        base.OnKilled(unit, by);
        if (unit is Creature { Row.UnitType: UnitType_e.Monster })
            Add(Small);
    }

    protected internal override void OnDamaged(Unit unit, Unit by, int harm)
    {
        // Harm of 1% of the boss's health gives 7 points.
        if (unit is Creature { Row.UnitType: UnitType_e.Boss })
            Add(Dragon * harm / (double)unit.MaxHp);
    }

    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        // Adds nothing, but makes the gauge known to the newcomer.
        Add(0);
    }

    void Add(double points)
    {
        m_gauge += points;
        // One hit can pass several steps, hence the loop. The steps must be sorted by
        // Contribution.
        while (m_paid.Value < Steps.Count && m_gauge >= Steps[m_paid.Value].Contribution)
        {
            int reward = Steps[m_paid.Value++].Reward_meta_id;
            foreach (Character character in People.Where(Belongs).ToArray())
                Pay(character, RolledReward.Roll(character, Server, reward));
        }
        Say(new sa_dungeon_middle_reward_gauge
        {
            Current_gauge = (int)m_gauge, Next_reward_gauge = Steps.ElementAtOrDefault(m_paid.Value)?.Contribution ?? Steps.LastOrDefault()?.Contribution ?? 0,
        });
    }
}
