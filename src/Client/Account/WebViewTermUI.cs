using Ardo.Ui;

namespace Ardo.Account;

/// <summary>Shows the publisher's terms, to which the player can agree.</summary>
public sealed class WebViewTermUI : WebViewFrameUI
{
    /// <summary>Agreement to the terms of service, and to the use of personal data.</summary>
    public List<Toggle> m_tgAgree = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.WebViewTerm;

    public override void Initialize()
    {
        foreach ((int term, Toggle toggle) in m_tgAgree.Index()) On(toggle.Changed, () => TermManager.Agree(m_param.UserId, term, toggle.Value));
    }

    public override void Set(WebViewParam param)
    {
        base.Set(param);
        foreach (Toggle toggle in m_tgAgree) toggle.Set(false, notify: false);
    }
}
