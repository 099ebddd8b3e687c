using Ardo.Data;
using item_meta;

namespace Ardo.Items;

/// <summary>How strong an item is.</summary>
public static class ItemPower
{
    extension(Item.Element item)
    {
        /// <summary>What the item does for its owner.</summary>
        public List<ItemManager.Ability> GetAbliityList() => item.AbilityMeta.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate
            ? ItemManager.GetPlateAbilityList(item.AbilityMeta)
            : ItemManager.Instance.GetTotalAbilityList(item.AbilityMeta, item.Transcend, item.ReinforceLevel);

        public int GetBaseCombatPower() => item.AbilityMeta is null ? 0 : CombatPower.GetBaseCombatPower(item.AbilityMeta, item.Transcend);

        public int GetReinforcePower() => CombatPower.GetReinforceCombatPower(item);

        public int GetBaseWithReinforceCombatPower() => item.GetBaseCombatPower() + item.GetReinforcePower();

        public int GetTotalCombatPower() => CombatPower.GetTotalCombatPower(item);
    }
}
