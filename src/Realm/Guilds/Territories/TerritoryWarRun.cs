using ardo_msg_area;
using ardo_msg_territory;
using guildwar_meta;
using territory_meta;
using zone_meta;
using Facility = territory_meta.Facility;

namespace Ardo.Realm.Guilds;

/// <summary>
/// A war for a territory. The attackers first have to destroy the gates, then the tower. The guild with the most points then holds the territory.
/// </summary>
sealed class TerritoryWarRun : GuildBattleRun
{
    const int Keeper = 1, GatePoints = 10;

    // Team number of each guild. Allied guilds share the lower of their two numbers. The holder has number 1, so its allies join its team and can't attack the
    // gates.
    readonly int[] m_teams = [1, 2, 3, 4];

    readonly territory_data m_place;
    readonly RollbackList<Creature> m_gates;
    readonly Creature? m_lamp;

    public TerritoryWarRun(GameServer server, territory_data place, guildwar_data row, zone_data zone, List<long> sides) : base(server, row, zone, sides)
    {
        m_place = place;
        Begins = server.Now.AddMilliseconds(row.Time_wait);
        Territory territory = Territory;
        Dictionary<int, Facility> parts = (place.M_facilities ?? []).Where(part => part.Level == 1).DistinctBy(part => part.Unit_meta_id)
            .ToDictionary(part => part.Unit_meta_id);
        m_gates = [];
        foreach (Creature creature in Zone.Creatures.Where(creature => parts.ContainsKey(creature.Row.Meta_id)))
        {
            FacilityType type = parts[creature.Row.Meta_id].Type;
            // Improved facilities have more health and higher combat stats.
            int level = territory.Levels.GetValueOrDefault(type, 1), unit =
                (place.M_facilities ?? []).Find(part => part.Type == type && part.Level == level)?.Unit_meta_id ?? 0;
            abilitygroup_meta.abilitygroup_data? strength =
                server.Data.Find<abilitygroup_meta.abilitygroup_data>(server.Data.Find<unit_meta.unit_data>(unit)?.Abilitygroup_meta_id ?? 0);
            creature.MaxHp = creature.Hp = Math.Max(creature.MaxHp, strength?.Maxhp ?? 0);
            if (level > 1 && strength is not null)
                creature.CombatStats = strength;
            if (type == FacilityType.Tower)
            {
                m_lamp = creature;
                continue;
            }
            creature.Side = SideAt(Keeper);
            // Facility types below the tower are gates. The others are guards, which the attackers don't have to destroy.
            if (type < FacilityType.Tower)
                m_gates.Add(creature);
        }
    }

    /// <summary>
    /// The start of the fight, after the time for gathering. If the server was stopped at the scheduled time, the fight starts later, but has its full length.
    /// </summary>
    internal DateTime Begins { get; }

    Territory Territory => Server.Get<Territories>().Of(m_place.Meta_id);

    protected override GuildBattle SavedBattle => Territory;

    internal int TeamOf(long guild) => NumberOf(guild) is > 0 and var number ? m_teams[number - 1] : 0;

    protected override long SideOf(long guild) => SideAt(TeamOf(guild));

    internal Avatar? LeaderOf(long guild) => Present.Where(avatar => GuildOf(avatar) == guild)
        .OrderBy(avatar => avatar.Player.IsBot)
        .ThenBy(avatar => Server.Get<GuildRegistry>().Find(guild)?.Find(avatar.Character.Id)?.Grade ?? ardo_define_guild.GuildMemberGrade_e.Normal)
        .FirstOrDefault();

    /// <summary>Returns the guild that the character leads in this war; 0 for none.</summary>
    internal long GuildLedBy(Avatar avatar) => Step == Event_Zone_Step_e.Started && GuildOf(avatar) is var guild && LeaderOf(guild) == avatar ? guild : 0;

    /// <summary>Sends a message to all members of a guild who are present.</summary>
    internal void Tell(long guild, Schema.Record message)
    {
        foreach (Avatar avatar in Present.Where(avatar => GuildOf(avatar) == guild))
            avatar.Player.Send(message);
    }

    internal List<long> GuildsOf(int team) => Guilds.FindAll(guild => guild != 0 && TeamOf(guild) == team);

