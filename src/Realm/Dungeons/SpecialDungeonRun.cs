using ardo_msg_dungeon;
using dungeon_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>
/// A dungeon of up to three minutes in which players earn gold or experience. The reward depends on the points for killed monsters. At two thirds of the
/// maximum points the fever phase starts, and in the experience dungeon the boss appears. At the maximum the run ends. Each step has a special rule for points.
/// </summary>
sealed class SpecialDungeonRun(GameServer server, DungeonStep place, IEnumerable<Character> people) : DungeonRun(server, place, people)
{
    // Points for a normal and for a strong monster, and for the full reward. BookPage is the share of the boss's health that gives a point.
    const int Usual = 5, Strong = 15, Whole = 150;
    const double BookPage = 0.02, Behind = 100, Threshold = 2;

    // The second step of the experience dungeon: unit id and number of the lamps, and the points for each.
    const int Lamp = 40711, Lamps = 4, LampWorth = 10;

    static readonly TimeSpan s_more = TimeSpan.FromSeconds(2), s_rain = TimeSpan.FromSeconds(20);

    int m_points, m_wave;
    double m_pages;
    bool m_isFull, m_isDefeated;
    DateTime m_rainEnds;

    int Order => DungeonStep.Dungeon.Step_meta_ids!.IndexOf(DungeonStep.Step.Meta_id);

    bool IsForGold => DungeonStep.Dungeon.Second_type == DungeonSecondType_e.Gold;

    /// <summary>The fraction of the reward that was earned, from 0 to 1.</summary>
    protected internal override double Share => Math.Min(1, m_points / (double)Whole);

    bool IsWorthEnding => Step == Event_Zone_Step_e.Started && m_points > 0 && !m_isDefeated && !IsLost;

    /// <summary>The exit, to which the monsters flee on the last step.</summary>
    Position Door => StartPosition.Of(Zone.Row);

    /// <summary>The indices of the waves without a boss.</summary>
    IEnumerable<int> Small => Enumerable.Range(0, Waves.Count - (IsForGold ? 0 : 1));

    protected override void Begin()
    {
        base.Begin();
        if (IsForGold || Order != 2)
            return;
        foreach (Position spot in Small.SelectMany(wave => SidesOf(Waves[wave])).Take(Lamps))
            Zone.SpawnNear(Lamp, Zone.Ground?.Snap(spot) ?? spot, 0);
    }

    /// <summary>Returns the positions to the left and right of a wave's spawn point.</summary>
    IEnumerable<Position> SidesOf(int wave) => (Server.Data.Find<spawnerList_meta.spawnerList_data>(wave)?.Spawners ?? []).Take(1)
        .Select(entry => Server.Data.Find<spawner_data>(entry.Spawner_meta_id)).OfType<spawner_data>()
        .SelectMany(spot => (double[])[-spot.Radius, spot.Radius], (spot, aside) => new Position(spot.X + aside, spot.Y, spot.Z, 0));

    protected override void SpawnNextWave() => SpawnWave(Small.ElementAt(m_wave++ % Small.Count()));

    protected override void OnTick()
    {
        // There are always at least three monsters.
        if (Foes.Count(foe => !foe.IsDead) < 3)
            SpawnNextWave();
        if (IsForGold && Order == 3)
            MakeForTheDoor();
        base.OnTick();
        if (Step != Event_Zone_Step_e.Started || Played < TimeOf(Step) - TimeSpan.FromSeconds(0.1))
            return;
        // Without any points, or after a defeat, the run is lost.
        if (m_points > 0 && !m_isDefeated)
            Win();
        else
            End();
    }

    /// <summary>Monsters that aren't fighting run to the exit and disappear there, so they give no points.</summary>
    void MakeForTheDoor()
    {
        foreach (Creature foe in Foes.Where(foe => foe is { IsDead: false, Enemy: null }).ToArray())
        {
            if (foe.Position.DistanceTo(Door) < Threshold)
                RemoveMonster(foe);
            else if (foe.Goal is null && Pathfinding.NextStep(Zone.Ground, foe.Position, Door) is { } next)
                Zone.Walk(foe, next, foe.Row.Walk_speed);
        }
    }

    protected internal override void OnUsed(Creature thing, Avatar by)
    {
        if (Step == Event_Zone_Step_e.Started)
            Count(LampWorth);
    }

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        base.OnKilled(unit, by);
        // Once a character has died, giving up no longer gives the reward earned so far, since there is no revival in this dungeon.
        m_isDefeated |= unit is Avatar;
        if (unit is not Creature creature || Step != Event_Zone_Step_e.Started)
            return;
        bool isStrong = creature.Row.Meta_id == DungeonStep.Step.Spawner_table![1].Unit_meta_id;
        if (isStrong)
            AddTime(s_more);
        Count((isStrong ? Strong : Usual) * Worth(creature, by, isStrong) * (Now < m_rainEnds ? 2 : 1));
    }

    protected internal override void OnDamaged(Unit unit, Unit by, int harm)
    {
        if (unit is not Creature { Row.UnitType: UnitType_e.Boss } book)
            return;
        m_pages += harm / (double)book.MaxHp / BookPage;
        int read = (int)m_pages;
        m_pages -= read;
        Count(read);
    }

    protected override void OnBossKilled(Creature great) { }

    /// <summary>A player who gives up gets the reward earned so far, unless the character has died.</summary>
    public override void GiveUp(Character character)
    {
        if (IsWorthEnding)
            Win();
        else
            base.GiveUp(character);
    }

    /// <summary>A character who leaves for the lobby or the title gets the earned reward by mail.</summary>
    protected override void OnLeft(Character character)
    {
        if (IsWorthEnding)
            Win();
        base.OnLeft(character);
    }

    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        Count(0);
    }

    /// <summary>
    /// Returns the factor for a monster's points. On the first step, strong monsters must be killed first; on the second step of the gold dungeon, kills from
    /// behind count double.
    /// </summary>
    int Worth(Creature creature, Unit? by, bool isStrong) => Order switch
    {
        1 => isStrong || !Foes.Any(foe => foe != creature && !foe.IsDead && foe.Row.Meta_id == DungeonStep.Step.Spawner_table![1].Unit_meta_id) ? 1 : 0,
        2 when IsForGold => by is not null && Math.Abs(Math.IEEERemainder(creature.Position.AngleTo(by.Position) - creature.Position.Angle, 360)) > Behind ? 2
            : 1,
        _ => 1,
    };

    void Count(int points)
    {
        if (Step == Event_Zone_Step_e.Started)
            m_points += points;
        int whole = IsForGold ? DungeonStep.Step.Max_gain_gold : Entry.ExperienceOf(DungeonStep);
        Say(new sn_dungeon_change_special_point { Special_point = (int)(whole * Share) });
        Say(new sn_dungeon_change_fever_gauge { Fever_gauge = Math.Min(m_points, DungeonStep.Dungeon.Start_fever_gauge) });
        if (Step != Event_Zone_Step_e.Started)
            return;
        if (Share >= 1)
        {
            Win();
            return;
        }
        if (m_isFull || m_points < DungeonStep.Dungeon.Start_fever_gauge)
            return;
        m_isFull = true;
        m_rainEnds = Now + s_rain;
        StartFever(s_rain);
        // On the last step there are two bosses.
        for (int book = 0; !IsForGold && book < (Order == 3 ? 2 : 1); book++)
            SpawnWave(Waves.Count - 1);
    }
}
