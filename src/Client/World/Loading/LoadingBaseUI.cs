/*
 * Drives a loading window from its creation until its removal. Initialize stops the sound, chooses
 * the table row, shuffles the tips and subscribes to the loading messages; OnOpen then fills the
 * widgets and starts the routine that changes the tips. The start message launches a second
 * routine for the bar, update messages raise its target and speed, and the end message closes the
 * window. Destroy undoes what the window has blocked: it drops the subscriptions and turns the
 * back button and, outside cut-scenes, the sound on again.
 */
using Ardo.Assets;
using Ardo.CutScenes;
using Ardo.Options;
using Ardo.Ui;
using loading_meta;

namespace Ardo.World;

/// <summary>The window that is shown while a zone loads, with a picture, the progress and tips.</summary>
public abstract class LoadingBaseUI : UIBase2D
{
    const float TOOLTIP_SHOW_TIME = 2;

    /// <summary>Seconds until the progress bar reaches a new value.</summary>
    const float STEP_TIME = 0.15f;

    /// <summary>The highest progress: three steps of 33 percent.</summary>
    const float ALL = 99;

    public Label? m_lbCategory, m_lbTitle, m_lbDescription;
    public TextureWidget? m_texLoading;
    /// <summary>
    /// LoadingUI replaces the tooltip fields before it calls base.OnOpen, so they must not be
    /// cached earlier.
    /// </summary>
    public Node? m_objTooltip;
    public Bar? m_pbLoading;
    public Label? m_lbLoadingPercent, m_lbTooltip;
    public Button? m_btnPrev, m_btnNext;

    readonly List<IDisposable> m_listeners = [];

    protected loading_data? m_loadingMeta;
    protected List<tip_data> m_listTips = [];

    /// <summary>
    /// A shuffled order of the indices in m_listTips. m_index is a position in this order, not in
    /// the list itself.
    /// </summary>
    int[] m_randTipIndex = [];
    int m_index;
    float m_time;
    /// <summary>
    /// The target in percent, the sum of the reported steps. m_fLastPosition is what the bar shows
    /// and follows it.
    /// </summary>
    float m_fValue;
    float m_fLastPosition;
    /// <summary>
    /// The bar's speed in percent per second, not a time.
    /// </summary>
    float m_fInterval;
    Routine? m_coUpdateTips;
    Routine? m_coUpdateProgress;

    /// <summary>Returns the table row with the texts and the picture; null for the default one.</summary>
    protected abstract loading_data? GetLoadingMeta();

    public override void Initialize()
    {
        SoundManager.Instance?.StopMainAudio();
        SoundManager.Instance?.StopOtherSound();
        SoundManager.Instance?.StopMainAudio(MainAudioType.UI);
        SetIgnoreHide(true);
        // Must precede MakeLoadingTips, which reads the row; an override of GetLoadingMeta may
        // also set m_listTips itself.
        m_loadingMeta = GetLoadingMeta() ?? LoadingManager.Instance.DefaultLoadingMeta;
        MakeLoadingTips();
        if (MessageManager.Instance is { } messages)
        {
            m_listeners.Add(messages.On<Message.SystemLoadingStart>(OnSystemLoadingStart));
            m_listeners.Add(messages.On<Message.SystemLoadingUpdate>(OnSystemLoadingUpdate));
            m_listeners.Add(messages.On<Message.SystemLoadingEnd>(OnSystemLoadingEnd));
        }
    }

