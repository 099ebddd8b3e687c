using System.ComponentModel;
using System.Diagnostics;

namespace Ardo.Engine;

/// <summary>The key store of a Linux desktop or of macOS, asked through its own command: one that hangs or fails can't take the game with it.</summary>
sealed class CommandKeyStore : IKeyStore
{
    const string Service = "Ardo";

    /// <summary>The player may have to open it first.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(1);

    // Secrets go in and out through pipes; arguments could be read by everybody.
    public string? Get(string name) => OperatingSystem.IsMacOS()
        ? Run("security", "", "find-generic-password", "-s", Service, "-a", name, "-w")
        : Run("secret-tool", "", "lookup", "application", Service, "name", name);

    public bool Set(string name, string value) => OperatingSystem.IsMacOS()
        ? Run("security", $"add-generic-password -U -s {Service} -a {name} -w {value}\n", "-i") is not null
        : Run("secret-tool", value, "store", "--label=" + Service, "application", Service, "name", name) is not null;

    /// <summary>What it answers, or null when it can't.</summary>
    static string? Run(string command, string input, params string[] arguments)
    {
        ProcessStartInfo start = new(command, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        try
        {
            using Process process = Process.Start(start)!;
            process.StandardInput.Write(input);
            process.StandardInput.Close();
            Task<string> answer = process.StandardOutput.ReadToEndAsync();
            if (process.WaitForExit(s_patience)) return process.ExitCode == 0 ? answer.Result.Trim() : null;
            process.Kill();
        }
        catch (Exception e) when (e is Win32Exception or IOException)
        {
            // There is no such command, or it ended without listening.
        }
        return null;
    }
}
