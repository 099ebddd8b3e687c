using System.Globalization;
using Ardo.Data;
using Ardo.Social;
using Ardo.World;
using ardo_define;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The lower edge of the screen: the move stick, what the character can do, the chat, and how the device is.</summary>
public sealed class InGameInfoBottom : Component
{
    /// <summary>The attack button takes this much on each side of the middle.</summary>
    const int MIDDLE = 50;

    const int BELT_END = 8;

    public VirtualPad m_VirtualPad = null!;
    public Sprite m_sprBelt = null!;
    public HUDActiveSkillSet m_ActiveSet = null!;
    public HUDChargeSlot m_ChargeSlot = null!;
    public HUDDodgeSlot m_DodgeSlot = null!;
    public HUDSpecialDodgeSlot m_SpecialDodgeSlot = null!;
    public HUDSpecialSkillSlot m_SpecialSkillSlot = null!;
    public HUDSwapSlot m_SwapSlot = null!;
    public HUDSpecialCounterSlot m_SpecialCounterSlot = null!;
    public HUDWakeUpAttackSlot m_WakeUpAttackSlot = null!;
    public HUDAirCounterAttackSlot m_AirCounterAttackSlot = null!;
    public HUDItemSet m_ItemSet = null!;
    public ChatMainHudUI m_ChatNotice = null!;
    public Label m_lbTime = null!;
    public Bar m_pbBattery = null!;
    public Node m_objNetworkWifi = null!, m_objNetwork3glte = null!;

    /// <summary>Lie over the slots, or over the stick, and take their touches.</summary>
    public Node m_objSkillBlock = null!, m_objPadBlock = null!;

    UnitProgressBarUI? m_uiProgressBar;
    (bool Items, bool Active, bool Special, bool Dodge, bool Swap)? m_shown;
    PCController? m_pc;

    /// <summary>All slots with a cool-down that stand alone.</summary>
    HUDCoolTimeSlot[] m_combat = [];

    static PCController? PC => UnitManager.Instance?.PC;

    public void Initialize()
    {
        m_VirtualPad.Initialize();
        m_combat = [m_SpecialSkillSlot, m_DodgeSlot, m_SpecialDodgeSlot, m_SwapSlot, m_SpecialCounterSlot, m_WakeUpAttackSlot, m_AirCounterAttackSlot];
        foreach (HUDCoolTimeSlot slot in m_combat) slot.Initialize();
        m_ActiveSet.m_SpecialSkill = m_SpecialSkillSlot;
        m_ActiveSet.Initialize();
        m_ChargeSlot.Initialize();
        m_ItemSet.Initialize();
        m_ChatNotice.Initialize();
        Data.World world = DataManager.Instance.Access<Data.World>();
        m_ItemSet.Node.Active = !(world.IsColosseum || world.ZoneType == AreaType_e.GuildWar);
        m_objSkillBlock.Active = m_objPadBlock.Active = false;
        m_uiProgressBar = UnitProgressBarUI.Make(Node);
        SetArea(world.ZoneType);
    }

    public void Clear()
    {
        StopRoutines();
        m_ChatNotice.Release();
        m_uiProgressBar?.Destroy();
    }

    /// <summary>Closes the choice of draughts; whether it was open.</summary>
    public bool CloseOpen() => m_ItemSet.Close();

    /// <summary>Nobody fights in a town.</summary>
    public void SetArea(AreaType_e eArea) => m_ActiveSet.Node.Active = eArea is not (AreaType_e.Town or AreaType_e.TownUnder);

    /// <summary>Called each frame: what can be used just now, and where the slots stand.</summary>
    public void UpdateUI()
    {
        if (PC is not { } pc) return;
        if (pc != m_pc)
        {
            // The screen stands before the character does.
            m_pc = pc;
            SetValidateSkillSlots(bSwapChange: false);
        }
        m_ActiveSet.UpdateUI();
        m_ChargeSlot.UpdateBuffState();
        foreach (HUDCoolTimeSlot slot in m_combat) slot.UpdateBuffState();
        LayOut();
    }

    /// <summary>The weapon or the deck has changed.</summary>
    public void SetValidateSkillSlots(bool bSwapChange)
    {
        m_ActiveSet.ValidateSlots(bSwapChange);
        SetChangeSkillSpecial(bSwapChange);
        m_SwapSlot.SetSwap(bSwapChange);
        m_DodgeSlot.UpdateIcon(false);
        m_SpecialDodgeSlot.UpdateIcon(false);
        SetSpecialCounter();
        SetWakeUpAttack();
        SetAirCounterAttack();
        m_ChargeSlot.UpdateIcon(bSwapChange);
    }

    public void UpdateActiveSkillData(int nIndex) => m_ActiveSet.UpdateActiveSkillData(nIndex);

    public void SetChangeSkillActive(int nIndex, bool bCheckCoolTime) => m_ActiveSet.SetActiveSkill(nIndex, bChangeSwap: false, bCheckCoolTime);

    public void SetChangeSkillSpecial(bool bChangeSwap = false) => m_SpecialSkillSlot.Set(new SpecialSkillSlotData(bChangeSwap));

    public void SetStartAwaken(FightingSpiritStatusType_e eStatusType)
    {
        m_ChargeSlot.SetAwaken(eStatusType);
        m_ActiveSet.SetAwaken(eStatusType);
    }

