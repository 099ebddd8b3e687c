using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>A lesson about one control.</summary>
/// <param name="Text">Id of the explanation; {0} in the text is the key's name.</param>
/// <param name="Button">
/// Index of the control's key binding; −1 for running, −2 for a text that only has to be read, −3 for a menu button that the player has to press.
/// </param>
/// <param name="Slot">Name of the control's button on the screen; empty if it has none.</param>
/// <param name="Moment">The situation in which the control can be used. The character is frozen in it, so that the player has time to read.</param>
/// <param name="InFight">Whether the lesson is shown only while an enemy is near.</param>
/// <param name="Menu">The menu that the control opens; 0 if it opens none.</param>
/// <param name="WhenHurt">Whether the lesson is shown only while the character has lost health.</param>
sealed record ControlLesson(int Text, int Button, string Slot, FreezeMoment Moment = FreezeMoment.None, bool InFight = false, DisplayUIType_e Menu = 0,
    bool WhenHurt = false)
{
    public const int RUN = -1, READ = -2, MENU = -3;

    const int VIEW = 4, STEP = 5;

    const string AUTO = "m_btnAuto", ALL_MENUS = "m_btnArrow";

    /// <summary>Id of the text about running for players with a controller.</summary>
    const int RUN_BY_STICK = 77901;

    static readonly string[] s_runKeys = ["W", "A", "S", "D"];

    /// <summary>Whether the lesson is shown only outside of combat.</summary>
    public bool IsOutOfCombat => Menu != 0 || Button == VIEW;

    /// <summary>Whether the lesson's situation may never occur, so that it needs a time limit. Staggering occurs in every fight, sooner or later.</summary>
    public bool MayNeverOccur => InFight || WhenHurt || Moment is FreezeMoment.Dodging or FreezeMoment.KnockedDown;

    /// <summary>Whether the lesson is about auto play. It ends when the player turns auto play on.</summary>
    public bool IsAboutAutoPlay => Slot == AUTO;

    /// <summary>Whether the lesson is about dodging.</summary>
    public bool IsAboutDodge => Button == STEP;

    /// <summary>Whether the lesson is skipped for players who have used the control already.</summary>
    public bool IsPlain => Button >= 0 && Button != STEP && Moment == FreezeMoment.None;

    /// <summary>Whether the control can be used now: its button is enabled, or its menu is unlocked.</summary>
    public bool IsAvailable =>
        Menu != 0 ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu) : Slot.Length == 0 || Find()?.Get<Button>() is { isEnabled: true };

    /// <summary>The lessons by the names that the server uses.</summary>
    public static readonly Dictionary<string, ControlLesson> All = new()
    {
        ["tutorial01"] = new(77161, RUN, ""),
        ["tutorial03"] = new(77162, 0, "m_ChargeSlot"),
        ["tutorial04"] = new(77164, 2, "m_mainSkillSlot", InFight: true),
        ["tutorial07"] = new(77165, 10, "m_SpecialSkillSlot"),
        ["tutorial09"] = new(77163, 5, "m_DodgeSlot", InFight: true),
        ["view"] = new(77902, 4, ""),
        ["map"] = new(77903, 7, "m_cbWorldMap", Menu: DisplayUIType_e.WorldMap),
        ["bag"] = new(77904, 6, "", Menu: DisplayUIType_e.Inventory),
        ["skills"] = new(77905, 14, "", Menu: DisplayUIType_e.Skill),
        ["potion"] = new(77166, 11, "m_listSlot", WhenHurt: true),
        ["auto"] = new(78841, READ, AUTO),
        ["swap"] = new(77167, 9, "m_SwapSlot"),
        ["ride"] = new(77168, 8, "m_VehiclesSlot"),
        ["fishing"] = new(83601, 18, "m_btnStartFishing"),
        ["dash_guide01"] = new(77171, READ, "", InFight: true),
        ["dash_guide03"] = new(77172, 5, "m_DodgeSlot", InFight: true),
        ["dash_guide04"] = new(77173, 0, "m_ChargeSlot", FreezeMoment.Dodging),
        ["wakeup_guide01"] = new(77174, READ, "", FreezeMoment.KnockedDown),
        ["wakeup_guide02"] = new(77175, 0, "m_ChargeSlot", FreezeMoment.KnockedDown),
        ["counter_guide01"] = new(77176, READ, "", FreezeMoment.Staggering),
        ["counter_guide02"] = new(77177, 0, "m_ChargeSlot", FreezeMoment.Staggering),
    };

    /// <summary>The explanation with the name of the key, of the controller button or of the menu.</summary>
    public string Explanation => Button switch
    {
        MENU => LocalizeText.Translation(Text, QuickMenuItem.NameOf(Menu)),
        RUN when Input.ByController => LocalizeText.Translation(RUN_BY_STICK),
        RUN => LocalizeText.Translation(Text, string.Join(' ', s_runKeys.Select(KeyPrompt.Caption))),
        _ => LocalizeText.Translation(Text, KeyPrompt.MarkOf(Button) ?? ""),
    };

    /// <summary>Returns the control's node on the screen; null if it isn't visible.</summary>
    public Node? Find()
    {
        if (InGameInfoUI.Current is not { } screen) return null;
        if (Slot.Length > 0) return EngineFunc.FindChildByName(Slot, screen.Node) is { ActiveInTree: true } slot ? slot : null;
        if (Menu == 0) return null;
        Node? entry = screen.Node.GetAll<QuickMenuItem>(below: true).Find(way => way.m_Type == Menu && way.Node.ActiveInTree)?.m_Button.Node;
        // Most entries are visible only after a press on the arrow beside the frequent ones.
        return entry ?? (Button == MENU ? EngineFunc.FindChildByName(ALL_MENUS, screen.Node) : null);
    }
}
