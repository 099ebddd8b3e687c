/*
 * Starts the quest whose meta id is in the scroll's Extra_value, with QuestTracker supplying the
 * quest row, the character's log and the rules for starting.
 */
using Ardo.Realm.Quests;
using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Scrolls that start a quest.</summary>
sealed class QuestScrollUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.Scroll;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row)
    {
        QuestTracker book = server.Get<QuestTracker>();
        QuestLog log = book.LogOf(avatar.Character);
        // The first failing test decides the answer. The row comes first because the other tests
        // need it, and its success is what lets Use assume that the quest exists.
        return book.RowOf(row.Extra_value) is not { } quest ? ResultCode_e.QUEST_META_ID_ERROR
            // The character has this quest already, for example from another scroll of the same kind.
            : log.Find(quest.Meta_id) is not null ? ResultCode_e.QUEST_REWARD_OVERLAP
            : !book.IsOpen(avatar.Character, log, quest) ? ResultCode_e.QUEST_META_CONDITION
            : book.IsFull(log, quest.Type) ? ResultCode_e.QUEST_PLAYERABLE_COUNT_OVER
            : null;
    }

    public void Use(Avatar avatar, Item item, item_data row)
    {
        QuestTracker book = server.Get<QuestTracker>();
        book.Start(avatar, book.LogOf(avatar.Character), book.RowOf(row.Extra_value)!);
    }
}
