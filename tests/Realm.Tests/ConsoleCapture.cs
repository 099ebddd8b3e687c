using System.Text;

namespace Ardo.Tests;

/// <summary>Replaces the console, so that a test can read the output while the server's threads still write.</summary>
sealed class ConsoleCapture : TextWriter
{
    readonly StringBuilder m_text = new();

    public override Encoding Encoding => Encoding.UTF8;

    public override void Write(char value)
    {
        lock (m_text)
            m_text.Append(value);
    }

    public override void Write(string? value)
    {
        lock (m_text)
            m_text.Append(value);
    }

    /// <summary>Writes a line at once, so that it isn't mixed with the lines of other threads.</summary>
    public override void WriteLine(string? value) => Write(value + '\n');

    public override string ToString()
    {
        lock (m_text)
            return m_text.ToString();
    }
}
