/*
 * Lets a character give up single items for lasting entries in a collection book, and answers
 * requests for the book's contents and for set rewards. Give checks and consumes an item, adds its
 * meta ID to CollectionBookState.Items, and then Tell works out which sets and page steps the item
 * has completed. Completion and steps aren't stored: IsComplete and StepOf derive them from Items
 * each time, and CollectionBookBonus uses the same StepOf for stats. Only claimed set rewards are
 * remembered separately, in Rewarded.
 */
using ardo_msg_define;
using ardo_msg_inventory;
using character_meta;
using collectionbook_meta;
using item_meta;
using rewardstep_meta;

namespace Ardo.Realm.Items;

/// <summary>The collection book. Players register items, which consumes one of each.</summary>
public sealed class CollectionBook(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_collectionbook_list>((player, _) => List(player));
        handlers.On<cq_collectionbook_add>(Give);
        handlers.On<cq_collectionbook_recv_reward>(Reward);
    }

    /// <summary>Returns how many reward steps the page has reached.</summary>
    internal static int StepOf(CollectionBookState book, collectionbook_data page, GameData data)
    {
        // The result is the number of thresholds that are met. With thresholds 5 and 10 and a last
        // row, 7 registered items give 1. CollectionBookBonus uses this number as the index of the
        // row whose ability it adds, so a change here also shifts the stat bonuses.
        int count = (page.Item_list ?? []).Count(book.Items.Contains);
        List<step_info> steps = data.Find<rewardstep_data>(page.Reward_meta_id)?.Step_list ?? [];
        // The last row isn't a step of its own: it only holds the reward of the step before.
        return steps.Take(Math.Max(0, steps.Count - 1)).Count(step => count >= step.Complete_count);
    }

    internal static IEnumerable<collectionbook_data> Pages(GameData data) =>
        data.Rows<collectionbook_data>().Values.Where(row => row.Type == collectionType_e.Normal);

    /// <summary>
    /// A set without items never counts as complete, so its reward can't be claimed.
    /// </summary>
    static bool IsComplete(CollectionBookState book, collectionbook_data set) => set.Setitem_list is { Count: > 0 } items
        && items.TrueForAll(book.Items.Contains);

    static collection_info Info(CollectionBookState book, collectionbook_data set) => new()
    {
        Collection_meta_id = set.Meta_id, Collections = [.. (set.Setitem_list ?? []).Where(book.Items.Contains)],
        Is_complete = IsComplete(book, set), Is_recv_reward = book.Rewarded.Contains(set.Meta_id),
    };

    /// <summary>
    /// Only normal pages are searched, so an item that is listed in nothing but a set can't be
    /// registered.
    /// </summary>
    collectionbook_data? PageOf(int item) => Pages(server.Data).FirstOrDefault(page => page.Item_list?.Contains(item) == true);

    void List(Player player)
    {
        CollectionBookState book = player.Session!.Character!.Get<CollectionBookState>();
        player.Send(new sa_collectionbook_list
        {
            Collectionbooks =
            [
                .. server.Data.Rows<collectionbook_data>().Values.GroupBy(row => row.Category).Select(rows => new collectionbook_info
                {
                    Category = rows.Key,
                    Normal = new()
                    {
                        Collections = [.. rows.Where(row => row.Type == collectionType_e.Normal).SelectMany(row => row.Item_list ?? [])
                            .Where(book.Items.Contains)],
                    },
                    Sets = [.. rows.Where(row => row.Type == collectionType_e.Set).Select(row => Info(book, row))],
                }),
            ],
        });
    }

    void Give(Player player, cq_collectionbook_add request)
    {
        Character character = player.Session!.Character!;
        CollectionBookState book = character.Get<CollectionBookState>();
        // All checks come before the item is consumed. The avatar is among them because Tell needs
        // it to send messages and update stats.
        if (character.Items.Find(request.Item_dbid) is not { } item || PageOf(item.MetaId) is not { } page || book.Items.Contains(item.MetaId))
            player.Refuse<sa_collectionbook_add>(ResultCode_e.INVALID_PARAMETER);
        else if (item.IsLocked)
            player.Refuse<sa_collectionbook_add>(ResultCode_e.COLLECTIONBOOK_ITEM_LOCK);
        else if (character.Equips.ContainsValue(item.Id))
            player.Refuse<sa_collectionbook_add>(ResultCode_e.COLLECTIONBOOK_ITEM_EQUIPPED);
        else if (server.Data.Find<item_data>(item.MetaId)?.JobType is { } job && job != JobType_e.All
            && job != server.Data.Find<character_data>(character.MetaId)?.JobType)
            player.Refuse<sa_collectionbook_add>(ResultCode_e.COLLECTIONBOOK_INVALID_JOB);
        else if (player.Avatar is not { } avatar)
            player.Refuse<sa_collectionbook_add>(ResultCode_e.INVALID_PARAMETER);
        else
        {
            server.Inventory.Take(character, item, 1);
            book.Items.Add(item.MetaId);
            Tell(avatar, page, item.MetaId, request.Item_dbid);
        }
    }

    /// <summary>Notifies the player of a newly registered item, and of the sets and reward steps that it completes.</summary>
    void Tell(Avatar avatar, collectionbook_data page, int item, long id)
    {
        CollectionBookState book = avatar.Character.Get<CollectionBookState>();
        // The item wasn't in the book before this request, so a complete set that contains it has
        // been completed just now.
        List<collectionbook_data> sets = [.. server.Data.Rows<collectionbook_data>().Values
            .Where(row => row.Setitem_list?.Contains(item) == true && IsComplete(book, row))];
        if (sets.Count > 0)
        {
            avatar.Player.Send(new sn_collectionbook_update
            {
                Collectionbook_meta_id = page.Meta_id, Item_meta_id = item, Collections = [.. sets.Select(set => Info(book, set))],
            });
        }
        // The client marks completed sets when it receives this message, so the message with the sets has to come first.
        avatar.Player.Send(new sa_collectionbook_add { Item_dbid = id, Item_meta_id = item });
        // The item is already in the book here, so it is taken out for a moment to get the step
        // without it. It has to be back before the stats are updated, because CollectionBookBonus
        // counts the same items.
        int step = StepOf(book, page, server.Data);
        book.Items.Remove(item);
        bool higher = step > StepOf(book, page, server.Data);
        book.Items.Add(item);
        if (!higher)
            return;
        Stats.Update(avatar, server.Data);
        // StepOf returns a count, while the message carries the index of the row just reached: the
        // first step is sent as 0.
        avatar.Player.Send(new sn_collectionbook_stepup { Collectionbook_meta_id = page.Meta_id, Step = step - 1 });
    }

    void Reward(Player player, cq_collectionbook_recv_reward request)
    {
        CollectionBookState book = player.Session!.Character!.Get<CollectionBookState>();
        // Completeness is checked before Rewarded.Add, which both tests and records the claim. The
        // other way round, a request that came too early would use up the claim, and the reward
        // could no longer be collected.
        if (player.Avatar is not { } avatar || server.Data.Find<collectionbook_data>(request.Collection_meta_id) is not { Type: collectionType_e.Set } set
            || !IsComplete(book, set))
            player.Refuse<sa_collectionbook_recv_reward>(ResultCode_e.COLLECTION_NOT_COMPLETED);
        else if (!book.Rewarded.Add(set.Meta_id))
            player.Refuse<sa_collectionbook_recv_reward>(ResultCode_e.COLLECTION_REWARDED);
        else
        {
            Rewards.Give(avatar, set.Reward_meta_id, server);
            player.Send(new sa_collectionbook_recv_reward { Collection_meta_id = set.Meta_id });
        }
    }
}
