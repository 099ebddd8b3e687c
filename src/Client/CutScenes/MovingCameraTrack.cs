/*
 * Moves the camera by the heaviest clip alone, without mixing overlapping clips. When another clip
 * takes over, the mixer stores the camera's pose as the new beginning and interpolates from there
 * by the clip's progress. While no clip supplies a pose, the camera stays where it is.
 */
namespace Ardo.CutScenes;

/// <summary>
/// Moves a camera from pose to pose; each clip starts where the previous clip ended. Clip parameters: TargetPosX= … TargetAngleX= … FieldOfView=.
/// </summary>
public sealed class MovingCameraTrack : TimelineTrack
{
    public override TimelineClip CreateClip() => new MovingCameraClip();

    public override TimelineMixer CreateTrackMixer(int inputCount) => new MovingCameraMixerBehaviour();

    sealed class MovingCameraClip : TemplateClip<MovingCameraBehaviour>;

    sealed class MovingCameraBehaviour : TimelineBehaviour
    {
        public float TargetPosX { get; set; }
        public float TargetPosY { get; set; }
        public float TargetPosZ { get; set; }
        public float TargetAngleX { get; set; }
        public float TargetAngleY { get; set; }
        public float TargetAngleZ { get; set; }
        public float FieldOfView { get; set; } = 60;
    }

    sealed class MovingCameraMixerBehaviour : TimelineMixer
    {
        TimelineBehaviour? m_now;
        Vector3 m_vBeginPosition;
        Quaternion m_vBeginAngle;

        public override void ProcessFrame(float delta)
        {
            if (Target is not Node camera || Heaviest is not { Behaviour: MovingCameraBehaviour pose } heaviest) return;
            // Must run before the camera is moved below, and only when the clip changes; otherwise
            // the beginning would follow the camera. With a beginning at X = 2 and a target of 10,
            // progress 0.25 gives 4.
            if (pose != m_now) (m_now, m_vBeginPosition, m_vBeginAngle) = (pose, camera.Position, camera.LocalRotation);
            camera.Position = Vector3.Lerp(m_vBeginPosition, new(pose.TargetPosX, pose.TargetPosY, pose.TargetPosZ), heaviest.Progress);
            camera.LocalRotation = Quaternion.Lerp(m_vBeginAngle, SpaceMath.Euler(pose.TargetAngleX, pose.TargetAngleY, pose.TargetAngleZ), heaviest.Progress);
            // Unlike the pose, the field of view starts from its current value in each frame; at
            // progress 1 it equals the clip's.
            if (camera.GetBelow<Camera>(inactive: true) is { } lens) lens.FieldOfView = SpaceMath.Lerp(lens.FieldOfView, pose.FieldOfView, heaviest.Progress);
        }
    }
}
