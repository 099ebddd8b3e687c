using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_dungeon;

namespace Ardo.DevTools;

// The way into a dungeon, which the bot goes by itself once it is told what there is.
public sealed partial class JmeterManager
{
    /// <summary>The first list comes on the way into the game, and nobody asked for it.</summary>
    bool sa_dungeon_select_info_first_skip = true;

    /// <summary>A bot has logged in.</summary>
    static bool JmeterOnline { get; set; }

    /// <summary>The game itself hears of the message first.</summary>
    void preprocess_packet(PacketLogger.LogInfo info)
    {
        if (!JmeterOnline || info.ePacketType != PacketLogger.ePACKET_TYPE.Receive || info.eResultCode != 0 || info.packet is not ArdoPacket packet) return;
        if (info.nPacketId == Id_e.sa_dungeon_select)
        {
            sa_dungeon_select place = Records.Read<sa_dungeon_select>(packet.m_byPacketBody);
            App.Post(() => Enter(place));
        }
        else if (info.nPacketId == Id_e.sa_dungeon_select_info)
        {
            if (sa_dungeon_select_info_first_skip) sa_dungeon_select_info_first_skip = false;
            else App.Post(Choose);
        }
    }

    static void Choose()
    {
        DungeonManager.SetJmeterAbyssDungeonStep();
        if (DataManager.Instance.Access<Dungeon>().DungeonStepMeta is { } step) NetworkManager.Instance?.cq_dungeon_select(step.Meta_id, step.Zone_meta_id);
        else log("Error!! JmeterDungeon >> DungeonStepMeta is Null");
    }

    static void Enter(sa_dungeon_select place)
    {
        if (place.Type == StartDungeonType_e.MatchingStart) NetworkManager.Instance?.cq_matching_register(place.Zone_meta_id, 0, 1);
        else NetworkManager.Instance?.cq_zone_enter(0, place.Zone_meta_id, place.Zonechannel_id);
    }
}
