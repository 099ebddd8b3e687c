using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using ardo_define;
using ardo_msg;

namespace Ardo.DevTools;

// The way into a dungeon, which the bot goes by itself once it is told what there is.
public sealed partial class JmeterManager
{
    /// <summary>The answer that is waited for next; the game itself asks for the same ones, and that leads nowhere.</summary>
    static Id_e s_next;

    static Id_e AskForDungeons()
    {
        s_next = Id_e.sa_dungeon_select_info;
        return Do(s_next, static manager => manager.cq_dungeon_select_info(AreaType_e.Dungeon));
    }

    /// <summary>The game itself hears of the message first.</summary>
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
