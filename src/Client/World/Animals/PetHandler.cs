using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;
using pet_meta;

namespace Ardo.World;

/// <summary>Knows the pet of every character in sight, and lets it go along.</summary>
public sealed partial class PetHandler : AutoSingletonMB<PetHandler>
{
    readonly Dictionary<int, PetController> m_dicPetAgent = [];

    /// <summary>The one who goes along with the player.</summary>
    public static PetAgent? OwnAgent => UnitManager.Instance?.PC is { } pc ? Instance.GetPetAgent(pc.p_UnitData.InstantID) : null;

    /// <summary>Lets a character's pet come, in place of the one before; where pets stay outside nothing happens.</summary>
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

    /// <summary>The player leaves the zone, or the game: no pet stays.</summary>
    public void Release()
    {
        StopRoutines();
        EndGathering();
        foreach (int owner in m_dicPetAgent.Keys.ToArray()) DeletePet(owner);
    }

    /// <summary>Whose owner has gone goes too.</summary>
    protected override void Update()
    {
        foreach ((int owner, PetController pet) in m_dicPetAgent.ToArray())
            if (pet.Live() is null || !pet.IsOwner) DeletePet(owner);
            else pet.p_PetAgent?.Execute(Clock.Delta);
    }

    protected override void OnDestroyed() => Release();
}
