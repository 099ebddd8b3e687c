/*
 * Tests rankings from the points of a player to the letters with rewards, through requests of real
 * clients. The constructor adds two rankings to the world, and the tests then set points or levels
 * on the server and move the clock over the end of a week or season. Changes to the game run
 * inside Game.Do, in the server's turn. The expected amounts follow from the rewards in
 * RealmHost.World: reward 1 contains 7 gold, reward 2 is 1000 gold.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Crafts;
using Ardo.Realm.Rankings;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg_area;
using ardo_msg_rank;
using ardo_msg_social;
using rank_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>Rankings and their rewards at the end of each week and season.</summary>
public sealed class RankingTests : WorldHost
{
    /// <summary>
    /// In both rankings just the first place is paid: reward 1 for a week, reward 2 for a season.
    /// The level ranking also has three steps, at 5, 10 and 20 points, which a player claims
    /// himself.
    /// </summary>
    public RankingTests() => Host.Settings.Data!.With(
        new rank_data
        {
            Meta_id = 1, Rank_type = rank_type_e.making, Rank_second_type = rank_second_type_e.RANK_POINT,
            Grade_infos =
            [
                new() { Grade = rank_grade_e.champion, Grade_rank_min = 1, Grade_rank_max = 1, Week_reward_meta_id = 1, Season_reward_meta_id = 2 },
            ],
        },
        new rank_data
        {
            Meta_id = 2, Rank_type = rank_type_e.level, Rank_second_type = rank_second_type_e.JOB_ALL,
            Point_infos = [new() { Point = 5, Reward_meta_id = 2 }, new() { Point = 10, Reward_meta_id = 2 }, new() { Point = 20, Reward_meta_id = 2 }],
            Grade_infos = [new() { Grade_rank_min = 1, Grade_rank_max = 1, Week_reward_meta_id = 1, Season_reward_meta_id = 2 }],
        });

    [Fact]
    public void Work_is_ranked_and_paid()
    {
        using TestClient anna = Play("Anna"), berta = Play("Berta");
        (Character first, Character second) = (Find("Berta"), Find("Anna"));
        Game.Do(() => Game.Get<Rankings>().PayRewards());
        // The variables are named by place: Berta is first although Anna logs in before her.
        Count(first, 5000);
        Count(second, 3000);

        sa_rank_list board = anna.Ask<sa_rank_list>(new cq_rank_list
        {
            Type = rank_type_e.making, Second_type = rank_second_type_e.RANK_POINT, Rank_begin = 1, Rank_end = 300, Need_my_info = true,
        });
        // Bots are in the ranking, too.
        Assert.Equal(["Berta", "Anna", "Bodkin"], board.Rank_infos.Select(rank => rank.Name));
        Assert.Equal([5000, 3000], board.Rank_infos.Take(2).Select(rank => (int)rank.Rank_point_64));
        // Anna asks, so this is her own entry: place 2, between Berta at 1 and Bodkin at 3.
        Assert.Equal((2, 1, 3), (board.My_info.My_rank, board.My_info.Pre_rank, board.My_info.Next_rank));
        anna.Send(new cq_myrank_infos());
        sn_myrank_infos mine = anna.Expect<sn_myrank_infos>();
        // The key consists of both types, with a colon for the underscore, and for this ranking
        // also the number of the season.
        Assert.Equal(2, mine.Rank_infos.Rank_points[$"making:RANK:POINT_{mine.Rank_infos.Season_info.Season}"].Rank);

        int letters = first.Get<Inbox>().Letters.Count;
        DateTime ends = Season.At(Game.Now).Ends;
        // Steps shorter than a week keep two week ends from falling into one step. The loop stops
        // up to 3.5 days after the end of the season.
        while (Game.Now < ends)
            Clock.Advance(TimeSpan.FromDays(3.5));
        // The letter for the season is included, so 2 means one week and the season.
        int weeks = first.Get<Inbox>().Letters.Count - letters;
        // One mail for each week and one for the season. No other player was first.
        Assert.InRange(weeks, 2, 5);
        // 1000 gold comes from the season reward alone; the weekly one has 120 experience, 7 gold
        // and potions.
        Assert.Contains(first.Get<Inbox>().Letters, letter => letter.Rewards.Exists(reward => reward.Value == 1000));
        Assert.Empty(second.Get<Inbox>().Letters);
        // The clock is in the next season now, where the work of the last one no longer counts.
        Game.Do(() => Assert.Equal(0, new MakingBoard().PointsOf(first, Season.At(Game.Now))));
    }

    /// <summary>The points of bots grow with each day of a season. They must not count with those of the whole season when a week is paid.</summary>
    [Fact]
    public void A_week_is_paid_by_the_places_at_its_end()
    {
        using TestClient anna = Play("Anna");
        Game.Do(() => Game.Get<Rankings>().PayRewards());
        TimeSpan day = TimeSpan.FromDays(1);
        // Stops on the last day of the week: one more day would lead into the next one.
        while (Season.WeekAt(Game.Now + day) == Season.WeekAt(Game.Now))
            Clock.Advance(day);
        // The points of the leading bot, since Anna has not worked yet.
        long best = anna.Ask<sa_rank_list>(new cq_rank_list
        {
            Type = rank_type_e.making, Second_type = rank_second_type_e.RANK_POINT, Rank_begin = 1, Rank_end = 1,
        }).Rank_infos[0].Rank_point_64;
        // Twice the best points of the season puts Anna first, however the places of the week are
        // counted.
        Count(Find("Anna"), (int)best * 2);
        // Crosses the end of the week, which must bring one letter.
        Clock.Advance(day);
        Game.Do(() => Assert.Single(Find("Anna").Get<Inbox>().Letters));
    }

    [Fact]
    public void Everybody_has_a_place_among_all_and_in_his_class_and_each_step_pays_once()
    {
        using TestClient anna = Play("Anna"), berta = Play("Berta");
        Game.Do(() => (Find("Anna").Level, Find("Berta").Level) = (12, 15));
        // Bots always fill some of the ranks.
        Assert.Equal(["Bodkin", "Berta", "Anna", "Barnaby"], Board(rank_second_type_e.JOB_ALL).Rank_infos.Select(rank => rank.Name));
        // Anna is third here as well, so both who are ahead of her count as warriors.
        Assert.Equal(3, Board(rank_second_type_e.JOB_WARRIOR).My_info.My_rank);
        Assert.Empty(Board(rank_second_type_e.JOB_ARCHER).Rank_infos);

        // Dungeon rankings also have a list by the number of completed dungeons.
        foreach ((string name, int runs, int points) in ((string, int, int)[])[("Anna", 7000, 80_000), ("Berta", 1, 90_000)])
        {
            // Runs and points are set so that they disagree: Anna has more runs, Berta more
            // points. A list sorted by the wrong one would name the wrong winner.
            Game.Do(() =>
            {
                Realm.Dungeons.DungeonLog log = Find(name).Get<Realm.Dungeons.DungeonLog>();
                (log.Runs[rank_type_e.nest], log.Points[rank_type_e.nest]) = (runs, points);
            });
        }
        string First(rank_second_type_e second) =>
            anna.Ask<sa_rank_list>(new cq_rank_list { Type = rank_type_e.nest, Second_type = second, Rank_begin = 1, Rank_end = 300 }).Rank_infos[0].Name;
        Assert.Equal("Anna", First(rank_second_type_e.COUNT_PLAY));
        Assert.Equal("Berta", First(rank_second_type_e.JOB_ALL));

        // Rewards are given for the ranking of all players and for that of the class, so the client gets the player's points in both rankings.
        Game.Do(() => Game.Get<Rankings>().UpdatePoints(Find("Anna"), rank_type_e.nest));
        // Two messages are expected, first for all players and then for the class.
        Assert.Equal([("nest:JOB:ALL", 80_000), ("nest:JOB:WARRIOR", 80_000)],
            Enumerable.Range(0, 2).Select(_ => anna.Expect<sn_rank_update>()).Select(news => (news.Rank_type, (int)news.Rank_info.Point_64)));

        // Level 12 reaches the steps at 5 and 10 but not the one at 20. So two claims succeed and
        // pay 1000 gold each, and the third is refused.
        long gold = Find("Anna").Gold;
        Assert.Equal(1, Claim().Step);
        Assert.Equal(2, Claim().Step);
        Assert.Equal(gold + 2000, Find("Anna").Gold);
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(Step(rank_type_e.level)));
        // There is no ranking by power in the data of this test, which gives the same refusal.
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(Step(rank_type_e.power)));
        anna.Send(new cq_myrank_infos());
        // Place 3, level 12 and two claimed steps. A missing entry turns into the default value
        // and fails the comparison.
        Assert.Equal((3, 12, 2), anna.Expect<sn_myrank_infos>().Rank_infos.Rank_points["level:JOB:ALL"] is { } mine
            ? (mine.Rank, (int)mine.Point_64, mine.Point_reward_recv_index) : default);

        sa_rank_list Board(rank_second_type_e second) =>
            anna.Ask<sa_rank_list>(new cq_rank_list { Type = rank_type_e.level, Second_type = second, Rank_begin = 1, Rank_end = 300 });
        sa_conduct_reward Claim() => anna.Ask<sa_conduct_reward>(Step(rank_type_e.level));
        static cq_conduct_reward Step(rank_type_e type) =>
            new() { Conduct_type = (int)ConductReward_e.Rank, Rank_type = (int)type, Rank_second_type = (int)rank_second_type_e.JOB_ALL };
    }

    [Fact]
    public void Offline_characters_are_ranked_and_paid()
    {
        // Berta leaves at the end of this block and stays offline for the rest of the test.
        using (Play("Berta"))
        {
            Game.Do(() => Game.Get<Rankings>().PayRewards());
            Game.Do(() => Find("Berta").Level = 40);
            Count(Find("Berta"), 5000);
        }
        // The restart must not begin while Berta is still being logged out.
        AwaitPlayers(0);
        // The clock moves to the end of the season while the server is down, so the server has to
        // pay afterwards for an end that it did not see.
        Host
            .Restart(() =>
                Clock.Advance(Season.At(Clock.GetUtcNow().UtcDateTime).Ends - Clock.GetUtcNow()
                    .UtcDateTime));
        using TestClient anna = Play("Anna");
        // Levels outlast a season, so Berta leads here. Her work belongs to the old season and is
        // gone from the other list.
        Assert.Equal("Berta", Board(rank_type_e.level, rank_second_type_e.JOB_ALL)[0]);
        Assert.DoesNotContain("Berta", Board(rank_type_e.making, rank_second_type_e.RANK_POINT));
        // Payment is expected within a minute after the start. The week brings 7 + 7 gold from the
        // two rankings, the season 1000 + 1000.
        Clock.Advance(TimeSpan.FromMinutes(1));
        // One mail for the week and one for the season, which end at the same time. Each contains the rewards of both rankings.
        Game.Do(() => Assert.Equal([14, 2000],
            Find("Berta").Get<Inbox>().Letters.Select(letter => letter.Rewards.Find(reward => reward.Type == RewardType_e.gold)!.Value)));
        Game.Do(() => Game.Accounts.Remove(Find("Berta").Account!, Find("Berta")));
        // The ranking is given a minute to drop the removed character.
        Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.DoesNotContain("Berta", Board(rank_type_e.level, rank_second_type_e.JOB_ALL));

        // Returns the names by place, or an empty array if the answer has no list.
        string[] Board(rank_type_e type, rank_second_type_e second) =>
            anna.Ask<sa_rank_list>(new cq_rank_list { Type = type, Second_type = second, Rank_begin = 1, Rank_end = 300 }).Rank_infos is { } ranks
                ? [.. ranks.Select(rank => rank.Name)] : [];
    }

    [Fact]
    public void Players_come_before_neighbours_on_the_same_floor_of_the_dark_lair()
    {
        using TestClient anna = Play("Anna");
        // The best result of the neighbours, before Anna has one.
        int highest = (int)Best().Rank_infos[0].Rank_point_64;
        // Anna gets exactly the same floor, so her place depends on how ties are resolved.
        Game.Do(() =>
        {
            Realm.Dungeons.DarkLairBoard.Count(Find("Anna"), highest, Game.Now);
            Game.Get<Rankings>().UpdatePoints(Find("Anna"), rank_type_e.specialdungeon);
        });
        Assert.Equal("Anna", Best().Rank_infos[0].Name);

        sa_rank_list Best() => anna.Ask<sa_rank_list>(new cq_rank_list
        {
            Type = rank_type_e.specialdungeon, Second_type = rank_second_type_e.JOB_ALL, Rank_begin = 1, Rank_end = 1,
        });
    }

    [Fact]
    public void Who_sleeps_can_be_looked_at_too()
    {
        // Logging in and out leaves behind a character that is offline.
        using (Play("Berta"))
        {
        }
        using TestClient anna = Play("Anna");
        long id = Find("Berta").Id;
        // Nobody has the id -1. It must be left out of the answer, not make it fail.
        sa_other_pc_db_info looks = anna.Ask<sa_other_pc_db_info>(new cq_other_pc_db_info { Pc_db_ids = [id, -1] });
        Assert.Equal("Berta", Assert.Single(looks.Infos).Name);
        sa_zone_other_character_info2 page = anna.Ask<sa_zone_other_character_info2>(new cq_zone_other_character_info { Pc_db_id = id });
        Assert.Equal("Berta", page.CharacterInfo.Name);
        // The page is followed by a message with the rankings of the same character.
        Assert.Equal(id, anna.Expect<sn_other_rank_infos>().Other_pc_db_id);
    }

    /// <summary>
    /// Books work in the season of the present moment, so the position of the clock decides which
    /// season gets it.
    /// </summary>
    void Count(Character character, int points) => Game.Do(() => MakingBoard.Count(character, Season.At(Game.Now), points));
}
