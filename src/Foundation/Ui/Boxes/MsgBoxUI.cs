namespace Ardo.Ui;

/// <summary>The general message box. Requests are queued and shown one at a time.</summary>
public sealed partial class MsgBoxUI : UIBase2D, IUIParam<MsgBoxUI.MsgInfo>
{
    public MsgBoxItem m_msgBoxItem = null!;

    /// <summary>Seconds after which a message counts as read.</summary>
    const double READING = 3;

    readonly Queue<MsgInfo> m_qMsgInfo = new();

    MsgInfo? m_shown;
    double m_shownSince;
    bool m_bMessage;

    /// <summary>Shows a message with one button.</summary>
    public static void Show(string title, string description, Action? onConfirm = null) =>
        Open(new MsgInfo(eBTN_TYPE.OneButton, title, description, onConfirm));

    /// <summary>Opens a request. During a scene change, which closes all windows, the request waits for the next scene and null is returned.</summary>
    public static MsgBoxUI? Open(MsgInfo info)
    {
        if (SceneManager.Instance is not { IsChanging: true } scenes) return UIManager.Instance?.Open<MsgBoxUI, MsgInfo>(eUI_TYPE.MsgBox, info);
        scenes.StartRoutine(coOpenLater(scenes, info));
        return null;
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBox;

    public override void Initialize() => m_msgBoxItem.Initialize(OnCloseMessage);

    /// <summary>Messages that still wait are opened in a new box. After a scene change, so is the current one if the player hasn't read it yet.</summary>
    public override void Destroy()
    {
        bool unread = SceneManager.Instance is { IsChanging: true } && m_bMessage && Clock.RealTime - m_shownSince < READING;
        MsgInfo[] left = [.. unread && m_shown is { } shown ? m_qMsgInfo.Prepend(shown) : m_qMsgInfo];
        m_qMsgInfo.Clear();
        foreach (MsgInfo news in left.Where(info => info is { btnType: eBTN_TYPE.OneButton, onEvent1: null })) Open(news);
    }

    /// <summary>Adds a request to the queue.</summary>
    public void Set(MsgInfo param)
    {
        m_qMsgInfo.Enqueue(param);
        if (!m_bCloseTweenPlay && !m_bMessage) NextMessage();
    }

    /// <summary>Closes a request without an answer if it is the one on the screen.</summary>
    public void Withdraw(MsgInfo? info)
    {
        if (m_bMessage && m_shown == info) m_msgBoxItem.Close();
    }

    /// <summary>Changes the request that is currently shown.</summary>
    public void ForceSet(MsgInfo info) => m_msgBoxItem.Set(info);

    public void SetOneButtonName(string name) => m_msgBoxItem.SetOneButtonName(name);

    public void SetTwoButtonName(string name1, string name2) => m_msgBoxItem.SetTwoButtonName(name1, name2);

    public void SetThreeButtonName(string name1, string name2, string name3) => m_msgBoxItem.SetThreeButtonName(name1, name2, name3);

    public bool IsAlreadyContains(MsgInfo info) => m_qMsgInfo.Contains(info);

    /// <summary>The back key confirms a message and declines a question.</summary>
    public override eBACK_TYPE Back()
    {
        if (m_msgBoxItem.p_btnType == eBTN_TYPE.OneButton) m_msgBoxItem.OnClickConfirm();
        else if (m_msgBoxItem.p_btnType == eBTN_TYPE.SpecialDeployButton) m_msgBoxItem.OnClickThree(); // the second button of this layout isn't "cancel"
        else m_msgBoxItem.OnClickCancel();
        return m_bMessage ? eBACK_TYPE.FALSE : eBACK_TYPE.TRUE;
    }

    /// <summary>Asks a question; both actions are optional.</summary>
    public static void ShowTwoButtonMessage(string strTitle, string strMessage, Action? okAction = null, Action? cancleAction = null) =>
        Open(new MsgInfo(MsgBoxUI.eBTN_TYPE.TwoButton, strTitle, strMessage, okAction, cancleAction));

    protected override void OnCloseComplete()
    {
        m_bMessage = false;
        base.OnCloseComplete();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Hide(false);
    }

    static IEnumerator coOpenLater(SceneManager scenes, MsgInfo info)
    {
        while (scenes.IsChanging) yield return null;
        Open(info);
    }

    void NextMessage()
    {
        if (!m_qMsgInfo.TryDequeue(out MsgInfo? info))
        {
            m_bMessage = false;
            SelfClose();
            return;
        }
        if (!Node.Active) OnOpen();
        m_bMessage = true;
        (m_shown, m_shownSince) = (info, Clock.RealTime);
        m_msgBoxItem.Set(info);
        UIManager.Instance?.ResetReadTime(Node);
    }

    void OnCloseMessage()
    {
        m_bMessage = false;
        NextMessage();
    }
}
