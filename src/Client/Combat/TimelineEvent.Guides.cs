/*
 * Turns a timeline row's range, angles and offset into a call to SkillGuides that shows a circle,
 * ring, box or sector for the row's Guide_fx_life_time. Each shape is placed relative to the
 * owner's position and yaw at the moment of the event.
 */
using action_meta;

namespace Ardo.Combat;

// Warning areas on the ground for attacks.
public sealed partial class TimelineEvent
{
    const string QUAD = "common/CrashGuideQuad", SECTOR = "common/DebugMeshHit_red";

    void EventGuideCrashForCircle(timeline_event row) =>
        SkillGuides.ShowCrashCircleGuide((float)row.Attack_range, At(Offset(row)), row.Guide_fx_num_point, (float)row.Guide_fx_life_time, row.Guide_type);

    void EventGuideCrashForDoughnut(timeline_event row) => SkillGuides.ShowCrashDoughnutGuide(
        At(Offset(row)), row.Guide_fx_num_point, (float)row.Attack_range, (float)row.Attack_inner_range, (float)row.Guide_fx_life_time, row.Guide_type);

    void EventGuideCrashForQuad(timeline_event row)
    {
        Quaternion turn = SpaceMath.Euler(0, row.Breath_rotate_angle, 0) * Facing;
        Vector3 size = new((float)row.Breath_attack_full_width, (float)row.Breath_attack_hieght, (float)row.Breath_attack_end_dist);
        // Half the length is added because this is the middle of the box, not its near edge. With
        // a start distance of 2 and a length of 10, the middle lies at 7 and the box covers 2 to
        // 12.
        Vector3 middle = new((float)row.Offset_x, (float)row.Offset_y, (float)row.Breath_attack_startDist + size.Z / 2);
        SkillGuides.ShowCrashQuadGuide(QUAD, row.Guide_type, size, turn, m_Owner!.p_Transform.Position + Vector3.Transform(middle, turn),
            (float)row.Guide_fx_life_time);
    }

    void EventGuideCrashForSector(timeline_event row) => SkillGuides.ShowDebugColliderSector(
        SECTOR, row.Guide_type, row.Range_attack_start_angle, row.Range_attack_end_angle, (float)row.Range_attack_start_dist, (float)row.Range_attack_end_dist,
        At(Offset(row)), Facing, (float)row.Guide_fx_life_time);
}
