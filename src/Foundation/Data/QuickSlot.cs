using ardo_msg_inventory;
using item_meta;

namespace Ardo.Data;

/// <summary>The items and skills that are at hand.</summary>
public sealed class QuickSlot : IData
{
    public const int ITEM_COUNT = 3;

    readonly ItemInfo[] m_Items = new ItemInfo[ITEM_COUNT];
    readonly List<int> m_listSkill = [];
    int m_nSelectedItemIndex;

    public int SelectedItemIndex => m_nSelectedItemIndex;

    public int SkillCount => m_listSkill.Count;

    /// <summary>The last draught for health was drunk: the next one that comes takes its place.</summary>
    public bool RanOut { get; set; }

    /// <summary>The player has laid the draught for health there himself, so no better one takes its place.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>The draught that the game lays there.</summary>
    public int Laid { get; set; }

    public void Release()
    {
        (IsChosen, Laid) = (false, 0);
        Array.Clear(m_Items);
        m_listSkill.Clear();
        RanOut = false;
    }

    public void SetItem(int index, Equip_Item_Info info)
    {
        if (index == 0 && info.Item_meta_id != 0) RanOut = false;
        if (index == 0 && info.Item_meta_id != m_Items[0].MetaId)
            IsChosen = m_Items[0].IsValid && info.Item_meta_id != 0 && info.Item_meta_id != Laid;
        if ((uint)index < ITEM_COUNT)
            m_Items[index] = new(info.Item_meta_id, (int)(MetaTable.Instance.Get<item_data>(info.Item_meta_id)?.Grade ?? 0));
    }

    /// <summary>An empty one for a slot that isn't there.</summary>
    public ItemInfo GetItem(int index) => m_Items.ElementAtOrDefault(index);

    /// <summary>Selects a slot; -1 for the first that holds something.</summary>
    public void SetItemIndex(int index) =>
        m_nSelectedItemIndex = index == -1 ? Math.Max(0, Array.FindIndex(m_Items, item => item.IsValid)) : index;

    public void SetSkill(int id)
    {
        if (!IsRegistSkill(id)) m_listSkill.Add(id);
    }

    public void RemoveSkill(int id) => m_listSkill.Remove(id);

    public bool IsRegistSkill(int id) => m_listSkill.Contains(id);

    public int GetSkillByIndex(int index) => m_listSkill.ElementAtOrDefault(index);

    /// <summary>What lies in a slot.</summary>
    public readonly record struct ItemInfo(int MetaId, int Grade)
    {
        public bool IsValid => MetaId != 0;
    }
}
