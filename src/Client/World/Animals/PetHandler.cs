using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;
using pet_meta;

namespace Ardo.World;

/// <summary>Creates, updates and removes the pets of all visible characters.</summary>
public sealed partial class PetHandler : AutoSingletonMB<PetHandler>
{
    readonly Dictionary<int, PetController> m_dicPetAgent = [];

    /// <summary>The AI of the player's own pet; null for none.</summary>
    public static PetAgent? OwnAgent => UnitManager.Instance?.PC is { } pc ? Instance.GetPetAgent(pc.p_UnitData.InstantID) : null;

    /// <summary>Creates a character's pet and removes his previous one. Does nothing in zones without pets.</summary>
    public void Create(UnitController owner, int nPetMetaId)
    {
        if (owner.p_UnitParts is null || DataManager.Instance.Access<Data.World>().ZoneMetaData is not { Pet: true }
            || MetaTable.Instance.Get<pet_data>(nPetMetaId) is not { } row) return;
        string path = ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(row.Item_meta_link), sex_e.male);
        if (path.Length == 0 || RuntimeObjectManager.Instance?.New<Node>(ConfigData.BundleRootPath + path, Vector3.Zero, Quaternion.Identity,
            eOBJECT_TYPE.Model) is not { } model) return;
        model.SetLayer(owner.Node.Layer);
        PetController pet = model.GetOrAddComponent<PetController>();
        pet.Initialize(nPetMetaId, owner);
        CreatePet(pet);
        if (owner is PCController) MessageSender.Instance.GamePetUpdateInfo(owner.p_UnitData.PetDbId);
    }

    public void CreatePet(PetController pet)
    {
        DeletePet(pet.m_nOwnerInstantId);
        m_dicPetAgent[pet.m_nOwnerInstantId] = pet;
    }

    public void DeletePet(int nOwnerInstantId)
    {
        if (m_dicPetAgent.Remove(nOwnerInstantId, out PetController? pet)) pet.Live()?.Release();
    }

    public PetAgent? GetPetAgent(int nOwnerInstantId) => m_dicPetAgent.GetValueOrDefault(nOwnerInstantId).Live()?.p_PetAgent;

    public void PlayGesture(int nOwnerInstantId, int nGestureIndex) => GetPetAgent(nOwnerInstantId)?.SetGesture(nGestureIndex);

    /// <summary>Removes all pets when the player leaves the zone or the game.</summary>
    public void Release()
    {
        StopRoutines();
        EndGathering();
        foreach (int owner in m_dicPetAgent.Keys.ToArray()) DeletePet(owner);
    }

    /// <summary>Updates all pets, and removes those whose owner has gone.</summary>
    protected override void Update()
    {
        foreach ((int owner, PetController pet) in m_dicPetAgent.ToArray())
            if (pet.Live() is null || !pet.IsOwner) DeletePet(owner);
            else pet.p_PetAgent?.Execute(Clock.Delta);
    }

    protected override void OnDestroyed() => Release();
}
