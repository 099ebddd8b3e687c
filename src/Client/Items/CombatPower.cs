using Ardo.Data;
using ability_meta;
using abilitypackage_meta;
using buff_meta;
using item_meta;
using reinforce_meta;

namespace Ardo.Items;

/// <summary>Calculates the combat power that items give.</summary>
public static class CombatPower
{
    /// <summary>Returns the combat power of an item's own abilities at a transcendence level.</summary>
    public static int GetBaseCombatPower(item_data? itemMeta, int nTranscend)
    {
        if (itemMeta is null) return 0;
        int sum = AbilitiesOf(itemMeta).Sum(GetAbilityCombatPower);
        return (int)(((ItemManager.Instance.TranscendAbility * nTranscend) + 1) * sum);
    }

    public static int GetReinforceCombatPower(Item.Element itemElement) =>
        itemElement.ReinforceLevel == 0 ? 0 : GetReinforceCombatPower(itemElement.AbilityMeta, itemElement.ReinforceLevel);

    /// <summary>Returns the combat power that equipment gains by its reinforcement level.</summary>
    public static int GetReinforceCombatPower(item_data itemMeta, int nReinfroceLevel)
    {
        if (itemMeta.Item_type != ItemType_e.EquipNormal) return 0;
        reinforce_data? row = MetaTable.Instance.Get<reinforce_data>(itemMeta.Reinforce_meta_id);
        return row?.Levelinfos?.ElementAtOrDefault(nReinfroceLevel) is { } level ? GetAbilityCombatPower(level.Ability_meta_id) : 0;
    }

    /// <summary>Returns the combat power with reinforcement and socket item.</summary>
    public static int GetTotalCombatPower(Item.Element itemElement)
    {
        int power = itemElement.GetBaseCombatPower();
        if (itemElement.AbilityMeta.Item_type == ItemType_e.SocketItem) return power + itemElement.GetRandomOptionPower();
        if (itemElement.AbilityMeta.Item_type != ItemType_e.EquipNormal) return power;
        power += itemElement.GetReinforcePower();
        return itemElement.LinkDbId != 0 && ItemManager.GetElementOtherAndMe(itemElement.LinkDbId, out _, out Item.Element fitted)
            ? power + fitted.GetBaseCombatPower() + fitted.GetRandomOptionPower() : power;
    }

    /// <summary>Returns the combat power of an ability; 0 if it is unknown.</summary>
    public static int GetAbilityCombatPower(int nAbilityMetaID) => MetaTable.Instance.Get<ability_data>(nAbilityMetaID)?.Combat_power ?? 0;

    /// <summary>Whether equipment has its highest reinforcement level; false if it can't be reinforced.</summary>
    public static bool IsMaxReinforceLevel(int nReinforceLevel, int nReinforceMetaID) =>
        MetaTable.Instance.Get<reinforce_data>(nReinforceMetaID) is { Levelinfos: { } levels } && nReinforceLevel >= levels.Count - 1;

    static int[] AbilitiesOf(item_data item)
    {
        if (item.Item_type is not (ItemType_e.Plate or ItemType_e.SpecialPlate)) return [item.Basic_ability_meta_id];
        return MetaTable.Instance.Get<abilitypackage_data>(item.Extra_value) is { } package
            ? [package.Ability_meta_id, AbilityOf(package.Buff_meta_id1), AbilityOf(package.Buff_meta_id2),
                package.S_ability_meta_id, AbilityOf(package.S_buff_meta_id)]
            : [];
    }

    /// <summary>Returns the ability of a buff's first level; 0 if there is none.</summary>
    internal static int AbilityOf(int buff) => MetaTable.Instance.Get<buff_data>(buff)?.Level_data_list?.FirstOrDefault()?.Ability_meta_id ?? 0;
}
