using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Controls an NPC who fights for a player, accompanies him, or is escorted by him.</summary>
public sealed class BattleNPCController : MonsterController
{
    public override void Initialize(fade_in_info info)
    {
        base.Initialize(info);
        if (UnitManager.Instance is not { PC: { } pc } units || !units.IsPc(info.With_unit_id)) return;
        if (p_UnitData.UnitMetaData.UnitType == UnitType_e.WithNpc) pc.WithNpcController = this;
        else if (p_UnitData.UnitMetaData.UnitType == UnitType_e.MoveNpc) pc.MoveNpcController = this;
    }

    public override void Release()
    {
        if (UnitManager.Instance?.PC is { } pc)
        {
            if (pc.WithNpcController == this) pc.WithNpcController = null;
            if (pc.MoveNpcController == this) pc.MoveNpcController = null;
        }
        base.Release();
    }
}
