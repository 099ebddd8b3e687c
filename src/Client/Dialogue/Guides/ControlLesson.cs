using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>A lesson about one control.</summary>
/// <param name="Text">Id of the explanation; {0} in the text is the key's name.</param>
/// <param name="Command">The command that the control gives, or one of the constants below.</param>
/// <param name="Slot">Name of the control's button on the screen; empty if it has none.</param>
/// <param name="Moment">The situation in which the control can be used. The character is frozen in it, so that the player has time to read.</param>
/// <param name="InFight">Whether the lesson is shown only while an enemy is near.</param>
/// <param name="Menu">The menu that the control opens; 0 if it opens none.</param>
/// <param name="WhenHurt">Whether the lesson is shown only while the character has lost health.</param>
/// <param name="IsDrill">Whether the lesson darkens the screen and lets only its own control through. In the prologue, all lessons do.</param>
sealed record ControlLesson(int Text, Command Command, string Slot, FreezeMoment Moment = FreezeMoment.None, bool InFight = false, DisplayUIType_e Menu = 0,
    bool WhenHurt = false, bool IsDrill = false)
{
    /// <summary>
    /// Values of <see cref="Command"/> for lessons that aren't about a single key: running, a text to read, pushing the pad ahead or to the left, and using the
    /// first linked skill.
    /// </summary>
    public const Command RUN = (Command)(-1), READ = (Command)(-2), AHEAD = (Command)(-3), LEFT = (Command)(-4), LINKED = (Command)(-5);

    const string AUTO = "m_btnAuto", PAD = "m_VirtualPad", ATTACK_SLOT = "m_ChargeSlot", SKILL_SLOT = "m_mainSkillSlot", STEP_SLOT = "m_DodgeSlot";

    /// <summary>Id of the text about running for players with a controller.</summary>
    const int RUN_BY_STICK = 77901;

    /// <summary>Ids of the texts about pushing the pad for players with a controller.</summary>
    const int AHEAD_BY_STICK = 78898, LEFT_BY_STICK = 78899;

    static readonly string[] s_runKeys = ["W", "A", "S", "D"];

    /// <summary>Whether the lesson is shown only outside of combat.</summary>
    public bool IsOutOfCombat => Menu != 0 || Command == Command.LookAhead || (IsDrill && Moment == FreezeMoment.None);

    /// <summary>
    /// Whether the lesson's situation may never occur, so that it needs a time limit. Staggering isn't included, because it occurs in every fight sooner or
    /// later.
    /// </summary>
    public bool MayNeverOccur => InFight || WhenHurt || Command == LINKED || Moment is FreezeMoment.Dodging or FreezeMoment.KnockedDown;

    /// <summary>Whether the lesson is about auto play. It ends when the player turns auto play on.</summary>
    public bool IsAboutAutoPlay => Slot == AUTO;

    /// <summary>The direction in which the character dodges if the player pushes none; null if the lesson isn't about dodging.</summary>
    public Vector3? DodgeDirection => Command != Command.Dodge ? null : IsDrill ? Vector3.UnitZ : -Vector3.UnitX;

    /// <summary>The direction in which the player has to push the pad; null if the lesson doesn't ask for this.</summary>
    public Vector3? PushDirection => Command switch { AHEAD => Vector3.UnitZ, LEFT => -Vector3.UnitX, _ => null };

    /// <summary>Whether the lesson is skipped for players who have used the control already.</summary>
    public bool IsPlain => Command >= 0 && Command != Command.Dodge && Moment == FreezeMoment.None;

    /// <summary>Whether the control can be used now: its button is enabled, or its menu is unlocked.</summary>
    public bool IsAvailable =>
        Menu != 0 ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu) : Slot.Length == 0 || Find()?.Get<Button>() is { isEnabled: true };

    /// <summary>The lessons by the names that the server uses.</summary>
    public static readonly Dictionary<string, ControlLesson> All = new()
    {
        ["tutorial01"] = new(77161, RUN, PAD),
        ["tutorial02"] = new(78880, READ, ""),
        ["tutorial2_5"] = new(78881, READ, ""),
        ["tutorial03"] = new(77162, Command.Attack, ATTACK_SLOT),
        ["tutorial04"] = new(77164, Command.FirstSkill, SKILL_SLOT, InFight: true),
        ["tutorial05"] = new(78882, Command.FirstSkill, SKILL_SLOT, InFight: true),
        ["tutorial06"] = new(78883, LINKED, "m_subSkillSlot"),
        ["tutorial07"] = new(77165, Command.SpecialSkill, "m_SpecialSkillSlot"),
        ["tutorial08"] = new(78884, READ, ""),
        ["tutorial09"] = new(77163, Command.Dodge, STEP_SLOT, InFight: true),
        ["tutorial10"] = new(78885, READ, ""),
        ["tutorial11"] = new(78886, LEFT, PAD),
        ["tutorial12"] = new(78887, Command.Dodge, STEP_SLOT),
        ["tutorial13"] = new(78888, READ, ""),
        ["view"] = new(77902, Command.LookAhead, ""),
        ["map"] = new(77903, Command.Map, "m_cbWorldMap", Menu: DisplayUIType_e.WorldMap),
        ["bag"] = new(77904, Command.Inventory, "", Menu: DisplayUIType_e.Inventory),
        ["skills"] = new(77905, Command.SkillWindow, "", Menu: DisplayUIType_e.Skill),
        ["potion"] = new(77166, Command.Potion, "m_listSlot", WhenHurt: true),
        ["auto"] = new(78841, READ, AUTO),
        ["swap"] = new(77167, Command.SwitchWeapons, "m_SwapSlot"),
        ["ride"] = new(77168, Command.Ride, "m_VehiclesSlot"),
        ["fishing"] = new(83601, Command.Fish, "m_btnStartFishing"),
        ["dash_guide01"] = new(77171, READ, "", IsDrill: true),
        ["dash_guide02"] = new(78889, AHEAD, PAD, IsDrill: true),
        ["dash_guide03"] = new(77172, Command.Dodge, STEP_SLOT, IsDrill: true),
        ["dash_guide04"] = new(77173, Command.Attack, ATTACK_SLOT, FreezeMoment.Dodging, IsDrill: true),
        ["wakeup_guide01"] = new(77174, READ, "", FreezeMoment.KnockedDown, IsDrill: true),
        ["wakeup_guide02"] = new(77175, Command.Attack, ATTACK_SLOT, FreezeMoment.KnockedDown, IsDrill: true),
        ["counter_guide01"] = new(77176, READ, "", FreezeMoment.Staggering, IsDrill: true),
        ["counter_guide02"] = new(77177, Command.Attack, ATTACK_SLOT, FreezeMoment.Staggering, IsDrill: true),
    };

    /// <summary>The explanation with the name of the key or of the controller button.</summary>
    public string Explanation => Command switch
    {
        RUN when Input.ByController => LocalizeText.Translation(RUN_BY_STICK),
        RUN => LocalizeText.Translation(Text, string.Join(' ', s_runKeys.Select(KeyPrompt.Caption))),
        READ => LocalizeText.Translation(Text),
        AHEAD or LEFT when Input.ByController => LocalizeText.Translation(Command == AHEAD ? AHEAD_BY_STICK : LEFT_BY_STICK),
        AHEAD or LEFT => LocalizeText.Translation(Text, KeyPrompt.Caption(s_runKeys[Command == AHEAD ? 0 : 1])),
        _ => LocalizeText.Translation(Text, KeyPrompt.MarkOf(Command == LINKED ? Command.FirstSkill : Command)),
    };

    /// <summary>Whether the lesson lets the player use a control while the rest of the screen is dark.</summary>
    public bool Takes(Command command) => command == (Command == LINKED ? Command.FirstSkill : Command);

    /// <summary>Returns the control's node on the screen; null if it isn't visible.</summary>
    public Node? Find()
    {
        if (InGameInfoUI.Current is not { } screen) return null;
        if (Slot.Length > 0) return EngineFunc.FindChildByName(Slot, screen.Node) is { ActiveInTree: true } slot ? slot : null;
        return Menu == 0 ? null : QuickMenuItem.Find(Menu)?.m_Button.Node;
    }
}
