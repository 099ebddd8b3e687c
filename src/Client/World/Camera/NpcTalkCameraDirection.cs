using Ardo.Ui;

namespace Ardo.World;

/// <summary>
/// Lets the camera glide to a place beside a talk, watch it, and glide back into the rig. Its own object stands at the one who is
/// talked to.
/// </summary>
public sealed partial class NpcTalkCameraDirection : Component
{
    const float HEIGHT_OFFSET = 0.5f, NO_PLACE = 0.00001f;

    /// <summary>Times as far away, and metres above the pivot that it looks at, where painted faces stand on both sides.</summary>
    const float FARTHER = 2, MIDDLE = 0.4f, WALL = 0.3f;

    public Dictionary<EViewPointType, NpcTalkCameraDirectionPoint> m_viewPointList = [];

    /// <summary>The glide over its seconds.</summary>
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

    /// <summary>A talk has the camera.</summary>
    public bool IsPlay { get; private set; }

    /// <summary>The way of the present or last glide.</summary>
    public EState PlayState { get; private set; } = EState.PLAY_IN;

    static Node? Eye => CameraHandler.Instance?.CamObj;

    /// <summary>Stands at somebody, turned to the other one. Without a callback the one before is kept.</summary>
    public void Prepare(
        Node? npcActor, Vector3 pivotPosition, Quaternion pivotRotation, Action? playInEndCallback, Action? playOutEndCallback)
    {
        m_npcController = npcActor;
        (Node.Position, Node.Rotation) = (pivotPosition + Vector3.UnitY * HEIGHT_OFFSET, pivotRotation);
        m_playInEndCallback = playInEndCallback ?? m_playInEndCallback;
        m_playOutEndCallback = playOutEndCallback ?? m_playOutEndCallback;
    }

    /// <summary>Goes to the nearest free place; when there is none, the talk begins without a glide.</summary>
    public void PlayIn(bool bHideUI)
    {
        if (Eye is not { } eye) return;
        UnitManager.Instance?.PC?.MoveStop(bForceStop: true);
        (IsPlay, PlayState, m_timeLeft) = (true, EState.PLAY_IN, 0);
        // Somebody who has no place yet can't be looked at.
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

    /// <summary>Shows whoever speaks whole and in the middle, between the faces of the story's window.</summary>
    (Vector3 Position, Quaternion Rotation) Between(Vector3 place)
    {
        Vector3 pivot = Node.Position, way = place - pivot, far = (way * FARTHER) with { Y = way.Y };
        if (Physics.Cast(new(pivot, far), far.Length(), CameraHandler.ViewBlockingLayers, out Hit wall)) far *= Math.Max(0,
            wall.Distance - WALL) / far.Length();
        return (pivot + far, SpaceMath.Look((Vector3.UnitY * MIDDLE) - far));
    }

    /// <summary>Goes back to where the rig is by then.</summary>
    public void PlayOut()
    {
        if (!IsPlay || Eye is not { } eye) return;
        // Whoever turns back halfway has nothing to say any more, and mustn't speak in the next talk.
        m_playInEndCallback = null;
        (m_begin, m_end) = ((eye.LocalPosition, eye.LocalRotation), (Vector3.Zero, Quaternion.Identity));
        (PlayState, m_timeLeft, m_bStays) = (EState.PLAY_OUT, 0, false);
    }

    /// <summary>Ends any talk at once.</summary>
    public void Clear()
    {
        Eye?.ResetTransform();
        (IsPlay, m_playInEndCallback) = (false, null);
        ShowOthers();
    }

    /// <summary>After the view has moved the rig.</summary>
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

    /// <summary>Once only: a callback may begin the next talk.</summary>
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
