using Ardo.Assets;
using Ardo.Data;
using ardo_define;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Quests;

// The light beam that marks the destination of the main quest.
public sealed partial class QuestManager
{
    const string DESTINATION_EFFECT = "bundle/effect/prefabs/common/fx_beacon", SIGN = "bundle/ui/quest/destination_mark";

    /// <summary>Objectives whose destination is a place without a visible target.</summary>
    static readonly HashSet<QuestCategory_e> s_Places = [QuestCategory_e.Move, QuestCategory_e.MoveAndHunt, QuestCategory_e.Guardian, QuestCategory_e.With];

    Node? m_QuestDestinationMark;

    public static bool IsAttachQuestArrow(quest_data questMetaData) =>
        questMetaData.Type == QuestType_e.Main && s_Places.Contains(questMetaData.Objective_type1);

    /// <summary>Updates the mark when a quest changes. A hunt that has made progress needs no mark, since the player has found its place.</summary>
    public void CheckQuestArrowMark(QuestInfo info, bool bRefresh)
    {
        if (info.Type != QuestType_e.Main) return;
        if (bRefresh && !info.Failed && Row(info.QuestId)?.Objective_type1 == QuestCategory_e.MoveAndHunt) DeAttachArrow();
        else CheckQuestArrowMark(info.QuestId, info.Failed);
    }

    public void CheckQuestArrowMark(int nQuestId, bool bFailed)
    {
        MessageSender.Instance.QuestNotifyFailed();
        UpdateFailArrow(nQuestId, bFailed);
        if (bFailed || Row(nQuestId) is not { } row || !IsAttachQuestArrow(row)) return;
        if (row.Zone_meta_id != Here || ArdoEx.CheckLastQuest(row)) DeAttachArrow();
        else if (GetQuestPosition(nQuestId) is var place && place != default) AttachArrow(new(place.X, place.Y, place.Z), row.Objective_type1);
    }

    /// <summary>Marks the place where a failed quest can be restarted, if that is in this zone.</summary>
    public void UpdateFailArrow(int nQuestID, bool bFail)
    {
        if (bFail && Row(nQuestID) is { } row && !ArdoEx.CheckLastQuest(row) && Row(row.Quest_meta_prior) is { } prior && prior.Zone_meta_id == Here
            && GetRetryPosition(row) is var place && place != default)
            AttachArrow(new(place.X, place.Y, place.Z), 0);
        else DeAttachArrow();
    }

    public void AttachArrow(Vector3 vPosition, QuestCategory_e category)
    {
        m_QuestDestinationMark = m_QuestDestinationMark.Live() ?? MakeMark();
        if (m_QuestDestinationMark is not { } mark) return;
        mark.Position = vPosition;
        mark.Active = true;
        mark.GetBelow<QuestDestinationMark>(inactive: true)?.SetIcon(category);
    }

    public void DeAttachArrow()
    {
        m_QuestDestinationMark.Live()?.Destroy(now: true);
        m_QuestDestinationMark = null;
    }

    static Node? MakeMark()
    {
        Node? beacon = RuntimeObjectManager.Instance?.Instantiate<Node>(DESTINATION_EFFECT, usePatch: true);
        if (beacon is not null) RuntimeObjectManager.Instance?.Instantiate<Node>(SIGN, usePatch: true)?.SetParent(beacon, keepWorld: false);
        return beacon;
    }

    static int Here => DataManager.Instance.Access<Data.World>().ZoneMetaID;

    static quest_data? Row(int id) => MetaTable.Instance.Get<quest_data>(id);
}
