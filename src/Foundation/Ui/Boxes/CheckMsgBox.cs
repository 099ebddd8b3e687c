/*
 * Queues questions and shows them in one window. Set displays a question at once only if none is
 * showing; otherwise it waits until OK, Cancel or Back leads to NextMessage, which shows the next
 * one or closes the window. m_bMessage records whether a question is on display.
 */
namespace Ardo.Ui;

/// <summary>Shows questions with a check box, one after the other.</summary>
public sealed class CheckMsgBox : UIBase2D
{
    public Label m_lbTitle = null!;
    public Label m_lbMainDesc = null!;
    public Label m_lbSubDesc = null!;
    public Toggle m_tgChecked = null!;
    public Button m_btnOk = null!;
    public Button m_btnCancel = null!;

    readonly Queue<MsgInfo> m_qCheckMsg = new();
    Action<bool>? OnEventOk;
    bool m_bMessage;

    /// <summary>Whether the check box of the current question is ticked.</summary>
    public bool Checked { get; private set; }

    public override eUI_TYPE GetUIType() => eUI_TYPE.CheckMsgBox;

    public override void Initialize()
    {
        m_btnOk.Clicked.Add(OnClickOk);
        m_btnCancel.Clicked.Add(OnClickCancel);
        m_tgChecked.Changed.Add(OnChangeChecked);
    }

    public override void Destroy()
    {
    }

    public void Set(string strTitle, string strMainText, string strSubText, Action<bool>? onOk)
    {
        m_qCheckMsg.Enqueue(new(strTitle, strMainText, strSubText, onOk));
        if (!m_bMessage) NextMessage();
    }

    public override eBACK_TYPE Back()
    {
        OnClickCancel();
        // OnClickCancel has already moved on, so m_bMessage now tells whether another question
        // took the place of the cancelled one.
        return m_bMessage ? eBACK_TYPE.FALSE : eBACK_TYPE.TRUE;
    }

    public void OnClickOk()
    {
        // Must run before NextMessage, which replaces the callback and clears Checked. A question
        // added by the callback is queued and shown in its turn.
        OnEventOk?.Invoke(Checked);
        NextMessage();
    }

    public void OnClickCancel() => NextMessage();

    void OnChangeChecked() => Checked = m_tgChecked.Value;

    void NextMessage()
    {
        m_bMessage = m_qCheckMsg.TryDequeue(out MsgInfo next);
        OnEventOk = next.onEvent1;
        if (!m_bMessage)
        {
            SelfClose();
            return;
        }
        (m_lbTitle.Text, m_lbMainDesc.Text, m_lbSubDesc.Text) = (next.strTitle, next.strMainText, next.strSubText);
        // Without notification OnChangeChecked doesn't run, so Checked is reset separately.
        m_tgChecked.Set(false, notify: false);
        Checked = false;
        UIManager.Instance?.ResetReadTime(Node);
    }

    /// <summary>A question; onEvent1 gets the state of the check box.</summary>
    public readonly record struct MsgInfo(string strTitle, string strMainText, string strSubText, Action<bool>? onEvent1);
}
