/*
 * Connects the rest of the game to the controls at the bottom of the main screen. Initialize
 * prepares the slots and has to come before the other calls, because the list of combat slots is
 * empty until then. UpdateUI then runs each frame: it fills the slots when the player's character
 * is a new one, refreshes their state and lets LayOut arrange them. The other methods mostly pass
 * a change of skill, weapon, spirit or vehicle on to the slots concerned. Clear ends the routines
 * and subscriptions, including those of the small buttons.
 */
using Ardo.Data;
using Ardo.World;
using ardo_define;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The lower part of the main screen: move stick, skill and item slots, chat and device status.</summary>
public sealed partial class InGameInfoBottom : Component
{
    public VirtualPad m_VirtualPad = null!;
    public HUDActiveSkillSet m_ActiveSet = null!;
    public HUDChargeSlot m_ChargeSlot = null!;
    public HUDDodgeSlot m_DodgeSlot = null!;
    public HUDSpecialDodgeSlot m_SpecialDodgeSlot = null!;
    public HUDSpecialSkillSlot m_SpecialSkillSlot = null!;
    public HUDSwapSlot m_SwapSlot = null!;
    public HUDSpecialCounterSlot m_SpecialCounterSlot = null!;
    public HUDWakeUpAttackSlot m_WakeUpAttackSlot = null!;
    public HUDAirCounterAttackSlot m_AirCounterAttackSlot = null!;
    public HUDVehiclesSlot m_VehiclesSlot = null!;
    public HUDItemSet m_ItemSet = null!;
    public World.InGameInfoFishing m_FishingInfo = null!;
    public Node m_ChatNotice = null!;

    /// <summary>Invisible widgets that keep touches away from the slots, and from the move stick.</summary>
    public Node m_objSkillBlock = null!, m_objPadBlock = null!;

    UnitProgressBarUI? m_uiProgressBar;
    /// <summary>
    /// The character for which the slots were last filled. It is kept only to notice that PC has
    /// become another object.
    /// </summary>
    PCController? m_pc;

    /// <summary>The combat slots with a cool-down, except those in <see cref="m_ActiveSet"/>.</summary>
    HUDCoolTimeSlot[] m_combat = [];

    /// <summary>
    /// Looked up at each use and null while there is no character, so each caller has to handle
    /// null.
    /// </summary>
    static PCController? PC => UnitManager.Instance?.PC;

    public VirtualPad MoveStick => m_VirtualPad;

    /// <summary>
    /// In expressions this property hides the namespace of the same name. Where a type is expected,
    /// as in the declaration of m_FishingInfo, the name still means the namespace.
    /// </summary>
    static Data.World World => DataManager.Instance.Access<Data.World>();

    public void Initialize()
    {
        m_VirtualPad.Initialize();
        m_combat = [m_SpecialSkillSlot, m_DodgeSlot, m_SpecialDodgeSlot, m_SwapSlot, m_SpecialCounterSlot, m_WakeUpAttackSlot,
            m_AirCounterAttackSlot];
        foreach (HUDCoolTimeSlot slot in m_combat) slot.Initialize();
        // Set before m_ActiveSet.Initialize, so that the reference is already there when that
        // method runs.
        m_ActiveSet.m_SpecialSkill = m_SpecialSkillSlot;
        m_ActiveSet.Initialize();
        m_ChargeSlot.Initialize();
        m_VehiclesSlot.Initialize();
        m_ItemSet.Initialize();
        m_FishingInfo.Initialize();
        InitializeCorner();
        // No item slots in the prologue, the Colosseum or a guild war. A zone without meta data
        // doesn't count as prologue. LayOut reads this active state to decide whether the item
        // slots take up room.
        Watch(
            () => World.ZoneMetaData?.Prologue != true && World.ZoneType is not (AreaType_e.Colosseum or AreaType_e.GuildWar),
            allowed => m_ItemSet.Node.Active = allowed);
        m_objSkillBlock.Active = m_objPadBlock.Active = false;
        m_uiProgressBar = UnitProgressBarUI.Make(Node);
    }

    public void Clear()
    {
        // Also ends the clock and network routines that OnEnabled started.
        StopRoutines();
        m_messages.Release();
        m_FishingInfo.Destroy();
        m_uiProgressBar?.Destroy();
    }

    /// <summary>Closes the potion or the bait selection. Returns false when neither was open.</summary>
    public bool CloseOpen() => m_ItemSet.Close() || m_FishingInfo.Close();

