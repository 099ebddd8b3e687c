/*
 * Checks when the realm shows a tutorial and when a guide's quest starts, by changing the state of
 * a logged-in character and reading what its client is sent. One test creates three reasons for a
 * tutorial and follows which one wins, which one waits and which one comes back. The other drives
 * a single quest through refusal, start and completion with the client's own requests. Server
 * state is changed inside Game.Do, while the client's side runs through TestClient.
 */
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg_quest;
using quest_meta;
using result_code;
using skill_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The order in which tutorials are shown.</summary>
public sealed class GuideTests : WorldHost
{
    const int Meadow = 1001;

    [Fact]
    public void Whoever_is_hurt_is_told_first_and_once()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            void Suffer(Action<Avatar> harm)
            {
                // Single makes the helper fail unless exactly one player has an avatar, so the
                // harm can't hit a wrong character.
                Game.Do(() => harm(Game.Players.Select(player => player.Avatar).OfType<Avatar>().Single()));
                Pass(2);
            }
            // A new player who has skipped the prologue is taught how to run.
            Suffer(avatar => avatar.Character.Get<QuestLog>().Running.Add(new() { Id = Meadow, Began = Game.Now, Counts = [0] }));
            Assert.Equal("tutorial01", Taught(anna));
            Suffer(avatar =>
            {
                avatar.Character.AutoPotion = RealmHost.Potion;
                avatar.Character.Get<QuestLog>().Done[Meadow] = new(1, Game.Now);
                // A quarter of the full health is low enough for the potion tutorial, given that a
                // potion was put into AutoPotion first.
                avatar.Zone.SetVariables(avatar, (SyncVar.UNIT_HP, avatar.MaxHp / 4));
            });
            // Anna hasn't confirmed tutorial01, yet the potion tutorial comes through.
            Assert.Equal("potion", Taught(anna));
            // The next tutorial waits until the player has followed the present one.
            Suffer(avatar => avatar.LastHitReaction = BeAttacked_e.ATTACKED);
            anna.Tell(new cn_guide_input());
            // The hit is repeated after the confirmation, since the one before fell into the time
            // when the potion tutorial was still open.
            Suffer(avatar => avatar.LastHitReaction = BeAttacked_e.ATTACKED);
            Assert.Equal("tutorial09", Taught(anna));
            anna.Tell(new cn_guide_input());
            Pass(2);
            // The running tutorial was pushed aside without a confirmation, so it is shown a
            // second time.
            Assert.Equal("tutorial01", Taught(anna));
            // Steps holds the two confirmed tutorials. tutorial01 is missing although it was shown
            // twice, because nothing confirmed it.
            Assert.Equal(["potion", "tutorial09"], Find("Anna").Get<GuideState>().Steps.Order());
        }
    }

    /// <summary>A guide's quest starts only when the client asks for it and the character meets its conditions. Asking twice changes nothing.</summary>
    [Fact]
    public void A_guide_begins_when_its_player_asks()
    {
        const int Bag = 1501;
        Host.Settings.Data!.With(new quest_data
        {
            Meta_id = Bag, Type = QuestType_e.Guide, Quest_meta_prior = Meadow, Max_level = 99, Objective_type1 = QuestCategory_e.Impossible,
            Objective_count1 = 1,
        });
        TestClient anna = Play("Anna");
        using (anna)
        {
            QuestLog log = Find("Anna").Get<QuestLog>();
            Assert.Null(log.Find(Bag));
            // Quest_meta_prior names Meadow, which isn't in Done yet, so the request is refused.
            // The next line adds it to the server's own log, and the same request then succeeds.
            Assert.Equal(ResultCode_e.QUEST_IS_NOT_PROCEEDING, anna.Refused<sa_start_guide_quest>(new cq_start_guide_quest { Quest_meta_id = Bag }));
            Game.Do(() => log.Done[Meadow] = new(1, Game.Now));
            for (int i = 0; i < 2; i++)
                Assert.Equal(Bag, anna.Ask<sa_start_guide_quest>(new cq_start_guide_quest { Quest_meta_id = Bag }).Quest_meta_id);
            Assert.Single(log.Running, record => record.Id == Bag);
            // No deed was reported for the quest, so the client's request alone completes it. A
            // repeated request is answered normally, with Not_found set, instead of being refused.
            Assert.False(anna.Ask<sa_complete_guide_quest>(new cq_complete_guide_quest { Quest_meta_id = Bag }).Not_found);
            Assert.True(anna.Ask<sa_complete_guide_quest>(new cq_complete_guide_quest { Quest_meta_id = Bag }).Not_found);
        }
    }

    static string Taught(TestClient client) => client.Expect<sn_guide>().Tutorial_guide;
}
