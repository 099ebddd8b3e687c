using Ardo.Ui;

namespace Ardo.World;

/// <summary>What the player does with fingers, mouse, pad and keys: it leads the character and the camera.</summary>
public sealed partial class InputManager : SingletonMB<InputManager>
{
    /// <summary>The mouse turns the view with its right button, which is no finger and touches nobody.</summary>
    public const int RIGHT_BUTTON = 1000;

    const float TURN_PER_PIXEL = 0.1f, ZOOM_PER_PIXEL = 0.005f;

    /// <summary>A drag counts by its way, not by the frames that it took; its speed is meant for this many a second.</summary>
    const float FRAMES = 30;

    /// <summary>The fingers that came down on the world, each with its last place.</summary>
    readonly Dictionary<int, Vector2> m_dicTouchInArea = [];

    static CameraHandler? View => CameraHandler.Instance;

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>There is a world to touch.</summary>
    public static bool InGameScene => UnitManager.Instance is not null;

    /// <summary>More than one finger holds the world, which pulls it nearer.</summary>
    public bool IsMultiTouchInArea() => m_dicTouchInArea.Count > 1;

    /// <summary>Whether a window, or what blocks the input, lies there.</summary>
    public bool IsOverUI(Vector2 pos) => bInputBlock || UIManager.Instance?.p_UICamera?.Node.Get<UiCamera>()?.HitAt(pos) is not null;

    /// <summary>Whether the finger belongs to the world.</summary>
    public bool TouchStart(Vector2 pos, int fingerId)
    {
        MessageSender.Instance.MenuHideAssetTooltip();
        MessageSender.Instance.CommonTooltipHide();
        if (IsOverUI(pos)) return false;
        if (!InGameScene) return true;
        if (fingerId != RIGHT_BUTTON) TouchStartUnit(pos);
        View?.Lock();
        m_dicTouchInArea[fingerId] = pos;
        MessageSender.Instance.MenuToggle();
        return true;
    }

    public void TouchStay(Vector2 pos, int fingerId)
    {
        if (!m_dicTouchInArea.TryGetValue(fingerId, out Vector2 before)) return;
        m_dicTouchInArea[fingerId] = pos;
        if (Clock.Delta <= 0) return;
        Vector2 way = (pos - before) * (TURN_PER_PIXEL / (FRAMES * Clock.Delta));
        View?.UpdateRotateY(way.X);
        View?.UpdateRotateX(way.Y);
    }

    public void TouchLeave(Vector2 pos, int fingerId)
    {
        if (!m_dicTouchInArea.Remove(fingerId)) return;
        if (fingerId != RIGHT_BUTTON) TouchEndUnit(pos);
        if (m_dicTouchInArea.Count == 0) View?.EndRotate();
    }

    public void TouchWheel(float delta)
    {
        if (InGameScene) View?.UpdateZoom(delta);
    }

    /// <summary>Two fingers that part bring the view nearer.</summary>
    public void TouchMultiStay(IReadOnlyList<Touch> touches)
    {
        if (touches.Where(touch => touch.Phase is TouchPhase.Moved or TouchPhase.Stationary && m_dicTouchInArea.ContainsKey(touch.Id)).Take(2).ToArray() is not [var a, var b]) return;
        // Whichever stays goes on from where it is.
        (m_dicTouchInArea[a.Id], m_dicTouchInArea[b.Id]) = (a.Position, b.Position);
        float now = Vector2.Distance(a.Position, b.Position), before = Vector2.Distance(a.Position - a.Delta, b.Position - b.Delta);
        View?.UpdateZoom((now - before) * ZOOM_PER_PIXEL);
    }
}
