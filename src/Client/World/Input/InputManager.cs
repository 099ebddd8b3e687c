using Ardo.Ui;

namespace Ardo.World;

/// <summary>What the player does with fingers, mouse, pad and keys: it leads the character and the camera.</summary>
public sealed partial class InputManager : SingletonMB<InputManager>, IPlayerInput
{
    /// <summary>The mouse turns the view with its right button, which is no finger and touches nobody.</summary>
    public const int RIGHT_BUTTON = 1000;

    const float TURN_PER_PIXEL = 0.1f, ZOOM_PER_PIXEL = 0.005f;

    /// <summary>Pixels at the edges of the screen in which no drag begins.</summary>
    const float BORDER_LEFT = 0, BORDER_TOP = 0, BORDER_RIGHT = 0, BORDER_BOTTOM = 0;

    /// <summary>A drag counts by its way, not by the frames that it took; its speed is meant for this many a second.</summary>
    const float FRAMES = 30;

    readonly Dictionary<int, TouchArea> m_dicTouchInArea = [];

    /// <summary>There is a world to touch.</summary>
    public static bool InGameScene => UnitManager.Instance is not null;

    bool IPlayerInput.HasWorld => InGameScene;

    static CameraHandler? View => CameraHandler.Instance;

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>A text field takes the keyboard, or gives it back.</summary>
    public static void SetInputIME(bool bWrite) => TheGlobal.bWriting = bWrite;

    public static bool IsInTouchArea(Vector2 pos) =>
        pos.X >= BORDER_LEFT && pos.X <= Device.ScreenSize.X - BORDER_RIGHT && pos.Y >= BORDER_BOTTOM
            && pos.Y <= Device.ScreenSize.Y - BORDER_TOP;

    /// <summary>What takes touches at a point of the windows.</summary>
    public static Node? WidgetAt(Vector2 pos) => UIManager.Instance?.p_UICamera?.Node.Get<UiCamera>()?.HitAt(pos)?.Node;

    /// <summary>More than one finger holds the world, which pulls it nearer.</summary>
    public bool IsMultiTouchInArea() => CountTouches() > 1;

    /// <summary>Whether a window, or what blocks the input, lies there.</summary>
    public bool IsOverUI(Vector2 pos) => bInputBlock || WidgetAt(pos) is not null;

    /// <summary>Whether the finger belongs to the world.</summary>
    public bool TouchStart(Vector2 pos, int fingerId)
    {
        MessageSender.Instance.MenuHideAssetTooltip();
        MessageSender.Instance.CommonTooltipHide();
        if (!m_dicTouchInArea.TryGetValue(fingerId, out TouchArea? area)) m_dicTouchInArea[fingerId] = area = new();
        (area.bTouch, area.vTouchPos) = (false, pos);
        if (IsOverUI(pos)) return false;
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

    /// <summary>The system took the finger away: it has tapped nobody.</summary>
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

    /// <summary>Two fingers that part bring the view nearer.</summary>
    public void TouchMultiStay(IReadOnlyList<Touch> touches)
    {
        Touch? first = null;
        for (int i = 0; i < touches.Count; i++)
        {
            Touch b = touches[i];
            if (b.Phase is not (TouchPhase.Moved or TouchPhase.Stationary) || OnWorld(b.Id) is not { } area) continue;
            // Whichever stays goes on from where it is.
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

    /// <summary>What is known of one finger.</summary>
    sealed class TouchArea
    {
        /// <summary>It is down, began on the world and leads the camera.</summary>
        public bool bTouch;

        public Vector2 vTouchPos;
    }
}
