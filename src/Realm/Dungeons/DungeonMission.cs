using activate_meta;
using Ardo.Wire;
using ardo_msg_area;
using dungeon_step_meta;
using unit_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Additional tasks of a dungeon step: using gimmicks, reaching a safe place in time, or fighting all waves at once.</summary>
sealed class DungeonMission(DungeonRun run, dungeon_mission_data mission)
{
    const int Warning = 84170, Rising = 84171, Unfinished = 84172;
    const double Near = 4, Beside = 2, Burn = 0.3, Soak = 0.05;

    static readonly TimeSpan s_notice = TimeSpan.FromSeconds(6), s_drop = TimeSpan.FromSeconds(2), s_reminder = TimeSpan.FromSeconds(20);

    readonly dungeon_wave_spawnerlist_info? m_rhythm = mission.Wave_data?.FirstOrDefault();
    DateTime m_wave, m_nextHeat, m_nextDrop, m_nextWord;
    Creature? m_refuge;

    Zone Zone => run.Zone;

    DateTime Now => run.Now;

    Creature[] Things => [.. Zone.Creatures.Where(creature => creature.Row.UnitType == UnitType_e.Gimmick)];

    /// <summary>Whether all waves appear at the same time.</summary>
    public bool IsRush => mission.Type == dungeon_mission_type.all_kill;

    public Position? SafePosition => m_refuge?.Position;

    /// <summary>The next gimmick that a player has to use; null if there is none.</summary>
    public Creature? NextGimmick => mission.Type != dungeon_mission_type.target_kill ? null : Array.Find(Things, thing => !IsOpen(thing));

    public void Begin()
    {
        Say(mission.Objective_string_local_key);
        m_nextHeat = Now + Delay;
        NextWave();
    }

    public void NextWave() => m_wave = Now;

    /// <summary>Whether all gimmicks have been used. Until then the boss doesn't appear, and players are reminded.</summary>
    public bool IsDone()
    {
        // A gimmick that is open as a safe place may close again, so the task isn't done yet.
        if (NextGimmick is null)
            return mission.Type != dungeon_mission_type.target_kill || m_refuge is null;
        if (Now >= m_nextWord)
        {
            m_nextWord = Now + s_reminder;
            Say(Unfinished);
        }
        return false;
    }

    public void Pass()
    {
        // The heat waits while a player is using a gimmick, because it opens the nearest one, and an open gimmick can't be used.
        if (m_rhythm?.Type == dungeon_wave_delay_type.game_play && Now >= m_nextHeat && !run.Present.Any(avatar => avatar.Casting is not null))
            Heat();
        else if (m_rhythm?.Type == dungeon_wave_delay_type.last_wave_start && Now >= m_wave + Delay && Now >= m_nextDrop)
        {
            if (m_nextDrop <= m_wave)
                Say(Rising);
            m_nextDrop = Now + s_drop;
            Damage(_ => true, Soak);
        }
    }

    /// <summary>Stops the hazards during the boss fight.</summary>
    public void Rest() => (m_nextHeat, m_wave, m_refuge) = (DateTime.MaxValue, DateTime.MaxValue - Delay, null);

    TimeSpan Delay => TimeSpan.FromMilliseconds(m_rhythm?.Delay ?? 0);

    static bool IsOpen(Creature thing) => thing.Variables.GetValueOrDefault(SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Open;

    /// <summary>
    /// Opens the gimmick that is nearest to a player, as a safe place. Players who aren't near an open gimmick after some seconds take damage.
    /// </summary>
    void Heat()
    {
        m_nextHeat = Now + Delay;
        // Bots run to any safe place, so a human player comes first.
        Avatar? threatened = run.Present.Where(avatar => !avatar.IsDead).MinBy(avatar => avatar.Player.IsBot);
        if (threatened is null || Things.MinBy(thing => thing.Position.DistanceTo(threatened.Position)) is not { } refuge)
            return;
        m_refuge = refuge;
        Say(Warning);
        bool wasShut = !IsOpen(refuge);
        Zone.SetVariables(refuge, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Open));
        Lead(ActiveType_e.AutoMove, avatar => refuge.Position.Towards(avatar.Position, Beside));
        Zone.After(s_notice, () =>
        {
            Lead(ActiveType_e.AutoBattleMove, avatar => avatar.Position);
            if (m_refuge != refuge)
                return;
            m_refuge = null;
            Creature[] safe = [.. Things.Where(IsOpen)];
            // No damage if the computer was asleep, since the players couldn't reach a safe place.
            if (!run.Server.HasJustWoken)
                Damage(avatar => !Array.Exists(safe, thing => avatar.Position.DistanceTo(thing.Position) <= Near), Burn);
            if (wasShut)
                Zone.SetVariables(refuge, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Close));
        });
    }

    /// <summary>Moves players to a position if their client is in auto mode. Dead players go there when they are revived.</summary>
    void Lead(ActiveType_e how, Func<Avatar, Position> where)
    {
        foreach (Avatar avatar in run.Present)
        {
            Position position = where(avatar);
            avatar.Player.Send(new sn_activate_move { Type = how, X = position.X, Y = position.Y, Z = position.Z });
        }
    }

    void Damage(Func<Avatar, bool> whom, double share)
    {
        foreach (Avatar avatar in run.Present.Where(avatar => !avatar.IsDead && whom(avatar)).ToArray())
            HitResolver.Damage(avatar, avatar, Math.Max(1, (int)(avatar.MaxHp * share)));
    }

    void Say(int text)
    {
        foreach (Avatar avatar in run.Present.Where(_ => text > 0))
            avatar.Player.Send(new sn_showmessage { Msg_meta_id = text, Type = ActiveType_e.ShowMessage });
    }
}
