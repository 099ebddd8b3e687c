using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>Knows the pet of every character in sight, lets it go along, and does whatever pets do with others.</summary>
public sealed partial class PetManager : AutoSingletonMB<PetManager>, IWindowGuard
{
    readonly Dictionary<int, PetController> m_dicPetAgent = [];

    int m_nCurrentPetBuffId;

    /// <summary>Whether the player may still take in a pet.</summary>
    public static bool IsAcquirePet => GetPetCount() < ConfigManager.Instance.config.inventory.max_inventory_pet;

    static ConfigManager.Pet Rules => ConfigManager.Instance.config.pet;

    /// <summary>The one who goes along with the player; 0 for none.</summary>
    public static long OwnPetDbId => DataManager.Instance.Player?.GetData64(Wire.SyncVar.PC_PET_ITEM_DB_ID1) ?? 0;

    static PetAgent? OwnAgent => UnitManager.Instance?.PC is { } pc ? Instance.GetPetAgent(pc.p_UnitData.InstantID) : null;

    public static int GetPetCount() =>
        new[] { ItemType_e.PetCat, ItemType_e.PetBaby, ItemType_e.PetDog }.Sum(type => ItemManager.GetElementByType(type).Sum(pet => pet.Count));

    /// <summary>The table's row of a pet; none for everything else.</summary>
    public static pet_data? RowOf(item_data? item) =>
        item?.Item_type is ItemType_e.PetDog or ItemType_e.PetCat ? MetaTable.Instance.Get<pet_data>(item.Extra_value) : null;

    /// <summary>How many of a toy playing takes.</summary>
    public static int GetNeedPetPlayItem(int nItemMetaId) => ToyOf(nItemMetaId)?.play_need_item_count ?? 0;

    /// <summary>Says what a toy is likely to bring.</summary>
    public static void SetPetPlayItem(int nItemMetaId, Label? lbName, Label? lbDesc)
    {
        if (ToyOf(nItemMetaId) is not { } toy) return;
        lbName?.Text = LocalizeText.Translation(toy.expected_buff);
        lbDesc?.Text = LocalizeText.Translation(toy.expected_buff_desc);
    }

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

    /// <summary>The good mood that the player's character has from its pet; 0 for none.</summary>
    public int GetPetBuffId()
    {
        if (UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo is not { } buffs) return 0;
        if (m_nCurrentPetBuffId == 0) m_nCurrentPetBuffId = Rules.pet_buff.Find(buff => buffs.Get(buff.buff_meta_id) is not null)?.buff_meta_id ?? 0;
        else if (buffs.Get(m_nCurrentPetBuffId) is null) m_nCurrentPetBuffId = 0;
        return m_nCurrentPetBuffId;
    }

    /// <summary>The player leaves the zone, or the game: no pet stays, and whatever went on with one is over.</summary>
    public void Release()
    {
        StopRoutines();
        EndExchange();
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

    static ConfigManager.PetPlayItem? ToyOf(int nItemMetaId) => Rules.pet_play_item.Find(toy => toy.item_meta_id == nItemMetaId);
}
