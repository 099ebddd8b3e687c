/*
 * Runs the racing mini-game inside a realm with real game data and drives it as clients do. A test
 * logs a character in with Play, opens a race with Open, takes the client into the zone and then
 * lets time pass until the race reaches the step it wants to check. Requests go through the
 * client, while shortcuts such as handing out an item or moving a rider change the realm inside
 * Game.Do. Ride puts these steps together for one complete race and leaves the zone at the end, so
 * that the same character can ride again.
 */
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using Ardo.Schema;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_dungeon;
using ardo_msg_minigame;
using minigame_meta;
using result_code;
using Xunit;
using zone_meta;

namespace Ardo.Tests;

/// <summary>The racing game with the real game data: a player among bots.</summary>
public sealed class RaceTests() : WorldHost(new RealmHost(settings => settings with { Data = null, ContentFolder = Content() }))
{
    // Harbour selects both the zone that Open opens and the trigger rows that Ride looks for, so
    // the two can't drift apart. Goal is the trigger that counts as the finish once a lap is
    // complete.
    const int Harbour = 21808001, Goal = 80800, Warrior = 101;

    // Climbs from the folder of the test binaries to the first parent that holds build/content.
    // The content has to be there before the tests start: if no parent has it, folder is null at
    // the root and the constructor fails.
    static string Content()
    {
        DirectoryInfo? folder = new(AppContext.BaseDirectory);
        while (folder is not null && !Directory.Exists(Path.Combine(folder.FullName, "build", "content")))
            folder = folder.Parent;
        return Path.Combine(folder!.FullName, "build", "content");
    }

    [Fact]
    public void A_newcomer_is_not_among_the_first_and_somebody_with_practice_is()
    {
        using TestClient anna = Play("Annabel");
        // Both series are ridden by the same character, one race after the other, so only the way
        // of riding differs between them.
        int[] first = Ranks(practised: false), later = Ranks(practised: true);
        // A lower rank is better. The whole lists go into the message because an average alone
        // doesn't show whether one bad race spoiled the result.
        Assert.True(first.Average() > 4 && later.Average() < 4, $"{string.Join(' ', first)}, with practice {string.Join(' ', later)}");

        // If the average rank is too close to 4 for a clear result, seven more races are ridden.
        int[] Ranks(bool practised)
        {
            List<int> ranks = [];
            // Seven rides give an average such as 4.5, which is only 0.5 away from 4, so seven
            // more follow. At 4.75 or above, or 3.25 or below, the loop ends. After four rounds,
            // 28 rides, it ends in any case.
            do ranks.AddRange(Enumerable.Range(0, 7).Select(_ => Ride(anna, "Annabel", practised)));
            while (ranks.Count < 28 && Math.Abs(ranks.Average() - 4) < 0.75);
            // The order matters only for reading the message, the average is the same without it.
            return [.. ranks.Order()];
        }
    }

