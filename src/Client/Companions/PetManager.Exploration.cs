using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using ardo_msg_inventory;
using gimmick_meta;
using item_meta;
using pet_meta;
using petexplore_meta;

namespace Ardo.Companions;

// Pets that investigate a zone, and the pet that the player selects for it.
public sealed partial class PetManager
{
    public static PetInvestigate investigateData => DataManager.Instance.Access<PetInvestigate>();

    public GimmickType_e SelectPetGimmickType { get; private set; }

    public pet_data? SelectPetMetaData { get; private set; }

    public long selectPetDbId { get; private set; }

    public static bool isInvestigate(long lPetDbId) => GetPetInvestigate(lPetDbId) is not null;

    public static PetInvestigateData? GetPetInvestigate(long lPetDbId) => investigateData.ListInvestigate.FirstOrDefault(trip => trip.petDbId == lPetDbId);

    public static PetInvestigateData? GetPetInvestigateByDbId(long lDbId) =>
        investigateData.ListInvestigate.FirstOrDefault(trip => trip.makingItem.Db_id == lDbId);

    public static PetInvestigateData? GetPetInvestigateByZoneMeta(int nZoneMetaId) =>
        investigateData.ListInvestigate.FirstOrDefault(trip => trip.zoneMetaId == nZoneMetaId);

    public static petexplore_data? FindInvestigateMeta(int nZoneMetaId) =>
        MetaTable.Instance.All<petexplore_data>().FirstOrDefault(row => row.Zone_meta_Id == nZoneMetaId);

    /// <summary>Returns the level from which a pet can investigate; <see cref="int.MaxValue"/> if it never can.</summary>
    public static int GetInvestigateMinLev(pet_data? pet) => pet?.Pet_explores is { Count: > 0 } bands ? bands.Min(band => band.Min_level) : int.MaxValue;

    /// <summary>Returns the values for investigations at the pet's level; null if its level is too low.</summary>
    public static pet_explore? BandOf(Item.Element pet) =>
        RowOf(pet.Meta)?.Pet_explores?.Find(band => band.Min_level <= pet.Level && pet.Level <= band.Max_level);

    public static void UpdatePetInvestigateList(sa_pet_explore_list list) => investigateData.UpdateList(list);

    public static void AddPetInvestigate(making_item item) => investigateData.AddInvestigate(item);

    public static void RemovePetInvestigate(long lDbId) => investigateData.RemoveInvestigate(lDbId);

    /// <summary>Stores the pet that the player wants to send on an investigation.</summary>
    public void SetPetInvestigateInfo(long lPetDbId)
    {
        item_data? row = ItemManager.GetItemMeta(lPetDbId);
        (SelectPetGimmickType, SelectPetMetaData) = (PetHandler.KindOf(row), RowOf(row));
        if (row is not null) selectPetDbId = lPetDbId;
    }

    /// <summary>Returns the possible rewards of a zone for the selected pet.</summary>
    public List<int> GetMapInvestigateRewardList(int nZoneMetaId) =>
        (SelectPetGimmickType == GimmickType_e.Sampling ? FindInvestigateMeta(nZoneMetaId)?.Cat_reward_info : FindInvestigateMeta(nZoneMetaId)?.Dog_reward_info)
        ?? [];
}
