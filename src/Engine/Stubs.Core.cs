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
public static class BuiltIn { public static T? Load<T>(string path) where T : class => null; }
public sealed class DataAsset : EngineObject { public string Name { get; } = ""; public byte[] Bytes { get; } = []; public string Text { get; } = ""; }
public sealed class Bundle { public static Bundle? Open(string file) => null; public IReadOnlyList<string> Names => []; public T? Load<T>(string name) where T : class => null; public void Close(bool withObjects) { } }
public readonly record struct WebAnswer(byte[]? Bytes, string? Error);
public static class Web { public static Task<WebAnswer> Get(string address, string? toFile = null, Action<float>? progress = null, CancellationToken cancel = default) => X.N<Task<WebAnswer>>(); }
public static class Secrets { public static string? Get(string key) => null; public static void Set(string key, string value) { } public static void Delete(string key) { } }
public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);
/// <summary>A key that went down, or repeats while it is held: "Left", "Home", "Backspace", "Enter", "A" …</summary>
public readonly record struct KeyStroke(string Key, bool Shift, bool Control);
public static class Input
{
    /// <summary>What was typed since the last frame, as the system's input method composed it.</summary>
    public static string Typed => "";
    public static IReadOnlyList<KeyStroke> Strokes => [];
    /// <summary>An input field has the keyboard: its keys reach no shortcut, axis or button.</summary>
    public static bool Writing { get; set; }
    public static Vector2 MousePosition { get; } public static IReadOnlyList<Touch> Touches => []; public static IReadOnlyList<string> Controllers => []; public static float Axis(string name) => 0; public static bool ButtonPressed(int button) => false; public static bool KeyReleased(string key) => false;
}
public sealed class Loading { public bool Done; public float Progress; }
public static class Scenes { public static Loading Load(string name, bool additive) => new(); public static Loading Unload(string name) => new(); public static IReadOnlyList<string> Loaded => []; public static string Active => ""; }
public static class Preferences { public static int GetInt(string key, int fallback = 0) => fallback; public static string GetString(string key, string fallback = "") => fallback; public static float GetFloat(string key, float fallback = 0) => fallback; public static void Set(string key, int value) { } public static void Set(string key, string value) { } public static void Set(string key, float value) { } public static bool Has(string key) => false; public static void Delete(string key) { } public static void Save() { } }
public static class Device { public static int Reachability { get; } public static float Battery { get; } public static int MemoryMb { get; } public static string DataFolder { get; } = ""; public static string Clipboard { get; set; } = ""; public static void FreeSpace(Action<long> answer) { } public static void OpenPage(string address) { } public static int Language { get; } public static bool KeepAwake { get; set; } public static bool VerticalSync { get; set; } public static Vector2 ScreenSize { get; internal set; } = new(1280, 720); public static Rect SafeArea { get; } }
