namespace Ardo.CutScenes;

/// <summary>
/// Effects of a cut-scene's camera. Clip parameters: Tint=RRGGBB, Bloom=FACTOR, BloomThreshold=, BloomTint=, LookupTexture=KEY with Amount=SHARE,
/// Vignette=BEGIN,END as distances from the centre, Brightness=, Contrast=, and EaseIn= and EaseOut= to fade the effects. Two clips that overlap fade into each
/// other. For omitted parameters the camera keeps its own values, except for Tint, which is then white. At the end the camera gets all its own values back.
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

        public float? BloomThreshold { get; set; }
        public Color? BloomTint { get; set; }
        public Texture? LookupTexture { get; set; }
        public float Amount { get; set; } = 1;
        public Vector2? Vignette { get; set; }
        public float? Brightness { get; set; }
        public float? Contrast { get; set; }

        public GleamSettings Over(GleamSettings own) => own with
        {
            Tint = Tint,
            Intensity = own.Intensity * Bloom,
            Threshold = BloomThreshold ?? own.Threshold,
            BloomTint = BloomTint ?? own.BloomTint,
            Lookup = LookupTexture ?? own.Lookup,
            Amount = LookupTexture is null ? own.Amount : Amount,
            Vignette = Vignette ?? own.Vignette,
            Brightness = Brightness ?? own.Brightness,
            Contrast = Contrast ?? own.Contrast,
        };
    }

    sealed class GleamMixerBehaviour : TimelineMixer
    {
        GleamSettings? m_own;

        PostEffects? Effects => (Target as Node)?.Get<Camera>()?.Effects;

        public override void ProcessFrame(float delta)
        {
            if (Effects is not { } effects) return;
            GleamSettings own = m_own ??= GleamSettings.Of(effects), shown = own;
            foreach (TimelineInput input in Inputs)
                if (input is { Weight: > 0, Behaviour: GleamBehaviour look }) shown = GleamSettings.Lerp(shown, look.Over(own), input.Weight);
            shown.Apply(effects);
        }

        public override void OnStopped()
        {
            if (Effects is { } effects) m_own?.Apply(effects);
        }
    }
}
