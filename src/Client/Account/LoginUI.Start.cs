using Ardo.Assets;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Account;

// The login from the start button to the server. Only one attempt runs at a time. When it ends, the buttons are enabled again, even if it has failed.
public sealed partial class LoginUI
{
    Routine? m_coDisableInput;
    bool m_IsChecking, m_IsChecked;

    [Bound]
    void OnClickStart()
    {
        string offered = m_strOffered;
        if (!WithdrawPlayed())
        {
            _ = Start(m_IsChecked);
            return;
        }
        InputAccountUI();
        m_IsNameRefused = true;
        MsgBoxUI.Show("", LocalizeText.Translation(PLAYED, Label.Escape(offered)));
    }

    /// <summary>Logs in with the developer's account as soon as the servers are known.</summary>
    async void LogInWithoutInput()
    {
        await m_pAccount.DownloadServerList(false);
        (m_InputID.Value, m_InputPassword.Value, _) = LaunchSettings.AutoLogin;
        if (Connection.ConnectServerInfo == null && m_pAccount.Acceess.server_list is [.., var realm]) m_pAccount.SetSelectServer(realm.ServerSeq);
        OnClickStart();
    }

    async Task Start(bool isChecked)
    {
        if (m_IsChecking || m_coDisableInput is { Done: false }) return;
        m_IsChecking = true;
        ServiceManager.SendEvent("01_Touch to Start Touch");
        try
        {
            if (!isChecked && !await Waiting(OnVersionCheck())) return;
            m_IsChecked = true;
            Enter();
        }
        finally
        {
            m_IsChecking = false;
        }
    }

    /// <summary>Shows the loading animation until the task has finished.</summary>
    internal static async Task<T> Waiting<T>(Task<T> answer)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.Login);
        try
        {
            return await answer;
        }
        finally
        {
            UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Login);
        }
    }

    /// <summary>Whether the program and its bundles are up to date.</summary>
    static async Task<bool> OnVersionCheck()
    {
        await ABPatchManager.WakeServer();
        PatchBuildState build = await ABPatchManager.Instance.StepBuildVersionCheckAsync(false);
        if (ABPatchManager.Instance.State == PatchState.Error)
            // Waits until the patch window has closed, since only one message box should be open.
            WaitManager.Instance.OnRunWaitAction(nameof(OnVersionCheck), [static () => WaitManager.WaitTypeCheck(eUI_TYPE.MsgBox_Patch)],
                static () => MsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(3)), bReplace: true);
        else if (build != PatchBuildState.BuildUpdate) return !await ABPatchManager.Instance.CheckBuildVersionBundleCheck();
        return false;
    }

    void Enter()
    {
        if (IsNeedPlatformLogin) AccountService.LogIn();
        else if (m_IsTestMode && !CheckInput()) return;
        else if (Connection.ConnectServerInfo == null) OnChangeServer();
        else
        {
            Service.WriteData($" On click start : {m_lbServerName.Text}, {m_lbServerName.Text.Length}");
            LockInput();
            if (LoginManager.Instance?.Login() == false) OnChangeServer();
        }
    }

    /// <summary>Tells the player if the name is invalid or the password is missing. Returns whether both are there.</summary>
    public bool CheckInput()
    {
        int problem = IsNameBad ? 20019 : m_InputPassword.Value == "" ? 20029 : 0;
        if (problem != 0) MsgBoxUI.Show("", LocalizeText.Translation(problem));
        return problem == 0;
    }

    void LockInput()
    {
        m_coDisableInput?.Stop();
        m_coDisableInput = StartRoutine(coDisableInput());
    }

    /// <summary>Disables the buttons while a login runs, but only for a limited time, because an answer may never come.</summary>
    IEnumerator coDisableInput()
    {
        m_BtnTabToStart.isEnabled = m_BtnLogin.isEnabled = false;
        double start = Clock.RealTime;
        do yield return Wait.RealSeconds(0.5f);
        while (Clock.RealTime - start < LOCK_SECONDS && UIManager.Instance?.IsWaiting() == true);
        m_BtnTabToStart.isEnabled = m_BtnLogin.isEnabled = true;
    }

    /// <summary>
    /// Called when the player has answered that the account name is mistyped. The name is selected for correction when the message box closes.
    /// </summary>
    public void CorrectName()
    {
        m_IsNameRefused = true;
        RefreshLoginBtnEvent();
    }

    /// <summary>Enables the buttons again after a failed login.</summary>
    public void RefreshLoginBtnEvent()
    {
        m_coDisableInput?.Stop();
        m_BtnTabToStart.isEnabled = m_BtnLogin.isEnabled = true;
    }
}
