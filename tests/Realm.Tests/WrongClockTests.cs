using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce;
using Ardo.Realm.Guilds;
using Ardo.Realm.Items;
using Ardo.Realm.Net;
using Ardo.Realm.Rankings;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg_mail;
using rank_meta;
using reward_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The machine's clock is wrong for one evening, and right again on the next one.</summary>
public sealed class WrongClockTests : IDisposable
{
    static readonly DateTime s_today = new(2026, 6, 10, 18, 0, 0, DateTimeKind.Utc);

    readonly Journey m_journey = new();

    GameServer Game => m_journey.Host.Realm.Game!;

    public void Dispose() => m_journey.Dispose();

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
            PremiumTicket ticket = self.Of<PremiumTicket>();
            (ticket.Kind, ticket.Ends) = (1, Game.Now.AddDays(7));
            guild = Game.Get<GuildBook>().Add("Moths").Id;
        });
        Begin(s_today.AddDays(days).AddHours(1));
        Play(anna);
        // What a season has brought is paid when the clock is ahead.
        Game.Do(() => Game.Get<GuildBook>().Find(guild)!.SeasonPoints += 500);
        Begin(s_today.AddDays(1));
        Play(anna);
        Game.Do(() =>
        {
            Character self = Game.Accounts.FindCharacter(anna)!;
            Assert.Equal((3, 1), (self.Of<LetterBox>().Letters.Count, self.Of<PremiumTicket>().At(Game.Now)));
            Assert.Equal(500, Game.Get<GuildBook>().Find(guild)!.SeasonPoints);
            Assert.True(Game.Get<MonthlyPass>().Runs(self));
        });
        Assert.Equal(s_today.AddDays(1), Game.Now, TimeSpan.FromHours(1));
    }

    /// <summary>Back and forth by less than a minute, also while the clock is behind by an hour.</summary>
    [Fact]
    public void A_clock_that_wobbles_makes_no_time()
    {
        TestClock clock = m_journey.Host.Clock;
        foreach (int hours in new[] { 0, -1 })
        {
            clock.Is(clock.GetUtcNow().UtcDateTime.AddHours(hours));
            m_journey.Pass(1);
            DateTime before = Game.Now;
            for (int time = 0; time < 20; time++)
            {
                clock.Is(clock.GetUtcNow().UtcDateTime.AddSeconds(time % 2 == 0 ? -59 : 59));
                m_journey.Pass(0.1);
            }
            Assert.InRange((Game.Now - before).TotalSeconds, 0, 3);
        }
    }

    /// <summary>Back by two months and forth again, as often as somebody likes.</summary>
    [Fact]
    public void A_board_pays_no_season_twice()
    {
        const int Prize = 71;
        GameData data = RealmHost.World();
        data.With(new reward_data { Meta_id = Prize, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = 1 }] });
        data.With(new rank_data
        {
            Meta_id = 1, Rank_type = rank_type_e.level, Rank_second_type = rank_second_type_e.JOB_ALL,
            Grade_infos = [new() { Grade_rank_min = 1, Grade_rank_max = 300, Week_reward_meta_id = Prize, Season_reward_meta_id = Prize }],
        });
        using Journey journey = new(new RealmHost(settings => settings with { Data = data }));
        journey.Close(journey.Play("Anna").Client);
        foreach (int days in new[] { 0, -60, 0, -60, 0 })
        {
            journey.Host.Restart(() => journey.Host.Clock.Is(s_today.AddDays(days)));
            journey.Host.Realm.Game!.Do(journey.Host.Realm.Game.Get<Rankings>().Settle);
            Assert.Equal(2, journey.Find("Anna").Of<LetterBox>().Letters.Count);
        }
    }

    void Begin(DateTime now) => m_journey.Host.Restart(() => m_journey.Host.Clock.Is(now));

    /// <summary>An evening on which a letter with a present comes, and she looks at all that she has.</summary>
    long Play(long anna)
    {
        using TestClient client = m_journey.Play("Anna", anna).Client;
        anna = m_journey.Find("Anna").Id;
        Game.Do(() => Game.Mail.Send(Game.Accounts.FindCharacter(anna)!,
            new Letter { Items = [new() { Id = Game.Accounts.NextId(), MetaId = RealmHost.Potion, Count = 5 }] }));
        client.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 300 });
        m_journey.Pass(31);
        m_journey.Close(client);
        return anna;
    }
}
