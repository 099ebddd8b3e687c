/*
 * Keeps a snapshot of one character that is looked at, apart from a separate list of players to
 * choose from. Set replaces the snapshot as a whole: it decodes the stats, derives the experience
 * rate from them and rebuilds the items by database id. The getters read that state and answer 0,
 * an empty string or null where nothing is known. SetRank and SetSimpleInfo bring in their data
 * independently of Set.
 */
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using Ardo.Items;
using Ardo.Wire;
using item_meta;
using weapon_meta;

namespace Ardo.Data;

/// <summary>The character that the player looks at.</summary>
public sealed class CharacterInfo : IData
{
    readonly Dictionary<long, Item.Element> m_dicOthderItem = [];

    Dictionary<SyncVar, int> m_Stats = [];
    List<SimplePcInfo> m_listSimplePCInfo = [];

    public CharacterInfo2? OtherInfo { get; private set; }

    public pc_records? Record { get; private set; }

    public growth_point? Growth { get; private set; }

    public int CostumeCount { get; private set; }

    /// <summary>How much of its level it has reached.</summary>
    public float OtherGetExp { get; set; }

    public void Release()
    {
        OtherInfo = null;
        m_dicOthderItem.Clear();
        m_Stats = [];
    }

    public void Set(CharacterInfo2 infoData, int nCostumeCount, growth_point? growthPoint)
    {
        (OtherInfo, CostumeCount, Growth) = (infoData, nCostumeCount, growthPoint);
        // Has to come before the experience rate, because the level and the experience are read
        // from these stats.
        m_Stats = SyncVars.Decode(infoData.Sync_var_size, infoData.Sync_var_mask, infoData.Sync_var_values);
        OtherGetExp = MetaFunc.CalculateExpRate(GetCharUnitLevel(), GetData64(SyncVar.PC_EXP1));
        m_dicOthderItem.Clear();
        // The first of several entries with the same id wins, and an item that the factory can't
        // create is left out.
        foreach (ItemInfo info in infoData.Items ?? [])
            if (!m_dicOthderItem.ContainsKey(info.Item_db_id) && Item.Factory.Create(info, out Item.Element element)) m_dicOthderItem.Add(element.DbId, element);
    }

    public int GetStat(SyncVar eStatType) => m_Stats.GetValueOrDefault(eStatType);

    /// <summary>A value that takes two places, the high half first.</summary>
    public long GetData64(SyncVar eStatType) => ((long)GetStat(eStatType) << 32) | (uint)GetStat(eStatType + 1);

    /// <summary>
    /// The second half is cast to uint so that its sign can't spill into the high half: 1 and 5
    /// give 4294967301.
    /// </summary>
    public long GetOtherDbId() => GetData64(SyncVar.PC_DB_ID1);

    public int GetCharUnitLevel() => GetStat(SyncVar.UNIT_LEVEL);

    public string GetCharUnitName() => OtherInfo?.Name ?? "";

    public string GetIntroduce() => OtherInfo?.Profile_introduce ?? "";

    public void SetRank(pc_records? record) => Record = record;

    /// <summary>
    /// On false the element is an empty record whose Meta is null, so check the answer first.
    /// </summary>
    public bool GetItem(long lItemDbID, out Item.Element itemElement) => m_dicOthderItem.TryGetValue(lItemDbID, out itemElement);

    /// <summary>What it wears in a place; 0 for nothing.</summary>
    public long GetOtherEquipItemDbId(int nIndex) => OtherInfo?.Equipinfo2?.Item_db_ids?.GetValueOrDefault(nIndex) ?? 0;

    /// <summary>Its weapon of this kind; 0 for none.</summary>
    public long GetWeaponDbIDFromWeaponType(WeaponType_e eWeaponType) => InventoryManager.GetListTargetSlotIndex(EquipType_e.Weapon).Select(GetOtherEquipItemDbId).FirstOrDefault(
        id => GetItem(id, out Item.Element item) && MetaTable.Instance.Get<weapon_data>(item.Meta.Extra_value)?.Weapon_type == eWeaponType);

    /// <summary>The players among whom the player chooses one.</summary>
    public void SetSimpleInfo(IEnumerable<SimplePcInfo> listSimplePCInfo) => m_listSimplePCInfo = [.. listSimplePCInfo];

    public int GetSimpleInfoCount() => m_listSimplePCInfo.Count;

    /// <summary>
    /// Null for an index outside the list, negative ones included.
    /// </summary>
    public SimplePcInfo? GetSimpleInfo(int nIndex) => m_listSimplePCInfo.ElementAtOrDefault(nIndex);

    public IEnumerable<SimplePcInfo> GetSimplePCInfoIter() => m_listSimplePCInfo;

    /// <summary>
    /// Puts a new list in place instead of emptying the old one, so a loop over GetSimplePCInfoIter
    /// that is still running isn't disturbed.
    /// </summary>
    public void ClearSimpleInfo() => m_listSimplePCInfo = [];
}
