using ardo_define_guild;
using ardo_msg_guild;
using guildwar_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>A running war between two guilds, the blue and the red team.</summary>
abstract class GuildWarRun(GameServer server, GuildWar war, guildwar_data row, zone_data zone) : GuildBattleRun(server, row, zone, [war.Blue, war.Red])
{
    static readonly TimeSpan s_second = TimeSpan.FromSeconds(1), s_overtime = TimeSpan.FromMinutes(2), s_news = TimeSpan.FromSeconds(5);

    readonly long m_war = war.Id;
    DateTime m_nextNews;
    (int, int, int, int) m_told;
    Avatar? m_blueLeader, m_redLeader;

    protected static long Blue => SideAt(1);

    protected static long Red => SideAt(2);

    protected GuildWar War => Server.Get<GuildWars>().Find(m_war) ?? new();

    protected override GuildBattle SavedBattle => War;

    /// <summary>The unit id of the boss that both teams hunt; 0 for none.</summary>
    protected virtual int BossUnit => 0;

    protected virtual List<guildwar_flag_info>? FlagsFor(long side) => null;

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Started => base.TimeOf(step) - Before,
        Event_Zone_Step_e.SuddenDeath => s_overtime,
        _ => base.TimeOf(step),
    };

    protected override void OnArrived(Avatar avatar)
    {
        // Guild members who aren't in the war see how many players have entered.
        if (Step < Event_Zone_Step_e.Started)
            Server.Get<GuildWars>().Tell(War);
        if (Server.Get<GuildRegistry>().Find(GuildOf(avatar)) is { } guild)
            avatar.Player.Send(new sn_guildwar_freeforall_enter { Battleslot = Server.Get<GuildWarRequests>().Info(War, guild) });
        avatar.Player.Send(Leaders(avatar.Side));
        base.OnArrived(avatar);
    }

    protected override void Begin()
    {
        base.Begin();
        Lead();
        Server.Get<GuildWars>().Tell(War);
    }

    protected override void OnSecond()
    {
        Count();
        // A draw leads to overtime, which ends with the next point.
        if (Step == Event_Zone_Step_e.Started && War.IsFought && War.BluePoints == War.RedPoints && Passed + s_second >= TimeOf(Step))
            Go(Event_Zone_Step_e.SuddenDeath);
        Lead();
        Tell(Present);
        TellHome();
    }

    /// <summary>Sends the score to guild members who aren't in the war's zone, at intervals.</summary>
    void TellHome()
    {
        GuildWar war = War;
        (int, int, int, int) now = (war.BluePoints, war.RedPoints, CountOf(Guilds[0]), CountOf(Guilds[1]));
        if (now == m_told || Server.Now < m_nextNews)
            return;
        (m_told, m_nextNews) = (now, Server.Now + s_news);
        Server.Get<GuildWars>().Tell(war);
    }

    /// <summary>Called every second, for wars that give points over time.</summary>
    protected virtual void Count() { }

    protected void Score(long side, int points) => Score(side == Blue ? points : 0, side == Red ? points : 0);

    /// <summary>Adds points for both teams in one step, so that a draw in overtime stays a draw if both teams get the same number.</summary>
    protected void Score(int blue, int red)
    {
        if (Step is < Event_Zone_Step_e.Started or >= Event_Zone_Step_e.Ended)
            return;
        Credit(() => (War.BluePoints, War.RedPoints) = (War.BluePoints + blue, War.RedPoints + red));
        if (Step == Event_Zone_Step_e.SuddenDeath && War.BluePoints != War.RedPoints)
            End();
    }

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        base.OnKilled(unit, by);
        if (unit is not Avatar fallen || by is not Avatar winner || winner.Side == fallen.Side)
            return;
        bool leads = fallen == m_blueLeader || fallen == m_redLeader;
        foreach (Avatar avatar in Present)
        {
            avatar.Player.Send(new sn_guildwar_player_kill
            {
                Attacker_guild_db_id = GuildOf(winner), Attacker_nickname = winner.Name, Target_guild_db_id = GuildOf(fallen),
                Target_nickname = fallen.Name, Isleader = leads,
                Kill_position_x = fallen.Position.X, Kill_position_y = fallen.Position.Y, Kill_position_z = fallen.Position.Z,
            });
        }
        Defeat(fallen, winner, leads);
    }

    /// <summary>Called when a character has killed an opponent.</summary>
    protected virtual void Defeat(Avatar fallen, Avatar by, bool wasLeader) { }

    /// <summary>
    /// Selects the strongest member of each team as leader, players before bots. A leader keeps this role while present. Only the free-for-all war has leaders,
    /// since only there they are worth more points.
    /// </summary>
    void Lead()
    {
        if (Row.Guild_war_type != GuildWarType_e.FreeForAll)
            return;
        (Avatar? blue, Avatar? red) = (LeaderOf(Blue, m_blueLeader), LeaderOf(Red, m_redLeader));
        if (blue == m_blueLeader && red == m_redLeader)
            return;
        (m_blueLeader, m_redLeader) = (blue, red);
        foreach (Avatar avatar in Present)
            avatar.Player.Send(Leaders(avatar.Side));
    }

    Avatar? LeaderOf(long side, Avatar? now) => now is not null && now.Player.Avatar == now ? now
        : Present.Where(avatar => avatar.Side == side).OrderBy(avatar => avatar.Player.IsBot)
            .ThenByDescending(avatar => avatar.Variables.GetValueOrDefault(Wire.SyncVar.PC_COMBAT_POWER)).FirstOrDefault();

    /// <summary>Returns the values of both teams as a side's players see them: their own team is the blue one.</summary>
    protected static (T Blue, T Red) SeenFrom<T>(long side, T blue, T red) => side == Red ? (red, blue) : (blue, red);

    sn_guildwar_leader_info Leaders(long side)
    {
        (Avatar? blue, Avatar? red) = SeenFrom(side, m_blueLeader, m_redLeader);
        return new()
        {
            Blue_team_leader_nickname = blue?.Name ?? "", Blue_team_leader_unit_id = blue?.Id ?? 0,
            Red_team_leader_nickname = red?.Name ?? "", Red_team_leader_unit_id = red?.Id ?? 0, Step = Step,
        };
    }

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        foreach (IGrouping<long, Avatar> team in whom.GroupBy(avatar => avatar.Side))
        {
            sn_guildwar_freeforall_update state = StateFor(team.Key);
            foreach (Avatar avatar in team)
                avatar.Player.Send(state);
        }
    }

    sn_guildwar_freeforall_update StateFor(long side)
    {
        GuildWar war = War;
        sn_guildwar_freeforall_update state = new()
        {
            Step = Step, Play_time = (int)(Passed + (Step == Event_Zone_Step_e.Started ? Before : TimeSpan.Zero)).TotalMilliseconds,
            Boss_instant_id = BossUnit,
        };
        (state.Blue_guild_point, state.Red_guild_point) = SeenFrom(side, war.BluePoints, war.RedPoints);
        (state.Blue_guild_entry_count, state.Red_guild_entry_count) = SeenFrom(side, CountOf(Guilds[0]), CountOf(Guilds[1]));
        if (FlagsFor(side) is { } flags)
            state.Flag_infos = flags;
        return state;
    }

    protected override long Settle() => Server.Get<GuildWars>().Settle(War);

    protected override (QuestCategory_e, int) CountsAs => (QuestCategory_e.GuildWar, Row.Meta_id);

    protected override (long, long) ShownTo(Avatar avatar) => SeenFrom(avatar.Side, Guilds[0], Guilds[1]);
}
