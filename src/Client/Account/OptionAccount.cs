/*
 * Fills the account page once when it is initialized, then keeps the parts that depend on the
 * login type up to date in Refresh, which can run again later. The login type is looked up in one
 * table, which supplies the icon and name and also decides whether the account counts as linked.
 * The button handlers keep no state of their own: they pass the request to the account service,
 * the store, the network or the clipboard, some of them after a confirmation.
 */
using Ardo.Assets;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>The account page of the options, from which the player returns to the character selection or logs out.</summary>
public sealed class OptionAccount : OptionRoot
{
    const int LOG_OUT = 50079, REALLY = 900977552, COPIED = 900980472, UNREGISTER = 900977550, REALLY_UNREGISTER = 900977551,
        NOTHING = 900977313, NOTHING_TO_RESTORE = 900977597, GUESTS = 72023;

    /// <summary>
    /// Being listed here also makes a type count as linked in Refresh, with Guest as the exception,
    /// so a new entry changes the buttons as well as the icon.
    /// </summary>
    static readonly Dictionary<eLoginType, (string Icon, int Name)> s_platforms = new()
    {
        [eLoginType.Google] = ("icon_google", 900977548),
        [eLoginType.Facebook] = ("icon_facebook", 900977553),
        [eLoginType.Guest] = ("icon_guest", 900977546),
        [eLoginType.Apple] = ("icon_apple", 900985619),
        [eLoginType.Sorrel] = ("icon_orlenda_sorrel", 901010057),
    };

    public Button m_btnCopy = null!, m_btnLogout = null!, m_btnToLobby = null!;
    public Label m_lbVersion = null!, m_lbCode = null!, m_lbLanguage = null!;

    /// <summary>The part of the page that is shown only if players log in through a platform.</summary>
    public Node m_objPlatform = null!;

    public Sprite m_spLoginType = null!;
    public Label m_lbLoginType = null!;
    public Button m_btnAccountLink = null!, m_btnUnregister = null!, m_btnCustomService = null!, m_btnRestore = null!;

    public override SystemOptionUI.eSYSTEM_OPTION Tab => SystemOptionUI.eSYSTEM_OPTION.eAccount;

    /// <summary>
    /// Within this class the name means this property, not the static class Service of the same
    /// namespace.
    /// </summary>
    static AccountService Service => ServiceManager.Instance.GetServiceProvider().GetAccount();

    /// <summary>Returns the icon of a platform; empty if there is none.</summary>
    internal static string IconOf(eLoginType type) => s_platforms.GetValueOrDefault(type == eLoginType.RIDOZ ? eLoginType.Apple : type).Icon ?? "";

    public override void Initialize()
    {
        string code = Service.GetUserData.strKvaCode;
        // Without a code from the account service, the label shows the id of the current character
        // instead.
        m_lbCode.Text = code != "" ? code : $"{DataManager.Instance.Access<Data.Account>().CharacterDbID}";
        if (ABFactoryVersionData.LoadVersionJson() is { } version) m_lbVersion.Text = $"v{version.GameVersion}({TagOf(version.ServerType)})";
        m_lbLanguage.Text = ItemLanguage.NameOf(LocalizeText.ms_Language);
        m_objPlatform.Active = PlatformSettings.IsUsed;
        Refresh();
    }

    public override void Refresh()
    {
        eLoginType type = Service.GetLoginType();
        // A type that isn't in the table leaves the icon and name as they were.
        if (s_platforms.TryGetValue(type, out (string Icon, int Name) platform))
            (m_spLoginType.SpriteName, m_lbLoginType.Text) = (platform.Icon, LocalizeText.Translation(platform.Name));
        // Google gives true; Guest gives false although it is in the table.
        bool linked = type != eLoginType.Guest && s_platforms.ContainsKey(type);
        m_btnAccountLink.Active = !linked;
        m_btnUnregister.DisabledReason = linked ? "" : LocalizeText.Translation(GUESTS);
    }

    /// <summary>
    /// The exact names are tested first; the search for "LIVE" is case-sensitive, so "X_LIVE"
    /// becomes "LIVE" while "x_live" is returned unchanged.
    /// </summary>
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
    void OnLinkAccount() => Service.ShowLogInUI(eUI_TYPE.OptionMain);

    [Bound]
    void OnClickUnRegister() =>
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(UNREGISTER), LocalizeText.Translation(REALLY_UNREGISTER), Service.Unregister);

    [Bound]
    void OnClickCustomService() => ServiceManager.Instance.GetServiceProvider().GetCustomer().Open();

    [Bound]
    void OnRestore() => StoreManager.Instance.RequestInAppPurchaseRestore(
        _ => MsgBoxUI.Show(LocalizeText.Translation(NOTHING), LocalizeText.Translation(NOTHING_TO_RESTORE)));

    [Bound]
    void OnClickToLobby() => NetworkManager.Instance?.cq_zone_to_lobby();

    [Bound]
    void OnClickCopy()
    {
        // Copies what the label shows, so it is the character's id if there was no code.
        Device.Clipboard = m_lbCode.Text;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COPIED));
    }
}
