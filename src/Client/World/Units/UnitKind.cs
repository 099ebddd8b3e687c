/*
 * Maps a unit's type from its table row to the controller, pool type and layer it gets.
 * UnitManager.Spawn takes Own for the player's character and asks Of for other units, then builds
 * a node on Layer and runs AddController on it. The kinds are shared static instances, while each
 * AddController call adds a controller to the node it is given.
 */
using Ardo.Assets;
using unit_meta;

namespace Ardo.World;

/// <summary>How a type of unit exists in the client: its controller, its object pool and its layer.</summary>
public sealed record UnitKind(Func<Node, UnitController> AddController, eOBJECT_TYPE ObjectType, string Layer)
{
    static readonly UnitKind s_thing = new(node => node.Add<PropController>(), eOBJECT_TYPE.Prop, "Default");
    static readonly UnitKind s_gimmick = new(node => node.Add<GimmickController>(), eOBJECT_TYPE.Gimmick, "Default");
    static readonly UnitKind s_crop = new(node => node.Add<CropController>(), eOBJECT_TYPE.Crop, "Default");
    static readonly UnitKind s_item = new(node => node.Add<MapItemController>(), eOBJECT_TYPE.MapItem, "Default");
    static readonly UnitKind s_flag = new(node => node.Add<FlagController>(), eOBJECT_TYPE.Flag, "Default");
    static readonly UnitKind s_folk = new(node => node.Add<NPCController>(), eOBJECT_TYPE.NPC, "NPC");
    /// <summary>
    /// Must stay below s_folk: static initializers run in textual order, and copying a null record
    /// would throw. The layer "NPC" comes from the copy.
    /// </summary>
    static readonly UnitKind s_companion = s_folk with { AddController = node => node.Add<BattleNPCController>(), ObjectType = eOBJECT_TYPE.BattleNPC };
    static readonly UnitKind s_monster = new(node => node.Add<MonsterController>(), eOBJECT_TYPE.Monster, "Monster");
    static readonly UnitKind s_player = new(node => node.Add<OtherPCController>(), eOBJECT_TYPE.OtherPC, "OtherPC");

    /// <summary>The player's own character. It is created only by its own message, not by the list of units.</summary>
    public static UnitKind Own { get; } = new(node => node.Add<PCController>(), eOBJECT_TYPE.PC, "player");

    /// <summary>
    /// Unlisted types such as Prop fall through to s_thing, so a new type silently gets a
    /// PropController. Pc yields s_player, never Own.
    /// </summary>
    public static UnitKind Of(UnitType_e type) => type switch
    {
        UnitType_e.Pc or UnitType_e.Bot => s_player,
        UnitType_e.Npc => s_folk,
        UnitType_e.BattleNpc or UnitType_e.WithNpc or UnitType_e.MoveNpc => s_companion,
        UnitType_e.Monster or UnitType_e.Boss => s_monster,
        UnitType_e.Gimmick => s_gimmick,
        UnitType_e.Crops => s_crop,
        UnitType_e.MapItem => s_item,
        UnitType_e.Flag => s_flag,
        _ => s_thing,
    };
}
