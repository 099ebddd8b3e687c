using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Account;

/// <summary>Asks players to agree to the publisher's terms, once for each account on this device.</summary>
public static class TermManager
{
    static readonly string[] s_terms = ["_term", "_privacy"];

    static string m_StrUserID = "";
    static Action<bool>? m_ActionComplete;

    /// <summary>Calls <paramref name="complete"/> with whether the account has agreed; opens the page with the terms if it hasn't yet.</summary>
    public static void CheckTerm(string strId, Action<bool>? complete)
    {
        (m_StrUserID, m_ActionComplete) = (strId, complete);
        if (CheckAccountTerm()) complete?.Invoke(true);
        else UIManager.Instance?.Open(eUI_TYPE.WebViewTerm, new WebViewFrameUI.WebViewParam(PlatformSettings.TermsPage, strId, TermComplete));
    }

    public static bool CheckAccountTerm() => Array.TrueForAll(s_terms, static term => Preferences.GetInt(m_StrUserID + term) == 1);

    public static void TermComplete() => m_ActionComplete?.Invoke(CheckAccountTerm());

    /// <summary>Saves whether an account has agreed to one of the two terms: 0 for the terms of service, 1 for the use of personal data.</summary>
    public static void Agree(string userId, int term, bool agrees) => Preferences.Set(userId + s_terms[term], agrees ? 1 : 0);
}
