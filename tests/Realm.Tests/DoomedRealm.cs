using System.Diagnostics;
using Ardo.Realm;

namespace Ardo.Tests;

/// <summary>A realm in a process of its own that is killed while players still ask it for things.</summary>
static class DoomedRealm
{
    /// <param name="folder">The realm's data.</param>
    /// <param name="serve">What the test's program is called with to be that realm.</param>
    /// <param name="players">What each of them does, until the realm is gone.</param>
    /// <param name="isEnough">It is killed then, in the middle of what they do.</param>
    /// <param name="started">Gets the process, so that it ends with the test.</param>
    public static void Rage(string folder, string serve, IEnumerable<Action<LocalRealm>> players, Func<bool> isEnough, Action<Process?> started)
    {
        ProcessStartInfo start = new("dotnet", [typeof(DoomedRealm).Assembly.Location, serve, folder]) { RedirectStandardOutput = true, RedirectStandardError = true };
        using Process process = Process.Start(start)!;
        started(process);
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        process.StandardOutput.ReadLine();
        using (LocalRealm realm = LocalRealm.Start(new() { DataFolder = folder }))
        {
            Thread[] threads = [.. players.Select(play => new Thread(() => play(realm)))];
            foreach (Thread thread in threads)
                thread.Start();
            while (!isEnough() && Array.Exists(threads, thread => thread.IsAlive))
                Thread.Sleep(1);
            process.Kill();
            foreach (Thread thread in threads)
                thread.Join();
        }
        process.WaitForExit();
        started(null);
    }
}
