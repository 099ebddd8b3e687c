using Ardo.Ui;

namespace Ardo.Account;

/// <summary>Shows a web page in the system's browser. The window stays open until the player closes it.</summary>
public class WebViewFrameUI : UIBase2D, IUIParam<WebViewFrameUI.WebViewParam>
{
    protected WebViewParam m_param;

    /// <param name="UserId">The account for which the page is shown.</param>
    /// <param name="Complete">Called when the window closes.</param>
    public readonly record struct WebViewParam(string Url, string UserId = "", Action? Complete = null);

    public override eUI_TYPE GetUIType() => eUI_TYPE.WebViewFrame;

    public virtual void Set(WebViewParam param)
    {
        m_param = param;
        OnClickPage();
    }

    public override eBACK_TYPE Back()
    {
        OnClickClose();
        return eBACK_TYPE.TRUE;
    }

    [Bound]
    void OnClickPage()
    {
        if (m_param.Url != "") Device.OpenPage(m_param.Url);
    }

    [Bound]
    void OnClickClose()
    {
        SelfClose();
        m_param.Complete?.Invoke();
    }
}
