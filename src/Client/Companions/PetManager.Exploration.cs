using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using ardo_msg_inventory;
using gimmick_meta;
using item_meta;
using pet_meta;
using petexplore_meta;

namespace Ardo.Companions;

// Pets that are out, and the one that is about to go.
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

    /// <summary>The level from which a pet goes out alone; none does without such a row.</summary>
    public static int GetInvestigateMinLev(pet_data? pet) => pet?.Pet_explores is { Count: > 0 } bands ? bands.Min(band => band.Min_level) : int.MaxValue;

    /// <summary>What it does on a journey at its level; none while it is too young.</summary>
    public static pet_explore? BandOf(Item.Element pet) =>
        RowOf(pet.Meta)?.Pet_explores?.Find(band => band.Min_level <= pet.Level && pet.Level <= band.Max_level);

    public static void UpdatePetInvestigateList(sa_pet_explore_list list) => investigateData.UpdateList(list);

    public static void AddPetInvestigate(making_item item) => investigateData.AddInvestigate(item);

    public static void RemovePetInvestigate(long lDbId) => investigateData.RemoveInvestigate(lDbId);

    /// <summary>Remembers whom the player wants to send off.</summary>
    public void SetPetInvestigateInfo(long lPetDbId)
    {
        item_data? row = ItemManager.GetItemMeta(lPetDbId);
        (SelectPetGimmickType, SelectPetMetaData) = (PetHandler.KindOf(row), RowOf(row));
        if (row is not null) selectPetDbId = lPetDbId;
    }

    /// <summary>What there is to find for the chosen pet.</summary>
    public List<int> GetMapInvestigateRewardList(int nZoneMetaId) =>
        (SelectPetGimmickType == GimmickType_e.Sampling ? FindInvestigateMeta(nZoneMetaId)?.Cat_reward_info : FindInvestigateMeta(nZoneMetaId)?.Dog_reward_info)
        ?? [];
}
