using System.Diagnostics;
using Ardo.Realm;

namespace Ardo;

/// <summary>A local server in a process of its own, which can be killed or frozen like one that crashes or hangs.</summary>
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

    /// <summary>Freezes the process or lets it go on. While it is frozen, its connections stay open, but no data arrives.</summary>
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
