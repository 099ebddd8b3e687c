/*
 * Lets the heaviest clip choose the character's animation. The mixer remembers the last name it
 * started, because ProcessFrame runs repeatedly and would otherwise restart the animation each
 * time.
 */
namespace Ardo.CutScenes;

/// <summary>Plays animations of the player's character in a cut-scene. Clip parameters: AnimClip=NAME BlendingTime=SECONDS.</summary>
public sealed class PlayerAnimationTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new PlayerAnimationClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new PlayerAnimationMixerBehaviour();

    sealed class PlayerAnimationClip : TemplateClip<PlayerAnimationBehaviour>;

    sealed class PlayerAnimationBehaviour : TimelineBehaviour
    {
        public string AnimClip = "";
        public float BlendingTime = 0.2f;
    }

    sealed class PlayerAnimationMixerBehaviour : TimelineMixer
    {
        string animClip = "";

        public override void ProcessFrame(float delta)
        {
            // A weight below 1, such as 0.6, means that the clip is still fading or overlapping,
            // so the animation is cross-faded; at full weight it starts at once.
            if (Heaviest is { Behaviour: PlayerAnimationBehaviour shown } heaviest) PlayAnim(shown.AnimClip, shown.BlendingTime, blending: heaviest.Weight < 1);
        }

        /// <summary>Starts an animation, unless it is playing already.</summary>
        void PlayAnim(string strAnim, float blendingTime, bool blending)
        {
            // The name is stored only once a player is found, so a missing one is looked for again
            // in the next frame.
            if (strAnim == animClip || (Target as Node)?.GetBelow<ClipPlayer>() is not { } player) return;
            animClip = strAnim;
            if (blending) player.CrossFade(strAnim, blendingTime);
            else player.Play(strAnim);
        }
    }
}
