using ardo_msg_inventory;
using petexplore_meta;

namespace Ardo.Data;

/// <summary>A pet that is out exploring.</summary>
public sealed record PetInvestigateData(making_item makingItem)
{
    public static PetInvestigateData Crerate(making_item item) => new(item);

    public long petDbId => makingItem.Exploring_pet_db_id;

    /// <summary>Where it went and what it may bring.</summary>
    public petexplore_data? Meta => MetaTable.Instance.Get<petexplore_data>(makingItem.Recipe_meta_id);

    /// <summary>It is back.</summary>
    public bool isComplete =>
        TimeManager.Instance.isInit && TimeManager.ServerTicks >= makingItem.Complete_time;
}
