/*
 * Tracks which items a character has ever been seen with and derives the progress of collections
 * from that. New items arrive through See, either from a Collect deed or from List, which goes
 * through everything the character has now. Info turns the Seen set into the state of one
 * collection, and both the messages to the client and the check in Reward use it. Seen and
 * Collected live in the character's CostumeState; nothing here removes entries from them, so a
 * part still counts after the item is gone.
 */
using ardo_msg_define;
using ardo_msg_inventory;
using costumeCollection_meta;
using itempathgroup_meta;
using pet_meta;
using vehicle_meta;

namespace Ardo.Realm.Costumes;

/// <summary>Collections of costumes, pets and vehicles. A character who has owned all parts gets a reward and a permanent bonus.</summary>
public sealed class CostumeCollections(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_collection_list>((player, _) => List(player));
        handlers.On<cq_collection_recv_reward>(Reward);
        server.DeedReported += (avatar, deed, item, _) =>
        {
            if (deed == QuestCategory_e.Collect)
                See(avatar.Character, [item]);
        };
    }

    /// <summary>Records newly acquired items and tells the client which collections have changed.</summary>
    public void See(Character character, IReadOnlyCollection<int> things)
    {
        CostumeState costumeState = character.Get<CostumeState>();
        List<costumeCollection_data> all = [.. Rows(character)];
        // Keeps only items that are new to the character and part of a collection open to him.
        // Others are not recorded, which is why List has to look at them again later.
        List<int> found = [.. things.Distinct()
            .Where(thing => !costumeState.Seen.Contains(thing) && all.Exists(row => (row.Collections ?? []).Exists(entry => Things(entry).Contains(thing))))];
        if (found.Count == 0)
            return;
        // Must come before the message is built, because Info reads Seen and would otherwise
        // report the old progress.
        costumeState.Seen.UnionWith(found);
        server.PlayerOf(character)?.Send(new sn_collection_update
        {
            Collections = [.. all.Where(row => (row.Collections ?? []).Exists(entry => Things(entry).Intersect(found).Any()))
                .Select(row => Info(costumeState, row))],
        });
    }

    /// <summary>
    /// Limits the collections to those meant for this character, so that he neither sees nor claims
    /// the others.
    /// </summary>
    IEnumerable<costumeCollection_data> Rows(Character character) =>
        server.Data.Rows<costumeCollection_data>().Values.Where(row => CostumeSlots.IsFor(row.Character_meta_id, character));

    /// <summary>Returns the items that count for an entry of a collection.</summary>
    List<int> Things(collections_data entry) => entry.Collection_type switch
    {
        collectionType_e.vehicle => [server.Data.Find<vehicle_data>(entry.Collection_id)?.Item_meta_link ?? 0],
        collectionType_e.pet => [server.Data.Find<pet_data>(entry.Collection_id)?.Item_meta_link ?? 0],
        collectionType_e.Itempath => server.Data.Find<itempathgroup_data>(entry.Collection_id)?.Item_meta_ids ?? [],
        _ => [entry.Collection_id],
    };

    /// <summary>
    /// Progress counts entries, not items: two seen items of the same group fill one entry. With
    /// three entries of which two are filled, the collection is incomplete. One without entries is
    /// never complete, since at least one must be found.
    /// </summary>
    collection_info Info(CostumeState costumeState, costumeCollection_data row)
    {
        // A group of items is represented by the one that the character has owned.
        List<int> found = [.. (row.Collections ?? []).Where(entry => Things(entry).Exists(costumeState.Seen.Contains))
            .Select(entry => entry.Collection_type == collectionType_e.Itempath ? Things(entry).Find(costumeState.Seen.Contains) : entry.Collection_id)];
        return new()
        {
            Collection_meta_id = row.Meta_ID, Collections = found, Is_complete = found.Count > 0 && found.Count == row.Collections!.Count,
            Is_recv_reward = costumeState.Collected.Contains(row.Meta_ID),
        };
    }

    void List(Player player)
    {
        // Recording comes first, so the list sent afterwards already includes what was just
        // discovered.
        Character character = player.Session!.Character!;
        // Also record items that the character got before there was a collection for them.
        See(character, [.. character.Items.Select(item => item.MetaId), .. character.Get<CostumeState>().Owned.Keys]);
        player.Send(new sa_collection_list { Collections = [.. Rows(character).Select(row => Info(character.Get<CostumeState>(), row))] });
    }

    void Reward(Player player, cq_collection_recv_reward request)
    {
        Character character = player.Session!.Character!;
        CostumeState costumeState = character.Get<CostumeState>();
        // Completeness is worked out again on the server from Seen, so the request supplies
        // nothing but the collection's ID.
        if (player.Avatar is not { } avatar || Rows(character).FirstOrDefault(row => row.Meta_ID == request.Collection_meta_id) is not { } row
            || !Info(costumeState, row).Is_complete)
            player.Refuse<sa_collection_recv_reward>(ResultCode_e.COLLECTION_NOT_COMPLETED);
        else if (!costumeState.Collected.Add(row.Meta_ID))
            player.Refuse<sa_collection_recv_reward>(ResultCode_e.COLLECTION_REWARDED);
        else
        {
            // By now Collected.Add has marked the reward as taken, so a repeated request ends in
            // COLLECTION_REWARDED. The stats follow because CostumeBonus adds an ability for each
            // collection in Collected.
            Rewards.Give(avatar, row.Reward_meta_id, server, GetItemPlace_e.GetItemPlace_COSTUME_COLLECTION);
            Stats.Update(avatar, server.Data);
            player.Send(new sa_collection_recv_reward { Collection_meta_id = row.Meta_ID });
            player.Send(new sn_collection_update { Collections = [Info(costumeState, row)] });
        }
    }
}
