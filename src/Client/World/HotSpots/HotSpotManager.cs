using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using buff_meta;
using hotspot_meta;

namespace Ardo.World;

/// <summary>The hot spot at which the player is, how long he has been there, and which buff it gives today.</summary>
public sealed partial class HotSpotManager : AutoSingletonMB<HotSpotManager>
{
    const int CAME = 51866, LEFT = 51896, GOES_ALONG = 21716, REACHED = 22324, STRONGER = 22336;

    /// <summary>Texts for the announcement before the daily reset: today's and tomorrow's buff, and that the pools change, too.</summary>
    const int TODAY = 22321, TOMORROW = 900980563, CHANGES = 22323, SUNDAY = 20135, MONDAY = 20129;

    const float PASS = 0.2f, SOON = 10;

    hotspot_data? m_pHotSpotMetaData;
    TimeStepInfo? m_HotSpotTimeStepInfo;
    DateTime m_pTomorrowDate;
    bool m_bNoticeNextDay;

    /// <summary>Whether the player is at a hot spot of the type spa, the only type that gives a buff.</summary>
    public bool IsEnterHotspot => m_pHotSpotMetaData?.Type == hotspot_type_e.spa;

    /// <summary>Whether the player is at a hot spot or a fishing spot. Vehicles and chairs can't be used there.</summary>
    public static bool IsAtTheWater => Instance.IsEnterHotspot || FishingManager.Instance?.p_IsEnterFishing == true;

    static DateTime Now => TimeManager.Instance.GetCurrentTime(true);

    static int ResetHour => ConfigManager.Instance.config.reset_hour;

    static DayOfWeek Today => TimeManager.Today.DayOfWeek;

    /// <summary>Returns how far the hot spot's buff has grown during the player's stay; null outside of hot spots.</summary>
    public TimeStepInfo? GetHotSpotTimeStepInfo() => m_HotSpotTimeStepInfo;

    public static string GetCurrentDay(DayOfWeek day) => LocalizeText.Translation(day == DayOfWeek.Sunday ? SUNDAY : MONDAY + (int)day - 1);

    /// <param name="lSince">Server time at which the stay began, in ticks. It is in the past after a reconnect or a change of channels.</param>
    public void EnterHotspot(int nHotSpotMetaId, long lSince)
    {
        m_pHotSpotMetaData = MetaTable.Instance.Get<hotspot_data>(nHotSpotMetaId);
        if (m_pHotSpotMetaData is null) return;
        Begin(lSince);
        DisplayDayOfWeekBuff();
        UnitManager.Instance?.PC?.p_UnitRender?.OnVehicleEffect(Vector3.Zero);
        UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo.AddPauseBuffType(PauseType_e.Hotspot);
        ShowPools();
        UpdateButton();
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CAME));
    }

    /// <param name="nBuffSkillMetaId">The skill whose buff the player keeps after he has left; 0 for none.</param>
    public void LeaveHotSpot(int nBuffSkillMetaId = 0)
    {
        if (m_pHotSpotMetaData is not null) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LEFT));
        if (MetaTable.Instance.Get<skill_meta.skill_data>(nBuffSkillMetaId) is { } skill)
            Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(GOES_ALONG, skill.Meta_name));
        LeaveSpa();
        (m_pHotSpotMetaData, m_HotSpotTimeStepInfo) = (null, null);
        UpdateButton();
        UIManager.Instance?.Close(eUI_TYPE.UnitHotSpotBuff);
        if (UnitManager.Instance?.PC is not { } pc) return;
        pc.p_UnitRender?.OnVehicleEffect(Vector3.Zero);
        pc.p_UnitData.p_BuffInfo.RemovePauseBuffType(PauseType_e.Hotspot);
        if (pc.p_UnitState.IsStaySeated()) NetworkManager.Instance?.cn_update_ani(0, false);
    }

    /// <summary>Clears the hot spot and its pools when the player leaves the zone.</summary>
    public void Release()
    {
        (m_pHotSpotMetaData, m_HotSpotTimeStepInfo) = (null, null);
        UpdateButton();
        ReleasePools();
        UIManager.Instance?.Close(eUI_TYPE.UnitHotSpotBuff);
    }

    protected override void initial() => Every(PASS, Pass);

    /// <summary>Whether this buff at this level is at least as strong as the player's buff of the same group; false for level 0.</summary>
    public static bool IsBuffLevel(buff_data buff, int nLevel) =>
        nLevel > 0 && (UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo.GetBuffItemToGroupId(buff.Group)?.buffInfo2.Buff_level ?? 0) <= nLevel;

    static void UpdateButton() =>
        InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_HOTSPOT);

    /// <summary>Tells the player which step of the buff he has reached, if his stay goes on after a reconnect or a change of channels.</summary>
    void DisplayDayOfWeekBuff()
    {
        if (m_HotSpotTimeStepInfo is { } stay && MetaTable.Instance.Get<buff_data>(stay.BuffMetaId) is { } buff && IsBuffLevel(buff, stay.Step))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(REACHED, GetCurrentDay(Today), stay.Step));
    }

    void Begin(long lSince)
    {
        int buff = HotSpotBuffs.BuffOf(m_pHotSpotMetaData, Today, DataManager.Instance.Player?.JobType ?? 0);
        m_HotSpotTimeStepInfo = IsEnterHotspot ? new(buff, ConfigManager.Instance.config.hotspot.list, lSince) : null;
        m_pTomorrowDate = TimeManager.Today.AddDays(1).AddHours(ResetHour);
        m_bNoticeNextDay = false;
    }

    void Pass()
    {
        // Pools are also visible from outside of the hot spot, so they are always updated.
        EndPools();
        if (m_HotSpotTimeStepInfo is not { } stay) return;
        stay.CheckCurrentBuff();
        if (!m_bNoticeNextDay && Now.AddMinutes(SOON) > m_pTomorrowDate) TellOfTomorrow();
        if (Now >= m_pTomorrowDate) Begin(TimeManager.ServerTicks);
        else if (Rises(stay))
        {
            if (stay.Step < stay.CurrentBuffLevel) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STRONGER));
            else Tell(InGameNoticeUI.eNOTICE_TYPE.HotSpot, LocalizeText.Translation(REACHED, GetCurrentDay(Today), stay.Step), isHotSpot: true);
        }
        PassPools();
    }

    void TellOfTomorrow()
    {
        m_bNoticeNextDay = true;
        Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(TODAY, GetCurrentDay(Today)));
        Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(TOMORROW, ResetHour, GetCurrentDay((DayOfWeek)(((int)Today + 1) % 7))));
        Tell(InGameNoticeUI.eNOTICE_TYPE.Game, LocalizeText.Translation(CHANGES));
    }

    /// <summary>Returns true once for each step that is reached.</summary>
    static bool Rises(TimeStepInfo stay)
    {
        if (stay.Step <= stay.LastAnnounced) return false;
        stay.LastAnnounced = stay.Step;
        return true;
    }

    static void Tell(InGameNoticeUI.eNOTICE_TYPE type, string words, bool isHotSpot = false) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = type, Notice1 = words, UsingBBCode = true, IsHotSpot = isHotSpot });
}
