using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce;
using Ardo.Realm.Crafts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Guilds;
using Ardo.Realm.Items;
using Ardo.Realm.Pvp;
using Ardo.Realm.Rankings;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_event;
using ardo_msg_lobby;
using ardo_msg_mail;
using attendance_meta;
using event_meta;
using rank_meta;
using reward_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The machine's clock is wrong for one evening, and right again on the next.</summary>
public sealed class WrongClockTests : WorldHost
{
    const int Drink = 8;

    static readonly DateTime s_today = new(2026, 6, 10, 18, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(-1)]
    [InlineData(-40)]
    [InlineData(-9000)]
    [InlineData(365)]
    public void Nobody_loses_what_he_has_or_gets_on_that_evening(int days)
    {
        for (int day = -3; day <= 0; day++)
            Begin(s_today.AddDays(day));
        long anna = Play(0), guild = 0;
        Game.Do(() =>
        {
            Character self = Game.Accounts.FindCharacter(anna)!;
            Game.Get<MonthlyPass>().Begin(self);
            PremiumTicket ticket = self.Get<PremiumTicket>();
            (ticket.Kind, ticket.Ends) = (1, Game.Now.AddDays(7));
            self.Get<PersistentBuffs.PersistentBuffState>().All[Drink] = (1, Game.Now.AddDays(7));
            Guild moths = Game.Get<GuildRegistry>().Add("Moths");
            guild = moths.Id;
            Game.Get<GuildRegistry>().Get<GuildBuffState>(moths).Skills[Drink] = new(1, Game.Now.AddDays(7));
        });
        Begin(s_today.AddDays(days).AddHours(1));
        Play(anna);
        // While the clock is ahead, the season ends and its reward is paid out. The season's points must come back when the clock is right again.
        Game.Do(() => Game.Get<GuildRegistry>().Find(guild)!.SeasonPoints += 500);
        Begin(s_today.AddDays(1));
        Play(anna);
        Game.Do(() =>
        {
            Character self = Game.Accounts.FindCharacter(anna)!;
            Assert.Equal((3, 1), (self.Get<Inbox>().Letters.Count, self.Get<PremiumTicket>().At(Game.Now)));
            Assert.Equal(500, Game.Get<GuildRegistry>().Find(guild)!.SeasonPoints);
            Assert.True(Game.Get<MonthlyPass>().Runs(self));
            Assert.Contains(Drink, self.Get<PersistentBuffs.PersistentBuffState>().All.Keys);
            Assert.True(Game.Get<GuildRegistry>().Get<GuildBuffState>(Game.Get<GuildRegistry>().Find(guild)!).Skills[Drink].Ends > Game.Now);
        });
        Assert.Equal(s_today.AddDays(1), Game.Now, TimeSpan.FromHours(1));
    }

