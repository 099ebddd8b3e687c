using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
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

/// <summary>Functions that all kinds of automatic play share: path-finding, choice of skills, and interaction with units.</summary>
public static class AutoPCLogic
{
    /// <summary>Minimum distance in metres for using the vehicle, and for a path over the waypoints.</summary>
    public const float AUTO_VEHICLE_DIST = 15;

    /// <summary>The path over the waypoints may be this many times as long as the shortest one.</summary>
    const float MOST_DETOUR = 1.1f;

    const int MAX_SKILL_COUNT = 3;

    /// <summary>Returns the corners of the path that are still ahead, the destination last; null if the character isn't walking automatically.</summary>
    public static List<Vector3>? GetPathList() => AutoPlayManager.Instance.Way is { Count: > 0 } way ? [.. way] : null;

    /// <summary>
    /// Returns a path, including its start; null if there is none. To a distant goal it leads over the waypoints, which lie along the roads, unless that would
    /// be a detour. Otherwise it is the shortest one.
    /// </summary>
    public static List<Vector3>? GetFindPath(Node from, Vector3 goal, float distance)
    {
        List<Vector3>? direct = NavMeshManager.findPath(from.Position, goal) is { Length: > 1 } path ? [.. path] : null;
        if (distance < AUTO_VEHICLE_DIST || WaypointManager.Instance.MakePath(from.Position, goal) is not { Count: > 0 } far) return direct;
        far.Insert(0, from.Position);
        return direct is null || (WalkPath.Distance(far[^1], direct[^1]) < 1 && LengthOf(far) < LengthOf(direct) * MOST_DETOUR) ? far : direct;
    }

    static float LengthOf(List<Vector3> path) => path.Zip(path.Skip(1), WalkPath.Distance).Sum();

    /// <summary>Whether the character may use its vehicle now.</summary>
    public static bool IsVechicleAble(PCController pc)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        return !pc.p_UnitData.IsVehicle() && !HotSpotManager.IsAtTheWater
            && pc.p_UnitState.IsVehicleChangePossible() && DataManager.Instance.Access<Vehicle>().IsEquipVehicle
            && world.ZoneMetaData?.Vehicle == true && world.isVehicleCoolTime() && EnvironmentManager.Instance?.IsVehicle() != false && MayRide(pc);
    }

    /// <summary>Whether the character may ride on its present way: not in an instanced part of the story, in disguise, or with a companion.</summary>
    public static bool MayRide(PCController pc) =>
        !QuestManager.IsPhaseQuest && pc.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY] == 0 && pc is { WithNpcController: null, MoveNpcController: null };

    /// <summary>
    /// Returns the next skill that would hit the target: first the additional skills of an awakened spirit, then the other skills in their order. If none is
    /// ready, returns the normal attack with the slot −1, or on a vehicle the skill for riders.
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
        return (-1, (pc.p_UnitData.IsVehicle() ? book.GetExtraSkill(SkillType_e.Ride) : null) ?? book.GetNormalSkill(pc.GetNormalAttackIndex())
            ?? book.GetNormalSkill(0));
    }

    /// <summary>Whether the character can switch to its second weapon.</summary>
    public static bool IsSwapReady(PCController pc) => !pc.p_UnitData.IsVehicle() && !AutoPlayManager.Instance.IsNoneAutoSkill
        && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Swap) && SkillManager.Instance.GetExtraSkill(SkillType_e.Swap) is { } swap
        && IsUseSkill(pc, swap)
        && ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2), out _);

    public static bool IsDodgeReady(PCController pc) => SkillManager.Instance.GetExtraSkill(SkillType_e.Dodge) is { } step && IsUseSkill(pc, step);

    /// <summary>Returns the distance from the centre of the target at which the character can hit it.</summary>
    public static float AttackRange(UnitController target, skill_data? skill) =>
        Math.Max(1, (float)(skill?.AttackDistance ?? 0)) + (float)target.p_UnitData.UnitMetaData.Radius;

    public static bool CheckAttackDistance(PCController pc, UnitController target, skill_data? skill, float fGapDistance) =>
        WalkPath.Distance(pc.p_Transform.Position, target.p_Transform.Position) <= AttackRange(target, skill) - fGapDistance;

    public static void TalkToNpc(UnitController unitObj)
    {
        if (unitObj.p_UnitData.UnitMetaData.UnitType != UnitType_e.Npc) return;
        DialogManager.Instance?.SetPreUnitObj(unitObj);
        NetworkManager.Instance?.cq_talk_npc(unitObj.p_UnitData.InstantID);
        if (UnitManager.Instance?.PC is { } pc && !pc.p_UnitData.IsVehicle()) pc.SetBattleMode(false);
    }

    /// <summary>
    /// Whether the skill would hit the target. Some skills miss a target that is too close. A target out of range is tested as if the character had already
    /// moved into range.
    /// </summary>
    static bool Meets(PCController pc, UnitController target, skill_data skill)
    {
        IReadOnlyList<timeline_event> blows = pc.p_UnitSkill.AttackEventsOf(skill);
        double ahead = Math.Min(WalkPath.Distance(pc.p_Transform.Position, target.p_Transform.Position), AttackRange(target, skill))
            + target.p_UnitData.UnitMetaData.Radius;
        return blows.Count == 0 || blows.Any(blow => Begins(blow) <= ahead);
    }

    /// <summary>Returns the distance in metres in front of the character at which the area of a hit begins.</summary>
    static double Begins(timeline_event blow) => blow.Event_type switch
    {
        TimeLineEventType_e.EventCrash => blow.Offset_z - blow.Attack_range,
        TimeLineEventType_e.EventCrashForCube => blow.Offset_z,
        TimeLineEventType_e.EventCrashForSector => blow.Offset_z + blow.Range_attack_start_dist,
        _ => 0,
    };

    static bool IsUseSkill(PCController pc, skill_data skill) => skill.LevelLimit <= pc.p_UnitData.Level && pc.p_UnitState.IsSkillChangePossible(skill)
        && DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, skill.Meta_id) <= 0;
}
