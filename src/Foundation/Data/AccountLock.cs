using System.Security.Cryptography;
using System.Text;
using Ardo.Wire;

namespace Ardo.Data;

/// <summary>
/// Tells which accounts are in use by instances of the game on this device. Each instance holds a lock file of its own for its account, so the account stays
/// locked until the last instance that uses it ends.
/// </summary>
static class AccountLock
{
    /// <summary>Locks an account for this instance. Returns null if no file can be written.</summary>
    public static LockFile? Hold(string id)
    {
        try
        {
            return LockFile.Join(FolderOf(id));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool IsPlayed(string id) => LockFile.IsAnyIn(FolderOf(id));

    // The folder's name contains a hash, so that it doesn't reveal the account's name. The realm ignores the name's case.
    static string FolderOf(string id) =>
        Path.Combine(Device.DataFolder, "playing", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id.ToUpperInvariant())))[..16]);
}
