/*
 * Brings the character within bow distance of the unit, sends one gesture command and then waits
 * out a countdown. Update passes through these stages frame by frame: a positive m_fLeft marks the
 * arrival as handled, so neither the walk nor the command is repeated.
 */
using Ardo.Data;
using Ardo.Quests;
using Ardo.World;
using ardo_define;
using questextension_meta;
using quest_meta;

namespace Ardo.Auto;

/// <summary>Walks to a unit and performs the gesture that the quest requires, such as a bow.</summary>
public sealed class AutoActionGesture(UnitController pTarget, Quest.StateInfo state) : AutoBaseAction
{
    const float BOW_DISTANCE = 3, BOW_TIME = 3;

    float m_fLeft;

    public override eACTION Action => eACTION.InterAction;

    public override bool Update(PCController pc)
    {
        // Checked before the unit, so the wait runs to its end even if the unit disappears
        // meanwhile.
        if (m_fLeft > 0) return (m_fLeft -= Clock.Delta) > 0;
        if (pTarget.Live() is not { } unit) return false;
        Vector3 place = unit.p_Transform.Position;
        if (IsMounting(pc, place)) return true;
        WalkPath.eRESULT result = Walk.Step(pc, place, BOW_DISTANCE);
        if (result != WalkPath.eRESULT.Arrived) return result == WalkPath.eRESULT.Walking;
        Walk.Leave();
        m_fLeft = BOW_TIME;
        // On a vehicle only the vehicle command is sent; the wait then passes without a gesture,
        // which takes another action.
        if (pc.p_UnitData.IsVehicle()) pc.SendVehicle();
        else if (GestureFor(pc) is { } gesture)
        {
            pc.LookAt((place - pc.p_Transform.Position) with { Y = 0 });
            pc.CommandGestureSkill(gesture);
        }
        return true;
    }

    /// <summary>Returns the gesture that the quest requires next, or null if there is none.</summary>
    int? GestureFor(PCController pc)
    {
        int quest = QuestManager.GetQuestMetaIdByUnit(state.ObjectMetaId, QuestCategory_e.Gesture);
        int more = MetaTable.Instance.Get<quest_data>(quest)?.Questextension_meta_id ?? 0;
        return Wire.GestureOrder.Next(MetaTable.Instance.Get<questextension_data>(more), pc.p_UnitData.CharacterMetaData?.Meta_id ?? 0, state.Count);
    }
}
