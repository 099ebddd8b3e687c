using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Account;

/// <summary>The title screen, on which the player enters the account and chooses the server.</summary>
public sealed partial class LoginUI : UIBase2D
{
    const int NAME_LENGTH = 64, CHOOSE_REALM = 56032, PLAYED = 71071;
    const int CLICKS = 5;
    const float LOCK_SECONDS = 8, FADE = 0.4f;

    public Button m_BtnLogin = null!, m_BtnFindChar = null!, m_BtnChangeAccount = null!, m_BtnChangeServer = null!, m_BtnTabToStart = null!;
    public Label m_lbVersion = null!, m_lbServerName = null!;
    public Label? m_lbKvsn;
    public Sprite? m_ImgDefault, m_ImgPlatformIcon;
    public InputField m_InputID = null!, m_InputPassword = null!;
    public Node m_IdPswdObject = null!, m_AlphaParentObject = null!;

    /// <summary>The developers' panel, which opens after some clicks on an invisible button.</summary>
    public Node m_HiddenObject = null!;
    public Button m_btnEGBox = null!;

    Node? m_aniPortate;
    bool m_IsTestMode;
    int m_nClicks;

    /// <summary>The account name that was filled in automatically; empty once the player has changed the name or password.</summary>
    string m_strOffered = "";

    /// <summary>Whether the open message is about the name rather than the password.</summary>
    bool m_IsNameRefused;

    static AccountService AccountService => ServiceManager.Instance.GetServiceProvider().GetAccount();
    static Data.Account m_pAccount => DataManager.Instance.Access<Data.Account>();
    static ConnectionInfo Connection => m_pAccount.LastConnection;

    /// <summary>Whether the login goes through a platform on which the player isn't signed in yet.</summary>
    bool IsNeedPlatformLogin => !m_IsTestMode && !AccountService.IsLogin;

    bool IsNameBad => UtilStream.isVaildID(m_InputID.Value.Trim(), 1) != 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Login;

    public override void Initialize()
    {
        m_IsTestMode = ABFactoryVersionData.LoadVersionJson()?.LoginType is 1 or 4;
        m_ImgPlatformIcon?.Node.Active = false;
        m_AlphaParentObject.Active = false;
        m_BtnChangeAccount.Node.Active = !m_IsTestMode;
        m_btnEGBox.Active = Main.IsDevelopment; // Otherwise players could reach this button with the Tab key.
        m_BtnFindChar.Active = UIManager.Instance?.HasWindow(eUI_TYPE.LoginWithChar) == true;
        m_InputID.CharacterLimit = m_InputPassword.CharacterLimit = NAME_LENGTH;
        m_InputID.Changed.Add(OnChange);
        m_InputPassword.Changed.Add(OnChange);
        m_pAccount.OnUpdateAccountData += OnRefreshConfig;
        MessageManager.Instance?.AddMessageEvent(eMESSAGE_CODE.LoginRefreshConfig, _ => OnRefreshConfig());
        LoginManager.Instance?.LoginSuccessAction.Add(LockInput);
        UIManager.Instance?.onCloseEvent += OnCloseWindow;
        LoadAniPortrate();
        ABPatchManager.Instance.Init(DownloadType.PATCH_DOWNLOAD);
    }

    public override void Destroy()
    {
        m_pAccount.OnUpdateAccountData -= OnRefreshConfig;
        UIManager.Instance?.onCloseEvent -= OnCloseWindow;
        StopRoutines();
        MessageManager.Instance?.RemoveMessageEvent(eMESSAGE_CODE.LoginRefreshConfig);
        m_aniPortate?.Destroy();
        m_aniPortate = null;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_strOffered = Connection.strId;
        WithdrawPlayed();
        ABFactoryVersionData? version = ABFactoryVersionData.LoadVersionJson();
        if (version is not null)
            m_lbVersion.Text = $"v.{version.GameVersion}_b{version.BundleVersion}_{version.Revision}[{version.ServerType}]";
        LoginManager.Instance?.StartAuth();
        OnChangeLoginType(0);
        if (m_IsTestMode || version?.LoginType == NetworkManager.PROMOTION) StartFadeIn();
        if (!m_IsTestMode) Watch(() => AccountService.GetUserData.loginType.Value, OnChangeLoginType);
    }

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    /// <summary>Shows the controls of the title screen.</summary>
    public void StartFadeIn()
    {
        _ = m_pAccount.DownloadServerList(false);
        m_IdPswdObject.Active = m_IsTestMode;
        m_BtnTabToStart.Node.Active = !m_IsTestMode;
        if (m_AlphaParentObject.Active) return;
        m_AlphaParentObject.Active = true;
        if (m_IsTestMode) After(FADE, UIHide.CheckAutoLogin ? LogInWithoutInput : AskForAccount);
        foreach (WidgetTween tween in m_AlphaParentObject.GetAll<WidgetTween>())
        {
            tween.Reset();
            tween.PlayForward();
        }
    }

    /// <summary>Moves the focus to the first empty field.</summary>
    void AskForAccount()
    {
        if (UiCamera.Focus is not null) return;
        if (m_InputID.Value == "") m_InputID.Selected = true;
        else if (m_InputPassword.Value == "") m_InputPassword.Selected = true;
    }

