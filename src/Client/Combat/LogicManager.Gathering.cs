using Ardo.Data;
using Ardo.World;
using gimmick_meta;
using unit_meta;

namespace Ardo.Combat;

// Who works on something in the world.
public sealed partial class LogicManager
{
    /// <summary>The unit bends over what it gathers from; the player sees how far he is.</summary>
    public static void OnGather(UnitController? targetObject, UnitController? unitObject, float fCastingTimeMs)
    {
        if (targetObject?.p_UnitData.UnitMetaData is not { UnitType: UnitType_e.Gimmick } target || unitObject is null) return;
        if (MetaTable.Instance.Get<gimmick_data>(target.Unit_ex_meta_id) is not { } gimmick) return;
        float seconds = fCastingTimeMs * 0.001f;
        Vector3 way = Space.Unit((targetObject.p_Transform.Position - unitObject.p_Transform.Position) with { Y = 0 });
        unitObject.p_UnitState.GatherMode(gimmick.Type, seconds, way);
        if (unitObject is PCController && targetObject is GimmickController place) Companions.PetManager.Instance.HelpAt(place, seconds);
        if (unitObject is PCController && !DataManager.Instance.Access<Data.World>().IsGuildWar)
            MessageSender.Instance.GameProgressBar(seconds, gimmick.Casting_string ?? "");
    }
}
