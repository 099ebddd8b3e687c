/*
 * Passes notices, web pages and local notifications to Pim and handles its answers. ShowToday
 * leads on to ShowBanner once its page closes without an error. Both ways to schedule a
 * notification meet in Push, which numbers it with the counter of this instance. Push settings
 * take a round trip: they are read, changed in the answer and sent back whole.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>Notices, web pages and push messages of the publisher's platform.</summary>
public sealed class NotificationServiceTarvel : NotificationService
{
    const string TITLE = "Zan";
    /// <summary>
    /// Sent with the notification so that the platform can tell a date from a delay, since both use
    /// the same time fields.
    /// </summary>
    const int LOCAL_PUSH_TYPE_ON = 0, LOCAL_PUSH_TYPE_AFTER = 1;
    const int NO_NETWORK = 23566, NO_PAGE = 900980556;

    int notificationID;

    public override void GoURL(string strTitle, string strUrl) => Pim.Instance.ShowWeb(new() { url = strUrl, title = strTitle }, null);

    public override void ShowToday() => Pim.Instance.ShowToday(0, useDontShowToday: true, meta => Log("ShowToday meta : " + meta), closed =>
    {
        if (closed.errorCode == 0)
        {
            ShowBanner();
            return;
        }
        // The player is told about the network only for the codes that Pim.IsNetworkError lists;
        // any other error shows the text for a missing page.
        Log($"ShowToday error, {closed.errorCode}");
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(Pim.IsNetworkError(closed.errorCode) ? NO_NETWORK : NO_PAGE));
    });

    public override void ShowBanner() => Pim.Instance.ShowBanner(1, _ => { }, _ => { }, () => { });

    public override int SetLocalPushByDate(string? strMsg, int year, int month, int day, int hour, int min, int sec) =>
        Push(strMsg, LOCAL_PUSH_TYPE_ON, new() { year = year, month = month, day = day, hour = hour, minute = min, sec = sec });

    public override int SetLocalPushAfter(string? strMsg, int year, int month, int day, int hour, int min, int sec) =>
        Push(strMsg, LOCAL_PUSH_TYPE_AFTER, new() { year = year, month = month, day = day, hour = hour, minute = min, sec = sec });

    public override bool CancelLocalPush(int id)
    {
        // The platform gives no answer to a cancellation, so true means only that the request was
        // passed on.
        Pim.Instance.cancelLocalPush(id);
        return true;
    }

    public override void CancelAllLocalPush() => Pim.Instance.cancelAllLocalPush();

    /// <summary>Reads all push settings first, because the platform can only save them together.</summary>
    public override void SetPushEnable(ePushType type, bool bEnable) => Pim.Instance.GetPushPolicy(answer =>
    {
        // Without the current settings there is nothing complete to send back, so a failed read
        // leaves them all unchanged.
        if (answer.errorCode != 0) return;
        VyxPushPolicies policies = answer.result.policies;
        // Night messages have a switch of their own. Any other type switches all of the game's
        // categories and the advertisements together.
        if (type == ePushType.Night) policies.SetEnableNightPolicy(bEnable);
        else
        {
            foreach (VyxPushPolicy policy in policies.GetGamePolicyList()) policies.SetGamePolicyEnable(policy.key, bEnable);
            policies.SetEnableAdPolicy(bEnable);
        }
        Pim.Instance.SetPushPolicy(policies, result => Log($"SetPushPolicy : {result}"));
    });

    int Push(string? strMsg, int pushType, KvNotificationTime time)
    {
        // A null text schedules nothing, uses up no id and returns -1. Otherwise the first id is
        // 1, and the caller needs the returned id for CancelLocalPush.
        if (strMsg is null) return -1;
        Pim.Instance.DispatchLocalPush(new KvNotificationData.Builder(++notificationID).setTitle(TITLE).setMessage(strMsg).setTime(time)
            .setPushType(pushType).build());
        return notificationID;
    }
}
