using System.Runtime.CompilerServices;

namespace Ardo.Engine;

public abstract class EngineObject { public int InstanceId { get; } internal bool Destroyed; }
public static class EngineObjects { public static T? Live<T>(this T? x) where T : EngineObject => x is { Destroyed: false } ? x : null; public static T Copy<T>(this T component, Node? parent = null) where T : Component => component; }
public sealed class Node : EngineObject
{
    public Node(string name, Node? parent = null) { Name = name; }
    public string Name { get; set; } = ""; public string Tag { get; set; } = ""; public int Layer { get; set; }
    public bool Active { get; set; } public bool ActiveInTree { get; }
    public Node? Parent { get; } public Node Root => this; public IReadOnlyList<Node> Children => X.N<IReadOnlyList<Node>>(); public int Order { get; set; }
    public void SetParent(Node? parent, bool keepWorld = true) { }
    /// <summary>From this object's space into the world.</summary>
    internal Matrix4x4 WorldMatrix => Matrix4x4.Identity;
    /// <summary>Differs after every change of the world pose, also one that a parent caused.</summary>
    internal int PoseVersion => 0;
    internal IReadOnlyList<Component> Components => [];
    public Vector3 LocalPosition { get; set; } public Vector3 LocalScale { get; set; } public Vector3 LocalAngles { get; set; } public Quaternion LocalRotation { get; set; }
    public Vector3 Position { get; set; } public Vector3 Angles { get; set; } public Quaternion Rotation { get; set; } public Vector3 Scale { get; }
    public Vector3 Right { get; } public Vector3 Up { get; } public Vector3 Forward { get; set; } public bool Moved { get; set; }
    public Vector3 ToWorld(Vector3 p) => p; public Vector3 ToLocal(Vector3 p) => p;
    public T Add<T>() where T : Component, new() => X.N<T>(); public T? Get<T>() where T : class => null; public void Remove(Component c, bool now = false) { }
    public T? GetBelow<T>(bool inactive = false) where T : class => null; public T? GetAbove<T>() where T : class => null; public IReadOnlyList<T> GetAll<T>(bool below = false, bool inactive = false) where T : class => [];
    public void SetLayer(string layer) { } public void Send(string method, object? argument = null) { }
    public Node Copy(Node? parent = null) => this; public void Destroy(bool now = false) { } public void Keep() { }
    public static Node? Find(string name) => null; public static Node? FindTag(string tag) => null; public static T? Find<T>() where T : Component => null;
}
public abstract class Component : EngineObject
{
    public Node Node { get; internal set; } = null!; public bool Enabled { get; set; } = true;
    protected virtual void OnCreated() { } protected virtual void OnEnabled() { } protected virtual void Start() { }
    protected virtual void FixedStep() { } protected virtual void Update() { } protected virtual void LateStep() { }
    protected virtual void OnDisabled() { } protected virtual void OnDestroyed() { }
    /// <summary>This object, or one above it, has another parent.</summary>
    protected internal virtual void OnParentChanged() { }
    /// <summary>A child came, left or changed its place (this object only).</summary>
    protected internal virtual void OnChildrenChanged() { }
    protected virtual void OnPaused(bool paused) { } protected virtual void OnQuit() { }
    public Routine StartRoutine(IEnumerator steps, bool keep = false, [CallerArgumentExpression(nameof(steps))] string name = "") => X.N<Routine>();
    public void StopRoutine(string name) { } public void StopRoutines() { }
    public Routine After(float seconds, Action action, bool realTime = false) => X.N<Routine>();
    public Routine Every(float seconds, Action action, bool realTime = false) => X.N<Routine>();
    public IDisposable Watch<T>(Func<T> value, Action<T> changed, bool skipFirst = false) => X.N<IDisposable>();
}
public sealed class Routine { public bool Done { get; } public bool Paused { get; set; } public void Stop() { } }
public abstract class Wait
{
    public abstract bool IsOver(float seconds, double realSeconds, int frames);
    public static Wait EndOfFrame => X.N<Wait>(); public static Wait Frames(int n) => X.N<Wait>(); public static Wait Seconds(float s) => X.N<Wait>();
    public static Wait RealSeconds(float s) => X.N<Wait>(); public static Wait Until(Func<bool> c) => X.N<Wait>();
}
public static class Clock
{
    public static float Delta { get; } public static float RealDelta { get; } public static float Time { get; } public static double RealTime { get; } public static int Frame { get; }
    public static float Scale { get; set; } public static int FrameRate { get; set; } public static DateTime Now { get; } public static DateTime UtcNow { get; }
}
public sealed class Signal { public int Count { get; } public void Add(Action h) { } public void AddOnce(Action h) { } public void Remove(Action h) { } public void Clear() { } public void Invoke() { } }
public sealed class Signal<T> { public int Count { get; } public void Add(Action<T> h) { } public void AddOnce(Action<T> h) { } public void Remove(Action<T> h) { } public void Clear() { } public void Invoke(T v) { } }
public sealed class Observable<T>(T value) { public T Value { get; set; } = value; public IDisposable Subscribe(Action<T> h, bool skipFirst = false) => X.N<IDisposable>(); }
public enum EaseType { easeOutQuad = 1, easeInSine = 12, linear = 21 }
public sealed class Tween
{
    public static Tween Run(EngineObject owner, float from, float to, float seconds, Action<float> step, Action? end = null, EaseType ease = EaseType.easeOutQuad, float delay = 0, bool backAndForth = false, string name = "") => X.N<Tween>();
    public static Tween Run(EngineObject owner, Vector3 from, Vector3 to, float seconds, Action<Vector3> step, Action? end = null, EaseType ease = EaseType.easeOutQuad, float delay = 0, bool backAndForth = false, string name = "") => X.N<Tween>();
    public static void Stop(EngineObject owner, string name) { } public bool Running { get; } public void Stop() { }
}
public sealed class Curve { public float At(float t) => t; public float Length { get; } }
public static class App { public static T System<T>() where T : EngineSystem, new() => X.N<T>(); public static Random Random { get; set; } = new(); public static Signal Reset => new(); public static void Post(Action a) { } public static void Quit() { } }
public static class Space { public static Quaternion Turn(Quaternion a, Quaternion b, float t) => a; public static Quaternion Euler(float x, float y, float z) => default; public static Quaternion Look(Vector3 d) => default; public static Vector3 Unit(Vector3 v) => v; public static bool Same(Vector3 a, Vector3 b) => a == b; public static float Lerp(float a, float b, float t) => a; public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a; public static int Round(float v) => 0; }
public static class Layers { public static int Index(string name) => 0; public static int Mask(params string[] names) => 0; }
public struct Color(float r, float g, float b, float a = 1) { public float R = r, G = g, B = b, A = a; public static Color White => new(1, 1, 1); public static bool TryParse(string? text, out Color c) { c = White; return true; } }
public struct Rect(float x, float y, float width, float height) { public float X = x, Y = y, Width = width, Height = height; public bool Contains(Vector2 p) => false; }
public struct Bounds { public Vector3 Min, Max; public Vector3 Closest(Vector3 p) => p; public void Include(Vector3 p) { } public bool Contains(Vector3 p) => false; }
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
public static class Input { public static Vector2 MousePosition { get; } public static IReadOnlyList<Touch> Touches => []; public static IReadOnlyList<string> Controllers => []; public static float Axis(string name) => 0; public static bool ButtonPressed(int button) => false; public static bool KeyReleased(string key) => false; }
public sealed class Loading { public bool Done; public float Progress; }
public static class Scenes { public static Loading Load(string name, bool additive) => new(); public static Loading Unload(string name) => new(); public static IReadOnlyList<string> Loaded => []; public static string Active => ""; }
public static class Preferences { public static int GetInt(string key, int fallback = 0) => fallback; public static string GetString(string key, string fallback = "") => fallback; public static float GetFloat(string key, float fallback = 0) => fallback; public static void Set(string key, int value) { } public static void Set(string key, string value) { } public static void Set(string key, float value) { } public static bool Has(string key) => false; public static void Delete(string key) { } public static void Save() { } }
public static class Device { public static int Reachability { get; } public static float Battery { get; } public static int MemoryMb { get; } public static string DataFolder { get; } = ""; public static string Clipboard { get; set; } = ""; public static void FreeSpace(Action<long> answer) { } public static void OpenPage(string address) { } public static int Language { get; } public static bool KeepAwake { get; set; } public static bool VerticalSync { get; set; } public static Vector2 ScreenSize { get; } public static Rect SafeArea { get; } }
