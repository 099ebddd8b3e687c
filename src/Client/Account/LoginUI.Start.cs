using Ardo.Assets;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Account;

// The way from the start button to the server. One attempt runs at a time; however it ends, the controls work again.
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
        MsgBoxUI.Show("", LocalizeText.Translation(PLAYED, Label.Escape(offered)));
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

    /// <summary>Shows that an answer takes its time.</summary>
    static async Task<bool> Waiting(Task<bool> answer)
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

    /// <summary>Whether the program and its bundles are still current.</summary>
    static async Task<bool> OnVersionCheck()
    {
        PatchBuildState build = await ABPatchManager.Instance.StepBuildVersionCheckAsync(false);
        if (ABPatchManager.Instance.State == PatchState.Error)
            // One box after the other.
            WaitManager.Instance.OnRunWaitAction(nameof(OnVersionCheck), [static () => WaitManager.WaitTypeCheck(eUI_TYPE.MsgBox_Patch)],
                static () => MsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(3)), bReplace: true);
        else if (build != PatchBuildState.BuildUpdate) return !await ABPatchManager.Instance.CheckBuildVersionBundleCheck();
        return false;
    }

    void Enter()
    {
        if (IsNeedPlatformLogin) AccountService.LogIn();
        else if (m_IsTestMode && !CheckInput()) return;
        else if (Connection.ConnectServerInfo == null && !ChooseOnlyServer()) OnChangeServer();
        else
        {
            LockInput();
            if (LoginManager.Instance?.Login() == false) OnChangeServer();
        }
    }

    /// <summary>Nobody has to choose among one.</summary>
    bool ChooseOnlyServer()
    {
        if (m_pAccount.Acceess.server_list is not [var only]) return false;
        m_pAccount.SetSelectServer(only.ServerSeq);
        return Connection.ConnectServerInfo != null;
    }

    bool CheckInput()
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

    /// <summary>Holds the controls while a login runs, at most for a while: an answer may never come.</summary>
    IEnumerator coDisableInput()
    {
        m_BtnTabToStart.isEnabled = m_BtnLogin.isEnabled = false;
        double start = Clock.RealTime;
        do yield return Wait.RealSeconds(0.5f);
        while (Clock.RealTime - start < LOCK_SECONDS && UIManager.Instance?.IsWaiting() == true);
        m_BtnTabToStart.isEnabled = m_BtnLogin.isEnabled = true;
    }

    /// <summary>Lets the player correct the name when the message box that asked about it has closed.</summary>
    public void CorrectName()
    {
        m_IsNameRefused = true;
        RefreshLoginBtnEvent();
    }

    /// <summary>A login ended without success.</summary>
    public void RefreshLoginBtnEvent()
    {
        m_coDisableInput?.Stop();
        m_BtnTabToStart.isEnabled = m_BtnLogin.isEnabled = true;
    }
}