    /// <summary>After a message about a failed login, selects the refused name or password, so that typing replaces it.</summary>
    void OnCloseWindow(eUI_TYPE type)
    {
        if (type != eUI_TYPE.MsgBox || !m_IsTestMode || !m_IdPswdObject.ActiveInTree) return;
        InputField refused = IsNameBad || m_IsNameRefused ? m_InputID : m_InputPassword;
        m_IsNameRefused = false;
        refused.Selected = true;
        refused.SelectAll();
    }

    /// <summary>Shows the icon of the platform on which the player is signed in.</summary>
    void OnChangeLoginType(int loginType)
    {
        if (loginType > 0 && !m_IsTestMode) StartFadeIn();
        string icon = OptionAccount.IconOf((eLoginType)loginType);
        m_ImgDefault?.Node.Active = loginType == 0;
        m_ImgPlatformIcon?.Node.Active = icon != "";
        m_ImgPlatformIcon?.SpriteName = icon;
        m_lbKvsn?.Text = Main.IsDevelopment ? AccountService.GetUserData.serialNumber.ToString() : "";
    }

    /// <summary>Loads the scene behind the title screen, which depends on the last episode that the player has seen.</summary>
    void LoadAniPortrate()
    {
        if (AssetBundleManager.LoadAsset<DataAsset>("bundle/ardo/titleSceneChange") is not { } asset) return;
        int episode = m_pAccount.GetLastEpisode();
        if (Json.Read<TitleJson>(asset.Text)?.titleScene.Find(scene => scene.index == episode) is not { } found) return;
        m_aniPortate = RuntimeObjectManager.Instance?.Instantiate<Node>($"bundle/{found.filePath}", usePatch: true);
        if (m_aniPortate is not { } title) return;
        if (title.GetBelow<Camera>() is { } view) CameraHandler.Instance?.StandAt(view);
        TitleHero.Show(title);
    }

    void OnRefreshConfig()
    {
        InputAccountUI();
        m_lbServerName.Text = Connection.ConnectServerInfo?.ServerName ?? LocalizeText.Translation(CHOOSE_REALM);
    }

    public void InputAccountUI()
    {
        Fill(m_InputID, Connection.strId);
        Fill(m_InputPassword, Connection.strPassword);

        // The player may be writing: the same text again would move the caret and end the selection.
        static void Fill(InputField field, string text)
        {
            if (field.Value != text) field.Set(text, notify: false);
        }
    }

    /// <summary>
    /// Replaces the filled-in account if another client on this computer is using it, since logging in would end that client's session. Returns whether it was
    /// replaced.
    /// </summary>
    bool WithdrawPlayed()
    {
        // No account is in use on the title screen. The flag can still be set if the connection broke in the character list, where the client sends no logout.
        m_pAccount.bLogin = false;
        if (!m_IsTestMode || m_strOffered == "" || m_strOffered != Connection.strId || !Data.Account.IsPlayedElsewhere(m_strOffered)) return false;
        m_pAccount.FillInAccount();
        m_strOffered = Connection.strId;
        return true;
    }

    void OnChange()
    {
        if (!m_IsTestMode) return;
        // The saved password belongs only to the saved name.
        if (m_strOffered != "" && Connection.strId != m_InputID.Value.Trim()) m_InputPassword.Set("", notify: false);
        if ((Connection.strId, Connection.strPassword) != (m_InputID.Value.Trim(), m_InputPassword.Value)) m_strOffered = "";
        (Connection.LoginType, Connection.strId, Connection.strPassword) = (eLoginType.None, m_InputID.Value.Trim(), m_InputPassword.Value);
    }

    [Bound]
    void OnChangeAccount()
    {
        if (m_IsTestMode)
        {
            Connection.LoginType = eLoginType.None;
            m_strOffered = Connection.strId = Connection.strPassword = "";
            InputAccountUI();
        }
        else if (IsNeedPlatformLogin) AccountService.LogIn();
        else AccountService.ShowLogInUI(eUI_TYPE.Login);
    }

    [Bound]
    void OnClickEGBox()
    {
        m_nClicks = Main.IsDevelopment ? m_nClicks + 1 : 0;
        if (m_nClicks < CLICKS) return;
        m_nClicks = 0;
        m_HiddenObject.Active ^= true;
    }

    /// <summary>Switches between the login by name and the login through a platform.</summary>
    [Bound]
    void OnClickTestButton()
    {
        m_IsTestMode ^= true;
        (Connection.LoginType, Connection.TestMode) = (m_IsTestMode ? eLoginType.None : eLoginType.Guest, m_IsTestMode);
        (m_IdPswdObject.Active, m_BtnTabToStart.Node.Active) = (m_IsTestMode, !m_IsTestMode);
        if (m_IsTestMode) return;
        AccountService.Init(eLoginType.Guest);
        AccountService.LogIn();
    }

    /// <summary>Opens the window with the publisher's terms, so that developers can look at it.</summary>
    [Bound]
    void OnClickTestWebView() => UIManager.Instance?.Open(eUI_TYPE.WebViewTerm, new WebViewFrameUI.WebViewParam(PlatformSettings.TermsPage));

    [Bound]
    void OnTestLogin() => LoginManager.Instance?.PlatformLogin();

    [Bound]
    void OnChangeServer() => UIManager.Instance?.Open<LoginServerSelectUI, LoginServerSelectUI.AccountParam>(
        eUI_TYPE.ServerSelect, new(m_InputID.Value.Trim(), m_InputPassword.Value, RefreshLoginBtnEvent));
}
