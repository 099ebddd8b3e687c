/*
 * Shows the languages as a list in which the current one is marked. Choosing another opens a
 * question with two callbacks: one runs Change, which stores the language and leaves for the
 * intro, the other runs SelectCheck, which puts the mark back on the language still in use.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>The language list. After a change the game starts again with the intro, because all texts must be loaded anew.</summary>
public sealed class OptionLanguage : UIBase2D
{
    const int TITLE = 900951415, REALLY = 900951416;

    /// <summary>The languages for which there are texts.</summary>
    static readonly SystemLanguage[] s_Languages = [SystemLanguage.English, SystemLanguage.Korean, SystemLanguage.Thai, SystemLanguage.Vietnamese];

    public RowPool<SystemLanguage> m_ListLanguage = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.OptionLanguage;

    public override void Initialize()
    {
        m_ListLanguage.Fill(s_Languages);
        m_ListLanguage.Chosen.Add(OnToggleLanguage);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        SelectCheck();
    }

    static void Change(SystemLanguage language)
    {
        UIManager.Instance?.Close(eUI_TYPE.OptionLanguage, bImmediate: true);
        LocalizeText.ms_Language = language;
        Preferences.Set("ZanLanguage", (int)language);
        Preferences.Save();
        // A connected player is logged out with the intro as the target; without a connection
        // there is no session to end, so the scene changes directly.
        if (NetworkManager.Instance is { IsConnected: true } manager) manager.cq_auth_logout(eSceneTrasition.Intro);
        else SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Intro);
    }

    void SelectCheck() => m_ListLanguage.Choose(static language => language == LocalizeText.ms_Language);

    void OnToggleLanguage(SystemLanguage language)
    {
        // The current language needs no restart, so no question is asked.
        if (language == LocalizeText.ms_Language) return;
        MsgBoxUI.ShowTwoButtonMessage(
            LocalizeText.Translation(TITLE), LocalizeText.Translation(REALLY, ItemLanguage.NameOf(LocalizeText.ms_Language), ItemLanguage.NameOf(language)),
            () => Change(language), SelectCheck);
    }
}
