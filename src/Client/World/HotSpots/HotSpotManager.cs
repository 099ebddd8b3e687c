using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using buff_meta;
using hotspot_meta;

namespace Ardo.World;

/// <summary>The warm place in which the player stays, for how long, and what its blessing is today.</summary>
public sealed partial class HotSpotManager : AutoSingletonMB<HotSpotManager>
{
    const int CAME = 51866, LEFT = 51896, REACHED = 88651, STRONGER = 22336;

    /// <summary>What is said before the day changes: which one it is, which one comes, and that the water changes with it.</summary>
    const int TODAY = 22321, TOMORROW = 900980563, CHANGES = 22323, SUNDAY = 20135, MONDAY = 20129;

    const float PASS = 0.2f, SOON = 10;

    hotspot_data? m_pHotSpotMetaData;
    TimeStepInfo? m_HotSpotTimeStepInfo;
    DateTime m_pTomorrowDate;
    bool m_bNoticeNextDay;

    public bool IsEnterHotspot => m_pHotSpotMetaData is not null;

    /// <summary>In a warm place, or where one can fish: nobody rides there, or unfolds a chair.</summary>
    public static bool IsAtTheWater => Instance.IsEnterHotspot || FishingManager.Instance?.p_IsEnterFishing == true;

    static DateTime Now => TimeManager.Instance.GetCurrentTime(true);

    static int ResetHour => ConfigManager.Instance.config.reset_hour;

    static DayOfWeek Today => TimeManager.Today.DayOfWeek;

    /// <summary>None outside.</summary>
    public TimeStepInfo? GetHotSpotTimeStepInfo() => m_HotSpotTimeStepInfo;

    public static string GetCurrentDay(DayOfWeek day) => LocalizeText.Translation(day == DayOfWeek.Sunday ? SUNDAY : MONDAY + (int)day - 1);

    /// <param name="lSince">When the stay began: whoever has lost the line, or comes from another channel, goes on with it.</param>
    public void EnterHotspot(int nHotSpotMetaId, long lSince)
    {
        m_pHotSpotMetaData = MetaTable.Instance.Get<hotspot_data>(nHotSpotMetaId);
        if (!IsEnterHotspot) return;
        Begin(lSince);
        UnitManager.Instance?.PC?.p_UnitRender?.OnVehicleEffect(Vector3.Zero);
        UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo.AddPauseBuffType(PauseType_e.Hotspot);
        ShowPools();
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CAME));
    }

    public void LeaveHotSpot()
    {
        if (IsEnterHotspot) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LEFT));
        LeaveSpa();
        (m_pHotSpotMetaData, m_HotSpotTimeStepInfo) = (null, null);
        UIManager.Instance?.Close(eUI_TYPE.UnitHotSpotBuff);
        if (UnitManager.Instance?.PC is not { } pc) return;
        pc.p_UnitRender?.OnVehicleEffect(Vector3.Zero);
        pc.p_UnitData.p_BuffInfo.RemovePauseBuffType(PauseType_e.Hotspot);
        if (pc.p_UnitState.IsStaySeated()) NetworkManager.Instance?.cn_update_ani(0, false);
    }

    /// <summary>The player goes elsewhere.</summary>
    public void Release()
    {
        (m_pHotSpotMetaData, m_HotSpotTimeStepInfo) = (null, null);
        ReleasePools();
        UIManager.Instance?.Close(eUI_TYPE.UnitHotSpotBuff);
    }

    protected override void initial() => Every(PASS, Pass);

    void Begin(long lSince)
    {
        m_HotSpotTimeStepInfo = new(HotSpotBuffs.BuffOf(m_pHotSpotMetaData, Today, DataManager.Instance.Player?.JobType ?? 0),
            ConfigManager.Instance.config.hotspot.list, lSince);
        m_pTomorrowDate = TimeManager.Today.AddDays(1).AddHours(ResetHour);
        m_bNoticeNextDay = false;
    }

    void Pass()
    {
        // Also seen from outside.
        EndPools();
        if (m_HotSpotTimeStepInfo is not { } stay) return;
        if (!m_bNoticeNextDay && Now.AddMinutes(SOON) > m_pTomorrowDate) TellOfTomorrow();
        if (Now >= m_pTomorrowDate) Begin(TimeManager.ServerTicks);
        else if (Rises(stay))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(stay.Step < stay.CurrentBuffLevel ? STRONGER : REACHED + stay.Step - 1));
        PassPools();
    }

    void TellOfTomorrow()
    {
        m_bNoticeNextDay = true;
        Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(TODAY, GetCurrentDay(Today)));
        Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(TOMORROW, ResetHour, GetCurrentDay((DayOfWeek)(((int)Today + 1) % 7))));
        Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(CHANGES));
    }

    /// <summary>Each step is told of once.</summary>
    static bool Rises(TimeStepInfo stay)
    {
        if (stay.Step <= stay.Told) return false;
        stay.Told = stay.Step;
        return true;
    }

    static void Tell(InGameNoticeUI.eNOTICE_TYPE type, string words) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = type, Notice1 = words, UsingBBCode = true });
}
