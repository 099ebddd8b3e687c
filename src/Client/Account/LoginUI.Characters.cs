/*
 * A click does the first thing still missing: it starts the platform login, or downloads the
 * server list and then shows the result, or shows it at once.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Account;

// Finds the servers on which the player has characters.
public sealed partial class LoginUI
{
    const int KNOWS_NOBODY = 57782;

    [Bound]
    void OnFindChar()
    {
        // Ends after starting the platform login; the player has to click again to see the
        // characters.
        if (IsNeedPlatformLogin) AccountService.LogIn();
        else if (m_pAccount.GetServerList() == null) _ = DownloadServerList();
        else ShowCharacters();
    }

    async Task DownloadServerList()
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        await m_pAccount.DownloadServerList(true);
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        ShowCharacters();
    }

    static void ShowCharacters()
    {
        if (m_pAccount.GetTotalCharacterCount() > 0) UIManager.Instance?.Open<LoginWithCharacterUI, UIEmptyParam>(eUI_TYPE.LoginWithChar, default);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(KNOWS_NOBODY));
    }
}
