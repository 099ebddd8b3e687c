using item_meta;
using prefixsetoption_meta;

namespace Ardo.Realm.Rules;

/// <summary>Stat bonuses for wearing several pieces with the same prefix. Weapons and armour are counted together, and jewellery separately.</summary>
sealed class EquipmentSetBonus : IStatBonus
{
    static readonly EquipSlot_e[][] s_families =
    [
        [EquipSlot_e.Weapon1, EquipSlot_e.Weapon2, EquipSlot_e.Helmet, EquipSlot_e.Armour, EquipSlot_e.Shoes],
        [EquipSlot_e.Necklace, EquipSlot_e.Ring1, EquipSlot_e.Ring2, EquipSlot_e.Earring, EquipSlot_e.Bracelet],
    ];

    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        foreach (EquipSlot_e[] family in s_families)
        {
            // The prefix with the most pieces counts. If two prefixes have the same number, the first one counts.
            IGrouping<Prefix_type_e, Prefix_type_e>? worn = family
                .Select(slot => data.Find<item_data>(character.Items.Find(character.Equips.GetValueOrDefault((int)slot))?.MetaId ?? 0)?.Prefix_type ?? 0)
                .Where(look => look != 0).GroupBy(look => look).MaxBy(looks => looks.Count());
            prefixsetoption_data? set = data.Rows<prefixsetoption_data>().Values
                .FirstOrDefault(row => worn is not null && row.Prefix_group_list?.Exists(group => group.Prefix_type == worn.Key) == true);
            // The row of each step includes the bonuses of the steps before it.
            statBonuses.Add(set?.Ability_list?.LastOrDefault(step => step.Set_Num <= worn!.Count())?.Ability_meta_id ?? 0);
        }
    }
}
