/*
 * Checks the rules for usable objects, the boss that one of them calls, and warp points, by
 * sending client messages to a running realm and reading its answers. The constructor adds the
 * objects and warp points to the host's game data, and tests that need other rows add them before
 * a player enters. Most tests then get a client and the instance ids of the units in sight from
 * Arrive, start a cast with Use, and let game time go by with Pass. Expect takes a message out of
 * what the client has received, so later checks for the same type see only newer ones. Game.Do is
 * used where a test has to read or change server state directly.
 */
using activate_meta;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_inventory;
using gimmick_meta;
using quest_meta;
using result_code;
using spawner_meta;
using spawnerList_meta;
using unit_meta;
using warppoint_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Objects that can be used: in the town a herb and a brazier within reach, a distant herb, and two warp points.</summary>
public sealed class GimmickTests : WorldHost
{
    /// <summary>
    /// The first four numbers serve both as unit row ids and as spawner ids, and Boss is also the
    /// id of its activation and its spawner list. The last two are warp point ids, a separate
    /// table.
    /// </summary>
    const int Herb = 401, FarHerb = 402, Brazier = 403, Boss = 404, Start = 1, Well = 2;

    /// <summary>
    /// xUnit creates a new instance for each test, so these rows are added anew each time.
    /// </summary>
    public GimmickTests()
    {
        GameData data = Host.Settings.Data!;
        // The brazier leads to the boss through a chain of ids: gimmick 2 names activation Boss,
        // which switches on spawner list Boss, which contains spawner Boss. A use costs three
        // potions, so a player who holds five can pay only once.
        data.With(
            new gimmick_data { Meta_id = 1, Default_state = ObjectStateType_e.Close, Casting_time = 2000, Cooltime = 10_000 },
            new gimmick_data
            {
                Meta_id = 2, Default_state = ObjectStateType_e.Close, Casting_time = 1000, Popup_type = GimmickPopupType_e.SummonBoss,
                Item_meta_condition = RealmHost.Potion, Cost_item_count = 3, Activate_meta_id = Boss,
            },
            new activate_data { Meta_id = Boss, Data = [new() { Active_type = ActiveType_e.SpawnerListOn, Meta_id = Boss }] },
            new spawnerList_data { Meta_id = Boss, Spawners = [new() { Spawner_meta_id = Boss }] });
        // Each entry is a unit's id, its gimmick row and its x position; all of them stand at z =
        // 2. The boss has gimmick 0 because it isn't a usable object.
        foreach ((int id, int gimmick, double x) in new[] { (Herb, 1, 2.0), (FarHerb, 1, -20), (Brazier, 2, 0), (Boss, 0, -9) })
        {
            unit_data row = new() { Meta_id = id, UnitType = id == Boss ? UnitType_e.Boss : UnitType_e.Gimmick, Unit_ex_meta_id = gimmick };
            (row.Abilitygroup_meta_id, row.Reward_meta_id) = (2, id == Herb ? 1 : 0);
            // The boss's spawner is the only one that doesn't take part when the zone is set up.
            // Otherwise the boss would stand there before anybody had called it.
            data.With(row, new spawner_data { Meta_id = id, Unit_meta_id = id, X = x, Z = 2, Use_zone_initialize = id != Boss });
            data.Find<spawnerList_data>(1)!.Spawners.Add(new() { Spawner_meta_id = id });
        }
        // Players arrive at about (1, 2), inside Start's circle. Well is 20 units away, so with
        // radii of 3 the circles don't overlap and nobody is at both points at once.
        data.With(
            new warppoint_data { Meta_id = Start, Zone_meta_id = RealmHost.Town, Position = new() { X = 1, Z = 2 }, Radius = 3 },
            new warppoint_data { Meta_id = Well, Zone_meta_id = RealmHost.Town, Position = new() { X = 1, Z = 22 }, Radius = 3 });
        data.Find<zone_meta.zone_data>(RealmHost.Town)!.WarpPointLists = [Start, Well];
    }

