using ardo_msg_dungeon;
using dungeon_step_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A floor of the Dark lair. Each floor has a mission of its own, and every fifth one has a boss.</summary>
sealed class DarkLairRun(GameServer server, DungeonStep place, IEnumerable<Character> people) : DungeonRun(server, place, people)
{
    const int PoliteWave = 5;

    /// <summary>After each complete wave, players regain their maximum health divided by this number.</summary>
    const int Half = 2;

    static readonly TimeSpan s_rest = TimeSpan.FromSeconds(6);

    readonly dungeon_mission_data m_mission = place.Step.Mission_data ?? new();
    int m_done, m_wave;

    /// <summary>How long the players have survived so far, and the play time at the last check.</summary>
    TimeSpan m_borne, m_looked;
    Creature? m_sought;

    bool IsWatched => DungeonStep.Step.Boss_step_list is { Count: > 0 };

    protected internal override bool IsSurvival => m_mission.Type == dungeon_mission_type.survival;

    protected override void OnTick()
    {
        base.OnTick();
        if (!IsSurvival || Step != Event_Zone_Step_e.Started)
            return;
        // Time counts only while at least one player is online and alive.
        if (Present.Any(avatar => !avatar.IsDead))
            m_borne += Played - m_looked;
        m_looked = Played;
        if (m_borne >= TimeSpan.FromSeconds(m_mission.Value))
            Win();
    }

    /// <summary>The time before the next wave. It is zero after the last wave, so that the floor is won at once.</summary>
    protected override TimeSpan Pause => m_mission.Type != dungeon_mission_type.all_kill ? base.Pause : m_wave < m_mission.Value ? s_rest : TimeSpan.Zero;

    protected override void SpawnNextWave()
    {
        if (IsWatched)
            SpawnWave(Waves.Count - 1);
        else if (m_mission.Type == dungeon_mission_type.all_kill)
        {
            // A defeated wave is counted when the next wave is due.
            if (m_wave > 0)
            {
                m_done++;
                HealPlayers();
            }
            if (m_done < m_mission.Value)
                SpawnWave(m_wave++ % Waves.Count, PoliteWave);
        }
        else
        {
            int left = m_mission is { Type: dungeon_mission_type.target_kill, Value: > 1 } ? m_mission.Value - m_done : int.MaxValue;
            IReadOnlyList<Creature> called = SpawnWave(m_wave++ % Waves.Count, left);
            // A random monster is the target. Players can't see which one it is.
            if (m_mission is { Type: dungeon_mission_type.target_kill, Value: 1 })
                m_sought = called[Server.Random.Next(called.Count)];
        }
        Report();
    }

    void HealPlayers()
    {
        foreach (Avatar avatar in Present.Where(avatar => !avatar.IsDead).ToArray())
            Zone.SetVariables(avatar, (Wire.SyncVar.UNIT_HP, Math.Min(avatar.MaxHp, avatar.Hp + (avatar.MaxHp / Half))));
    }

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        base.OnKilled(unit, by);
        if (IsWatched || m_mission.Type != dungeon_mission_type.target_kill || unit is not Creature)
            return;
        if (m_sought is null || unit == m_sought)
            m_done++;
        Report();
    }

    protected override void OnArrived(Avatar avatar)
    {
        base.OnArrived(avatar);
        Report();
    }

    protected override void Clear(DungeonMember member)
    {
        Server.Get<Rankings.Rankings>().PayRewards();
        DarkLairBoard.Count(member.Character, m_mission.Step, Server.Now);
        Server.Get<Rankings.Rankings>().UpdatePoints(member.Character, rank_meta.rank_type_e.specialdungeon);
        Server.Get<DarkLairRewards>().Fill(member.Character, DungeonStep);
    }

    void Report()
    {
        int left = Math.Max(0, m_mission.Value - m_done);
        Say(new sn_dungeon_mission_info { Target_remain_count = left, Wave_remain_count = left, Monster_count = Foes.Count });
        if (left == 0 && Step == Event_Zone_Step_e.Started && !IsWatched)
            Zone.After(TimeSpan.Zero, Win);
    }
}
