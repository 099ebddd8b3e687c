using Ardo.Ui;

namespace Ardo.World;

/// <summary>What the player does with pad, touches and keys: it leads the character and the camera.</summary>
public sealed class InputManager : SingletonMB<InputManager>
{
    const float TURN_PER_PIXEL = 0.1f, ZOOM_PER_PIXEL = 0.005f;

    /// <summary>The fingers that came down on the world, each with its last place.</summary>
    readonly Dictionary<int, Vector2> m_dicTouchInArea = [];

    Vector3 m_vInputDir;

    /// <summary>More than one finger holds the world, which pulls it nearer.</summary>
    public bool IsMultiTouchInArea => m_dicTouchInArea.Count > 1;

    static CameraHandler? View => CameraHandler.Instance;

    /// <summary>Keeps touches from the windows and the back key from working, or no longer.</summary>
    public static void BlockInput(bool bBlock)
    {
        UIManager.Instance?.BlockInput(bBlock);
        UIManager.Instance?.SetBackButtonActive(!bBlock);
    }

    public static bool IsOverUI(Vector2 pos) => UIManager.Instance?.p_UICamera?.Node.Get<UiCamera>()?.HitAt(pos) is not null;

    /// <summary>Whether the finger belongs to the world.</summary>
    public bool TouchStart(Vector2 pos, int fingerId)
    {
        MessageSender.Instance.CommonTooltipHide();
        if (IsOverUI(pos)) return false;
        m_dicTouchInArea[fingerId] = pos;
        View?.Lock();
        return true;
    }

    public void TouchStay(Vector2 pos, int fingerId)
    {
        if (!m_dicTouchInArea.TryGetValue(fingerId, out Vector2 before)) return;
        m_dicTouchInArea[fingerId] = pos;
        if (IsMultiTouchInArea) return;
        View?.UpdateRotateY((pos.X - before.X) * TURN_PER_PIXEL);
        View?.UpdateRotateX((pos.Y - before.Y) * TURN_PER_PIXEL);
    }

    public void TouchLeave(int fingerId)
    {
        if (m_dicTouchInArea.Remove(fingerId) && m_dicTouchInArea.Count == 0) View?.EndRotate();
    }

    /// <summary>Two fingers that part bring the view nearer.</summary>
    public void TouchMultiStay(IReadOnlyList<Touch> touches)
    {
        if (touches.Where(touch => m_dicTouchInArea.ContainsKey(touch.Id)).Take(2).ToArray() is not [var a, var b]) return;
        float now = Vector2.Distance(a.Position, b.Position), before = Vector2.Distance(a.Position - a.Delta, b.Position - b.Delta);
        CameraHandler.Instance?.UpdateZoom((now - before) * ZOOM_PER_PIXEL);
    }

    /// <summary>Takes a direction of the pad, x to the right and z ahead; none lets the character stand.</summary>
    public void InputMoveDir(Vector3 dir, bool isBlockMove)
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        bool bRan = m_vInputDir != Vector3.Zero;
        m_vInputDir = dir;
        if (isBlockMove) return;
        if (dir != Vector3.Zero) pc.CommandMove(dir);
        else if (bRan) pc.MoveStop(bForceStop: false);
    }

    public static void InputNormalAttack() => UnitManager.Instance?.PC?.CommandNormalAttack();

    public static void InputActiveAttack(int index) => UnitManager.Instance?.PC?.CommandActiveSkill(index);

    public void InputTurnbackCamera() => View?.TurnBackTarget();
}
