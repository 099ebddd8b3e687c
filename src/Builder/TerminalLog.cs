using System.Text;

namespace Ardo.Builder;

/// <summary>Writes lines to the terminal. If the terminal is closed, the build goes on without log output, since a game may be waiting for the build.</summary>
sealed class TerminalLog : TextWriter
{
    public override Encoding Encoding => Console.OutputEncoding;

    public override void WriteLine(string? value)
    {
        try
        {
            Console.WriteLine(value);
        }
        catch (IOException)
        {
            // The terminal is closed, so nobody can read the log.
        }
    }
}
