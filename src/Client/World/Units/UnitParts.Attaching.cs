/*
 * Hangs the model of an item and its effects on named bones of the body. SetParts calls EquipParts
 * first, which chooses the bone by slot and job and returns the attached nodes with their
 * renderers, or null if the body lacks the bone. SetParts then calls costumeWeaponEffect or
 * costumeWingEffect, which put the item's effects on the body through PlaceEffect. The effects are
 * kept in one list for weapons and one for wings, and RemoveEffects empties the matching list when
 * the slot is cleared.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using ardo_define;
using item_meta;

namespace Ardo.World;

// Attaches the models of equipment and their effects to the body.
public sealed partial class UnitParts
{
    const string L_WEAPON = "l_weapon", R_WEAPON = "r_weapon", B_WEAPON = "b_weapon";
    const string WING_ROOT = "bip001 spine1", FLAG_ROOT = "dummy_flag", TOOL_ROOT = "dummy_lhand", WING_EFFECT = "fx_wing";

    static readonly string[] FLYING_SWORD = [.. Enumerable.Range(1, 6).Select(number => $"back_weapon_{number}")];

    /// <summary>
    /// Two lists, so that taking off the wings leaves the weapon's effects alone, and the other way
    /// round.
    /// </summary>
    readonly List<Node> m_WeaponEffectList = [], m_WingEffectList = [];

    /// <summary>Attaches a model to the bone of its slot. If the bone is missing, the model is destroyed.</summary>
    (List<Node> Objects, List<Renderer> Renderers)? EquipParts(Node model, EquipType_e slot, JobType_e job)
    {
        if (getAttatchPartsBoneName(slot, job) is not { } name)
        {
            model.Destroy(now: true);
            // Empty lists, unlike null, let SetParts record the item although nothing is visible,
            // so SetPartsItem doesn't load the same item again.
            return ([], []);
        }
        if (Bone(name) is not { } bone)
        {
            Debug.LogWarning($"{Node.Name} has no {name} for {model.Name}");
            model.Destroy(now: true);
            // Null makes SetParts stop before it records the item: the slot stays empty, and a
            // later SetPartsItem tries again.
            return null;
        }
        // The weapon becomes a child of this bone and inherits its scale, so a scale left on the
        // bone would distort it.
        if (slot == EquipType_e.Weapon) bone.LocalScale = Vector3.One;
        List<Renderer> renderers = model.GetAll<Renderer>(below: true, inactive: true);
        // Particles must go before GetAttachParts looks at the first renderer, and they aren't
        // handed to UnitRender with the others.
        renderers.RemoveAll(renderer => renderer is ParticleRenderer);
        List<Node> worn = GetAttachParts(model, renderers, slot);
        foreach (Node part in worn)
        {
            part.Name = model.Name;
            part.SetParent(bone, keepWorld: false);
            (part.LocalPosition, part.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            part.SetLayer(bone.Layer);
        }
        // If only the meshes were taken over, the rest of the model is left behind. It can go only
        // now: before the meshes had a new parent, they would have been destroyed with it.
        if (!worn.Contains(model)) model.Destroy(now: true);
        return (worn, renderers);
    }

    /// <summary>Returns the nodes to attach: the whole model, or only its meshes if the body's own bones move them.</summary>
    List<Node> GetAttachParts(Node model, List<Renderer> renderers, EquipType_e slot)
    {
        // The whole model is attached if the slot needs no bone link, or if the first renderer
        // isn't skinned or there is none.
        if (!DataManager.ms_NeedBoneLink[slot] || renderers is not [SkinnedRenderer, ..]) return [model];
        return [.. renderers.OfType<SkinnedRenderer>().Select(setSkinMeshByBone)];
    }

    Node setSkinMeshByBone(SkinnedRenderer mesh)
    {
        mesh.BindTo(p_Transform);
        return mesh.Node;
    }

    /// <summary>
    /// The job counts only for weapons: an Archer's goes to l_weapon, a Slayer's to the node with
    /// the body's own name. Null means that there is nowhere to attach the model, and EquipParts
    /// destroys it.
    /// </summary>
    string? getAttatchPartsBoneName(EquipType_e slot, JobType_e job) => slot switch
    {
        EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes or EquipType_e.Chair => Node.Name,
        EquipType_e.Weapon => job switch
        {
            JobType_e.Warrior or JobType_e.Academic => R_WEAPON,
            JobType_e.Archer => L_WEAPON,
            JobType_e.Cleric or JobType_e.Slayer or JobType_e.Sorceress => Node.Name,
            JobType_e.Assassin => B_WEAPON,
            _ => null,
        },
        EquipType_e.Wing => WING_ROOT,
        EquipType_e.Flag => FLAG_ROOT,
        EquipType_e.Tool => TOOL_ROOT,
        _ => null,
    };

    /// <summary>
    /// Places one copy of the effect on each bone for the job, such as two for a Slayer's Dualblade
    /// and six for a Flyingsword (back_weapon_1 to back_weapon_6). A missing bone ends the loop,
    /// but copies already placed stay.
    /// </summary>
    void costumeWeaponEffect(item_data? item, JobType_e job)
    {
        if (item is not { Effect_path.Length: > 0 }) return;
        foreach (string name in getAttachWeaponEffectBone(item, job))
        {
            if (Bone(name) is not { } bone)
            {
                Debug.LogWarning($"{Node.Name} has no {name} for {item.Effect_path}");
                return;
            }
            PlaceEffect(item.Effect_path, bone, m_WeaponEffectList);
        }
    }

    void costumeWingEffect(item_data? item)
    {
        if (item is not { Effect_path.Length: > 0 }) return;
        List<Node> mounts = [];
        // Searches the whole body, so the wing must be attached before. Each node that matches
        // gets its own copy of the effect.
        EngineFunc.FindChildsBySearchWord(WING_EFFECT, p_Transform, mounts);
        mounts.ForEach(mount => PlaceEffect(item.Effect_path, mount, m_WingEffectList));
    }

    /// <summary>
    /// These bones can differ from the one that holds the model: a Cleric's weapon is attached to
    /// the body's own node, but its effect to r_weapon.
    /// </summary>
    static string[] getAttachWeaponEffectBone(item_data item, JobType_e job) => job switch
    {
        JobType_e.Warrior or JobType_e.Cleric or JobType_e.Academic or JobType_e.Sorceress => [R_WEAPON],
        JobType_e.Archer => [L_WEAPON],
        JobType_e.Slayer => ItemManager.GetWeaponMeta(item)?.Weapon_type switch
        {
            WeaponType_e.Dualblade => [L_WEAPON, R_WEAPON],
            WeaponType_e.Flyingsword => FLYING_SWORD,
            _ => [],
        },
        JobType_e.Assassin => [B_WEAPON],
        _ => [],
    };

    void PlaceEffect(string path, Node mount, List<Node> list)
    {
        if (AttachedEffects.Attach(string.Format(ITEM_PATH, path), mount) is not { } effect) return;
        list.Add(effect);
        // Effects on the player's own character go to layer 0, others to the layer of the topmost
        // node.
        effect.SetLayer(Node.Root == UnitManager.Instance?.PC?.Node ? 0 : Node.Root.Layer);
    }

    void RemoveEffects(EquipType_e slot)
    {
        List<Node>? list = slot switch { EquipType_e.Weapon => m_WeaponEffectList, EquipType_e.Wing => m_WingEffectList, _ => null };
        // An effect may have been destroyed already, so only live ones are destroyed here. Slots
        // other than weapon and wing have no list and are left alone.
        list?.ForEach(effect => effect.Live()?.Destroy(now: true));
        list?.Clear();
    }
}
