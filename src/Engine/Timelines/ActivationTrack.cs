/*
 * Switches the target node on in frames where at least one clip has a weight above 0 and off in
 * others; the mixer, created per playback, notes the node's state at the start and puts it back at
 * the stop.
 */
namespace Ardo.Engine;

/// <summary>A track that activates its target during its clips and deactivates it otherwise.</summary>
public sealed class ActivationTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new Clip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new Mixer();

    sealed class Clip : TimelineClip
    {
        public override TimelineBehaviour CreatePlayable() => new();
    }

    sealed class Mixer : TimelineMixer
    {
        bool m_before;

        public override void OnStarted() => m_before = Target is Node { Active: true };

        public override void ProcessFrame(float delta)
        {
            // A clip with EaseIn has weight 0 exactly at its start, so it doesn't count yet in
            // that frame.
            bool on = false;
            for (int i = 0; i < Inputs.Count; i++)
                on |= Inputs[i].Weight > 0;
            (Target as Node)?.Active = on;
        }

        public override void OnStopped() => (Target as Node)?.Active = m_before;
    }
}
