/*
 * Leads each character through the main quests, one current quest at a time. The current quest
 * isn't stored: Present derives it as the first quest missing from DoneQuests, and QuestCount
 * holds the progress of that quest alone. After Follow has subscribed, an arrival sends the quest
 * list through Open, and a reported deed goes to Count, which calls Finish once the target is
 * reached.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Realm.Quests;

/// <summary>Leads everybody through the main quests, one after the other.</summary>
public sealed class QuestBook(GameServer server)
{
    /// <summary>
    /// Sorted because Present takes the first match, so the order of this list is the order of
    /// play.
    /// </summary>
    private readonly List<quest_data> m_quests = [.. server.Data.Rows<quest_data>().Values.Where(q => q.Type == QuestType_e.Main).OrderBy(q => q.Order)];

    /// <summary>
    /// Call this once: a second subscription would count every deed twice.
    /// </summary>
    public void Follow()
    {
        server.Arrived += Open;
        server.Achieved += Count;
    }

    private static QuestInfo Info(quest_data quest, int count) => new()
    {
        QuestId = quest.Meta_id,
        Type = quest.Type,
        Objectives = [new() { Type2 = quest.Objective_type1, Id = quest.Objective_meta_id1, Count = count, Max_count = quest.Objective_count1 }],
    };

    /// <summary>The first quest that isn't done, so that quests may be added anywhere in the row.</summary>
    private quest_data? Present(Character character) => m_quests.Find(q => !character.DoneQuests.Contains(q.Meta_id));

    private void Open(Avatar avatar) => avatar.Player.Send(Id_e.sn_quest_list, new sn_quest_list
    {
        ProgressQuests = Present(avatar.Character) is { } quest ? [Info(quest, avatar.Character.QuestCount)] : [],
        CompletedQuests = [.. avatar.Character.DoneQuests.Select(id => new CompletedQuestInfo { Quest_meta_id = id, Repeat_count = 1 })],
    });

    private void Count(Avatar avatar, QuestCategory_e deed, int id, int count)
    {
        Character character = avatar.Character;
        // Deeds that match a later quest are dropped, not saved up for it.
        if (Present(character) is not { } quest || quest.Objective_type1 != deed || quest.Objective_meta_id1 != id)
            return;
        // The cap lets the equality test below detect completion: with 4 of 5 done, a count of 3
        // gives 5, not 7, and the surplus is lost.
        character.QuestCount = Math.Min(quest.Objective_count1, character.QuestCount + count);
        avatar.Player.Send(Id_e.sn_quest_update, new sn_quest_update { QuestInfo = Info(quest, character.QuestCount) });
        if (character.QuestCount == quest.Objective_count1)
            Finish(avatar, quest);
    }

    private void Finish(Avatar avatar, quest_data quest)
    {
        Character character = avatar.Character;
        // Must precede the call to Present below, which would otherwise return this same quest
        // again.
        character.DoneQuests.Add(quest.Meta_id);
        // The next quest uses the same counter, so it has to start from zero.
        character.QuestCount = 0;
        avatar.Player.Send(Id_e.sn_quest_result, new sn_quest_result { QuestId = quest.Meta_id, Success = true, Repeat_count = 1, Show_result_ui = true });
        if (Present(character) is { } next)
            avatar.Player.Send(Id_e.sn_quest_start, new sn_quest_start { QuestId = next.Meta_id, QuestInfo = Info(next, 0) });
        Rewards.Give(avatar, quest.Reward_meta_id_basic, server);
    }
}
