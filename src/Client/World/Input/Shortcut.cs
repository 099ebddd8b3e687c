using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Reads touches, mouse, keys and controllers in each frame, and passes them on to the <see cref="InputManager"/>.</summary>
public sealed partial class Shortcut : Component
{
    /// <summary>Ids of the fingers that have started on the world. The others belong to windows.</summary>
    readonly HashSet<int> m_listFingerId = [];

    bool m_bRightButton;

    /// <summary>Whether keys have controlled the character in the last frame. If not, a press in this frame may have closed a window.</summary>
    bool m_bLeads;

    /// <summary>
    /// Whether keys control the character. They don't while a zone loads, a film runs, the player writes, a window is open or sleep mode is on. They do while
    /// the camera returns from a dialogue, so that no press is lost.
    /// </summary>
    public static bool IsProcess => PlayerAttention.IsZoneLoaded && !PlayerAttention.IsFilmRunning && !PlayerAttention.IsWindowOpen
        && !Input.Writing && !TheGlobal.bWriting && UIManager.Instance?.IsOpenUI(eUI_TYPE.SleepMode) != true;

    /// <summary>For developers: copies the meta id of the touched item to the clipboard.</summary>
    public static void ViewItemMetaIDFromItemSlot(Vector2 pos, bool displayMetaID)
    {
        if (InputManager.WidgetAt(pos) is not { } touched) return;
        Debug.LogFormat("ViewItemMetaIDFromItemSlot : {0}", touched.Name);
        // In lists, the touched button surrounds the item's icon; elsewhere, the icon itself is touched.
        (CopierOn(touched, below: true) ?? CopierOn(touched.Parent, below: false))?.OnCopyClipboardMetaID(displayMetaID);

        static UIManager.ICopyClipboardMetaID? CopierOn(Node? node, bool below) =>
            node?.GetAll<Component>(below).OfType<UIManager.ICopyClipboardMetaID>().FirstOrDefault();
    }

    protected override void Update()
    {
        if (InputManager.Instance is not { } input) return;
        input.ReleaseInactiveBlocks();
        ProcessTouch(input);
        ProcessMouse(input);
        bool acts = Input.Touches.Count > 0 || Input.AnyKey || Input.Axis(Input.WheelAxis) != 0;
        bool leads = InputManager.InGameScene && DataManager.Instance.Access<SystemOption>().IsUseJoyStick && IsProcess;
        input.LastTalk.Update();
        if (leads) acts |= ProcessJoyStick(input);
        else
        {
            if (m_bLeads) LetGo(input);
            if (InputManager.InGameScene) CloseByKey();
        }
        m_bLeads = leads;
        bool looks = m_bRightButton || (leads && RightStick() != Vector2.Zero);
        input.SecondsIdle = acts ? 0 : looks ? InputManager.LOOKS : input.SecondsIdle + Clock.RealDelta;
        if (acts || looks) input.ResetSleepModeTime();
        else input.SetSleepMode();
    }

    void ProcessTouch(InputManager input)
    {
        bool multi = input.IsMultiTouchInArea();
        IReadOnlyList<Touch> touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            (int id, Vector2 pos) = (touches[i].Id, touches[i].Position);
            switch (touches[i].Phase)
            {
                case TouchPhase.Began:
                    if (input.TouchStart(pos, id)) m_listFingerId.Add(id);
                    if (Main.IsDevelopment) ViewItemMetaIDFromItemSlot(pos, displayMetaID: true);
                    break;
                case TouchPhase.Ended when m_listFingerId.Remove(id):
                    input.TouchLeave(pos, id);
                    break;
                case TouchPhase.Cancelled when m_listFingerId.Remove(id):
                    input.TouchCancel(id);
                    break;
                case TouchPhase.Moved or TouchPhase.Stationary when !multi && m_listFingerId.Contains(id):
                    input.TouchStay(pos, id);
                    break;
            }
        }
        if (input.IsMultiTouchInArea()) input.TouchMultiStay(touches);
    }

    /// <summary>Handles the right mouse button, which turns the camera, and the wheel, which zooms. The left button counts as a finger.</summary>
    void ProcessMouse(InputManager input)
    {
        Vector2 pointer = Input.MousePosition;
        bool held = Input.RightButton;
        if (held && !m_bRightButton)
        {
            if (input.TouchStart(pointer, InputManager.RIGHT_BUTTON)) InputManager.TouchUnit(pointer);
        }
        else if (held) input.TouchStay(pointer, InputManager.RIGHT_BUTTON);
        else if (m_bRightButton) input.TouchLeave(pointer, InputManager.RIGHT_BUTTON);
        m_bRightButton = held;
        if (Input.Axis(Input.WheelAxis) is not 0 and var turn && !input.IsOverWindow(pointer)) input.TouchWheel(turn);
    }
}