    /// <summary>Whether two guilds can form an alliance: neither may have an ally already, and an opponent must remain.</summary>
    internal bool MayAlly(long guild, long other) =>
        Guilds.Count(one => one != 0) > 2 && GuildsOf(TeamOf(guild)).Count == 1 && GuildsOf(TeamOf(other)).Count == 1;

    internal bool IsHolder(long guild) => Guilds[0] == guild;

    internal void Ally(long guild, long other) => Take(guild, other, Math.Min(TeamOf(guild), TeamOf(other)));

    /// <summary>Ends the alliance of two guilds.</summary>
    internal void Part(long guild, long other) => Take(guild, other, 0);

    void Take(long guild, long other, int team)
    {
        foreach (long one in new[] { guild, other })
        {
            m_teams[NumberOf(one) - 1] = team == 0 ? NumberOf(one) : team;
            foreach (Avatar avatar in Zone.Avatars.Where(avatar => GuildOf(avatar) == one))
                avatar.TakeSide(SideOf(one));
        }
        Tell(Present);
    }

    protected internal override void FillEnterAnswer(Avatar avatar, sa_zone_enter answer)
    {
        base.FillEnterAnswer(avatar, answer);
        if (Server.Get<GuildRegistry>().Find(Territory.Holder) is { } keeper)
            (answer.Territroy_owner_guild_name, answer.Territroy_owner_guild_emblem) = (keeper.Name, keeper.Emblem);
    }

    protected override Position? Goal(Avatar avatar) =>
        (m_gates.Where(gate => !gate.IsDead).MinBy(gate => gate.Position.DistanceTo(avatar.Position)) ?? m_lamp)?.Position;

    protected override void Begin()
    {
        base.Begin();
        Server.Get<Territories>().Tell(m_place, Territory);
    }

    protected override void OnSecond() => Tell(Present);

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        base.OnKilled(unit, by);
        if (unit is not Creature part || by is not Avatar winner || Step != Event_Zone_Step_e.Started)
            return;
        if (part == m_lamp)
        {
            Score(GuildOf(winner), GatePoints * Row.Match_max_player_count);
            End();
        }
        else if (m_gates.Contains(part))
        {
            Score(GuildOf(winner), GatePoints);
            // After all gates were destroyed, the tower can be attacked.
            if (m_lamp is not null && m_gates.TrueForAll(gate => gate.IsDead))
            {
                m_lamp.Side = SideAt(Keeper);
                Zone.Broadcast(m_lamp, new ardo_msg_area.sn_zone_update_unit
                {
                    Unit_instant_id = m_lamp.Id, Team_id = m_lamp.TeamId, Sync_var_size = Wire.SyncVars.Size, Sync_var_mask = [], Sync_var_values = [],
                });
            }
        }
    }

    void Score(long guild, int points)
    {
        Credit(() => Territory.Points[guild] = Territory.Points.GetValueOrDefault(guild) + points);
        Server.Get<Territories>().Tell(m_place, Territory);
    }

    protected override long Settle() => Server.Get<Territories>().Settle(m_place, m_lamp?.IsDead == true);

    protected override (QuestCategory_e, int) CountsAs => (QuestCategory_e.TerritoryWar, m_place.Meta_id);

    /// <summary>The result window shows each player's own guild only.</summary>
    protected override (long, long) ShownTo(Avatar avatar) => (GuildOf(avatar), 0);

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        sn_territory_gameinfo_update state = new()
        {
            Step = Step, Door_unit_ids = [.. m_gates.Where(gate => !gate.IsDead).Select(gate => (long)gate.Id)],
            Tower_unit_ids = m_lamp is { IsDead: false } ? [m_lamp.Id] : [], Camp_unit_ids = [],
            Team_infos =
            [
                .. Guilds.Where(guild => guild != 0).Select(guild => (Guild: guild, Master: LeaderOf(guild))).Select(team => new alliance_team_info
                {
                    Guild_db_id = team.Guild, Team_no = TeamOf(team.Guild), Team_id = team.Master?.TeamId ?? SideOf(team.Guild),
                    Team_master_unit_id = team.Master?.Id ?? 0,
                }),
            ],
        };
        foreach (Avatar avatar in whom)
            avatar.Player.Send(state);
    }
}
