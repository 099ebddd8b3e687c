using Ardo.Dialogue;
using Ardo.Net;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Guides are quests too: nobody hears of them until they lead the player.</summary>
public sealed class GuideQuestProcessor : QuestProcessor
{
    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield break;
    }

    protected override IEnumerator coUpdateReward(Data.Quest.RewardInfo reward, quest_data row)
    {
        if (row.Meta_id == TutorialManager.Instance.p_progressQuestId) NetworkManager.Instance?.cq_quest_reward(row.Meta_id);
        yield break;
    }

    protected override void OnResult(QuestEvent happened) => TutorialManager.Instance.StartGuideFromQuest(happened.Row.Meta_id);

    protected override void OnChanged(QuestEvent happened)
    {
    }
}
