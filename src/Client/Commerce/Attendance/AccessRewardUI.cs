using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>The window for attendance rewards: per day of the month, for consecutive days, for today's play time, for offline time, and for events.</summary>
public sealed class AccessRewardUI : UIBase2D, IUIParam<UIEmptyParam>
{
    /// <summary>Seconds for which a received reward is shown before the next tab opens.</summary>
    const float STAMP = 0.8f;

    const int NOTHING_YET = 1900;

    public UIToggleGroup m_tabGroup = null!;
    public AccessAttendanceLayer m_attendanceLayer = null!;
    public AccessContinuationLayer m_contrinuationLayer = null!;
    public AccessTimeLayer m_timeLayer = null!;
    public AccessRestLayer m_restLayer = null!;
    public AccessEventCbtLayer m_eventCbtLayer = null!;
    public Button m_btnReward = null!, m_btnClose = null!;

    /// <summary>Tabs whose reward has been requested since the last click. They don't request it again, because the server may have refused it.</summary>
    readonly HashSet<AccessBaseLayer> m_asked = [];

    AccessBaseLayer? m_currentLayer;

    /// <summary>Whether the client is still collecting rewards tab by tab after a click on the button.</summary>
    bool m_bTakes;

    Routine? m_coNext;

    /// <summary>The tabs in their order.</summary>
    public enum eTAB
    {
        EventCbt = 0,
        Attendance = 1,
        Continuation = 2,
        Time = 3,
        Rest = 4,
    }

    AccessBaseLayer[] Layers => [m_attendanceLayer, m_contrinuationLayer, m_timeLayer, m_restLayer, m_eventCbtLayer];

    public override eUI_TYPE GetUIType() => eUI_TYPE.AccessReward;

    public override void Initialize()
    {
        m_currentLayer = null;
        m_tabGroup.SetEvent(OnChangeType);
        foreach (AccessBaseLayer layer in Layers)
        {
            layer.Initialize();
            layer.Node.Active = false;
        }
        On<Message.EventAttendanceUpdate>(message =>
        {
            m_contrinuationLayer.Set(message.nReceiveContinueCount, message.nReceivableContinueCount);
            Show(() => m_attendanceLayer.Set(message.nReceiveCount, message.nReceivableCount));
        });
        On<Message.EventAttandanceRewardUpdate>(message => Show(() => m_attendanceLayer.Set(message.nReceiveCount, message.nReceivableCount)));
        On<Message.EventContinuationRewardUpdate>(message =>
            Show(() => m_contrinuationLayer.Set(message.nReceiveContinueCount, message.nReceivableContinueCount)));
        On<Message.EventTimeRewardUpdate>(message => Show(() => m_timeLayer.Set(message.nReceiveMetaId, message.nTodayPlayTime)));
        On<Message.EventHottimeRefresh>(() =>
        {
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
    public void OnClickReward()
    {
        m_bTakes = true;
        m_asked.Clear();
        Take();
    }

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
        m_bTakes = false;
        m_tabGroup.SetActiveToggle((int)eTAB.EventCbt, AccessEventCbtLayer.HasEvents);
        m_tabGroup.ForceCheck(m_tabGroup.GetFirstActiveTabIndex());
    }

    void OnChangeType(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_btnReward.Active = nIndex != (int)eTAB.EventCbt;
        m_currentLayer = GetEventLayer((eTAB)nIndex) ?? m_currentLayer;
        foreach (AccessBaseLayer layer in Layers) layer.Node.Active = layer == m_currentLayer;
        if (m_currentLayer is { IsUpdateInfo: true }) m_currentLayer.Refresh();
        else m_currentLayer?.UpdateGetList();
        UpdateRewardButton();
    }

    void Show(Action change)
    {
        change();
        UpdateRewardButton();
        if (m_bTakes) Take();
    }

    /// <summary>
    /// Requests the reward of the open tab. If the tab has none, opens the next tab with a reward. In this way a single click collects all rewards.
    /// </summary>
    void Take()
    {
        if (m_currentLayer is not { IsUpdateInfo: true } layer) return;
        bool isNew = m_asked.Add(layer);
        if (!layer.IsReward())
        {
            m_coNext?.Stop();
            m_coNext = After(STAMP, ShowNext, realTime: true);
        }
        else if (isNew) layer.RewardGet();
    }

    void ShowNext()
    {
        eTAB[] waiting = [.. Waiting().Where(tab => !m_asked.Contains(GetEventLayer(tab)!))];
        // Events are the last tab to collect from. That tab shows received rewards by itself, so collecting ends there.
        m_bTakes = waiting.Length > 0 && waiting[0] != eTAB.EventCbt;
        if (waiting.Length == 0) return;
        m_tabGroup.Check((int)waiting[0]);
        Take();
    }

    IEnumerable<eTAB> Waiting()
    {
        AccessReward rewards = DataManager.Instance.Access<AccessReward>();
        if (rewards.IsAttendListRewardAble()) yield return eTAB.Attendance;
        if (rewards.IsContineAttendRewardAble()) yield return eTAB.Continuation;
        if (rewards.IsPlayTimeRewardAble()) yield return eTAB.Time;
        if (rewards.IsNotConnectedTimeRewardAble()) yield return eTAB.Rest;
        if (m_eventCbtLayer.IsReward()) yield return eTAB.EventCbt;
    }

    void UpdateRewardButton() => m_btnReward.DisabledReason = m_currentLayer?.IsReward() == true ? "" : LocalizeText.Translation(NOTHING_YET);
}
