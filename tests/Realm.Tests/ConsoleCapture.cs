using System.Text;

namespace Ardo.Tests;

/// <summary>Stands in for the console. The realm's threads may still be writing while somebody reads what has been said so far.</summary>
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

    /// <summary>A line of one thread stays whole among those of others.</summary>
    public override void WriteLine(string? value) => Write(value + '\n');

    public override string ToString()
    {
        lock (m_text)
            return m_text.ToString();
    }
}
