/*
 * Plays two quests in a row against a running server: a visit to a person, then a wish for items
 * from that same person. The constructor edits both quest rows and restarts the host before the
 * test logs a player in. The steps of the test build on each other, since both quests share one
 * character.
 */
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_quest;
using quest_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Quests with dialogues.</summary>
public sealed class TalkTests : WorldHost
{
    const int Visit = 1, Gift = 2, Person = 200;

    public TalkTests()
    {
        GameData data = Host.Settings.Data!;
        quest_data visit = data.Find<quest_data>(Visit)!, gift = data.Find<quest_data>(Gift)!;
        (visit.Objective_type1, visit.Objective_meta_id1, visit.Begin_dialog_group, visit.End_dialog_group) = (QuestCategory_e.Meeting, Person, 11, 12);
        (gift.Objective_type1, gift.Objective_count1, gift.Give_npc_meta_id) = (QuestCategory_e.Give, 2, Person);
        // The rows are edited in place, so the restart has to follow the edits and come before a
        // player joins.
        Host.Restart();
    }

    [Fact]
    public void Who_speaks_first_and_last_is_heard_and_asks_for_what_he_waits_for()
    {
        TestClient anna = Play("Anna");
        using (anna)
        {
            Assert.Equal(Visit, anna.Expect<sn_quest_start>().QuestId);
            Pass(0.5);
            // The request names a unit in the world, not a row, so its id is read from what Anna
            // sees.
            int person = Variables(See(anna, Person))[SyncVar.UNIT_INSTANT_ID];
            anna.Tell(new cq_talk_npc { Unit_instant_id = person });
            // The next quest begins after the dialogue has ended and the reward has been taken.
            Assert.Equal((Visit, true), anna.Expect<sn_quest_rewardable>() is { } reward ? (reward.QuestId, reward.Show_dialogues) : default);
            anna.Ask<sa_quest_reward>(new cq_quest_reward { QuestId = Visit });
            anna.Tell(new cq_talk_npc { Unit_instant_id = person });
            sn_quest_give_popup wish = anna.Expect<sn_quest_give_popup>();
            Assert.Equal((RealmHost.Potion, 2), (wish.Give_item_meta_id1, wish.Give_item_count1));
            // If she has them, they come before all talk.
            Game.Do(() => Game.Inventory.Give(Find("Anna"), RealmHost.Potion, 2));
            // A success with unit id 0 and another popup: holding both potions brings up the wish
            // again instead of a talk.
            Assert.Equal(0, anna.Ask<sa_talk_npc_normal>(new cq_talk_npc { Unit_instant_id = person }).Unit_instant_id);
            anna.Expect<sn_quest_give_popup>();
        }
    }
}
