using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ability_meta;
using ardo_msg_define;
using specialdeploy_meta;

namespace Ardo.Progression;

// The deployed friends and the common deployment level.
public sealed partial class SpecializationManager
{
    const int SLOTS = 8;
    const int OPENED = 900982720, REPLACED = 900983085, COMES = 900983089, GOES = 900983090;

    readonly OrderedDictionary<int, SpecializationEquipInfo> m_SlotsDic = [];

    /// <summary>Common deployment level, which depends on the points of all deployed friends; −1 until the server has sent it.</summary>
    public int level { get; private set; } = -1;

    public int deployPoint { get; private set; }

    /// <summary>The deployment points before the last daily update.</summary>
    public int prevDeployPoint { get; private set; }

    /// <summary>The row with the common deployment levels.</summary>
    public static specialdeploy_data? getLvDeployMeta => GetDeployMeta(0);

    public static specialdeploy_data? GetDeployMeta(int slot) =>
        MetaTable.Instance.Get<specialdeploy_data>(ConfigManager.Instance.config.specialization.specialization_level_metaid + slot);

    /// <summary>Returns the stats of a common deployment level.</summary>
    public static ability_data? GetLevelAbility(int lev) =>
        MetaTable.Instance.Get<ability_data>(getLvDeployMeta?.Level_set_list?.Find(step => step.Level == lev)?.Ability_meta_id ?? 0);

    public void SetDeployPoint(int prevPoint, int point)
    {
        if (getLvDeployMeta is null) Log.Error("There is no row for the common deployment level");
        (prevDeployPoint, deployPoint) = (prevPoint, point);
        level = DeploymentLevel.At(getLvDeployMeta, point).Level;
    }

    public IEnumerable<SpecializationEquipInfo> GetSlots() => m_SlotsDic.Values;

    public SpecializationEquipInfo? GetSlotInfo(int slot) => m_SlotsDic.GetValueOrDefault(slot);

    /// <summary>Returns the deployment level of a character; −1 if it isn't deployed.</summary>
    public int GetDeployLevel(long dbId) => m_SlotsDic.Values.FirstOrDefault(slot => slot.isEquipped && slot.deployInfo!.Pc_db_id == dbId)?.level ?? -1;

    public bool CheckDeploied(int slot, long dbid) => GetSlotInfo(slot) is { isEquipped: true } info && info.deployInfo!.Pc_db_id == dbid;

    /// <summary>Returns the combat power from all deployed friends, now or before the last daily update.</summary>
    public int GetDeployCP(bool isCurrent) =>
        m_SlotsDic.Values.Where(slot => slot.level > 0)
            .Sum(slot => slot.GetAddAbilityMeta(isCurrent ? slot.level : slot.level - slot.levelVariation)?.Combat_power ?? 0);

    /// <summary>Returns the combat power from the common deployment level at this number of points.</summary>
    public static int GetDeployGradeCP(int point) => GetLevelAbility(DeploymentLevel.At(getLvDeployMeta, point).Level)?.Combat_power ?? 0;

    public List<ability_data> MakeDeployAbilList(SpecialAbilityTypes type) => [.. (type switch
    {
        SpecialAbilityTypes.DeployLevel => [GetLevelAbility(level)],
        SpecialAbilityTypes.Allocate => m_AllocateDic.Values.Select(path => MetaTable.Instance.Get<ability_data>(path.allocateInfo?.Allocate_ability ?? 0)),
        SpecialAbilityTypes.SlotDeploy => m_SlotsDic.Values.Where(slot => slot.isEquipped).Select(slot => slot.GetAddAbilityMeta(slot.level)),
        _ => (IEnumerable<ability_data?>)[],
    }).OfType<ability_data>()];

    /// <param name="isInit">Whether the server sends the existing state and not a change. No notice is shown then.</param>
    public void EquipSlot(int slot, deploy_info info, bool sendMessage, bool isInit)
    {
        bool empty = GetSlotInfo(slot)?.isEmpty ?? true;
        if (GetSlotInfo(slot) is { } known) known.Replace(info);
        else m_SlotsDic[slot] = new(slot, info);
        if (!isInit) ShowMessage(empty ? COMES : REPLACED);
        RefreshDeployBadge();
        if (sendMessage) MessageSender.Instance.SpecializationSlotRefresh(slot, info, SpecialDeployStepTypes.Equip);
    }

    public void DelSlot(int slot, bool sendMessage)
    {
        if (GetSlotInfo(slot) is not { isEmpty: false } info)
        {
            Log.Error($"Deployment slot {slot} is empty already");
            return;
        }
        info.Replace(null);
        ShowMessage(GOES);
        RefreshDeployBadge();
        if (sendMessage) MessageSender.Instance.SpecializationSlotRefresh(slot, null, SpecialDeployStepTypes.Unequip);
    }

    public void UnlockSlot(int slot)
    {
        if (GetSlotInfo(slot) is not { isLock: true } info)
        {
            Log.Error($"Deployment slot {slot} isn't locked");
            return;
        }
        info.Replace(null);
        RefreshDeployBadge();
        MessageSender.Instance.SpecializationSlotRefresh(slot, null, SpecialDeployStepTypes.Open);
        ShowMessage(OPENED);
    }

    /// <summary>Shows the badge while a slot is empty or can be unlocked.</summary>
    public void RefreshDeployBadge() => SetBadge(eBadgeType.MenuSpecializationDeployTab, m_SlotsDic.Values.Any(slot => slot.isEmpty || slot.CheckUnlockable()));

    static void ShowMessage(int nText) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText));

    void InitSlots()
    {
        for (int slot = 1; slot <= SLOTS; slot++) m_SlotsDic[slot] = new(slot, new() { Pc_db_id = -1, Unit_meta_id = -1 });
    }
}
