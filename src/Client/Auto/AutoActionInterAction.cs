using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Goes to a unit, then talks to it or uses it. The action lasts until the character has finished.</summary>
/// <param name="pTarget">The unit.</param>
/// <param name="ride">Whether the vehicle may be summoned for a long way.</param>
public sealed class AutoActionInterAction(UnitController pTarget, bool ride = false) : AutoBaseAction
{
    const float NEAR = 1;

    /// <summary>The unit to which the character talks without walking there.</summary>
    const int TALKS_FROM_AFAR = 999002;

    /// <summary>Additional distance in metres that the character keeps from the edge of an NPC or an object.</summary>
    const float ROOM = 0.5f;

    /// <summary>Seconds to wait for the server: until the character has dismounted, and until a gathering action has begun.</summary>
    const float DISMOUNT_WAIT = 2, ANSWER_WAIT = 0.7f;

    float m_fDismounting, m_fAnswer;

    /// <summary>The place from which a unit off the walkable ground is used; zero if the unit is reachable, null until that is checked.</summary>
    Vector3? m_vBeside;

    bool m_bUsed;

    public override eACTION Action => eACTION.InterAction;

    public UnitController? Target => pTarget.Live();

    /// <summary>Whether the character has reached the unit and used it.</summary>
    public bool IsUsed => m_bUsed;

    public override bool Update(PCController pc)
    {
        if (m_bUsed) return IsWorking(pc);
        if (Target is not { } unit || (unit is GimmickController used && !AutoApproachController.CanUse(used))) return false;
        // This unit opens the window of event quests at once. Waits until that is possible.
        if (unit.p_UnitData.UnitMetaData.Meta_id == TALKS_FROM_AFAR && !UIManager.CanOpen(eUI_TYPE.QuestEvent)) return true;
        if (IsMounting(pc, unit.p_Transform.Position, ride)) return true;
        Vector3 beside = m_vBeside ??= Beside(pc, unit);
        WalkPath.eRESULT result = beside == default ? Walk.Step(pc, unit.p_Transform.Position, Reach(unit)) : Walk.Step(pc, beside, ROOM);
        if (result != WalkPath.eRESULT.Arrived) return result == WalkPath.eRESULT.Walking;
        Walk.Leave();
        if (pc.p_UnitData.IsVehicle()) return GetOff(pc);
        if (unit is GimmickController && RunProcessor.Current is { } run && run.PrepareUse(pc) is var ready and not true) return ready is not null;
        pc.LookAt((unit.p_Transform.Position - pc.p_Transform.Position) with { Y = 0 });
        if (unit is GimmickController gimmick) gimmick.ActiveGimmick(pc);
        else if (unit is CropController crop) crop.Grow();
        else if (unit is OtherPCController) GameManager.Instance?.OnDeliveryKingRevival(unit.p_UnitData.InstantID);
        else AutoPCLogic.TalkToNpc(unit);
        return m_bUsed = true;
    }

    static float Reach(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        if (row.Meta_id == TALKS_FROM_AFAR) return float.MaxValue;
        // Transparent objects have no model to walk up to, so the character uses them from the edge of their radius, even if their casting range is larger.
        if (unit is GimmickController { p_GimmickMetaData.Transparent: true }) return (float)row.Radius + ROOM;
        if (unit is GimmickController { p_GimmickMetaData: { } gimmick })
            return Math.Max(Math.Max(NEAR, (float)gimmick.Casting_range), (float)row.Radius + ROOM);
        return Math.Max(NEAR, (float)row.Radius) + (row.UnitType == UnitType_e.Npc ? ROOM : 0);
    }

    static Vector3 Beside(PCController pc, UnitController unit)
    {
        Vector3 place = unit.p_Transform.Position, ground = default;
        return unit is not GimmickController { p_GimmickMetaData.Transparent: true } || NavMeshManager.getNearestPoint(place, ref ground) ? default
            : WaypointManager.Instance.GetDestPosition(pc.p_Transform.Position, place, (float)unit.p_UnitData.UnitMetaData.Radius);
    }

    /// <summary>Whether the character is gathering, or still waits for the server to start the gathering.</summary>
    bool IsWorking(PCController pc)
    {
        m_fAnswer = pc.p_UnitState.IsGather() ? 0 : m_fAnswer + Clock.Delta;
        return m_fAnswer < ANSWER_WAIT;
    }

    /// <summary>Dismounts, since the character can't talk or work on a vehicle. Returns false if the server doesn't answer in time.</summary>
    bool GetOff(PCController pc)
    {
        if (m_fDismounting == 0) pc.SendVehicle();
        return (m_fDismounting += Clock.RealDelta) < DISMOUNT_WAIT;
    }
}
