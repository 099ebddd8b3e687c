using Ardo.Data;
using ardo_define;
using ardo_msg_define;
using ardo_msg_inventory;
using Ardo.Wire;
using changejob_meta;
using item_meta;

namespace Ardo.Items;

/// <summary>The worn equipment of the player's character, as last sent by the server.</summary>
public sealed partial class Equip : IData
{
    /// <summary>The slots of a plate page.</summary>
    public static readonly IReadOnlyList<EquipType_e> ListPlateEquipPosition =
    [
        EquipType_e.PlateSlot1, EquipType_e.PlateSlot2, EquipType_e.PlateSlot3,
        EquipType_e.PlateSlot4, EquipType_e.PlateSlot5, EquipType_e.PlateSlot6,
    ];

    equipInfos? equipInfo;
    sa_plateslot_optionadd_list m_plateSlotOptionAddList = new();
    Dictionary<int, Dictionary<int, List<item_data>>> m_SkillPlateInfo = [];

    /// <summary>
    /// Ids of the worn items by slot: weapons 1 and 2, helmet 3, armour 4, shoes 5, necklace 6, rings 7 and 8, earring 9, bracelet 10. 0 is an empty slot.
    /// </summary>
    public IReadOnlyDictionary<int, long> IeDicEquipDbIDs => equipInfo?.Item_db_ids ?? [];

    /// <summary>Ids of the plates by slot: six slots for each of three pages, from 30 on.</summary>
    public IReadOnlyDictionary<int, long> GetAllPlate() => equipInfo?.Plate_item_db_ids ?? [];

    public void Release()
    {
        (equipInfo, m_plateSlotOptionAddList) = (null, new());
        ReleaseSkillPlateInfo();
        m_nSystemCostumeMetaId = 0;
        ClearCostumeData();
        m_dicCostumeExtraction.Clear();
    }

    public void SetItem(equipInfos info)
    {
        info.Item_db_ids ??= [];
        info.Plate_item_db_ids ??= [];
        equipInfo = info;
    }

    public void SetItem(int nSlot, long lItemDbID) => equipInfo?.Item_db_ids[nSlot] = lItemDbID;

    public void SetItem(IReadOnlyDictionary<int, long> items)
    {
        foreach ((int slot, long id) in items) SetItem(slot, id);
    }

    /// <summary>Swaps main and secondary weapon and returns the id of the new main weapon.</summary>
    public long SwapWeapon()
    {
        (long main, long second) = (GetWeapon(1), GetWeapon(2));
        SetItem(1, second);
        SetItem(2, main);
        return second;
    }

    public long GetWeapon(int index) => IeDicEquipDbIDs.GetValueOrDefault(index);

    /// <summary>Returns the worn item in the slot that a new item of this type would take.</summary>
    public long GetItem(EquipType_e eType) =>
        IeDicEquipDbIDs.GetValueOrDefault(InventoryManager.GetChangeableEquipSlot(eType, IeDicEquipDbIDs));

    public long GetItem(int nIndex) => IeDicEquipDbIDs.TryGetValue(nIndex, out long id) ? id : GetAllPlate().GetValueOrDefault(nIndex);

    /// <summary>Returns the worn weapon of this type; 0 if there is none.</summary>
    public long GetItem(WeaponType_e eType)
    {
        if (ItemManager.GetWeaponDataFromDbID(GetWeapon(1)) is not { } main) return 0;
        if (main.Weapon_type == eType) return GetWeapon(1);
        return ItemManager.GetWeaponDataFromDbID(GetWeapon(2))?.Weapon_type == eType ? GetWeapon(2) : 0;
    }

    public List<long> GetAllItem(EquipType_e eType) =>
        [.. InventoryManager.GetListTargetSlotIndex(eType).Where(IeDicEquipDbIDs.ContainsKey).Select(slot => IeDicEquipDbIDs[slot])];

    public bool CheckEquipped(long lItemDbId) => InventoryManager.GetTargetEquippedKey(lItemDbId, IeDicEquipDbIDs) >= 0;

