using ardo_msg_area;
using ardo_msg_dungeon;
using unit_meta;

namespace Ardo.Realm.Dungeons;

// The waves of monsters, the boss, and how many monsters attack at the same time.
public partial class DungeonRun
{
    // The delay until the boss exists on the clients and can play its entrance, and the length of the entrance. During both, nobody can fight.
    static readonly TimeSpan s_seen = TimeSpan.FromSeconds(0.6), s_entrance = TimeSpan.FromSeconds(4);

    const int AtOnce = 2, AtOnceEach = 2;

    static readonly TimeSpan s_manners = TimeSpan.FromSeconds(0.3), s_boredom = TimeSpan.FromSeconds(25);

    const double SeekersComeTo = 6;

    // Text ids of the bosses' first lines: four for each type of boss.
    const int FirstWords = 84100, WordsOfEach = 4, Kinds = 10;

    readonly RollbackSet<Creature> m_foes = new() { IsPermanent = true };
    int m_wave;
    DateTime m_nextWave, m_lastFight, m_greatFights;
    Creature? m_great;

    /// <summary>The time between the last kill of a wave and the next wave.</summary>
    protected virtual TimeSpan Pause => s_breath;

    protected IReadOnlyCollection<Creature> Foes => m_foes;

    protected List<int> Waves => Zone.Row.SpawnerList_meta_ids ?? [];

    /// <summary>Limits how many monsters attack at the same time. The others wait, unless they are attacked themselves.</summary>
    void LimitAttackers()
    {
        int places = AtOnce + (Present.Count() - 1) * AtOnceEach - m_foes.Count(foe => foe.Enemy is not null);
        foreach (Creature foe in m_foes.Where(foe => foe.Enemy is null && foe != m_great))
        {
            if (places-- <= 0)
                foe.NextThought = Server.Now + s_manners;
        }
    }

    /// <summary>After some time without a fight, moves the nearest monster to a player, so that players needn't search for the last monsters.</summary>
    void SendMonsterToPlayer()
    {
        if (m_foes.Count == 0 || m_foes.Any(foe => foe.Enemy is not null))
            m_lastFight = Now;
        if (Now - m_lastFight < s_boredom || Present.FirstOrDefault(avatar => !avatar.IsDead) is not { } found)
            return;
        m_lastFight = Now;
        Creature seeker = m_foes.MinBy(foe => foe.Position.DistanceTo(found.Position))!;
        for (int turn = 0; turn < 360; turn += 45)
        {
            (double sin, double cos) = Math.SinCos(turn * Math.PI / 180);
            Position spot = found.Position with { X = found.Position.X + (sin * SeekersComeTo), Z = found.Position.Z + (cos * SeekersComeTo) };
            if (Zone.Ground?.IsClear(found.Position, spot) == false)
                continue;
            Zone.Stop(seeker, Zone.Ground?.Snap(spot) ?? spot);
            return;
        }
    }

    /// <summary>Spawns the next wave. The zone's last spawner list contains the boss.</summary>
    protected virtual void SpawnNextWave()
    {
        if (m_wave >= Waves.Count)
            Win();
        else if (m_wave < Waves.Count - 1 || m_dungeonMission?.IsDone() != false)
        {
            m_dungeonMission?.NextWave();
            do
            {
                SpawnWave(m_wave++);
            }
            while (m_dungeonMission?.IsRush == true && m_wave < Waves.Count - 1);
        }
    }

    protected IReadOnlyList<Creature> SpawnWave(int wave, int most = int.MaxValue)
    {
        List<Creature> called = Zone.SpawnAll(Waves[wave]);
        foreach (Creature extra in called.Skip(most))
            Zone.Remove(extra, spawner_meta.RemoveType_e.Fade);
        called = [.. called.Take(most)];
        m_foes.UnionWith(called);
        if (called.Find(creature => creature.Row.UnitType == UnitType_e.Boss) is { } great)
            Introduce(great);
        return called;
    }

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        if (unit is not Creature creature)
            return;
        m_nextWave = Now + Pause;
        if (by is Avatar victor)
            victor.Totals.Kills++;
        if (creature == m_great && Step == Event_Zone_Step_e.Started)
            Zone.After(TimeSpan.Zero, () => OnBossKilled(creature));
    }

    /// <summary>Called after the boss was killed. By default this wins the run.</summary>
    protected virtual void OnBossKilled(Creature great) => Win();

    protected internal override Position? SafePosition => m_dungeonMission?.SafePosition;

    protected internal override Creature? NextGimmick => m_foes.Count == 0 ? m_dungeonMission?.NextGimmick : null;

    protected internal override bool IsPaused => base.IsPaused || Now < m_greatFights;

    protected internal override bool AllowsHit(Avatar by, Unit unit) => unit != m_great || Now >= m_greatFights;

    /// <summary>Removes a monster that wasn't killed.</summary>
    protected void RemoveMonster(Creature foe)
    {
        m_foes.Remove(foe);
        Zone.Remove(foe, spawner_meta.RemoveType_e.Fade);
    }

    /// <summary>Plays the boss's entrance, during which nobody can fight.</summary>
    void Introduce(Creature great)
    {
        m_great = great;
        m_dungeonMission?.Rest();
        (great.NextThought, m_greatFights) = (Server.Now + s_seen + s_entrance, Now + s_seen + s_entrance);
        if (m_event != DungeonEventState_e.Fever)
            Zone.After(s_seen, () => Go(DungeonEventState_e.BossEvent));
        Zone.After(s_seen + s_entrance, () =>
        {
            if (m_event == DungeonEventState_e.BossEvent)
                Go(0);
            Say(new sn_showmessage { Msg_meta_id = FirstWords + (great.Row.Meta_id % Kinds * WordsOfEach), Type = activate_meta.ActiveType_e.ShowMessage });
        });
    }
}
