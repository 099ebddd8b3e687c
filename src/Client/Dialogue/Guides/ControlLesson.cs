using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>A lesson about one control, or a text to read if it names neither a control nor directions.</summary>
/// <param name="Text">Id of the explanation; {0} in the text is the key's name.</param>
/// <param name="Control">The command that the control gives; null if the lesson isn't about a single command.</param>
/// <param name="Slot">Name of the control's button on the screen; empty if it has none.</param>
/// <param name="Moment">The situation in which the lesson is shown.</param>
/// <param name="Menu">The menu that the control opens; 0 if it opens none.</param>
/// <param name="IsDrill">Whether the lesson darkens the screen and lets only its own control through. In the prologue, all lessons do.</param>
/// <param name="Ways">The keys of the directions in which the player may push the move pad; empty if the lesson isn't about the pad.</param>
/// <param name="ByStick">Id of the explanation for players with a controller; 0 if it is the same.</param>
sealed record ControlLesson(int Text, Command? Control = null, string Slot = "", LessonMoment Moment = LessonMoment.None, DisplayUIType_e Menu = 0,
    bool IsDrill = false, string Ways = "", int ByStick = 0)
{
    const string PAD = "m_VirtualPad", ATTACK_SLOT = "m_ChargeSlot", SKILL_SLOT = "m_mainSkillSlot", LINKED_SLOT = "m_subSkillSlot",
        STEP_SLOT = "m_DodgeSlot";

    /// <summary>Whether the lesson is only a text to read.</summary>
    public bool IsText => Control is null && Ways.Length == 0;

    /// <summary>Whether the lesson is about running in any direction.</summary>
    public bool IsAboutRunning => Ways.Length > 1;

    /// <summary>Whether the lesson is about the skill that can follow the first one.</summary>
    public bool IsAboutLinkedSkill => Slot == LINKED_SLOT;

    /// <summary>Whether the character is frozen during the lesson.</summary>
    public bool Freezes => Moment >= LessonMoment.Dodging;

    /// <summary>
    /// Whether the lesson's situation may never occur, so that it needs a time limit. Staggering isn't included, because it occurs in every fight sooner or
    /// later.
    /// </summary>
    public bool MayNeverOccur => IsAboutLinkedSkill || Moment is LessonMoment.Fight or LessonMoment.Hurt or LessonMoment.Dodging or LessonMoment.KnockedDown;

    /// <summary>The direction in which the character dodges if the player pushes none; null if the lesson isn't about dodging.</summary>
    public Vector3? DodgeDirection => Control != Command.Dodge ? null : IsDrill ? Vector3.UnitZ : -Vector3.UnitX;

    /// <summary>The direction in which the player has to push the pad; null if the lesson doesn't ask for this.</summary>
    public Vector3? PushDirection => Ways switch { "W" => Vector3.UnitZ, "A" => -Vector3.UnitX, _ => null };

    /// <summary>Whether the lesson is skipped for players who have used the control already.</summary>
    public bool IsPlain => Control is not (null or Command.Dodge) && !Freezes;

    /// <summary>Whether the control can be used now: its button is enabled, or its menu is unlocked.</summary>
    public bool IsAvailable =>
        Menu != 0 ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu) : Slot.Length == 0 || Find()?.Get<Button>() is { isEnabled: true };

    /// <summary>
    /// Whether the player already does what the lesson is about: he has opened the menu, turned auto play on, or begun to fish. His control may be hidden then.
    /// </summary>
    public bool IsInUse => Menu != 0 ? UIManager.Instance?.IsOpenUI(UIManager.GetMenuWindow(Menu)) == true
        : Moment == LessonMoment.AutoPlay ? AutoPlayManager.Instance.IsAuto
        : Control == Command.Fish && UnitManager.Instance?.PC?.p_UnitState.IsFishing() == true;

    /// <summary>The lessons by the names that the server uses.</summary>
    public static readonly Dictionary<string, ControlLesson> All = new()
    {
        ["tutorial01"] = new(77161, null, PAD, Ways: "WASD", ByStick: 77901),
        ["tutorial02"] = new(78880),
        ["tutorial2_5"] = new(78881),
        ["tutorial03"] = new(77162, Command.Attack, ATTACK_SLOT),
        ["tutorial04"] = new(77164, Command.FirstSkill, SKILL_SLOT, LessonMoment.Fight),
        ["tutorial05"] = new(78882, Command.FirstSkill, SKILL_SLOT, LessonMoment.Fight),
        ["tutorial06"] = new(78883, Command.FirstSkill, LINKED_SLOT, LessonMoment.AtControl),
        ["tutorial07"] = new(77165, Command.SpecialSkill, "m_SpecialSkillSlot"),
        ["tutorial08"] = new(78884),
        ["tutorial09"] = new(77163, Command.Dodge, STEP_SLOT, LessonMoment.Fight),
        ["tutorial10"] = new(78885),
        ["tutorial11"] = new(78886, null, PAD, Ways: "A", ByStick: 78899),
        ["tutorial12"] = new(78887, Command.Dodge, STEP_SLOT),
        ["tutorial13"] = new(78888),
        ["view"] = new(77902, Command.LookAhead, "", LessonMoment.Peace),
        ["map"] = new(77903, Command.Map, "m_cbWorldMap", LessonMoment.Peace, DisplayUIType_e.WorldMap),
        ["bag"] = new(77904, Command.Inventory, "", LessonMoment.Peace, DisplayUIType_e.Inventory),
        ["skills"] = new(77905, Command.SkillWindow, "", LessonMoment.Peace, DisplayUIType_e.Skill),
        ["potion"] = new(77166, Command.Potion, "m_listSlot", LessonMoment.Hurt),
        ["auto"] = new(78841, null, "m_btnAuto", LessonMoment.AutoPlay),
        ["swap"] = new(77167, Command.SwitchWeapons, "m_SwapSlot"),
        ["ride"] = new(77168, Command.Ride, "m_VehiclesSlot"),
        ["fishing"] = new(83601, Command.Fish, "m_btnStartFishing", LessonMoment.AtControl),
        ["dash_guide01"] = new(77171, null, "", LessonMoment.Peace, IsDrill: true),
        ["dash_guide02"] = new(78889, null, PAD, LessonMoment.Peace, IsDrill: true, Ways: "W", ByStick: 78898),
        ["dash_guide03"] = new(77172, Command.Dodge, STEP_SLOT, LessonMoment.Peace, IsDrill: true),
        ["dash_guide04"] = new(77173, Command.Attack, ATTACK_SLOT, LessonMoment.Dodging, IsDrill: true),
        ["wakeup_guide01"] = new(77174, null, "", LessonMoment.KnockedDown, IsDrill: true),
        ["wakeup_guide02"] = new(77175, Command.Attack, ATTACK_SLOT, LessonMoment.KnockedDown, IsDrill: true),
        ["counter_guide01"] = new(77176, null, "", LessonMoment.Staggering, IsDrill: true),
        ["counter_guide02"] = new(77177, Command.Attack, ATTACK_SLOT, LessonMoment.Staggering, IsDrill: true),
    };

    /// <summary>The explanation with the name of the key or of the controller button.</summary>
    public string Explanation => ByStick != 0 && Input.ByController ? LocalizeText.Translation(ByStick) : LocalizeText.Translation(Text,
        Control is { } control ? KeyPrompt.MarkOf(control) : string.Join(' ', Ways.Select(static key => KeyPrompt.Caption($"{key}"))));

    /// <summary>Returns the control's node on the screen; null if it isn't visible.</summary>
    public Node? Find()
    {
        if (InGameInfoUI.Current is not { } screen) return null;
        if (Slot.Length > 0) return EngineFunc.FindChildByName(Slot, screen.Node) is { ActiveInTree: true } slot ? slot : null;
        return Menu == 0 ? null : QuickMenuItem.Find(Menu)?.m_Button.Node;
    }
}
