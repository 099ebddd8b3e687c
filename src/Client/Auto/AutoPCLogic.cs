using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Wire;
using Ardo.World;
using action_meta;
using ardo_define;
using item_meta;
using skill_meta;
using unit_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Auto;

/// <summary>What all kinds of automatic play know: which way leads somewhere, which skill comes next, and what one does with a unit.</summary>
public static class AutoPCLogic
{
    /// <summary>Ways that are longer than this are worth a mount; nearer than this the ground alone tells the way.</summary>
    public const float AUTO_VEHICLE_DIST = 15;

    const int MAX_SKILL_COUNT = 3;

    /// <summary>A blow counts only when it meets the body, not its edge.</summary>
    const float SURE = 0.8f;

    /// <summary>The corners that the character still has to pass, the goal last; none while it doesn't walk by itself.</summary>
    public static List<Vector3>? GetPathList() => AutoPlayManager.Instance.Way is { Count: > 0 } way ? [.. way] : null;

    /// <summary>The shortest way, its start first; a long one that the ground alone doesn't tell leads over the waypoints.</summary>
    public static List<Vector3>? GetFindPath(Node from, Vector3 goal, float distance)
    {
        if (NavMeshManager.findPath(from.Position, goal) is { Length: > 1 } path) return [.. path];
        if (distance < AUTO_VEHICLE_DIST || WaypointManager.Instance.MakePath(from.Position, goal) is not { Count: > 0 } far) return null;
        return [from.Position, .. far];
    }

    /// <summary>Whether the character may ride now.</summary>
    public static bool IsVechicleAble(PCController pc)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        return !pc.p_UnitData.IsVehicle() && !HotSpotManager.IsAtTheWater
            && pc.p_UnitState.IsVehicleChangePossible() && DataManager.Instance.Access<Vehicle>().IsEquipVehicle
            && world.ZoneMetaData?.Vehicle == true && world.isVehicleCoolTime() && EnvironmentManager.Instance?.IsVehicle() != false
            && !QuestManager.IsPhaseQuest && pc.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY] == 0 && pc is { WithNpcController: null, MoveNpcController: null };
    }

    /// <summary>
    /// The next skill that would meet the target: what a waking spirit has brought first, then the others in their order, else a plain blow, whose
    /// slot is −1.
    /// </summary>
    public static (int Slot, skill_data? Skill) ChangeSkill(PCController pc, UnitController target)
    {
        SkillManager book = SkillManager.Instance;
        if (!pc.p_UnitData.IsVehicle() && !AutoPlayManager.Instance.IsNoneAutoSkill)
            foreach (bool linked in (ReadOnlySpan<bool>)[true, false])
                for (int slot = 0; slot < MAX_SKILL_COUNT; slot++)
                    if (pc.getRelateActiveSkillOnSpirit(slot) == linked && book.GetActiveSkill(linked ? 1 : 0, slot) is { } skill && IsUseSkill(pc, skill)
                        && Meets(pc, target, skill))
                        return (slot, skill);
        return (-1, book.GetNormalSkill(pc.GetNormalAttackIndex()) ?? book.GetNormalSkill(0));
    }

    /// <summary>The other weapon is at hand, and its skills have rested.</summary>
    public static bool IsSwapReady(PCController pc) => !pc.p_UnitData.IsVehicle() && !AutoPlayManager.Instance.IsNoneAutoSkill
        && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Swap) && SkillManager.Instance.GetExtraSkill(SkillType_e.Swap) is { } swap
        && IsUseSkill(pc, swap)
        && ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2), out _);

    /// <summary>The step aside has had its rest.</summary>
    public static bool IsDodgeReady(PCController pc) => SkillManager.Instance.GetExtraSkill(SkillType_e.Dodge) is { } step && IsUseSkill(pc, step);

    /// <summary>How far from a unit's middle the character can strike it.</summary>
    public static float AttackRange(UnitController target, skill_data? skill) =>
        Math.Max(1, (float)(skill?.AttackDistance ?? 0) * SURE) + (float)target.p_UnitData.UnitMetaData.Radius;

    public static bool CheckAttackDistance(PCController pc, UnitController target, skill_data? skill, float fGapDistance) =>
        WalkPath.Distance(pc.p_Transform.Position, target.p_Transform.Position) <= AttackRange(target, skill) - fGapDistance;

    public static void TalkToNpc(UnitController unitObj)
    {
        if (unitObj.p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc) NetworkManager.Instance?.cq_talk_npc(unitObj.p_UnitData.InstantID);
    }

    /// <summary>What comes down a good way off spares whoever is nearer. Up to whoever is too far away one runs first.</summary>
    static bool Meets(PCController pc, UnitController target, skill_data skill)
    {
        IReadOnlyList<timeline_event> blows = pc.p_UnitSkill.BlowsOf(skill);
        double ahead = Math.Min(WalkPath.Distance(pc.p_Transform.Position, target.p_Transform.Position), AttackRange(target, skill))
            + target.p_UnitData.UnitMetaData.Radius;
        return blows.Count == 0 || blows.Any(blow => Begins(blow) <= ahead);
    }

    /// <summary>How many metres ahead a blow begins to strike.</summary>
    static double Begins(timeline_event blow) => blow.Event_type switch
    {
        TimeLineEventType_e.EventCrash => blow.Offset_z - blow.Attack_range,
        TimeLineEventType_e.EventCrashForCube => blow.Offset_z + blow.Breath_attack_startDist,
        TimeLineEventType_e.EventCrashForSector => blow.Offset_z + blow.Range_attack_start_dist,
        _ => 0,
    };

    static bool IsUseSkill(PCController pc, skill_data skill) => skill.LevelLimit <= pc.p_UnitData.Level && pc.p_UnitState.IsSkillChangePossible(skill)
        && DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, skill.Meta_id) <= 0;
}
