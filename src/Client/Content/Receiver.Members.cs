using Ardo.Data;
using ardo_msg_dungeon;

namespace Ardo.Net;

// Who plays along in a dungeon.
public sealed partial class Receiver
{
    void sn_dungeon_member_infos(sn_dungeon_member_infos notice) => Model<Matching>().SetDungeonMembers(notice.Member_infos ?? []);
}
