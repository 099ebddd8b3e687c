namespace Ardo.Builder;

/// <summary>Tells a game that opened before all content was made how much of it there is; the file goes when nothing is missing.</summary>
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