    /// <summary>Hides the skill slots in towns, where nobody can fight.</summary>
    public void SetArea(AreaType_e eArea) => m_ActiveSet.Node.Active = eArea is not (AreaType_e.Town or AreaType_e.TownUnder);

    /// <summary>Called each frame: updates which slots can be used, and their layout.</summary>
    public void UpdateUI()
    {
        // Without a character nothing is refreshed or moved, and the slots keep their last state.
        if (PC is not { } pc) return;
        if (pc != m_pc)
        {
            // The main screen opens before the character exists, so the slots are filled here.
            m_pc = pc;
            SetValidateSkillSlots(bSwapChange: false);
        }
        // LayOut comes last, because it reads which slots are active or have a skill and should
        // see what the steps before it changed in this frame.
        m_ActiveSet.UpdateUI();
        m_ChargeSlot.UpdateBuffState();
        foreach (HUDCoolTimeSlot slot in m_combat) slot.UpdateBuffState();
        LayOut();
    }

    /// <summary>Updates the slots after a change of weapon or skill deck.</summary>
    public void SetValidateSkillSlots(bool bSwapChange)
    {
        // Vehicle and item slots don't depend on the weapon or the deck and are left out here.
        m_ActiveSet.ValidateSlots(bSwapChange);
        SetChangeSkillSpecial(bSwapChange);
        m_SwapSlot.SetSwap(bSwapChange);
        // For the dodge slots this argument tells whether the cool-down starts, as in
        // SetDodgeSkill. A mere refresh must not start it.
        m_DodgeSlot.UpdateIcon(false);
        m_SpecialDodgeSlot.UpdateIcon(false);
        SetSpecialCounter();
        SetWakeUpAttack();
        SetAirCounterAttack();
        m_ChargeSlot.UpdateIcon(bSwapChange);
    }

    public void UpdateActiveSkillData(int nIndex) => m_ActiveSet.UpdateActiveSkillData(nIndex);

    public void SetChangeSkillActive(int nIndex, bool bCheckCoolTime) =>
        m_ActiveSet.SetActiveSkill(nIndex, bChangeSwap: false, bCheckCoolTime);

    public void SetChangeSkillSpecial(bool bChangeSwap = false) => m_SpecialSkillSlot.Set(new SpecialSkillSlotData(bChangeSwap));

    public void SetStartAwaken(FightingSpiritStatusType_e eStatusType)
    {
        m_ChargeSlot.SetAwaken(eStatusType);
        m_ActiveSet.SetAwaken(eStatusType);
    }

    /// <summary>
    /// Updates the spirit gauge; with bReset it first ends the awakened look and validates the
    /// active skills again.
    /// </summary>
    public void SetUpdateSpirit(bool bReset)
    {
        if (bReset)
        {
            // The literal 0 converts to the enum, so this passes its zero value to both the attack
            // slot and the active skills.
            SetStartAwaken(0);
            m_ActiveSet.ValidateSlots(bSwap: false);
        }
        // The gauge gets a share from 0 to 1: a rate of 1.2 shows as full, and a missing character
        // as empty.
        m_ChargeSlot.UpdateChargeGauge(Math.Clamp(PC?.GetSpiritRate() ?? 0, 0, 1));
    }

    public void SetUpdateVehicle(bool bVehicle)
    {
        m_ActiveSet.SetVehicle(bVehicle);
        m_VehiclesSlot.SetVehicle(bVehicle);
    }

    /// <summary>Shows or hides the vehicle button. It is never visible in zones without vehicles.</summary>
    public void SetEnableVehicle(bool bEnable) => m_VehiclesSlot.setActive(bEnable && World.ZoneMetaData?.Vehicle == true);

    public void SetItemSlot(int nIndex, bool bChange, bool bActive) => m_ItemSet.SetSlot(nIndex, bChange, bActive);

    public void RefreshItemSlot(int nIndex) => m_ItemSet.RefreshSlot(nIndex);

    public void SetAutoPotion(int nIndex) => m_ItemSet.setAutoPotion(nIndex);

    public void OnChangeSkillCounterEnd() => m_ChargeSlot.UpdateIcon(false);

    public void OnChangeSkillDashAttackStart(bool isSpecialDodge, bool startCoolTime)
    {
        OnChangeSkillCounterEnd();
        SetDodgeSkill(isSpecialDodge, startCoolTime);
    }

