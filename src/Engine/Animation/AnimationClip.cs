namespace Ardo.Engine;

/// <summary>An animation of nodes, stored as samples at equal intervals.</summary>
public sealed class AnimationClip : EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>Length in seconds.</summary>
    public float Length { get; init; }
    public WrapMode Wrap { get; set; } = WrapMode.Once;
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    internal ClipTrack[] Tracks { get => field ??= ReadTracks?.Invoke() ?? []; init; }

    /// <summary>Reads the tracks when the clip is first played.</summary>
    internal Func<ClipTrack[]>? ReadTracks { private get; init; }

    /// <summary>The number of samples per track; the last one is the end of the clip.</summary>
    internal int Samples { get; init; } = 1;
}
