using Ardo.Dialogue;
using Ardo.Net;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Presents guide quests, which control the tutorial. The player doesn't see them, so they start without a notice and are rewarded without a window.
/// </summary>
public sealed class GuideQuestProcessor : QuestProcessor
{
    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State == eEVENT.New) TutorialManager.Instance.CheckDirectStartGuide(happened.Row.Meta_id);
        else if (happened.Row.Meta_id == TutorialManager.Instance.p_progressQuestId) NetworkManager.Instance?.cq_quest_reward(happened.Row.Meta_id);
    }

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield break;
    }

    protected override IEnumerator coUpdateReward(Data.Quest.RewardInfo reward, quest_data row)
    {
        yield break;
    }

    protected override void OnResult(QuestEvent happened) => TutorialManager.Instance.StartGuideFromQuest(happened.Row.Meta_id);

    protected override void OnChanged(QuestEvent happened)
    {
    }
}