    /// <summary>On one evening the clock is in another season and another month. What was collected before still counts afterwards.</summary>
    [Theory]
    [InlineData(25)]
    [InlineData(365)]
    public void Counters_of_seasons_and_months_go_on(int days)
    {
        const int Gold = 2;
        GameData data = RealmHost.World();
        AttendanceType_e[] boards = [AttendanceType_e.AttendanceMonth, AttendanceType_e.AttendanceConsecutively, AttendanceType_e.AttendanceEvent];
        data.With(Enumerable.Range(0, 30).Select(id => new attendance_data { Meta_id = id + 1, AttendanceType = (int)boards[id % 3], Reward_meta_id = Gold }));
        data.With(new event_data { Meta_id = 1, Event_type = (int)eventType_e.Attendance, Start_date = "2026-06-01 00:00", End_date = "2026-06-30 00:00" });
        using WorldHost world = new(data);
        (string Name, Action<Character> Count, Func<Character, double> Amount)[] counters =
        [
            ("crafting", self => MakingBoard.Count(self, Now(), 5), self => new MakingBoard().PointsOf(self, Now())),
            ("garden", self => TimeSpaceBoard.Count(self, Now(), 5), self => new TimeSpaceBoard().PointsOf(self, Now())),
            ("donations", self => self.Get<DonationSeason>()[Now().Number] += 5, self => new DonationBoard().PointsOf(self, Now())),
            ("dark lair", self => DarkLairBoard.Count(self, Now().Days, world.Game.Now), self => new DarkLairBoard().PointsOf(self, Now())),
            ("colosseum", self => Record(self).Count(won: true, 100, world.Game.Now), self => new ColosseumBoard().PointsOf(self, Now())),
            ("colosseum wins", _ => { }, self => Record(self).Wins),
        ];
        long anna = 0;
        for (int day = -3; day < 0; day++)
            Evening(day);
        (string, double)[] before = Evening(0);
        Evening(days);
        // The ranking has her again before she comes back.
        world.Host.Restart(() => world.Clock.Is(s_today.AddDays(2)));
        Assert.NotEqual(0, world.Game.Read(() => world.Game.Get<Rankings>().RankOf(world.Game.Accounts.FindCharacter(anna)!, rank_type_e.making)));
        Assert.Equal(before, Evening(2, plays: false));
        // The boards lack only the evening with the wrong clock. Its rewards came by mail, like those of the four evenings before. The event didn't run then.
        Assert.Equal([5, 5, 5], boards.Select(board => world.Find("Anna").Get<AttendanceState>().Cards[board].Earned));
        Assert.Equal((5 + 5 + 4) * 1000, world.Find("Anna").Get<Inbox>().Letters.Sum(letter => letter.Rewards.Sum(reward => reward.Value)));

        (string, double)[] Evening(int day, bool plays = true)
        {
            world.Host.Restart(() => world.Clock.Is(s_today.AddDays(day)));
            using TestClient client = world.Play("Anna", anna);
            Character self = world.Find("Anna");
            anna = self.Id;
            client.Ask<sa_attendance_list>(new cq_attendance_list());
            (string, double)[] amounts = world.Game.Read<(string, double)[]>(() =>
            [
                .. counters.Select(counter =>
                {
                    if (plays)
                        counter.Count(self);
                    return (counter.Name, counter.Amount(self));
                }),
            ]);
            world.Close(client);
            return amounts;
        }

        Season Now() => Season.At(world.Game.Now);
        ColosseumRecord Record(Character self) => world.Game.Get<Colosseum>().RecordOf(self, GuildWarType_e.Dualmatch);
    }

    /// <summary>
    /// A marked character is deleted as soon as the waiting time of twelve hours is over, also while nobody plays. If the clock may have been set ahead before,
    /// the rest of that time follows.
    /// </summary>
    [Theory]
    [InlineData(0, 7, true)]
    [InlineData(13, 365, true)]
    [InlineData(1, 365, false)]
    public void A_clock_that_is_ahead_deletes_no_character(int hoursBefore, int days, bool isDeleted)
    {
        Begin(s_today);
        using (Play("Gone"))
        using (Play("Boris")) { }
        AwaitPlayers(0);
        (Character gone, Character boris) = (Find("Gone"), Find("Boris"));
        Game.Do(() =>
        {
            Game.Get<Friends>().Join(gone, boris);
            foreach ((Character who, Character to) in new[] { (gone, boris), (boris, gone) })
                (who.Get<Couple>().State, who.Get<Couple>().Partner, who.Get<Couple>().Row) = (propose_state.couple, to.Id, 1);
            Guild moths = Game.Get<GuildRegistry>().Add("Moths");
            Game.Get<GuildMembers>().Enter(moths, gone, GuildMemberGrade_e.Master);
            Game.Get<GuildMembers>().Enter(moths, boris, GuildMemberGrade_e.Normal);
            gone.DeleteRequestDate = Game.Now.Ticks;
        });
        Clock.Advance(TimeSpan.FromHours(hoursBefore));
        DateTime wrong = Game.Now.AddDays(days);
        // The player starts the game twice on that evening.
        for (int start = 0; start < 2; start++)
        {
            Begin(wrong.AddMinutes(start));
            Assert.Equal(isDeleted, Characters("Gone").Count == 0);
        }
        Game.Do(() =>
        {
            Character self = Game.Accounts.FindCharacter("Boris")!;
            Assert.Equal(isDeleted, self.Get<Couple>().State == propose_state.none);
            Assert.Equal(isDeleted, self.Get<FriendList>().Friends.Count == 0);
            Assert.Equal(isDeleted ? GuildMemberGrade_e.Master : GuildMemberGrade_e.Normal, Game.Get<GuildRegistry>().Of(self)!.Find(self.Id)!.Grade);
            Assert.Equal(isDeleted, !Game.Accounts.IsNameTaken("Gone"));
        });
        if (isDeleted)
            return;
        // The waiting time goes on when the clock is right again, and also if the clock is set ahead meanwhile.
        Begin(s_today.AddDays(1));
        Assert.Single(Characters("Gone"));
        Clock.Advance(TimeSpan.FromDays(365));
        Assert.Single(Characters("Gone"));
        Clock.Advance(TimeSpan.FromHours(12));
        Assert.Empty(Characters("Gone"));
    }