    [Fact]
    public void Nobody_is_in_who_has_not_been_round_or_was_faster_than_his_mount()
    {
        using TestClient anna = Play("Annabel");
        Race race = Open("Annabel");
        EnterZone(anna, 0);
        Pass(8);
        Avatar avatar = AvatarOf("Annabel");
        // The finish is also the start, so being there isn't enough: a lap has to be completed.
        Assert.Equal(ResultCode_e.MINIGAME_RACING_NOT_WITHIN,
            anna.Refused<sa_minigame_racing_enter_trigger>(new cq_minigame_racing_enter_trigger { Trigger_meta_id = Goal }));
        Assert.Equal(ResultCode_e.MINIGAME_RACING_NOT_WITHIN, anna.Refused<sa_minigame_racing_use_boost>(new cq_minigame_racing_use_boost()));
        Assert.Equal(ResultCode_e.MINIGAME_RACING_NOT_WITHIN, anna.Refused<sa_minigame_racing_use_item>(new cq_minigame_racing_use_item()));
        foreach (Id_e id in (Id_e[])[Id_e.cq_minigame_racing_enter_trigger, Id_e.cq_minigame_racing_use_item])
            MalformedRequests.TellAll(anna, MalformedRequests.Filled(Messages.Find(id)!));
        // The client claims to be faster than the vehicle can be. The server must count only the distance that is possible.
        double way = 20;
        // Claims 4 units every 0.2 seconds, which is 20 a second. The first position sent is at 24
        // and the last at 20 + 50 * 4 = 220, after 10 seconds.
        for (int i = 0; i < 50; i++)
        {
            way += 4;
            (double x, double y, double z) = race.Track.At(way);
            anna.Tell(new cn_zone_stop_unit { StopPosition_x = x, StopPosition_y = y, StopPosition_z = z });
            Pass(0.2);
        }
        // The bound allows 12 seconds at the avatar's speed for the 10 that were ridden, and 30
        // units on top. It can tell the claimed 220 from an honest distance only while the speed
        // is below (220 - 30) / 12, about 15.8. Whoever changes the loop has to adapt these
        // numbers.
        Assert.InRange(race.RacerOf(avatar)!.Distance, 0, 30 + (avatar.Speed * 12));
    }

    [Fact]
    public void A_slow_mount_is_as_fast_as_the_others_in_a_race()
    {
        const int Tortoise = 30000117;
        using TestClient anna = Play("Annabel");
        Game.Do(() => Game.Inventory.Give(Find("Annabel"), Tortoise, 1));
        Race race = Open("Annabel");
        EnterZone(anna, 0);
        Avatar own = AvatarOf("Annabel");
        // The player's own speed is the upper limit for all entrants, so a single faster bot fails
        // the test.
        Assert.All(race.Entrants, other => Assert.InRange(other.Avatar!.Speed, 1, own.Speed));
    }

    /// <summary>The schedule has to cover two days, so that it contains all of tomorrow in every time zone.</summary>
    [Fact]
    public void Whoever_looks_at_the_schedule_sees_all_of_today_and_tomorrow()
    {
        using TestClient anna = Play("Annabel");
        Pass(1);
        sa_dungeon_select_info answer = anna.Ask<sa_dungeon_select_info>(new cq_dungeon_select_info { Type = AreaType_e.Dungeon });
        // Entries that are open for a day or longer are left out, since they have no separate
        // opening times to count. What remains is grouped by zone.
        active_info[][] kinds = [.. answer.Minigame_info.Concat(answer.Dungeon_info.Active_list)
            .Where(info => info.Close_time - info.Open_time < TimeSpan.TicksPerDay).GroupBy(info => info.Zone_ex_meta_id).Select(kind => kind.ToArray())];
        Assert.Equal(9, kinds.Length);
        // Over two days, 48 openings are 24 a day. DistinctBy counts an opening once, even if it
        // occurs in both lists of the answer.
        Assert.All(kinds, kind => Assert.Equal(48, kind.DistinctBy(info => info.Open_time).Count()));
    }

    [Fact]
    public void Each_place_is_paid_once_also_to_whoever_has_lost_the_line()
    {
        // There is no using here because the client is disposed in the middle of the test.
        TestClient anna = Play("Annabel");
        Race race = Open("Annabel");
        EnterZone(anna, 0);
        // Annabel disconnects during the last countdown, so that the race ends before her place would be given up.
        while (race.Entrants.All(miniGamePlayer => miniGamePlayer.Points == 0))
            Pass(1);
        anna.Dispose();
        // The steps of a race are ordered, so comparing with < also ends the wait if the race has
        // gone past the wanted step between two looks.
        while (race.Step < Event_Zone_Step_e.Ended)
            Pass(5);
        // Rank 9 means that Annabel hasn't reached the finish. The reward for taking part comes by mail.
        Assert.Equal(9, race.Entrants.Single(miniGamePlayer => miniGamePlayer.Bot is null).Rank);
        // Both Single calls are part of the check: a second letter of this form or a second reward
        // in it would mean that the place was paid twice.
        Assert.Equal(5, Assert.Single(Find("Annabel").Get<Realm.Social.Inbox>().Letters, letter => letter.FormId == 29).Rewards.Single().Value);
    }

