using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>One part of the screen that shows one notice at a time; the others wait for it.</summary>
public sealed class InGameNoticeGroup : Component
{
    /// <summary>Within this time a talk begins that waited for an announcement, and an announcement that waited for a talk.</summary>
    const float AROUND_TALK = 0.8f;

    /// <summary>Seconds after which nobody is warned any more.</summary>
    const float OLD = 8;

    /// <summary>How far below an announcement stands what answers the player.</summary>
    const float BELOW = 140, MOVES = 12;

    /// <summary>How far all notices go down while a box stands above: its words and buttons stay free.</summary>
    const float BELOW_BOX = 270;

    /// <summary>How far an answer goes up while a window in the middle is open: those reach higher.</summary>
    const float ABOVE_WINDOW = 110;

    /// <summary>Boxes in the middle above, around which the game goes on.</summary>
    static readonly eUI_TYPE[] s_Boxes = [eUI_TYPE.DungeonMatching, eUI_TYPE.DungeonReady, eUI_TYPE.RequestMsgBox, eUI_TYPE.FieldPvpRequest];

    /// <summary>With these begins something that no earlier answer belongs to.</summary>
    static readonly eUI_TYPE[] s_Talks = [eUI_TYPE.Dialog, eUI_TYPE.QuestReward];

    public List<InGameNoticeBase> m_listNotcie = [];

    readonly Dictionary<eNOTICE_TYPE, InGameNoticeBase> m_dicNotice = [];
    readonly List<NoticeParam> m_listNotice = [];

    InGameNoticeBase? m_pCurrentNotcie;
    NoticeParam? m_pCurNoticeData;
    bool m_bUIHide, m_bTalks;
    float m_fBelow;
    double m_fTalked = -AROUND_TALK;

    /// <summary>How far down something is said now that has its place where another player's question may stand.</summary>
    public static float BelowBox => s_Boxes.Any(IsSeen) ? BELOW_BOX : 0;

    /// <summary>What only answers the player needs no turn.</summary>
    bool IsAnswer => m_listNotcie[0].m_eNoticeType == eNOTICE_TYPE.Feedback;

    /// <summary>Nothing else is told while a window lies open.</summary>
    bool Answers => IsAnswer || (m_pCurNoticeData is { } shown && MarkLook.GetNoticeVoice(shown.NoticeType) == eNOTICE_PRIORITY.Answer);

    float Below => Answers && UIManager.Instance?.IsOpenPopup() == true ? -ABOVE_WINDOW
        : BelowBox + (!IsAnswer ? 0 : NoticeQueue.Instance.IsSpeaking ? BELOW : Node.GetAbove<InGameNoticeUI>()?.Taken ?? 0);

    string WaitName => $"{Node.Name} {m_listNotcie[0].m_eNoticeType}";

    /// <summary>The looks that it has.</summary>
    public IEnumerable<eNOTICE_TYPE> Initialized()
    {
        foreach (InGameNoticeBase notice in m_listNotcie)
        {
            m_dicNotice[notice.m_eNoticeType] = notice;
            notice.Initialize(OnEndNotice);
        }
        return m_dicNotice.Keys;
    }

    /// <summary>What is shown already, or waits as the last one, isn't told again.</summary>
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
        if (m_pCurrentNotcie is null) NextProcess();
    }

    public void Excute()
    {
        // Whoever begins to speak goes before it; it is told again afterwards.
        if (m_pCurNoticeData is { ImmediateUpdate: false, NoticeType: not eNOTICE_TYPE.Feedback } interrupted
            && (IsAnswer ? !WaitManager.WaitTalk() : NoticeQueue.Instance.IsHeld(MarkLook.GetNoticeVoice(interrupted.NoticeType))))
        {
            m_pCurrentNotcie?.Close();
            (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
            m_listNotice.Insert(0, interrupted);
            NoticeQueue.Instance.End(this);
            NextProcess();
        }
        bool talks = s_Talks.Any(IsSeen);
        if (talks && !m_bTalks && m_pCurNoticeData is { NoticeType: eNOTICE_TYPE.Feedback })
        {
            m_pCurrentNotcie?.Close();
            OnEndNotice();
        }
        m_bTalks = talks;
        float below = Below;
        if (m_fBelow != below)
        {
            // It doesn't glide across a box that has just opened.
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

    /// <summary>Forgets what it shows and what waits.</summary>
    public void Remove()
    {
        WaitManager.Instance.OnRemoveCotask(WaitName);
        m_pCurrentNotcie?.Close();
        (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
        m_listNotice.Clear();
        NoticeQueue.Instance.End(this);
    }

    static bool IsSeen(eUI_TYPE box) => UIManager.Instance is { } ui && ui.IsOpenUI(box) && !ui.IsHide(box);

    static bool Same(NoticeParam notice, NoticeParam? other) =>
        other is { } shown && (notice.NoticeType, notice.Notice1, notice.Notice2) == (shown.NoticeType, shown.Notice1, shown.Notice2);

    void OnEndNotice()
    {
        (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
        NoticeQueue.Instance.End(this);
        NextProcess();
    }

    /// <summary>Whoever listens to somebody hears only what answers his own deeds; what the talk has opened is told first.</summary>
    bool WaitTalk()
    {
        if (m_listNotice is not [{ ImmediateUpdate: false, NoticeType: not eNOTICE_TYPE.Feedback }, ..]) return true;
        if (!WaitManager.WaitTalk() || (!IsAnswer && !WaitManager.WaitContentsOpen())) m_fTalked = Clock.RealTime;
        return Clock.RealTime - m_fTalked >= AROUND_TALK;
    }

    bool WaitTurn()
    {
        m_listNotice.RemoveAll(static notice => notice.IsOver?.Invoke() == true
            || (MarkLook.GetNoticeVoice(notice.NoticeType) == eNOTICE_PRIORITY.Danger && Clock.RealTime - notice.Since > OLD));
        return m_listNotice is not [var next, ..]
            || (WaitTalk() && (IsAnswer || NoticeQueue.Instance.MaySpeak(this, MarkLook.GetNoticeVoice(next.NoticeType))));
    }

    /// <summary>Nothing is told over a result or while a place loads.</summary>
    void NextProcess() =>
        WaitManager.Instance.OnRunWaitAction(WaitName, [WaitManager.WaitReinforce, WaitManager.WaitOpenUI, WaitTurn], ShowNext, bReplace: false);

    void ShowNext()
    {
        UIManager.Instance?.Hide(eUI_TYPE.InGameNotice, false);
        if (m_listNotice.Count == 0)
        {
            NoticeQueue.Instance.End(this);
            return;
        }
        NoticeParam notice = m_listNotice[0];
        m_listNotice.RemoveAt(0);
        m_pCurNoticeData = notice;
        m_pCurrentNotcie = m_dicNotice[MarkLook.GetNoticeLook(notice.NoticeType)];
        m_fBelow = Below;
        Place();
        m_pCurrentNotcie.Open(notice);
    }

    /// <summary>Under a menu one sees only what is said to be seen there.</summary>
    void Place() =>
        Node.LocalPosition = m_bUIHide && m_pCurNoticeData?.IgnoreHide != true ? UIManager.HIDE_POS : UIManager.DEFAULT_POS - new Vector3(0, m_fBelow, 0);
}
