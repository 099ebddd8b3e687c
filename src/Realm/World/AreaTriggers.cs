using System.Runtime.CompilerServices;
using activate_meta;
using ardo_msg_area;
using ActiveType_e = activate_meta.ActiveType_e;
using trigger_data = trigger_meta.trigger_data;
using warppoint_meta;

namespace Ardo.Realm.World;

/// <summary>Shows the names of places to players who walk into them. For other areas, carries out the actions that the tables define.</summary>
public sealed class AreaTriggers(GameServer server) : IFeature
{
    const double Reach = 8;

    static readonly TimeSpan s_look = TimeSpan.FromSeconds(0.5);

    readonly ConditionalWeakTable<Avatar, HashSet<int>> m_inside = [];

    /// <summary>The areas of each zone that an action has switched off.</summary>
    readonly ConditionalWeakTable<Zone, HashSet<int>> m_off = [];

    public void Register(RequestHandlers handlers) => server.Scheduler.Every(s_look, () =>
    {
        foreach (Player player in server.Players)
        {
            if (player.Avatar is { IsReady: true, IsDead: false } avatar)
                Look(avatar);
        }
    });

    void Look(Avatar avatar)
    {
        // No place name is sent to a player who has just arrived, since the client is showing the name of the zone.
        bool comes = !m_inside.TryGetValue(avatar, out HashSet<int>? inside);
        if (comes)
            m_inside.Add(avatar, inside = []);
        foreach (int id in avatar.Zone.Row.WarpPointLists ?? [])
        {
            if (server.Data.Find<warppoint_data>(id) is { Position: { } at } point && Enters(avatar, inside!, -id, Position.Of(at), Reach) && !comes)
                Say(avatar, ActiveType_e.PlaceName, point.WarpPoint_Name_localkey);
        }
        foreach (trigger_data area in server.Data.Rows<trigger_data>().Values.Where(area => area.Zone_meta_id == avatar.Zone.Row.Meta_id))
        {
            if (m_off.TryGetValue(avatar.Zone, out HashSet<int>? off) && off.Contains(area.Meta_id))
                continue;
            bool wasInside = inside!.Contains(area.Meta_id);
            if (Enters(avatar, inside, area.Meta_id, new(area.X, area.Y, area.Z), area.Radius))
                Activate(avatar, area.Active_in);
            else if (inside.Contains(area.Meta_id))
                Activate(avatar, area.Active_on);
            else if (wasInside)
                Activate(avatar, area.Active_out);
        }
    }

    /// <summary>Carries out the actions of a row of the table "activate" for a character, each after its delay.</summary>
    /// <param name="except">The type of actions that the caller carries out itself.</param>
    internal void Activate(Avatar avatar, int id, ActiveType_e except = 0)
    {
        foreach (activate_info deed in (server.Data.Find<activate_data>(id)?.Data ?? []).Where(deed => deed.Active_type != except))
        {
            if (deed.Delay_time > 0)
                avatar.Zone.After(TimeSpan.FromMilliseconds(deed.Delay_time), () => Run(avatar, deed));
            else
                Run(avatar, deed);
        }
    }

    void Run(Avatar avatar, activate_info deed)
    {
        if (avatar.Player.Avatar != avatar)
            return;
        Zone zone = avatar.Zone;
        switch (deed.Active_type)
        {
            case ActiveType_e.PlaceName or ActiveType_e.ShowMessage: Say(avatar, deed.Active_type, deed.Meta_id); break;
            case ActiveType_e.BuffOn: server.Buffs.Give(avatar, deed.Meta_id); break;
            // This area opens a window in the client.
            case ActiveType_e.TimeSpace: avatar.Player.Send(new sn_enter_trigger { Type = deed.Active_type }); break;
            case ActiveType_e.SpawnerListOn when zone.BossSummon.Boss is null: zone.BossSummon.Call(deed.Meta_id, avatar, () => { }); break;
            case ActiveType_e.TriggerOff: m_off.GetOrCreateValue(zone).Add(deed.Meta_id); break;
            case ActiveType_e.TriggerOn: m_off.GetOrCreateValue(zone).Remove(deed.Meta_id); break;
            case ActiveType_e.WarpAll:
                foreach (Avatar other in zone.Avatars.ToArray())
                    Travel.Send(other, zone.Row.Meta_id, new(deed.Warp_x, deed.Warp_y, deed.Warp_z, deed.Warp_angle));
                break;
        }
    }

    /// <summary>
    /// Returns true when the character enters the area, once per visit. A new visit begins only after the character has gone well beyond the area's edge.
    /// </summary>
    static bool Enters(Avatar avatar, HashSet<int> inside, int id, Position position, double radius)
    {
        double distance = avatar.Position.DistanceTo(position);
        if (distance > radius * 1.5)
            inside.Remove(id);
        return distance <= radius && inside.Add(id);
    }

    static void Say(Avatar avatar, ActiveType_e kind, int text)
    {
        if (text != 0)
            avatar.Player.Send(new sn_showmessage { Type = kind, Msg_meta_id = text });
    }
}
