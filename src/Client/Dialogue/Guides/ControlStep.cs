namespace Ardo.Dialogue;

/// <summary>One control to learn.</summary>
/// <param name="Text">What the player reads; {0} is the key.</param>
/// <param name="Button">The control's number among the game's keys; −1 for running, −2 for what is only read.</param>
/// <param name="Slot">Its place on the screen.</param>
/// <param name="Moment">When it can be used; the character is held there, so that one can read.</param>
/// <param name="InFight">Means nothing to somebody who has no foe near.</param>
sealed record ControlStep(int Text, int Button, string Slot, HeldMoment Moment = HeldMoment.None, bool InFight = false)
{
    public const int RUN = -1, READ = -2;

    /// <summary>Whether it may wait in vain.</summary>
    public bool NeedsLuck => InFight || Moment != HeldMoment.None;

    /// <summary>By the names under which the server asks for them.</summary>
    public static readonly Dictionary<string, ControlStep> All = new()
    {
        ["tutorial01"] = new(77161, RUN, ""),
        ["tutorial03"] = new(77162, 0, "m_ChargeSlot"),
        ["tutorial04"] = new(77164, 2, "m_ActiveSet"),
        ["tutorial07"] = new(77165, 10, "m_SpecialSkillSlot"),
        ["tutorial09"] = new(77163, 5, "m_DodgeSlot"),
        ["potion"] = new(77166, 11, ""),
        ["swap"] = new(77167, 9, "m_SwapSlot"),
        ["ride"] = new(77168, 8, "m_VehiclesSlot"),
        ["fishing"] = new(83601, 18, "m_btnStartFishing"),
        ["dash_guide01"] = new(77171, READ, "", InFight: true),
        ["dash_guide03"] = new(77172, 5, "m_DodgeSlot", InFight: true),
        ["dash_guide04"] = new(77173, 0, "m_ChargeSlot", HeldMoment.Stepping),
        ["wakeup_guide01"] = new(77174, READ, "", HeldMoment.Lying),
        ["wakeup_guide02"] = new(77175, 0, "m_ChargeSlot", HeldMoment.Lying),
        ["counter_guide01"] = new(77176, READ, "", HeldMoment.Thrown),
        ["counter_guide02"] = new(77177, 0, "m_ChargeSlot", HeldMoment.Thrown),
    };
}
