using Ardo.Data;
using Ardo.World;
using gesture_meta;

namespace Ardo.Auto;

/// <summary>Walks up to somebody and bows to him, or whatever else the aim names.</summary>
public sealed class AutoActionGesture(UnitController pTarget, Quest.StateInfo state) : AutoBaseAction
{
    const float BOW_DISTANCE = 3, BOW_TIME = 3;

    float m_fLeft;

    public override eACTION Action => eACTION.InterAction;

    public override bool Update(PCController pc)
    {
        if (m_fLeft > 0) return (m_fLeft -= Clock.Delta) > 0;
        if (pTarget.Live() is not { } unit) return false;
        Vector3 place = unit.p_Transform.Position;
        WalkPath.eRESULT result = Walk.Step(pc, place, BOW_DISTANCE);
        if (result != WalkPath.eRESULT.Arrived) return result == WalkPath.eRESULT.Walking;
        Walk.Leave();
        m_fLeft = BOW_TIME;
        if (pc.p_UnitData.IsVehicle()) pc.SendVehicle();
        else if (GestureFor(pc) is { } gesture)
        {
            pc.LookAt((place - pc.p_Transform.Position) with { Y = 0 });
            pc.CommandGestureSkill(gesture);
        }
        return true;
    }

    /// <summary>The one that the aim names; of several, whichever comes next.</summary>
    int? GestureFor(PCController pc)
    {
        int character = pc.p_UnitData.CharacterMetaData?.Meta_id ?? 0;
        int Place(gesture_data row) => state.Desc.IndexOf(row.Meta_name ?? "", StringComparison.OrdinalIgnoreCase);
        gesture_data[] known = [.. MetaTable.Instance.All<gesture_data>()
            .Where(row => row.Gesture_skills?.Exists(skill => skill.Character_meta_id == character) == true)];
        gesture_data[] named = [.. known.Where(row => Place(row) >= 0).OrderBy(Place)];
        gesture_data? next = named.Length > 0 ? named[Math.Min(state.Count, named.Length - 1)] : known.FirstOrDefault();
        return next?.Gesture_skills.Find(skill => skill.Character_meta_id == character)?.Skill_meta_id;
    }
}
