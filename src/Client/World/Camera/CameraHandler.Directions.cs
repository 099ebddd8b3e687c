namespace Ardo.World;

// Talks and photos move the camera away from where the view has it.
public sealed partial class CameraHandler
{
    NpcTalkCameraDirection? m_npcTalk;
    PictureCameraDirection? m_pictureControl;

    /// <summary>A talk has the camera: the player can't turn it.</summary>
    public bool IsNpcTalkState => m_npcTalk?.IsPlay == true;

    /// <summary>Shows a talk with somebody; the callbacks run when the camera is there, and when it is back.</summary>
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

    /// <summary>Lets the camera see the objects of a layer, or not.</summary>
    public void ShowLayer(string layer, bool on)
    {
        if (MainCamera is not { } camera) return;
        int mask = Layers.Mask(layer);
        camera.Mask = on ? camera.Mask | mask : camera.Mask & ~mask;
    }

    /// <summary>Puts the camera back into the rig.</summary>
    public void Clear()
    {
        if (m_npcTalk is not null) m_npcTalk.Clear();
        else CamObj?.ResetTransform();
    }

    /// <summary>Begins a photo: the view may now be moved aside and up.</summary>
    public void SetPicture()
    {
        if (CurFollowTargetCam is { } view) m_pictureControl?.Initialize(view);
    }

    /// <summary>Moves the view a step for a photo; true at the end of the way.</summary>
    public bool SetMoveCameraDirection(PictureCameraDirection.MoveCameraDir moveCameraDir) =>
        m_pictureControl?.SetMoveCameraDirection(moveCameraDir) ?? true;
}
