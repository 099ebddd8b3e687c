namespace Ardo.Engine;

/// <summary>A movement of nodes, kept as evenly spaced samples.</summary>
public sealed class AnimationClip : EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>Seconds.</summary>
    public float Length { get; init; }
    public WrapMode Wrap { get; set; } = WrapMode.Once;
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    internal ClipTrack[] Tracks { get => field ??= ReadTracks?.Invoke() ?? []; init; }

    /// <summary>Gives the tracks when the clip is first played.</summary>
    internal Func<ClipTrack[]>? ReadTracks { private get; init; }

    /// <summary>How many there are of each value; the last one ends the clip.</summary>
    internal int Samples { get; init; } = 1;
}
