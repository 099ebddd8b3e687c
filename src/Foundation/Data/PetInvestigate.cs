using Ardo.Badges;
using ardo_msg_inventory;

namespace Ardo.Data;

/// <summary>The player's pets that are exploring zones.</summary>
public sealed class PetInvestigate : IData
{
    readonly List<PetInvestigateData> m_ListInvestigate = [];

    public IReadOnlyList<PetInvestigateData> ListInvestigate => m_ListInvestigate;

    public void Release() => m_ListInvestigate.Clear();

    public void UpdateList(sa_pet_explore_list list)
    {
        m_ListInvestigate.Clear();
        m_ListInvestigate.AddRange((list.Making_item_list ?? []).Select(PetInvestigateData.Crerate));
        RefreshBadge();
    }

    /// <summary>Adds an exploration. Logs an error if it is already in the list or if the pet is exploring another zone.</summary>
    public void AddInvestigate(making_item item)
    {
        if (m_ListInvestigate.Exists(other => other.makingItem.Db_id == item.Db_id || other.petDbId == item.Exploring_pet_db_id))
            Debug.LogError("m_ListInvestigate.Any(x => x.Db_id == item.Db_id || x.petDbId == item.Exploring_pet_db_id)");
        else m_ListInvestigate.Add(PetInvestigateData.Crerate(item));
    }

    public void RemoveInvestigate(long exploreDbId)
    {
        int index = m_ListInvestigate.FindIndex(item => item.makingItem.Db_id == exploreDbId);
        if (index < 0)
        {
            Debug.LogError("RemoveInvestigate // findindex < 0");
            return;
        }
        m_ListInvestigate.RemoveAt(index);
        RefreshBadge();
    }

    /// <summary>Number of completed explorations whose rewards can be collected.</summary>
    public int Finished => m_ListInvestigate.Count(item => item.isComplete);

    public void RefreshBadge()
    {
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuPetInvestigateFinish, 0);
        foreach (PetInvestigateData done in m_ListInvestigate.Where(item => item.isComplete))
            BadgeManager.Instance.AddBadgeData(eBadgeType.MenuPetInvestigateFinish, done.makingItem.Db_id);
    }
}
