using Ardo.Assets;
using Ardo.Data;
using Ardo.World;
using ardo_define;
using ardo_msg_inventory;
using character_meta;
using item_meta;

namespace Ardo.Core;

// How a character looks: gear, costumes and default clothes become one item for each place on the body.
public static partial class CommonFunc
{
    const int EQUIP_POSITIONS = (int)EquipType_e._END;

    /// <summary>Marks in a list of positions: nothing chosen, hidden by what is worn over it, leave what is there.</summary>
    const int FREE = 0, COVERED = 1, KEPT = -1;

    const int MAIN_WEAPON_SLOT = 1, SECOND_WEAPON_SLOT = 2;

    /// <summary>Gear slots and the places they stand for.</summary>
    static readonly Dictionary<int, EquipType_e> s_SlotPositions = new()
    {
        [1] = EquipType_e.Weapon, [2] = EquipType_e.Weapon, [3] = EquipType_e.Helmet, [4] = EquipType_e.Armour, [5] = EquipType_e.Shoes,
        [6] = EquipType_e.Necklace, [7] = EquipType_e.Ring, [8] = EquipType_e.Ring, [9] = EquipType_e.Earring, [10] = EquipType_e.Bracelet,
    };

    /// <summary>Puts everything that the character shows on its body.</summary>
    public static void OnSetParts(
        UnitParts parts, List<Equip_Item_Info2>? equipList, UnitData.CostumeEquipInfo equipCostume, sex_e eSex, int CharacterMetaID, bool bUseSystemCostume, bool bViewChair)
    {
        int[] items = new int[EQUIP_POSITIONS];
        OnSetCostume(equipCostume, equipList, items, bUseSystemCostume);
        if (equipCostume.GetEmptyCostume()) OnSetEquip(equipList, items);
        OnSetAttach(parts, items);
        for (EquipType_e position = 0; position < EquipType_e._END; position++)
        {
            if (position == EquipType_e.Chair && !bViewChair) continue;
            int item = items[(int)position];
            if (item > COVERED) parts.SetPartsItem(item, eSex);
            else if (item != KEPT) parts.RemovePartsItem(position);
        }
    }

    public static item_data? GetWeaponItemMeta(List<Equip_Item_Info2>? equipList) =>
        MetaTable.Instance.Get<item_data>(equipList?.Find(worn => worn.Index == MAIN_WEAPON_SLOT)?.Item_meta_id ?? 0);

    /// <summary>The figure that a window shows; made under its parent when there is none yet.</summary>
    public static PlayerView? GetPlayerView(PlayerView? playerView, Node? parentTransform, DragTurn? spinWithMouse)
    {
        if (playerView.Live() is not null) return playerView;
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.PLAYER_VIEW, usePatch: true) is not { } made) return null;
        PlayerView view = made.GetOrAddComponent<PlayerView>();
        view.Initialize();
        made.SetParent(parentTransform, keepWorld: false);
        (made.LocalPosition, made.LocalScale) = (Vector3.Zero, Vector3.One);
        spinWithMouse?.Target = made;
        return view;
    }

    /// <summary>"Man warrior", in the player's language.</summary>
    public static string GetCharacterName(character_data? characterMeta) =>
        characterMeta is null ? "" : $"{LocalizeText.Translation(characterMeta.Sex == sex_e.male ? 50463 : 50464)} {characterMeta.Meta_name}";

    public static void GetCharacterColors(int nHairIndex, int nEyeIndex, int nSkinindex, out Color hairColor, out Color eyeColor, out Color skinColor) =>
        (hairColor, eyeColor, skinColor) = (
            PaletteColor(TheGlobal.ARR_HAIR_COLOR_HEX, nHairIndex, "Hair"),
            PaletteColor(TheGlobal.ARR_EYE_COLOR_HEX, nEyeIndex, "Eye"),
            PaletteColor(TheGlobal.ARR_SKIN_COLOR_HEX, nSkinindex, "Skin"));

    /// <summary>Whether the class can be chosen by now.</summary>
    public static bool IsOpenCharacter(character_data? characterMeta) =>
        characterMeta is { Open: true } && characterMeta.Milestone.IsReached();

    static Color PaletteColor(string[] palette, int index, string name)
    {
        // A place outside the table counts as the first.
        if (Color.TryParse(palette[index >= 0 && index < palette.Length ? index : 0], out Color color)) return color;
        Debug.LogError($"Cant' Parsed {name} Color Hex code.. {index}");
        return Color.Black;
    }

    static void OnSetCostume(UnitData.CostumeEquipInfo worn, List<Equip_Item_Info2>? equipList, int[] items, bool bUseSystemCostume)
    {
        item_data? mainWeapon = GetWeaponItemMeta(equipList);
        // Whoever holds no weapon that the tables know still wears clothes.
        bool unarmed = equipList is { Count: > 0 } && mainWeapon is null;
        if (!unarmed && OnSetCostume(mainWeapon, worn.m_equip_weapon, items)) OnSetCostume(mainWeapon, worn.m_equip_weapon2, items);
        bool system = worn.SystemCostume && bUseSystemCostume && worn.m_equip_System != 0;
        int[] rest = system
            ? [worn.m_Defaultequip_helmet, worn.m_equip_System]
            : [worn.m_equip_helmet, worn.m_equip_armour, worn.m_equip_shoes, worn.m_equip_wing, worn.m_equip_chair];
        foreach (int costume in rest) OnSetCostume(mainWeapon, costume, items);
    }

    /// <summary>Whether it is a weapon of another kind than the one in hand, which then stays as it is.</summary>
    static bool OnSetCostume(item_data? mainWeaponMeta, int CostumeMetaID, int[] items)
    {
        if (MetaTable.Instance.Get<item_data>(CostumeMetaID) is not { } item) return false;
        if (mainWeaponMeta is not null && item.Equip_type == EquipType_e.Weapon && item.Extra_value != mainWeaponMeta.Extra_value) return true;
        items[(int)item.Equip_type] = CostumeMetaID;
        return false;
    }

    static void OnSetEquip(List<Equip_Item_Info2>? equipList, int[] items)
    {
        foreach (Equip_Item_Info2 worn in equipList ?? [])
            if (worn.Index != SECOND_WEAPON_SLOT && s_SlotPositions.TryGetValue(worn.Index, out EquipType_e position) && items[(int)position] < COVERED)
                items[(int)position] = worn.Item_meta_id;
    }

    /// <summary>Leaves on the body what neither gear nor costumes speak of.</summary>
    static void OnSetAttach(UnitParts parts, int[] items)
    {
        foreach (EquipType_e position in parts.GetAttachItem()?.Keys ?? [])
            if (position is not (EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes or EquipType_e.Weapon or EquipType_e.Wing) && items[(int)position] == FREE)
                items[(int)position] = KEPT;
    }
}