    /// <summary>Returns the number of worn items; a plate on several pages counts once.</summary>
    public int GetEquppiedItemCount() => IeDicEquipDbIDs.Values.Concat(GetAllPlate().Values).Where(id => id != 0).Distinct().Count();

    /// <summary>Returns a copy that can be changed for a request.</summary>
    public equipInfos GetClones() => new() { Item_db_ids = new(IeDicEquipDbIDs), Plate_item_db_ids = new(GetAllPlate()) };

    /// <summary>Returns the index of the active plate page, from 0.</summary>
    public int GetNowPlatePage() => Math.Max(0, m_plateSlotOptionAddList.Pageno - 1);

    /// <summary>Whether the player has unlocked this plate page.</summary>
    public bool IsOpenPage(int nPageNumber) => m_plateSlotOptionAddList.Platepagecount > nPageNumber;

    public void SetPlateSlotOptionList(sa_plateslot_optionadd_list list)
    {
        list.Infos ??= [];
        m_plateSlotOptionAddList = list;
        InventoryManager.Instance.ChangePlatePageNo();
    }

    public void AddPlateSlotOptionInfo(plateslot_optionadd_info? info)
    {
        if (info is not null) (m_plateSlotOptionAddList.Infos ??= [])[info.Slot] = info;
    }

    public void SetPlateSlotOptionInfoLock(int nSlotIndex, bool bLock) =>
        m_plateSlotOptionAddList.Infos?.GetValueOrDefault(nSlotIndex)?.Is_lock = bLock;

    /// <summary>Selects a plate page. Does nothing before the server has sent the slots.</summary>
    public void SetPage(int nPageNo)
    {
        if (m_plateSlotOptionAddList.Infos is null || m_plateSlotOptionAddList.Pageno == nPageNo) return;
        m_plateSlotOptionAddList.Pageno = nPageNo;
        InventoryManager.Instance.ChangePlatePageNo();
    }

    /// <summary>Sets how many plate pages are unlocked. Does nothing before the server has sent the slots.</summary>
    public void SetOpenPageCount(int nPageCount)
    {
        if (m_plateSlotOptionAddList.Infos is not null) m_plateSlotOptionAddList.Platepagecount = nPageCount;
    }

    public plateslot_optionadd_info? GetPlateSlotOptionAddInfo(EquipType_e eType) =>
        m_plateSlotOptionAddList.Infos?.GetValueOrDefault(InventoryManager.GetEquipSlotIndex(eType, GetNowPlatePage()));

    /// <summary>Returns the plate in a slot of the active page.</summary>
    public long GetEquipPlate(EquipType_e eType) =>
        GetAllPlate().GetValueOrDefault(InventoryManager.GetEquipSlotIndex(eType, GetNowPlatePage()));

    public int GetPlateCount() => GetAllPlate().Count;

    /// <summary>Whether the plate is on any page.</summary>
    public bool CheckEquippedPlate(long lItemDbID) => GetAllPlate().Values.Contains(lItemDbID);

    /// <summary>Determines which plates affect which skills.</summary>
    public void MakeSkillPlateInfo() => m_SkillPlateInfo = InventoryManager.MakeSkillPlateInfo(GetAllPlate());

    /// <summary>Returns the plates of the active page that affect a skill.</summary>
    public List<item_data> GetSkillPlateInfo(int nSkillMetaID) =>
        [.. m_SkillPlateInfo.GetValueOrDefault(GetNoramlSkillMetaid(nSkillMetaID))?.GetValueOrDefault(GetNowPlatePage()) ?? []];

    public void ReleaseSkillPlateInfo() => m_SkillPlateInfo.Clear();

    /// <summary>
    /// Returns the original skill that a class change has replaced by this one, because plates refer to original skills. Other skills are returned unchanged.
    /// </summary>
    static int GetNoramlSkillMetaid(int nSkillMetaID)
    {
        changejob_data? job = MetaTable.Instance.Get<changejob_data>(DataManager.Instance.Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0);
        int place = job?.ExSkillList?.FindIndex(skill => skill.Exskill_meta_id == nSkillMetaID) ?? -1;
        return job?.NormalSkillList?.ElementAtOrDefault(place) is > 0 and int normal ? normal : nSkillMetaID;
    }
}
