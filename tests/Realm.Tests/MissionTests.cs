/*
 * Checks how deeds turn into progress, rewards and lasting strength on a test host. A test logs
 * Anna in, reports deeds on her behalf through Do, then claims rewards as a client and compares
 * the answers, the notifications and the character's state on the server. World supplies small
 * targets, so that one or two deeds finish a term mission, and links them in a chain: a paid daily
 * mission counts for the weekly one, and a paid weekly one for the high one.
 */
using ability_meta;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_quest;
using mission_meta;
using quest_meta;
using reputation_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>Missions with several steps, daily and weekly missions, and reputation.</summary>
public sealed class MissionTests() : WorldHost(World())
{
    const int Walks = 1701, Today = 1751, Week = 1761, High = 1771, Town = 1, Known = 7301;

    [Fact]
    public void Each_step_of_a_mission_is_paid_once_and_makes_stronger_for_good()
    {
        using TestClient anna = Play("Anna");
        // Taken before any deed, so that the later checks compare gains and don't depend on Anna's
        // starting values.
        Character character = Game.Accounts.FindCharacter("Anna")!;
        (int power, int attack) = (Power(character), Stats.Of(character, Game.Data).Attackpower);
        cq_mission_reward wish = new() { Meta_id = Walks };
        // One hunt is short of the 4 that the first step asks for, so the claim is refused.
        Do(character, QuestCategory_e.Hunt, 1);
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_mission_reward>(wish));

        // Makes 10 hunts in all. The count runs on across the steps: 10 covers the 4 of the first
        // step and also the 8 of the second.
        Do(character, QuestCategory_e.Hunt, 9);
        // The pattern "is var" matches any value, so the default branch isn't reached. It just
        // names the message, to compare two of its fields at once.
        Assert.Equal((Walks, 0), anna.Expect<sn_mission_rewardable>() is var done ? (done.Meta_id, done.Step) : default);
        Assert.Equal((1, QuestStates_e.Progress), anna.Ask<sa_mission_reward>(wish).Quest_info is var next ? (next.Step, next.States) : default);
        // Exactly the first step's values are added, 2 power and 3 attack, although the hunts
        // suffice for both steps.
        Assert.Equal((power + 2, attack + 3), (Power(character), Stats.Of(character, Game.Data).Attackpower));

