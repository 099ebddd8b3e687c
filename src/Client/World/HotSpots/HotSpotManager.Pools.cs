using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo.World;

// The pools of the zone's hot spots, and the one in which the player is.
public sealed partial class HotSpotManager
{
    const int BATH_STEP = 22325, ONLY_INSIDE = 22326, WARMTH_STAYS = 22338;

    readonly Dictionary<int, SpaInfo> m_dicSpaInfo = [];
    TimeStepInfo? m_BathSpaTimeStepInfo;

    public IReadOnlyCollection<SpaInfo> SpaTriggers => m_dicSpaInfo.Values;

    /// <summary>Trigger id of the pool in which the player is; 0 for none.</summary>
    public int EnterSpaTrigger { get; private set; }

    public bool IsEnterSpa => EnterSpaTrigger != 0;

    public bool IsSpaTriggerList => m_dicSpaInfo.Count > 0;

    /// <summary>Returns the trigger id of the pool in which the player stands, even if the server hasn't reported it yet; 0 for none.</summary>
    public int GetFindTrigger() => UnitManager.Instance?.PC?.p_Transform.Position is not { } here ? 0
        : m_dicSpaInfo.FirstOrDefault(pool => Vector3.Distance(pool.Value.Position, here) < pool.Value.Radius).Key;

    /// <summary>Returns how far the pool's buff has grown during the player's stay; null if he isn't in a pool, or if the pool has no buff.</summary>
    public TimeStepInfo? GetBathSpaTimeStepInfo() => m_BathSpaTimeStepInfo;

    public void UpdateSpaList(IEnumerable<spa_trigger> list)
    {
        foreach (spa_trigger state in list.Where(IsHere)) Take(state);
        if (IsEnterHotspot) ShowPools();
    }

    public void UpdateSpaData(sn_spa_update notice)
    {
        Take(new()
        {
            Trigger_meta_id = notice.Trigger_meta_id, Buff_meta_id = notice.Buff_meta_id, Duration = notice.Spa_duration,
            End_time = TimeManager.ServerTicks + (notice.Spa_duration * TimeSpan.TicksPerMillisecond),
        });
        if (IsEnterHotspot) ShowPools();
    }

    public void EnterSpa(sn_enter_spa notice)
    {
        (EnterSpaTrigger, m_BathSpaTimeStepInfo) = (notice.Trigger_meta_id, null);
        CheckSpaTriggerBuffState(notice.Enter_time);
        ShowProgress();
        TutorialManager.Instance.CheckAndStartGuideQuest(eUI_TYPE.InGameInfo);
    }

    public void LeaveSpa()
    {
        if (m_BathSpaTimeStepInfo is not null) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WARMTH_STAYS));
        (EnterSpaTrigger, m_BathSpaTimeStepInfo) = (0, null);
    }

    public void LeaveSpaWarning()
    {
        if (m_dicSpaInfo.GetValueOrDefault(EnterSpaTrigger)?.Buff is { } buff)
            Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(ONLY_INSIDE, buff.BuffName));
    }

    static bool IsHere(spa_trigger state) =>
        MetaTable.Instance.Get<trigger_meta.trigger_data>(state.Trigger_meta_id) is not { } row
        || row.Zone_meta_id == DataManager.Instance.Access<Data.World>().ZoneMetaID;

    void Take(spa_trigger state)
    {
        if (!m_dicSpaInfo.TryGetValue(state.Trigger_meta_id, out SpaInfo? pool)) m_dicSpaInfo[state.Trigger_meta_id] = pool = new(state.Trigger_meta_id);
        pool.Take(state);
        if (state.Trigger_meta_id != EnterSpaTrigger) return;
        CheckSpaTriggerBuffState(TimeManager.ServerTicks);
        ShowProgress();
    }

    /// <summary>Starts to measure the player's stay when his pool has a new buff, and stops when the pool has none.</summary>
    void CheckSpaTriggerBuffState(long lSince)
    {
        int buff = m_dicSpaInfo.GetValueOrDefault(EnterSpaTrigger)?.SpaTriigerInfo.Buff_meta_id ?? 0;
        if (buff == 0) m_BathSpaTimeStepInfo = null;
        else if (m_BathSpaTimeStepInfo?.BuffMetaId != buff) m_BathSpaTimeStepInfo = new(buff, ConfigManager.Instance.config.bath.list, lSince);
    }

    /// <summary>Shows over the player's character how far the buff of his pool has grown.</summary>
    void ShowProgress()
    {
        if (m_BathSpaTimeStepInfo is not null && m_dicSpaInfo.GetValueOrDefault(EnterSpaTrigger) is { } pool && UnitManager.Instance?.PC is { } pc)
            UIManager.Instance?.Open<UnitProgressSpaUI, UnitProgressSpaUI.UnitProgressSpaParam>(
                eUI_TYPE.UnitProgressSpaBar, new(pc.p_UnitData.InstantID, pool));
    }

    void PassPools()
    {
        m_BathSpaTimeStepInfo?.CheckCurrentBuff();
        if (m_BathSpaTimeStepInfo is { } bath && Rises(bath))
        {
            string name = m_dicSpaInfo.GetValueOrDefault(EnterSpaTrigger)?.Buff?.BuffName ?? "";
            if (bath.Step < bath.CurrentBuffLevel) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STRONGER));
            else Tell(InGameNoticeUI.eNOTICE_TYPE.HotSpot, LocalizeText.Translation(BATH_STEP, name, bath.Step));
        }
    }

    void EndPools()
    {
        foreach (SpaInfo pool in m_dicSpaInfo.Values)
        {
            if (!pool.HasEnded() || pool.SpaTriigerInfo.Trigger_meta_id != EnterSpaTrigger) continue;
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WARMTH_STAYS));
            m_BathSpaTimeStepInfo = null;
        }
    }

    void ShowPools()
    {
        if (IsSpaTriggerList) UIManager.Instance?.Open(eUI_TYPE.UnitHotSpotBuff);
    }

    void ReleasePools()
    {
        foreach (SpaInfo pool in m_dicSpaInfo.Values) pool.RemoveBuffEffect();
        m_dicSpaInfo.Clear();
        (EnterSpaTrigger, m_BathSpaTimeStepInfo) = (0, null);
    }
}
