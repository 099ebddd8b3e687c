using Ardo.Realm.Guilds;
using Ardo.Wire;
using ardo_msg_area;
using money_meta;
using zone_meta;

namespace Ardo.Realm.Pvp;

/// <summary>
/// Characters who turn PK mode on in a PK zone can attack each other. For ten minutes of each hour, one of the PK zones is open: kills there earn honour coins,
/// and more of them if the victim is on the wanted list.
/// </summary>
public sealed class PkZones(GameServer server) : IFeature
{
    const int Worth = 5, WorthOfWanted = 10, HoursAhead = 12, Flag = 1 << ((int)unit_bit_flag_e.flag_wanted_player - 1);

    static readonly TimeSpan s_hour = TimeSpan.FromHours(1), s_opens = TimeSpan.FromMinutes(45), s_closes = TimeSpan.FromMinutes(55),
        s_absence = TimeSpan.FromMinutes(5);

    readonly RollbackDictionary<long, PkScore> m_hunted = [];

    /// <summary>Characters with PK mode on: the zone in which they turned it on, and since when they are offline (null while online).</summary>
    readonly RollbackDictionary<long, (int Zone, DateTime? Away)> m_up = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_change_pk_mode>(ChangeMode);
        handlers.On<cq_pkzone_info>((player, _) => player.Send(new sa_pkzone_info { Pkzone_infos = [.. Windows()] }));
        handlers.On<cq_pkzone_wanted_player_list>((player, _) => player.Send(new sa_pkzone_wanted_player_list { Player_infos = [.. Wanted()] }));
        server.Killed += (unit, by) => Count(unit as Avatar, by as Avatar);
        server.WentOffline += Miss;
        // When a player returns, the client has forgotten the score, so it is sent again.
        server.Arrived += avatar =>
        {
            if (IsOpen(avatar.Zone.Row) && m_hunted.TryGetValue(avatar.Character.Id, out PkScore? pkScore))
                Tell(avatar, pkScore, 0);
        };
        server.Scheduler.Every(s_hour, () => TellAll(Event_Zone_Step_e.Started), s_opens);
        server.Scheduler.Every(s_hour, Close, s_closes);
    }

    /// <summary>Whether kills in this zone earn honour coins now. During that time PK mode can't be changed.</summary>
    public bool IsOpen(zone_data zone) => zone.Pk_zone && ZoneAt(server.Now) == zone.Meta_id && server.Now.TimeOfDay is var time
        && time - TimeSpan.FromHours(time.Hours) is var minute && minute >= s_opens && minute < s_closes;

    void ChangeMode(Player player, cq_change_pk_mode request)
    {
        if (player.Avatar is not { } avatar || player.Refuse<sa_change_pk_mode>(ProblemOf(avatar)))
            return;
        avatar.TakeSide(request.Pk_mode ? TeamId.Everybody : 0);
        if (request.Pk_mode)
            m_up[avatar.Character.Id] = (avatar.Zone.Row.Meta_id, null);
        else
            Drop(avatar.Character);
        player.Send(new sa_change_pk_mode());
    }

    ResultCode_e? ProblemOf(Avatar avatar) =>
        !avatar.Zone.Row.Pk_zone ? ResultCode_e.ZONE_NOT_PK_ZONE
        : !server.Data.IsOpen(DisplayUIType_e.field_pvp, avatar.Character) ? ResultCode_e.ZONE_ENTER_LEVEL_LOW
        : avatar.IsDead || IsOpen(avatar.Zone.Row) || server.Get<FieldPvp>().IsBusy(avatar) ? ResultCode_e.ZONE_PK_ZONE_FILED_PVP : null;

    /// <summary>
    /// Keeps PK mode on after a reconnect or a change of channel. Otherwise a player could escape from pursuers in this way. In another zone, or after some
    /// minutes offline, PK mode is turned off.
    /// </summary>
    internal void Prepare(Avatar avatar)
    {
        if (m_up.TryGetValue(avatar.Character.Id, out (int Zone, DateTime? Away) up) && up.Zone == avatar.Zone.Row.Meta_id
            && !(server.Now - up.Away > s_absence))
        {
            avatar.Side = TeamId.Everybody;
            m_up[avatar.Character.Id] = (up.Zone, null);
            if (m_hunted.GetValueOrDefault(avatar.Character.Id)?.IsWanted == true)
                avatar.Variables[SyncVar.UNIT_BIT_FLAG] = Flag;
        }
        else
        {
            Drop(avatar.Character);
        }
    }

    void Miss(Character character)
    {
        if (m_up.TryGetValue(character.Id, out (int Zone, DateTime? Away) up))
            m_up[character.Id] = (up.Zone, server.Now);
    }

    void Drop(Character character)
    {
        m_up.Remove(character.Id);
        m_hunted.Remove(character.Id);
    }

    void Count(Avatar? fallen, Avatar? by)
    {
        if (fallen is null || by is null || fallen == by || !new TeamId(by.TeamId).IsPK || !IsOpen(by.Zone.Row))
            return;
        PkScore loser = Of(fallen), winner = Of(by);
        // Killing the same player is rewarded only once while the zone is open; otherwise two friends could earn any number of coins.
        bool counts = winner.Felled.Add(Social.CharacterDirectory.PersonOf(fallen.Character)), wasWanted = counts && loser.IsWanted;
        int worth = !counts ? 0 : wasWanted ? WorthOfWanted : Worth;
        (loser.Deaths, loser.KillStreak, loser.Points) = (loser.Deaths + 1, 0, 0);
        (winner.Kills, winner.KillStreak, winner.Points) = (winner.Kills + 1, winner.KillStreak + 1, winner.Points + (counts ? Worth : 0));
        server.Wallet.Earn(by.Character, money_type_e.honor_coin, worth);
        Tell(by, winner, worth);
        Tell(fallen, loser, 0);
        Show(by, winner.IsWanted);
        Show(fallen, loser.IsWanted);
        if (!wasWanted)
            return;
        by.Player.Send(new sn_pkzone_reward_wanted_point { Reserved_wanted_point = worth });
        foreach (Avatar witness in by.Zone.Avatars)
        {
            witness.Player.Send(new sn_pkzone_wanted_player_kill
            {
                Kill_player_name = by.Name, Wanted_player_name = fallen.Name, Reserved_wanted_point = worth,
            });
        }
    }

    /// <summary>Shows or removes the sign above the head of a character on the wanted list, for all players.</summary>
    static void Show(Avatar avatar, bool isWanted)
    {
        int flags = avatar.Variables.GetValueOrDefault(SyncVar.UNIT_BIT_FLAG), next = isWanted ? flags | Flag : flags & ~Flag;
        if (next != flags)
            avatar.Zone.SetVariables(avatar, (SyncVar.UNIT_BIT_FLAG, next));
    }

    PkScore Of(Avatar avatar) => m_hunted.TryGetValue(avatar.Character.Id, out PkScore? pkScore) ? pkScore : m_hunted[avatar.Character.Id] = new();

    static void Tell(Avatar avatar, PkScore pkScore, int earned) => avatar.Player.Send(new sn_pkzone_update_player_info
    {
        Chain_kill_count = pkScore.KillStreak, Kill_count = pkScore.Kills, Death_count = pkScore.Deaths, Recv_reward_point = earned,
        Wanted_reward_point = pkScore.Points,
    });

    void Close()
    {
        TellAll(Event_Zone_Step_e.Ended);
        m_hunted.Clear();
        foreach (Avatar avatar in server.Avatars)
            Show(avatar, isWanted: false);
    }

    void TellAll(Event_Zone_Step_e step)
    {
        foreach (Avatar avatar in server.Avatars.Where(avatar => avatar.Zone.Row is { Pk_zone: true } row && row.Meta_id == ZoneAt(server.Now)))
            avatar.Player.Send(new sn_pkzone_state { Step = step });
    }

    IEnumerable<pkzone_active_info> Windows()
    {
        DateTime hour = server.Now.Date.AddHours(server.Now.Hour);
        for (int i = 0; i < HoursAhead; i++, hour += s_hour)
        {
            if (ZoneAt(hour) is not 0 and int zone)
                yield return new() { Event_zone_meta_id = zone, Open_time = (hour + s_opens).Ticks, Close_time = (hour + s_closes).Ticks, Value = Worth };
        }
    }

    /// <summary>Returns the ID of the zone that is open in this hour; the PK zones take turns.</summary>
    int ZoneAt(DateTime time)
    {
        int[] zones = [.. server.Data.Rows<zone_data>().Values.Where(zone => zone.Pk_zone).Select(zone => zone.Meta_id).OrderDescending()];
        return zones.Length == 0 ? 0 : zones[time.Hour % zones.Length];
    }

    IEnumerable<pkzone_wanted_player_info> Wanted()
    {
        foreach ((long id, PkScore pkScore) in m_hunted.Where(entry => entry.Value.IsWanted))
        {
            // Players who are offline aren't listed.
            if (m_up.GetValueOrDefault(id).Away is not null || server.Accounts.FindCharacter(id) is not { } character)
                continue;
            GuildTag guild = server.Get<GuildTags>().Of(character);
            yield return new()
            {
                Name = character.Name, Character_meta_id = character.MetaId, Character_level = character.Level, Pc_db_id = id,
                Wanted_reward_point = pkScore.Points,
                Guild_name = guild.Name, Guild_db_id = guild.Id, Guild_emblem = guild.Emblem, Guild_level = guild.Level,
            };
        }
    }
}
