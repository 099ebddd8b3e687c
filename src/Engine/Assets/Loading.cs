namespace Ardo.Engine;

/// <summary>Something that takes some frames; a routine may wait for it.</summary>
public sealed class Loading
{
    public bool Done { get; internal set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    internal void Finish() => (Done, Progress) = (true, 1);
}
