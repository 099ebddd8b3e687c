namespace Ardo.Engine;

/// <summary>
/// The animation of one node. Each array holds one value per sample or a single value for the whole clip; null if the clip doesn't animate that property.
/// </summary>
sealed record ClipTrack(string Node)
{
    public Quaternion[]? Turns { get; init; }
    public Vector3[]? Places { get; init; }
    public Vector3[]? Scales { get; init; }
}
