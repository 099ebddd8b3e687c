/*
 * Lists and compares the ability of the reinforcement level instead of the item's basic ability.
 */
using ardo_define;
using item_meta;

namespace Ardo.Items;

/// <summary>Lists the stats that an item gains by its reinforcement.</summary>
public sealed class ItemReinforceStatList : ItemStatList
{
    /// <summary>
    /// Gives 0 for the null item and level -1 that the base passes when nothing is worn.
    /// </summary>
    protected override int GetAbilityMetaID(item_data? itemMeta, int nReinforceLevel) =>
        itemMeta is null || nReinforceLevel <= 0 ? 0 : ItemManager.GetReinforceAbilityMetaID(itemMeta.Reinforce_meta_id, nReinforceLevel);

    protected override IDictionary<StatType_e, int> GetDicCompareStat(item_data? itemMeta, int nReinforceLevel, int nTranscend) =>
        SetAbility(null, GetAbilityMetaID(itemMeta, nReinforceLevel), 0);
}
