/*
 * Runs the client's account, payment, permission, push and analytics services against a scripted
 * platform instead of a real one. The constructor installs that platform in Pim.Instance, tests
 * put results into Answers under the name of a call, and Count tells how often the call was made.
 * Results arrive only as the game runs on, so a test starts an action, calls Pass or Step, and
 * then checks callbacks, windows and stored data. Successful logins are collected in m_loggedIn.
 */
using Ardo.Account;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;
using quest_meta;
using questgroup_meta;

namespace Ardo;

public sealed class PlatformTests : GameHost
{
    /// <summary>
    /// A login that no test has scripted still succeeds, with serial number 77, so tests script
    /// only the results they care about.
    /// </summary>
    readonly ScriptedPlatform m_platform = new();
    readonly AccountServiceTarvel m_account = new();
    readonly List<long> m_loggedIn = [];

    public PlatformTests()
        : base(patched: true)
    {
        // Field initialisers run before this body, so m_account already exists when the platform
        // is installed. It works because the service looks up Pim.Instance.account when it is
        // used, which also lets a test swap the platform later.
        Pim.Instance.account = m_platform;
        m_account.delegateOnSuccess.Add(user => m_loggedIn.Add(user.serialNumber));
    }

    static bool BoxIsOpen => UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox);

    static void Confirm() => UIManager.Instance!.Get<MsgBoxUI>(eUI_TYPE.MsgBox)!.m_msgBoxItem.OnClickConfirm();

    /// <summary>
    /// The code is stored as a plain number, so a test can also pass one that KvErrorCode does not
    /// define.
    /// </summary>
    static VyxPimLoginResult Failure(KvErrorCode code) => new() { errorCode = (int)code };

    [Fact]
    public void TimedEventQuestsTellWhenTheyBegin()
    {
        Assert.Empty(LoginManager.GetListHour());
        // The hours are out of order and 18 occurs twice: the result must be sorted and keep the
        // duplicate.
        int[] hours = [18, 12, 18];
        for (int i = 0; i < hours.Length; i++)
            MetaTable.Instance.With(new quest_data { Meta_id = i + 1, Ex_type = ExType_e.Ontime, Clear_time_start = hours[i] });
        // Quest 4 has an hour but is not of the Ontime type, so its 7 must not appear.
        MetaTable.Instance.With(new quest_data { Meta_id = 4, Clear_time_start = 7 });
        // The group also names quest 5, which is not in the table. It has to be passed over
        // without an error.
        List<QuestRotate> quests = [.. Enumerable.Range(1, 5).Select(id => new QuestRotate { Quest_meta_id = id })];
        MetaTable.Instance.With(new questgroup_data { Meta_id = 1, Kind = kind_e.Event, Quests = quests });
        Assert.Equal([12, 18, 18], LoginManager.GetListHour());
    }

    [Fact]
    public void OnlyPlatformsThatAreNotLinkedCanBeChosen()
    {
        // This preference marks Facebook as linked already. Its button is then disabled, with
        // m_FaceBookLoginable active and m_FaceBookLoginDisable not, which is the reverse of what
        // those names suggest.
        Preferences.Set("FACEBOOK", 1);
        LoginOrlendaUI Open(LoginOrlendaUI.eLoginPHASE phase) =>
            UIManager.Instance!.Open<LoginOrlendaUI, LoginOrlendaUI.LgoinParam>(eUI_TYPE.LoginPlatform, new(phase))!;
        LoginOrlendaUI window = Open(LoginOrlendaUI.eLoginPHASE.FIRST);
        Assert.Equal((false, true, false, true),
            (window.m_FaceBookLogin.isEnabled, window.m_SorrelLogin.isEnabled, window.m_FaceBookLoginDisable.Active, window.m_FaceBookLoginable.Active));
        // In the FIRST phase the close button leaves the window open, since the player has to
        // choose. In the BINDING phase the same button closes it.
        window.m_btnClose.OnClick();
        Step();
        Assert.True(UIManager.Instance!.IsOpenUI(eUI_TYPE.LoginPlatform));
        // Opening again changes the window that is already open, so the variable from the first
        // call remains valid.
        Open(LoginOrlendaUI.eLoginPHASE.BINDING);
        Assert.Equal((true, false, false), (window.m_btnClose.Node.Active, window.m_FaceBookLogin.Node.Active, window.m_GuestLogin.Node.Active));
        window.m_btnClose.OnClick();
        Step();
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.LoginPlatform));
    }

    [Fact]
    public void TheChosenKindOfAccountIsRemembered()
    {
        UIManager.Instance!.Open(eUI_TYPE.LoginSelect);
        // One click both stores the login type in the last connection and closes the window.
        UIManager.Instance.Get<LoginSelectAccountUI>(eUI_TYPE.LoginSelect)!.m_btnFacebook.OnClick();
        Step();
        Assert.Equal((eLoginType.Facebook, false),
            (DataManager.Instance.Access<Data.Account>().LastConnection.LoginType, UIManager.Instance.IsOpenUI(eUI_TYPE.LoginSelect)));
    }

    [Fact]
    public void TermsAreAskedForUntilBothAreAgreedTo()
    {
        List<bool> agreed = [];
        for (int round = 0; round < 2; round++)
        {
            TermManager.CheckTerm("anna", agreed.Add);
            WebViewTermUI page = UIManager.Instance!.Get<WebViewTermUI>(eUI_TYPE.WebViewTerm)!;
            Step();
            // Round 0 agrees to the first term only and gives false; round 1 agrees to both and
            // gives true.
            for (int term = 0; term <= round; term++) page.m_tgAgree[term].OnClick();
            page.Back();
        }
        // After full agreement the callback gets true at once, without the page opening or time
        // passing.
        TermManager.CheckTerm("anna", agreed.Add);
        Assert.Equal([false, true, true], agreed);
        Assert.False(UIManager.Instance!.IsOpenUI(eUI_TYPE.WebViewTerm));
    }

    [Fact]
    public void ALoginFillsTheCertificateEvenWithoutAnAdvertisingId()
    {
        m_account.Init(eLoginType.None);
        m_account.LogIn();
        // LogIn only starts the request. Success is reported once time passes, so callers must not
        // read the user data straight after the call.
        Assert.Empty(m_loggedIn);
        Pass(1);
        Assert.Equal([77], m_loggedIn);
        UserCertData user = m_account.GetUserData;
        // The user ID is the serial number as text. A missing advertising ID becomes an empty
        // string and does not hold up the login.
        Assert.Equal((77, "77", "token", "A-1", ""), (user.serialNumber, user.strUserID, user.strKvToken, user.strKvaCode, user.strAdId));
        // The service was set up with eLoginType.None, yet the certificate says Guest.
        Assert.Equal((4711, "VN", "VI_VN", (int)eLoginType.Guest), (user.serviceID, user.strCountry, user.strLanguage, user.loginType.Value));
        Assert.True(m_account.IsLogin);
        Assert.False(UIManager.Instance!.IsWaiting());
        m_account.LogOut(bKickedOut: false);
        Pass(0.1f);
        Assert.False(m_account.IsLogin);
    }

    [Theory]
    [InlineData(KvErrorCode.CODE_NETWORK_UNAVAILABLE, 1)]
    [InlineData(KvErrorCode.CODE_UNSUPPORTED, 2)]
    [InlineData((KvErrorCode)12345, 2)]
    public void ALastingFailureEndsInAQuestionAndGoesOnWhenThePlayerWants(KvErrorCode code, int attempts)
    {
        // An unavailable network leads to the question after one attempt, while an unsupported or
        // unknown code is tried once more first. The success comes last in the list, so only the
        // attempt that follows the player's confirmation can reach it.
        m_platform.Answers["login"] = [.. Enumerable.Repeat(Failure(code), attempts), new VyxPimLoginResult()];
        m_account.LogIn();
        Pass(2);
        Assert.Equal(attempts, m_platform.Count("login"));
        Assert.True(BoxIsOpen);
        Assert.False(UIManager.Instance!.IsWaiting());
        Confirm();
        Pass(1);
        Assert.Equal([77], m_loggedIn);
    }

    [Fact]
    public void AQuestionWaitsUntilWindowsAreShown()
    {
        m_platform.Answers["login"] = [Failure(KvErrorCode.CODE_NETWORK_TIMEOUT)];
        // While windows are hidden the question is held back, not dropped: it opens shortly after
        // they are shown again.
        UIManager.Instance!.SetShowUI(false);
        m_account.LogIn();
        Pass(1);
        Assert.False(BoxIsOpen);
        UIManager.Instance.SetShowUI(true);
        Pass(0.1f);
        Assert.True(BoxIsOpen);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData((int)KvErrorCode.CODE_PIMSERVER_CONSOLE_MAINTENANCE, false, false)]
    [InlineData((int)KvErrorCode.CODE_NETWORK_TIMEOUT, false, true)]
    public void ServicesAreReadyOnlyWhenThePlatformSaysSo(int code, bool ready, bool failed)
    {
        m_platform.Answers["enterPim"] = [new VyxPimResult { errorCode = code }];
        ServiceTarvel services = new();
        (int readied, int failures) = (0, 0);
        // There are three outcomes. Code 0 calls the ready delegate once, a timeout calls the fail
        // delegate once, and maintenance calls neither but opens the patch message box.
        services.delegateOnReady.Add(() => readied++);
        services.delegateOnFail.Add(() => failures++);
        services.Init();
        Pass(0.1f);
        Assert.Equal((ready, ready ? 1 : 0, failed ? 1 : 0), (services.IsInit, readied, failures));
        Assert.Equal(code == (int)KvErrorCode.CODE_PIMSERVER_CONSOLE_MAINTENANCE, UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox_Patch));
    }

    [Fact]
    public void WithoutAPlatformNothingSucceeds()
    {
        // Replaces the platform from the constructor. Both calls must then end without an
        // exception and without reporting success.
        Pim.Instance.account = new KvAccountMissing();
        ServiceTarvel services = new();
        services.Init();
        m_account.LogIn();
        Pass(1);
        Assert.False(services.IsInit);
        Assert.False(m_account.IsLogin);
        Assert.Empty(m_loggedIn);
    }

    [Fact]
    public void AnEventIsReportedOnceAndUnderTheNameThatItsServiceKnows()
    {
        AnalyticsServiceTarvel analytics = new();
        Tracker offers = new(), attribution = new();
        // Connecting alone makes a tracker hear one event: offers is sent nothing afterwards and
        // still ends with one entry.
        analytics.OnConnected(eEventTrackerType.Adjust, attribution);
        analytics.OnConnected(eEventTrackerType.Tapjoy, offers);
        // The second round adds only the purchase, as named events are reported once and purchases
        // each time. That makes five entries: one from connecting, three from the first round and
        // one from the second. A name without a translation is passed on as it is.
        for (int i = 0; i < 2; i++)
        {
            analytics.SendEvent(eEventTrackerType.Adjust, AnalyticsService.FIRST_LOGIN);
            analytics.SendEvent(eEventTrackerType.Adjust, "unknown");
            analytics.SendPurchaseEvent(eEventTrackerType.Adjust, "gems", "EUR", 4.99, "");
        }
        Assert.Equal(["x8ycnu", "w9dkqa", "unknown", "a5xnhw", "a5xnhw"], attribution.Heard);
        Assert.Equal(["01_App Launch"], offers.Heard);
    }

    [Fact]
    public void APaymentGoesToTheGameServerOnlyWhenItIsComplete()
    {
        List<(int, string)> heard = [];
        InAppPurchaseServiceTarvel payments = new();
        VyxPimBillingTransaction Paid(string id) => new() { state = VyxPimBillingTransaction.State.PaymentCompleted, productId = id, stampToken = "receipt" };
        VyxPimBillingTransaction failed = new() { state = VyxPimBillingTransaction.State.Canceled, error = new() { code = 5, message = "cancelled" } };
        // The answer holds no products, and confirming a payment must still go on to the next
        // transaction.
        m_platform.Answers["billingRequestProducts"] = [new VyxPimRequestProductsResult()];
        m_platform.Answers["billingPayment"] = [new VyxPimBillingResult { result = new() { billingTransactions = [failed] } }];
        m_platform.Answers["billingRestore"] = [new VyxPimBillingResult { result = new() { billingTransactions = [Paid("a"), failed, Paid("b")] } }];
        // A failed purchase hands the platform's own code and message to the callback and never
        // gets as far as asking for the price.
        payments.RequestPurchase((code, text) => heard.Add((code, text)), new("gems", "Gems", "Rowan", 0, ""));
        Pass(0.1f);
        Assert.Equal(0, m_platform.Count("billingRequestProducts"));
        // With checkOnly the callback learns that transactions are waiting, but none is confirmed.
        // The real restore then confirms "a", stops at the cancelled one with its error and leaves
        // "b" alone.
        payments.BillingRestore((code, text) => heard.Add((code, text)), checkOnly: true);
        Pass(0.1f);
        payments.BillingRestore((code, text) => heard.Add((code, text)), checkOnly: false);
        Pass(0.1f);
        Assert.Equal([(5, "cancelled"), (0, "wait transactions"), (5, "cancelled")], heard);
        // Each confirmation requests the price once. The confirmation after the cancelled payment is never reached.
        Assert.Equal(1, m_platform.Count("billingRequestProducts"));
    }

    [Fact]
    public void WithoutAPlatformNothingIsSoldOrAllowed()
    {
        ServiceProviderDev services = new();
        List<int> heard = [];
        services.GetInAppPurchase().RequestPurchase((code, _) => heard.Add(code), new("gems", "Gems", "Rowan", 0, ""));
        services.GetInAppPurchase().BillingRestore((code, _) => heard.Add(code), checkOnly: false);
        services.GetPermission().RequestPermission(() => heard.Add(1), "photos");
        // Purchase and restore answer at once with a code, with no time passing. The permission
        // callback is never called, or a 1 would be in the list.
        Assert.Equal([(int)KvErrorCode.CODE_UNSUPPORTED, InAppPurchaseService.NOTHING_TO_RESTORE], heard);
    }

    [Fact]
    public void APermissionIsRememberedAsThePlayerAnswered()
    {
        int granted = 0;
        PermissionServiceTarvel service = new();
        m_platform.Answers["requestPermissions"] =
        [
            new VyxPermissionResult { permissions = ["photos"], grantResults = [-1] },
            new VyxPermissionResult { permissions = ["photos"], grantResults = [0] },
        ];
        // The values follow the order of the answers: a refusal (-1) is stored as 2 and a grant
        // (0) as 1. The callback runs only for the grant, and an earlier refusal does not stop the
        // service from asking again.
        foreach (int remembered in (int[])[2, 1])
        {
            service.RequestPermission(() => granted++, "photos");
            Pass(0.1f);
            Assert.Equal((remembered, remembered == 1 ? 1 : 0), (Preferences.GetInt("photos"), granted));
        }
    }

    [Fact]
    public void NotificationsAreNumberedAndOneWithoutWordsIsNone()
    {
        NotificationServiceTarvel service = new();
        Assert.Equal(1, service.SetLocalPushByDate("a", 2030, 1, 2, 3, 4, 5));
        // A notification without a message returns -1, uses up no number and never reaches the
        // platform, so the next one is 2 and only two are dispatched.
        Assert.Equal(-1, service.SetLocalPushAfter(null, 0, 0, 1, 0, 0, 0));
        Assert.Equal(2, service.SetLocalPushAfter("b", 0, 0, 1, 0, 0, 0));
        Assert.Equal(2, m_platform.Count("dispatchLocalPush"));
    }

    [Fact]
    public void RequestsCarryWhatThePlatformReads()
    {
        VyxPushPolicies policies = new();
        policies.SetGamePolicyEnable("7", true);
        policies.SetEnableNightPolicy(false);
        // A policy that was never set is written as null, not left out, and names that were not
        // given are empty strings.
        Assert.Equal("""{"adPolicy":null,"nightPolicy":{"key":"2","name":"","enable":false},"gamePolicies":{"7":{"key":"7","name":"","enable":true}}}""",
            Json.Write(policies));
        KvNotificationData notification = new KvNotificationData.Builder(3).setTitle("Ardo").setMessage(null).build();
        // The title travels as Base64 of its text, and a null message becomes an empty string
        // instead of failing.
        Assert.Equal(("QXJkbw==", ""), (notification.title, notification.message));
        VyxWebInfo page = new() { url = "https://localhost/" };
        // Only the key of an action is written, since its delegate has no JSON form.
        page.Actions.Add("close", _ => { });
        Assert.Contains("\"schemeActions\":[\"close\"]", Json.Write(page));
        Assert.Contains("\"name\":\"Ana\"", Json.Write(new KvCSInfo { Texts = { ["name"] = "Ana" } }));
    }

    [Fact]
    public void AReportIsOneLineInTheOrderOfItsFields()
    {
        Tracker tracker = new();
        AnalyticsServiceTarvel service = new();
        Assert.False(service.TakesLogs);
        service.OnConnected(eEventTrackerType.Tarvel, tracker);
        // Setting charid again replaces the value but keeps its first position. Insert appends an
        // object to the named array, with only the fields given, so the second has no cnt. The
        // float widened to double is written with 15 significant digits.
        VoLogBase log = new VoLogBase("ItemFlow").Set("charid", "91").Set("charlevel", 1).Set("guildname", null).Set("power", (double)0.1f)
            .Insert("assetarray", ("assettype", "gold"), ("cnt", 5L)).Insert("assetarray", ("assettype", "a \"b\"\n")).Set("charid", "7");
        service.PlatformSendLog(eEventTrackerType.Tarvel, log.getTypeName(), log);
        // A null log is ignored. The one entry expected below also shows that connecting a Tarvel
        // tracker reports no event of its own.
        service.PlatformSendLog(eEventTrackerType.Tarvel, "Nothing", null);
        Assert.True(service.TakesLogs);
        Assert.Equal(
            [
                """ItemFlow {"charid":"7","charlevel":1,"guildname":null,"power":0.100000001490116,"assetarray":[{"assettype":"gold","cnt":5},{"assettype":"a \"b\"\n"}]}"""], tracker.Heard);
    }

    /// <summary>
    /// Records events, purchases and logs in one list, so tests can check their order across kinds.
    /// Of a purchase only the name is kept, and ShowContents and SetUser leave no trace.
    /// </summary>
    sealed class Tracker : IEventTracker
    {
        public List<string> Heard { get; } = [];

        public void SendEvent(string name) => Heard.Add(name);

        public void SendPurchase(string name, string currencyCode, double price, string transactionId) => Heard.Add(name);

        public void ShowContents(string name)
        {
        }

        public void SendLog(string logType, string json) => Heard.Add($"{logType} {json}");

        public void SetUser(int level, params string[] groups)
        {
        }
    }
}
