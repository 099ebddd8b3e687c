using Ardo.Ui;

namespace Ardo.World;

/// <summary>Handles the player's touches, mouse, pad and keys, which control the character and the camera.</summary>
public sealed partial class InputManager : SingletonMB<InputManager>, IPlayerInput
{
    /// <summary>The finger id of the right mouse button, which turns the camera and never taps a unit.</summary>
    public const int RIGHT_BUTTON = 1000;

    const float TURN_PER_PIXEL = 0.1f, ZOOM_PER_PIXEL = 0.005f;

    /// <summary>Width in pixels of the screen's edges where no drag starts.</summary>
    const float BORDER_LEFT = 0, BORDER_TOP = 0, BORDER_RIGHT = 0, BORDER_BOTTOM = 0;

    /// <summary>
    /// The speed factors for drags are meant for this frame rate. Drags are converted to it, so that only their length counts, not the number of frames.
    /// </summary>
    const float FRAMES = 30;

    readonly Dictionary<int, TouchArea> m_dicTouchInArea = [];

    /// <summary>Whether there is a game world that can be touched.</summary>
    public static bool InGameScene => UnitManager.Instance is not null;

    bool IPlayerInput.HasWorld => InGameScene;

    static CameraHandler? View => CameraHandler.Instance;

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>Stores whether a text field is using the keyboard.</summary>
    public static void SetInputIME(bool bWrite) => TheGlobal.bWriting = bWrite;

    public static bool IsInTouchArea(Vector2 pos) =>
        pos.X >= BORDER_LEFT && pos.X <= Device.ScreenSize.X - BORDER_RIGHT && pos.Y >= BORDER_BOTTOM
            && pos.Y <= Device.ScreenSize.Y - BORDER_TOP;

    /// <summary>Returns the widget that takes touches at a point; null for none.</summary>
    public static Node? WidgetAt(Vector2 pos) => UIManager.Instance?.p_UICamera?.Node.Get<UiCamera>()?.HitAt(pos)?.Node;

    /// <summary>Whether several fingers touch the world, which zooms the camera.</summary>
    public bool IsMultiTouchInArea() => CountTouches() > 1;

    /// <summary>Whether a window is at this point, or all input is blocked.</summary>
    public bool IsOverUI(Vector2 pos) => bInputBlock || WidgetAt(pos) is not null;

    /// <summary>
    /// Whether a window other than the pad is at this point, or all input is blocked. Meant for the right button and the wheel, which don't use the pad.
    /// </summary>
    public bool IsOverWindow(Vector2 pos) => bInputBlock || (WidgetAt(pos) is { } widget && widget.Get<VirtualPad>() is null);

    /// <summary>Starts a touch. Returns whether it belongs to the world and not to a window.</summary>
    public bool TouchStart(Vector2 pos, int fingerId)
    {
        MessageSender.Instance.MenuHideAssetTooltip();
        MessageSender.Instance.CommonTooltipHide();
        if (!m_dicTouchInArea.TryGetValue(fingerId, out TouchArea? area)) m_dicTouchInArea[fingerId] = area = new();
        (area.bTouch, area.vTouchPos) = (false, pos);
        if (fingerId == RIGHT_BUTTON ? IsOverWindow(pos) : IsOverUI(pos)) return false;
        if (!InGameScene) return true;
        if (fingerId != RIGHT_BUTTON) TouchStartUnit(pos, UiCamera.IsHasty(pos));
        if (View is null || !IsInTouchArea(pos)) return true;
        View.Lock();
        area.bTouch = true;
        MessageSender.Instance.MenuToggle();
        return true;
    }

    public void TouchStay(Vector2 pos, int fingerId)
    {
        if (OnWorld(fingerId) is not { } area) return;
        Vector2 way = pos - area.vTouchPos;
        area.vTouchPos = pos;
        if (Pc is null || Clock.Delta <= 0) return;
        way *= TURN_PER_PIXEL / (FRAMES * Clock.Delta);
        View?.UpdateRotateY(way.X);
        View?.UpdateRotateX(way.Y);
    }

    public void TouchLeave(Vector2 pos, int fingerId)
    {
        if (fingerId != RIGHT_BUTTON && OnWorld(fingerId) is not null) TouchEndUnit(pos);
        TouchCancel(fingerId);
    }

    /// <summary>Ends a touch that the system has cancelled. No unit is tapped.</summary>
    public void TouchCancel(int fingerId)
    {
        if (OnWorld(fingerId) is not { } area) return;
        area.bTouch = false;
        if (CountTouches() == 0) View?.EndRotate();
    }

    public void TouchWheel(float delta)
    {
        if (InGameScene) View?.UpdateZoom(delta);
    }

    /// <summary>Zooms the camera with two fingers.</summary>
    public void TouchMultiStay(IReadOnlyList<Touch> touches)
    {
        Touch? first = null;
        for (int i = 0; i < touches.Count; i++)
        {
            Touch b = touches[i];
            if (b.Phase is not (TouchPhase.Moved or TouchPhase.Stationary) || OnWorld(b.Id) is not { } area) continue;
            // When one finger is lifted, the other one continues from its current position.
            area.vTouchPos = b.Position;
            if (first is not { } a)
            {
                first = b;
                continue;
            }
            float now = Vector2.Distance(a.Position, b.Position), before = Vector2.Distance(a.Position - a.Delta, b.Position - b.Delta);
            View?.UpdateZoom((now - before) * ZOOM_PER_PIXEL);
            return;
        }
    }

    TouchArea? OnWorld(int fingerId) => m_dicTouchInArea.GetValueOrDefault(fingerId) is { bTouch: true } area ? area : null;

    int CountTouches()
    {
        int count = 0;
        foreach (TouchArea area in m_dicTouchInArea.Values) count += area.bTouch ? 1 : 0;
        return count;
    }

    /// <summary>The state of a finger.</summary>
    sealed class TouchArea
    {
        /// <summary>Whether the finger is down, has started on the world, and turns the camera.</summary>
        public bool bTouch;

        public Vector2 vTouchPos;
    }
}
