using System.ComponentModel;
using System.Diagnostics;

namespace Ardo.Engine;

/// <summary>
/// Accesses the key store of a Linux desktop or of macOS through its command line program, so that a hang or crash there can't affect the game.
/// </summary>
sealed class CommandKeyStore : IKeyStore
{
    const string Service = "Ardo";

    /// <summary>Time limit for the command. It is long, since the player may have to unlock the key store first.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(1);

    // Secrets are passed through standard input and output, since other users could read a command's arguments.
    public string? Get(string name) => OperatingSystem.IsMacOS()
        ? Run("security", "", "find-generic-password", "-s", Service, "-a", name, "-w")
        : Run("secret-tool", "", "lookup", "application", Service, "name", name);

    public bool Set(string name, string value) => OperatingSystem.IsMacOS()
        ? Run("security", $"add-generic-password -U -s {Service} -a {name} -w {value}\n", "-i") is not null
        : Run("secret-tool", value, "store", "--label=" + Service, "application", Service, "name", name) is not null;

    /// <summary>Returns the command's output, or null if it fails.</summary>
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
            // The command doesn't exist, or it ended before it had read its input.
        }
        return null;
    }
}
