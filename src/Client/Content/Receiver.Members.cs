/*
 * Hands a dungeon's member list to the matching model and the dungeon manager, with an empty list
 * in place of null, before the board is shown.
 */
using Ardo.Content;
using Ardo.Data;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Net;

// Who plays along in a dungeon.
public sealed partial class Receiver
{
    void sn_dungeon_member_infos(sn_dungeon_member_infos notice)
    {
        Model<Matching>().SetDungeonMembers(notice.Member_infos ?? []);
        DungeonManager.Instance.SetDungeonMembersInfo(notice.Member_infos ?? []);
        if (!DungeonManager.IsDungeonType(DungeonType_e.SpecialWyrmhold)) MessageSender.Instance.PartyGameBoardShow();
    }
}
