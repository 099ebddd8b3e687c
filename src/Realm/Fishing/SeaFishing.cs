/*
 * Treats a character's boat as a timed crafting order: Sail takes the bait and stores the order,
 * List shows it, and Land removes it and hands out the fish. They share the character's
 * SeaFishingState, where a null Out means that a new trip can begin. The catch is rolled on
 * landing, not on departure, so the state has to keep the bait until then.
 */
using Ardo.Realm.Crafts;
using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;
using seafishing_meta;

namespace Ardo.Realm.Fishing;

/// <summary>
/// Sends out a fishing boat with bait; it returns with fish. Only the return time is stored, so the trip goes on while the player is offline.
/// </summary>
public sealed class SeaFishing(GameServer server) : IFeature
{
    const int Level = 10;

    internal static void List(Player player) => player.Send(new sa_making_list
    {
        Type = making_type_e.seafish, Room_count = 1, Making_item_list = VoyageOf(player) is { Out: not null } voyage ? [Info(voyage)] : [],
    });

    internal void Sail(Player player, cq_making_add request)
    {
        Character character = player.Session!.Character!;
        SeaFishingState seaFishingState = VoyageOf(player);
        Item? bait = character.Items.Find(request.Bait_item_db_id);
        seafishing_data? place = server.Data.Find<seafishing_data>(request.Recipe_meta_id);
        // The order matters: Take spends the bait, so it runs only after place, level, free boat
        // and suitable bait have been checked.
        ResultCode_e? problem =
            place is null || character.Level < Level ? ResultCode_e.MAKING_INVALID_RECIPE_META_ID
            : seaFishingState.Out is not null ? ResultCode_e.MAKING_INVALID_ROOM
            : RewardOf(place, bait?.MetaId ?? 0) == 0 || !server.Inventory.Take(character, bait!.MetaId, place.Count_need_bait) ? ResultCode_e.MAKING_NEED_ITEM
            : null;
        if (player.Refuse<sa_making_add>(problem))
            return;
        // Need_time is in seconds and the order in ticks: 60 seconds add 600,000,000 ticks.
        long now = server.Now.Ticks;
        (seaFishingState.Out, seaFishingState.Bait) = (new MakingOrder(server.Accounts.NextId(), place!.Meta_id, now,
            now + TimeSpan.FromSeconds(place.Need_time).Ticks), bait!.MetaId);
        player.Send(new sa_making_add { Item = Info(seaFishingState) });
    }

    /// <summary>Hands out the catch of a boat that has returned, or at once if the player pays to skip the rest of the time.</summary>
    internal void Land(Player player, cq_making_get request)
    {
        Character character = player.Session!.Character!;
        SeaFishingState seaFishingState = VoyageOf(player);
        if (seaFishingState.Out is not { } order || order.Id != request.Db_id)
        {
            player.Refuse<sa_making_get>(ResultCode_e.MAKING_INVALID_DB_ID);
            return;
        }
        // Zero or negative once the boat is due. With 30 seconds left, a request without Just is
        // refused, and one with Just pays for those 30 seconds.
        TimeSpan wait = new(order.End - server.Now.Ticks);
        ResultCode_e? problem = wait <= TimeSpan.Zero ? null
            : !request.Just ? ResultCode_e.MAKING_INVALID_TIMING
            : !server.Wallet.Pay(character, Price.Diamond(Wire.SpeedUpPrice.PriceOf(wait, server.Data.Config.making.time_diamond)))
            ? ResultCode_e.MAKING_DIAMOND
            : null;
        if (player.Refuse<sa_making_get>(problem))
            return;
        // With the order gone, a repeated request for the same id ends at the check above and gets
        // no second catch.
        seaFishingState.Out = null;
        // If the place is no longer in the data, the trip still ends, with an empty catch.
        List<ItemInfo> caught = server.Data.Find<seafishing_data>(order.Recipe) is { } place ? Catch(character, place, seaFishingState.Bait) : [];
        foreach (ItemInfo fish in caught)
            server.Inventory.Give(character, fish.Item_meta_id, fish.Item_count, GetItemPlace_e.GetItemPlace_SeaFishing);
        if (player.Avatar is { } angler)
            server.ReportDeed(angler, QuestCategory_e.SeaFishing, order.Recipe, 1);
        player.Send(new sa_making_get { Db_id = order.Id, Just = request.Just, Type = making_type_e.seafish, Making_items = caught });
    }

    /// <summary>
    /// Needs a trip under way, as Out is read without a check.
    /// </summary>
    static making_item Info(SeaFishingState voyage)
    {
        making_item info = voyage.Out!.Info(making_type_e.seafish);
        info.Material_item_meta_id = voyage.Bait;
        return info;
    }

    static SeaFishingState VoyageOf(Player player) => player.Session!.Character!.Get<SeaFishingState>();

    /// <summary>
    /// Returns 0 both for a place without a reward list and for bait not in it; Sail then refuses
    /// the trip.
    /// </summary>
    static int RewardOf(seafishing_data place, int bait) => place.Sea_fish_bait_reward_infos?.Find(info => info.Bait_item_meta_id == bait)?.Reward_meta_id ?? 0;

    List<ItemInfo> Catch(Character character, seafishing_data place, int bait)
    {
        // Next excludes its upper bound, hence the 1: from 3 to 5 gives 3, 4 or 5. Max keeps the
        // range valid when the maximum is below the minimum; 3 and 0 give 3.
        int count = server.Random.Next(place.Count_min_fish_catch, Math.Max(place.Count_min_fish_catch, place.Count_max_fish_catch) + 1);
        // Rolls the reward once per count, drops prizes that aren't known items, and merges equal
        // ones: 7, 7, 9 become two of 7 and one of 9.
        return [.. Enumerable.Range(0, count).SelectMany(_ => RewardRolls.Roll(RewardOf(place, bait), character, server.Data, server.Random))
            .Where(prize => prize.Type == RewardType_e.item_meta_id && server.Data.Find<item_data>(prize.Value) is not null)
            .CountBy(prize => prize.Value).Select(fish => new ItemInfo { Item_meta_id = fish.Key, Item_count = fish.Value })];
    }
}