    public void SetUpdateSpirit(bool bReset)
    {
        if (bReset)
        {
            SetStartAwaken(0);
            m_ActiveSet.ValidateSlots(bSwap: false);
        }
        m_ChargeSlot.UpdateChargeGauge(Math.Clamp(PC?.GetSpiritRate() ?? 0, 0, 1));
    }

    public void OnChangeSkillDashAttackStart(bool isSpecialDodge, bool startCoolTime)
    {
        m_ChargeSlot.UpdateIcon(false);
        SetDodgeSkill(isSpecialDodge, startCoolTime);
    }

    public void SetDodgeSkill(bool isSpecialDodge, bool startCoolTime) => (isSpecialDodge ? m_SpecialDodgeSlot : m_DodgeSlot).UpdateIcon(startCoolTime);

    public void SetSpecialCounter() => m_SpecialCounterSlot.UpdateIcon(true);

    public void SetWakeUpAttack() => m_WakeUpAttackSlot.UpdateIcon(true);

    public void SetAirCounterAttack() => m_AirCounterAttackSlot.UpdateIcon(true);

    public void SetActiveDodge(bool isSpecialDodge)
    {
        m_SpecialDodgeSlot.setActive(isSpecialDodge);
        m_DodgeSlot.setActive(!isSpecialDodge);
    }

    public void SetActiveCounter(bool isSpecialCounter)
    {
        m_SpecialCounterSlot.setActive(isSpecialCounter);
        if (isSpecialCounter) m_WakeUpAttackSlot.setActive(false);
    }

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
        foreach (ClickSlot slot in (ReadOnlySpan<ClickSlot>)[m_DodgeSlot, m_SpecialSkillSlot, m_SpecialDodgeSlot, m_SwapSlot]) slot.SetSilence(bSilence);
    }

    public void SetSkillBlock(bool bBlock) => m_objSkillBlock.Active = bBlock;

    public void SetPadBlock(bool bBlock)
    {
        m_objPadBlock.Active = bBlock;
        m_VirtualPad.SetBlockMove(bBlock);
    }

    public void TogglePad(bool bActive) => m_VirtualPad.Node.Active = bActive;

    public void SetMoveSkillHide(bool bHide) => m_VirtualPad.Node.Active = m_ActiveSet.Node.Active = !bHide;

    /// <summary>In the story before the game there is nothing but the stick.</summary>
    public void OnMenuPologue()
    {
        TogglePad(true);
        foreach (Component part in (ReadOnlySpan<Component>)[m_ActiveSet, m_SwapSlot, m_ChargeSlot, m_DodgeSlot, m_SpecialSkillSlot, m_SpecialDodgeSlot, m_ItemSet, m_ChatNotice, m_SpecialCounterSlot, m_sprBelt])
            part.Node.Active = false;
    }

    protected override void OnEnabled()
    {
        StartRoutine(coUIUpdateClientTime());
        StartRoutine(coUIUpdateNetworkState());
    }

    protected override void OnDisabled() => StopRoutines();

    /// <summary>Slots without a skill don't show, and the others close up around the attack.</summary>
    void LayOut()
    {
        bool items = m_ItemSet.Node.Active && m_ItemSet.m_listSlot.Count > 1, active = m_ActiveSet.Node.Active;
        bool special = m_SpecialSkillSlot.HasSkill && active, dodge = m_DodgeSlot.HasSkill, swap = m_SwapSlot.HasSkill;
        if (m_shown == (items, active, special, dodge, swap)) return;
        m_shown = (items, active, special, dodge, swap);
        m_SpecialSkillSlot.setActive(special);
        if (!m_SpecialDodgeSlot.Node.Active) m_DodgeSlot.setActive(dodge);
        m_SwapSlot.setActive(swap);
        (Node Node, bool Shows)[] left = [(m_ActiveSet.Node, active), (items ? m_ItemSet.m_listSlot[0].Node : m_ItemSet.Node, items)];
        (Node Node, bool Shows)[] right =
            [(m_SpecialSkillSlot.Node, special), (m_DodgeSlot.Node, dodge), (m_SwapSlot.Node, swap), (items ? m_ItemSet.m_listSlot[1].Node : m_ItemSet.Node, items)];
        int from = -Place(left, -1), to = Place(right, 1);
        m_SpecialDodgeSlot.Node.LocalPosition = m_DodgeSlot.Node.LocalPosition;
        m_sprBelt.Width = to - from + (2 * BELT_END);
        m_sprBelt.Node.LocalPosition = m_sprBelt.Node.LocalPosition with { X = (from + to) / 2f };
    }

    /// <summary>Outwards from the middle; how far that reaches.</summary>
    static int Place((Node Node, bool Shows)[] slots, int side)
    {
        int reach = MIDDLE;
        foreach ((Node node, bool shows) in slots)
        {
            if (!shows) continue;
            int width = node.Get<Widget>()!.Width;
            node.LocalPosition = node.LocalPosition with { X = side * (reach + (width / 2)) };
            reach += width;
        }
        return reach;
    }

    IEnumerator coUIUpdateClientTime()
    {
        while (true)
        {
            m_lbTime.Text = Clock.Now.ToString("H:mm", CultureInfo.InvariantCulture);
            yield return Wait.RealSeconds(60 - Clock.Now.Second);
        }
    }

    IEnumerator coUIUpdateNetworkState()
    {
        while (true)
        {
            m_objNetworkWifi.Active = Device.Reachability == 2;
            m_objNetwork3glte.Active = !m_objNetworkWifi.Active;
            m_pbBattery.Value = Device.Battery;
            yield return Wait.RealSeconds(1);
        }
    }
}
