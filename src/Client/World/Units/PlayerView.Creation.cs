using Ardo.Assets;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_inventory;

namespace Ardo.World;

// Creates character views, and collects what they need to show a character.
public sealed partial class PlayerView
{
    /// <summary>Returns the character view of a window. If there is none yet, creates it below the parent.</summary>
    public static PlayerView? GetPlayerView(PlayerView? playerView, Node? parentTransform, DragTurn? spinWithMouse)
    {
        if (playerView.Live() is not null) return playerView;
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.PLAYER_VIEW, usePatch: true) is not { } made) return null;
        PlayerView view = made.GetOrAddComponent<PlayerView>();
        view.Initialize();
        made.SetParent(parentTransform, keepWorld: false);
        (made.LocalPosition, made.LocalScale) = (Vector3.Zero, Vector3.One);
        spinWithMouse?.Target = made;
        view.m_mirrior = parentTransform?.Parent?.GetBelow<UIModelViewMirrior>(inactive: true);
        return view;
    }

    /// <summary>Returns the appearance of a unit; null if the unit doesn't exist any more.</summary>
    public static Param? GetPlayerViewParam(int nInstantId, bool bLsyerSet)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId)?.p_UnitData is not { } unit) return null;
        return Param.Of(
            unit.CharacterMetaData?.Meta_id ?? 0,
            unit[SyncVar.PC_HAIR_COLOR_INDEX], unit[SyncVar.PC_EYE_COLOR_INDEX], unit[SyncVar.PC_SKIN_COLOR_INDEX],
            [.. unit.EquipItemInfoList2], unit.m_EquipCostume, unit.UnitName, bViewChair: false, bLsyerSet, bUseSystemCostume: true);
    }

    /// <summary>Returns the equipment of another player. The server has sent the equipped items in the same message.</summary>
    public static List<Equip_Item_Info2> MakeEquipList(equipInfos equipinfos, List<ItemInfo> items) =>
        MakeEquipList(equipinfos, id => items.Find(item => item.Item_db_id == id)?.Item_meta_id);

    /// <summary>Returns the player's own equipment.</summary>
    public static List<Equip_Item_Info2> MakeEquipList(equipInfos equipinfos) =>
        MakeEquipList(equipinfos, id => ItemManager.GetItemMeta(id)?.Meta_id);

    static List<Equip_Item_Info2> MakeEquipList(equipInfos worn, Func<long, int?> metaIdOf)
    {
        List<Equip_Item_Info2> list = [];
        foreach ((int slot, long id) in worn.Item_db_ids ?? [])
            if (metaIdOf(id) is { } item) list.Add(new() { Index = slot, Item_meta_id = item });
        return list;
    }
}
