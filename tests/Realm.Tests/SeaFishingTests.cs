/*
 * Plays one fishing voyage from departure to catch in a realm whose tables hold one fishing place,
 * one bait and one kind of fish. World builds these tables and the base class gets them. Sail and
 * Fetch build the requests to leave and to collect, which the test client sends either for an
 * answer (Ask) or for an error code (Refused). The steps share one character and one voyage, so
 * their order matters.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Fishing;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using result_code;
using reward_meta;
using seafishing_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Sea fishing: the boat leaves and returns with fish that depend on the bait.</summary>
public sealed class SeaFishingTests() : WorldHost(World())
{
    const int Wall = 901, Worm = 710, Sardine = 711, Catch = 73;

    [Fact]
    public void One_voyage_at_a_time_and_its_catch_once()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        // Without diamonds, the later request to finish the voyage at once must fail for want of
        // payment.
        Game.Do(() => (character.Level, character.Diamond) = (10, 0));
        Game.Do(() => Game.Inventory.Give(character, Worm, 5));
        long worm = character.Items.Find(item => item.MetaId == Worm)!.Id, potion = character.Items.Find(item => item.MetaId == RealmHost.Potion)!.Id;
        // Anna owns the potion, but the fishing place has no bait row for it.
        Assert.Equal(ResultCode_e.MAKING_NEED_ITEM, anna.Refused<sa_making_add>(Sail(potion)));

        making_item voyage = anna.Ask<sa_making_add>(Sail(worm)).Item;
        // Need_time is 1800 seconds, which makes 30 minutes, and the voyage uses up 2 of the 5
        // worms.
        Assert.Equal((Wall, TimeSpan.FromMinutes(30).Ticks, 3L),
            (voyage.Recipe_meta_id, voyage.Complete_time - voyage.Start_time, Inventory.CountOf(character, Worm)));
        Assert.Equal(ResultCode_e.MAKING_INVALID_ROOM, anna.Refused<sa_making_add>(Sail(worm)));
        Assert.Equal(ResultCode_e.MAKING_INVALID_TIMING, anna.Refused<sa_making_get>(Fetch(voyage.Db_id)));
        Assert.Equal(ResultCode_e.MAKING_DIAMOND, anna.Refused<sa_making_get>(Fetch(voyage.Db_id, just: true)));

        // Puts the end of the voyage at zero, so it is over without moving the clock by half an
        // hour.
        Game.Do(() => character.Get<SeaFishingState>().Out = character.Get<SeaFishingState>().Out! with { End = 0 });
        ItemInfo fish = Assert.Single(anna.Ask<sa_making_get>(Fetch(voyage.Db_id)).Making_items);
        // The smallest and the largest catch are both 4, so the number is certain: 4 fish of a
        // reward with a count of 1.
        Assert.Equal((Sardine, 4, 4L), (fish.Item_meta_id, fish.Item_count, Inventory.CountOf(character, Sardine)));
        Assert.Equal(ResultCode_e.MAKING_INVALID_DB_ID, anna.Refused<sa_making_get>(Fetch(voyage.Db_id)));
        Assert.Empty(anna.Ask<sa_making_list>(new cq_making_list { Type = making_type_e.seafish }).Making_item_list ?? []);
    }

    static cq_making_add Sail(long bait) => new() { Type = making_type_e.seafish, Recipe_meta_id = Wall, Bait_item_db_id = bait };

    static cq_making_get Fetch(long voyage, bool just = false) => new() { Type = making_type_e.seafish, Db_id = voyage, Just = just };

    static GameData World()
    {
        GameData data = RealmHost.World();
        data.With(
            new item_data { Meta_id = Worm, Item_type = ItemType_e.Decoy, StackCount = 99 },
            new item_data { Meta_id = Sardine, Item_type = ItemType_e.Fish, StackCount = 99 },
            new reward_data { Meta_id = Catch, Reward_type_value_list = [new() { Type = RewardType_e.item_meta_id, Value = Sardine, Count = 1 }] },
            new seafishing_data
            {
                Meta_id = Wall, Need_time = 1800, Count_need_bait = 2, Count_min_fish_catch = 4, Count_max_fish_catch = 4,
                Sea_fish_bait_reward_infos = [new() { Bait_item_meta_id = Worm, Reward_meta_id = Catch }],
            });
        return data;
    }
}
