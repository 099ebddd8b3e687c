using System.Text;

namespace Ardo.Realm.Rules;

/// <summary>The rules for character names.</summary>
static class NameRules
{
    /// <summary>Returns what is wrong with a name; null if it is valid and free.</summary>
    /// <param name="present">The present name of the character that is renamed; null for a new character.</param>
    public static ResultCode_e? Check(string name, GameServer server, string? present = null) =>
        Encoding.UTF8.GetByteCount(name) < server.Data.Config.pc_name_length_min || name.Length > server.Data.Config.pc_name_length_max
            ? ResultCode_e.FRONT_PC_NAME_LENGTH
        : !name.All(IsAllowed) ? ResultCode_e.ADD_CHARACTER
        : server.Data.NpcNames.Contains(name) || (server.Accounts.IsNameTaken(name) && !IsRecased(present, name)) ? ResultCode_e.FRONT_DUP_NAME : null;

    /// <summary>Whether a new name differs from the present one only in upper and lower case. Such a name counts as taken, but is allowed.</summary>
    public static bool IsRecased(string? present, string name) => present != name && name.Equals(present, StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether a name has a valid length and only valid characters. The minimum length is in UTF-8 bytes, the maximum in characters.</summary>
    public static bool IsValid(string name, int shortest, int longest) =>
        Encoding.UTF8.GetByteCount(name) >= Math.Max(1, shortest) && name.Length <= longest && name.All(IsAllowed);

    // The characters that the client's input fields accept: printable ASCII, Latin and Vietnamese letters, Hangul; no spaces.
    static bool IsAllowed(char c) =>
        c is > ' ' and <= '~' or >= '\u00C0' and <= '\u012F' or >= '\u0160' and <= '\u016F' or >= '\u01A0' and <= '\u01BF'
            or >= '\u1EA0' and <= '\u1EFF' or >= '\uAC00' and <= '\uD7AF';
}
