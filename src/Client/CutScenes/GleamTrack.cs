namespace Ardo.CutScenes;

/// <summary>
/// Colour effects of a cut-scene's camera. Clip parameters: Tint=RRGGBB, Bloom=FACTOR, and EaseIn= and EaseOut= to fade the effect. Two clips that overlap fade
/// into each other.
/// </summary>
public sealed class GleamTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new GleamClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new GleamMixerBehaviour();

    sealed class GleamClip : TemplateClip<GleamBehaviour>;

    sealed class GleamBehaviour : TimelineBehaviour
    {
        public Color Tint { get; set; } = Color.White;

        /// <summary>Factor on the bloom intensity that the camera has at the start.</summary>
        public float Bloom { get; set; } = 1;
    }

    sealed class GleamMixerBehaviour : TimelineMixer
    {
        float? m_bloom;

        public override void ProcessFrame(float delta)
        {
            if ((Target as Node)?.Get<Camera>() is not { Effects: { } effects }) return;
            m_bloom ??= effects.Bloom.Intensity;
            (Color tint, float bloom) = (Color.White, 1);
            foreach (TimelineInput input in Inputs)
                if (input is { Weight: > 0, Behaviour: GleamBehaviour look })
                    (tint, bloom) = (Color.Lerp(tint, look.Tint, input.Weight), SpaceMath.Lerp(bloom, look.Bloom, input.Weight));
            (effects.Grading.Enabled, effects.Grading.Tint) = (tint != Color.White, tint);
            effects.Bloom.Intensity = m_bloom.Value * bloom;
        }
    }
}
