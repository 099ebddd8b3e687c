using System.Diagnostics;
using Ardo.Realm;

namespace Ardo;

/// <summary>A realm in a process of its own, which dies without a word.</summary>
sealed class RealmProcess : IDisposable
{
    readonly Process m_process;

    public RealmProcess(RealmSettings settings)
    {
        ProcessStartInfo start = new("dotnet", [typeof(LocalRealm).Assembly.Location, settings.ContentFolder, $"{settings.GamePort}", $"{settings.WebPort}"]) { RedirectStandardOutput = true };
        start.Environment["ARDO_REALM_DATA"] = settings.DataFolder;
        m_process = Process.Start(start)!;
        Assert.StartsWith("The realm listens", m_process.StandardOutput.ReadLine());
    }

    public void Dispose()
    {
        m_process.Kill();
        m_process.WaitForExit();
    }
}
