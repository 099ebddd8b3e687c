using Ardo.Data;
using Ardo.World;
using item_meta;

namespace Ardo.Combat;

/// <summary>The potion slots, each with a panel in which the player chooses another potion.</summary>
public sealed class HUDItemSet : Component
{
    static readonly EquipType_e[][] m_dicListEquip = [[EquipType_e.PotionRecovery], [EquipType_e.PotionStatus, EquipType_e.PotionEtc]];

    /// <summary>The commands whose controller buttons are A, B and the arrows.</summary>
    const Command TAKE = Command.Attack, LEAVE = Command.ThirdSkill, LEFT = Command.FirstRoleSkill, RIGHT = Command.ThirdRoleSkill;

    public List<HUDItemSlot> m_listSlot = [];
    public List<HUDItemEquip> m_listHudItemEquip = [];

    /// <summary>Whether the panel of a slot is open.</summary>
    public bool IsChoosing => m_listHudItemEquip.Exists(panel => panel.Node.Active);

    public void Initialize()
    {
        m_listSlot.ForEach(slot => slot.Initialize());
        m_listHudItemEquip.ForEach(panel => panel.Initialize(OnCloseView));
        SetSlot(-1, bChange: false, bActive: false);
    }

    /// <summary>Updates the slot with this index, or all slots for -1, and closes the panels.</summary>
    public void SetSlot(int nIndex, bool bChange, bool bActive)
    {
        for (int i = 0; i < m_listSlot.Count; i++)
            if (nIndex == -1 || i == nIndex)
                m_listSlot[i].Set(new ItemSlotData(i, bChange, bActive, OnDetailView, OnDetailView, OnCloseView));
        OnCloseView();
    }

    public void RefreshSlot(int nIndex) => m_listSlot.ElementAtOrDefault(nIndex)?.Refresh();

    public void setAutoPotion(int nIndex) => m_listSlot.ElementAtOrDefault(nIndex)?.setAutoPotion(nIndex);

    /// <summary>Opens the panel of one slot and closes the other panels.</summary>
    public void OnDetailView(int nIndex)
    {
        for (int i = 0; i < m_listHudItemEquip.Count; i++)
        {
            m_listSlot[i].SetActiveCloseButton(i == nIndex);
            if (i == nIndex) m_listHudItemEquip[i].Open(m_dicListEquip[i]);
            else m_listHudItemEquip[i].Close();
        }
    }

    /// <summary>Handles a slot's key: uses its potion, or opens or closes its panel if the slot is empty.</summary>
    public void OnKey(int nIndex)
    {
        if (!Node.ActiveInTree) return;
        if (DataManager.Instance.Access<QuickSlot>().GetItem(nIndex).IsValid) InputManager.Instance?.InputItemSlot(nIndex);
        else if (m_listHudItemEquip[nIndex].Node.Active) OnCloseView();
        else OnDetailView(nIndex);
    }

    /// <summary>
    /// Handles a controller button while a panel is open: moves the selection, confirms or closes. Returns false for buttons without a function in the panel.
    /// </summary>
    public bool OnPad(Command command)
    {
        if (m_listHudItemEquip.Find(panel => panel.Node.Active) is not { } open) return false;
        switch (command)
        {
            case TAKE: open.TakeReached(); break;
            case LEAVE: OnCloseView(); break;
            case LEFT: open.Reach(-1); break;
            case RIGHT: open.Reach(1); break;
            default: return false;
        }
        return true;
    }

    /// <summary>Closes the open panel. Returns false when none was open.</summary>
    public bool Close()
    {
        bool open = IsChoosing;
        if (open) OnCloseView();
        return open;
    }

    public void OnCloseView()
    {
        m_listSlot.ForEach(slot => slot.SetActiveCloseButton(false));
        m_listHudItemEquip.ForEach(panel => panel.Close());
    }
}
