using Ardo.Data;
using rewardstep_meta;

namespace Ardo.Items;

public sealed partial class CollectionBook
{
    /// <summary>The pages of the collection book. Each category has pages for its items and a last one for its sets.</summary>
    public enum eCollectionType
    {
        Weapon = 1000,
        Helmet = 1001,
        Armour = 1002,
        Shoes = 1003,
        Accessory = 1004,
        EquipSet = 1005,
        Plate = 2000,
        SpecialPlate = 2001,
        PlateSet = 2002,
        Map = 3000,
        MapSet = 3001,
        Mine = 4000,
        MineSet = 4001,
        Gather = 5000,
        GatherSet = 5001,
        Fish = 6000,
        FishSet = 6001,
        Farm = 7000,
        FarmSet = 7001,
    }

    /// <summary>An item of a collection and its state.</summary>
    public sealed class FoundItem(int order, int itemMetaId)
    {
        public int nOrder => order;

        public int nItemMetaId => itemMetaId;

        public bool bAdded { get; private set; }

        /// <summary>Whether the player owns the item but hasn't registered it yet.</summary>
        public bool bFound { get; private set; }

        public void SetFound(bool found) => bFound = found && !bAdded;

        public void SetAdded() => (bAdded, bFound) = (true, false);
    }

    /// <summary>A collection with its items and step rewards.</summary>
    public sealed class ItemData(int collectionId, int rewardStepId, string type, List<FoundItem> items, CollectionReward reward)
    {
        public int nCollectionId => collectionId;

        /// <summary>Id of the row with the step rewards.</summary>
        public int nRewardStepId => rewardStepId;

        /// <summary>Number of steps that the player has reached.</summary>
        public int nRewardStep => reward.RewardStep;

        public string strType => type;

        public IReadOnlyList<FoundItem> itemList => items;

        public CollectionReward collectionReward => reward;

        public FoundItem? Find(int itemMetaId) => items.Find(item => item.nItemMetaId == itemMetaId);
    }

    /// <summary>Items that give a reward when all of them are registered.</summary>
    public sealed class SetData(int collectionId, List<FoundItem> items)
    {
        public int nCollectionId => collectionId;

        public IReadOnlyList<FoundItem> setList => items;

        public bool bComplete { get; private set; }

        public bool bReceived { get; private set; }

        public void SetComplete(bool complete) => bComplete = complete;

        public void SetReceived(bool received) => bReceived = received;
    }

    /// <summary>The rewards for a collection's progress, in five steps.</summary>
    public sealed class CollectionReward(int nRewardStepId, int nCategory, int nIndex)
    {
        const int STEPS = 5;

        public rewardstep_data? rewardData { get; } = MetaTable.Instance.Get<rewardstep_data>(nRewardStepId);

        public int CollectionIndex => nIndex;

        /// <summary>1 for equipment, 2 for plates, otherwise the collection's index.</summary>
        public int Category => nCategory;

        /// <summary>Number of steps that the player has reached.</summary>
        public int RewardStep { get; private set; }

        /// <summary>Number of steps whose reward was taken.</summary>
        public int RewardCompleteStep { get; private set; }

        /// <summary>Number of registered items.</summary>
        public int CompleteCount { get; set; }

        /// <summary>Number of items that each step needs.</summary>
        public List<int> ListCompleteCount => [.. (rewardData?.Step_list ?? []).Select(step => step.Complete_count)];

        /// <summary>For each step whose reward was taken, the number of items that the step required; 0 for the other steps.</summary>
        public int[] ListRewardStep { get; } = new int[STEPS];

        public bool IsReward() => RewardCompleteStep < RewardStep;

        /// <summary>Calculates the reached step from the number of registered items. Rows with fewer than five steps are ignored.</summary>
        public void SetRewardStep()
        {
            if (rewardData?.Step_list is { Count: >= STEPS } steps)
                RewardStep = steps.FindLastIndex(STEPS - 1, step => CompleteCount >= step.Complete_count) + 1;
        }

        public void CompleteReward(int nRewardStep)
        {
            RewardCompleteStep = nRewardStep;
            ListCompleteCount.Take(Math.Clamp(nRewardStep, 0, STEPS)).ToArray().CopyTo(ListRewardStep, 0);
        }
    }
}
