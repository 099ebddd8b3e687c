using Ardo.Options;

namespace Ardo.CutScenes;

/// <summary>
/// Plays sounds at the volume that the player has set. Clip parameters: AudioClip=KEY SoundType=eEffect Weight=SHARE Loop=true. Of overlapping clips only the
/// one with the highest weight is heard.
/// </summary>
public sealed class CustomSoundTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new CustomSoundClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new CustomSoundMixerBehaviour();

    sealed class CustomSoundClip : TemplateClip<CustomSoundBehaviour>;

    sealed class CustomSoundBehaviour : TimelineBehaviour
    {
        public AudioClip? AudioClip { get; set; }
        public OptionDevice.eSOUND_TYPE SoundType = OptionDevice.eSOUND_TYPE.eEffect;
        public float Weight = 1;
        public bool Loop { get; set; }
    }

    sealed class CustomSoundMixerBehaviour : TimelineMixer
    {
        CustomSoundBehaviour? m_heard;

        AudioSource? Source => Target as AudioSource ?? (Target as Node)?.Get<AudioSource>();

        public override void ProcessFrame(float delta)
        {
            if (Source is not { } source) return;
            TimelineInput heaviest = Heaviest;
            CustomSoundBehaviour? sound = heaviest.Behaviour as CustomSoundBehaviour;
            if (sound is not null) source.Volume = GetVolume(heaviest.Weight, sound.SoundType, sound.Weight);
            if (sound == m_heard) return;
            m_heard = sound;
            if (sound?.AudioClip is null)
            {
                source.Stop();
                return;
            }
            source.Loop = sound.Loop;
            // If the next clip has the same sound, the sound continues instead of starting again.
            if (source.Clip == sound.AudioClip && source.Playing) return;
            source.Clip = sound.AudioClip;
            source.Play();
        }

        public override void OnStopped()
        {
            if (Source is not { } source) return;
            source.Stop();
            source.Clip = null;
        }

        static float GetVolume(float blend, OptionDevice.eSOUND_TYPE type, float weight) =>
            SoundManager.Instance is { } sounds && !SoundManager.GetAudioMute(OptionDevice.eSOUND_TYPE.eMaster) && !SoundManager.GetAudioMute(type)
            ? sounds.GetVolume(type) * weight * blend : 0;
    }
}
