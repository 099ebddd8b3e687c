using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Social;

// The errands of a party: who joins may take part, who leaves gives them up.
public sealed partial class PartyManager
{
    const int CANNOT = 21136, JOIN_IN = 21137, JOIN_IN_THIS = 21138, YES = 54226, NO = 56030, MOST_AT_ONCE = 2;

    static IEnumerable<int> PartyQuests => QuestManager.Instance.GetQuestHandler.GetQuestProgress(QuestType_e.DailyRandom)
        .Where(quest => MetaTable.Instance.Get<quest_data>(quest)?.Party_play == true);

    /// <summary>The errand that the player was asked to join last. It outlives the zone, so that nobody is asked twice.</summary>
    static (long Character, int Quest) s_asked;

    /// <summary>The errand that leaving the party would end; none without one.</summary>
    public static quest_data? RunningPartyQuest => MetaTable.Instance.Get<quest_data>(PartyQuests.FirstOrDefault());

    public static void CancleDailyPartyQuest()
    {
        foreach (int quest in PartyQuests.ToArray()) NetworkManager.Instance?.cq_quest_giveup(quest);
    }

    /// <summary>The party has begun something, or the player has come to a party that is at it.</summary>
    static void AskAlong(int nQuestMetaId)
    {
        (long, int) asked = (DataManager.Instance.Access<Data.Account>().CharacterDbID, nQuestMetaId);
        if (asked == s_asked) return;
        s_asked = asked;
        if (!PartyQuests.Contains(nQuestMetaId)) AskAcceptPartyQuest(nQuestMetaId);
    }

    public static void AskAcceptPartyQuest(int nQuestMetaId)
    {
        if (MetaTable.Instance.Get<quest_data>(nQuestMetaId) is not { } row) return;
        if (QuestManager.Instance.GetQuestHandler.GetQuestProgress(QuestType_e.DailyRandom).Count > MOST_AT_ONCE || !IsOpen(row))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CANNOT, row.Meta_name));
            return;
        }
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(JOIN_IN), LocalizeText.Translation(JOIN_IN_THIS, row.Meta_name),
            () => NetworkManager.Instance?.cq_start_quest_at_menu(0, nQuestMetaId))
            {
                text1 = LocalizeText.Translation(YES),
                text2 = LocalizeText.Translation(NO),
            });
    }

    static bool IsOpen(quest_data? row) =>
        row is not null && !QuestManager.IsComplete(row.Meta_id) && QuestHandler.IsPlayableLevel(row.Meta_id)
        && (row.Quest_meta_prior == 0 || QuestManager.IsComplete(row.Quest_meta_prior));
}
