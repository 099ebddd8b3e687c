using System.Security.Cryptography;
using System.Text;
using Ardo.Wire;

namespace Ardo.Data;

/// <summary>
/// Which accounts games on this device play just now. Each game holds a file for the account that it plays: where a second one takes it over, it stays played
/// when the first one ends.
/// </summary>
static class AccountLock
{
    /// <summary>None where nothing can be written.</summary>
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

    // Whoever looks there reads no names.
    static string FolderOf(string id) =>
        Path.Combine(Device.DataFolder, "playing", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)))[..16]);
}