    /// <summary>The client can't know who has finished, so the server tells all players.</summary>
    [Fact]
    public void Before_the_last_call_everybody_learns_who_is_in()
    {
        using TestClient anna = Play("Annabel");
        Race race = Open("Annabel");
        EnterZone(anna, 0);
        while (race.Entrants.All(miniGamePlayer => miniGamePlayer.Points == 0))
            Pass(1);
        // Assert.Single demands that exactly one rider has points in this message, so it has to be
        // the one sent for the first finisher. Points are compared by their minimum below: the
        // fewer, the better.
        minigame_player_rank_info first = Assert.Single(anna.Expect<sn_minigame_rank_infos>().Rank_infos!, info => info.Point > 0);
        Assert.Equal(1, first.Rank);
        // Another rider may have finished meanwhile.
        Assert.Equal(race.Entrants.Where(miniGamePlayer => miniGamePlayer.Points > 0).Min(miniGamePlayer => miniGamePlayer.Points),
            race.Entrants.Single(miniGamePlayer => miniGamePlayer.UnitId == first.Unit_id).Points);
        int left = anna.Expect<sn_minigame_racing_count_down>().Countdown;
        anna.Dispose();
        Pass(5);
        using TestClient back = new(Host.Realm);
        back.Login("Annabel");
        EnterZone(back, Find("Annabel").Id);
        // The countdown is in milliseconds, and 5 seconds have passed without a client. If 30000
        // were left before, at most 25000 may be left now. A countdown that began anew for the
        // returning player would exceed the limit, and the lower bound of 1 demands that it still
        // runs.
        Assert.InRange(back.Expect<sn_minigame_racing_count_down>().Countdown, 1, left - 5000);
        // The start message has to come before the countdown. Otherwise it would replace the countdown on the screen.
        Assert.True(back.Has(Id_e.sn_minigame_state));
    }

    [Fact]
    public void Whoever_is_in_does_not_wait_for_somebody_who_has_given_up()
    {
        using TestClient anna = Play("Annabel"), bert = Play("Bertram");
        // Both names go into one call, so that the two players ride in the same race.
        Race race = Open("Annabel", "Bertram");
        EnterZone(anna, 0);
        EnterZone(bert, 0);
        while (race.Step < Event_Zone_Step_e.Started)
            Pass(0.5);
        Game.Do(() =>
        {
            // A rider at the finish counts only after a full lap. Therefore the distance is set to
            // the length of the track, as a side effect of the argument to At, before Reach is
            // called. Position and distance change together in one Game.Do.
            Racer first = race.RacerOf(AvatarOf("Annabel"))!;
            (double x, double y, double z) = race.Track.At(first.Distance = race.Track.Length);
            first.Entrant.Avatar!.Position = new(x, y, z);
            Assert.True(race.Reach(first.Entrant.Avatar, Goal)!.Finish);
        });
        Pass(5);
        // Annabel has finished but Bertram is still riding, so the race has to go on. Between this
        // check and the next one only Bertram's leaving changes the situation, which makes it the
        // cause of the end.
        Assert.Equal(Event_Zone_Step_e.Started, race.Step);
        Game.Do(() => race.Leave(Find("Bertram")));
        Pass(5);
        Assert.Equal(Event_Zone_Step_e.Ended, race.Step);
    }

