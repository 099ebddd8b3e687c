using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>The account page of the options, from which the player returns to the character selection or logs out.</summary>
public sealed class OptionAccount : OptionRoot
{
    const int LOG_OUT = 50079, REALLY = 900977552, COPIED = 900980472;

    public Button m_btnCopy = null!, m_btnLogout = null!, m_btnToLobby = null!;
    public Label m_lbVersion = null!, m_lbCode = null!, m_lbLanguage = null!;

    public override SystemOptionUI.eSYSTEM_OPTION Tab => SystemOptionUI.eSYSTEM_OPTION.eAccount;

    static AccountService Service => ServiceManager.Instance.GetServiceProvider().GetAccount();

    public override void Initialize()
    {
        string code = Service.GetUserData.strKvaCode;
        m_lbCode.Text = code != "" ? code : $"{DataManager.Instance.Access<Data.Account>().CharacterDbID}";
        if (ABFactoryVersionData.LoadVersionJson() is { } version) m_lbVersion.Text = $"v{version.GameVersion}({TagOf(version.ServerType)})";
        m_lbLanguage.Text = ItemLanguage.NameOf(LocalizeText.ms_Language);
    }

    static string TagOf(string serverType) => serverType switch
    {
        "TARVEL" => "STAGE",
        "TARVEL2" => "STAGE2",
        _ => serverType.Contains("LIVE", StringComparison.Ordinal) ? "LIVE" : serverType,
    };

    [Bound]
    void OnClickLogout() =>
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(LOG_OUT), LocalizeText.Translation(REALLY), () => Service.LogOut(bKickedOut: false));

    [Bound]
    void OnClickToLobby() => NetworkManager.Instance?.cq_zone_to_lobby();

    [Bound]
    void OnClickCopy()
    {
        Device.Clipboard = m_lbCode.Text;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COPIED));
    }
}