    public override void Destroy()
    {
        StopRoutines();
        UIManager.Instance?.SetBackButtonActive(true);
        // The zone's music and sounds stay off until the end of a running cut-scene. Only cut-scenes that use the main camera play with them.
        bool hasOwnSound = TimelineCutSceneManager.Instance is { UseMainCamera: false } scenes && scenes.IsPlay();
        if (!hasOwnSound && SceneManager.Instance?.IsPlayingCutscene != true)
        {
            SoundManager.Instance?.ReplayMainAudio();
            SoundManager.Instance?.ReplayOtherSound();
        }
        foreach (IDisposable listener in m_listeners) listener.Dispose();
        m_listeners.Clear();
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void SetTitle(string strTitle) => m_lbTitle?.Text = strTitle;

    protected override void OnOpen()
    {
        base.OnOpen();
        ShowProgress(0);
        m_lbTooltip?.Text = "";
        SetTitle(m_loadingMeta?.Title ?? "");
        m_lbCategory?.Text = m_loadingMeta?.Category ?? "";
        m_lbDescription?.Text = m_loadingMeta?.Description ?? "";
        if (m_texLoading is not null && m_loadingMeta?.BackgroundPath is { Length: > 0 } path)
            m_texLoading.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(path, bErrorLog: true);
        Node.Active = true;
        UIManager.Instance?.SetBackButtonActive(false);
        // Without this, opening the window again would leave two routines changing the tips.
        m_coUpdateTips?.Stop();
        m_coUpdateTips = StartRoutine(coUpdateTips());
    }

    protected override void SelfClose() => UIManager.Instance?.Close(GetUIType(), bImmediate: true, bDestroy: true);

    protected virtual void MakeLoadingTips()
    {
        m_listTips = m_loadingMeta?.Tips_list ?? [];
        MixTips();
    }

    /// <summary>
    /// Call this after each change of m_listTips, because SetTooltip checks the index against the
    /// list but reads it from the shuffled order.
    /// </summary>
    protected void MixTips()
    {
        m_randTipIndex = [.. Enumerable.Range(0, m_listTips.Count)];
        m_randTipIndex.Shuffle();
    }

    [Bound]
    protected void OnClickNext() => NextTip();

    [Bound]
    protected void OnClickPrev() => PrevTip();

    void NextTip() => ShowTip(m_index + 1 < m_listTips.Count ? m_index + 1 : 0);

    /// <summary>
    /// Wraps to the last tip; Math.Max keeps the index at 0 if there are no tips.
    /// </summary>
    void PrevTip() => ShowTip(m_index > 0 ? m_index - 1 : Math.Max(0, m_listTips.Count - 1));

    /// <summary>
    /// Resetting the time gives a tip chosen by click its full two seconds, too.
    /// </summary>
    void ShowTip(int index)
    {
        (m_index, m_time) = (index, 0);
        SetTooltip();
    }

    void SetTooltip() => m_lbTooltip?.Text = m_index < m_listTips.Count ? m_listTips[m_randTipIndex[m_index]].Tip : "";

    IEnumerator coUpdateTips()
    {
        // The time starts as if already elapsed, so the first pass shows a tip at once.
        m_objTooltip?.Active = true;
        (m_index, m_time) = (0, TOOLTIP_SHOW_TIME);
        while (true)
        {
            if (m_time >= TOOLTIP_SHOW_TIME) NextTip();
            m_time += Clock.Delta;
            yield return null;
        }
    }

    void OnSystemLoadingStart(Message.SystemLoadingStart message)
    {
        m_coUpdateProgress?.Stop();
        m_coUpdateProgress = StartRoutine(coUpdateProgress());
    }

    void OnSystemLoadingUpdate(Message.SystemLoadingUpdate message)
    {
        // The message carries a step, not a total. From 0, a step of 33 gives a speed of 33 / 0.15
        // = 220; if the next arrives at 20, it is (66 - 20) / 0.15, about 307.
        m_fValue += Math.Clamp(message.fProgress, 0, 100);
        m_fInterval = (m_fValue - m_fLastPosition) / STEP_TIME;
    }

    void OnSystemLoadingEnd(Message.SystemLoadingEnd message) => SelfClose();

    IEnumerator coUpdateProgress()
    {
        m_fValue = 0;
        ShowProgress(0);
        while (m_fLastPosition < ALL)
        {
            // The cap at the target keeps a long frame from overshooting; the bar waits there for
            // the next step.
            m_fLastPosition = Math.Min(m_fLastPosition + (m_fInterval * Clock.Delta), m_fValue);
            ShowProgress(m_fLastPosition);
            yield return null;
        }
        ShowProgress(100);
    }

    void ShowProgress(float percent)
    {
        m_pbLoading?.Value = percent * 0.01f;
        m_lbLoadingPercent?.Text = $"{percent:00}%";
    }
}
