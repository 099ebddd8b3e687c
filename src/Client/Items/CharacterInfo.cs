using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using item_meta;
using weapon_meta;

namespace Ardo.Items;

/// <summary>Data of the character that the player is viewing, which may belong to another player.</summary>
public sealed class CharacterInfo : IData
{
    const int STATS = 210;

    readonly Dictionary<long, Item.Element> m_dicOthderItem = [];
    readonly int[] m_Stats = new int[STATS];

    CharacterInfo2? m_OtherInfo;
    pc_records? m_record;
    growth_point? m_growth;
    int m_nCostumeCount;
    List<SimplePcInfo> m_listSimplePCInfo = [];

    public CharacterInfo2? OtherInfo => m_OtherInfo;

    public pc_records? Record => m_record;

    public growth_point? Growth => m_growth;

    public int CostumeCount => m_nCostumeCount;

    /// <summary>Progress towards the next level, from 0 to 1.</summary>
    public float OtherGetExp { get; set; }

    public void Release()
    {
        m_OtherInfo = null;
        m_dicOthderItem.Clear();
        Array.Clear(m_Stats);
    }

    public void Set(CharacterInfo2 infoData, int nCostumeCount, growth_point? growthPoint)
    {
        (m_OtherInfo, m_growth) = (infoData, growthPoint);
        Dictionary<SyncVar, int> stats = BitMask.BitMaskOptimized(infoData.Sync_var_size, infoData.Sync_var_mask, infoData.Sync_var_values);
        foreach ((SyncVar stat, int value) in stats) SetStat(stat, value);
        OtherGetExp = MetaFunc.CalculateExpRate(GetCharUnitLevel(), GetData64(SyncVar.PC_EXP1));
        m_dicOthderItem.Clear();
        AddItems((infoData.Items ?? []).DistinctBy(info => info.Item_db_id));
        m_nCostumeCount = nCostumeCount;
    }

    /// <summary>Adds items of the viewed character; known ones are replaced by their current state.</summary>
    public void AddItems(IEnumerable<ItemInfo> items)
    {
        foreach (ItemInfo info in items)
            if (Item.Factory.Create(info, out Item.Element element)) m_dicOthderItem[element.DbId] = element;
    }

    public void SetStat(SyncVar eStatType, int nValue)
    {
        if (IsKnown(eStatType)) m_Stats[(int)eStatType] = nValue;
    }

    public int GetStat(SyncVar eStatType) => IsKnown(eStatType) ? m_Stats[(int)eStatType] : 0;

    /// <summary>Returns a 64-bit value that is stored in two consecutive stats, the high half first.</summary>
    public long GetData64(SyncVar eStatType) =>
        IsKnown(eStatType) && IsKnown(eStatType + 1) ? ((long)GetStat(eStatType) << 32) | (uint)GetStat(eStatType + 1) : 0;

    // The next two methods return the same values as GetStat and GetData64, under the names that the data of a unit uses.
    public int GetSyncVarData(SyncVar type) => GetStat(type);

    public long GetSyncVarData64(SyncVar type) => GetData64(type);

    public long GetOtherDbId() => GetData64(SyncVar.PC_DB_ID1);

    /// <summary>Whether the player is viewing their own character.</summary>
    public bool IsMine => DataManager.Instance.Access<Data.Account>().CharacterDbID == GetOtherDbId();

    /// <summary>The sex of the viewed character, which decides about the pictures of its clothes; 0 if no character is viewed.</summary>
    public sex_e Sex
    {
        get
        {
            MetaFunc.GetClass(GetStat(SyncVar.UNIT_META_ID), out _, out sex_e sex);
            return sex;
        }
    }

    public int GetCharUnitLevel() => GetStat(SyncVar.UNIT_LEVEL);

    public string GetCharUnitName() => m_OtherInfo?.Name ?? "";

    public string GetIntroduce() => m_OtherInfo?.Profile_introduce ?? "";

    public void SetRank(pc_records? record) => m_record = record;

    public bool GetItem(long lItemDbID, out Item.Element itemElement) => m_dicOthderItem.TryGetValue(lItemDbID, out itemElement);

    /// <summary>Returns the id of the item in an equipment slot; 0 if the slot is empty.</summary>
    public long GetOtherEquipItemDbId(int nIndex) => m_OtherInfo?.Equipinfo2?.Item_db_ids?.GetValueOrDefault(nIndex) ?? 0;

    /// <summary>Returns the id of the worn weapon of this type; 0 if there is none.</summary>
    public long GetWeaponDbIDFromWeaponType(WeaponType_e eWeaponType) =>
        InventoryManager.GetListTargetSlotIndex(EquipType_e.Weapon).Select(GetOtherEquipItemDbId).FirstOrDefault(
        id => GetItem(id, out Item.Element item) && MetaTable.Instance.Get<weapon_data>(item.Meta.Extra_value)?.Weapon_type == eWeaponType);

    /// <summary>Stores the players that the selection window lists.</summary>
    public void SetSimpleInfo(IEnumerable<SimplePcInfo> listSimplePCInfo) => m_listSimplePCInfo = [.. listSimplePCInfo];

    public int GetSimpleInfoCount() => m_listSimplePCInfo.Count;

    public SimplePcInfo? GetSimpleInfo(int nIndex) => m_listSimplePCInfo.ElementAtOrDefault(nIndex);

    public IEnumerable<SimplePcInfo> GetSimplePCInfoIter() => m_listSimplePCInfo;

    public void ClearSimpleInfo() => m_listSimplePCInfo = [];

    static bool IsKnown(SyncVar stat) => (uint)stat < STATS;
}
