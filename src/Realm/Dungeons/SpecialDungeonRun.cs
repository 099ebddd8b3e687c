using ardo_msg_dungeon;
using dungeon_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>
/// Up to three minutes in the mint or the reading room, paid by what was earned there. Two thirds of the whole reward start the rain of coins, or call
/// the book; the whole reward ends the run. What counts for more differs from step to step.
/// </summary>
sealed class SpecialDungeonRun(GameServer server, DungeonStep place, IEnumerable<Character> people) : DungeonRun(server, place, people)
{
    // A usual and a strong one; what the whole reward takes; and how much of the book's health is worth a point.
    const int Usual = 5, Strong = 15, Whole = 150;
    const double BookPage = 0.02, Behind = 100, Threshold = 2;

    // The reading room's lamps: how many stand there, and what each is worth whenever it is put out.
    const int Lamp = 40711, Lamps = 4, LampWorth = 10;

    static readonly TimeSpan s_more = TimeSpan.FromSeconds(2), s_rain = TimeSpan.FromSeconds(20);

    int m_points, m_wave;
    double m_pages;
    bool m_isFull, m_isDefeated;
    DateTime m_rainEnds;

    int Order => Where.Dungeon.Step_meta_ids!.IndexOf(Where.Step.Meta_id);

    bool IsForGold => Where.Dungeon.Second_type == DungeonSecondType_e.Gold;

    /// <summary>How much of the reward has been earned.</summary>
    protected internal override double Share => Math.Min(1, m_points / (double)Whole);

    bool IsWorthEnding => Step == Event_Zone_Step_e.Started && m_points > 0 && !m_isDefeated && !IsLost;

    /// <summary>The way out, for which they make on the last step.</summary>
    Position Door => StartPosition.Of(Zone.Row);

    /// <summary>The waves of small ones.</summary>
    IEnumerable<int> Small => Enumerable.Range(0, Waves.Count - (IsForGold ? 0 : 1));

    protected override void Begin()
    {
        base.Begin();
        if (IsForGold || Order != 2)
            return;
        foreach (Position spot in Small.SelectMany(wave => SidesOf(Waves[wave])).Take(Lamps))
            Zone.SpawnNear(Lamp, Zone.Ground?.Snap(spot) ?? spot, 0);
    }

    /// <summary>To the left and to the right of where a wave comes up.</summary>
    IEnumerable<Position> SidesOf(int wave) => (Server.Data.Find<spawnerList_meta.spawnerList_data>(wave)?.Spawners ?? []).Take(1)
        .Select(entry => Server.Data.Find<spawner_data>(entry.Spawner_meta_id)).OfType<spawner_data>()
        .SelectMany(spot => (double[])[-spot.Radius, spot.Radius], (spot, aside) => new Position(spot.X + aside, spot.Y, spot.Z, 0));

    protected override void SpawnNextWave() => Call(Small.ElementAt(m_wave++ % Small.Count()));

    protected override void OnTick()
    {
        // The hall never stands empty.
        if (Foes.Count(foe => !foe.IsDead) < 3)
            SpawnNextWave();
        if (IsForGold && Order == 3)
            MakeForTheDoor();
        base.OnTick();
        if (Step != Event_Zone_Step_e.Started || Played < TimeOf(Step) - TimeSpan.FromSeconds(0.1))
            return;
        // Whoever has slept through it has won nothing.
        if (m_points > 0)
            Win();
        else
            End();
    }

    /// <summary>Whoever isn't held up carries his purse out of the hall.</summary>
    void MakeForTheDoor()
    {
        foreach (Creature foe in Foes.Where(foe => foe is { IsDead: false, Enemy: null }).ToArray())
        {
            if (foe.Position.DistanceTo(Door) < Threshold)
                Lose(foe);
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
        // Nobody can rise here, so nobody saves his earnings by leaving quickly.
        m_isDefeated |= unit is Avatar;
        if (unit is not Creature creature || Step != Event_Zone_Step_e.Started)
            return;
        bool isStrong = creature.Row.Meta_id == Where.Step.Spawner_table![1].Unit_meta_id;
        if (isStrong)
            Prolong(s_more);
        Count((isStrong ? Strong : Usual) * Worth(creature, by, isStrong) * (Server.Now < m_rainEnds ? 2 : 1));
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

    /// <summary>Whoever gives up is paid what he has earned, unless he has just been defeated.</summary>
    public override void GiveUp(Character character)
    {
        if (IsWorthEnding)
            Win();
        else
            base.GiveUp(character);
    }

    /// <summary>A character who leaves for the lobby or the title gets his earnings by mail.</summary>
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

    /// <summary>Full purses first, from behind, or all the same.</summary>
    int Worth(Creature creature, Unit? by, bool isStrong) => Order switch
    {
        1 => isStrong || !Foes.Any(foe => foe != creature && !foe.IsDead && foe.Row.Meta_id == Where.Step.Spawner_table![1].Unit_meta_id) ? 1 : 0,
        2 when IsForGold => by is not null && Math.Abs(Math.IEEERemainder(creature.Position.AngleTo(by.Position) - creature.Position.Angle, 360)) > Behind ? 2
            : 1,
        _ => 1,
    };

    void Count(int points)
    {
        if (Step == Event_Zone_Step_e.Started)
            m_points += points;
        int whole = IsForGold ? Where.Step.Max_gain_gold : Entry.ExperienceOf(Where);
        Say(new sn_dungeon_change_special_point { Special_point = (int)(whole * Share) });
        Say(new sn_dungeon_change_fever_gauge { Fever_gauge = Math.Min(m_points, Where.Dungeon.Start_fever_gauge) });
        if (Step != Event_Zone_Step_e.Started)
            return;
        if (Share >= 1)
        {
            Win();
            return;
        }
        if (m_isFull || m_points < Where.Dungeon.Start_fever_gauge)
            return;
        m_isFull = true;
        m_rainEnds = Server.Now + s_rain;
        StartFever(s_rain);
        // On the last step there are two of them.
        for (int book = 0; !IsForGold && book < (Order == 3 ? 2 : 1); book++)
            Call(Waves.Count - 1);
    }
}
