using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Takes a part of the story that went wrong up again, when the player is back where it began.</summary>
public sealed class QuestRetry : Component
{
    const float LOOK = 0.3f, THERE = 1.1f;

    protected override void OnCreated() => Every(LOOK, Look);

    static void Look()
    {
        if (QuestManager.Instance.IsWaitGiveUpPackget || UnitManager.Instance?.PC is not { } pc) return;
        int zone = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        DataManager.Instance.Access<Quest>().GetTryQuestListByType(QuestType_e.Main, out List<Quest.QuestElement> story);
        if (story.Find(quest => quest is { Fail: true, WaitLevelUp: false, StartQuest: true } && quest.ZoneMetaId == zone) is not { MetaData: { } row }) return;
        Vector4 place = QuestManager.GetRetryPosition(row);
        if (place == default || Vector3.Distance(pc.p_Transform.Position, new(place.X, place.Y, place.Z)) > Math.Max(THERE, place.W)) return;
        if (row.Retry_type == RetryType_e.Retry_and_popup && UIManager.Instance?.HasWindow(eUI_TYPE.QuestMainAsk) == true)
        {
            if (!UIManager.Instance.IsOpenUI(eUI_TYPE.QuestMainAsk)) QuestManager.OpenQuestRunAsk(row);
        }
        else if (row.Retry_type != 0) NetworkManager.Instance?.cq_quest_try(row.Meta_id, true);
    }
}
