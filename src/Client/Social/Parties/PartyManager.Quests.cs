using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Social;

// Party quests. Players who join the party can take part; players who leave the party give its quests up.
public sealed partial class PartyManager
{
    const int CANNOT = 21136, JOIN_IN = 21137, JOIN_IN_THIS = 21138, YES = 54226, NO = 56030, MOST_AT_ONCE = 2;

    static IEnumerable<int> PartyQuests => QuestManager.Instance.GetQuestHandler.GetQuestProgress(QuestType_e.DailyRandom)
        .Where(quest => MetaTable.Instance.Get<quest_data>(quest)?.Party_play == true);

    /// <summary>
    /// The party quest that the player was asked to join last, and his character. Static, because it must survive a change of zones, or he would be asked
    /// again.
    /// </summary>
    static (long Character, int Quest) s_asked;

    /// <summary>The quest that would end if the player left the party; null for none.</summary>
    public static quest_data? RunningPartyQuest => MetaTable.Instance.Get<quest_data>(PartyQuests.FirstOrDefault());

    public static void CancleDailyPartyQuest()
    {
        foreach (int quest in PartyQuests.ToArray()) NetworkManager.Instance?.cq_quest_giveup(quest);
    }

    /// <summary>
    /// Asks whether to join the party's quest, unless the player was asked before. If he is busy, the question waits. In dungeons and matches the party is the
    /// player's team, which has no quest.
    /// </summary>
    static void AskAlong(int nQuestMetaId)
    {
        (long, int) asked = (DataManager.Instance.Access<Data.Account>().CharacterDbID, nQuestMetaId);
        if (asked == s_asked || !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return;
        WaitManager.Instance.OnRunWaitAction(
            nameof(AskAlong), [static () => DataManager.Instance.Access<Data.World>().IsFieldOrTown && !QuestProcessor.IsBusy()], () =>
            {
                if (Model.PartyQuestMetaId != nQuestMetaId) return;
                s_asked = asked;
                if (!PartyQuests.Contains(nQuestMetaId)) AskAcceptPartyQuest(nQuestMetaId);
            }, bReplace: true);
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
