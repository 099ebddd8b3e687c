using ardo_define;
using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Restarts a failed main quest when the player returns to the place where it can be restarted.</summary>
public sealed class QuestRetry : Component
{
    const float LOOK = 0.3f;

    /// <summary>Whether the restart has been requested since the player reached the place. Reset when he leaves it.</summary>
    bool m_bSendTryPacket;

    /// <summary>Returns the failed main quest that can be restarted beside this NPC, also if the player has declined that before; null for none.</summary>
    public static quest_data? At(UnitController npc) => Failed is { Retry_type: RetryType_e.Retry_and_popup } quest && IsThere(npc, quest) ? quest : null;

    protected override void OnCreated() => Every(LOOK, Look);

    void Look()
    {
        if (QuestManager.Instance.IsWaitGiveUpPackget || UnitManager.Instance?.PC is not { } pc) return;
        quest_data? row = Failed is { } quest && IsThere(pc, quest) ? quest : null;
        bool asked = m_bSendTryPacket;
        m_bSendTryPacket = row is not null;
        if (asked || row is null || QuestManager.IsRefused(row.Meta_id)) return;
        if (row.Retry_type == RetryType_e.Retry_and_popup) QuestManager.OpenQuestRunAsk(row);
        else NetworkManager.Instance?.cq_quest_try(row.Meta_id, true);
    }

    static quest_data? Failed => DataManager.Instance.Access<Quest>().GetTryQuestListByType(QuestType_e.Main, out List<Quest.QuestElement> story)
        ? story.Find(quest => quest is { Fail: true, WaitLevelUp: false, StartQuest: true, MetaData.Retry_type: not 0 }
            && (QuestManager.GoalZoneOf(quest) is not 0 and var zone ? zone : quest.ZoneMetaId)
                == DataManager.Instance.Access<Data.World>().ZoneMetaID)?.MetaData : null;

    static bool IsThere(UnitController unit, quest_data row) =>
        QuestManager.GetRetryPosition(row) is var place && place != default && Vector3.Distance(unit.p_Transform.Position, place.AsVector3()) <= place.W;
}
