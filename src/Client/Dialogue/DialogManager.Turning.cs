using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Dialogue;

// NPCs turn towards the player for a dialogue and back afterwards.
public sealed partial class DialogManager
{
    const float TURN_SPEED = 5, THERE = 1 - 0.000001f;

    readonly List<UnitRotation> m_listUnitRotation = [];

    UnitRotation? m_currentPcRotation;
    UnitController? m_preUnitObj;
    Quaternion m_preUnitRotation, m_goalUnitRotation;
    Routine? m_coRotation, m_coAroundRotation;

    /// <summary>How the NPC of the last dialogue turns towards the player.</summary>
    public npc_view_type_e eCurrentViewType { get; private set; } = npc_view_type_e.none;

    /// <summary>A unit that turns towards the player, with its rotation before and after that.</summary>
    public sealed record UnitRotation(UnitController Unit)
    {
        public Quaternion PreUnitRotation { get; set; }

        public Quaternion GoalUnitRotation { get; set; }
    }

    internal static bool IsDialogOpen => UIManager.Instance is { } ui && (ui.IsOpenUI(eUI_TYPE.Dialog) || ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));

    /// <summary>Sets the unit of the next dialogue and remembers its current rotation; null clears the unit.</summary>
    public void SetPreUnitObj(UnitController? unit)
    {
        m_questUnitObj = unit;
        // A unit that is still turning back after the last dialogue keeps its stored rotation.
        if (unit is not null && unit == m_preUnitObj && m_coRotation is { Done: false }) return;
        m_coRotation?.Stop();
        if (unit is not null) (m_preUnitObj, m_preUnitRotation) = (unit, unit.Node.Rotation);
    }

    /// <summary>Turns the player and a unit other than the dialogue's NPC towards each other.</summary>
    public void SetAroundUnitRotation(UnitController? unit, bool bCameraMove)
    {
        if (unit is null || Pc is not { } pc) return;
        UnitRotation? turn = m_listUnitRotation.Find(known => known.Unit == unit);
        if (turn is null) m_listUnitRotation.Add(turn = new(unit));
        (turn.PreUnitRotation, turn.GoalUnitRotation) = (unit.Node.Rotation, Towards(unit, pc));
        m_currentPcRotation = new(pc) { PreUnitRotation = pc.Node.Rotation, GoalUnitRotation = Towards(pc, unit) };
        if (bCameraMove) CameraHandler.Instance?.BeginNpcTalk(unit.Node, null, null, bCameraMove: true, bHideUI: false);
        m_coAroundRotation?.Stop();
        m_coAroundRotation = StartRoutine(coNPCAroundRotation());
    }

    /// <summary>Turns the units of SetAroundUnitRotation back to their former rotation. The player's character isn't turned back.</summary>
    public void ReturnOrinRotationToAround()
    {
        m_coAroundRotation?.Stop();
        m_coAroundRotation = m_listUnitRotation.Count > 0 ? StartRoutine(coEndNPCAroundRotation()) : null;
    }

    static Quaternion Towards(UnitController unit, UnitController other) =>
        SpaceMath.Look((other.p_Transform.Position - unit.p_Transform.Position) with { Y = 0 });

    /// <summary>Turns a unit for one frame. Returns false if the unit is gone or already faces the goal.</summary>
    static bool Turn(UnitController? unit, Quaternion goal)
    {
        if (unit.Live() is not { Node.ActiveInTree: true } || Math.Abs(Quaternion.Dot(unit!.Node.Rotation, goal)) > THERE) return false;
        unit.LookAt(SpaceMath.Angles(Quaternion.Lerp(unit.Node.Rotation, goal, Math.Min(1, Clock.Delta * TURN_SPEED))).Y);
        return true;
    }

    void SetNpcRotation(UnitController unit)
    {
        if (eCurrentViewType == npc_view_type_e.none || Pc is not { } pc)
        {
            m_preUnitObj = null;
            return;
        }
        // While the NPC is still turning back from the last dialogue, its current rotation isn't the original one, so the stored rotation is kept.
        if (unit != m_preUnitObj || m_coRotation is null or { Done: true }) m_preUnitRotation = unit.Node.Rotation;
        m_preUnitObj = unit;
        Rotate(coNPCRotation(Towards(unit, pc)));
    }

    void ReturnOriginRotation()
    {
        if (m_preUnitObj.Live() is not null) Rotate(coRotation());
    }

    void Rotate(IEnumerator turn)
    {
        m_coRotation?.Stop();
        m_coRotation = StartRoutine(turn);
    }

    IEnumerator coNPCRotation(Quaternion goal)
    {
        m_goalUnitRotation = goal;
        while (IsDialogOpen && m_preUnitObj.Live() is not null)
        {
            Turn(m_preUnitObj, m_goalUnitRotation);
            yield return null;
        }
        // The dialogue window was closed from outside, so OnEndDialog didn't turn the NPC back.
        if (eCurrentViewType == npc_view_type_e.look_at_and_return) yield return coRotation();
    }

    IEnumerator coRotation()
    {
        m_goalUnitRotation = m_preUnitRotation;
        while (Turn(m_preUnitObj, m_goalUnitRotation)) yield return null;
    }

    IEnumerator coNPCAroundRotation()
    {
        bool turns = true;
        while (turns)
        {
            turns = Turn(m_currentPcRotation?.Unit, m_currentPcRotation?.GoalUnitRotation ?? default);
            foreach (UnitRotation turn in m_listUnitRotation) turns |= Turn(turn.Unit, turn.GoalUnitRotation);
            yield return null;
        }
    }

    IEnumerator coEndNPCAroundRotation()
    {
        while (m_listUnitRotation.Count(turn => Turn(turn.Unit, turn.PreUnitRotation)) > 0) yield return null;
        OnReleaseAroundUnit();
    }

    void OnReleaseAroundUnit()
    {
        foreach (UnitRotation turn in m_listUnitRotation) turn.Unit.Live()?.LookAt(SpaceMath.Angles(turn.PreUnitRotation).Y);
        m_listUnitRotation.Clear();
        m_currentPcRotation = null;
    }
}
