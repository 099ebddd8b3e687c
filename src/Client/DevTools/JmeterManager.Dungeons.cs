using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using ardo_define;
using ardo_msg;

namespace Ardo.DevTools;

// Entering a dungeon, which takes several requests: the next one is sent when the server's response arrives.
public sealed partial class JmeterManager
{
    /// <summary>Id of the response to wait for; 0 if none. The client itself sends the same requests, and their responses must not start a dungeon.</summary>
    static Id_e s_next;

    static Id_e AskForDungeons()
    {
        s_next = Id_e.sa_dungeon_select_info;
        return Do(s_next, static manager => manager.cq_dungeon_select_info(AreaType_e.Dungeon));
    }

    /// <summary>Sends the next request after the awaited response. The request is posted, so that the client handles the response first.</summary>
    void preprocess_packet(PacketLogger.LogInfo info)
    {
        if (info.nPacketId != s_next || info.ePacketType != PacketLogger.ePACKET_TYPE.Receive) return;
        s_next = 0;
        if (info.eResultCode == 0) App.Post(Choose);
    }

    static void Choose()
    {
        DungeonManager.SetJmeterAbyssDungeonStep();
        if (DataManager.Instance.Access<Dungeon>().DungeonStepMeta is not { } step)
        {
            log("Error!! JmeterDungeon >> DungeonStepMeta is Null");
            return;
        }
        RunEntry.RequestEntry(step.Meta_id, step.Zone_meta_id);
    }
}
