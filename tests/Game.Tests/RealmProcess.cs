using System.Diagnostics;
using Ardo.Realm;

namespace Ardo;

/// <summary>A realm in a process of its own, which dies without a word.</summary>
sealed class RealmProcess : IDisposable
{
    readonly Process m_process;

    public RealmProcess(RealmSettings settings)
    {
        string[] words = [typeof(LocalRealm).Assembly.Location, settings.ContentFolder, $"{settings.GamePort}", $"{settings.WebPort}"];
        ProcessStartInfo start = new("dotnet", words) { RedirectStandardOutput = true };
        start.Environment["ARDO_REALM_DATA"] = settings.DataFolder;
        start.Environment["ARDO_TALE"] = settings.TellsTale ? "yes" : "no";
        m_process = Process.Start(start)!;
        Assert.StartsWith("The realm listens", m_process.StandardOutput.ReadLine());
    }

    /// <summary>Holds it still, or lets it go on: its connections stand, and nothing comes over them.</summary>
    public void Freeze(bool on)
    {
        using Process signal = Process.Start("kill", [on ? "-STOP" : "-CONT", $"{m_process.Id}"]);
        signal.WaitForExit();
    }

    public void Dispose()
    {
        m_process.Kill();
        m_process.WaitForExit();
    }
}
