using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_guild;
using flag_meta;
using guildwar_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// A guild war for flags. A free flag goes to the side with more players near it; a flag that a side holds has to be defeated first. Held flags score points
/// over time.
/// </summary>
sealed class OccupationWarRun : GuildWarRun
{
    const int Paid = 5, Strength = 4, MostPull = 3;

    readonly RollbackList<Flag> m_flags;

    public OccupationWarRun(GameServer server, GuildWar war, guildwar_data row, zone_data zone) : base(server, war, row, zone)
    {
        m_flags = [.. Zone.Creatures.Where(creature => creature.Row.UnitType == UnitType_e.Flag).OrderBy(creature => creature.Id)
            .Select(creature => new Flag(creature))];
        // A defeated flag doesn't die but becomes free again.
        foreach (Flag flag in m_flags)
            flag.Unit.OnDefeat = () => Free(flag);
    }

    protected override List<guildwar_flag_info> FlagsFor(long side) => [.. m_flags.Select(flag => Info(flag, side))];

    protected override Position? Goal(Avatar avatar) =>
        m_flags.Where(flag => flag.Side != avatar.Side).MinBy(flag => flag.Unit.Position.DistanceTo(avatar.Position))?.Unit.Position;

    protected override void Count()
    {
        List<Flag> held = m_flags.FindAll(flag => flag.Side != 0);
        m_flags.Except(held).ToList().ForEach(Pull);
        if ((int)Passed.TotalSeconds % Paid == 0)
            Score(held.Count(flag => flag.Side == Blue), held.Count(flag => flag.Side == Red));
    }

    /// <summary>Changes the capture progress of a flag in favour of the side with more players near it. With equal numbers nothing changes.</summary>
    void Pull(Flag flag)
    {
        flag_data? row = Server.Data.Find<flag_data>(flag.Unit.Row.Unit_ex_meta_id);
        Avatar[] near = [.. Present.Where(avatar => !avatar.IsDead && avatar.Position.DistanceTo(flag.Unit.Position) <= (row?.Range ?? 0))];
        int blue = near.Count(avatar => avatar.Side == Blue), more = Math.Clamp((2 * blue) - near.Length, -MostPull, MostPull) * (row?.Value ?? 0);
        if (more == 0)
            return;
        // Capturing a flag counts as fighting; a war without any fight would have no winner.
        if (Array.Exists(near, avatar => !avatar.Player.IsBot))
            RecordFight();
        (flag.Blue, flag.Red) = (Math.Clamp(flag.Blue + more, 0, 100), Math.Clamp(flag.Red - more, 0, 100));
        if (flag.Blue == 100 || flag.Red == 100)
            Capture(flag, near.First(avatar => avatar.Side == (flag.Blue == 100 ? Blue : Red)));
        foreach (Avatar avatar in near)
            avatar.Player.Send(new sn_guildwar_update_flag_info { Info = Info(flag, avatar.Side) });
    }

    void Capture(Flag flag, Avatar by)
    {
        flag.Side = by.Side;
        flag.Unit.MaxHp = flag.Unit.Hp = (int)Present.Average(avatar => avatar.MaxHp) * Strength;
        Show(flag, by.Side);
    }

    void Free(Flag flag)
    {
        (flag.Side, flag.Blue, flag.Red) = (0, 0, 0);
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
            Unit_instant_id = flag.Unit.Id, Team_id = flag.Unit.TeamId, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
        });
    }

    static guildwar_flag_info Info(Flag flag, long side)
    {
        (int blue, int red) = SeenFrom(side, flag.Blue, flag.Red);
        return new() { Flag_unit_id = flag.Unit.Id, Blue_team_gauge_value = blue, Red_team_gauge_value = red, Team_id = flag.Unit.TeamId };
    }

    sealed class Flag(Creature unit)
    {
        public Creature Unit { get; } = unit;

        /// <summary>Side that holds the flag; 0 for none.</summary>
        public long Side { get; set; }

        /// <summary>Capture progress of the blue side, from 0 to 100.</summary>
        public int Blue { get; set; }

        public int Red { get; set; }
    }
}
