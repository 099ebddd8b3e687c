using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_chatting;
using ardo_msg_event;
using money_meta;
using quest_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Developer commands in the chat work only on a server that was started for developers. On others they are plain chat lines.</summary>
public sealed class DeveloperTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyARealmForDevelopersObeys(bool forDevelopers)
    {
        using WorldHost worldHost = new(new RealmHost(settings => settings with { ForDevelopers = forDevelopers }));
        TestClient client = worldHost.Play("Anna");
        using TestClient anna = client;
        Character character = worldHost.Find("Anna");
        List<Exception> faults = [];
        worldHost.Game.Faulted += faults.Add;
        (long gold, int level, int power) = (Wallet.AmountOf(character, money_type_e.gold), character.Level,
            Stats.Power(character, worldHost.Game.Data));

        Say(ChattingType_e.Normal, "_addgold(5000)");
        Say(ChattingType_e.GmCommand, "_level(3)");
        Say(ChattingType_e.GmCommand, "_cheat_damage(900)");
        Say(ChattingType_e.Normal, "_warp(4711,1,2,3)"); // there is no such zone
        Say(ChattingType_e.Normal, "_addgold(1e300)");
        Say(ChattingType_e.Normal, "_nonsense(1)");
        Say(ChattingType_e.GmCommand, $"_addmoney({(int)money_type_e.territory_war_token},5)"); // only guilds have this currency

        Assert.Equal(forDevelopers ? gold + 5000 : gold, Wallet.AmountOf(character, money_type_e.gold));
        Assert.Equal(forDevelopers ? 3 : level, character.Level);
        Assert.Equal(RealmHost.Town, character.ZoneId);
        Assert.Empty(faults);

        void Say(ChattingType_e type, string words)
        {
            anna.Tell(new cq_chatting { ChattingType = type, Contents = words });
            worldHost.Pass(1);
        }
    }

    [Fact]
    public void APartOfTheStoryIsFilmedOrSkipped()
    {
        const int Counter = 5;
        using WorldHost worldHost = new(new RealmHost(settings => settings with { ForDevelopers = true }));
        worldHost.Host.Settings.Data!.With(new quest_data
        {
            Meta_id = Counter, Type = QuestType_e.Main, Order = 5, Objective_type1 = QuestCategory_e.SpecialCounterSkill, Objective_count1 = 1,
            Reward_cut_scene = "cutscene/two",
        });
        TestClient client = worldHost.Play("Anna");
        using TestClient anna = client;
        anna.Tell(new cq_chatting { ChattingType = ChattingType_e.GmCommand, Contents = $"_cutscene({Counter})" });
        Assert.Equal("cutscene/two", anna.Expect<sn_event_cut_scene>().CameraPath);

        QuestLog log = worldHost.Game.Get<QuestTracker>().LogOf(worldHost.Find("Anna"));
        int[] others = [.. log.Running.Select(record => record.Id)];
        anna.Tell(new cq_chatting { ChattingType = ChattingType_e.GmCommand, Contents = $"_qstart({Counter})" });
        anna.Tell(new cq_chatting { ChattingType = ChattingType_e.GmCommand, Contents = "skip_skill_quest" });
        worldHost.Pass(1);
        Assert.True(log.Done.ContainsKey(Counter));
        Assert.All(others, quest => Assert.NotNull(log.Find(quest)));
    }
}
