using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Social;

/// <summary>The items in the inventory that can be given to an NPC, by category. A tap gives the item.</summary>
public sealed class NPCGiftList : Component
{
    public UIToggleGroup m_tabs = null!;
    public List<Label> m_listCount = [];
    public RowPool<Item.Element> m_reuseGrid = null!;

    List<Item.Element> m_listItemData = [];
    Action<long>? m_onSelectGift;

    public void Initialize(Action<long> onSelectGift)
    {
        m_onSelectGift = onSelectGift;
        m_tabs.SetEvent((_, on) =>
        {
            if (on) Fill();
        });
        m_reuseGrid.Pressed.Add(item => m_onSelectGift?.Invoke(item.DbId));
    }

    /// <summary>Lists the items by type, then by grade and level, best first; equal ones in the order of the inventory.</summary>
    public void InitList()
    {
        m_listItemData = [.. ItemManager.GetElementByType(ItemType_e.LikeGift).OrderBy(item => item.Meta.Equip_type)
            .ThenByDescending(item => item.Grade).ThenByDescending(item => item.Level)];
        for (int i = 0; i < m_listCount.Count; i++) m_listCount[i].Text = $"{Of(i).Count()}";
        Fill();
    }

    void Fill() => m_reuseGrid.Fill(Of(m_tabs.SelectedIndex));

    IEnumerable<Item.Element> Of(int tab) => m_listItemData.Where(item => tab <= 0 || item.Meta.EquipgroupType == EquipGroupType_e.Gift_accessory + tab - 1);
}
