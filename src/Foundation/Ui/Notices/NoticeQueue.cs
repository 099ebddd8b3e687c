namespace Ardo.Ui;

/// <summary>
/// Decides which notice, window or HUD element may announce something now: one at a time, the most important first, and none during dialogue, films, scene
/// changes, message boxes, results, menus and the animation of two pets. Notices of <see cref="InGameNoticeUI.ShowNotice"/> use this class by themselves.
/// Other components wait with <see cref="Turn"/>; their turn ends with <see cref="End"/> or when they are deactivated.
/// </summary>
public sealed class NoticeQueue : Singleton<NoticeQueue>
{
    /// <summary>Seconds without a call of TryBegin after which a waiting component is dropped.</summary>
    const float FORGOTTEN = 1;

    /// <summary>Windows that need the player's whole attention.</summary>
    static readonly eUI_TYPE[] s_Attention = [eUI_TYPE.Loading, eUI_TYPE.LoadingDungeon, eUI_TYPE.FadeScreen, eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog,
        eUI_TYPE.CutSceneSkip, eUI_TYPE.MediaPlayerSkip];

    readonly Dictionary<Component, WaitingNotice> m_dicWaiting = [];
    readonly HashSet<Component> m_listCover = [];

    Component? m_speaker;
    long m_nNumber;

    readonly record struct WaitingNotice(eNOTICE_PRIORITY Voice, long Number, double Asked);

    /// <summary>Whether an announcement is being shown.</summary>
    public bool IsSpeaking => IsThere(m_speaker);

    /// <summary>Whether another announcement waits for its turn.</summary>
    public bool IsAwaited => m_dicWaiting.Any(other =>
        IsThere(other.Key) && Clock.RealTime - other.Value.Asked <= FORGOTTEN && !IsBlocked(other.Value.Voice));

    /// <summary>
    /// Whether this component may show its announcement now. Call it every frame until it returns true. The component then keeps its turn until <see
    /// cref="End"/>.
    /// </summary>
    public bool TryBegin(Component speaker, eNOTICE_PRIORITY voice)
    {
        if (m_speaker == speaker) return true;
        double now = Clock.RealTime;
        WaitingNotice mine = m_dicWaiting[speaker] = new(voice, m_dicWaiting.TryGetValue(speaker, out WaitingNotice known) ? known.Number : ++m_nNumber, now);
        foreach ((Component other, WaitingNotice waitingNotice) in m_dicWaiting)
            if (!IsThere(other) || now - waitingNotice.Asked > FORGOTTEN) m_dicWaiting.Remove(other);
        if (IsSpeaking || IsBlocked(voice) || m_dicWaiting.Values.Any(other => (other.Voice, other.Number).CompareTo((voice, mine.Number)) < 0)) return false;
        m_dicWaiting.Remove(speaker);
        m_speaker = speaker;
        return true;
    }

    /// <summary>For routines: waits until the component may show its announcement.</summary>
    public static IEnumerator Turn(Component speaker, eNOTICE_PRIORITY voice)
    {
        while (!Instance.TryBegin(speaker, voice)) yield return null;
    }

    /// <summary>Ends a component's turn, or its wait for one.</summary>
    public void End(Component speaker)
    {
        m_dicWaiting.Remove(speaker);
        m_listCover.Remove(speaker);
        if (m_speaker == speaker) m_speaker = null;
    }

    /// <summary>Blocks new announcements while this component is active. For menus that aren't windows.</summary>
    public void Cover(Component by) => m_listCover.Add(by);

    /// <summary>Whether an announcement of this priority must wait because of open windows.</summary>
    public bool IsBlocked(eNOTICE_PRIORITY voice)
    {
        if (UIManager.Instance is not { } ui) return true;
        foreach (eUI_TYPE window in s_Attention)
            if (ui.IsOpenUI(window)) return true;
        return voice != eNOTICE_PRIORITY.Answer && (ui.IsOpenMenu() || ui.IsOpenPopup() || (m_listCover.Count > 0 && m_listCover.Any(IsThere))
            || Managers.Any<IWindowGuard>(guard => guard.IsCommuneAnimationPlay()));
    }

    static bool IsThere(Component? speaker) => speaker.Live() is { Node.ActiveInTree: true };
}
