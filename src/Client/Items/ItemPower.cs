using Ardo.Data;
using item_meta;

namespace Ardo.Items;

/// <summary>Abilities and combat power of an item.</summary>
public static class ItemPower
{
    extension(Item.Element item)
    {
        /// <summary>Returns the item's stats with its enhancements.</summary>
        public List<ItemManager.Ability> GetAbliityList() => item.AbilityMeta.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate
            ? ItemManager.GetPlateAbilityList(item.AbilityMeta)
            : ItemManager.Instance.GetTotalAbilityList(item.AbilityMeta, item.Transcend, item.ReinforceLevel);

        public int GetBaseCombatPower() => item.AbilityMeta is null ? 0 : CombatPower.GetBaseCombatPower(item.AbilityMeta, item.Transcend);

        public int GetReinforcePower() => CombatPower.GetReinforceCombatPower(item);

        public int GetBaseWithReinforceCombatPower() => item.GetBaseCombatPower() + item.GetReinforcePower();

        public int GetTotalCombatPower() => CombatPower.GetTotalCombatPower(item);
    }

    extension(Item items)
    {
        /// <summary>Returns all items, the ones with the highest base combat power first. Equal ones keep their order.</summary>
        public IEnumerable<Item.Element> GetSortedEnumerator() => items.Elements.OrderByDescending(item => item.GetBaseCombatPower());
    }
}
