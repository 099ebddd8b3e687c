using item_meta;
using reinforceSet_meta;

namespace Ardo.Realm.Rules;

/// <summary>Additional stat bonus if all worn equipment has reached a certain reinforcement level. One type of piece may be at a lower level.</summary>
sealed class ReinforceSetBonus : IStatBonus
{
    static readonly EquipSlot_e[][] s_kinds =
    [
        [EquipSlot_e.Weapon1, EquipSlot_e.Weapon2], [EquipSlot_e.Helmet], [EquipSlot_e.Armour], [EquipSlot_e.Shoes],
        [EquipSlot_e.Necklace], [EquipSlot_e.Ring1, EquipSlot_e.Ring2], [EquipSlot_e.Earring], [EquipSlot_e.Bracelet],
    ];

    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        int reached = s_kinds.Select(slots => slots.Min(slot => LevelOf(character, slot))).Order().ElementAt(1);
        reinforceSet_data? set = data.Rows<reinforceSet_data>().Values.LastOrDefault(row => row.Set_Level <= reached);
        statBonuses.Add(set?.Reinforce_set_list?.Find(entry => entry.Character_meta_id == character.MetaId)?.Ability_meta_id ?? 0);
    }

    static int LevelOf(Character character, EquipSlot_e slot) => character.Items.Find(character.Equips.GetValueOrDefault((int)slot))?.ReinforceLevel ?? 0;
}
