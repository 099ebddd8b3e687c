namespace Ardo.Engine;

/// <summary>The progress of an operation that takes several frames. A routine that yields this object waits until the operation is done.</summary>
public sealed class Loading
{
    public bool Done { get; internal set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    internal void Finish() => (Done, Progress) = (true, 1);
}
