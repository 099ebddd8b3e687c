/*
 * Starts the publisher's platform and creates the services that depend on it. Init fetches the
 * account and analytics services and then calls StartPim, whose answer arrives in OnEntered.
 * Success sets m_pimStarted, which IsInit reports, and raises delegateOnReady. Maintenance offers
 * only to quit; other errors raise delegateOnFail and show a box whose button calls StartPim
 * again.
 */
using System.Globalization;
using Ardo.Assets;
using Ardo.Data;

namespace Ardo.Platform;

/// <summary>Provides the services of the publisher's platform.</summary>
public sealed class ServiceTarvel : ServiceProvider
{
    /// <summary>
    /// Ids of the translated title and text of the box that offers another attempt.
    /// </summary>
    const int NO_CONNECTION = 23567, NOT_REACHED = 23569;

    static readonly Dictionary<SystemLanguage, KvLocale> s_Locales = new()
    {
        [SystemLanguage.Chinese] = KvLocale.ZH_MO,
        [SystemLanguage.Indonesian] = KvLocale.ID_ID,
        [SystemLanguage.Japanese] = KvLocale.JA_JP,
        [SystemLanguage.Korean] = KvLocale.KO_KR,
        [SystemLanguage.Thai] = KvLocale.TH_TH,
        [SystemLanguage.Vietnamese] = KvLocale.VI_VN,
        [SystemLanguage.ChineseSimplified] = KvLocale.ZH_CN,
        [SystemLanguage.ChineseTraditional] = KvLocale.ZH_HK,
    };

    readonly ServiceMsgBox m_box = new();
    /// <summary>
    /// Set only when the platform has accepted the start, so a failed attempt can be repeated.
    /// </summary>
    bool m_pimStarted;

    public override bool IsInit => m_pimStarted;

    public override void Init()
    {
        // Both services are requested before the start, so that they exist when OnEntered raises
        // delegateOnReady.
        GetAccount();
        GetAnalytics();
        StartPim();
    }

    /// <summary>
    /// Languages outside the table get English: Japanese sends 8, French 114.
    /// </summary>
    public override void SetLocale(SystemLanguage language) => Pim.Instance.SetLocale(s_Locales.GetValueOrDefault(language, KvLocale.EN_US));

    public override void SetWorldID(int worldID) =>
        Pim.Instance.SetTarvelAnalyticsUserExtraInfo("worldid", worldID.ToString(CultureInfo.InvariantCulture));

    protected override AccountService MakeAccount() => new AccountServiceTarvel();

    protected override AnalyticsService MakeAnalytics() => new AnalyticsServiceTarvel();

    protected override CustomerService MakeCustomer() => new CustomerServiceTarvel();

    protected override NotificationService MakeNotification() => new NotificationServiceTarvel();

    protected override PermissionService MakePermission() => new PermissionServiceTarvel();

    protected override InAppPurchaseService MakeInAppPurchase() => new InAppPurchaseServiceTarvel();

    void StartPim()
    {
        // Keeps a started platform from being entered twice. A retry after a failure passes this
        // check and repeats all three calls.
        if (m_pimStarted) return;
        Pim.Instance.PushInit(null, PlatformSettings.PushSenderId);
        Pim.Instance.SetOptions(new KvOptions());
        Pim.Instance.EnterPim(OnEntered);
    }

    void OnEntered(VyxPimResult answer)
    {
        Log($"Init : {answer}");
        // The services have also started if the platform only rejects the saved login. The account service then handles the login.
        if (answer.errorCode == 0 || Pim.Instance.IsAuthCrashError(answer.errorCode))
        {
            // Set before the delegate runs, so that its listeners already see IsInit as true.
            m_pimStarted = true;
            delegateOnReady.Invoke();
        }
        else if (answer.errorCode == (int)KvErrorCode.CODE_PIMSERVER_CONSOLE_MAINTENANCE)
            PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(3022), App.Quit);
        else
        {
            // Listeners learn of the failure before the box appears, and again after each failed
            // retry.
            delegateOnFail.Invoke();
            m_box.Show(LocalizeText.Translation(NO_CONNECTION), $"{LocalizeText.Translation(NOT_REACHED)}\n\r code : {answer.errorCode}", StartPim);
        }
    }
}
