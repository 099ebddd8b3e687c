namespace Ardo.Engine;

/// <summary>The animation of one node. Each array holds a value per sample, a single value for the whole clip, or is null.</summary>
sealed record ClipTrack(string Node)
{
    public Quaternion[]? Turns { get; init; }
    public Vector3[]? Places { get; init; }
    public Vector3[]? Scales { get; init; }
}
