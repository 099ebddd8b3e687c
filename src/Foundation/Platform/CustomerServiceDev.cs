/*
 * Writes a log line for each call; Share drops actionFail, so the caller hears nothing, as after a
 * success.
 */
namespace Ardo.Platform;

/// <summary>Does nothing but log the calls.</summary>
public sealed class CustomerServiceDev : CustomerService
{
    public override void Open() => Debug.Log(" open csCenter");

    public override void Share(string strTitle, string strDesc, string strContentUrl, string strImgUrl, Action<string>? actionFail) => Debug.Log("SNS share");
}
