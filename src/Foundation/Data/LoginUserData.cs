using System.Text.Json.Serialization;

namespace Ardo.Data;

/// <summary>Data of the last login, which the device stores.</summary>
public sealed class LoginUserData
{
    public const string MANUAL_SERVER = "127.0.0.1:33300";

    const string PASSWORD_OF = $"{nameof(GuestPassword)} ";

    public eLoginType LoginType;
    public string GuestID = "";
    public int LastConnectServer = -1;
    public Dictionary<int, LoginServerData> ListServerData = [];
    public string ManualServerIP = MANUAL_SERVER;
    public bool TestMode;

    /// <summary>
    /// The account's password. It is stored encrypted in <see cref="Secrets"/> and never written to JSON. A plain-text password in data of an older version is
    /// moved there when the data is read.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWriting)]
    public string GuestPassword
    {
        get => Secrets.Get(PasswordKey) ?? Secrets.Get(nameof(GuestPassword)) ?? "";
        set => Secrets.Set(PasswordKey, value);
    }

    /// <summary>All accounts that have logged in on this device.</summary>
    public static IEnumerable<string> KnownIds =>
        Secrets.Keys.Where(key => key.StartsWith(PASSWORD_OF, StringComparison.Ordinal)).Select(key => key[PASSWORD_OF.Length..]);

    // One key per account, since two instances of the game may be logged in with different accounts.
    string PasswordKey => GuestID == "" ? nameof(GuestPassword) : PASSWORD_OF + GuestID;
}
