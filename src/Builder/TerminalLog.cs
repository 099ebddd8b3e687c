using System.Text;

namespace Ardo.Builder;

/// <summary>Writes lines to the terminal. After the terminal was closed, the build goes on without them, since a game may be waiting for it.</summary>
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
            // Nobody can read the log.
        }
    }
}