    [Fact]
    public void Whoever_starts_his_game_anew_learns_what_he_holds_and_how_far_he_is()
    {
        TestClient anna = Play("Annabel");
        Race race = Open("Annabel");
        EnterZone(anna, 0);
        while (race.Step < Event_Zone_Step_e.Started)
            Pass(0.5);
        // The racer object is kept across the reconnects. Its unit id is compared with the one
        // noted before, which shows that the player returns as the same entrant.
        Racer own = race.RacerOf(AvatarOf("Annabel"))!;
        int item = Game.Data.Find<racing_meta.racing_data>(race.Row.Racing_item_info_meta_id)!.Items![0].Item_meta_id, unit = own.Entrant.UnitId;
        // The item is put directly into the racer's hands, so the test doesn't depend on what a
        // trigger on the track would give.
        Game.Do(() => own.Item = item);
        anna.Dispose();
        anna = new(Host.Realm);
        anna.Login("Annabel");
        // After a new Login the id of the character is passed, whereas after Open and Return it is
        // 0.
        EnterZone(anna, Find("Annabel").Id);
        sn_minigame_member_infos all = anna.Expect<sn_minigame_member_infos>();
        // On entering, the server sends the answer to a trigger request without having been asked,
        // because that message carries the item the player holds.
        Assert.Equal((item, unit, 8), (anna.Expect<sa_minigame_racing_enter_trigger>().Item_meta_id, own.Entrant.UnitId, all.Member_infos!.Count));
        // The player uses the item, but the connection breaks before the answer. A client that still showed the item could pick up no other.
        anna.Tell(new cq_minigame_racing_use_item());
        anna = Again(anna);
        EnterZone(anna, 0);
        Assert.Equal(0, anna.Expect<sa_minigame_racing_enter_trigger>().Item_meta_id);
        anna.Dispose();

        // After a reconnect the client has to find the player's place on the track, although the lap ends where it begins.
        (double startX, double startY, double startZ) = race.Track.At(9);
        // Position 9 lies close to the finish as well. Even after 35 seconds the player has to be
        // found at 9, within 3 units, and not at the end of the lap.
        Assert.Equal(9, race.Track.Find(TimeSpan.FromSeconds(35), startX, startY, startZ), 3.0);
        // Tries the rest of the lap for a rider who covers 8 units a second. The position at 15,
        // for example, is looked up with a time of 15 / 8 = 1.875 seconds.
        for (double way = 1; way < race.Track.Length; way += 7)
        {
            (double x, double y, double z) = race.Track.At(way);
            Assert.Equal(way, race.Track.Find(TimeSpan.FromSeconds(way / 8), x, y, z), 3.0);
        }
    }

    [Fact]
    public void Flour_slows_the_neighbours_down()
    {
        const int Flour = 30000874;
        using TestClient anna = Play("Annabel");
        Race race = Open("Annabel");
        EnterZone(anna, 0);
        while (race.Step < Event_Zone_Step_e.Started)
            Pass(0.5);
        Pass(3);
        // The speeds of the bots are noted just before the flour is thrown, so each rider is later
        // compared with his own earlier speed.
        Racer own = race.RacerOf(AvatarOf("Annabel"))!;
        (Avatar Rider, double Speed)[] neighbours = [.. race.Entrants.Where(miniGamePlayer => miniGamePlayer.Bot is not null)
            .Select(miniGamePlayer => (miniGamePlayer.Avatar!, miniGamePlayer.Avatar!.Speed))];
        Game.Do(() =>
        {
            own.Item = Flour;
            Assert.True(race.UseItem(own.Entrant.Avatar!, 0));
        });
        // The flour needs a moment to come down.
        Pass(2.5);
        // One slowed rider is enough, because those who are too far away keep their speed.
        Assert.Contains(neighbours, neighbour => neighbour.Rider.Speed < neighbour.Speed);
    }

    // Breaks the connection and returns with the same client's data. The wait for 0 players makes
    // sure that the realm has noticed the loss first, so no other client may be connected in a
    // test that uses this.
    TestClient Again(TestClient client)
    {
        client.Dispose();
        AwaitPlayers(0);
        return client.Return(Host.Realm);
    }

    // Account and character get the same name, which is why AvatarOf, Find and Open can use it
    // later. The caller has to dispose the client.
    TestClient Play(string name)
    {
        TestClient client = new(Host.Realm);
        client.Login(name);
        EnterZone(client, client.MakeWarrior(name, Warrior));
        return client;
    }

