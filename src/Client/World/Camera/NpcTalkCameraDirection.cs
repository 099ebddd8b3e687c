using Ardo.Ui;

namespace Ardo.World;

/// <summary>Moves the camera to a position beside a dialogue, and back into the rig afterwards. This component's own node is placed at the NPC.</summary>
public sealed partial class NpcTalkCameraDirection : Component
{
    const float HEIGHT_OFFSET = 0.5f, NO_PLACE = 0.00001f;

    /// <summary>
    /// For dialogues with portraits on both sides: the factor for the camera's distance, the height in metres at which it looks, and its distance from walls.
    /// </summary>
    const float FARTHER = 2, MIDDLE = 0.4f, WALL = 0.3f;

    public Dictionary<EViewPointType, NpcTalkCameraDirectionPoint> m_viewPointList = [];

    /// <summary>The progress of the camera's movement over its time in seconds.</summary>
    public Curve m_speedAnimCurve = new();

    Node? m_npcController;
    Action? m_playInEndCallback, m_playOutEndCallback;
    (Vector3 Position, Quaternion Rotation) m_begin, m_end;
    float m_timeLeft;
    bool m_bStays;

    public enum EViewPointType
    {
        BEGIN = 0,
        NPC_FRONT_LEFT_VIEW_POINT = 1,
        NPC_FRONT_RIGHT_VIEW_POINT = 2,
        NPC_BACK_LEFT_VIEW_POINT = 3,
        NPC_BACK_RIGHT_VIEW_POINT = 4,
        END = 5,
    }

    public enum EState
    {
        NONE = 0,
        PLAY_IN = 1,
        PLAY_OUT = 2,
    }

    /// <summary>Whether a dialogue controls the camera.</summary>
    public bool IsPlay { get; private set; }

    /// <summary>Whether the current or last movement leads to the dialogue or back.</summary>
    public EState PlayState { get; private set; } = EState.PLAY_IN;

    static Node? Eye => CameraHandler.Instance?.CamObj;

    /// <summary>Sets the NPC and the direction for the next dialogue. If a callback is null, the previous one stays.</summary>
    public void Prepare(
        Node? npcActor, Vector3 pivotPosition, Quaternion pivotRotation, Action? playInEndCallback, Action? playOutEndCallback)
    {
        m_npcController = npcActor;
        (Node.Position, Node.Rotation) = (pivotPosition + Vector3.UnitY * HEIGHT_OFFSET, pivotRotation);
        m_playInEndCallback = playInEndCallback ?? m_playInEndCallback;
        m_playOutEndCallback = playOutEndCallback ?? m_playOutEndCallback;
    }

    /// <summary>Moves the camera to the nearest free position. If there is none, the dialogue starts without a camera movement.</summary>
    public void PlayIn(bool bHideUI)
    {
        if (Eye is not { } eye) return;
        UnitManager.Instance?.PC?.MoveStop(bForceStop: true);
        (IsPlay, PlayState, m_timeLeft) = (true, EState.PLAY_IN, 0);
        // An NPC at the origin hasn't been placed yet, so the camera can't look at him.
        bool placed = m_npcController.Live() is not { } npc || npc.Position.Length() >= NO_PLACE;
        NpcTalkCameraDirectionPoint? point = placed
            ? m_viewPointList.Values.Where(place => !place.IsCollide).MinBy(place => Vector3.Distance(place.Node.Position, eye.Position))
            : null;
        m_bStays = point is null;
        if (bHideUI) UIManager.Instance?.HideAll(eUI_TYPE._BEGIN);
        if (point is null)
        {
            m_timeLeft = m_speedAnimCurve.Length;
            Call(ref m_playInEndCallback);
            return;
        }
        (m_begin, m_end) = ((eye.Position, eye.Rotation), bHideUI ? (point.Node.Position, point.Node.Rotation) : Between(point.Node.Position));
    }

    /// <summary>Returns a camera position that shows the speaker in the centre, between the portraits of the dialogue window.</summary>
    (Vector3 Position, Quaternion Rotation) Between(Vector3 place)
    {
        Vector3 pivot = Node.Position, way = place - pivot, far = (way * FARTHER) with { Y = way.Y };
        if (Physics.Cast(new(pivot, far), far.Length(), CameraHandler.ViewBlockingLayers, out Hit wall)) far *= Math.Max(0,
            wall.Distance - WALL) / far.Length();
        return (pivot + far, SpaceMath.Look((Vector3.UnitY * MIDDLE) - far));
    }

    /// <summary>Moves the camera back to the rig.</summary>
    public void PlayOut()
    {
        if (!IsPlay || Eye is not { } eye) return;
        // If the dialogue ends before the camera has arrived, the callback for the arrival must not run any more, neither now nor in the next dialogue.
        m_playInEndCallback = null;
        (m_begin, m_end) = ((eye.LocalPosition, eye.LocalRotation), (Vector3.Zero, Quaternion.Identity));
        (PlayState, m_timeLeft, m_bStays) = (EState.PLAY_OUT, 0, false);
    }

    /// <summary>Returns the camera to the rig at once.</summary>
    public void Clear()
    {
        Eye?.ResetTransform();
        (IsPlay, m_playInEndCallback) = (false, null);
        ShowOthers();
    }

    /// <summary>Moves the camera along its path. Runs after <see cref="FollowTarget"/> has moved the camera rig.</summary>
    protected override void LateStep()
    {
        if (!IsPlay || m_bStays || Eye is not { } eye) return;
        bool glides = m_timeLeft < m_speedAnimCurve.Length;
        m_timeLeft += Clock.Delta;
        float part = m_speedAnimCurve.At(m_timeLeft);
        (Vector3 position, Quaternion rotation) =
            (SpaceMath.Lerp(m_begin.Position, m_end.Position, part), SpaceMath.Slerp(m_begin.Rotation, m_end.Rotation, part));
        if (PlayState == EState.PLAY_IN) (eye.Position, eye.Rotation) = (position, rotation);
        else (eye.LocalPosition, eye.LocalRotation) = (position, rotation);
        HideOthers(eye.Position);
        if (glides && m_timeLeft >= m_speedAnimCurve.Length) End();
    }

    protected override void OnDestroyed() => (m_npcController, m_playInEndCallback, m_playOutEndCallback) = (null, null, null);

    /// <summary>Clears the callback before calling it, because it may start the next dialogue.</summary>
    static void Call(ref Action? callback)
    {
        Action? now = callback;
        callback = null;
        now?.Invoke();
    }

    void End()
    {
        if (PlayState == EState.PLAY_IN)
        {
            Call(ref m_playInEndCallback);
            return;
        }
        IsPlay = false;
        ShowOthers();
        Call(ref m_playOutEndCallback);
    }
}
