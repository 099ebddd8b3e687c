/*
 * Derives a pet's exploration status from one making_item, which holds the pet, the recipe and the
 * end time. Nothing is cached: each read looks up the tables, the inventory or the server clock
 * again, so results can change between reads.
 */
using ardo_msg_inventory;
using item_meta;
using petexplore_meta;
using zone_meta;

namespace Ardo.Data;

/// <summary>A pet's exploration of a zone.</summary>
public sealed record PetInvestigateData(making_item makingItem)
{
    public static PetInvestigateData Crerate(making_item item) => new(item);

    public long petDbId => makingItem.Exploring_pet_db_id;

    /// <summary>The table row with the zone and the possible rewards.</summary>
    public petexplore_data? exploreData => MetaTable.Instance.Get<petexplore_data>(makingItem.Recipe_meta_id);

    /// <summary>
    /// Is -1 without a table row; worldMetaId then looks up zone -1.
    /// </summary>
    public int zoneMetaId => exploreData?.Zone_meta_Id ?? -1;

    public int worldMetaId => MetaTable.Instance.Get<zone_data>(zoneMetaId)?.World_meta_id ?? -1;

    /// <summary>
    /// A pet missing from the inventory counts as PetBaby, so both icon names take their non-dog
    /// variant.
    /// </summary>
    public ItemType_e petItemType => DataManager.Instance.Access<Item>().GetElement(petDbId, out Item.Element pet) ? pet.Meta.Item_type : ItemType_e.PetBaby;

    public string typeIconName => petItemType == ItemType_e.PetDog ? "icon_pet1" : "icon_pet2";

    public string targetIconName => petItemType == ItemType_e.PetDog ? "icon_mining" : "icon_collect";

    /// <summary>
    /// Stays false until the clock is initialised, whatever ServerTicks holds.
    /// </summary>
    public bool isComplete =>
        TimeManager.Instance.isInit && TimeManager.ServerTicks >= makingItem.Complete_time;

    /// <summary>
    /// Ticks are 100 ns, so 30,000,000 left gives 3 seconds; an overdue exploration gives zero, not
    /// a negative span.
    /// </summary>
    public TimeSpan Remaining => new(Math.Max(0, makingItem.Complete_time - TimeManager.ServerTicks));

    /// <summary>Returns the price in diamonds for completing the exploration now.</summary>
    public int GetRemainTimeCost() =>
        Wire.SpeedUpPrice.PriceOf(TimeSpan.FromTicks(makingItem.Complete_time - TimeManager.ServerTicks),
            ConfigManager.Instance.config.Explore_complete_time_reddiamond);
}
