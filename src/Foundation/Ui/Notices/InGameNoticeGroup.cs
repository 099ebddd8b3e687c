using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>An area of the screen that shows one notice at a time and queues the others.</summary>
public sealed class InGameNoticeGroup : Component
{
    /// <summary>Seconds for which notices wait after a dialogue or a completed quest, because another dialogue may follow at once.</summary>
    const float AROUND_TALK = 0.8f;

    /// <summary>Seconds after which a waiting warning is dropped as outdated.</summary>
    const float OLD = 8;

    /// <summary>Vertical offset of feedback while an announcement is shown above it, and the speed with which notices move.</summary>
    const float BELOW = 140, MOVES = 12;

    /// <summary>Vertical offset of all notices while a message box is open at the top, so that they don't cover it.</summary>
    const float BELOW_BOX = 270;

    /// <summary>How far feedback is moved up while a popup window is open in the middle of the screen.</summary>
    const float ABOVE_WINDOW = 110;

    /// <summary>Message boxes at the top of the screen that don't interrupt the game.</summary>
    static readonly eUI_TYPE[] s_Boxes = [eUI_TYPE.DungeonMatching, eUI_TYPE.DungeonReady, eUI_TYPE.RequestMsgBox, eUI_TYPE.FieldPvpRequest];

    /// <summary>Windows that close earlier feedback when they open, because the feedback is outdated then.</summary>
    static readonly eUI_TYPE[] s_Interruptions = [eUI_TYPE.Dialog, eUI_TYPE.QuestReward, eUI_TYPE.CutSceneSkip, eUI_TYPE.MediaPlayerSkip];

    public List<InGameNoticeBase> m_listNotcie = [];

    readonly Dictionary<eNOTICE_TYPE, InGameNoticeBase> m_dicNotice = [];
    readonly List<NoticeParam> m_listNotice = [];

    InGameNoticeBase? m_pCurrentNotcie;
    NoticeParam? m_pCurNoticeData;
    bool m_bUIHide, m_bInterrupted;
    float m_fBelow;
    double m_fTalked = -AROUND_TALK;

    /// <summary>The current vertical offset for notices that would otherwise cover a message box, such as another player's invitation.</summary>
    public static float BelowBox => s_Boxes.Any(IsSeen) ? BELOW_BOX : 0;

    /// <summary>The notices that the player hasn't read to the end. Feedback counts as read once it is shown.</summary>
    internal IEnumerable<NoticeParam> Unread => !IsFeedbackGroup && m_pCurNoticeData is { } shown ? [shown, .. m_listNotice] : m_listNotice;

    /// <inheritdoc cref="InGameNoticeBase.MoreHeight"/>
    internal int MoreHeight => m_pCurrentNotcie?.MoreHeight ?? 0;

    /// <summary>Whether this group shows feedback on the player's own actions, which doesn't wait for its turn in <see cref="NoticeQueue"/>.</summary>
    bool IsFeedbackGroup => m_listNotcie[0].m_eNoticeType == eNOTICE_TYPE.Feedback;

    /// <summary>Whether the current notice answers an action of the player. Only such notices are shown over popup windows.</summary>
    bool ShowsAnswer => IsFeedbackGroup || (m_pCurNoticeData is { } shown && MarkLook.GetNoticeVoice(shown.NoticeType) == eNOTICE_PRIORITY.Answer);

    float Below => ShowsAnswer && UIManager.Instance?.IsOpenPopup() == true ? -ABOVE_WINDOW
        : BelowBox + (!IsFeedbackGroup || Node.GetAbove<InGameNoticeUI>() is not { } all ? 0
            : NoticeQueue.Instance.IsSpeaking ? BELOW + all.MoreHeight : all.Taken);

    /// <summary>Initialises the views and returns their notice types.</summary>
    public IEnumerable<eNOTICE_TYPE> Initialized()
    {
        foreach (InGameNoticeBase notice in m_listNotcie)
        {
            m_dicNotice[notice.m_eNoticeType] = notice;
            notice.Initialize(OnEndNotice);
        }
        return m_dicNotice.Keys;
    }

    /// <summary>Adds a notice, unless it is being shown already or is the last one in the queue.</summary>
    public void Set(NoticeParam notice)
    {
        if (Same(notice, m_pCurNoticeData) || (m_listNotice.Count > 0 && Same(notice, m_listNotice[^1]))) return;
        notice = notice with { Since = Clock.RealTime };
        if (notice.ImmediateUpdate)
        {
            m_pCurrentNotcie?.Close();
            m_pCurrentNotcie = null;
            m_listNotice.Insert(0, notice);
        }
        else
        {
            m_listNotice.Add(notice);
            if (notice.NoticeType == eNOTICE_TYPE.QuestClear) m_fTalked = Clock.RealTime;
        }
    }

