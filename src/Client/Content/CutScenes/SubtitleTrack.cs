/*
 * Turns the subtitle clips of a timeline into caption messages. Each clip creates a behaviour with
 * its text id; the mixer picks one input per frame and sends its id on. Id 0 means that no caption
 * is shown.
 */
using Ardo.Data;

namespace Ardo.Content;

/// <summary>What is said below a cut-scene: LocalKey=TEXT.</summary>
public sealed class SubtitleTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new SubtitleClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new SubtitleMixerBehaviour();

    sealed class SubtitleClip : TimelineClip
    {
        public SubtitleBehaviour template = new();

        public override TimelineBehaviour CreatePlayable() => new SubtitleBehaviour { LocalKey = template.LocalKey, Translation = LocalizeText.Translation(template.LocalKey) };
    }

    sealed class SubtitleBehaviour : TimelineBehaviour
    {
        public int LocalKey;
        public string Translation = "";
    }

    sealed class SubtitleMixerBehaviour : TimelineMixer
    {
        /// <summary>
        /// The id sent last, kept so that a message goes out only on a change and not in each
        /// frame.
        /// </summary>
        int m_nShown;

        /// <summary>The heaviest line is shown, and of equal ones the first.</summary>
        public override void ProcessFrame(float delta)
        {
            // The default input has weight 0 and no behaviour, so if no input weighs more, the id
            // becomes 0 and the caption ends.
            TimelineInput heaviest = default;
            foreach (TimelineInput input in Inputs)
                if (input.Weight > heaviest.Weight) heaviest = input;
            SendSubtitleMessage((heaviest.Behaviour as SubtitleBehaviour)?.LocalKey ?? 0);
        }

        /// <summary>
        /// Ends a caption that is still showing when the timeline stops.
        /// </summary>
        public override void OnStopped() => SendSubtitleMessage(0);

        void SendSubtitleMessage(int text)
        {
            if (text == m_nShown) return;
            m_nShown = text;
            if (text != 0) MessageSender.Instance.CutSceneCaptionStart(text);
            else MessageSender.Instance.CutSceneCaptionEnd();
        }
    }
}
