using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using static Ardo.Combat.InGameInfoContent;

namespace Ardo.World;

// Sticks and buttons of game controllers. The keyboard counts as a controller, too.
public sealed partial class Shortcut
{
    const string XBOX_JOYSTICKS_NAME1 = "Controller (Xbox 360 Controller for Windows)";
    const string XBOX_JOYSTICKS_NAME2 = "Controller (XBOX 360 For Windows)";
    const string EXMAIR_JOYSTICKS_NAME3 = "EX M AIR       ";

    /// <summary>Index of the slot for other potions.</summary>
    const int OTHER_POTIONS = 1;

    const float LONG_PULL = 0.4f;

    /// <summary>Seconds after which the attack button attacks, if the player still holds it after it has closed a window.</summary>
    const float AFTER_WINDOW = 1;

    static readonly (Command Command, Action<InputManager> Action)[] s_Actions =
    [
        (Command.Attack, input => input.InputNormalAttack()),
        (Command.FirstSkill, input => input.InputActiveAttack(0)),
        (Command.SecondSkill, input => input.InputActiveAttack(1)),
        (Command.ThirdSkill, input => input.InputActiveAttack(2)),
        (Command.LookAhead, input => input.InputTurnbackCamera()),
        (Command.Dodge, input => input.InputDodge()),
        (Command.SwitchWeapons, input => input.InputSwap()),
        (Command.Map, _ => Use(eTYPE.MAP, InGameInfoMinimap.OpenMap)),
        (Command.Ride, _ => Use(eTYPE.VEHICLE, () => Combat.HUDVehiclesSlot.Vehicle())),
        (Command.Inventory, _ => Use(eTYPE.MENU, () => MenuManager.OpenByKey(DisplayUIType_e.Inventory))),
        (Command.SpecialSkill, input => input.InputSpecialSkill()),
        (Command.Potion, UsePotion),
        (Command.OtherPotion, _ => Belt?.OnKey(OTHER_POTIONS)),
        (Command.Sit, SitOrFish),
        (Command.SkillWindow, _ => Use(eTYPE.MENU, () => MenuManager.OpenByKey(DisplayUIType_e.Skill))),
        (Command.FirstRoleSkill, input => input.InputRoleSkill(0)),
        (Command.SecondRoleSkill, input => input.InputRoleSkill(1)),
        (Command.ThirdRoleSkill, input => input.InputRoleSkill(2)),
        (Command.Fish, _ => Fish()),
    ];

    /// <summary>Commands that also close the window that they open.</summary>
    static readonly (Command Command, eUI_TYPE Window)[] s_Closing =
        [(Command.Inventory, eUI_TYPE.Inventory), (Command.Map, eUI_TYPE.WorldMap), (Command.SkillWindow, eUI_TYPE.Skill)];

    /// <summary>The axes of the right stick, which depend on the controller. The last row is for all other controllers.</summary>
    static readonly (string? Controller, string Horizontal, string Vertical)[] s_RightSticks =
    [
        (XBOX_JOYSTICKS_NAME1, "Joystick_Right_Horizontal", "Joystick_Right_Vertical"),
        (XBOX_JOYSTICKS_NAME2, "Joystick_Right_Horizontal", "Joystick_Right_Vertical"),
        (EXMAIR_JOYSTICKS_NAME3, "EXMAIR_Joystick_Right_Horizontal", "EXMAIR_Joystick_Right_Vertical"),
        (null, "Shield_Joystick_Right_Horizontal", "Shield_Joystick_Right_Vertical"),
    ];

    static Combat.HUDItemSet? Belt => Combat.InGameInfoUI.Current?.m_bottomInfo.m_ItemSet;

    VirtualPad? m_MoveStick;

    /// <summary>Game time at which the trigger for potions was pulled; null if it isn't pulled.</summary>
    float? m_fPulled;
    float m_fNextAttack;

    /// <summary>Sets a pad that shows the stick's direction instead of the pad of the open screen.</summary>
    public void SetMoveStick(VirtualPad? pad) => m_MoveStick = pad;

    VirtualPad? PadOf(InputManager input) => m_MoveStick = m_MoveStick.Live() ?? input.GetMoveStick();