    public void Excute()
    {
        if (m_pCurrentNotcie is null) NextProcess();
        // A notice is interrupted when a dialogue, a film or a more important window opens. It is shown again afterwards.
        if (m_pCurNoticeData is { ImmediateUpdate: false, NoticeType: not eNOTICE_TYPE.Feedback } interrupted
            && (IsFeedbackGroup ? !WaitManager.WaitTypeCheck(eUI_TYPE.Dialog, eUI_TYPE.CutSceneSkip, eUI_TYPE.MediaPlayerSkip)
                : NoticeQueue.Instance.IsBlocked(MarkLook.GetNoticeVoice(interrupted.NoticeType))))
        {
            m_pCurrentNotcie?.Close();
            (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
            m_listNotice.Insert(0, interrupted);
            NoticeQueue.Instance.End(this);
        }
        if (m_pCurrentNotcie is not null && m_pCurNoticeData is { Duration: < 0 } lasting
            && (lasting.IsOver?.Invoke() == true || m_listNotice.Count > 0 || NoticeQueue.Instance.IsAwaited))
        {
            m_pCurrentNotcie.Close();
            OnEndNotice();
        }
        bool isInterrupted = s_Interruptions.Any(IsSeen);
        if (isInterrupted && !m_bInterrupted && m_pCurNoticeData is { NoticeType: eNOTICE_TYPE.Feedback })
        {
            m_pCurrentNotcie?.Close();
            OnEndNotice();
        }
        m_bInterrupted = isInterrupted;
        float below = Below;
        if (m_fBelow != below)
        {
            // When a message box opens, the notice jumps below it at once instead of sliding across it.
            m_fBelow = Math.Abs(below - m_fBelow) < 1 || below - m_fBelow > BELOW
                ? below : m_fBelow + ((below - m_fBelow) * Math.Min(1, Clock.RealDelta * MOVES));
            Place();
        }
        m_pCurrentNotcie?.Excute();
    }

    public void SetHide(bool bHide)
    {
        m_bUIHide = bHide;
        Place();
    }

    /// <summary>Removes the current notice and the queue.</summary>
    public void Remove()
    {
        m_pCurrentNotcie?.Close();
        (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
        m_listNotice.Clear();
        NoticeQueue.Instance.End(this);
    }

    static bool IsSeen(eUI_TYPE box) => UIManager.Instance?.UIRepository2D.GetWindow(box) is { IsHide: false } or { IsIgnoreHide: true };

    static bool Same(NoticeParam notice, NoticeParam? other) =>
        other is { } shown && (notice.NoticeType, notice.Notice1, notice.Notice2) == (shown.NoticeType, shown.Notice1, shown.Notice2);

    void OnEndNotice()
    {
        (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
        NoticeQueue.Instance.End(this);
    }

    /// <summary>Drops outdated notices. Shows the next one when all result and loading windows are closed and the notice has its turn.</summary>
    void NextProcess()
    {
        m_listNotice.RemoveAll(static notice => notice.IsOver?.Invoke() == true
            || (MarkLook.GetNoticeVoice(notice.NoticeType) == eNOTICE_PRIORITY.Danger && Clock.RealTime - notice.Since > OLD));
        if (m_listNotice is not [var notice, ..])
        {
            NoticeQueue.Instance.End(this);
            return;
        }
        if (notice is { ImmediateUpdate: false, NoticeType: not eNOTICE_TYPE.Feedback })
        {
            if (!WaitManager.WaitTypeCheck(eUI_TYPE.Dialog) || (!IsFeedbackGroup && !WaitManager.WaitContentsOpen())) m_fTalked = Clock.RealTime;
            if (Clock.RealTime - m_fTalked < AROUND_TALK) return;
        }
        if (!WaitManager.WaitReinforce() || !WaitManager.WaitOpenUI()
            || (!IsFeedbackGroup && !NoticeQueue.Instance.TryBegin(this, MarkLook.GetNoticeVoice(notice.NoticeType)))) return;
        UIManager.Instance?.Hide(eUI_TYPE.InGameNotice, false);
        m_listNotice.RemoveAt(0);
        m_pCurNoticeData = notice;
        m_pCurrentNotcie = m_dicNotice[MarkLook.GetNoticeLook(notice.NoticeType)];
        m_fBelow = Below;
        Place();
        m_pCurrentNotcie.Open(notice);
    }

    /// <summary>Moves the group out of view while a menu is open, unless the notice is meant to be shown over menus.</summary>
    void Place() =>
        Node.LocalPosition = m_bUIHide && m_pCurNoticeData?.IgnoreHide != true ? UIManager.HIDE_POS : UIManager.DEFAULT_POS - new Vector3(0, m_fBelow, 0);
}
