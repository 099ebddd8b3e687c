using Ardo.Data;
using gesture_meta;

namespace Ardo.Social;

/// <summary>Knows the gestures that the player's character can show.</summary>
public sealed class SocialManager : SingletonMB<SocialManager>
{
    static Data.Social Model => DataManager.Instance.Access<Data.Social>();

    /// <summary>Collects those of the present character.</summary>
    public static void InitGesture()
    {
        Model.ClearGesture();
        if (DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id is not { } character) return;
        foreach (gesture_data row in MetaTable.Instance.All<gesture_data>())
            foreach (skill entry in row.Gesture_skills ?? [])
                if (entry.Character_meta_id == character) Model.AddGesture(row.Gesturetype, entry.Skill_meta_id);
    }

    public void Initialize() => InitGesture();

    /// <summary>Skills by the kind of gesture; none when the character knows none.</summary>
    public int[]? GetAllGesutreSkillByType(gesturetype_e eType) => Model.GetGesutreSkills(eType);
}