        // The next step is completed, but needs a higher level.
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_mission_reward>(wish));
        Game.Do(() => character.Level = 5);
        // No further hunt is needed at level 5, so a deed of another kind is enough to have the
        // second step announced.
        Do(character, QuestCategory_e.Meeting, 1);
        Assert.Equal(1, anna.Expect<sn_mission_rewardable>().Step);
        // After the last step the number stays at 1 and the state tells that the mission is over.
        Assert.Equal((1, QuestStates_e.Complete), anna.Ask<sa_mission_reward>(wish).Quest_info is var last ? (last.Step, last.States) : default);
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_mission_reward>(wish));
        Assert.Equal(QuestStates_e.Complete, Assert.Single(anna.Ask<sa_mission_info>(new cq_mission_info()).Quests).States);
    }

    [Fact]
    public void Errands_count_for_the_day_and_its_missions_for_the_week()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        Do(character, QuestCategory_e.DailyRandomClear, 1);
        // Both are asked for, but Week has no progress yet and needs 2, so Today alone is paid.
        // That payment then gives Week its first count.
        Assert.Equal([Today], anna.Ask<sa_quest_rewardall>(new cq_quest_rewardall { Quest_meta_ids = [Today, Week] }).Quest_meta_ids);
        Assert.Equal([1], character.Get<QuestLog>().Find(Week)!.Counts);
        // Another errand on the same day doesn't make the paid mission claimable again.
        Do(character, QuestCategory_e.DailyRandomClear, 1);
        Assert.Equal(ResultCode_e.QUEST_REWARD_NOT_FOUND, anna.Refused<sa_quest_rewardall>(new cq_quest_rewardall { Quest_meta_ids = [Today] }));
    }

    /// <summary>Otherwise the missions couldn't begin again, and nothing would count for them, until the player takes the old reward.</summary>
    [Fact]
    public void What_nobody_took_yesterday_is_paid_as_the_new_day_begins()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        Do(character, QuestCategory_e.DailyRandomClear, 1);
        long gold = character.Gold;
        Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal((gold + 1000, false), (character.Gold, character.Get<QuestLog>().Find(Today)!.Rewardable));
        Assert.Equal([1], character.Get<QuestLog>().Find(Week)!.Counts);
        Do(character, QuestCategory_e.DailyRandomClear, 1);
        Assert.True(character.Get<QuestLog>().Find(Today)!.Rewardable);
    }

    /// <summary>What is paid counts for other quests, and an update may have given these more objectives than the character's progress has.</summary>
    [Fact]
    public void Old_missions_are_paid_after_an_update_of_the_quests_too()
    {
        TestClient anna = Play("Anna", out ardo_msg_area.CharacterInfo2 self);
        // The deed must be reported while Anna is still connected, because Do needs her player and
        // avatar. The block then closes the client before the restart.
        using (anna)
            Do(Find("Anna"), QuestCategory_e.DailyRandomClear, 1);
        long gold = Find("Anna").Gold;
        // Changes the settings' data, which the restarted host uses. World creates this quest anew
        // for each test, so the change doesn't reach the others.
        quest_data week = Host.Settings.Data!.Find<quest_data>(Week)!;
        (week.Objective_type2, week.Objective_count2) = (QuestCategory_e.WeeklyMission, 5);
        Host.Restart();
        Clock.Advance(TimeSpan.FromDays(1));
        using TestClient again = Play("Anna", Variables(self)[Wire.SyncVar.PC_DB_ID2]);
        Assert.Equal(gold + 1000, Find("Anna").Gold);
        // The saved progress had one count, the quest now has two objectives of the same kind. The
        // one payment raises both, giving 1 and 1.
        Assert.Equal([1, 1], Find("Anna").Get<QuestLog>().Find(Week)!.Counts);
    }

    [Fact]
    public void The_next_deed_completes_a_mission_that_an_update_has_shortened()
    {
        TestClient anna = Play("Anna", out ardo_msg_area.CharacterInfo2 self);
        using (anna)
            Do(Find("Anna"), QuestCategory_e.WeeklyMission, 1);
        // The saved count of 1 now equals the target before the next deed comes. Completion
        // therefore can't depend on a count that rises from below the target to exactly the
        // target.
        Host.Settings.Data!.Find<quest_data>(Week)!.Objective_count1 = 1;
        Host.Restart();
        using TestClient again = Play("Anna", Variables(self)[Wire.SyncVar.PC_DB_ID2]);
        Do(Find("Anna"), QuestCategory_e.WeeklyMission, 1);
        Assert.True(Find("Anna").Get<QuestLog>().Find(Week)!.Rewardable);
    }

    [Fact]
    public void High_missions_begin_at_their_level_and_count_those_of_the_week()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        // High has a Min_level of 40, so it isn't in the log at first.
        Assert.Null(character.Get<QuestLog>().Find(High));
        Game.Do(() => character.Level = 40);
        Pass(1);
        Do(character, QuestCategory_e.WeeklyMission, 2);
        // Two deeds completed Week; its payment is the one count that High needs, so it has to
        // come before the claim below.
        anna.Ask<sa_quest_rewardall>(new cq_quest_rewardall { Quest_meta_ids = [Week] });
        // The id is sent twice in one request, but paid and listed once.
        Assert.Equal([High], anna.Ask<sa_quest_rewardall>(new cq_quest_rewardall { Quest_meta_ids = [High, High] }).Quest_meta_ids);
    }

    [Fact]
    public void A_town_thinks_better_of_somebody_up_to_its_last_grade()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        int power = Power(character);
        // Points to reach, grade expected, power gained since the start. A grade ends when its
        // Repute_max is reached: 9 is still grade 0, 10 is grade 1. The last grade stays at its
        // maximum of 40. The gain is 9 and not 14 in grade 2, as its ability replaces the one
        // before.
        foreach ((int points, int grade, int gained) in new[] { (9, 0, 0), (10, 1, 5), (39, 2, 9), (40, 2, 9) })
        {
            // The handler adds points, so the difference to those already held is passed: 9, 1, 29
            // and 1.
            Game.Do(() => Game.RewardHandlers[RewardType_e.repute_point](character, points - character.Get<ReputationState>().Points.GetValueOrDefault(Town),
                Town));
            Assert.Equal((points, grade), anna.Expect<sn_reputation_update>().Reputation_info is var told ? (told.Repute_value, told.Repute_step) : default);
            Assert.Equal(power + gained, Power(character));
        }
        // Far more than the town has room for: the total stays at 40, and the client is still
        // told.
        Game.Do(() => Game.RewardHandlers[RewardType_e.repute_point](character, 1000, Town));
        Assert.Equal(40, anna.Expect<sn_reputation_update>().Reputation_info.Repute_value);
    }

    /// <summary>
    /// Works for a character who is in the world, since the player and avatar are used without a
    /// check.
    /// </summary>
    void Do(Character character, QuestCategory_e deed, int count) => Game.Do(() => Game.ReportDeed(Game.PlayerOf(character)!.Avatar!, deed, 300, count));

    static GameData World()
    {
        GameData data = new(RealmHost.World()) { Config = RealmHost.World().Config };
        // The tests rely on these numbers, such as the targets 4 and 8, the level limits 5 and 40
        // and the Repute_max values 10, 30 and 40. Changing one means working out the expected
        // results again.
        data.With(
            new mission_data
            {
                Meta_id = Walks, Condition_type = (int)QuestCategory_e.Hunt, Reward_status_type = (int)StatType_e.AttackPower_Base,
                Steps =
                [
                    new() { Condition_count = 4, Reward_status_value = 3, Combat_power = 2 },
                    new() { Condition_count = 8, Limited_level = 5, Reward_status_value = 4, Combat_power = 3 },
                ],
            },
            new quest_data
            {
                Meta_id = Today, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Daily, Objective_type1 = QuestCategory_e.DailyMission,
                Objective_count1 = 1, Reward_meta_id_basic = 2,
            },
            new quest_data
            {
                Meta_id = High, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Weekly, Ex_type = ExType_e.HighMission, Min_level = 40,
                Objective_type1 = QuestCategory_e.HighWeeklyMission, Objective_count1 = 1, Reward_meta_id_basic = 2,
            },
            new quest_data
            {
                Meta_id = Week, Type = QuestType_e.TermMission, Term_type = QuestTermType_e.Weekly, Objective_type1 = QuestCategory_e.WeeklyMission,
                Objective_count1 = 2, Reward_meta_id_basic = 2,
            },
            new ability_data { Meta_id = Known, Combat_power = 5 },
            new ability_data { Meta_id = Known + 1, Combat_power = 9 },
            new reputation_data
            {
                Meta_id = Town,
                Benefit_list =
                [
                    new() { Repute_max = 10 },
                    new() { Repute_max = 30, Benefit_ability_meta_id = Known },
                    new() { Repute_max = 40, Benefit_ability_meta_id = Known + 1 },
                ],
            });
        return data;
    }
}
