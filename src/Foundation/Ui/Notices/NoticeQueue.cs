namespace Ardo.Ui;

/// <summary>
/// The one place that decides who may speak over the game now, and who waits: warnings, victories, news, names of places. One speaks at a
/// time, the most urgent first, and nobody across a talk, a scene, a question, a result or a menu. A notice asks by itself
/// (<see cref="InGameNoticeUI.ShowNotice"/>). A window or a piece of the screen waits with <see cref="Turn"/>, and its turn ends with
/// <see cref="End"/> or when it is closed.
/// </summary>
public sealed class NoticeQueue : Singleton<NoticeQueue>
{
    /// <summary>Who hasn't asked for so many seconds wants no turn any more.</summary>
    const float FORGOTTEN = 1;

    /// <summary>These have the player's whole attention.</summary>
    static readonly eUI_TYPE[] s_Attention = [eUI_TYPE.Loading, eUI_TYPE.LoadingDungeon, eUI_TYPE.FadeScreen, eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog,
        eUI_TYPE.CutSceneSkip];

    readonly Dictionary<Component, Wish> m_dicWaiting = [];
    readonly HashSet<Component> m_listCover = [];

    Component? m_speaker;
    long m_nNumber;

    readonly record struct Wish(eNOTICE_PRIORITY Voice, long Number, double Asked);

    /// <summary>Something is being said.</summary>
    public bool IsSpeaking => IsThere(m_speaker);

    /// <summary>Whether it may be said now. Ask again in each frame until it may; then the turn is the speaker's.</summary>
    public bool MaySpeak(Component speaker, eNOTICE_PRIORITY voice)
    {
        if (m_speaker == speaker) return true;
        double now = Clock.RealTime;
        Wish mine = m_dicWaiting[speaker] = new(voice, m_dicWaiting.TryGetValue(speaker, out Wish known) ? known.Number : ++m_nNumber, now);
        foreach ((Component other, Wish wish) in m_dicWaiting)
            if (!IsThere(other) || now - wish.Asked > FORGOTTEN) m_dicWaiting.Remove(other);
        if (IsSpeaking || IsHeld(voice) || m_dicWaiting.Values.Any(other => (other.Voice, other.Number).CompareTo((voice, mine.Number)) < 0)) return false;
        m_dicWaiting.Remove(speaker);
        m_speaker = speaker;
        return true;
    }

    /// <summary>For routines: goes on when it may be said.</summary>
    public static IEnumerator Turn(Component speaker, eNOTICE_PRIORITY voice)
    {
        while (!Instance.MaySpeak(speaker, voice)) yield return null;
    }

    /// <summary>It has been said, or isn't wanted any more.</summary>
    public void End(Component speaker)
    {
        m_dicWaiting.Remove(speaker);
        m_listCover.Remove(speaker);
        if (m_speaker == speaker) m_speaker = null;
    }

    /// <summary>The player has opened something that isn't a window over the game: nobody begins to speak until its end.</summary>
    public void Cover(Component by) => m_listCover.Add(by);

    /// <summary>Nobody would see or hear it now.</summary>
    public bool IsHeld(eNOTICE_PRIORITY voice)
    {
        if (UIManager.Instance is not { } ui) return true;
        foreach (eUI_TYPE window in s_Attention)
            if (ui.IsOpenUI(window)) return true;
        return voice != eNOTICE_PRIORITY.Answer && (ui.IsOpenMenu() || ui.IsOpenPopup() || m_listCover.Any(IsThere));
    }

    static bool IsThere(Component? speaker) => speaker.Live() is { Node.ActiveInTree: true };
}
