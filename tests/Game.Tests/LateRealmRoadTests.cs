/*
 * Checks that auto-play stays on while the realm's answers are held back, once after a reward and
 * once after the question that opens a main quest. BeginAt places the character just before the
 * chosen quest, Follow switches auto-play on for it, and Achieve fulfils its objective in the
 * realm. The relayed line has to be made late before the step whose answer is to be delayed, and
 * on time again before the next part can arrive.
 */
using Ardo.Auto;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Ui;
using ardo_define;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>The realm takes its time between two parts of the story: whoever lets his character follow it need not press anything again.</summary>
public sealed class LateRealmRoadTests : CompanionPlayer
{
    const int MASKS = 1016, THREAD = 1017, ENOUGH = 1018, LINES = 21102003;

    /// <summary>Seconds; he would go on after one.</summary>
    const float LATE = 6;

    Character m_brenna = null!;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    [Fact]
    public void He_follows_the_story_however_late_its_next_part_comes()
    {
        BeginAt(MASKS);
        using SilentLine line = Relay();
        Follow(MASKS);
        Achieve(MASKS);
        HearOut();
        Await("his reward", () => Ui.IsOpenUI(eUI_TYPE.QuestReward));
        line.BeLate(true);
        Press("Enter");
        Await("he takes it", () => !Ui.IsOpenUI(eUI_TYPE.QuestReward));
        Pass(LATE);
        // Auto-play is still on but has no quest to follow, since the next one hasn't been
        // announced yet. That is why the id is 0.
        Assert.Equal((true, 0), (Auto.IsAutoQuest(), Auto.AutoQuestMetaId));
        line.BeLate(false);
        HearOut();
        Await("he follows the next part", () => Auto.IsAutoQuest() && Auto.AutoQuestMetaId == THREAD);
    }

    [Fact]
    public void He_begins_a_great_part_however_late_his_yes_is_answered()
    {
        BeginAt(ENOUGH);
        using SilentLine line = Relay();
        Follow(ENOUGH);
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.QuestMainAsk));
        line.BeLate(true);
        // Nothing is pressed here: auto-play itself has to accept the question.
        Await("his yes", () => !Ui.IsOpenUI(eUI_TYPE.QuestMainAsk));
        // Looks after each frame instead of once at the end, since a question that opened and
        // closed again in between would otherwise be missed.
        for (float passed = 0; passed < LATE; passed += Frame)
        {
            Step();
            Assert.False(Ui.IsOpenUI(eUI_TYPE.QuestMainAsk), $"he is asked again after {passed:0.0} s");
        }
        Assert.True(Auto.IsAutoQuest());
        line.BeLate(false);
        HearOut();
        Await("he follows it", () => Auto.IsAutoQuest() && Auto.AutoQuestMetaId == ENOUGH && QuestHandler.MainQuestInfo is { Fail: false });
    }

    void BeginAt(int quest) => m_brenna = Begin(character =>
    {
        (character.Level, character.Exp) = (24, 850_000);
        int order = Realm.Game!.Data.Find<quest_data>(quest)!.Order;
        character.DoneQuests.Clear();
        // Main quests with a smaller order count as done, so the given one is next. With orders 1,
        // 2 and 3 and the quest at 3, the first two are done and the third is open.
        character.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values
            .Where(other => other.Type == QuestType_e.Main && other.Order < order).Select(other => other.Meta_id));
        character.MoveTo(LINES, Ardo.Realm.World.Place.Of(Realm.Game.Data.Find<zone_data>(LINES)!.StartPosition));
    });

    void Follow(int quest) => Await("his way", () =>
    {
        if (Ui.IsOpenUI(eUI_TYPE.Dialog)) HearOut();
        // If auto-play is off, PlayQuest is called, but "&& false" makes this check fail anyway.
        // Only a later check, which finds auto-play on with the right quest, ends the wait.
        return Auto.IsAutoQuest() ? Auto.AutoQuestMetaId == quest : Auto.PlayQuest() && false;
    });

    void Achieve(int quest) => Realm.Game!.Do(() =>
    {
        quest_data row = Realm.Game.Data.Find<quest_data>(quest)!;
        // A quest names its aim either directly or in a list. An id of 0 means that the first
        // entry of the list is used. The whole count is then reported in one call.
        int aim = row.Objective_meta_id1 != 0 ? row.Objective_meta_id1 : row.Objective_list1![0].Objective_meta_id;
        Realm.Game.Achieve(Realm.Game.PlayerOf(m_brenna)!.Avatar!, row.Objective_type1, aim, row.Objective_count1);
    });
}
