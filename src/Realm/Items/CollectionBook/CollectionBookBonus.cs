using collectionbook_meta;
using rewardstep_meta;

namespace Ardo.Realm.Items;

/// <summary>Stat bonuses from the collection book. Each page gives the bonus of the highest reward step that the character has reached on it.</summary>
sealed class CollectionBookBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        CollectionBookState book = character.Get<CollectionBookState>();
        if (book.Items.Count == 0)
            return;
        foreach (collectionbook_data page in CollectionBook.Pages(data))
        {
            List<step_info>? steps = data.Find<rewardstep_data>(page.Reward_meta_id)?.Step_list;
            statBonuses.Add(steps?.ElementAtOrDefault(CollectionBook.StepOf(book, page, data))?.Collection_ability_meta_id ?? 0);
        }
    }
}
