using Ardo.Data;
using Ardo.Net;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>Handles the server's messages about the members of a dungeon run.</summary>
sealed class DungeonMembersReceiver : FeatureReceiver
{
    void sn_dungeon_member_infos(sn_dungeon_member_infos notice)
    {
        Model<Matching>().SetDungeonMembers(notice.Member_infos ?? []);
        DungeonManager.Instance.SetDungeonMembersInfo(notice.Member_infos ?? []);
        if (!DungeonManager.IsDungeonType(DungeonType_e.SpecialWyrmhold)) MessageSender.Instance.PartyGameBoardShow();
    }
}
