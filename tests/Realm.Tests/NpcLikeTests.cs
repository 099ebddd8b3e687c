/*
 * Checks how talks and gifts raise an NPC's favour, and how a collection of friends' notes pays
 * out. World adds the gifts, the NPC's card and the collection to the common test data, and the
 * expected numbers come from those rows. The tests send requests as a client, and reach into
 * NpcLikeState through Game.Do where a new day or a certain favour is needed.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_event;
using item_meta;
using npcgiftcollection_meta;
using npclike_meta;
using result_code;
using rewardstep_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Friendship with NPCs through dialogues and gifts.</summary>
public sealed class NpcLikeTests() : WorldHost(World())
{
    const int Card = 4, Person = 200, Bun = 701, Pebble = 702, Note = 11, Notes = 3, Steps = 403;

    [Fact]
    public void Words_count_once_a_day_and_gifts_by_who_gets_them()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Game.Do(() => Array.ForEach([Bun, Pebble], gift => Game.Inventory.Give(character, gift, 5)));
        long bun = character.Items.Find(item => item.MetaId == Bun)!.Id, pebble = character.Items.Find(item => item.MetaId == Pebble)!.Id;
        // Before the first talk the character has no card of this NPC, so even a gift that it
        // likes is refused.
        Assert.Equal(ResultCode_e.NPCLIKE_META_ID, Refusal(anna, bun));

        Pass(0.5);
        // A talk names the NPC by its id in the zone, which the client learns from what it sees.
        // Gifts name the card instead.
        int person = Variables(See(anna, Person))[SyncVar.UNIT_INSTANT_ID];
        for (int i = 0; i < 2; i++)
            anna.Tell(new cq_talk_npc { Unit_instant_id = person });
        Assert.Equal(Card, anna.Expect<sn_npclike_add>().Npc_meta_id);
        Assert.Equal(NpcLikes.Word, anna.Expect<sa_npclike_update>().Favor_value);

        // A bun adds its Extra_value 4 × Like_point 5 = 20. Word appears once in the sum although
        // she talked twice.
        Assert.Equal(NpcLikes.Word + 20, Give(anna, bun));
        Assert.Equal(ResultCode_e.ITEM_FIND_VALUE, Refusal(anna, pebble)); // the NPC doesn't like this gift
        // Favour only grows here, so the larger answer is the one after the third bun. The fourth
        // is then refused as over the day's limit, and two of the five buns remain.
        Assert.Equal(NpcLikes.Word + 60, Math.Max(Give(anna, bun), Give(anna, bun)));
        Assert.Equal(ResultCode_e.ITEM_GIVE_ERROR, Refusal(anna, bun));
        Assert.Equal((2L, 5L), (Inventory.CountOf(character, Bun), Inventory.CountOf(character, Pebble)));

        // Items that aren't gifts, and items of other players, are refused.
        Assert.Equal(ResultCode_e.ITEM_NOT_FOUND, Refusal(anna, character.Items.Find(item => item.MetaId == RealmHost.Potion)!.Id));
        Assert.Equal(ResultCode_e.ITEM_NOT_FOUND, Refusal(anna, -5));

        // Clears the marks for the talk and the gifts, as a new day would, but keeps the favour.
        Game.Do(() => (character.Get<NpcLikeState>().All[Card].Spoken, character.Get<NpcLikeState>().All[Card].Given) = (default, default));
        anna.Tell(new cq_talk_npc { Unit_instant_id = person });
        // The old Word + 60 plus another Word makes Word + 65, so this holds only while Word is 5.
        // The value is then 70, and two more buns would make 110 but stop at Like_exp, 100.
        Assert.Equal(NpcLikes.Word + 65, anna.Expect<sa_npclike_update>().Favor_value);
        Give(anna, bun);
        Assert.Equal(100, Give(anna, bun)); // the highest value
        // The last two buns are gone, so a new one is needed to show that a gift at full favour is
        // refused.
        Game.Do(() => Game.Inventory.Give(character, Bun, 1));
        Assert.Equal(ResultCode_e.ITEM_FIND_VALUE, Refusal(anna, character.Items.Find(item => item.MetaId == Bun)!.Id));
    }

    [Fact]
    public void A_collection_pays_once_when_friends_have_given_all_of_it()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        cq_conduct_reward wish = new() { Conduct_type = (int)ConductReward_e.NpcLike, Conduct_meta_id = Notes, Step = 1 };
        // The note is earned at a favour of 30, so 29 is one short. The same refusal comes back
        // later, once the step has been paid.
        Game.Do(() => character.Get<NpcLikeState>().All[Card] = new() { Value = 29 });
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(wish));
        Game.Do(() => character.Get<NpcLikeState>().All[Card].Value = 30);
        Assert.Equal(1, anna.Ask<sa_conduct_reward>(wish).Step);
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(wish));
    }

    /// <summary>
    /// Returns the NPC's whole favour after the gift, not what the gift added.
    /// </summary>
    static int Give(TestClient client, long item) =>
        client.Ask<sa_npclike_update>(new cq_npclike_update { Npc_meta_id = Card, Gift_item_dbid = item }).Favor_value;

    static ResultCode_e Refusal(TestClient client, long item) =>
        client.Refused<sa_npclike_update>(new cq_npclike_update { Npc_meta_id = Card, Gift_item_dbid = item });

    /// <summary>
    /// The rows hang together by id: the card's text "200" is Person, its reward at 30 is Note, and
    /// the collection asks for that Note and pays through Steps. The card likes only Gift_food,
    /// which is why Pebble is refused though it is a gift too.
    /// </summary>
    static GameData World()
    {
        GameData data = RealmHost.World();
        item_data Gift(int id, EquipGroupType_e kind) =>
            new() { Meta_id = id, Item_type = ItemType_e.LikeGift, EquipgroupType = kind, StackCount = 99, Extra_value = 4 };
        data.With(
            Gift(Bun, EquipGroupType_e.Gift_food),
            Gift(Pebble, EquipGroupType_e.Gift_gem),
            new npclike_data
            {
                Meta_id = Card, Npc_unit_meta_id = "200", Like_exp = 100, Like_lists = [new() { Type = (int)EquipGroupType_e.Gift_food, Like_point = 5 }],
                Like_rewards = [new() { Like_num = 30, Gift_meta_id = Note }],
            },
            new npcgiftcollection_data { Meta_id = Notes, Rewardstep_meta_id = Steps, Npcgift_list = [new() { Npcgift_meta_id = Note }] },
            new rewardstep_data { Meta_id = Steps, Step_list = [new() { Complete_count = 1, Reward_meta_id = 2 }] });
        return data;
    }
}
