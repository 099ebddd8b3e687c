using Ardo.World;
using ardo_msg_quest;

namespace Ardo.Net;

// What a quest shows the player.
public sealed partial class Receiver
{
    void sn_guide(sn_guide notice) => CameraHandler.Instance?.Receive_Guide(notice);
}
