/*
 * Opens pages through Device and answers the other calls with a log line, a fixed result or
 * nothing at all.
 */
namespace Ardo.Platform;

/// <summary>Sends no notifications; web pages open in the player's browser.</summary>
public sealed class NotificationServiceDev : NotificationService
{
    public override void GoURL(string strTitle, string strUrl) => Device.OpenPage(strUrl);

    public override void ShowToday() => Log("show today");

    public override void ShowBanner()
    {
    }

    /// <summary>
    /// Returns 0 rather than -1 even for a null text, so each call looks scheduled and they share
    /// one id.
    /// </summary>
    public override int SetLocalPushByDate(string? strMsg, int year, int month, int day, int hour, int min, int sec) => 0;

    public override int SetLocalPushAfter(string? strMsg, int year, int month, int day, int hour, int min, int sec) => 0;

    public override bool CancelLocalPush(int id) => true;

    public override void CancelAllLocalPush()
    {
    }

    public override void SetPushEnable(ePushType type, bool bEnable) => Log($"{type}, {bEnable}");
}
