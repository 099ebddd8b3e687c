using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_guild;
using flag_meta;
using guildwar_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// The war for the islets. A free flag is taken by whoever stands at it with more people; one that is held has to be struck down first. Each
/// counts as long as it flies.
/// </summary>
sealed class OccupationWarRun : GuildWarRun
{
    const int Paid = 5, Strength = 4, MostPull = 3;

    readonly RollbackList<Flag> m_flags;

    public OccupationWarRun(GameServer server, GuildWar war, guildwar_data row, zone_data zone) : base(server, war, row, zone)
    {
        m_flags = [.. Zone.Creatures.Where(creature => creature.Row.UnitType == UnitType_e.Flag).OrderBy(creature => creature.Id)
            .Select(creature => new Flag(creature))];
        // None of them is ever felled, also by blows that come too late.
        foreach (Flag flag in m_flags)
            flag.Unit.OnDefeat = () => Free(flag);
    }

    protected override List<guildwar_flag_info> Flags => [.. m_flags.Select(Info)];

    protected override Position? Goal(Avatar avatar) =>
        m_flags.Where(flag => flag.Side != avatar.Side).MinBy(flag => flag.Unit.Position.DistanceTo(avatar.Position))?.Unit.Position;

    protected override void Count()
    {
        List<Flag> held = m_flags.FindAll(flag => flag.Side != 0);
        m_flags.Except(held).ToList().ForEach(Pull);
        if ((int)Passed.TotalSeconds % Paid == 0)
            Score(held.Count(flag => flag.Side == Blue), held.Count(flag => flag.Side == Red));
    }

    /// <summary>Nobody takes it while both are as many.</summary>
    void Pull(Flag flag)
    {
        flag_data? row = Server.Data.Find<flag_data>(flag.Unit.Row.Unit_ex_meta_id);
        Avatar[] near = [.. Present.Where(avatar => !avatar.IsDead && avatar.Position.DistanceTo(flag.Unit.Position) <= (row?.Range ?? 0))];
        int blue = near.Count(avatar => avatar.Side == Blue), more = Math.Clamp((2 * blue) - near.Length, -MostPull, MostPull) * (row?.Value ?? 0);
        if (more == 0)
            return;
        // Whoever stands there fights, too.
        if (Array.Exists(near, avatar => !avatar.Player.IsBot))
            Strike();
        (flag.Blue, flag.Red) = (Math.Clamp(flag.Blue + more, 0, 100), Math.Clamp(flag.Red - more, 0, 100));
        if (flag.Blue == 100 || flag.Red == 100)
            Fly(flag, near.First(avatar => avatar.Side == (flag.Blue == 100 ? Blue : Red)));
        foreach (Avatar avatar in near)
            avatar.Player.Send(new sn_guildwar_update_flag_info { Info = Info(flag) });
    }

    void Fly(Flag flag, Avatar by)
    {
        (flag.Side, flag.Team) = (by.Side, by.TeamId);
        flag.Unit.MaxHp = flag.Unit.Hp = (int)Present.Average(avatar => avatar.MaxHp) * Strength;
        Show(flag, by.Side);
    }

    void Free(Flag flag)
    {
        (flag.Side, flag.Team, flag.Blue, flag.Red) = (0, 0, 0, 0);
        flag.Unit.Hp = flag.Unit.MaxHp;
        Show(flag, 0);
    }

    void Show(Flag flag, long side)
    {
        flag.Unit.Side = side;
        Dictionary<SyncVar, int> health = new() { [SyncVar.UNIT_HP] = flag.Unit.Hp, [SyncVar.UNIT_MAXHP] = flag.Unit.MaxHp };
        (byte[] mask, byte[] values) = SyncVars.Encode(health);
        Zone.Broadcast(flag.Unit, new sn_zone_update_unit
        {
            Unit_instant_id = flag.Unit.Id, Team_id = flag.Team, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        });
    }

    static guildwar_flag_info Info(Flag flag) =>
        new() { Flag_unit_id = flag.Unit.Id, Blue_team_gauge_value = flag.Blue, Red_team_gauge_value = flag.Red, Team_id = flag.Team };

    sealed class Flag(Creature unit)
    {
        public Creature Unit { get; } = unit;

        /// <summary>Whose it is; 0 for nobody's.</summary>
        public long Side { get; set; }

        /// <summary>The same as games know it.</summary>
        public long Team { get; set; }

        /// <summary>How far each side has drawn it over.</summary>
        public int Blue { get; set; }

        public int Red { get; set; }
    }
}
