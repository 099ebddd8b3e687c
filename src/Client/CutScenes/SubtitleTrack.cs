/*
 * Turns the heaviest clip into caption messages, which CutSceneSkipUI displays. The key 0 stands
 * for no subtitle, so a gap between clips ends the caption.
 */
using Ardo.Data;

namespace Ardo.CutScenes;

/// <summary>Shows subtitles in a cut-scene. Clip parameter: LocalKey=TEXT.</summary>
public sealed class SubtitleTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new SubtitleClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new SubtitleMixerBehaviour();

    sealed class SubtitleClip : TimelineClip
    {
        public SubtitleBehaviour template = new();

        public override TimelineBehaviour CreatePlayable() =>
            new SubtitleBehaviour { LocalKey = template.LocalKey, Translation = LocalizeText.Translation(template.LocalKey) };
    }

    sealed class SubtitleBehaviour : TimelineBehaviour
    {
        public int LocalKey;
        public string Translation = "";
    }

    sealed class SubtitleMixerBehaviour : TimelineMixer
    {
        int m_nShown;

        public override void ProcessFrame(float delta) => SendSubtitleMessage((Heaviest.Behaviour as SubtitleBehaviour)?.LocalKey ?? 0);

        /// <summary>
        /// Clears a caption that is still visible when the scene stops in the middle of a clip, for
        /// example because it is skipped.
        /// </summary>
        public override void OnStopped() => SendSubtitleMessage(0);

        void SendSubtitleMessage(int text)
        {
            // Sends a message only when the key changes, not in every frame. Adjacent clips with
            // the same key therefore show one unbroken caption.
            if (text == m_nShown) return;
            m_nShown = text;
            if (text != 0) MessageSender.Instance.CutSceneCaptionStart(text);
            else MessageSender.Instance.CutSceneCaptionEnd();
        }
    }
}
