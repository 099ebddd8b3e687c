using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using ardo_define;
using item_meta;
using unit_meta;

namespace Ardo.World;

// The visible part of units: equipment, shadows, and how many players have a model.
public sealed partial class UnitManager
{
    const string CIRCLE_SHADOW = ConfigData.SHADOW_OBJECT_PATH;
    const float SHADOW_HEIGHT = 0.025f, IDLE_FADE = 0.3f;

    /// <summary>Puts equipment and colours on a player's model. Without a given costume, his own is used.</summary>
    public static void UpdateParts(UnitController unit, UnitData.CostumeEquipInfo? costume = null)
    {
        UnitData data = unit.p_UnitData;
        if (unit.p_UnitParts is not { } parts || data.CharacterMetaData is null || data.IsTransform) return;
        GameDataFunc.GetCharacterColors(
            data[SyncVar.PC_HAIR_COLOR_INDEX], data[SyncVar.PC_EYE_COLOR_INDEX], data[SyncVar.PC_SKIN_COLOR_INDEX], out Color hair,
            out Color eye, out Color skin);
        parts.SetHairColor(hair);
        parts.SetEyeColor(eye);
        parts.SetSkinColor(skin);
        data.setParts(costume ?? data.m_EquipCostume);
    }

    /// <summary>Creates the model of an item for a window. Pets and vehicles play their idle animation.</summary>
    public static Node? CreateModelEtc(int nItemMetaId, Node parent)
    {
        item_data? row = MetaTable.Instance.Get<item_data>(nItemMetaId);
        if (ItemManager.GetResPath(row, sex_e.male) is not { Length: > 0 } path
            || NewBelow(ConfigData.BundleRootPath + path, parent) is not { } model) return null;
        bool pet = row!.Item_type is ItemType_e.PetDog or ItemType_e.PetCat;
        if (!pet && row.Item_type != ItemType_e.Vehicle) return model;
        NonUnitController animal = pet ? model.GetOrAddComponent<PetController>() : model.GetOrAddComponent<VehicleController>();
        animal.Initialize(pet ? row.Extra_value : nItemMetaId, owner: null);
        animal.Play(AniType_e.Idle01, bLoop: true, IDLE_FADE);
        if (pet) model.LocalRotation = SpaceMath.Euler(0, 180, 0);
        return model;
    }

    /// <summary>Creates a soft round shadow, for units that don't cast a real one.</summary>
    public static Node? CreateCircleShadow(Node parent, float radius)
    {
        if (NewBelow(CIRCLE_SHADOW, parent) is not { } shadow) return null;
        // Although the disc is flat, its depth must not be scaled to 0, or it couldn't be lit.
        (shadow.LocalPosition, shadow.LocalRotation, shadow.LocalScale) = (new(0, SHADOW_HEIGHT, 0), SpaceMath.Euler(-90, 0, 0), new(radius, radius, 1));
        return shadow;
    }

    /// <summary>Applies the shadow options to all units.</summary>
    public void setShadow()
    {
        foreach (UnitController unit in Units) unit.checkShadowOption();
    }

    /// <summary>Keeps the models of the nearest other players, up to this number. All further players lose their models and wait in the queue again.</summary>
    public void deleteOtherUnitPart(int count)
    {
        Vector3 here = PC?.p_Transform.Position ?? default;
        IEnumerable<UnitController> shown = Units.Where(unit => unit is OtherPCController { ingame: not null } and not PCController);
        foreach (UnitController unit in shown.OrderBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, here)).Skip(count))
        {
            unit.deleteUnitPart();
            unit.RequestModel();
        }
    }

    static Node? NewBelow(string path, Node parent)
    {
        if (RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Model) is not { } model) return null;
        model.SetParent(parent, keepWorld: false);
        (model.LocalPosition, model.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        model.SetLayer(parent.Layer);
        return model;
    }
}
