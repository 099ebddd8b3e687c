using ardo_define;
using Ardo.Data;
using Ardo.World;
using item_meta;

namespace Ardo.Items;

/// <summary>What an item does for its owner, line by line, against the one worn in its place.</summary>
public class ItemStatList : TStatList<StatType_e>
{
    readonly OrderedDictionary<StatType_e, int> m_itemStatDataBuffer = [];
    item_data? m_itemMeta;

    public item_data? ItemMeta { set => m_itemMeta = value; }

    /// <summary>It is the one that is worn, so there is nothing to compare it with.</summary>
    public bool bEquipItem { get; set; }

    public int ItemReinforceLevel { get; set; }

    public int ItemTranscend { get; set; }

    /// <summary>Adds what an ability gives at a level of transcendence to a table, which is emptied before.</summary>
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

    /// <summary>The ability whose values are shown.</summary>
    protected virtual int GetAbilityMetaID(item_data? itemMeta, int nReinforceLevel) => itemMeta?.Basic_ability_meta_id ?? 0;

    /// <summary>The values of the item to compare with.</summary>
    protected virtual IDictionary<StatType_e, int> GetDicCompareStat(item_data? itemMeta, int nReinforceLevel, int nTranscend) =>
        SetAbility(null, itemMeta?.Basic_ability_meta_id ?? 0, nTranscend);

    protected override TStatLabel<StatType_e>? CreateStatLabel(StatType_e type)
    {
        if (CopyLabel<ItemStatLabel>() is not { } label) return null;
        (label.StatClassification, label.Value) = (type, m_itemStatDataBuffer.GetValueOrDefault(type));
        return label;
    }

    /// <summary>There are no lines before the first item.</summary>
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
