using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using ability_meta;
using ardo_msg_define;
using specialdeploy_meta;

namespace Ardo.Progression;

/// <summary>A place for a helper: closed, free, or somebody with his level.</summary>
public sealed class SpecializationEquipInfo(int slotNo, deploy_info? deployInfo)
{
    public int slotNo { get; } = slotNo;

    /// <summary>As the server last told; none while the place is free.</summary>
    public deploy_info? deployInfo { get; private set; } = deployInfo;

    public specialdeploy_data? specialDeployMeta { get; } = SpecializationManager.GetDeployMeta(slotNo);

    public bool isLock => deployInfo?.Pc_db_id < 0;

    public bool isEmpty => deployInfo is null or { Pc_db_id: 0 };

    public bool isEquipped => deployInfo?.Pc_db_id > 0;

    /// <summary>The helper was here, but his character is gone.</summary>
    public bool isDeleted => isEquipped && deployInfo!.Unit_meta_id == 0;

    public bool isMaxLev => isEquipped && level >= maxLevel;

    /// <summary>The helper's level; 0 without one.</summary>
    public int level => isEquipped ? deployInfo!.Deploy_level : 0;

    /// <summary>By how much the last days have changed it.</summary>
    public int levelVariation => isEquipped ? deployInfo!.Level_variation : 0;

    public int maxLevel => specialDeployMeta?.Level_data_list?.Select(step => step.Level).DefaultIfEmpty().Max() ?? 0;

    /// <summary>The player's light is bright enough for it.</summary>
    public bool isReached => (SpecializationManager.Instance?.enhanceLevel ?? 0) >= specialDeployMeta?.Slot_open_level;

    public void Replace(deploy_info? info) => deployInfo = info;

    /// <summary>What a helper of this level brings here.</summary>
    public ability_data? GetAddAbilityMeta(int nLevel) =>
        MetaTable.Instance.Get<ability_data>(specialDeployMeta?.Level_data_list?.Find(step => step.Level == nLevel)?.Ability_meta_id ?? 0);

    public bool CheckUnlockable() => isLock && isReached && InventoryManager.CheckEnoughPrice(specialDeployMeta!.Cost_type, specialDeployMeta.Cost);

    /// <summary>Clears the place of somebody who is gone; true if he was.</summary>
    public bool CheckDeleted()
    {
        if (isDeleted) NetworkManager.Instance?.cq_specialization_deploy_del(slotNo);
        return isDeleted;
    }
}
