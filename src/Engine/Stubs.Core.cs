namespace Ardo.Engine;

public sealed class TimelinePlayer : Component { public double Time { get; set; } public double Duration { get; } public bool Playing { get; } public bool Loop { get; set; } public IReadOnlyList<TimelineOutput> Outputs => []; public void Play() { } public void Stop() { } public Signal<TimelinePlayer> Stopped => X.N<Signal<TimelinePlayer>>(); }
public sealed class TimelineOutput { public string Name { get; } = ""; public EngineObject? Target { get; set; } }
public abstract class TimelineTrack { public IReadOnlyList<TimelineClip> Clips => []; public abstract TimelineMixer CreateTrackMixer(int inputCount); }
public abstract class TimelineClip { public double Start, End, Duration; public abstract TimelineBehaviour CreatePlayable(); }
public class TimelineBehaviour;
public abstract class TimelineMixer { public IReadOnlyList<TimelineInput> Inputs => []; public EngineObject? Target { get; } public virtual void OnStarted() { } public abstract void ProcessFrame(float delta); public virtual void OnStopped() { } }
public readonly record struct TimelineInput(float Weight, TimelineBehaviour Behaviour);
public sealed class AudioClip : EngineObject { public string Name = ""; public float Length; }
public sealed class AudioSource : Component { public AudioClip? Clip { get; set; } public float Volume { get; set; } public float Pitch { get; set; } public float SpatialBlend { get; set; } public float MinDistance { get; set; } public float MaxDistance { get; set; } public bool Mute { get; set; } public bool Loop { get; set; } public bool Playing { get; } public void Play() { } public void Stop() { } public void PlayOnce(AudioClip clip, float scale = 1) { } public static void PlayAt(AudioClip clip, Vector3 position, float volume) { } }
public sealed class AudioListener : Component;
public sealed class MoviePlayer : Component { public int Position { get; } public float Volume { get; set; } public bool Playing { get; } public Texture? Texture { get; } public Signal Ready => new(); public Signal FirstFrame => new(); public Signal Ended => new(); public void Load(string address) { } public void Play() { } public void Stop() { } public void Unload() { } }
