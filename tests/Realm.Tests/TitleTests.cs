/*
 * Checks titles end to end: activating them for combat power, equipping one that other players
 * see, expiry, and the reward for collecting them. Both tests run on the rows built by World,
 * where each title has an ability with its own combat power, so a sum tells which titles are
 * active. Titles are given directly on the server through Game.Do, while the client sends the
 * requests and reads the answers.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;
using result_code;
using rewardstep_meta;
using title_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class TitleTests() : WorldHost(World())
{
    const int Soup = 1, Relief = 2, Week = 31, Steps = 301, Coins = 2;

    [Fact]
    public void One_title_of_each_kind_makes_stronger_and_one_is_seen_by_all()
    {
        using TestClient anna = Play("Anna"), bo = Play("Boris");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        // Measured before a title is owned; the later sums are all relative to it.
        int alone = Power(character);
        // Neither request may succeed for a title that the character doesn't own yet.
        foreach (Id_e answer in new[] { Id_e.sa_title_equip, Id_e.sa_title_activate })
            Assert.Equal(ResultCode_e.INVALID_PARAMETER,
                anna.AskRefused(answer == Id_e.sa_title_equip ? Id_e.cq_title_equip : Id_e.cq_title_activate, Wish(answer, Soup), answer));

        // Soup is given twice but must be announced once: a second announcement would take the
        // place of Relief in the next check.
        Game.Do(() => Array.ForEach([Soup, Soup, Relief, Week], title => Game.Get<Titles>().Give(character, title)));
        Assert.Equal([Soup, Relief, Week], Enumerable.Range(0, 3).Select(_ => anna.Expect<sn_title_add>().Title_meta_id));

        // The title's type comes from its row, not from the request.
        anna.Ask<sa_title_activate>(new cq_title_activate { Title_meta_id = Soup, Title_type = TitleType_e.Donation, Is_activate = true });
        anna.Ask<sa_title_activate>(Wish(Id_e.sa_title_activate, Week));
        Assert.Equal(alone + 5 + 7, Power(character));
        // Relief has the same type as Soup, so it takes its place: the 5 goes and the 9 comes,
        // while Week's 7 stays.
        anna.Ask<sa_title_activate>(Wish(Id_e.sa_title_activate, Relief));
        Assert.Equal(alone + 9 + 7, Power(character));

        Pass(1);
        Assert.Equal(Week, anna.Ask<sa_title_equip>(Wish(Id_e.sa_title_equip, Week)).Title_meta_id);
        AwaitTitle(bo);
        // Cleo joins after the title was equipped, so she has to learn of it from what she is sent
        // on entering.
        using (TestClient late = Play("Cleo"))
        {
            Pass(1);
            AwaitTitle(late);
        }

        // An expired title isn't shown any more and gives no stats.
        anna.Forget();
        // Overwriting the entry lets Week end within the seconds passed below, although its row
        // has a Premium_time_day of 7.
        Game.Do(() => character.Get<TitleState>().All[Week] = (1, 2));
        Pass(11);
        // Nobody asked for this message. Id 0 says that the title is gone, and the type says which
        // kind it was.
        Assert.Equal((0, TitleType_e.Deadline), anna.Expect<sa_title_activate>() is var ended ? (ended.Title_meta_id, ended.Title_type) : default);
        Assert.Equal(0, anna.Expect<sa_title_equip>().Title_meta_id);
        Assert.Equal(alone + 9, Power(character));
    }

    [Fact]
    public void Many_titles_earn_a_reward_once_and_those_that_end_dont_count()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        cq_conduct_reward wish = new() { Conduct_type = (int)ConductReward_e.TitleList, Conduct_meta_id = Steps, Step = 3 };
        Game.Do(() => Array.ForEach([Soup, Week], title => Game.Get<Titles>().Give(character, title)));
        // Two titles are owned and the first step needs 2, but Week has a deadline and doesn't
        // count, which leaves 1.
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(wish));
        Game.Do(() => Game.Get<Titles>().Give(character, Relief));
        long gold = character.Gold;
        // The request asks for step 3, yet the answer is step 1, the first one that is due.
        Assert.Equal(1, anna.Ask<sa_conduct_reward>(wish).Step);
        Assert.Equal(gold + 1000, character.Gold);
        // The next step needs 9 titles, so the same request finds nothing more to give.
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_conduct_reward>(wish));
        Assert.Equal((3, 1), anna.Ask<sa_title_list>(new cq_title_list()) is var list ? (list.Title_list.Count, list.Title_reward_step) : default);
    }

    static void AwaitTitle(TestClient client)
    {
        // Updates with another title are dropped. If the right one never comes, the client's
        // receive timeout ends the loop with an exception.
        while (client.Expect<sn_zone_update_unit>().Title != Week) { }
    }

    static Schema.Record Wish(Id_e answer, int title) => answer == Id_e.sa_title_equip
        ? new cq_title_equip { Title_meta_id = title, Is_equip = true } : new cq_title_activate { Title_meta_id = title, Is_activate = true };

    static GameData World()
    {
        // The configuration has to name the row of reward steps added below, or the server
        // wouldn't know which steps to use.
        GameData data = new(RealmHost.World()) { Config = RealmHost.World().Config with { titlereward_meta = Steps } };
        data.With(
            new title_data { Meta_id = Soup, Type = TitleType_e.Normal, Ability_meta_id = 1 },
            new title_data { Meta_id = Relief, Type = TitleType_e.Normal, Ability_meta_id = 2 },
            new title_data { Meta_id = Week, Type = TitleType_e.Deadline, Ability_meta_id = 3, Premium_time_day = 7 },
            new ability_data { Meta_id = 1, Combat_power = 5 },
            new ability_data { Meta_id = 2, Combat_power = 9 },
            new ability_data { Meta_id = 3, Combat_power = 7 },
            new rewardstep_data
            {
                Meta_id = Steps, Step_list = [new() { Complete_count = 2, Reward_meta_id = Coins }, new() { Complete_count = 9, Reward_meta_id = Coins }],
            });
        return data;
    }
}
