using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using ardo_msg_inventory;
using costumeCollection_meta;
using costume_meta;

namespace Ardo.Items;

// The player's costumes: how many of each there are, which ones are worn, and their collections.
public sealed partial class InventoryManager
{
    static readonly int[] s_body = [(int)costume_equip_index_e.COSTUME_HELMET_INDEX, (int)costume_equip_index_e.COSTUME_ARMOUR_INDEX,
        (int)costume_equip_index_e.COSTUME_SHOES_INDEX];
    static readonly int[] s_weapons = [(int)costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1, (int)costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2];

    readonly List<collection_info> m_listCollectionInfo = [];

    /// <summary>The equipment slots that a costume can cover, in search order.</summary>
    public static IReadOnlyList<item_meta.EquipType_e> COSTUME_TYPES => CostumeLookups.COSTUME_TYPES;

    /// <summary>Whether costumes can be won in a lottery and dismantled on this server; otherwise they are only sold.</summary>
    public bool CostumeGachaFlag { get; set; } = true;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    /// <summary>Sets all costumes of the player, as sent by the server.</summary>
    public void SetCostumeList(IReadOnlyDictionary<int, int> listCostumeMetaId, bool costumecachaflag)
    {
        Bag.ClearCostumeList();
        foreach ((int costume, int count) in listCostumeMetaId) Bag.AddCostumeMetaId(costume, count);
        CostumeGachaFlag = costumecachaflag;
        UIManager.Instance?.Refresh(eUI_TYPE.Costume);
    }

