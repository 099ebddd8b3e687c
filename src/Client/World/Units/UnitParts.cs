/*
 * Keeps a dictionary of what the body wears in each slot, and replaces entries as items are put on
 * and taken off. Initialize has to run first, since it creates the dictionary and finds the
 * UnitRender that draws the body; without the dictionary nothing can be equipped. SetPartsItem
 * turns an item's id into a path, and SetParts clears the slot, loads the model, lets EquipParts
 * attach it, records it and passes its renderers on. ClearDetachItem, which Release also calls,
 * takes everything off and drops the dictionary, so Initialize is needed again afterwards.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;

namespace Ardo.World;

/// <summary>The model of a body, with the model of an item in each slot for equipment. The items are attached to a bone or moved by the body's bones.</summary>
public sealed partial class UnitParts : UnitBase
{
    public const string SHADER_HAIR_COLOR = "_CustomColor1", SHADER_SKIN_COLOR = "_CustomColor2", SHADER_EYES_COLOR = "_CustomColor3";
    const string ITEM_PATH = "bundle/{0}";
    const string BLUE_FLAG_PATH = "bundle/unit/pc/common/flag02/flag02", RED_FLAG_PATH = "bundle/unit/pc/common/flag01/flag01";
    const string FISHINGROD_PATH = "bundle/unit/pc/common/fishing/flyrod", PICKAX_PATH = "bundle/unit/pc/common/pickax/pickax";
    const string WING_ANI = "idle01";
    const string SEAT = "dummy_seat";

    /// <summary>Called when the model in a slot changes.</summary>
    public Action? onRefreshShadow;

    UnitRender? m_Render;
    /// <summary>
    /// Null before Initialize and after ClearDetachItem. An entry can lack item data (flags and
    /// tools) or have an empty list of nodes (no bone for the job).
    /// </summary>
    Dictionary<EquipType_e, PartInfo>? m_dicAttachItem;
    /// <summary>
    /// The setters only store these colours. SetParts applies them when a helmet, armour or shoes
    /// are put on, so they should be set before that.
    /// </summary>
    Color m_HairColor, m_EyeColor, m_SkinColor;
    Node? m_headBone;

    public Node? p_dummy_top { get; set; }
    public Node? p_dummy_center { get; set; }
    public Node? p_dummy_bottom { get; set; }
    public Node? p_dummy_cam { get; set; }
    public Node? p_dip001 { get; set; }

    public Color HairColor => m_HairColor;
    public Color EyeColor => m_EyeColor;
    public Color SkinColor => m_SkinColor;

    /// <summary>
    /// Searches for the bone again only if it hasn't been found yet or its node has been destroyed.
    /// </summary>
    public Node? HeadBone => m_headBone = m_headBone.Live() ?? Bone("bip001 head");

    public void Initialize()
    {
        Node? above = Node.Parent;
        // A window equips its model before the model has a parent.
        m_Render = above is null ? Node.Get<UnitRender>() : above.GetBelow<UnitRender>(inactive: true);
        if (m_Render is null && above?.Name == SEAT)
        {
            Debug.LogWarning("The rider's renderers belong to the root of its mount");
            m_Render = Node.Root.Get<UnitRender>();
        }
        // Takes off what an earlier Initialize has left. This must come before the new dictionary
        // is created, because ClearDetachItem ends by setting the field to null.
        ClearDetachItem();
        m_dicAttachItem = [];
        (p_dummy_top, p_dummy_center, p_dummy_bottom) = (Bone("dummy_top"), Bone("dummy_center"), Bone("dummy_bottom"));
        (p_dummy_cam, p_dip001) = (Bone("dummy_cam"), Bone("bip001"));
    }

    public override void Release()
    {
        // Cleared first, because ClearDetachItem would otherwise call it once for each slot.
        // m_Render is cleared only after that, since removing parts still needs it.
        onRefreshShadow = null;
        ClearDetachItem();
        m_Render = null;
        base.Release();
    }

    /// <summary>Equips an item, unless it is equipped already.</summary>
    public void SetPartsItem(int nItemMetaId, sex_e eSex)
    {
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is not { } item) return;
        string path = ItemManager.GetResPath(item, eSex);
        // Flags and tools have no item data and count as −1 here, so an item always replaces them
        // in their slot.
        if (path.Length > 0 && GetPartsMetaID(item.Equip_type) != nItemMetaId)
            SetParts(item, string.Format(ITEM_PATH, path), item.Equip_type, item.JobType);
    }

    /// <summary>
    /// The old part is removed before the new one is loaded, so the slot ends up empty if the model
    /// can't be loaded or its bone is missing. The item data is null for flags and tools, which
    /// then get no moving texture.
    /// </summary>
    public void SetParts(item_data? metaData, string strPath, EquipType_e ePartsType, JobType_e eJobType)
    {
        RemovePartsItem(ePartsType);
        if (m_dicAttachItem is null) return;
        Node? model = RuntimeObjectManager.Instance?.New<Node>(strPath, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Model);
        if (model is null || EquipParts(model, ePartsType, eJobType) is not var (objects, renderers)) return;
        // Recorded before the check for a UnitRender, so that RemovePartsItem can destroy the
        // nodes even if there is none. The wing animation also needs the entry, because it finds
        // the wing through the dictionary.
        m_dicAttachItem[ePartsType] = new(metaData, objects);
        if (ePartsType == EquipType_e.Wing) playWingAni(isPlay: true);
        if (m_Render is not { } render) return;
        render.SetPartsRenderer(ePartsType, renderers);
        if (metaData is not null) render.OnPartsUVani(metaData.Uv_ani, ePartsType);
        // The new renderers don't have the unit's hair, eye and skin colours yet.
        if (ePartsType is EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes) render.OnUnitColor(HairColor, EyeColor, SkinColor);
        else if (ePartsType == EquipType_e.Weapon) costumeWeaponEffect(metaData, eJobType);
        else if (ePartsType == EquipType_e.Wing) costumeWingEffect(metaData);
        // New renderers also need the ambient light of the place where the body stands.
        if (EnvironmentManager.Instance is { } environment) render.SetGlobalAmbient(environment.GetGlobalAmbient(p_Transform.Position));
    }

    /// <summary>
    /// Calls onRefreshShadow even if the slot was empty, but not if the dictionary is missing.
    /// </summary>
    public void RemovePartsItem(EquipType_e eItemType)
    {
        if (m_dicAttachItem is null)
        {
            Debug.Log("The body wears nothing: ", Node.Name);
            return;
        }
        if (m_dicAttachItem.Remove(eItemType, out PartInfo part))
        {
            RemoveEffects(eItemType);
            m_Render?.RemovePartsRenderer(eItemType);
            // A worn node may have been destroyed already, for example together with its bone.
            part.listTF.ForEach(worn => worn.Live()?.Destroy(now: true));
        }
        onRefreshShadow?.Invoke();
    }

    public void ClearDetachItem()
    {
        if (m_dicAttachItem is null) return;
        // Counts through the slots instead of enumerating the dictionary, because RemovePartsItem
        // changes it. The values of the slots must therefore run from 0 to just below _END.
        for (EquipType_e slot = 0; slot < EquipType_e._END; slot++) RemovePartsItem(slot);
        m_dicAttachItem = null;
    }

    public void AttachFlag(bool bBlue) => Attach(bBlue ? BLUE_FLAG_PATH : RED_FLAG_PATH, EquipType_e.Flag);

    public void AttachFishingRod() => Attach(FISHINGROD_PATH, EquipType_e.Tool);

    /// <summary>
    /// Shares its slot with the fishing rod, so attaching one removes the other.
    /// </summary>
    public void AttachPickax() => Attach(PICKAX_PATH, EquipType_e.Tool);

    public void playFishingrodAni(string strAni) => GetPartsTransform(EquipType_e.Tool)?.GetBelow<ClipPlayer>()?.Play(strAni);

    public void playWingAni(bool isPlay)
    {
        ClipPlayer? wing = GetPartsTransform(EquipType_e.Wing)?.GetBelow<ClipPlayer>();
        if (isPlay) wing?.Play(WING_ANI);
        else wing?.Stop();
    }

    /// <summary>Returns the meta id of the item in a slot; −1 if the slot is empty or contains no item.</summary>
    public int GetPartsMetaID(EquipType_e e) => m_dicAttachItem?.GetValueOrDefault(e).itemMetaData?.Meta_id ?? -1;

    /// <summary>
    /// Also true for a flag or tool, for which GetPartsMetaID returns −1.
    /// </summary>
    public bool IsAttachedPart(EquipType_e type) => m_dicAttachItem?.ContainsKey(type) == true;

    /// <summary>
    /// This is the dictionary itself, not a copy: equipping or removing something while enumerating
    /// it would break the loop.
    /// </summary>
    public IReadOnlyDictionary<EquipType_e, PartInfo>? GetAttachItem() => m_dicAttachItem;

    /// <summary>
    /// Returns the first node of the slot, or null if the slot is empty or its item has no node.
    /// </summary>
    public Node? GetPartsTransform(EquipType_e ePartsType) => m_dicAttachItem?.GetValueOrDefault(ePartsType).listTF?.FirstOrDefault();

    public void SetHairColor(Color c) => m_HairColor = c;

    public void SetEyeColor(Color c) => m_EyeColor = c;

    public void SetSkinColor(Color c) => m_SkinColor = c;

    void Attach(string path, EquipType_e slot)
    {
        SetParts(null, path, slot, JobType_e._BEGIN);
        // RemovePartsItem has made this call before the new model existed, so it is repeated now
        // that the model is attached.
        onRefreshShadow?.Invoke();
    }

    Node? Bone(string name) => EngineFunc.FindChildByName(name, p_Transform);
}
