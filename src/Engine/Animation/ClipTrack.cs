namespace Ardo.Engine;

/// <summary>How a clip moves one node: a value for each sample, one for all, or none.</summary>
sealed record ClipTrack(string Node)
{
    public Quaternion[]? Turns { get; init; }
    public Vector3[]? Places { get; init; }
    public Vector3[]? Scales { get; init; }
}
