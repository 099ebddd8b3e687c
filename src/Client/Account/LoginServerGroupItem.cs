using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A tab in the server list, which shows a group of servers.</summary>
public sealed class LoginServerGroupItem : Row<string>
{
    const int RECOMMENDED_REALMS = 57763;

    public Label m_lbGroupName = null!;

    protected override void Show(string group) =>
        m_lbGroupName.Text = group == LoginServerSelectUI.RECOMMEND ? LocalizeText.Translation(RECOMMENDED_REALMS) : group;
}
