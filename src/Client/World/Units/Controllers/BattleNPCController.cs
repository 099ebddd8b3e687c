using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Controls an NPC who fights for a player, accompanies him, or is escorted by him.</summary>
public sealed class BattleNPCController : MonsterController
{
    /// <summary>Whether the NPC is there for a quest of this player. Other players may escort or guard an NPC of the same type.</summary>
    public bool IsOwn { get; private set; }

    public override void Initialize(fade_in_info info)
    {
        base.Initialize(info);
        IsOwn = UnitManager.Instance?.IsPc(info.With_unit_id) == true;
        if (!IsOwn || UnitManager.Instance is not { PC: { } pc }) return;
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
