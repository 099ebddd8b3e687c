using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>One part of the screen that shows one notice at a time; the others wait for it.</summary>
public sealed class InGameNoticeGroup : Component
{
    /// <summary>Within this time an errand's talk begins, and after it that is announced what the talk has opened.</summary>
    const float AROUND_TALK = 0.8f;

    public List<InGameNoticeBase> m_listNotcie = [];

    readonly Dictionary<eNOTICE_TYPE, InGameNoticeBase> m_dicNotice = [];
    readonly List<NoticeParam> m_listNotice = [];

    InGameNoticeBase? m_pCurrentNotcie;
    NoticeParam? m_pCurNoticeData;
    bool m_bUIHide;
    double m_fTalked = -AROUND_TALK;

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
        if (m_pCurNoticeData is { ImmediateUpdate: false, NoticeType: not eNOTICE_TYPE.Feedback } interrupted && !WaitManager.WaitTalk())
        {
            m_pCurrentNotcie?.Close();
            (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
            m_listNotice.Insert(0, interrupted);
            NextProcess();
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
    }

    static bool Same(NoticeParam notice, NoticeParam? other) =>
        other is { } shown && (notice.NoticeType, notice.Notice1, notice.Notice2) == (shown.NoticeType, shown.Notice1, shown.Notice2);

    void OnEndNotice()
    {
        (m_pCurrentNotcie, m_pCurNoticeData) = (null, null);
        NextProcess();
    }

    /// <summary>Whoever listens to somebody hears only what answers his own deeds; what the talk has opened is told first.</summary>
    bool WaitTalk()
    {
        if (m_listNotice is not [{ ImmediateUpdate: false, NoticeType: not eNOTICE_TYPE.Feedback }, ..]) return true;
        if (!WaitManager.WaitTalk()) m_fTalked = Clock.RealTime;
        return Clock.RealTime - m_fTalked >= AROUND_TALK;
    }

    /// <summary>What was completed has time until the player has read the window that would lie beneath it.</summary>
    bool WaitPopup() => m_listNotice is not [var next, ..] || MarkLook.GetNoticeLook(next.NoticeType) != eNOTICE_TYPE.QuestClear || UIManager.Instance?.IsOpenPopup() != true;

    /// <summary>Nothing is told over a result or while a place loads.</summary>
    void NextProcess() => WaitManager.Instance.OnRunWaitAction(
        WaitName, [WaitManager.WaitContentsOpen, WaitManager.WaitReinforce, WaitManager.WaitOpenUI, WaitTalk, WaitPopup], ShowNext, bReplace: false);

    void ShowNext()
    {
        UIManager.Instance?.Hide(eUI_TYPE.InGameNotice, false);
        if (m_listNotice.Count == 0) return;
        NoticeParam notice = m_listNotice[0];
        m_listNotice.RemoveAt(0);
        m_pCurNoticeData = notice;
        m_pCurrentNotcie = m_dicNotice[MarkLook.GetNoticeLook(notice.NoticeType)];
        Place();
        m_pCurrentNotcie.Open(notice);
    }

    /// <summary>Under a menu one sees only what is said to be seen there.</summary>
    void Place() => Node.LocalPosition = m_bUIHide && m_pCurNoticeData?.IgnoreHide != true ? UIManager.HIDE_POS : UIManager.DEFAULT_POS;
}
