using ardo_define;
using ardo_msg_define;
using ardo_msg_inventory;
using Ardo.Items;
using item_meta;

namespace Ardo.Data;

/// <summary>What the player's character wears, as the server last told.</summary>
public sealed partial class Equip : IData
{
    const int PLATES = 6;

    equipInfos? m_equipInfo;
    sa_plateslot_optionadd_list m_plateSlotOptionAddList = new();
    Dictionary<int, Dictionary<int, List<item_data>>> m_SkillPlateInfo = [];

    /// <summary>By place: weapons 1 and 2, helmet 3, armour 4, shoes 5, necklace 6, rings 7 and 8, earring 9, bracelet 10. 0 is an empty place.</summary>
    public IReadOnlyDictionary<int, long> ItemDbIds => m_equipInfo?.Item_db_ids ?? [];

    /// <summary>By place: six for each of three pages, from 30 on.</summary>
    public IReadOnlyDictionary<int, long> PlateDbIds => m_equipInfo?.Plate_item_db_ids ?? [];

    public void Release()
    {
        (m_equipInfo, m_plateSlotOptionAddList) = (null, new());
        ReleaseSkillPlateInfo();
        m_nSystemCostumeMetaId = 0;
        ClearCostumeData();
        m_dicCostumeExtraction.Clear();
    }

    public void SetItem(equipInfos info)
    {
        info.Item_db_ids ??= [];
        info.Plate_item_db_ids ??= [];
        m_equipInfo = info;
    }

    public void SetItem(int nSlot, long lItemDbID) => m_equipInfo?.Item_db_ids[nSlot] = lItemDbID;

    /// <summary>The weapons change hands; the answer is what the main hand holds then.</summary>
    public long SwapWeapon()
    {
        (long main, long second) = (GetWeapon(1), GetWeapon(2));
        SetItem(1, second);
        SetItem(2, main);
        return second;
    }

    public long GetWeapon(int index) => ItemDbIds.GetValueOrDefault(index);

    /// <summary>What is worn where a new item of this kind would go.</summary>
    public long GetItem(EquipType_e eType) => ItemDbIds.GetValueOrDefault(InventoryManager.GetChangeableEquipSlot(eType, ItemDbIds));

    public long GetItem(int nIndex) => ItemDbIds.TryGetValue(nIndex, out long id) ? id : PlateDbIds.GetValueOrDefault(nIndex);

    /// <summary>The weapon of this kind in either hand.</summary>
    public long GetItem(WeaponType_e eType)
    {
        if (ItemManager.GetWeaponDataFromDbID(GetWeapon(1)) is not { } main) return 0;
        return main.Weapon_type == eType ? GetWeapon(1) : ItemManager.GetWeaponDataFromDbID(GetWeapon(2))?.Weapon_type == eType ? GetWeapon(2) : 0;
    }

    public List<long> GetAllItem(EquipType_e eType) =>
        [.. InventoryManager.GetListTargetSlotIndex(eType).Where(ItemDbIds.ContainsKey).Select(slot => ItemDbIds[slot])];

    public bool CheckEquipped(long lItemDbId) => InventoryManager.GetTargetEquippedKey(lItemDbId, ItemDbIds) >= 0;

    public int GetEquppiedItemCount() => ItemDbIds.Values.Concat(PlateDbIds.Values).Count(id => id != 0);

    /// <summary>A copy on which a request can be made.</summary>
    public equipInfos GetClones() => new() { Item_db_ids = new(ItemDbIds), Plate_item_db_ids = new(PlateDbIds) };

    /// <summary>The page of plates that works, from 0.</summary>
    public int GetNowPlatePage() => Math.Max(0, m_plateSlotOptionAddList.Pageno - 1);

    public bool IsOpenPage(int nPageNumber) => m_plateSlotOptionAddList.Platepagecount > nPageNumber;

    public void SetPlateSlotOptionList(sa_plateslot_optionadd_list list)
    {
        list.Infos ??= [];
        m_plateSlotOptionAddList = list;
        RankPlates();
    }

    public void AddPlateSlotOptionInfo(plateslot_optionadd_info? info)
    {
        if (info is not null) (m_plateSlotOptionAddList.Infos ??= [])[info.Slot] = info;
    }

    public void SetPlateSlotOptionInfoLock(int nSlotIndex, bool bLock) => m_plateSlotOptionAddList.Infos?.GetValueOrDefault(nSlotIndex)?.Is_lock = bLock;

    public void SetPage(int nPageNo)
    {
        if (m_plateSlotOptionAddList.Pageno == nPageNo) return;
        m_plateSlotOptionAddList.Pageno = nPageNo;
        RankPlates();
    }

    public void SetOpenPageCount(int nPageCount) => m_plateSlotOptionAddList.Platepagecount = nPageCount;

    public plateslot_optionadd_info? GetPlateSlotOptionAddInfo(EquipType_e eType) =>
        m_plateSlotOptionAddList.Infos?.GetValueOrDefault(InventoryManager.GetEquipSlotIndex(eType, GetNowPlatePage()));

    /// <summary>The plate in this place of the present page.</summary>
    public long GetEquipPlate(EquipType_e eType) => PlateDbIds.GetValueOrDefault(InventoryManager.GetEquipSlotIndex(eType, GetNowPlatePage()));

    public int GetPlateCount() => PlateDbIds.Count;

    /// <summary>On whatever page.</summary>
    public bool CheckEquippedPlate(long lItemDbID) => PlateDbIds.Values.Contains(lItemDbID);

    /// <summary>Works out which plates strengthen which skills.</summary>
    public void MakeSkillPlateInfo()
    {
        m_SkillPlateInfo = [];
        foreach ((int slot, long id) in PlateDbIds.OrderBy(plate => plate.Key))
        {
            if (!ItemManager.GetElement(id, out Item.Element plate)) continue;
            if (MetaTable.Instance.Get<abilitypackage_meta.abilitypackage_data>(plate.AbilityMeta.Extra_value) is not { } package) continue;
            int page = (slot - (int)EquipSlot_e.BeginPlate) / PLATES;
            foreach (int skill in new[] { package.Buff_meta_id1, package.Buff_meta_id2, package.S_buff_meta_id }.Where(skill => skill != 0))
            {
                if (!m_SkillPlateInfo.TryGetValue(skill, out Dictionary<int, List<item_data>>? pages)) m_SkillPlateInfo[skill] = pages = [];
                if (!pages.TryGetValue(page, out List<item_data>? plates)) pages[page] = plates = [];
                plates.Add(plate.AbilityMeta);
            }
        }
    }

    public List<item_data> GetSkillPlateInfo(int nSkillMetaID) => [.. m_SkillPlateInfo.GetValueOrDefault(nSkillMetaID)?.GetValueOrDefault(GetNowPlatePage()) ?? []];

    public void ReleaseSkillPlateInfo() => m_SkillPlateInfo.Clear();

    /// <summary>Plates on the present page win over others that are as good.</summary>
    void RankPlates() => InventoryManager.Instance.UpdateEquipBox(PlateDbIds.Values.Where(id => id != 0).Distinct());
}
