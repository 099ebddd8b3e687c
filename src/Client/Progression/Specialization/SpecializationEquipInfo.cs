using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using ability_meta;
using ardo_msg_define;
using specialdeploy_meta;

namespace Ardo.Progression;

/// <summary>A deployment slot, which is locked, empty or occupied by a friend.</summary>
public sealed class SpecializationEquipInfo(int slotNo, deploy_info? deployInfo)
{
    public int slotNo { get; } = slotNo;

    /// <summary>The slot's data as last sent by the server; null if the slot is empty.</summary>
    public deploy_info? deployInfo { get; private set; } = deployInfo;

    public specialdeploy_data? specialDeployMeta { get; } = SpecializationManager.GetDeployMeta(slotNo);

    public bool isLock => deployInfo?.Pc_db_id < 0;

    public bool isEmpty => deployInfo is null or { Pc_db_id: 0 };

    public bool isEquipped => deployInfo?.Pc_db_id > 0;

    /// <summary>Whether the deployed friend's character no longer exists.</summary>
    public bool isDeleted => isEquipped && deployInfo!.Unit_meta_id == 0;

    public bool isMaxLev => isEquipped && level >= maxLevel;

    /// <summary>Deployment level of the friend; 0 if there is none.</summary>
    public int level => isEquipped ? deployInfo!.Deploy_level : 0;

    /// <summary>By how much the last daily update has changed the level.</summary>
    public int levelVariation => isEquipped ? deployInfo!.Level_variation : 0;

    public int maxLevel => specialDeployMeta?.Level_data_list?.Select(step => step.Level).DefaultIfEmpty().Max() ?? 0;

    /// <summary>Whether the player's specialization level is high enough to unlock the slot.</summary>
    public bool isReached => (SpecializationManager.Instance?.enhanceLevel ?? 0) >= specialDeployMeta?.Slot_open_level;

    public void Replace(deploy_info? info) => deployInfo = info;

    /// <summary>Returns the stats that a friend of this level gives in this slot.</summary>
    public ability_data? GetAddAbilityMeta(int nLevel) =>
        MetaTable.Instance.Get<ability_data>(specialDeployMeta?.Level_data_list?.Find(step => step.Level == nLevel)?.Ability_meta_id ?? 0);

    public bool CheckUnlockable() => isLock && isReached && InventoryManager.CheckEnoughPrice(specialDeployMeta!.Cost_type, specialDeployMeta.Cost);

    /// <summary>Removes the deployed friend if the friend's character no longer exists. Returns whether this is the case.</summary>
    public bool CheckDeleted()
    {
        if (isDeleted) NetworkManager.Instance?.cq_specialization_deploy_del(slotNo);
        return isDeleted;
    }
}
