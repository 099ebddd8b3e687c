using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>A tab of servers.</summary>
public sealed class LoginServerGroupItem : Row<string>
{
    public Label m_lbGroupName = null!;

    protected override void Show(string group) =>
        m_lbGroupName.Text = group == LoginServerSelectUI.RECOMMEND ? LocalizeText.Translation(57763) : group;
}
