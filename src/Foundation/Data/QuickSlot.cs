using ardo_msg_inventory;
using item_meta;

namespace Ardo.Data;

/// <summary>The items and skills in the player's quick slots.</summary>
public sealed class QuickSlot : IData
{
    public const int ITEM_COUNT = 3;

    readonly ItemInfo[] m_Items = new ItemInfo[ITEM_COUNT];
    readonly List<int> m_listSkill = [];
    int m_nSelectedItemIndex;

    public int SelectedItemIndex => m_nSelectedItemIndex;

    public int SkillCount => m_listSkill.Count;

    /// <summary>Whether the health potions in the slot have run out. The next health potion that the player finds then fills the slot.</summary>
    public bool RanOut { get; set; }

    /// <summary>Whether the player has put the health potion into the slot. The client then doesn't replace it with a better one.</summary>
    public bool IsPlayerChoice { get; private set; }

    /// <summary>The item id of the health potion that the client has put into the slot by itself.</summary>
    public int AutoPotionId { get; set; }

    public void Release()
    {
        (IsPlayerChoice, AutoPotionId) = (false, 0);
        Array.Clear(m_Items);
        m_listSkill.Clear();
        RanOut = false;
    }

    public void SetItem(int index, Equip_Item_Info info)
    {
        if (index == 0 && info.Item_meta_id != 0) RanOut = false;
        if (index == 0 && info.Item_meta_id != m_Items[0].MetaId)
            IsPlayerChoice = m_Items[0].IsValid && info.Item_meta_id != 0 && info.Item_meta_id != AutoPotionId;
        if ((uint)index < ITEM_COUNT)
            m_Items[index] = new(info.Item_meta_id, (int)(MetaTable.Instance.Get<item_data>(info.Item_meta_id)?.Grade ?? 0));
    }

    /// <summary>Returns the item in a slot; an empty entry for an index out of range.</summary>
    public ItemInfo GetItem(int index) => m_Items.ElementAtOrDefault(index);

    /// <summary>Selects a slot; -1 selects the first that isn't empty.</summary>
    public void SetItemIndex(int index) =>
        m_nSelectedItemIndex = index == -1 ? Math.Max(0, Array.FindIndex(m_Items, item => item.IsValid)) : index;

    public void SetSkill(int id)
    {
        if (!IsRegistSkill(id)) m_listSkill.Add(id);
    }

    public void RemoveSkill(int id) => m_listSkill.Remove(id);

    public bool IsRegistSkill(int id) => m_listSkill.Contains(id);

    public int GetSkillByIndex(int index) => m_listSkill.ElementAtOrDefault(index);

    /// <summary>An item in a quick slot; MetaId 0 for an empty slot.</summary>
    public readonly record struct ItemInfo(int MetaId, int Grade)
    {
        public bool IsValid => MetaId != 0;
    }
}