    [Fact]
    public void The_same_gimmick_counts_once_for_a_quest()
    {
        // The two spawners get the ids 411 and 412 and place the same unit row at x = 1.02 and x =
        // 1.04. Positions rounded to one decimal would coincide, while two decimals still tell the
        // benches apart.
        const int bench = 410, errand = 77;
        GameData data = Host.Settings.Data!;
        data.With(
            new gimmick_data { Meta_id = 3, Type = GimmickType_e.Find, Default_state = ObjectStateType_e.Close, Casting_time = 500, Cooltime = 1000 },
            new unit_data { Meta_id = bench, UnitType = UnitType_e.Gimmick, Unit_ex_meta_id = 3, Abilitygroup_meta_id = 2 });
        // Objects that are scattered at random may stand very close together.
        foreach (int place in new[] { 1, 2 })
        {
            data.With(new spawner_data { Meta_id = bench + place, Unit_meta_id = bench, X = 1 + (place * 0.02), Z = 1, Use_zone_initialize = true });
            data.Find<spawnerList_data>(1)!.Spawners.Add(new() { Spawner_meta_id = bench + place });
        }
        data.With(new quest_data
        {
            Meta_id = errand, Type = QuestType_e.Npc, Objective_type1 = QuestCategory_e.Active, Objective_meta_id1 = bench, Objective_count1 = 2,
            Reward_meta_id_basic = 1, Min_level = 2,
        });
        TestClient anna = Play("Anna");
        using (anna)
        {
            // Earlier versions saved uses below the quest's level as if they had counted.
            Realm.Quests.ActiveQuest record = new() { Id = errand, Began = Game.Now, Counts = [0], Touched = ["1.02 1.00", "1.04 1.00"] };
            // The record claims that both benches were touched although its count is 0. The test
            // keeps its reference and reads the count from it later, so it relies on the quest log
            // holding this very object.
            int[] benches = [];
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players[0].Avatar!;
                avatar.Character.Get<Realm.Quests.QuestLog>().Running.Add(record);
                benches = [.. avatar.Zone.Creatures.Where(thing => thing.Row.Meta_id == bench).Select(thing => thing.Id)];
            });
            // A use below the quest's level neither counts nor spoils the gimmick for later.
            foreach ((int level, int which, int count) in new[] { (1, 0, 0), (2, 0, 1), (2, 0, 1), (2, 1, 2) })
            {
                // The steps are: at level 1 the first bench leaves the count at 0; at level 2 it
                // counts, giving 1; used again it adds nothing; the second bench brings the count
                // to 2. The old touched entries therefore must not block either bench.
                Game.Do(() => Game.Players[0].Avatar!.Character.Level = level);
                Use(anna, benches[which]);
                // Two seconds cover the cast of 0.5 s and the cooldown of 1 s. With a shorter
                // wait, the repeated use could fail because of the cooldown and would prove
                // nothing about the quest.
                Pass(2);
                Assert.Equal(count, record.Counts[0]);
            }
            Assert.True(anna.Has(Id_e.sn_showmessage));
        }
    }

    [Fact]
    public void A_herb_takes_its_time_and_a_hand_near_it_and_grows_again()
    {
        using TestClient anna = Arrive("Anna", out Dictionary<int, int> things);
        Use(anna, things[FarHerb]);
        Assert.False(anna.Has(Id_e.sn_casting_gimmick_start));

        Use(anna, things[Herb]);
        Assert.Equal(2000, anna.Expect<sn_casting_gimmick_start>().Casting_time_ms);
        Pass(1);
        anna.Tell(new cn_zone_move_unit { Dest_x = 1.5, Dest_z = 2 });
        anna.Expect<sn_casting_gimmick_cancel>();

        // The time of the interrupted attempt doesn't count for the next one.
        Use(anna, things[Herb]);
        anna.Expect<sn_casting_gimmick_start>();
        // If the second spent on the interrupted attempt still counted, 1 + 1.5 s would exceed the
        // cast time of 2 s and the herb would be finished here. Only the next second brings the
        // new attempt to 2.5 s.
        Pass(1.5);
        Assert.False(anna.Has(Id_e.sn_casting_gimmick_complete));
        Pass(1);
        anna.Expect<sn_casting_gimmick_complete>();
        Assert.Equal(7, anna.Expect<sn_items_add>().Items[0].Item_count);

        Use(anna, things[Herb]);
        Assert.False(anna.Has(Id_e.sn_casting_gimmick_start));
        // The cooldown is 10 s, so the use just before this wait gets no cast and the one after it
        // does.
        Pass(10.5);
        Use(anna, things[Herb]);
        Assert.True(anna.Has(Id_e.sn_casting_gimmick_start));
    }

    [Fact]
    public void Everybody_hears_of_a_called_boss_and_can_go_there_and_back()
    {
        using TestClient anna = Arrive("Anna", out Dictionary<int, int> things), bert = Arrive("Bert", out _);
        bert.Tell(new cn_zone_move_unit { Dest_x = 1, Dest_z = -10 });
        Assert.Equal(ResultCode_e.TARGET_CANNOT_FOUND, bert.Refused<sa_warp_summon_boss_pos>(new cq_warp_summon_boss_pos()));
        Use(anna, things[Brazier]);
        Pass(4);
        anna.Expect<sn_casting_gimmick_start>();
        // Five potions less the price of three leave two.
        Assert.Equal(2, anna.Expect<sn_items_update>().Items[0].Item_count);
        Assert.Equal(Boss, bert.Expect<sn_summon_boss_alarm>().Unit_meta_id);
        int boss = Variables(See(bert, Boss))[SyncVar.UNIT_INSTANT_ID];

        // Bert arrives beside Anna, who still stands where she has called the boss.
        bert.Ask<sa_warp_summon_boss_pos>(new cq_warp_summon_boss_pos());
        trigger_meta.WarpArea there = bert.Expect<sn_event_warp>().WarpArea;
        // The lower limit makes sure that Bert isn't put on the very spot where Anna stands, the
        // upper one that he is still close to her.
        Assert.InRange(new Realm.World.Position(there.X, 0, there.Z).DistanceTo(new(1, 0, 2)), 0.9, 2);
        bert.Tell(new cq_warp_summon_boss_pos_return());
        Assert.Equal(-10, bert.Expect<sn_event_warp>().WarpArea.Z, 0.1);

        // The boss's death ends the invitation to the fight. Anna has too few items left to summon another boss.
        for (int i = 0; i < 10; i++)
            Strike(anna, RealmHost.Blow, boss);
        Pass(1);
        Assert.Equal(0, bert.Expect<sn_summon_boss_alarm>().Unit_meta_id);
        Use(anna, things[Brazier]);
        Assert.False(anna.Has(Id_e.sn_casting_gimmick_start));
    }

    /// <summary>Nobody fights the boss while its summoner is on the way back after a death.</summary>
    [Fact]
    public void A_called_boss_leaves_only_when_it_has_recovered()
    {
        // This has to be set before the boss is called, so that it appears with this recovery.
        Host.Settings.Data!.Find<unit_data>(Boss)!.Hp_recovery = 2;
        using TestClient anna = Arrive("Anna", out Dictionary<int, int> things);
        Use(anna, things[Brazier]);
        Pass(295);
        Assert.Equal(Boss, anna.Expect<sn_summon_boss_alarm>().Unit_meta_id);
        // The boss is wounded 295 s after the call. No new alarm may come by 310 s, while it is
        // still recovering, but by 385 s the alarm with id 0 must have announced its departure.
        Game.Do(() => Game.Players[0].Avatar!.Zone.BossSummon.Boss!.Hp = 1);
        Pass(15);
        Assert.False(anna.Has(Id_e.sn_summon_boss_alarm));
        Pass(75);
        Assert.Equal(0, anna.Expect<sn_summon_boss_alarm>().Unit_meta_id);
    }

    [Fact]
    public void A_call_that_the_realm_loses_is_paid_back()
    {
        // There is no using declaration here, because such a variable can't be assigned again, and
        // the test replaces the client when Anna returns. It therefore disposes each client
        // itself.
        TestClient anna = Arrive("Anna", out Dictionary<int, int> things);
        long id = Find("Anna").Id;
        Use(anna, things[Brazier]);
        Pass(4);
        // The items that were paid for the summoning aren't returned to a player who can go back to the boss.
        anna.Dispose();
        anna = anna.Return(Host.Realm);
        EnterZone(anna, id);
        Assert.Equal(2, Inventory.CountOf(Find("Anna"), RealmHost.Potion));
        // The end of a dungeon doesn't affect this payment, either, since a dungeon has a payment of its own.
        Game.Do(() => Realm.Runs.RunRegistry.ClearPayment(Game.Accounts.FindCharacter("Anna")!));
        anna.Dispose();
        // The restart loses the boss but not the saved payment, so on her next entry the three
        // potions are added to the two that are left.
        Host.Restart();
        using TestClient again = new(Host.Realm);
        again.Login("Anna");
        EnterZone(again, id);
        Assert.Equal(5, Inventory.CountOf(Find("Anna"), RealmHost.Potion));
    }

    [Fact]
    public void Whoever_has_fallen_by_the_boss_can_go_back_once_he_stands()
    {
        using TestClient anna = Arrive("Anna", out Dictionary<int, int> things), bert = Arrive("Bert", out _);
        bert.Tell(new cn_zone_move_unit { Dest_x = 1, Dest_z = -10 });
        Use(anna, things[Brazier]);
        Pass(4);
        bert.Ask<sa_warp_summon_boss_pos>(new cq_warp_summon_boss_pos());
        Assert.Equal(2, bert.Expect<sn_event_warp>().WarpArea.Z, 1.0);
        Game.Do(() => AvatarOf("Bert").Hp = 0);
        bert.Tell(new cq_warp_summon_boss_pos_return());
        Assert.False(bert.Has(Id_e.sn_event_warp));
        // A dead player can't travel by warp point, and gets a message.
        bert.Tell(new cq_move_warppoint { Warppoint_meta_id = Well });
        Assert.NotEqual(0, bert.Expect<sn_showmessage>().Msg_meta_id);
        Assert.False(bert.Has(Id_e.sn_event_warp));
        bert.Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Point });
        // The revival sends a warp of its own. It has to be taken out first, or the next check
        // would read it instead of the way back to z = -10.
        bert.Expect<sn_event_warp>();
        bert.Tell(new cq_warp_summon_boss_pos_return());
        Assert.Equal(-10, bert.Expect<sn_event_warp>().WarpArea.Z, 0.1);
    }

    [Fact]
    public void Whoever_stayed_after_an_earlier_fight_isnt_taken_for_a_visitor_of_the_boss()
    {
        using TestClient anna = Arrive("Anna", out Dictionary<int, int> things);
        // She is marked as somebody who was brought to a fight, though no boss has been called and
        // she doesn't change her place.
        Game.Do(() => AvatarOf("Anna").TeleportToFight(AvatarOf("Anna").Position));
        Pass(1);
        anna.Tell(new cn_zone_move_unit { Dest_x = 1.5, Dest_z = 2 });
        Pass(1);
        Use(anna, things[Brazier]);
        Pass(4);
        Assert.Equal(Boss, anna.Expect<sn_summon_boss_alarm>().Unit_meta_id);
        // Anna has never asked to be taken to the boss, so an answer of this type would mean that
        // the server had treated her as a visitor.
        Assert.False(anna.Has(Id_e.sa_warp_summon_boss_pos));
    }

    [Fact]
    public void A_warp_point_is_offered_once_to_who_stays_at_it_and_only_then_kept()
    {
        using TestClient anna = Arrive("Anna", out _);
        Assert.Equal(ResultCode_e.INVALID_PARAMETER, anna.Refused<sa_save_warppoint>(new cq_save_warppoint { Save_warppoint = Well }));
        anna.Tell(new cn_zone_move_unit { Dest_x = 1, Dest_z = 22 });
        Pass(6);
        // The server offers the warp point only to a player who stays there.
        anna.Tell(new cn_zone_move_unit { Dest_x = 1.5, Dest_z = 22 });
        // The short step stays within the radius of 3 but interrupts her stay. One second after it
        // there is no offer yet, five seconds after it there is.
        Pass(1);
        Assert.False(anna.Has(Id_e.sn_save_warppoint));
        Pass(4);
        sn_save_warppoint offer = anna.Expect<sn_save_warppoint>();
        Assert.Equal((Start, Well), (offer.Curr_save_warppoint, offer.Next_save_warppoint));
        Assert.False(anna.Has(Id_e.sn_save_warppoint));
        Assert.Equal(Well, anna.Ask<sa_save_warppoint>(new cq_save_warppoint { Save_warppoint = Well }).Save_warppoint);
    }

    [Fact]
    public void A_declined_warp_point_is_offered_again_only_after_a_fall_there_and_each_zone_keeps_the_chosen_one()
    {
        const int mill = 3;
        GameData data = Host.Settings.Data!;
        data.With(new warppoint_data { Meta_id = mill, Zone_meta_id = RealmHost.Field, Position = new() { X = 1, Z = -20 }, Radius = 3 });
        data.Find<zone_meta.zone_data>(RealmHost.Field)!.WarpPointLists = [Start, mill];
        using TestClient anna = Arrive("Anna", out _);
        Assert.True(IsOffered(Well));
        Assert.True(IsOffered(mill));
        anna.Ask<sa_save_warppoint>(new cq_save_warppoint { Save_warppoint = mill });
        Assert.False(IsOffered(Well));
        // She dies at Well, where the previous call has left her, and this makes the declined
        // point available again. Where she is revived doesn't matter yet.
        Fall();
        Assert.True(IsOffered(Well));
        anna.Ask<sa_save_warppoint>(new cq_save_warppoint { Save_warppoint = Well });
        // The town now revives her at Well, z = 22. After the journey to the field it is the mill,
        // z = -20, which shows that saving Well didn't replace the field's choice. The mill isn't
        // offered again, since it is already kept there.
        Assert.Equal(22, Fall(), 2.0);
        Assert.False(IsOffered(mill));
        Assert.Equal(-20, Fall(), 2.0);

        // Travels there, into another zone if necessary, and stays for a while.
        bool IsOffered(int point)
        {
            anna.Tell(new cq_move_warppoint { Warppoint_meta_id = point });
            if (anna.Has(Id_e.sn_event_zone_change))
            {
                // While the zone is loading, the character can't leave it again: the client would show what it has received about both zones.
                anna.Forget();
                anna.Ask<sa_zone_enter>(new cq_zone_enter());
                anna.Tell(new cq_move_warppoint { Warppoint_meta_id = Start });
                Assert.False(anna.Has(Id_e.sn_event_zone_change));
                EnterZone(anna, 0);
            }
            Pass(5);
            bool offered = anna.Has(Id_e.sn_save_warppoint);
            // Offers and warps left over from this visit would otherwise be taken for results of
            // the next call.
            anna.Forget();
            return offered;
        }

        // Returns where she is revived.
        double Fall()
        {
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = Game.Players[0].Avatar!;
                Realm.World.HitResolver.Damage(avatar, avatar, 1_000_000);
            });
            anna.Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Point });
            return anna.Expect<sn_event_warp>().WarpArea.Z;
        }
    }

    [Fact]
    public void Many_small_leaps_are_no_faster_than_a_great_one()
    {
        using TestClient anna = Arrive("Anna", out _);
        // Both stops are 8 units apart and no time passes between them. The first, from z = 2 to
        // -6, is accepted; the second would make 16 units at once, so the server puts her back at
        // -6.
        anna.Tell(new cn_zone_stop_unit { StopPosition_x = 1, StopPosition_z = -6 });
        Assert.False(anna.Has(Id_e.sn_event_warp));
        anna.Tell(new cn_zone_stop_unit { StopPosition_x = 1, StopPosition_z = -14 });
        Assert.Equal(-6, anna.Expect<sn_event_warp>().WarpArea.Z);
    }

    /// <summary>
    /// Only sends the request. Whether the cast began has to be read from the messages that follow,
    /// because a refused use simply brings no start message.
    /// </summary>
    static void Use(TestClient client, int gimmick) => client.Tell(new cn_casting_gimmick_start { Gimmick_instant_id = gimmick });

    /// <param name="things">The instance ids of the units in sight, by their row's id.</param>
    TestClient Arrive(string name, out Dictionary<int, int> things)
    {
        TestClient client = Play(name);
        // Every arrival brings an alarm with id 0 while no boss is there. It is taken out here so
        // that the tests' next alarm is about a boss that was called or has gone.
        Assert.Equal(0, client.Expect<sn_summon_boss_alarm>().Unit_meta_id);
        Pass(0.5);
        // ToDictionary throws if two units in sight share a row, so this helper can't be used with
        // the two benches, whose test calls Play instead. The called boss isn't included, since it
        // appears later.
        things = client.Expect<sn_zone_fade_in>().Fade_in_units.Select(Variables)
            .ToDictionary(unit => unit[SyncVar.UNIT_META_ID], unit => unit[SyncVar.UNIT_INSTANT_ID]);
        return client;
    }
}
