/*
 * Starts a clip's sound in the frame in which its weight rises above 0, through an AudioSource
 * that is the target itself or is found from the target node, and stops that source when the
 * playback stops.
 */
namespace Ardo.Engine;

/// <summary>A track that plays a sound at the start of each clip, on the <see cref="AudioSource"/> of its target. Settings: Sound=KEY Volume=SHARE.</summary>
public sealed class AudioTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new Clip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new Mixer(inputCount);

    sealed class Clip : TemplateClip<Values>;

    sealed class Values : TimelineBehaviour
    {
        public AudioClip? Sound { get; set; }
        public float Volume = 1;
    }

    sealed class Mixer(int inputCount) : TimelineMixer
    {
        /// <summary>
        /// Whether each clip had weight in the previous frame. Without this, a clip's sound would
        /// start again in every frame of the clip.
        /// </summary>
        readonly bool[] m_sounding = new bool[inputCount];

        AudioSource? Source => Target as AudioSource ?? (Target as Node)?.GetBelow<AudioSource>();

        public override void ProcessFrame(float delta)
        {
            for (int i = 0; i < Inputs.Count; i++)
            {
                bool now = Inputs[i].Weight > 0;
                if (now && !m_sounding[i] && Inputs[i].Behaviour is Values { Sound: { } sound } values)
                    Source?.PlayOnce(sound, values.Volume);
                m_sounding[i] = now;
            }
        }

        public override void OnStopped() => Source?.Stop();
    }
}
