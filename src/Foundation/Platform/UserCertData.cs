namespace Ardo.Platform;

/// <summary>What a platform says of a player who has signed in there.</summary>
public sealed class UserCertData
{
    public Observable<int> loginType { get; } = new(0);
    public long serialNumber, serviceID;
    public string strKvToken = "", strKvaCode = "", strCountry = "KR", strLanguage = "KO_KR", strAdId = "", strAuthcode = "", strUserID = "";
}
