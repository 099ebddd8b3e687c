using Ardo.Assets;
using unit_meta;

namespace Ardo.World;

/// <summary>What stands for a type of unit in the world: who leads it, how it is pooled, and the layer on which it lies.</summary>
public sealed record UnitKind(Func<Node, UnitController> AddController, eOBJECT_TYPE ObjectType, string Layer)
{
    static readonly UnitKind s_thing = new(node => node.Add<UnitController>(), eOBJECT_TYPE.Prop, "Default");
    static readonly UnitKind s_folk = new(node => node.Add<NPCController>(), eOBJECT_TYPE.NPC, "NPC");
    static readonly UnitKind s_companion = s_folk with { AddController = node => node.Add<MonsterController>(), ObjectType = eOBJECT_TYPE.BattleNPC };
    static readonly UnitKind s_monster = s_companion with { ObjectType = eOBJECT_TYPE.Monster, Layer = "Monster" };
    static readonly UnitKind s_player = new(node => node.Add<OtherPCController>(), eOBJECT_TYPE.OtherPC, "OtherPC");

    /// <summary>The player's own character. Only its own message makes it, never the order in which units come.</summary>
    public static UnitKind Own { get; } = new(node => node.Add<PCController>(), eOBJECT_TYPE.PC, "player");

    public static UnitKind Of(UnitType_e type) => type switch
    {
        UnitType_e.Pc or UnitType_e.Bot => s_player,
        UnitType_e.Npc => s_folk,
        UnitType_e.BattleNpc or UnitType_e.WithNpc or UnitType_e.MoveNpc => s_companion,
        UnitType_e.Monster or UnitType_e.Boss => s_monster,
        _ => s_thing,
    };
}
