using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using ardo_define;

namespace Ardo.Dialogue;

/// <summary>One control to learn.</summary>
/// <param name="Text">What the player reads; {0} is the key.</param>
/// <param name="Button">The control's number among the game's keys; −1 for running, −2 for what is only read.</param>
/// <param name="Slot">Its place on the screen.</param>
/// <param name="Moment">When it can be used; the character is held there, so that one can read.</param>
/// <param name="InFight">Means nothing to somebody who has no foe near.</param>
/// <param name="Menu">What the control opens, for one that opens a window.</param>
/// <param name="WhenHurt">Shown only while the character is hurt.</param>
sealed record ControlLesson(int Text, int Button, string Slot, FreezeMoment Moment = FreezeMoment.None, bool InFight = false, DisplayUIType_e Menu = 0,
    bool WhenHurt = false)
{
    public const int RUN = -1, READ = -2;

    const int VIEW = 4, STEP = 5;

    const string AUTO = "m_btnAuto";

    /// <summary>For those who run with a stick.</summary>
    const int RUN_BY_STICK = 77901;

    static readonly string[] s_runKeys = ["W", "A", "S", "D"];

    /// <summary>Nobody looks about, or into a window, while he is being bitten.</summary>
    public bool IsOfPeace => Menu != 0 || Button == VIEW;

    /// <summary>Whether it may wait in vain.</summary>
    public bool NeedsLuck => InFight || WhenHurt || Moment != FreezeMoment.None;

    /// <summary>How the game plays by itself: whoever lets it knows.</summary>
    public bool IsOfAuto => Slot == AUTO;

    /// <summary>Whoever has used it needs no word about it.</summary>
    public bool IsPlain => Button >= 0 && Button != STEP && Moment == FreezeMoment.None;

    /// <summary>A press does something: what isn't there yet, or is locked, nobody gets to know.</summary>
    public bool IsAtHand =>
        Menu != 0 ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu) : Slot.Length == 0 || Find()?.Get<Button>() is { isEnabled: true };

    /// <summary>By the names under which the server asks for them.</summary>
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
        ["dash_guide04"] = new(77173, 0, "m_ChargeSlot", FreezeMoment.Stepping),
        ["wakeup_guide01"] = new(77174, READ, "", FreezeMoment.Lying),
        ["wakeup_guide02"] = new(77175, 0, "m_ChargeSlot", FreezeMoment.Lying),
        ["counter_guide01"] = new(77176, READ, "", FreezeMoment.Thrown),
        ["counter_guide02"] = new(77177, 0, "m_ChargeSlot", FreezeMoment.Thrown),
    };

    /// <summary>With the names of what the player holds: keys, or a controller.</summary>
    public string Words => Button != RUN ? LocalizeText.Translation(Text, KeyPrompt.MarkOf(Button) ?? "")
        : Input.ByController ? LocalizeText.Translation(RUN_BY_STICK) : LocalizeText.Translation(Text, string.Join(' ', s_runKeys.Select(KeyPrompt.Caption)));

    /// <summary>Where it is on the screen; none while it isn't there.</summary>
    public Node? Find()
    {
        if (InGameInfoUI.Current is not { } screen) return null;
        if (Slot.Length > 0) return EngineFunc.FindChildByName(Slot, screen.Node) is { ActiveInTree: true } slot ? slot : null;
        return Menu == 0 ? null : screen.Node.GetAll<QuickMenuItem>(below: true).Find(way => way.m_Type == Menu && way.Node.ActiveInTree)?.m_Button.Node;
    }
}
