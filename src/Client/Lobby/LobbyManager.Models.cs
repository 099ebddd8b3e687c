using Ardo.Assets;
using Ardo.Data;
using Ardo.World;
using ardo_define;
using character_meta;
using costume_meta;
using item_meta;

namespace Ardo.Lobby;

// The character models on the stage, with the equipment and the colours that the player chooses.
public sealed partial class LobbyManager
{
    /// <summary>Option groups above this number are hairstyles, the others are clothes.</summary>
    const int HAIR_GROUPS = 10;

    static readonly EquipType_e[] COSTUME_TYPES = [EquipType_e.Weapon, EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Wing];

    readonly Dictionary<int, Node> m_dicModel = [];

    public Node? GetModel(int nCharacterMetaId)
    {
        if (m_dicModel.GetValueOrDefault(nCharacterMetaId).Live() is { } known) return known;
        Node? model = LoadModel(nCharacterMetaId);
        if (model is not null) m_dicModel[nCharacterMetaId] = model;
        return model;
    }

    public Node? LoadModel(int nCharacterMetaID)
    {
        if (MetaTable.Instance.Get<character_data>(nCharacterMetaID) is not { } row)
        {
            Debug.LogErrorFormat("[Lobby] Invalid Character Meta ID - {0}", nCharacterMetaID);
            return null;
        }
        string path = GameDataFunc.GetClassModelPathInLobby(row.JobType, row.Sex);
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(path, usePatch: true) is not { } model)
        {
            Debug.LogErrorFormat("Not Found Model Path :: {0}", path);
            return null;
        }
        model.Active = false;
        (model.LocalPosition, model.LocalScale) = (Vector3.Zero, Vector3.One);
        model.Get<ClipPlayer>()?.DefaultClip = "";
        UnitRender render = model.GetOrAddComponent<UnitRender>();
        render.Initialize();
        model.GetOrAddComponent<UnitParts>().Initialize();
        return model;
    }

    public void ReleaseModels()
    {
        foreach (Node model in m_dicModel.Values) model.Live()?.Destroy();
        m_dicModel.Clear();
    }

    public int GetCharacterMetaId(JobType_e eJob, sex_e eSex) => m_listCharacterData.Find(data => data.eJob == eJob && data.eSex == eSex).nMetaId;

    /// <summary>
    /// Dresses a model in its base equipment and the given costumes. Returns only the base equipment, because the costumes are just tried on.
    /// </summary>
    public List<int>? EquipParts(Node? goModel, character_data? characterMeta, List<int>? listCostumeMetaIds, int hairIndex, int clothIndex)
    {
        if (characterMeta is null) return null;
        OrderedDictionary<EquipType_e, int> items = [];
        GetBaseEquips(characterMeta, hairIndex, clothIndex, items);
        List<int> result = [.. items.Values];
        if (listCostumeMetaIds is not null) GetCostumes(listCostumeMetaIds, items);
        if (goModel is null) return result;
        UnitParts parts = goModel.GetOrAddComponent<UnitParts>();
        for (EquipType_e slot = EquipType_e._BEGIN + 1; slot < EquipType_e._END; slot++)
        {
            parts.RemovePartsItem(slot);
            if (items.TryGetValue(slot, out int item)) parts.SetPartsItem(item, characterMeta.Sex);
        }
        return result;
    }

    public void GetBaseEquips(character_data characterMeta, int hairIndex, int clothIndex, OrderedDictionary<EquipType_e, int> dicEquipItem)
    {
        if (characterMeta.Select_equips is not { } choices)
        {
            Debug.LogErrorFormat("Not Found Select_equips :: {0}", characterMeta.Meta_id);
            return;
        }
        foreach (SelectEquip choice in choices)
        {
            bool chosen = choice.Group_num > HAIR_GROUPS ? choice.Group_num % HAIR_GROUPS == hairIndex + 1 : choice.Group_num == clothIndex + 1;
            if (chosen && MetaTable.Instance.Get<item_data>(choice.Item_meta_id) is { } item) dicEquipItem.TryAdd(item.Equip_type, item.Meta_id);
        }
    }

    public void GetCostumes(List<int> listCostumeMetaIds, OrderedDictionary<EquipType_e, int> dicEquipItem)
    {
        foreach (int id in listCostumeMetaIds)
        {
            if (MetaTable.Instance.Get<costume_data>(id) is not { } costume) continue;
            if (costume.Type == costume_type_e.all) dicEquipItem.Clear();
            else if (costume.Type == costume_type_e.all_not_weapon)
                foreach (EquipType_e slot in (EquipType_e[])[EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Helmet]) dicEquipItem.Remove(slot);
            foreach (EquipType_e slot in COSTUME_TYPES)
                if (GetCostumeItemMetaId(costume, slot) is not 0 and int item) dicEquipItem[slot] = item;
        }
    }

    public static int GetCostumeItemMetaId(costume_data? costumeMeta, EquipType_e eType) => eType switch
    {
        EquipType_e.Helmet => costumeMeta?.Item_meta_helmet_id ?? 0,
        EquipType_e.Armour => costumeMeta?.Item_meta_armour_id ?? 0,
        EquipType_e.Shoes => costumeMeta?.Item_meta_shoes_id ?? 0,
        EquipType_e.Weapon => costumeMeta?.Item_meta_weapon_id ?? 0,
        EquipType_e.Wing => costumeMeta?.Item_meta_wing_id ?? 0,
        _ => 0,
    };

    public void CustomizeModel(Node? ModelObj, int nHairIndex, int nEyeIndex, int nSkinIndex)
    {
        if (ModelObj is null) return;
        GameDataFunc.GetCharacterColors(nHairIndex, nEyeIndex, nSkinIndex, out Color hair, out Color eye, out Color skin);
        ModelObj.GetOrAddComponent<UnitRender>().OnUnitColor(hair, eye, skin);
    }

    void PlaceModel(int metaId, Node place)
    {
        if (GetModel(metaId) is not { } model || MetaTable.Instance.Get<character_data>(metaId) is not { } row) return;
        model.SetParent(null);
        (model.Position, model.Rotation) = (place.Position, place.Rotation);
        model.SetLayer(place.Layer);
        model.Active = true;
        EquipParts(model, row, null, 0, 0);
        CustomizeModel(model, row.HairColor, row.EyeColor, row.SkinColor);
        PlayAnim(model, ANIM_DAFAULT, bInQueue: false);
    }
}
