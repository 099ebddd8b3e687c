using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A tab for a server, with the number of the account's characters there.</summary>
public sealed class LoginServerNameTabItem : Row<LoginWithCharacterUI.ServerInfo>
{
    public Label m_lbServerName = null!, m_lbCharCount = null!;

    protected override void Show(LoginWithCharacterUI.ServerInfo data) =>
        (m_lbServerName.Text, m_lbCharCount.Text) = (data.strServerName, $"[{data.charCount}]");
}
