using Ardo.Content;
using ardo_msg_event;

namespace Ardo.Net;

// Cut-scenes that the server lets the player see.
public sealed partial class Receiver
{
    void sn_event_cut_scene(sn_event_cut_scene notice) => TimelineCutSceneManager.Instance?.LoadCutScene(notice.CameraPath);
}
