/*
 * Plays fishing against the clock: a test casts, lets a chosen time pass, pulls, and compares the
 * fish and worms in the bag. The constructor lays out one fishing spot and three pools of fish
 * whose weights make the catch predictable. Arrive brings a player with bait to the water, Throw
 * and Pull make one attempt, and Catch joins both for an attempt that has to succeed. A pull
 * depends on the state that the cast before it left on the server, so the two always go in this
 * order.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Fishing;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_skill;
using fishing_meta;
using gimmick_meta;
using item_meta;
using quest_meta;
using result_code;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using skill_meta;
using spawner_meta;
using unit_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Fishing beside the town's start. A cast takes one second to fly and ends after ten. A fish bites after four seconds and stays for two.</summary>
public sealed class FishingTests : WorldHost
{
    /// <summary>
    /// Ids of the rows below. Spot serves as the id of the gimmick, the unit and the spawner alike,
    /// which belong to different row types.
    /// </summary>
    const int Cast = 960, Spot = 411, Worm = 621, Hook = 622, Roach = 623, Queen = 624, Rising = 625, Errand = 71;

    /// <summary>
    /// Both in seconds, while the rows want milliseconds, hence the factors of 1000 below. Bites
    /// counts from the moment the cast has landed, not from the throw.
    /// </summary>
    const int Thrown = 1, Bites = 4;

    /// <summary>
    /// The normal hooking rate is 0, so a pull outside the bite can't succeed by luck. The only
    /// fishing point lets the fish bite after 4 seconds, so the tests know the moment in advance.
    /// </summary>
    public FishingTests() : base(new GameData(RealmHost.World())
    {
        Config = new() { fishing = new() { fishing_nomal_hooking_rate = 0, fishingpointlist = [new() { occurrenceTime = Bites * 1000, weighRate = 1 }] } },
    })
    {
        GameData data = Host.Settings.Data!;
        // The cast flies for 1 second and then runs two loops of 5 seconds, which makes the ten
        // seconds of waiting. The spot lies at (1, 10) and reaches 5 units far, and once opened it
        // closes again after 20 seconds.
        data.With(
            new skill_data
            {
                Meta_id = Cast, SkillType = SkillType_e.Fishing, CastingTime = Thrown * 1000, CastingLoopTime = 5000, CastingLoopCount = 2, CoolTime = 1000,
            },
            new gimmick_data
            {
                Meta_id = Spot, Type = GimmickType_e.Fishing, Default_state = ObjectStateType_e.Close, Casting_range = 5, Cooltime = 20_000,
            },
            new unit_data { Meta_id = Spot, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = Spot, Abilitygroup_meta_id = 2, Reward_meta_id = 63 },
            new spawner_data { Meta_id = Spot, Unit_meta_id = Spot, X = 1, Z = 10, Use_zone_initialize = true });
        data.Find<spawnerList_meta.spawnerList_data>(1)!.Spawners.Add(new() { Spawner_meta_id = Spot });
        // The hook's rate of 10_000 lets even a pull at 10.5 seconds succeed, which the rate of 0
        // in the settings would not.
        data.With(
            new item_data { Meta_id = Worm, Item_type = ItemType_e.Decoy, StackCount = 99, Extra_type = Extra_Type_e.fishing_meta_id, Extra_value = 1 },
            new item_data { Meta_id = Hook, Item_type = ItemType_e.FishHook, StackCount = 99, Extra_type = Extra_Type_e.FishingRate, Extra_value = 10_000 },
            new item_data { Meta_id = Roach, Item_type = ItemType_e.Fish, StackCount = 99 },
            new item_data { Meta_id = Queen, Item_type = ItemType_e.Fish, StackCount = 1 },
            new item_data { Meta_id = Rising, Item_type = ItemType_e.Fish, StackCount = 99 },
            new fishing_data { Meta_id = 1, Default_reward_meta_id = 61, Activate_reward_meta_id = 62 });
        // With these weights nearly only the queen fish or the potion would be drawn. But the queen needs a quest, and the spot (reward 63) has no potion.
        Fish(61, (Roach, 1), (Queen, 1_000_000), (RealmHost.Potion, 1_000_000));
        // Pool 62 replaces pool 61 while the spot is active. Only Rising is in it, and pool 63 has
        // Rising too, so the catch is certain.
        Fish(62, (Rising, 1));
        Fish(63, (Roach, 1), (Queen, 1), (Rising, 1));
        // While this quest runs, Queen joins the draw with a weight of 1,000,000 against 1 for
        // Roach, so the other fish comes up about once in a million casts. Without the quest Roach
        // is the only one left.
        data.With(new quest_data
        {
            Meta_id = Errand, Type = QuestType_e.Npc, Objective_type1 = QuestCategory_e.Collect, Objective_meta_id1 = Queen, Objective_count1 = 1,
        });

        // Builds the chain that a reward is resolved through: reward, group, items. The three rows
        // share one id, so a pool can be named by a single number.
        void Fish(int id, params (int Item, int Weight)[] fish)
        {
            data.With(
                new reward_data { Meta_id = id, Reward_type_value_list = [new() { Type = RewardType_e.rewardgroup_meta_id, Value = id }] },
                new rewardgroup_data { Meta_id = id, Make_rate = 10_000, Rewardgroup_list = [new() { Unit_meta_id = -1, Rewarditem_meta_id = id }] },
                new rewarditem_data
                {
                    Meta_id = id, Reward_items = [.. fish.Select(one => new RewardItem { Item_meta_id = one.Item, Weight_rate = one.Weight })],
                });
        }
    }

    [Fact]
    public void Who_pulls_while_the_fish_bites_has_it_and_at_any_other_moment_only_the_bait_is_gone()
    {
        using TestClient anna = Arrive("Anna");
        // Pulls have to name the spot as it stands in the zone, by its instance id, and not by its
        // row id.
        int spot = Variables(See(anna, Spot))[SyncVar.UNIT_INSTANT_ID];
        Character character = Find("Anna");
        anna.Tell(new cn_start_fishing { Type = 1 });
        Assert.True(anna.Expect<sn_fishing_spacial_rate_index>().Spacial_rate_index == 0);
        Assert.True(HasRod(character), "the others see the rod");

        (double Wait, bool Hooked)[] pulls = [(1, false), (Bites + 1, true), (Bites + 3.5, false), (10.5, false)];
        int worms = 10, fish = 0;
        foreach ((double wait, bool hooked) in pulls)
        {
            Throw(anna, wait);
            Assert.Equal(hooked, Pull(anna, spot));
            Assert.False(Pull(anna, spot), "nobody pulls twice");
            fish += hooked ? 1 : 0;
            // A worm goes with each attempt, hooked or not, while the second pull costs nothing.
            // The pairs run (9, 0), (8, 1), (7, 1), (6, 1).
            Assert.Equal((--worms, fish), (Count(character, Worm), Count(character, Roach)));
        }
        // The hook that catches by itself is used up only if the player pulls too late.
        Game.Do(() => Game.Inventory.Give(character, Hook, 2));
        long hook = character.Items.Single(item => item.MetaId == Hook).Id;
        Throw(anna, Bites + 1);
        Assert.True(Pull(anna, spot, hook));
        Throw(anna, 10.5);
        Assert.True(Pull(anna, spot, hook));
        // Two hooks less the one for the late pull leave 1. One Roach from the loop and two from
        // the pulls with a hook make 3.
        Assert.Equal((1, 3), (Count(character, Hook), Count(character, Roach)));

        // A new cast before the last one has ended catches nothing.
        anna.Ask<sa_skill_cast>(new cq_skill_cast { SkillMetaId = Cast });
        Pass(Thrown + Bites + 1);
        Assert.False(Pull(anna, spot));
        anna.Tell(new cn_stop_fishing { Type = 1 });
        Assert.False(HasRod(character));
    }

    [Fact]
    public void Nothing_bites_without_water_bait_or_room_and_the_bait_stays_on_the_hook_over_a_restart()
    {
        // Declared outside the block because it is needed after the restart, to come back as the
        // same character.
        long id;
        using (TestClient anna = Arrive("Anna"))
        {
            Character character = Find("Anna");
            id = character.Id;
            // A known item of the wrong type and an id that has no row here get the same answer.
            // Neither replaces the worm that Arrive has put on.
            Assert.Equal(ResultCode_e.FISHING_INVALID_DECOY_TYPE, Equip(anna, RealmHost.Potion));
            Assert.Equal(ResultCode_e.FISHING_INVALID_DECOY_TYPE, Equip(anna, 12345));
            int spot = Variables(See(anna, Spot))[SyncVar.UNIT_INSTANT_ID];
            anna.Tell(new cn_start_fishing { Type = 1 });
            int size = character.BagSize;
            // Makes the bag exactly full. Worn items don't take up room, so with 12 items of which
            // 2 are worn the size would be 10.
            Game.Do(() => character.BagSize = character.Items.Count - character.Equips.Count);
            Throw(anna, Bites + 1);
            Assert.False(Pull(anna, spot));
            // A full bag stops the attempt before it costs bait: the ten worms are still there.
            Assert.Equal(10, Count(character, Worm));
            Game.Do(() => character.BagSize = size);

            // Walks to 18 units from the spot, far beyond its range of 5. The message about
            // leaving has to arrive before the next cast.
            anna.Tell(new cn_zone_move_unit { Dest_x = 1, Dest_z = -8 });
            Pass(3);
            anna.Expect<sn_leave_fishing_point>();
            Throw(anna, Bites + 1);
            Assert.False(Pull(anna, spot));
            Game.Do(() => Game.Inventory.Take(character, Worm, 10));
            Assert.Equal(ResultCode_e.FISHING_NOT_FOUND_DECOY, Equip(anna, Worm));
        }
        Host.Restart();
        using TestClient again = Play("Anna", id);
        // The last worms were taken away before the restart, yet the chosen bait is kept: it is
        // stored as an item id, apart from what the bag holds.
        Assert.Equal(Worm, Find("Anna").Get<FishingState>().Bait);
        Assert.True(Game.Players.Any(player => player.Avatar?.Variables.GetValueOrDefault(SyncVar.PC_DECOY_META_ID) == Worm), "its game is told");
    }

    [Fact]
    public void Some_fish_need_a_quest()
    {
        using TestClient anna = Arrive("Anna");
        int spot = Variables(See(anna, Spot))[SyncVar.UNIT_INSTANT_ID];
        anna.Tell(new cn_start_fishing { Type = 1 });
        // The counts start at zero, so the quest still lacks its Queen. Once the list is cleared,
        // the same cast brings a Roach again.
        Game.Do(() => Find("Anna").Get<QuestLog>().Running.Add(new() { Id = Errand, Counts = [0, 0] }));
        Catch(anna, spot, Queen);
        Game.Do(() => Find("Anna").Get<QuestLog>().Running.Clear());
        Catch(anna, spot, Roach);
    }

    [Fact]
    public void Some_fish_need_an_active_spot()
    {
        using TestClient anna = Arrive("Anna");
        int spot = Variables(See(anna, Spot))[SyncVar.UNIT_INSTANT_ID];
        anna.Tell(new cn_start_fishing { Type = 1 });
        Game.Do(() => Game.Data.Find<fishing_data>(1)!.Gimmick_activate_rate = 10_000);
        // The first catch opens the spot but is itself still drawn from the ordinary pool. Only
        // the next one comes from pool 62.
        Catch(anna, spot, Roach);
        Assert.Equal(ObjectStateType_e.Open, State());
        Catch(anna, spot, Rising);
        // At least 20 seconds have passed since either catch, which is the spot's whole cooldown.
        Pass(20);
        Assert.Equal(ObjectStateType_e.Close, State());

        ObjectStateType_e State() => (ObjectStateType_e)Game.Players[0].Avatar!.Zone.Find(spot)!.Variables[SyncVar.GIMMICK_OBJECT_STATE];
    }

    /// <summary>
    /// Compares with the count before the cast, so that a test can call this several times in a
    /// row. Five seconds after the landing lies in the middle of the bite.
    /// </summary>
    void Catch(TestClient client, int spot, int fish)
    {
        int had = Count(Find("Anna"), fish);
        Throw(client, Bites + 1);
        Assert.True(Pull(client, spot));
        Assert.Equal(had + 1, Count(Find("Anna"), fish));
    }

    static int Count(Character character, int item) => (int)Inventory.CountOf(character, item);

    static ResultCode_e Equip(TestClient client, int bait) => client.Refused<sa_decoy_equip>(new cq_decoy_equip { Equip_decoy_item_meta_id = bait });

    /// <summary>
    /// Sends a pull and returns the server's verdict, which comes for failed pulls as well. A hook
    /// of 0 means none is used. The bait's id is a fixed 1 and not looked up in the bag.
    /// </summary>
    static bool Pull(TestClient client, int spot, long hook = 0)
    {
        client.Tell(new cn_skill_fishing_hooking { Target_fishing_gimmick_unit_id = spot, Hook_item_db_id = hook, Decoy_item_db_id = 1 });
        return client.Expect<sn_skill_fishing_hooking>().Hooking_success;
    }

    /// <summary>
    /// Looks at what others are shown of the avatar. A flag variable that was never set counts as
    /// 0, so it means no rod.
    /// </summary>
    bool HasRod(Character character) => (Game.PlayerOf(character)!.Avatar!.Shown.GetValueOrDefault(SyncVar.UNIT_BIT_FLAG) & 2) != 0;

    /// <summary>Waits until the last cast has ended, casts, and waits this many seconds.</summary>
    void Throw(TestClient client, double wait)
    {
        // Longer than the skill's cooldown of 1 second, without which the next cast would come too
        // early.
        Pass(1.5);
        client.Ask<sa_skill_cast>(new cq_skill_cast { SkillMetaId = Cast });
        Pass(Thrown + wait);
    }

    /// <summary>Enters the town with ten worms as bait, and goes to the water.</summary>
    TestClient Arrive(string name)
    {
        TestClient client = Play(name);
        // The worms have to be in the bag first, since bait that the player doesn't own is
        // refused. The walk then ends at (1, 7), 3 units from the spot and within its range. The
        // caller disposes the client.
        Game.Do(() => Game.Inventory.Give(Find(name), Worm, 10));
        client.Ask<sa_decoy_equip>(new cq_decoy_equip { Equip_decoy_item_meta_id = Worm });
        client.Tell(new cn_zone_move_unit { Dest_x = 1, Dest_z = 7 });
        Pass(2);
        client.Expect<sn_enter_fishing_point>();
        return client;
    }
}
