namespace Ardo.World;

// Camera movements for dialogues and photos.
public sealed partial class CameraHandler
{
    NpcTalkCameraDirection? m_npcTalk;
    PictureCameraDirection? m_pictureControl;

    /// <summary>Whether a dialogue controls the camera. The player can't turn it meanwhile.</summary>
    public bool IsNpcTalkState => m_npcTalk?.IsPlay == true;

    /// <summary>Moves the camera to a dialogue with an NPC. The callbacks run when the camera has arrived, and when it is back.</summary>
    public void BeginNpcTalk(Node npc, Action? playInEndCallback, Action? playOutEndCallback, bool bCameraMove, bool bHideUI)
    {
        if (!bCameraMove || m_npcTalk is null)
        {
            playInEndCallback?.Invoke();
            playOutEndCallback?.Invoke();
            return;
        }
        Vector3 way = (UnitManager.Instance?.PC?.p_Transform.Position ?? npc.Position) - npc.Position;
        m_npcTalk.Prepare(npc, npc.Position, SpaceMath.Look(way with { Y = 0 }), playInEndCallback, playOutEndCallback);
        m_npcTalk.PlayIn(bHideUI);
    }

    public void EndNpcTalk() => m_npcTalk?.PlayOut();

    public void ShowLayer(string layer, bool on)
    {
        if (MainCamera is not { } camera) return;
        int mask = Layers.Mask(layer);
        camera.Mask = on ? camera.Mask | mask : camera.Mask & ~mask;
    }

    /// <summary>Moves the camera back to its normal place in the rig.</summary>
    public void Clear()
    {
        if (m_npcTalk is not null) m_npcTalk.Clear();
        else CamObj?.ResetTransform();
    }

    /// <summary>Starts the photo mode, in which the camera can be moved sideways and up.</summary>
    public void SetPicture()
    {
        if (CurFollowTargetCam is { } view) m_pictureControl?.Initialize(view);
    }

    /// <summary>Moves the camera one step for a photo. Returns true if it can't go any further.</summary>
    public bool SetMoveCameraDirection(PictureCameraDirection.MoveCameraDir moveCameraDir) =>
        m_pictureControl?.SetMoveCameraDirection(moveCameraDir) ?? true;
}
