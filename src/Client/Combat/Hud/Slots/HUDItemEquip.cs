using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Combat;

/// <summary>Base of the panels in which the player chooses a potion for a slot.</summary>
public abstract class HUDItemEquip : Component
{
    const int IN_USE_FIRST = 100;

    public HUDPotionCell m_objSlotParent = null!;
    public Grid m_UIGrid = null!;
    public ScrollView m_scrollView = null!;

    /// <summary>Shown when the player has no potion of this kind.</summary>
    public Label m_objNone = null!;

    readonly List<HUDPotionCell> m_listSlotParent = [];

    IReadOnlyList<EquipType_e> m_listEquipPosition = [];

    /// <summary>Index of the entry that the player has selected with the controller; -1 for none.</summary>
    int m_nReached;

    protected Action? CloseView { get; private set; }

    public virtual void Initialize(Action onClose)
    {
        CloseView = onClose;
        m_objSlotParent.Node.Active = Node.Active = false;
    }

    public void Open(IReadOnlyList<EquipType_e> listEquipPosition)
    {
        (m_listEquipPosition, m_nReached) = (listEquipPosition, Input.ByController ? 0 : -1);
        Node.Active = true;
        UpdateSlot();
    }

    public void Close() => Node.Active = false;

    /// <summary>Moves the controller's selection by <paramref name="step"/> entries.</summary>
    public void Reach(int step)
    {
        m_nReached = Math.Clamp(m_nReached + step, 0, Math.Max(0, m_listSlotParent.Count(cell => cell.Node.Active) - 1));
        ShowReached();
    }

    public void TakeReached()
    {
        if (m_listSlotParent.ElementAtOrDefault(m_nReached) is { Node.Active: true } cell) cell.m_btnItem.Clicked.Invoke();
    }

    protected abstract void SetNoneLabel(Label label);

    protected abstract void ClickElement(Item.Element element);

    protected override void OnEnabled() => Item.AddEvent_ChangeAction(OnChangeAction);

    protected override void OnDisabled() => Item.RemoveEvent_ChangeAction(OnChangeAction);

    void UpdateSlot()
    {
        // The equipped potion comes first, then the other potions by grade, the best first.
        Item.Element[] items = [.. m_listEquipPosition.SelectMany(InventoryManager.GetPotionItems)
            .OrderByDescending(element => (element.IsEquipped ? IN_USE_FIRST : 0) + (int)element.AbilityMeta.Grade)];
        m_objNone.Active = items.Length == 0;
        m_UIGrid.Active = items.Length > 0;
        if (items.Length == 0) SetNoneLabel(m_objNone);
        while (m_listSlotParent.Count < items.Length)
        {
            HUDPotionCell cell = m_objSlotParent.Node.Copy(m_objSlotParent.Node.Parent).Get<HUDPotionCell>()!;
            cell.Initialize(OnClickObject);
            m_listSlotParent.Add(cell);
        }
        for (int i = 0; i < m_listSlotParent.Count; i++)
        {
            m_listSlotParent[i].Node.Active = i < items.Length;
            if (i < items.Length) m_listSlotParent[i].Set(items[i]);
        }
        m_UIGrid.Reposition();
        m_scrollView.ResetPosition();
        ShowReached();
    }

    void ShowReached()
    {
        for (int i = 0; i < m_listSlotParent.Count; i++) m_listSlotParent[i].m_objReached.Active = i == m_nReached;
    }

    void OnClickObject(long lDbId)
    {
        if (ItemManager.GetElement(lDbId, out Item.Element element)) ClickElement(element);
    }

    void OnChangeAction(int nMetaId, Item.eCHANGE_TYPE eChangeType)
    {
        if (MetaTable.Instance.Get<item_data>(nMetaId) is { Item_type: ItemType_e.UsePotion } row
            && m_listEquipPosition.Contains(row.Equip_type))
            UpdateSlot();
    }
}