    /// <summary>Rides a whole race by sending positions as a client does, and returns the rank.</summary>
    int Ride(TestClient client, string name, bool practised)
    {
        // The character has to be out of any earlier race here, which the end of this method takes
        // care of.
        Race race = Open(name);
        EnterZone(client, 0);
        while (race.Step < Event_Zone_Step_e.Started)
            Pass(0.5);
        Racer own = race.RacerOf(AvatarOf(name))!;
        Avatar avatar = own.Entrant.Avatar!;
        Random random = new();
        trigger_meta.trigger_data[] spots = [.. Game.Data.Rows<trigger_meta.trigger_data>().Values.Where(row => row.Zone_meta_id == Harbour)];
        // Distance from the middle of the track. A newcomer's value wanders by up to 0.75 each
        // step and is kept within 1.8: from 1.5, a step of 0.75 leads to 1.8 and not to 2.25. With
        // practice it stays 0.
        double side = 0;
        // The time to react to the start signal.
        Pass(practised ? 0.2 : 0.8);
        // Ends when the rider has a finishing time, or when the race is over before he has one.
        while (own.Time is null && race.Step == Event_Zone_Step_e.Started)
        {
            // A player who doesn't know the track steers late and sometimes hits a fence.
            if (!practised)
                side = Math.Clamp(side + ((random.NextDouble() - 0.5) * 1.5), -1.8, 1.8);
            // A chance of 2 in 100 per step of 0.2 seconds means a collision about every 10
            // seconds. Each one costs 0.7 seconds of standing still.
            if (!practised && random.NextDouble() < 0.02)
            {
                client.Tell(new cn_zone_stop_unit { StopPosition_x = avatar.Position.X, StopPosition_y = avatar.Position.Y,
                    StopPosition_z = avatar.Position.Z });
                Pass(0.7);
            }
            (double x, double y, double z) = race.Track.At(Math.Min(own.Distance + (practised ? 5 : 7), race.Track.Length), side);
            // The target is only a few units ahead of the distance that the server has counted, so
            // the rider follows the bends. It never lies beyond the end of the track.
            client.Tell(new cn_zone_move_unit { Dest_x = x, Dest_y = y, Dest_z = z });
            Pass(0.2);
            // The request is repeated in each step in which the rider is within the radius, as no
            // answer is awaited.
            foreach (trigger_meta.trigger_data spot in spots.Where(spot => avatar.Position.DistanceTo(new(spot.X, spot.Y, spot.Z)) < spot.Radius))
                client.Tell(new cq_minigame_racing_enter_trigger { Trigger_meta_id = spot.Meta_id });
            if (practised && own.Boost == RacingBoostStatusType_e.RacingBoostStatus_Ready)
                client.Tell(new cq_minigame_racing_use_boost());
            // With practice an item is used at once. A newcomer uses it after 50 steps on average,
            // about 10 seconds.
            if (own.Item != 0 && (practised || random.NextDouble() < 0.02))
                client.Tell(new cq_minigame_racing_use_item { Target_instant_id = race.NextAhead(own) });
        }
        // The rank is read only after the end of the race. The racer object still holds it when
        // the player has left the zone.
        while (race.Step < Event_Zone_Step_e.Ended)
            Pass(1);
        client.Tell(new cq_zone_leave());
        EnterZone(client, 0);
        return own.Entrant.Rank;
    }

    // Opens a race for characters that exist already, so Play has to come first. The result is
    // assigned inside Game.Do and returned right after it, which relies on Do coming back only
    // when the action has run. The cast demands that the zone's mini-game is a race.
    Race Open(params string[] names)
    {
        Race? race = null;
        Game.Do(() =>
        {
            race = (Race)Game.Get<Ardo.Realm.MiniGames.MiniGameSchedule>().Open(Game.Data.Find<zone_data>(Harbour)!,
                [.. names.Select(name => Game.Accounts.FindCharacter(name)!)], []);
        });
        return race!;
    }
}
