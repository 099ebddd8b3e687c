using Ardo.Content;
using ardo_msg_skill;

namespace Ardo.Net;

// What comes of a cast.
public sealed partial class Receiver
{
    void sn_skill_fishing_hooking(sn_skill_fishing_hooking notice) => FishingManager.Instance?.FishingResult(notice.Hooking_success);
}
