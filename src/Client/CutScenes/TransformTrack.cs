namespace Ardo.CutScenes;

/// <summary>
/// Places or moves a node. Clip parameters: At=x,y,z To=x,y,z Turn=DEGREES ToTurn= Size= ToSize=. After the last clip the node stays where it is.
/// </summary>
public sealed class TransformTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new Clip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new Mixer();

    sealed class Clip : TemplateClip<Values>;

    sealed class Values : TimelineBehaviour
    {
        public Vector3? At { get; set; }
        public Vector3? To { get; set; }
        public float? Turn { get; set; }
        public float? ToTurn { get; set; }
        public float? Size { get; set; }
        public float? ToSize { get; set; }

        /// <summary>Whether the movement accelerates at the start and slows down at the end instead of being linear.</summary>
        public bool Gently { get; set; } = true;
    }

    sealed class Mixer : TimelineMixer
    {
        public override void ProcessFrame(float delta)
        {
            if (Target is not Node thing || Inputs.LastOrDefault(input => input.Weight > 0) is not { Behaviour: Values way } now) return;
            float part = way.Gently ? SpaceMath.SmoothStep(now.Progress) : now.Progress;
            if (way.At is { } from) thing.LocalPosition = Vector3.Lerp(from, way.To ?? from, part);
            if (way.Turn is { } turn) thing.LocalAngles = thing.LocalAngles with { Y = SpaceMath.Lerp(turn, way.ToTurn ?? turn, part) };
            if (way.Size is { } size) thing.LocalScale = new(SpaceMath.Lerp(size, way.ToSize ?? size, part));
        }
    }
}
