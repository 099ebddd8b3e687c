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
        // A player who has just arrived in the zone gets no name of a place, since the client is showing the name of the zone.
        bool comes = !m_inside.TryGetValue(avatar, out HashSet<int>? inside);
        if (comes)
            m_inside.Add(avatar, inside = []);
        foreach (int id in avatar.Zone.Row.WarpPointLists ?? [])
        {
            if (server.Data.Find<warppoint_data>(id) is { Position: { } at } point && Enters(avatar, inside!, -id, Position.Of(at), Reach) && !comes)
                Say(avatar, ActiveType_e.PlaceName, point.WarpPoint_Name_localkey);
        }
        foreach (trigger_data area in server.Data.Rows<trigger_data>().Values)
        {
            if (area.Zone_meta_id != avatar.Zone.Row.Meta_id || area.Active_in == 0
                || !Enters(avatar, inside!, area.Meta_id, new(area.X, area.Y, area.Z), area.Radius))
                continue;
            foreach (activate_info deed in server.Data.Find<activate_data>(area.Active_in)?.Data ?? [])
            {
                if (deed.Active_type is ActiveType_e.PlaceName or ActiveType_e.ShowMessage)
                    Say(avatar, deed.Active_type, deed.Meta_id);
                else if (deed.Active_type == ActiveType_e.BuffOn)
                    server.Buffs.Give(avatar, deed.Meta_id);
                // This area opens a window in the client.
                else if (deed.Active_type == ActiveType_e.TimeSpace)
                    avatar.Player.Send(new sn_enter_trigger { Type = deed.Active_type });
            }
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
