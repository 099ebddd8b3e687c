using System.Text.Json.Serialization;

namespace Ardo.Data;

/// <summary>What the device remembers of the last login.</summary>
public sealed class LoginUserData
{
    public const string MANUAL_SERVER = "127.0.0.1:33300";

    public eLoginType LoginType;
    public string GuestID = "";
    public int LastConnectServer = -1;
    public Dictionary<int, LoginServerData> ListServerData = [];
    public string ManualServerIP = MANUAL_SERVER;
    public bool TestMode;

    /// <summary>Kept in the device's protected storage; it moves there from a record that holds it in the clear.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWriting)]
    public string GuestPassword
    {
        get => Secrets.Get(PasswordKey) ?? Secrets.Get(nameof(GuestPassword)) ?? "";
        set => Secrets.Set(PasswordKey, value);
    }

    // Each account has its own, because two games on this device may have logged in as different ones.
    string PasswordKey => GuestID == "" ? nameof(GuestPassword) : $"{nameof(GuestPassword)} {GuestID}";
}
