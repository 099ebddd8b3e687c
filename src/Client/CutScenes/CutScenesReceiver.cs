using Ardo.Net;
using ardo_msg_event;

namespace Ardo.CutScenes;

/// <summary>Cut-scenes that the server lets the player see.</summary>
sealed class CutScenesReceiver : FeatureReceiver
{
    void sn_event_cut_scene(sn_event_cut_scene notice) => TimelineCutSceneManager.Instance?.LoadCutScene(notice.CameraPath);
}