    /// <summary>
    /// Only the chosen slot is refreshed; the other keeps its icon and cool-down.
    /// </summary>
    public void SetDodgeSkill(bool isSpecialDodge, bool startCoolTime) =>
        (isSpecialDodge ? m_SpecialDodgeSlot : m_DodgeSlot).UpdateIcon(startCoolTime);

    public void SetSpecialCounter() => m_SpecialCounterSlot.UpdateIcon(true);

    /// <summary>
    /// This overload only refreshes the icon. The one with a parameter shows or hides the slot. The
    /// same holds for SetAirCounterAttack.
    /// </summary>
    public void SetWakeUpAttack() => m_WakeUpAttackSlot.UpdateIcon(true);

    public void SetAirCounterAttack() => m_AirCounterAttackSlot.UpdateIcon(true);

    /// <summary>
    /// The two dodge slots take turns at one place: LayOut gives the special one the position of
    /// the normal one, and doesn't switch the normal one while the special one is active.
    /// </summary>
    public void SetActiveDodge(bool isSpecialDodge)
    {
        m_SpecialDodgeSlot.setActive(isSpecialDodge);
        m_DodgeSlot.setActive(!isSpecialDodge);
    }

    /// <summary>
    /// Showing the counter hides the wake-up attack; hiding it doesn't bring the wake-up attack
    /// back.
    /// </summary>
    public void SetActiveCounter(bool isSpecialCounter)
    {
        m_SpecialCounterSlot.setActive(isSpecialCounter);
        if (isSpecialCounter) m_WakeUpAttackSlot.setActive(false);
    }

    /// <summary>
    /// The counterpart of SetActiveCounter: the counter gives way when the wake-up attack appears,
    /// and stays as it is when the wake-up attack goes.
    /// </summary>
    public void SetWakeUpAttack(bool isWakeUpAttack)
    {
        if (isWakeUpAttack) m_SpecialCounterSlot.setActive(false);
        m_WakeUpAttackSlot.setActive(isWakeUpAttack);
    }

    public void SetAirCounterAttack(bool isAirCounterAttack)
    {
        if (isAirCounterAttack) m_SpecialCounterSlot.setActive(false);
        m_AirCounterAttackSlot.setActive(isAirCounterAttack);
    }

    public void SetSilenceBuff(bool bSilence)
    {
        m_ChargeSlot.SetSilence(bSilence);
        m_ActiveSet.SetSilence(bSilence);
        foreach (ClickSlot slot in (ReadOnlySpan<ClickSlot>)[m_DodgeSlot, m_SpecialSkillSlot, m_SpecialDodgeSlot, m_SwapSlot])
            slot.SetSilence(bSilence);
    }

    public void SetSkillBlock(bool bBlock) => m_objSkillBlock.Active = bBlock;

    /// <summary>
    /// Covers the stick against touches and tells the stick itself, so both have to change
    /// together. The stick remains visible, unlike with TogglePad.
    /// </summary>
    public void SetPadBlock(bool bBlock)
    {
        m_objPadBlock.Active = bBlock;
        m_VirtualPad.SetBlockMove(bBlock);
    }

    public void TogglePad(bool bActive) => m_VirtualPad.Node.Active = bActive;

    /// <summary>
    /// SetArea, ShowControls and TogglePad write the same active states, so the last call counts:
    /// passing false shows the skill slots even if SetArea hid them before. LayOut closes or opens
    /// the gap in the next frame.
    /// </summary>
    public void SetMoveSkillHide(bool bHide) => m_VirtualPad.Node.Active = m_ActiveSet.Node.Active = !bHide;

    /// <summary>Hides everything but the move stick for the prologue.</summary>
    public void OnMenuPologue()
    {
        TogglePad(true);
        ReadOnlySpan<Component> parts =
        [
            m_ActiveSet, m_SwapSlot, m_ChargeSlot, m_DodgeSlot, m_SpecialSkillSlot, m_SpecialDodgeSlot, m_VehiclesSlot, m_ItemSet,
            m_SpecialCounterSlot, m_sprBelt,
        ];
        // ShowControls can bring the stick, the attack and the active skills back one by one. The
        // belt is decided anew by LayOut in each frame, so hiding it here lasts only while no
        // control needs it.
        foreach (Component part in parts) part.Node.Active = false;
        m_ChatNotice.Active = false;
    }
}
