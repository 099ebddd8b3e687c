using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_inventory;
using character_meta;
using item_meta;

namespace Ardo.Costumes;

/// <summary>The 3D preview of a character in the costume window, with its costume slots and stats.</summary>
public sealed class CostumeStage : Component
{
    public PlayerView.PlayerViewBox m_playerViewBox = new();
    public CostumeView m_slots = null!;
    public CostumeStatsPanel m_gives = null!;

    /// <summary>The drop-down list that selects the class of the displayed character; used in the shops.</summary>
    public CostumeUI_Job_DropBox m_jobDropBox = null!;

    /// <summary>Parent of the podium on which the character stands.</summary>
    public Node m_floor = null!;

    const string FLOOR = "bundle/map/prop/podium_lit";

    PlayerView? m_playerView;
    Vector3 m_vMiddle;
    Quaternion m_qMiddle;
    string m_strShown = "";

    /// <summary>Character id of the player's own character.</summary>
    public static int Own => DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0;

    /// <summary>Updates the model. Other classes than the player's own wear their default equipment below the costumes.</summary>
    /// <param name="costumes">Costume ids by slot.</param>
    /// <param name="character">The character to show.</param>
    /// <param name="hat">Whether headgear is visible.</param>
    /// <param name="clothes">Whether costumes are visible, instead of the normal equipment.</param>
    /// <param name="sits">Whether the character sits on its chair.</param>
    /// <param name="items">Items that the character wears instead of the player's equipment; null for that equipment.</param>
    /// <param name="tries">Whether the character holds each weapon costume, and not only those that fit the weapon in the player's hands.</param>
    public void Show(IReadOnlyDictionary<int, int> costumes, int character, bool hat = true, bool clothes = true, bool sits = false,
        IEnumerable<int>? items = null, bool tries = false)
    {
        (Figure.LocalPosition, Figure.LocalRotation) = (m_vMiddle, m_qMiddle);
        m_playerView?.m_mirrior?.MirriorEnable = true;
        List<Equip_Item_Info2> gear = items is null ? PlayerView.MakeEquipList(DataManager.Instance.Access<Equip>().GetClones()) : Wear(items);
        string shown =
            $"{character} {hat} {clothes} {sits} {tries} {string.Join(',', costumes.OrderBy(worn => worn.Key))} "
            + $"{string.Join(',', gear.Select(worn => worn.Item_meta_id))}";
        if (shown == m_strShown || MetaTable.Instance.Get<character_data>(character) is not { } row) return;
        m_strShown = shown;
        bool own = character == Own;
        List<int> first = own && UnitManager.Instance?.PC?.p_UnitData.DefaultEquipItems is { Count: > 0 } chosen
            ? chosen : MetaTable.Instance.GetCharacterDefaultEquipItems(character) ?? [];
        UnitData.CostumeEquipInfo look = UnitData.CostumeEquipInfo.GetCostumeEquipInfo(
            new() { Costume_equips = new(costumes), Disabled_helmet = !hat, Disabled_all_costume = !clothes }, character, gear, first, own);
        if (tries && look.m_equip_weapon2 != 0 && !costumes.ContainsKey((int)costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1)
            && costumes.ContainsKey((int)costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2)) look.m_equip_weapon = look.m_equip_weapon2;
        IPlayerUnit? player = own ? DataManager.Instance.Player : null;
        Set(PlayerView.Param.Of(
            character, player?[SyncVar.PC_HAIR_COLOR_INDEX] ?? row.HairColor, player?[SyncVar.PC_EYE_COLOR_INDEX] ?? row.EyeColor,
            player?[SyncVar.PC_SKIN_COLOR_INDEX] ?? row.SkinColor, own && !tries ? gear : [], look, "", bViewChair: sits, bLayerSet: true,
            bUseSystemCostume: false));
    }

    /// <summary>Moves the model aside to make room for other models and turns it by an angle in degrees, until the next <see cref="Show"/>.</summary>
    public void Move(Vector3 away, float turn) =>
        (Figure.LocalPosition, Figure.LocalRotation) = (m_vMiddle + away * Figure.LocalScale.X, m_qMiddle * SpaceMath.Euler(0, turn, 0));

    /// <summary>Puts the model on a vehicle.</summary>
    public void Seat(Node seat, string clip)
    {
        if (m_playerView?.p_objModel is not { } model) return;
        model.SetParent(seat, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        m_playerView.PlayAnim(clip, bInQueue: false);
        // Forces a complete update at the next call of Show.
        m_strShown = "";
    }

    /// <summary>Hides the reflection below the model until the next <see cref="Show"/>.</summary>
    public void HideMirror() => m_playerView?.HideMirrorAndShowProjectionShadow();

    /// <summary>Removes the model until the next <see cref="Show"/>.</summary>
    public void Release()
    {
        m_strShown = "";
        m_playerView.Live()?.Release();
    }

    protected override void OnCreated()
    {
        (m_vMiddle, m_qMiddle) = (Figure.LocalPosition, Figure.LocalRotation);
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(FLOOR, usePatch: true) is not { } floor) return;
        floor.SetParent(m_floor, keepWorld: false);
        floor.SetLayer(Node.Layer);
    }

    Node Figure => m_playerViewBox.objPlayerViewParent!;

    /// <summary>Returns equipment in which each item takes the first free slot of its type.</summary>
    static List<Equip_Item_Info2> Wear(IEnumerable<int> items)
    {
        List<Equip_Item_Info2> worn = [];
        foreach (int item in items)
        {
            EquipType_e type = MetaTable.Instance.Get<item_data>(item)?.Equip_type ?? 0;
            int first = InventoryManager.GetEquipSlotIndex(type, 0);
            worn.Add(new() { Index = worn.Exists(other => other.Index == first) ? InventoryManager.GetEquipSlotIndex(type, 1) : first, Item_meta_id = item });
        }
        return worn;
    }

    void Set(PlayerView.Param param)
    {
        m_playerView = PlayerView.GetPlayerView(m_playerView, m_playerViewBox.objPlayerViewParent, m_playerViewBox.spinWithMouse);
        if (m_playerView is null) return;
        m_playerView.Set(param);
        m_playerView.Node.SetLayer(Node.Layer);
    }
}
