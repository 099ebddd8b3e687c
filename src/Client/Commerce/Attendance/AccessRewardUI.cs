/*
 * Switches between five reward tabs and keeps a single reward button in step with the visible one.
 * OnChangeType makes a tab current and either refreshes it or, if it has no data yet, requests it.
 * The replies arrive as messages, whose handlers pass the values to the tab concerned and then
 * update the button. OnClickReward leaves the claim to the current tab, so each tab sends its own
 * request.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>The window for attendance rewards: per day of the month, for consecutive days, for today's play time, for offline time, and for events.</summary>
public sealed class AccessRewardUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const int NOTHING_YET = 1900;

    public UIToggleGroup m_tabGroup = null!;
    public AccessAttendanceLayer m_attendanceLayer = null!;
    public AccessContinuationLayer m_contrinuationLayer = null!;
    public AccessTimeLayer m_timeLayer = null!;
    public AccessRestLayer m_restLayer = null!;
    public AccessEventCbtLayer m_eventCbtLayer = null!;
    public Button m_btnReward = null!, m_btnClose = null!;

    AccessBaseLayer? m_currentLayer;

    /// <summary>The tabs in their order.</summary>
    public enum eTAB
    {
        EventCbt = 0,
        Attendance = 1,
        Continuation = 2,
        Time = 3,
        Rest = 4,
    }

    /// <summary>
    /// For loops over all tabs only. The order differs from eTAB, so a tab index must go through
    /// GetEventLayer.
    /// </summary>
    AccessBaseLayer[] Layers => [m_attendanceLayer, m_contrinuationLayer, m_timeLayer, m_restLayer, m_eventCbtLayer];

    public override eUI_TYPE GetUIType() => eUI_TYPE.AccessReward;

    public override void Initialize()
    {
        m_currentLayer = null;
        m_tabGroup.SetEvent(OnChangeType);
        foreach (AccessBaseLayer layer in Layers)
        {
            layer.Initialize();
            // All tabs start hidden; OnChangeType later shows the current one.
            layer.Node.Active = false;
        }
        On<Message.EventAttendanceUpdate>(message =>
        {
            // One message carries the data of both boards. This one is set first, so that the
            // button is updated once, after both.
            m_contrinuationLayer.Set(message.nReceiveContinueCount, message.nReceivableContinueCount);
            Show(() => m_attendanceLayer.Set(message.nReceiveCount, message.nReceivableCount));
        });
        On<Message.EventAttandanceRewardUpdate>(message => Show(() => m_attendanceLayer.Set(message.nReceiveCount, message.nReceivableCount)));
        On<Message.EventContinuationRewardUpdate>(message =>
            Show(() => m_contrinuationLayer.Set(message.nReceiveContinueCount, message.nReceivableContinueCount)));
        On<Message.EventTimeRewardUpdate>(message => Show(() => m_timeLayer.Set(message.nReceiveMetaId, message.nTodayPlayTime)));
        On<Message.EventHottimeRefresh>(() =>
        {
            // A hidden events tab needs no update now, because OnChangeType handles it when it is
            // shown.
            if (m_eventCbtLayer.Node.ActiveInTree) m_eventCbtLayer.Refresh();
        });
        On<Message.EventRestRewardUpdate>(message => Show(() => m_restLayer.Set(message.nReceivableExp, message.bFirstConnect)));
    }

    public override void Destroy()
    {
        foreach (AccessBaseLayer layer in Layers) layer.Release();
        base.Destroy();
    }

    public void Set(UIEmptyParam param)
    {
    }

    [Bound]
    public void OnClick_Close() => SelfClose();

    [Bound]
    public void OnClickReward() => m_currentLayer?.RewardGet();

    public AccessBaseLayer? GetEventLayer(eTAB eTab) => eTab switch
    {
        eTAB.EventCbt => m_eventCbtLayer,
        eTAB.Attendance => m_attendanceLayer,
        eTAB.Continuation => m_contrinuationLayer,
        eTAB.Time => m_timeLayer,
        eTAB.Rest => m_restLayer,
        _ => null,
    };

    protected override void OnOpen()
    {
        base.OnOpen();
        // Must come before the next line, which picks the first active tab. Without events, the
        // window then opens on a later tab.
        m_tabGroup.SetActiveToggle((int)eTAB.EventCbt, AccessEventCbtLayer.HasEvents);
        m_tabGroup.ForceCheck(m_tabGroup.GetFirstActiveTabIndex());
    }

    void OnChangeType(int nIndex, bool bValue)
    {
        if (!bValue) return;
        // The events tab has no use for the shared button.
        m_btnReward.Active = nIndex != (int)eTAB.EventCbt;
        // An index without a tab keeps the current one.
        m_currentLayer = GetEventLayer((eTAB)nIndex) ?? m_currentLayer;
        foreach (AccessBaseLayer layer in Layers) layer.Node.Active = layer == m_currentLayer;
        // Data received earlier is shown again without a new request.
        if (m_currentLayer is { IsUpdateInfo: true }) m_currentLayer.Refresh();
        else m_currentLayer?.UpdateGetList();
        // After a request this still reflects the old state. The reply updates the button again
        // through Show.
        UpdateRewardButton();
    }

    /// <summary>
    /// The button depends on the current tab, even if the change concerns another one, so it is
    /// safe to call for hidden tabs.
    /// </summary>
    void Show(Action change)
    {
        change();
        UpdateRewardButton();
    }

    void UpdateRewardButton() => m_btnReward.DisabledReason = m_currentLayer?.IsReward() == true ? "" : LocalizeText.Translation(NOTHING_YET);
}
