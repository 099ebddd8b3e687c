using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>Shows that the servers are under maintenance. The player can't continue from here.</summary>
public sealed class ServerCheckUI : UIBase2D
{
    public Label m_lbDescription = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ServerCheck;

    public override void Initialize() => m_lbDescription.Text = LocalizeText.SystemTranslation(3022);

    public override void Destroy()
    {
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;
}
