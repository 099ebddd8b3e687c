using Ardo.Net;
using ardo_msg_event;

namespace Ardo.CutScenes;

/// <summary>Plays the cut-scenes that the server starts.</summary>
sealed class CutScenesReceiver : FeatureReceiver
{
    void sn_event_cut_scene(sn_event_cut_scene notice) => TimelineCutSceneManager.Instance?.LoadCutScene(notice.CameraPath);
}
