/*
 * Declares the types with which timelines are played and extended. A track creates a mixer, a clip
 * creates a behaviour, and a mixer's ProcessFrame can read behaviours with their weights from
 * Inputs. Play and Stop have empty bodies, and the lists of outputs, clips and inputs are empty.
 */
namespace Ardo.Engine;

public sealed class TimelinePlayer : Component { public double Time { get; set; } public double Duration { get; } public bool Playing { get; } public bool Loop { get; set; } public IReadOnlyList<TimelineOutput> Outputs => []; public void Play() { } public void Stop() { } public Signal<TimelinePlayer> Stopped => X.N<Signal<TimelinePlayer>>(); }
public sealed class TimelineOutput { public string Name { get; } = ""; public EngineObject? Target { get; set; } }
public abstract class TimelineTrack { public IReadOnlyList<TimelineClip> Clips => []; public abstract TimelineMixer CreateTrackMixer(int inputCount); }
/// <summary>
/// The three fields are independent: nothing here keeps Duration equal to End − Start.
/// </summary>
public abstract class TimelineClip { public double Start, End, Duration; public abstract TimelineBehaviour CreatePlayable(); }
public class TimelineBehaviour;
public abstract class TimelineMixer { public IReadOnlyList<TimelineInput> Inputs => []; public EngineObject? Target { get; } public virtual void OnStarted() { } public abstract void ProcessFrame(float delta); public virtual void OnStopped() { } }
public readonly record struct TimelineInput(float Weight, TimelineBehaviour Behaviour);
