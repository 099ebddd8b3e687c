using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A realm, and how many characters the account has there.</summary>
public sealed class LoginServerNameTabItem : Row<LoginWithCharacterUI.ServerInfo>
{
    public Label m_lbServerName = null!, m_lbCharCount = null!;

    protected override void Show(LoginWithCharacterUI.ServerInfo data) =>
        (m_lbServerName.Text, m_lbCharCount.Text) = (data.strServerName, $"[{data.charCount}]");
}
