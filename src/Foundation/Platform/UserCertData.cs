namespace Ardo.Platform;

/// <summary>The platform's data about the logged-in player.</summary>
public sealed class UserCertData
{
    public Observable<int> loginType { get; } = new(0);
    public long serialNumber, serviceID;
    public string strKvToken = "", strKvaCode = "", strCountry = "KR", strLanguage = "KO_KR", strAdId = "", strAuthcode = "", strUserID = "";
}
