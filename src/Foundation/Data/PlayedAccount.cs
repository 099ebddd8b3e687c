using System.Security.Cryptography;
using System.Text;

namespace Ardo.Data;

/// <summary>An account that a game on this device plays just now: a file that this game holds as long as it does, however it ends.</summary>
sealed class PlayedAccount : IDisposable
{
    readonly FileStream m_file;

    PlayedAccount(FileStream file) => m_file = file;

    /// <summary>None where another game plays it, or nothing can be written.</summary>
    public static PlayedAccount? Hold(string id)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(FileOf(id))!);
            return new(Open(id, FileMode.OpenOrCreate));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool IsPlayed(string id)
    {
        try
        {
            Open(id, FileMode.Open).Dispose();
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return File.Exists(FileOf(id));
        }
    }

    public void Dispose() => m_file.Dispose();

    static FileStream Open(string id, FileMode mode) => new(FileOf(id), mode, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);

    // Whoever looks there reads no names.
    static string FileOf(string id) =>
        Path.Combine(Device.DataFolder, "played", Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)))[..16]);
}
