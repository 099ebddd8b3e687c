/*
 * Turns typed calls into named operations of the native library. Objects travel as JSON, while
 * numbers, flags and texts are passed as they are, in the order of the argument list. Operations
 * with a single answer go through Request. Pages that also report clicks call the account
 * directly, with Events for what happens while they are open and Result for the final answer.
 * Operation and event names must match those of the library exactly.
 */
namespace Ardo.Platform;

// Requests for purchases, notices and web pages.
public sealed partial class Pim
{
    public void BillingRequestProducts(IEnumerable<string> productIds, Action<VyxPimRequestProductsResult> action) =>
        Request("billingRequestProducts", action, Json.Write(productIds));

    public void BillingPayment(VyxPaymentInfo paymentInfo, Action<VyxPimBillingResult> action) => Request("billingPayment", action, Json.Write(paymentInfo));

    /// <summary>Finds paid purchases that were never delivered.</summary>
    public void BillingRestore(VyxRestoreInfo restoreInfo, bool showProgressIndicator, Action<VyxPimBillingResult> action) =>
        Request("billingRestore", action, Json.Write(restoreInfo), showProgressIndicator);

    public void GetPushPolicy(Action<VyxPimGetPushPolicyResult> action) => Request("getPushPolicy", action);

    public void SetPushPolicy(VyxPushPolicies policies, Action<VyxPimResult> action) => Request("setPushPolicy", action, Json.Write(policies));

    /// <summary>
    /// Scheduling and cancelling pass no callback, so a failure of these three operations is not
    /// reported to the caller.
    /// </summary>
    public void DispatchLocalPush(KvNotificationData data) => account.Call("dispatchLocalPush", [Json.Write(data)]);

    public void cancelLocalPush(int notificationID) => account.Call("cancelLocalPush", [notificationID]);

    public void cancelAllLocalPush() => account.Call("cancelAllLocalPush", []);

    public void RequestPermissions(VyxRequestPermissionInfo permissionInfo, int requestCode, Action<VyxPermissionResult> action) =>
        Request("requestPermissions", action, Json.Write(permissionInfo), requestCode);

    /// <summary>
    /// The network is sent as its number, for example 101 for KvSnsTypeFaceBook.
    /// </summary>
    public void SnsConnect(KvSnsType snsType, Action<VyxPimAuthResult> action) => Request("snsConnect", action, (int)snsType);

    public void GetSnsConnectionStatus(Action<VyxPimAuthConnectionStatusListResult> action) => Request("getSnsConnectionStatus", action);

    public void FBShare(string title, string description, string contentUrl, string imageUrl, Action<VyxPimResult> action) =>
        Request("fbShare", action, title, description, contentUrl, imageUrl);

    /// <summary>
    /// metaAction gets the text of each click while the page is open; closeAction gets the final
    /// answer, which can also be an error.
    /// </summary>
    public void ShowToday(int groupCode, bool useDontShowToday, Action<string> metaAction, Action<VyxPimCloseResult> closeAction) =>
        account.Call("showToday", [groupCode, useDontShowToday], Result(closeAction), Events(("onClick", metaAction)));

    /// <summary>
    /// Dismissal arrives as an event whose text is dropped, separately from the result that goes to
    /// failedAction.
    /// </summary>
    public void ShowBanner(int groupCode, Action<string> clickAction, Action<VyxPimResult> failedAction, Action dismissAction) =>
        account.Call("showBanner", [groupCode], Result(failedAction), Events(("onBannerClick", clickAction), ("onDismissBanner", _ => dismissAction())));

    /// <summary>
    /// Each key in webInfo.Actions serves as an event name, and its value handles that event. The
    /// action may be null if the caller doesn't need to know when the page closes.
    /// </summary>
    public void ShowWeb(VyxWebInfo webInfo, Action<VyxPimCloseResult>? action) => account.Call("showWeb", [Json.Write(webInfo)], Result(action),
        Events([.. webInfo.Actions.Select(scheme => (scheme.Key, scheme.Value))]));

    /// <summary>Opens the publisher's help desk.</summary>
    public void ShowPlate(int group, KvCSInfo param, Action<VyxPimCloseResult>? closeAction) =>
        account.Call("showPlate", [group, Json.Write(param)], Result(closeAction));
}