    /// <summary>Removes dismantled costumes.</summary>
    public void RemoveCostumeList(IReadOnlyDictionary<int, int> listCostumeMetaId)
    {
        foreach ((int costume, int count) in listCostumeMetaId)
        {
            Bag.RemoveCostumeMetaId(costume, count);
            if (GetCostumeCount(costume) == 0) BadgeManager.Instance.RemoveBadge(BadgeOf(costume), costume);
        }
        MessageSender.Instance.StoreUpdateProduct(0);
        UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Renewal);
    }

    /// <summary>Adds a new costume, which has a badge until it is worn or looked at.</summary>
    public void AddCostume(int nCostumeMetaId)
    {
        Bag.AddCostumeMetaId(nCostumeMetaId, 1);
        BadgeManager.Instance.AddBadgeData(BadgeOf(nCostumeMetaId), nCostumeMetaId);
    }

    public int GetCostumeCount(int nCostumeMetaId) => Bag.GetCostumeCount(nCostumeMetaId);

    /// <summary>Applies the worn costumes of the player's character.</summary>
    public void SetEquippedCostume(costume_equip_Info? costumeInfo)
    {
        Equip worn = Worn;
        worn.DisableHelmet = costumeInfo?.Disabled_helmet == true;
        worn.AllDisableCostume = costumeInfo?.Disabled_all_costume == true;
        worn.SetCostume(costumeInfo);
        ApplyCostumeItems(costumeInfo?.Costume_equips ?? []);
        RefreshCostumeData();
        foreach (int costume in worn.CloneCostumes().Values) BadgeManager.Instance.RemoveBadge(BadgeOf(costume), costume);
    }

    /// <summary>Determines the visible items from the worn costumes.</summary>
    public static void ApplyCostumeItems(IReadOnlyDictionary<int, int> dicCostumeMetaId)
    {
        Equip worn = Worn;
        costume_type_e whole = 0;
        if (MetaTable.Instance.Get<costume_data>(worn.GetSystemCostume()) is { } system)
        {
            foreach (item_meta.EquipType_e place in COSTUME_TYPES) worn.SetCostumeItem(place, CostumeLookups.GetCostumeItemMetaId(system, place));
            whole = system.Type;
        }
        if (whole == costume_type_e.all) return;
        foreach ((int index, int costume) in dicCostumeMetaId)
        {
            if (whole == costume_type_e.all_not_weapon && s_body.Contains(index)) continue;
            item_meta.EquipType_e place = CostumeLookups.GetCostumeEquipPosition((costume_equip_index_e)index);
            if (MetaTable.Instance.Get<costume_data>(costume) is { } row) worn.SetCostumeItem(place, CostumeLookups.GetCostumeItemMetaId(row, place));
            else Debug.Log($"[item] invalid costume : {index} / {costume}");
        }
    }

    public static void RefreshCostumeData()
    {
        foreach (eUI_TYPE window in (ReadOnlySpan<eUI_TYPE>)[eUI_TYPE.Costume, eUI_TYPE.Inventory, eUI_TYPE.ItemDetail_Renewal])
            UIManager.Instance?.Refresh(window);
    }

    /// <summary>Requests to put on costumes. Worn costumes that can't be combined with the new ones are taken off.</summary>
    public static void EquipCostume(IEnumerable<int> listCostumeMetaId)
    {
        costume_equip_Info wish = MakeCostumeInfo();
        foreach (int costume in listCostumeMetaId)
        {
            if (MetaTable.Instance.Get<costume_data>(costume) is not { } row) continue;
            foreach (int slot in MakeReleaseCostumeIndexList(row, wish.Costume_equips)) wish.Costume_equips.Remove(slot);
            wish.Costume_equips[(int)CostumeLookups.GetCostumeTypeFromCostumeMeta(row)] = costume;
        }
        NetworkManager.Instance?.cq_costume_equip(wish);
    }

    public static void UnequipCostume(int nCostumeMetaId)
    {
        if (MetaTable.Instance.Get<costume_data>(nCostumeMetaId) is not { } row) return;
        costume_equip_Info wish = MakeCostumeInfo();
        wish.Costume_equips.Remove((int)CostumeLookups.GetCostumeTypeFromCostumeMeta(row));
        NetworkManager.Instance?.cq_costume_equip(wish);
    }

    /// <summary>Sends the worn costumes and the hidden parts to the server.</summary>
    public static void RefreshCostume() => NetworkManager.Instance?.cq_costume_equip(MakeCostumeInfo());

    public static costume_equip_Info MakeCostumeInfo() => new()
    {
        System_costume_meta_id = Worn.GetSystemCostume(), Costume_equips = Worn.CloneCostumes(),
        Disabled_helmet = Worn.DisableHelmet, Disabled_all_costume = Worn.AllDisableCostume,
    };

    /// <summary>
    /// Returns the slots that must be emptied before a costume is put on: its own slot, the slots that it covers, and the slots of a worn costume that covers
    /// its slot.
    /// </summary>
    public static List<int> MakeReleaseCostumeIndexList(costume_data? costumeMeta, IReadOnlyDictionary<int, int> dicCostumes)
    {
        if (costumeMeta is null) return [];
        int own = (int)CostumeLookups.GetCostumeTypeFromCostumeMeta(costumeMeta);
        IEnumerable<int> slots = costumeMeta.Type switch
        {
            costume_type_e.all_not_weapon => s_body,
            costume_type_e.all => [.. s_body, .. s_weapons],
            costume_type_e.part => dicCostumes.Where(worn => Covers(MetaTable.Instance.Get<costume_data>(worn.Value)?.Type ?? 0, own)).Select(worn => worn.Key),
            _ => [],
        };
        return [.. slots.Prepend(own).Where(dicCostumes.ContainsKey).Distinct()];
    }

    public void SetCollectionInfo(IEnumerable<collection_info> list)
    {
        m_listCollectionInfo.Clear();
        AddCollectionInfo(list);
    }

    /// <summary>Adds costume collections; known ones are replaced by their new data.</summary>
    public void AddCollectionInfo(IEnumerable<collection_info> list)
    {
        foreach (collection_info info in list)
        {
            int known = m_listCollectionInfo.FindIndex(other => other.Collection_meta_id == info.Collection_meta_id);
            if (known < 0) m_listCollectionInfo.Add(info);
            else m_listCollectionInfo[known] = info;
            CheckCostumeCollectionBadge(info);
        }
    }

    public collection_info? GetCollectionInfo(int nCollectionMetaId) => m_listCollectionInfo.Find(info => info.Collection_meta_id == nCollectionMetaId);

    public int GetCompleteCount() => m_listCollectionInfo.Count(info => info.Is_complete);

    /// <summary>Returns the collections of these grades whose reward was taken. They increase the player's stats.</summary>
    public List<int> GetListCompleteCollectionMetaId(params IReadOnlyCollection<collectionGrade_e> listgrade) =>
    [
        .. m_listCollectionInfo.Where(info => info.Is_recv_reward
                && MetaTable.Instance.Get<costumeCollection_data>(info.Collection_meta_id) is { } row && listgrade.Contains(row.CollectionGrade))
            .Select(info => info.Collection_meta_id),
    ];

    static void CheckCostumeCollectionBadge(collection_info info)
    {
        if (!info.Is_complete || MetaTable.Instance.Get<costumeCollection_data>(info.Collection_meta_id) is not { } row) return;
        eBadgeType tab = row.CollectionGrade == collectionGrade_e.normal ? eBadgeType.CostumeCollectionNormalTab : eBadgeType.CostumeCollectionLuxuryTab;
        BadgeManager.Instance.RemoveBadge(tab, info.Collection_meta_id);
        if (!info.Is_recv_reward) BadgeManager.Instance.AddBadgeData(tab, info.Collection_meta_id);
    }

    static bool Covers(costume_type_e type, int slot) => type switch
    {
        costume_type_e.all => s_body.Contains(slot) || s_weapons.Contains(slot),
        costume_type_e.all_not_weapon => s_body.Contains(slot),
        _ => false,
    };

    static eBadgeType BadgeOf(int costume) =>
        CostumeLookups.GetCostumeClosetBadgeType(CostumeLookups.GetCostumeTypeFromCostumeMeta(MetaTable.Instance.Get<costume_data>(costume)));
}
