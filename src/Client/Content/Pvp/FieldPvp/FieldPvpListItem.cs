/*
 * Shows one PK zone and keeps its countdown going. Show looks up the zone and calls SetFlowTime,
 * which starts a timer on m_lblTime and calls itself again one second after that timer ends, so
 * the row moves on to the next state without being refilled. The button travels to the zone's
 * first warp point.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using ardo_msg_area;
using zone_meta;

namespace Ardo.Content;

/// <summary>A PK zone in the list: time until it opens or closes, and the button to go there.</summary>
public sealed class FieldPvpListItem : Row<FieldPvpItemData>
{
    const int NOT_YET_THERE = 901022589, HERE = 88660, OPENS = 88661, CLOSES = 88662;

    public Sprite m_sprOnOff = null!;
    public Label m_lblFieldName = null!, m_lblHonorPoint = null!, m_lblTime = null!, m_lblState = null!;
    public Button m_btnShortcut = null!;

    zone_data? m_zoneData;

    bool IsHere => m_zoneData?.Meta_id == DataManager.Instance.Access<Data.World>().ZoneMetaID;

    protected override void Show(FieldPvpItemData item)
    {
        m_zoneData = MetaTable.Instance.Get<zone_data>(item.zoneMetaId);
        m_lblFieldName.Text = m_zoneData?.ZoneName ?? "";
        SetFlowTime(item);
    }

    /// <summary>Shows the time until the zone opens, then until it closes, then until the next opening.</summary>
    void SetFlowTime(FieldPvpItemData item)
    {
        pkzone_active_info? info = item.getNearestActiveInfo;
        bool open = item.IsOpened(TimeManager.ServerTicks);
        // Stopped first, because no new countdown replaces the old one when the zone has no
        // opening period.
        TimeManager.Instance.StopFlowTime(m_lblTime);
        m_sprOnOff.SpriteName = open ? "icon_fieldpk_on" : "icon_fieldpk_off";
        m_lblHonorPoint.Text = info is null ? "" : UiFormat.Number(info.Value);
        m_lblState.Text = info is null ? "" : LocalizeText.Translation(open ? CLOSES : OPENS);
        // The order matters: being in the zone already comes first. TravelProblem decides only if
        // there is an opening period and a warp point that passes the check; otherwise the zone
        // counts as not yet reached.
        m_btnShortcut.DisabledReason = IsHere ? LocalizeText.Translation(HERE)
            : info is not null && m_zoneData is { WarpPointLists.Count: > 0 } zone && QuestHandler.CheckCanWarpZone(zone, 0) ? QuestManager.TravelProblem(zone)
            : LocalizeText.Translation(NOT_YET_THERE);
        if (info is null) m_lblTime.Text = "";
        else
            TimeManager.Instance.PlayFlowTime(TimeTickTypes.Seconds, m_lblTime, open ? info.Close_time : info.Open_time,
                onComplete: () => After(1, () => SetFlowTime(item), realTime: true));
    }

    [Bound]
    void OnClick_ShortCut()
    {
        // Does nothing if the zone is unknown or has no warp points.
        if (m_zoneData is not { WarpPointLists: [var point, ..] } zone) return;
        QuestManager.CheckExitQuestAsk(() =>
        {
            // Closed within the callback, so the list stays open unless the quest check lets the
            // journey begin.
            UIManager.Instance?.Close(eUI_TYPE.FieldPVPListPopup);
            AutoPlayManager.Instance.BeginTravel(point, zone.Meta_id);
        });
    }

    [Bound]
    void OnClick_Disable() => InGameNoticeUI.ShowFeedbackMessage(m_btnShortcut.DisabledReason);
}
