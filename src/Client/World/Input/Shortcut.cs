using Ardo.Ui;

namespace Ardo.World;

/// <summary>Reads fingers, mouse, keys and controllers in each frame and hands them on.</summary>
public sealed class Shortcut : Component
{
    const int ATTACK = 0;
    const float NORMAL_ATTACK_EVERY = 0.2f;

    /// <summary>What the buttons of a controller do; the keyboard has keys for them.</summary>
    static readonly (int Button, Action<InputManager> Action)[] s_Buttons =
    [
        (ATTACK, input => input.InputNormalAttack()),
        (2, input => input.InputActiveAttack(0)),
        (3, input => input.InputActiveAttack(1)),
        (1, input => input.InputActiveAttack(2)),
        (4, input => input.InputTurnbackCamera()),
        (5, input => input.InputDodge()),
        (8, input => input.InputVehicle()),
        (9, input => input.InputSwap()),
        (10, input => input.InputSpecialSkill()),
        (6, _ => UIManager.Instance?.Open(eUI_TYPE.Inventory)),
    ];

    /// <summary>Where the right stick is on controllers of some makers; the last row is for all others.</summary>
    static readonly (string? Controller, string Horizontal, string Vertical)[] s_RightSticks =
    [
        ("Controller (Xbox 360 Controller for Windows)", "Joystick_Right_Horizontal", "Joystick_Right_Vertical"),
        ("Controller (XBOX 360 For Windows)", "Joystick_Right_Horizontal", "Joystick_Right_Vertical"),
        ("EX M AIR       ", "EXMAIR_Joystick_Right_Horizontal", "EXMAIR_Joystick_Right_Vertical"),
        (null, "Shield_Joystick_Right_Horizontal", "Shield_Joystick_Right_Vertical"),
    ];

    /// <summary>Fingers that came down on the world; the others belong to the windows.</summary>
    readonly HashSet<int> m_listFingerId = [];

    bool m_bRightButton, m_bLeads;
    float m_fNextAttack;

    /// <summary>Keys wait for the end of a load, of a cut-scene, of what is being written, and of any talk, menu or box over the field.</summary>
    static bool IsProcess =>
        InputManager.InGameScene && !Input.Writing && !IsCovered && CameraHandler.Instance?.isPlayCutScene != true && GameManager.Instance is null or { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE };

    static bool IsCovered => UIManager.Instance is { } windows && (windows.IsOpenUI(eUI_TYPE.Dialog) || windows.IsOpenMenu() || windows.IsOpenPopup());

    protected override void Update()
    {
        if (InputManager.Instance is not { } input) return;
        ProcessTouch(input);
        ProcessMouse(input);
        bool busy = Input.Touches.Count > 0 || m_bRightButton || Input.AnyKey;
        bool leads = IsProcess;
        if (leads) busy |= ProcessJoyStick(input);
        else if (m_bLeads) LetGo(input);
        m_bLeads = leads;
        if (busy) input.ResetSleepModeTime();
        else input.SetSleepMode();
    }

    void ProcessTouch(InputManager input)
    {
        bool multi = input.IsMultiTouchInArea();
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                if (input.TouchStart(touch.Position, touch.Id)) m_listFingerId.Add(touch.Id);
            }
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            {
                if (m_listFingerId.Remove(touch.Id)) input.TouchLeave(touch.Position, touch.Id);
            }
            else if (!multi && m_listFingerId.Contains(touch.Id))
            {
                input.TouchStay(touch.Position, touch.Id);
            }
        }
        if (input.IsMultiTouchInArea()) input.TouchMultiStay(Input.Touches);
    }

    /// <summary>The left button is a finger; the right one only turns the view, the wheel brings it nearer.</summary>
    void ProcessMouse(InputManager input)
    {
        Vector2 pointer = Input.MousePosition;
        bool held = Input.RightButton;
        if (held && !m_bRightButton) input.TouchStart(pointer, InputManager.RIGHT_BUTTON);
        else if (held) input.TouchStay(pointer, InputManager.RIGHT_BUTTON);
        else if (m_bRightButton) input.TouchLeave(pointer, InputManager.RIGHT_BUTTON);
        m_bRightButton = held;
        if (Input.Axis(Input.WheelAxis) is not 0 and var turn && !input.IsOverUI(pointer)) input.TouchWheel(turn);
    }

    /// <summary>The keyboard counts as a controller. A finger on the pad goes before it. Whether anything was pushed.</summary>
    bool ProcessJoyStick(InputManager input)
    {
        if (input.bInputBlock || input.GetMoveStick() is { Pressed: true }) return false;
        VirtualPad? pad = input.GetMoveStick();
        Vector3 dir = new(Input.Axis("Joystick_Left_Horizontal"), 0, Input.Axis("Joystick_Left_Vertical"));
        if (dir.LengthSquared() > 1) dir = Vector3.Normalize(dir);
        pad?.UpdateMoveStick(dir);
        input.InputMoveDir(dir, pad?.BlockMove == true);
        Vector2 turn = RightStick();
        if (CameraHandler.Instance is { } view && view.IsTarget())
        {
            view.UpdateRotateY(turn.X);
            view.UpdateRotateX(turn.Y);
        }
        bool pressed = GoOnAttacking(input);
        foreach ((int button, Action<InputManager> action) in s_Buttons)
        {
            if (!Input.ButtonPressed(button)) continue;
            action(input);
            pressed = true;
        }
        return pressed || dir != Vector3.Zero || turn != Vector2.Zero;
    }

    /// <summary>Whoever was running would run on while nobody reads the keys.</summary>
    static void LetGo(InputManager input)
    {
        if (input.GetMoveStick() is { Pressed: true }) return;
        input.GetMoveStick()?.UpdateMoveStick(Vector3.Zero);
        input.InputMoveDir(Vector3.Zero, isBlockMove: false);
    }

    /// <summary>The attack that is held strikes on, as the button on the screen does. Whether it is held.</summary>
    bool GoOnAttacking(InputManager input)
    {
        m_fNextAttack -= Clock.Delta;
        if (!Input.ButtonHeld(ATTACK) || Input.ButtonPressed(ATTACK)) m_fNextAttack = Every();
        else if (m_fNextAttack <= 0)
        {
            input.InputNormalAttack();
            m_fNextAttack = Every();
        }
        return Input.ButtonHeld(ATTACK);

        static float Every() => Combat.BattleSetting.Instance?.LockNormalAttackTime ?? NORMAL_ATTACK_EVERY;
    }

    static Vector2 RightStick()
    {
        foreach ((string? controller, string horizontal, string vertical) in s_RightSticks)
            if (controller is null || Input.Controllers.Contains(controller)) return new(Input.Axis(horizontal), Input.Axis(vertical));
        return default;
    }
}
