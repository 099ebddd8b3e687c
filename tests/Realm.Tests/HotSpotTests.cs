/*
 * Tests hot springs in a world with two circles around one centre: a wide one for the hot spring
 * and a small one inside it for the pool. The tests place avatars with Warp, let seconds go by
 * with Pass, and then check the messages that the clients got. The seconds are chosen around the
 * limits set in World, so a change to a limit there can break the tests.
 */
using activate_meta;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_buff;
using ardo_msg_inventory;
using buff_meta;
using hotspot_meta;
using item_meta;
using result_code;
using trigger_meta;
using Xunit;
using ActiveType_e = activate_meta.ActiveType_e;

namespace Ardo.Tests;

/// <summary>Hot springs: the buff grows in steps during the stay, and bath salt gives a buff to everybody in the water.</summary>
public sealed class HotSpotTests() : WorldHost(World())
{
    /// <summary>
    /// Bath is at once the id of a trigger, an activate row and a hot spot. Blessing is the hot
    /// spring's buff, Mint the one that Salt carries in its Extra_value.
    /// </summary>
    const int Bath = 3, Pool = 4, Blessing = 9031, Mint = 9041, Salt = 40001;

    /// <summary>
    /// The steps are due 10 and 25 seconds after the stay begins. At 8 seconds there is no buff
    /// yet, and at 28 both have come, which they could not if the 25 began after the first step.
    /// </summary>
    [Fact]
    public void Each_step_comes_once_and_goes_along_when_one_leaves()
    {
        using TestClient anna = Play("Anna");
        Pass(2);
        Assert.Equal(Bath, anna.Expect<sn_enter_hotspot>().Hotspot_meta_id);
        Pass(6);
        Assert.False(anna.Has(Id_e.sn_buff_attach));
        Pass(20);
        Assert.Equal([1, 2], new[] { Next(), Next() });
        Assert.False(anna.Has(Id_e.sn_buff_attach));

        Game.Do(() => Game.Players.Single().Avatar!.Warp(new(40, 0, 40)));
        Pass(2);
        anna.Expect<sn_leave_hotspot>();
        Assert.False(anna.Has(Id_e.sn_buff_detach));

        int Next() => anna.Expect<sn_buff_attach>().Info2.Buff_level;
    }

    /// <summary>
    /// Blessing has the Pause_type Hotspot, so the 900 seconds of its level 2 may only run down
    /// after the warp. Time in the water, before or after the reconnect, must not use them up.
    /// </summary>
    [Fact]
    public void Hot_spot_buff_runs_out_only_outside()
    {
        // A stay that is longer than the buff's duration, with a reconnect in between, and then 15 minutes outside.
        TestClient anna = Play("Anna");
        Pass(30);
        for (int minutes = 0; minutes < 20; minutes++)
            Pass(60);
        Close(anna);
        using TestClient again = Play("Anna", Find("Anna").Id);
        Assert.InRange(again.Expect<sn_buff_attach>().Info2.Duration_time, 890_000, 900_000);
        Pass(2);
        Pass(600);
        Game.Do(() => Game.Players.Single().Avatar!.Warp(new(40, 0, 40)));
        // 880 seconds are just under the 900 that are left; the next 30 make it 910, so the buff
        // ends in between.
        Pass(880);
        Assert.False(again.Has(Id_e.sn_buff_detach));
        Pass(30);
        Assert.Equal(Blessing, again.Expect<sn_buff_detach>().BuffMetaId);
    }

    [Fact]
    public void Buff_grows_anew_after_a_death_in_the_hot_spot()
    {
        using TestClient anna = Play("Anna");
        Pass(30);
        Game.Do(() => AvatarOf("Anna").Hp = 0);
        Pass(2);
        Assert.Equal(Blessing, anna.Expect<sn_buff_detach>().BuffMetaId);
        // The attach messages of the first stay were not read. Without this, the one for level 1
        // could satisfy the last check.
        anna.Forget();
        Game.Do(() => Realm.World.Revival.ReviveAt(AvatarOf("Anna"), null));
        // 15 seconds lie between the steps at 10 and 25, so level 1 shows that the stay counts
        // from zero again.
        Pass(15);
        Assert.Equal(1, anna.Expect<sn_buff_attach>().Info2.Buff_level);
    }

    [Fact]
    public void Bath_item_buffs_everybody_in_the_pool()
    {
        using TestClient anna = Play("Anna");
        using TestClient berta = Play("Berta");
        long salt = 0;
        Game.Do(() =>
        {
            // Two are given, so that the second pour is refused because of the first and not for
            // want of salt.
            Game.Inventory.Give(Game.Accounts.FindCharacter("Anna")!, Salt, 2);
            salt = Game.Accounts.FindCharacter("Anna")!.Items.First(item => item.MetaId == Salt).Id;
            Stand("Berta", 40);
            // Stand takes the distance from the common centre: 2.5 is inside the hot spring
            // (radius 4) but outside the pool (radius 1.5), so the first pour is refused.
            Stand("Anna", 2.5);
        });
        Pass(2);
        Assert.Equal(Pool, anna.Expect<sn_spa_update>().Trigger_meta_id);
        Assert.Equal([(Pool, 0, 0L)], List(anna));

        cq_item_use pour = new() { Itemdbid = salt };
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_use>(pour));
        Game.Do(() => Stand("Anna", 0));
        Pass(2);
        Assert.Equal(Pool, anna.Expect<sn_enter_spa>().Trigger_meta_id);
        MalformedRequests.TellAll(anna, new cq_spa_list());
        anna.Ask<sa_item_use>(pour);
        Assert.Equal(Mint, anna.Expect<sn_spa_update>().Buff_meta_id);
        // No second bath salt can be added while the first one lasts.
        Assert.Equal(ResultCode_e.ITEM_USE, anna.Refused<sa_item_use>(pour));

