/*
 * Plays the main story quests from login to reward, with test clients that send real messages and
 * a server that can be restarted in between. Two of the tests change rows in the host's settings
 * and restart the realm before Anna logs in. World time moves on through Pass, given in seconds,
 * and Expect hands out the messages of one type one after the other, so the order of the
 * assertions follows the order in which the server speaks.
 */
using Ardo.Realm.Quests;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_quest;
using Xunit;

namespace Ardo.Tests;

public sealed class QuestTests : WorldHost
{
    const int Hunt = 1, Gather = 2;

    [Fact]
    public void Whoever_has_ended_a_part_of_the_story_is_left_in_peace_until_he_goes_on()
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            bool IsInPeace() => Game.Read(() => AvatarOf("Anna").IsProtectedByDialogue);
            Game.Do(() =>
            {
                // Quest 1 is made a main quest and marked as rewardable by hand, so the test can
                // skip the hunt and begin at the reward.
                quest_meta.quest_data row = Game.Data.Find<quest_meta.quest_data>(Hunt)!;
                row.Type = ardo_define.QuestType_e.Main;
                Game.Get<QuestTracker>().LogOf(Game.Accounts.FindCharacter("Anna")!).Find(Hunt)!.Rewardable = true;
            });
            Assert.False(IsInPeace());
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Hunt });
            // The client reports the end of the dialogue that follows the reward separately.
            anna.Tell(new ardo_msg_event.cn_event_npc_dialogue_stop());
            // Tell brings no answer, so a question follows it: once its answer is here, the server
            // has dealt with the end of the dialogue and the flag can be read.
            anna.Ask<sa_open_quest_menu>(new cq_open_quest_menu());
            Assert.True(IsInPeace());
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            Assert.False(IsInPeace());
        }
    }

    [Fact]
    public void One_quest_follows_another_and_both_are_kept()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        using (anna)
        {
            // The quest list is sent each time the player enters a zone.
            for (int i = 0; i < 2; i++)
                Assert.Equal((Hunt, 0, 1), State(Assert.Single(anna.Expect<sn_quest_list>().ProgressQuests)));
            // Only a new player gets the message about the first quest, once.
            Assert.Equal((Hunt, 0, 1), State(anna.Expect<sn_quest_start>().QuestInfo));
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            int monster = Variables(See(anna, 300))[SyncVar.UNIT_INSTANT_ID];
            for (int i = 0; i < 4; i++)
                Strike(anna, RealmHost.Slash, monster);

            // One kill fills the aim of 1, and the result and the start of the next quest follow
            // without a cq_quest_reward from the client.
            Assert.Equal((Hunt, 1, 1), State(anna.Expect<sn_quest_update>().QuestInfo));
            Assert.True(anna.Expect<sn_quest_result>() is { QuestId: Hunt, Success: true });
            Assert.Equal((Gather, 0, 3), State(anna.Expect<sn_quest_start>().QuestInfo));
            // Items from the first quest's reward count for the second quest, but not those that Anna had before.
            Assert.Equal((Gather, 2, 3), State(anna.Expect<sn_quest_update>().QuestInfo));
        }
        // After the restart the lists can only come from what was stored, and the id lets Anna
        // enter as the same character.
        Host.Restart();
        TestClient again = Play("Anna", Variables(self)[SyncVar.PC_DB_ID2]);
        using (again)
        {
            sn_quest_list list = again.Expect<sn_quest_list>();
            Assert.Equal((Gather, 2, 3), State(Assert.Single(list.ProgressQuests)));
            Assert.Equal(Hunt, Assert.Single(list.CompletedQuests).Quest_meta_id);
        }
    }

    /// <summary>The end of the prologue is reached while the disk is full. The player must not get stuck in it.</summary>
    [Fact]
    public void The_tale_ends_as_soon_as_there_is_room_on_the_disk()
    {
        quest_meta.quest_data tale = Host.Settings.Data!.Find<quest_meta.quest_data>(Hunt)!;
        (tale.Prologue, tale.Zone_meta_id, tale.End_dialog_group) = (true, RealmHost.Field, 1);
        Host.Restart();
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            anna.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
            Pass(9);
            anna.Forget();
            // The first round kills a foe while nothing can be written, so the zone must not
            // change. The second round kills another one with room on the disk, and that leads out
            // of the prologue.
            foreach (bool isFull in new[] { true, false })
            {
                FullDisk.Is(isFull, Game);
                int foe = Game.Read(() => AvatarOf("Anna").Zone.Creatures.First(one => one is { Row.Meta_id: 300, IsDead: false })
                    .Id);
                for (int blow = 0; blow < 6; blow++)
                    Strike(anna, RealmHost.Slash, foe);
                Pass(10);
                anna.Ask<sa_platform_info>(new cq_platform_info());
                Assert.Equal(isFull, !anna.Has(ardo_msg.Id_e.sn_event_zone_change));
            }
            Assert.Equal(RealmHost.Town, anna.Expect<ardo_msg_event.sn_event_zone_change>().Zone_meta_id);
            // The move to the town doesn't collect the reward, which still waits in the log.
            Assert.True(Find("Anna").Get<QuestLog>().Find(Hunt)!.Rewardable);
        }
    }

    /// <summary>Somebody else has killed the boss, which usually stays away for half an hour.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(5, false)]
    public void A_boss_that_the_story_needs_is_soon_back_for_whoever_can_count_it(int level, bool returns)
    {
        Realm.Rules.GameData data = Host.Settings.Data!;
        // A new player can count the boss for a quest from level 1, but not for one from level 5.
        quest_meta.quest_data row = data.Find<quest_meta.quest_data>(Hunt)!;
        (row.Objective_meta_id1, row.Zone_meta_id, row.Min_level) = (RealmHost.Giant, RealmHost.Field, (short)level);
        spawner_meta.spawner_data place = data.Rows<spawner_meta.spawner_data>().Values.Single(spawner => spawner.Unit_meta_id == RealmHost.Giant);
        (place.Respawn, place.Min_respawn) = (true, 1800);
        Host.Restart();
        using TestClient anna = Play("Anna", zone: RealmHost.Field);
        Realm.World.Zone zone = AvatarOf("Anna").Zone;
        Game.Do(() =>
        {
            Realm.World.Creature boss = zone.Creatures.Single(one => one.Row.Meta_id == RealmHost.Giant);
            boss.Hp = 0;
            zone.Kill(boss);
        });
        // 60 seconds are far below the respawn time of 1800, so a boss that is back by now has
        // returned early.
        Pass(60);
        Game.Do(() => Assert.Equal(returns, zone.Creatures.Any(one => one is { Row.Meta_id: RealmHost.Giant, IsDead: false })));
    }

    /// <summary>
    /// Reads the first objective only, for example (1, 0, 1) for a hunt that has just begun.
    /// </summary>
    static (int Quest, int Count, int Aim) State(QuestInfo quest) => (quest.QuestId, quest.Objectives[0].Count, quest.Objectives[0].Max_count);
}
