namespace Ardo.Engine;

/// <summary>The progress of an operation that takes several frames. A routine can yield it to wait for its end.</summary>
public sealed class Loading
{
    public bool Done { get; internal set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    internal void Finish() => (Done, Progress) = (true, 1);
}