    /// <summary>Somebody who plays for seven hours every other month sees the deletion of a character at the second time.</summary>
    [Fact]
    public void The_waiting_time_before_a_deletion_goes_on_after_a_long_absence()
    {
        Begin(s_today);
        using (Play("Gone")) { }
        AwaitPlayers(0);
        Game.Do(() => Find("Gone").DeleteRequestDate = Game.Now.Ticks);
        Clock.Advance(TimeSpan.FromHours(7));
        Begin(s_today.AddDays(60));
        Assert.Single(Characters("Gone"));
        Clock.Advance(TimeSpan.FromHours(7));
        Assert.Empty(Characters("Gone"));
    }

    List<LobbyCharacterInfo> Characters(string user)
    {
        using TestClient client = new(Host.Realm);
        client.Login(user);
        return client.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist()).LobbycharacterInfoList;
    }

    /// <summary>
    /// The clock jumps back and forth by less than a minute, also while it is an hour behind. This must not make the server's time run faster.
    /// </summary>
    [Fact]
    public void Jumping_clock_does_not_speed_up_server_time()
    {
        TestClock clock = Clock;
        foreach (int hours in new[] { 0, -1 })
        {
            clock.Is(clock.GetUtcNow().UtcDateTime.AddHours(hours));
            Pass(1);
            DateTime before = Game.Now;
            for (int time = 0; time < 20; time++)
            {
                clock.Is(clock.GetUtcNow().UtcDateTime.AddSeconds(time % 2 == 0 ? -59 : 59));
                Pass(0.1);
            }
            Assert.InRange((Game.Now - before).TotalSeconds, 0, 3);
        }
    }

    /// <summary>
    /// The clock is set back by two months and forward again several times, or is ahead once before the season ends. A season's reward must be paid only once.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, -60, 0, -60, 0 }, new[] { 2, 2, 2, 2, 2 })]
    [InlineData(new[] { 0, 60, 1, 10, 40 }, new[] { 2, 4, 4, 4, 6 })]
    public void A_board_pays_no_season_twice(int[] days, int[] letters)
    {
        const int Prize = 71;
        GameData data = RealmHost.World();
        data.With(new reward_data { Meta_id = Prize, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 1 }] });
        data.With(new rank_data
        {
            Meta_id = 1, Rank_type = rank_type_e.level, Rank_second_type = rank_second_type_e.JOB_ALL,
            Grade_infos = [new() { Grade_rank_min = 1, Grade_rank_max = 300, Week_reward_meta_id = Prize, Season_reward_meta_id = Prize }],
        });
        using WorldHost worldHost = new(data);
        worldHost.Close(worldHost.Play("Anna"));
        foreach ((int day, int expected) in days.Zip(letters))
        {
            worldHost.Host.Restart(() => worldHost.Clock.Is(s_today.AddDays(day)));
            worldHost.Game.Do(worldHost.Game.Get<Rankings>().PayRewards);
            Assert.Equal(expected, worldHost.Find("Anna").Get<Inbox>().Letters.Count);
        }
    }

    void Begin(DateTime now) => Host.Restart(() => Clock.Is(now));

    /// <summary>Simulates an evening: the player gets a mail with a gift and looks at the mail box. Returns the character's id.</summary>
    long Play(long anna)
    {
        using TestClient client = Play("Anna", anna);
        anna = Find("Anna").Id;
        Game.Do(() => Game.Mail.Send(Game.Accounts.FindCharacter(anna)!,
            new Letter { Items = [new() { Id = Game.Accounts.NextId(), MetaId = RealmHost.Potion, Count = 5 }] }));
        client.Ask<sa_lobby_characterlist>(new cq_lobby_characterlist());
        client.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 300 });
        Pass(31);
        Close(client);
        return anna;
    }
}
