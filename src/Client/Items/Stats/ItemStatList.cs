using ardo_define;
using Ardo.Data;
using Ardo.World;
using item_meta;

namespace Ardo.Items;

/// <summary>Lists the stats of an item, compared with the worn item in the same slot.</summary>
public class ItemStatList : TStatList<StatType_e>
{
    readonly OrderedDictionary<StatType_e, int> m_itemStatDataBuffer = [];
    item_data? m_itemMeta;

    public item_data? ItemMeta { set => m_itemMeta = value; }

    /// <summary>Whether the item itself is worn, so that there is nothing to compare it with.</summary>
    public bool bEquipItem { get; set; }

    public int ItemReinforceLevel { get; set; }

    public int ItemTranscend { get; set; }

    /// <summary>Fills a dictionary with the stats of an ability at a transcendence level. Creates the dictionary if it is null.</summary>
    public static IDictionary<StatType_e, int> SetAbility(IDictionary<StatType_e, int>? stats, int abilityMetaId, int transcend)
    {
        stats ??= new OrderedDictionary<StatType_e, int>();
        stats.Clear();
        float factor = (ItemManager.Instance.TranscendAbility * transcend) + 1;
        foreach ((StatType_e type, int value) in Stat.GetDicStatValue(abilityMetaId)) stats[type] = (int)MathF.Round(factor * value);
        return stats;
    }

    public override void RecollectClassifications()
    {
        if (m_itemMeta is null) return;
        SetAbility(m_itemStatDataBuffer, GetAbilityMetaID(m_itemMeta, ItemReinforceLevel), ItemTranscend);
        m_classifications = [.. m_itemStatDataBuffer.Keys];
    }

    public override void Refresh()
    {
        RecollectClassifications();
        GenLabels();
        if (UnitManager.Instance?.IsSameJob(m_itemMeta) != true) return;
        bool compares = !bEquipItem && m_itemMeta!.Item_type is ItemType_e.EquipNormal or ItemType_e.EquipCostume;
        IDictionary<StatType_e, int> worn = Worn() is { } item
            ? GetDicCompareStat(item.AbilityMeta, item.ReinforceLevel, item.Transcend) : GetDicCompareStat(null, -1, 0);
        foreach (ItemStatLabel label in Labels.Cast<ItemStatLabel>())
        {
            label.Compare = compares;
            label.CompareValue = worn.TryGetValue(label.StatClassification, out int value) ? value : 0;
            label.Refresh();
        }
    }

    /// <summary>Returns the ability whose stats are listed.</summary>
    protected virtual int GetAbilityMetaID(item_data? itemMeta, int nReinforceLevel) => itemMeta?.Basic_ability_meta_id ?? 0;

    /// <summary>Returns the stats of the item to compare with.</summary>
    protected virtual IDictionary<StatType_e, int> GetDicCompareStat(item_data? itemMeta, int nReinforceLevel, int nTranscend) =>
        SetAbility(null, itemMeta?.Basic_ability_meta_id ?? 0, nTranscend);

    protected override TStatLabel<StatType_e>? CreateStatLabel(StatType_e type)
    {
        if (CopyLabel<ItemStatLabel>() is not { } label) return null;
        (label.StatClassification, label.Value) = (type, m_itemStatDataBuffer.GetValueOrDefault(type));
        return label;
    }

    /// <summary>Replaces the base method, which would create the lines before an item is set.</summary>
    protected override void OnCreated()
    {
    }

    Item.Element? Worn()
    {
        if (bEquipItem || m_itemMeta is null) return null;
        Equip equip = DataManager.Instance.Access<Equip>();
        long id = ItemManager.GetWeaponMeta(m_itemMeta) is { } weapon
            ? equip.GetItem(weapon.Weapon_type) : equip.GetItem(m_itemMeta.Equip_type);
        return ItemManager.GetElement(id, out Item.Element worn) ? worn : null;
    }
}
