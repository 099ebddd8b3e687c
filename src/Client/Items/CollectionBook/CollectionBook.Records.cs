using Ardo.Data;
using rewardstep_meta;

namespace Ardo.Items;

public sealed partial class CollectionBook
{
    /// <summary>The pages of the book: collections by their items, and the sets of each category.</summary>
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

    /// <summary>An item of a collection, and whether the player has found or registered it.</summary>
    public sealed class FoundItem(int order, int itemMetaId)
    {
        public int nOrder => order;

        public int nItemMetaId => itemMetaId;

        public bool bAdded { get; private set; }

        /// <summary>The player has it, but the book hasn't.</summary>
        public bool bFound { get; private set; }

        public void SetFound(bool found) => bFound = found && !bAdded;

        public void SetAdded() => (bAdded, bFound) = (true, false);
    }

    /// <summary>A collection and its rewards on the way.</summary>
    public sealed class ItemData(int collectionId, int rewardStepId, string type, List<FoundItem> items, CollectionReward reward)
    {
        public int nCollectionId => collectionId;

        /// <summary>The row of its rewards.</summary>
        public int nRewardStepId => rewardStepId;

        /// <summary>The last step that is reached.</summary>
        public int nRewardStep => reward.RewardStep;

        public string strType => type;

        public IReadOnlyList<FoundItem> itemList => items;

        public CollectionReward collectionReward => reward;

        public FoundItem? Find(int itemMetaId) => items.Find(item => item.nItemMetaId == itemMetaId);
    }

    /// <summary>Items of several collections that earn a reward together.</summary>
    public sealed class SetData(int collectionId, List<FoundItem> items)
    {
        public int nCollectionId => collectionId;

        public IReadOnlyList<FoundItem> setList => items;

        public bool bComplete { get; private set; }

        public bool bReceived { get; private set; }

        public void SetComplete(bool complete) => bComplete = complete;

        public void SetReceived(bool received) => bReceived = received;
    }

    /// <summary>Five rewards on the way through a collection.</summary>
    public sealed class CollectionReward(int nRewardStepId, int nCategory, int nIndex)
    {
        const int STEPS = 5;

        public rewardstep_data? rewardData { get; } = MetaTable.Instance.Get<rewardstep_data>(nRewardStepId);

        public int CollectionIndex => nIndex;

        /// <summary>1 for equipment, 2 for plates, else the collection's index.</summary>
        public int Category => nCategory;

        /// <summary>The last step that is reached.</summary>
        public int RewardStep { get; private set; }

        /// <summary>The last step whose reward was taken.</summary>
        public int RewardCompleteStep { get; private set; }

        /// <summary>How many items are registered.</summary>
        public int CompleteCount { get; set; }

        /// <summary>How many items each step takes.</summary>
        public List<int> ListCompleteCount => [.. (rewardData?.Step_list ?? []).Select(step => step.Complete_count)];

        /// <summary>For each step 0, or what it took once its reward was received.</summary>
        public int[] ListRewardStep { get; } = new int[STEPS];

        public bool IsReward() => RewardCompleteStep < RewardStep;

        /// <summary>Finds the step that the registered items reach; a row with fewer steps changes nothing.</summary>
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
