using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Asks the player to answer another player's invitation.</summary>
public sealed class RequestBoxUI : UIBase2D, IUIParam<RequestBoxUI.ParamBase>
{
    public Label m_lbTitle = null!;
    public Label m_lbDescription = null!;
    public Button m_btnAccept = null!;
    public Button m_btnReject = null!;

    ParamBase? m_param;

    public bool IsTimeSpaceRequest => m_param?.IsTimeSpace == true;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RequestMsgBox;

    public override void Initialize()
    {
        m_btnAccept.Clicked.Add(OnClickAccept);
        m_btnReject.Clicked.Add(RejectFromOut);
    }

    public override void Destroy()
    {
    }

    public void Set(ParamBase param)
    {
        m_param = param;
        m_lbTitle.Text = param.Title;
        m_lbDescription.Text = param.Description;
    }

    /// <summary>Rejects and closes, also for code that needs the invitation out of the way.</summary>
    public void RejectFromOut() => Answer(m_param?.OnReject);

    /// <summary>Shows an invitation; one that still waits is rejected.</summary>
    public static void OpenRequestWindow(ParamBase param)
    {
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.RejectFromOut();
        UIManager.Instance?.Close(eUI_TYPE.RequestMsgBox);
        UIManager.Instance?.Open<RequestBoxUI, ParamBase>(eUI_TYPE.RequestMsgBox, param);
    }

    void OnClickAccept() => Answer(m_param?.OnAccept);

    void Answer(Action? action)
    {
        m_param = null;
        action?.Invoke();
        SelfClose();
    }

    /// <summary>An invitation.</summary>
    public record ParamBase(string Title, string Description, Action? OnAccept, Action? OnReject)
    {
        /// <summary>It leads into the time-space garden.</summary>
        public bool IsTimeSpace { get; init; }
    }
}
