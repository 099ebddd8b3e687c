using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using ardo_define;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>Knows the pet of every character in sight, and lets it go along.</summary>
public sealed class PetManager : AutoSingletonMB<PetManager>
{
    readonly Dictionary<int, PetController> m_dicPetAgent = [];

    /// <summary>Whether the player may still take in a pet.</summary>
    public static bool IsAcquirePet => GetPetCount() < ConfigManager.Instance.config.inventory.max_inventory_pet;

    public static int GetPetCount() => new[] { ItemType_e.PetCat, ItemType_e.PetBaby, ItemType_e.PetDog }.Sum(type => ItemManager.GetElementByType(type).Count());

    /// <summary>Lets a character's pet come, in place of the one before; where pets stay outside nothing happens.</summary>
    public void Create(UnitController owner, int nPetMetaId)
    {
        if (owner.p_UnitParts is null || DataManager.Instance.Access<Data.World>().ZoneMetaData is not { Pet: true } || MetaTable.Instance.Get<pet_data>(nPetMetaId) is not { } row) return;
        string path = ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(row.Item_meta_link), sex_e.male);
        if (path.Length == 0 || RuntimeObjectManager.Instance?.New<Node>(ConfigData.BundleRootPath + path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Model) is not { } model) return;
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

    public void Release()
    {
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
