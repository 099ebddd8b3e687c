namespace Ardo.Builder;

/// <summary>Writes the build's progress to a file. A game that is started during the build shows it. Disposing deletes the file.</summary>
public sealed class BuildProgress(string output, int steps) : IDisposable
{
    readonly string m_file = Path.Combine(output, "painting");
    readonly Lock m_lock = new();

    public void Report(int done)
    {
        lock (m_lock) File.WriteAllText(m_file, $"{done} {steps}");
    }

    public void Dispose()
    {
        if (File.Exists(m_file)) File.Delete(m_file);
    }
}
