using ardo_msg_area;

namespace Ardo.World;

public sealed partial class UnitManager
{
    public enum eUNIT_STATE
    {
        _None_ = 0,
        Spawn = 1,
        Remove = 2,
        Dead = 3,
    }

    /// <summary>A unit that appears, disappears or dies. If it appears, its data are included.</summary>
    public readonly record struct SpawnerInfo(eUNIT_STATE eUnitState, int nUnitMetaID, int nInstantID, fade_in_info? unitSpawn = null);
}
