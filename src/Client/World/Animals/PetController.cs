/*
 * Ties a pet's model to its owner and its AI. Initialize loads the pet's row, applies its texture
 * and, if there is an owner, sets up a PetAgent. PetHandler stores the controller by the owner's
 * id, runs the agent each frame and calls Release once IsOwner turns false.
 */
using Ardo.Data;
using pet_meta;

namespace Ardo.World;

/// <summary>Controls a pet. Without an owner it is only a model in a window.</summary>
public sealed class PetController : NonUnitController
{
    pet_data? m_PetMetaData;

    public int m_nOwnerInstantId { get; private set; }

    public PetAgent? p_PetAgent { get; private set; }

    /// <summary>Whether the owner still exists.</summary>
    public bool IsOwner => m_nOwnerInstantId != 0 && UnitManager.Instance?.GetUnit(m_nOwnerInstantId) == p_Owner && p_Owner is not null;

    /// <summary>Animates a model that is only shown in a window.</summary>
    public static PetController AnimateModel(Node model, int nPetMetaId)
    {
        PetController pet = model.GetOrAddComponent<PetController>();
        pet.Initialize(nPetMetaId, null);
        return pet;
    }

    public override void Initialize(int metaID, UnitController? owner)
    {
        // Calls InitActionData below, which loads the row that the texture is read from.
        base.Initialize(metaID, owner);
        SetVariation(m_PetMetaData?.Variation_texture);
        if (owner is null) return;
        m_nOwnerInstantId = owner.p_UnitData.InstantID;
        p_PetAgent = Node.GetOrAddComponent<PetAgent>();
        p_PetAgent.Initialize(this, owner);
    }

    public override void Release()
    {
        // The base class still works with the node's animation and lighting, so the node is
        // destroyed last.
        base.Release();
        (m_PetMetaData, p_PetAgent, m_nOwnerInstantId) = (null, null, 0);
        Node.Destroy();
    }

    protected override void InitActionData(int metaID)
    {
        m_PetMetaData = MetaTable.Instance.Get<pet_data>(metaID);
        (m_Action_group_name, m_Normal_action_group_name) = (m_PetMetaData?.Action_group_name, m_PetMetaData?.Normal_action_group_name);
        base.InitActionData(metaID);
    }
}
