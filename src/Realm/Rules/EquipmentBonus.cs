/*
 * Adds the stats of worn items to a character's bonuses. AddTo finds the items, and WornWeapons
 * picks those that count, with the Power that Alone works out for one item in a separate
 * StatBonuses. Add then writes each picked item into the shared bonuses and calls itself for a
 * linked item.
 */
using Ardo.Wire;
using item_meta;
using reinforce_meta;

namespace Ardo.Realm.Rules;

/// <summary>Stat bonuses of the worn equipment, with its upgrades and socket items.</summary>
sealed class EquipmentBonus : IStatBonus
{
    /// <summary>Percentage that each transcendence level adds to an item's own stats. The client gets this value, too, to display items.</summary>
    public const double TranscendPercent = 5;

    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        List<Item> worn = [.. character.Equips.Values.Select(character.Items.Find).OfType<Item>()];
        foreach (Item item in WornWeapons.ThatCount(worn, item => data.Find<item_data>(item.MetaId)?.Equip_type == EquipType_e.Weapon,
            item => Alone(item, character, data).Power))
            Add(statBonuses, item, character, data);
    }

    static StatBonuses Alone(Item item, Character character, GameData data)
    {
        StatBonuses statBonuses = new(data);
        Add(statBonuses, item, character, data);
        return statBonuses;
    }

    static void Add(StatBonuses statBonuses, Item item, Character character, GameData data)
    {
        if (data.Find<item_data>(item.MetaId) is not { } row)
            return;
        // Only these basic stats grow with transcendence: level 3 gives a factor of 1 + 3 * 5 /
        // 100 = 1.15.
        statBonuses.Add(row.Basic_ability_meta_id, 1 + (item.Transcend * TranscendPercent / 100));
        statBonuses.Add(data.Find<reinforce_data>(row.Reinforce_meta_id)?.Levelinfos?.ElementAtOrDefault(item.ReinforceLevel)?.Ability_meta_id ?? 0);
        foreach (ItemOption option in item.Options)
            statBonuses.Add(option.Type, option.Value, option.Power);
        // A socket item's own link isn't followed, so the recursion ends even if both items link
        // to each other.
        if (row.Item_type != ItemType_e.SocketItem && character.Items.Find(item.LinkId) is { } jewel)
            Add(statBonuses, jewel, character, data);
    }
}
