namespace Ardo.World;

/// <summary>Reads fingers, mouse, keys and controllers in each frame and hands them on.</summary>
public sealed class Shortcut : Component
{
    const int ATTACK = 0, TURN_BACK = 4;

    /// <summary>The buttons of the three skills, in their order.</summary>
    static readonly int[] s_Skills = [2, 3, 1];

    static bool IsProcess => GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE && SceneManager.Instance?.IsPlayingCutscene != true;

    protected override void Update()
    {
        if (InputManager.Instance is not { } input) return;
        ProcessTouch(input);
        if (IsProcess) ProcessPad(input);
    }

    static void ProcessTouch(InputManager input)
    {
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) input.TouchStart(touch.Position, touch.Id);
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled) input.TouchLeave(touch.Id);
            else input.TouchStay(touch.Position, touch.Id);
        }
        if (input.IsMultiTouchInArea) input.TouchMultiStay(Input.Touches);
        if (Input.Axis(Input.WheelAxis) is not 0 and var turn && !InputManager.IsOverUI(Input.MousePosition)) CameraHandler.Instance?.UpdateZoom(turn);
    }

    /// <summary>The keyboard counts as a controller. A finger on the pad goes before it.</summary>
    static void ProcessPad(InputManager input)
    {
        VirtualPad? pad = Combat.InGameInfoUI.Current?.MoveStick;
        if (pad is not { Pressed: true })
        {
            Vector3 dir = new(Input.Axis("Joystick_Left_Horizontal"), 0, Input.Axis("Joystick_Left_Vertical"));
            input.InputMoveDir(dir.LengthSquared() > 1 ? Vector3.Normalize(dir) : dir, pad?.BlockMove == true);
        }
        if (CameraHandler.Instance is { } view)
        {
            view.UpdateRotateY(Input.Axis("Joystick_Right_Horizontal"));
            view.UpdateRotateX(Input.Axis("Joystick_Right_Vertical"));
        }
        if (Input.ButtonPressed(ATTACK)) InputManager.InputNormalAttack();
        for (int i = 0; i < s_Skills.Length; i++)
            if (Input.ButtonPressed(s_Skills[i])) InputManager.InputActiveAttack(i);
        if (Input.ButtonPressed(TURN_BACK)) input.InputTurnbackCamera();
    }
}
