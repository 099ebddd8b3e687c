using Ardo.Data;
using ardo_msg_inventory;
using costume_meta;
using item_meta;

namespace Ardo.Items;

// Costumes, which cover the equipment, and the default clothes under it.
public sealed partial class Equip
{
    readonly Dictionary<EquipType_e, int> m_dicDefaultMetaId = [];
    readonly Dictionary<int, int> m_dicCostumeMetaId = [];
    readonly Dictionary<int, int> m_dicCostumeSet = [];
    readonly Dictionary<EquipType_e, int> m_dicCostumeItemMetaId = [];
    readonly Dictionary<costume_equip_index_e, costume_extraction_info> m_dicCostumeExtraction = [];

    int m_nSystemCostumeMetaId;

    /// <summary>Called when the worn costumes have changed.</summary>
    public delegate void ChangeCostume();

    public event ChangeCostume? changeCostumeCallBack;

    /// <summary>Whether the helmet is hidden.</summary>
    public bool DisableHelmet { get; set; }

    public bool AllDisableCostume { get; set; }

    /// <summary>Extracted abilities from which the player still has to choose one; null if there are none.</summary>
    public costume_extraction_decide_info? CostumeExtractionDecideReserve { get; set; }

    /// <summary>Sets the default clothes of a class; if there are several of a type, the first one counts.</summary>
    public void MakeDefault(int nCharacterMetaId)
    {
        m_dicDefaultMetaId.Clear();
        foreach (int id in MetaTable.Instance.GetCharacterDefaultEquipItems(nCharacterMetaId) ?? [])
        {
            if (MetaTable.Instance.Get<item_data>(id) is not { Equip_type: not EquipType_e.Weapon } item) continue;
            if (!m_dicDefaultMetaId.TryAdd(item.Equip_type, id)) Debug.LogWarning($"[Equip] Duplicated Default Item : {id}");
        }
    }

    public void SetCostume(costume_equip_Info? info)
    {
        ClearCostumeData();
        if (info?.Costume_equips is null) return;
        m_nSystemCostumeMetaId = info.System_costume_meta_id;
        SetCostumes(info.Costume_equips);
    }

    /// <summary>Puts on costumes and counts the worn pieces of each costume set.</summary>
    public void SetCostumes(Dictionary<int, int> costumes)
    {
        m_dicCostumeSet.Clear();
        foreach ((int index, int costume) in costumes)
        {
            m_dicCostumeMetaId[index] = costume;
            if (MetaTable.Instance.Get<costume_data>(costume) is { CostumeSet_meta_id: >= 1 and int set })
                m_dicCostumeSet[set] = GetCostumeSetCount(set) + 1;
        }
        changeCostumeCallBack?.Invoke();
    }

    public void SetSystemCostume(int nCostumeMetaId) => m_nSystemCostumeMetaId = nCostumeMetaId;

    /// <summary>Returns the costume that covers the whole body; 0 if there is none.</summary>
    public int GetSystemCostume() => m_nSystemCostumeMetaId;

    /// <summary>Sets the item that a costume shows in an equipment slot.</summary>
    public void SetCostumeItem(EquipType_e eType, int nItemMetaId)
    {
        if (nItemMetaId != 0) m_dicCostumeItemMetaId[eType] = nItemMetaId;
    }

    public int GetCostume(int nEquipIndex) => m_dicCostumeMetaId.GetValueOrDefault(nEquipIndex);

    public int GetCostumeItem(EquipType_e eType) => m_dicCostumeItemMetaId.GetValueOrDefault(eType);

    public bool ContainCotume(int nCostumeMetaId) => m_dicCostumeMetaId.ContainsValue(nCostumeMetaId);

    public Dictionary<int, int> CloneCostumes() => new(m_dicCostumeMetaId);

    public Dictionary<int, int> CloneCostumeSet() => new(m_dicCostumeSet);

    public int GetCostumeSetCount(int nCostumeSetMetaID) => m_dicCostumeSet.GetValueOrDefault(nCostumeSetMetaID);

    public void ClearCostumeData()
    {
        m_dicCostumeMetaId.Clear();
        m_dicCostumeItemMetaId.Clear();
    }

    /// <summary>Determines the visible item of a slot and its grade: the costume, otherwise the worn equipment, otherwise the default clothes.</summary>
    public void GetPartsItem(EquipType_e eEquipType, ref int nItemMetaId, ref int nGrade)
    {
        switch (MetaTable.Instance.Get<costume_data>(m_nSystemCostumeMetaId)?.Type)
        {
            case costume_type_e.all:
                if (m_dicCostumeItemMetaId.TryGetValue(eEquipType, out int look)) nItemMetaId = look;
                return;
            case costume_type_e.all_not_weapon when eEquipType is EquipType_e.Helmet or EquipType_e.Shoes:
                nItemMetaId = 0;
                return;
        }
        (nItemMetaId, nGrade) = (GetCostumeItem(eEquipType), 1);
        if (nItemMetaId != 0 && !(eEquipType == EquipType_e.Helmet && DisableHelmet)) return;
        if (!IeDicEquipDbIDs.TryGetValue(InventoryManager.GetEquipSlotIndex(eEquipType, 0), out long worn))
            nItemMetaId = m_dicDefaultMetaId.GetValueOrDefault(eEquipType);
        else if (ItemManager.GetElement(worn, out Item.Element element)) (nItemMetaId, nGrade) = (element.MetaId, element.Grade);
    }

    public void SetExtractionData(sn_costume_extraction_list list)
    {
        m_dicCostumeExtraction.Clear();
        foreach (costume_extraction_info info in list.Infos ?? [])
            if (!m_dicCostumeExtraction.TryAdd(info.Slot_idx, info)) Debug.LogError("Duplication CostumeEquip Index");
    }

    public void AddExtractionData(costume_extraction_info info) => m_dicCostumeExtraction[info.Slot_idx] = info;

    public costume_extraction_info? GetCostumeExtractionInfo(costume_equip_index_e eIndex) =>
        m_dicCostumeExtraction.GetValueOrDefault(eIndex);

    public Dictionary<costume_equip_index_e, costume_extraction_info> GetCostumeExtractionData() => new(m_dicCostumeExtraction);
}