        Game.Do(() => Stand("Berta", 0));
        // 8 seconds are more than the bath's stay time of 5. For Berta, who comes from outside,
        // they are less than the 10 of the first Blessing step, so her first buff is Mint.
        Pass(8);
        foreach (TestClient bather in new[] { anna, berta })
            Assert.Equal(Mint, bather.Expect<sn_buff_attach>().Info2.Buff_meta_id);
        // 1.3 is inside the pool but near its edge, which brings a warning. At 2.5 she is out of
        // the pool yet still in the hot spring.
        Game.Do(() => Stand("Anna", 1.3));
        Pass(2);
        anna.Expect<sn_spa_leave_warning>();
        Game.Do(() => Stand("Anna", 2.5));
        Pass(2);
        anna.Expect<sn_leave_spa>();
        Assert.False(anna.Has(Id_e.sn_buff_detach) || anna.Has(Id_e.sn_leave_hotspot));

        // The poured item lasts 60 seconds, and 8 + 2 + 2 + 60 = 72 have gone by since, so the
        // pool is empty again.
        Pass(60);
        Assert.Equal([(Pool, 0, 0L)], List(anna));

        void Stand(string who, double way) => AvatarOf(who).Warp(new(1 + way, 0, 2));
        static (int, int, long)[] List(TestClient client) =>
            [.. client.Ask<sa_spa_list>(new cq_spa_list()).Spa_lists.Select(pool => (pool.Trigger_meta_id, pool.Buff_meta_id, pool.End_time))];
    }

    /// <summary>A bath item that was added while the clock was a year ahead.</summary>
    [Fact]
    public void Bath_item_ends_also_after_a_wrong_clock()
    {
        DateTime today = Game.Now;
        Host.Restart(() => Clock.Is(today.AddYears(1)));
        using (Play("Anna", out _))
        {
            Game.Do(() =>
            {
                AvatarOf("Anna").Warp(new(1, 0, 2));
                Game.Get<Realm.World.HotSpots>().Pour(AvatarOf("Anna"), Mint);
            });
        }
        Host.Restart(() => Clock.Is(today.AddDays(1)));
        using TestClient anna = Play("Anna", Find("Anna").Id);
        Assert.Equal(Mint, anna.Ask<sa_spa_list>(new cq_spa_list()).Spa_lists.Single().Buff_meta_id);
        // The item survives the restart, but works for no longer than its 60 seconds, although it
        // was poured under a clock far ahead.
        Pass(61);
        Assert.Equal(0, anna.Ask<sa_spa_list>(new cq_spa_list()).Spa_lists.Single().Buff_meta_id);
        // The bath item isn't there again with each start until its wrong date has passed.
        Host.Restart(() => Clock.Advance(TimeSpan.FromHours(1)));
        using TestClient again = Play("Anna", Find("Anna").Id);
        Pass(2);
        Assert.Equal(0, again.Ask<sa_spa_list>(new cq_spa_list()).Spa_lists.Single().Buff_meta_id);
    }

    /// <summary>
    /// Has to be static, because its result goes to the base constructor, where instance members
    /// can't be used.
    /// </summary>
    static Realm.Rules.GameData World()
    {
        Realm.Rules.GameData data = new(RealmHost.World()) 
        {
            Config = new()
            {
                hotspot = new() { list = [new() { stay_time_sec = 10 }, new() { stay_time_sec = 25 }] },
                bath = new() { list = [new() { stay_time_sec = 5 }], bathitem_duration = 60_000 },
            },
        };
        data.With(
            new trigger_data { Meta_id = Bath, Zone_meta_id = RealmHost.Town, X = 1, Z = 2, Radius = 4, Active_in = Bath },
            new trigger_data { Meta_id = Pool, Zone_meta_id = RealmHost.Town, X = 1, Z = 2, Radius = 1.5, Active_in = Pool },
            new activate_data { Meta_id = Bath, Data = [new() { Active_type = ActiveType_e.Hotspot, Meta_id = Bath }] },
            new activate_data { Meta_id = Pool, Data = [new() { Active_type = ActiveType_e.Bath }] },
            new item_data { Meta_id = Salt, Item_type = ItemType_e.UseBath, Extra_type = Extra_Type_e.Bath_item, Extra_value = Mint, StackCount = 9 });
        // One list serves all seven days, so the tests don't depend on the weekday that the clock
        // shows.
        List<hotspot_skill> each = [new() { Job_type = JobType_e.Warrior, Buff_meta_id = Blessing }];
        data.With(
            new hotspot_data
            {
                Meta_id = Bath, Type = hotspot_type_e.spa,
                Skill_mon = each, Skill_tue = each, Skill_wed = each, Skill_thu = each, Skill_fri = each, Skill_sat = each,
                Skill_sun = each,
            },
            new buff_data
            {
                Meta_id = Blessing, Pause_type = PauseType_e.Hotspot,
                Level_data_list =
                [
                    new() { Level = 1, Duration_time = 600000, Condition_value = 8 },
                    new() { Level = 2, Duration_time = 900000, Condition_value = 12 },
                ],
            },
            new buff_data { Meta_id = Mint, Level_data_list = [new() { Level = 1, Duration_time = 600000, Condition_value = 8 }] });
        return data;
    }
}