    /// <summary>Handles the sticks. A finger on the pad replaces the left stick. Returns whether they control the character.</summary>
    bool ProcessJoyStick(InputManager input)
    {
        if (input.bInputBlock) return false;
        Vector3 dir = new(Input.Axis("Joystick_Left_Horizontal"), 0, Input.Axis("Joystick_Left_Vertical"));
        Push(input, dir.LengthSquared() > 1 ? Vector3.Normalize(dir) : dir);
        Vector2 turn = RightStick();
        if (turn != Vector2.Zero && CameraHandler.Instance is { Enabled: true } view && view.IsTarget())
        {
            view.UpdateRotateY(turn.X);
            view.UpdateRotateX(turn.Y);
        }
        bool pressed = GoOnAttacking(input);
        GoOnPulling(input);
        foreach ((Command command, Action<InputManager> action) in s_Actions)
        {
            if (!Input.Pressed(command) || (command == Command.Attack && (!m_bLeads || input.LastTalk.IsFresh))) continue;
            pressed = true;
            if (Input.ByController && Belt?.OnPad(command) == true) continue;
            if (!GuideManager.Instance.OnCommand(command)) continue;
            if (RunProcessor.Current?.OnKey(command) == true) continue;
            if (command == Command.Potion && Input.ByController) m_fPulled = Clock.Time;
            else action(input);
        }
        return pressed || dir != Vector3.Zero;
    }

    /// <summary>
    /// Uses a part of the main screen by its key, under the same conditions as by a click. The menu can't be used while the character is dead.
    /// </summary>
    static void Use(eTYPE part, Action action)
    {
        if (part == eTYPE.MENU && UnitManager.Instance?.PC?.p_UnitState.IsDead() == true) return;
        if (Combat.InGameInfoContentManager.Instance.GetContentState(part) == eSTATE.DIABLE) Combat.InGameInfoContentComponent.Refuse();
        else action();
    }

    static void Fish() => Combat.InGameInfoUI.Current?.m_bottomInfo.m_FishingInfo.OnKey();

    /// <summary>
    /// Makes the character sit down or stand up. A controller has the same button for fishing, so at a fishing spot it starts fishing instead.
    /// </summary>
    static void SitOrFish(InputManager input)
    {
        if (Input.ByController && FishingManager.Instance?.p_IsEnterFishing == true) Fish();
        else if (UnitManager.Instance?.PC is { } pc && !pc.StandUp()) input.InputSit(bSit: true);
    }

    /// <summary>Closes the uppermost window if the button that opens it is pressed again, unless a question is open beside the window.</summary>
    static void CloseByKey()
    {
        foreach ((Command command, eUI_TYPE window) in s_Closing)
        {
            if (!Input.Pressed(command) || Input.Writing || TheGlobal.bWriting) continue;
            if (UIManager.Instance is not { } ui || !ui.IsUppermost(window) || !ui.canPossibleBackButton()) return;
            ui.UIBackFrom(window);
            // On a zone's map, the first step back only opens the map of the world. The second one closes the window.
            if (window == eUI_TYPE.WorldMap && ui.IsOpenUI(window)) ui.UIBackFrom(window);
            return;
        }
    }

    void Push(InputManager input, Vector3 dir)
    {
        VirtualPad? pad = PadOf(input);
        if (pad is { Pressed: true }) return;
        pad?.UpdateMoveStick(dir);
        input.InputMoveDir(dir, pad?.BlockMove == true);
    }

    /// <summary>Stops the character, who would otherwise go on running while keys aren't read.</summary>
    void LetGo(InputManager input) => Push(input, Vector3.Zero);

    /// <summary>Repeats the attack while its button is held, like the button on the screen. Returns whether it is held.</summary>
    bool GoOnAttacking(InputManager input)
    {
        m_fNextAttack -= Clock.Delta;
        if (!m_bLeads) m_fNextAttack = AFTER_WINDOW;
        else if (!Input.Held(Command.Attack) || Input.Pressed(Command.Attack) || input.LastTalk.IsFresh || GuideManager.Instance.IsGuide)
            m_fNextAttack = Every();
        else if (m_fNextAttack <= 0)
        {
            if (RunProcessor.Current?.OnKey(Command.Attack) != true) input.InputNormalAttack(isRepeat: true);
            m_fNextAttack = Every();
        }
        return Input.Held(Command.Attack);

        static float Every() => Combat.BattleSetting.Instance?.LockNormalAttackTime ?? TheGlobal.LOCK_SKILL_TIME;
    }

    /// <summary>
    /// Uses a potion after a short pull of the trigger; a long pull opens the list of other potions. Controllers have only one trigger for both potion slots.
    /// </summary>
    void GoOnPulling(InputManager input)
    {
        if (m_fPulled is not { } since) return;
        bool isLong = Clock.Time - since >= LONG_PULL;
        if (!isLong && Input.Held(Command.Potion)) return;
        m_fPulled = null;
        if (isLong) Belt?.OnKey(OTHER_POTIONS);
        else UsePotion(input);
    }

    /// <summary>Uses the selected potion. If none is selected, shows those that the player has and where he can get more.</summary>
    static void UsePotion(InputManager input)
    {
        if (Belt is { } belt) belt.OnKey(0);
        else input.InputItemSlot(0);
    }

    static Vector2 RightStick()
    {
        foreach ((string? controller, string horizontal, string vertical) in s_RightSticks)
            if (controller is null || Input.Controllers.Contains(controller)) return new(Input.Axis(horizontal), Input.Axis(vertical));
        return default;
    }
}
