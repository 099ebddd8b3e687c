namespace Ardo.Engine;

/// <summary>A track that plays animation clips on the <see cref="ClipPlayer"/> of its target or below it. Settings: Clip=NAME Blend=SECONDS.</summary>
public sealed class AnimationTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new Clip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new Mixer();

    sealed class Clip : TemplateClip<Values>;

    sealed class Values : TimelineBehaviour
    {
        public string Clip = "";
        public float Blend = 0.2f;
    }

    sealed class Mixer : TimelineMixer
    {
        TimelineBehaviour? m_shown;

        public override void ProcessFrame(float delta)
        {
            if (Heaviest.Behaviour is not Values heaviest || heaviest == m_shown)
                return;
            m_shown = heaviest;
            (Target as Node)?.GetBelow<ClipPlayer>()?.CrossFade(heaviest.Clip, heaviest.Blend);
        }
    }
}
