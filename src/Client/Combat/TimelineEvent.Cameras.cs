using Ardo.World;
using action_meta;

namespace Ardo.Combat;

// Camera events of actions.
public sealed partial class TimelineEvent
{
    static CameraHandler? View => CameraHandler.Instance;

    void EventCameraZoom(timeline_event row)
    {
        if (m_Owner is PCController)
            View?.AttackZoom((float)row.Camera_in_time, (float)row.Camera_out_time, (float)row.Camera_length, (float)row.Camera_puase_time,
                row.Attach_bone_camera);
    }

    /// <summary>
    /// Shakes the camera for attacks of the player and of monsters, but not for those of other players or of the character in the skill preview.
    /// </summary>
    void EventCameraShake(timeline_event row)
    {
        if (m_Owner is (PCController or not OtherPCController) and { p_UnitData.InstantID: >= 0 })
            View?.Shake((float)row.Camera_shake_sensitivity, (float)row.Camera_shake_time, (float)row.Camera_shake_interval);
    }

    void EventCameraBlur(timeline_event row)
    {
        if (m_Owner is not PCController || View is not { } view) return;
        if (row.Camera_blur_max_amount > 0) view.BlurMaxAmount = (float)row.Camera_blur_max_amount;
        if (row.Camera_blur_speed > 0) view.BlurSpeed = (float)row.Camera_blur_speed;
        view.Blur(0.5f, 0.5f);
    }

    /// <summary>Fades the screen to white if the player is within the range of another unit's event.</summary>
    void EventCameraWhiteOut(timeline_event row)
    {
        if (m_Owner is PCController || UnitManager.Instance?.PC is not { } pc
            || Vector3.Distance(pc.p_Transform.Position, At(Offset(row))) > row.Attack_range) return;
        View?.WhiteOut((float)row.Camera_in_time, (float)row.Camera_out_time, (float)row.Camera_puase_time);
    }
}
