namespace Ardo.CutScenes;

/// <summary>
/// Places the scene's own camera, with one clip for each shot. Clip parameters: At=x,y,z Look=x,y,z (the point to look at) Lens=DEGREES (field of view), and
/// To= ToLook= ToLens= for the values at the end of the clip. The camera cuts from one shot to the next.
/// </summary>
public sealed class ShotTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new Clip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new Mixer();

    sealed class Clip : TemplateClip<Values>;

    sealed class Values : TimelineBehaviour
    {
        public Vector3 At { get; set; }
        public Vector3 Look { get; set; }
        public Vector3? To { get; set; }
        public Vector3? ToLook { get; set; }
        public float Lens { get; set; } = 42;
        public float ToLens { get; set; }
    }

    sealed class Mixer : TimelineMixer
    {
        public override void ProcessFrame(float delta)
        {
            if (Target is not Node eye || Inputs.LastOrDefault(input => input.Weight > 0) is not { Behaviour: Values shot } now) return;
            float way = SpaceMath.SmoothStep(now.Progress);
            eye.Position = Vector3.Lerp(shot.At, shot.To ?? shot.At, way);
            eye.Forward = Vector3.Lerp(shot.Look, shot.ToLook ?? shot.Look, way) - eye.Position;
            eye.Get<Camera>()?.FieldOfView = shot.ToLens > 0 ? SpaceMath.Lerp(shot.Lens, shot.ToLens, way) : shot.Lens;
        }
    }
}
