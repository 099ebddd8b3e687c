using Ardo.Data;
using Ardo.World;
using ardo_define;
using questextension_meta;

namespace Ardo.Quests;

// Where the player's quests take place, and whom they are about.
public sealed partial class QuestManager
{
    /// <summary>The story plays in a world of the player's own just now.</summary>
    public static bool IsPhaseQuest =>
        Held.Any(quest => quest is { QuestType: QuestType_e.Main, IsAbleQuest: true, MetaData.Use_phase: true });

    /// <summary>Somebody here, or this place, would be lost if the player looked away now.</summary>
    /// <param name="nBut">A quest that doesn't count.</param>
    public static bool IsDefending(int nBut) => Held.Any(quest =>
        quest is { StartQuest: true, IsAbleQuest: true, IsComplete: false } && quest.MetaId != nBut && quest.ZoneMetaId == Here
        && quest.MetaData is { Objective_type1: QuestCategory_e.Protect or QuestCategory_e.Survival } && quest.CalcRemainTime() > 0);

    static IEnumerable<Quest.QuestElement> Held => DataManager.Instance.Access<Quest>().GetInfoIter().OfType<Quest.QuestElement>();

    /// <summary>The zone of the companion, and where he was last.</summary>
    (int Zone, Vector3 Place) m_vNpcPosition;

    public void SetNpcPosition(Vector3 vPos) => m_vNpcPosition = (Here, vPos);

    /// <summary>Where the person who walks with the player was last in this zone; zero when there is none.</summary>
    public Vector3 GetNpcPosition() => m_vNpcPosition.Zone == Here ? m_vNpcPosition.Place : default;

    /// <summary>0 when no quest wants this of the unit.</summary>
    public static int GetQuestMetaIdByUnit(int nUnitMetaId, QuestCategory_e eCategory) => Held
        .FirstOrDefault(quest => quest.StateCollect.Any(state => state.Category == eCategory && state.ObjectMetaId == nUnitMetaId))?.MetaId ?? 0;

    /// <summary>The place that a quest has for itself, else where it leads; the radius is in w, and zero means that nobody knows.</summary>
    public static Vector4 GetQuestPosition(int nQuestMetaId)
    {
        int extension = MetaTable.Instance.Get<quest_meta.quest_data>(nQuestMetaId)?.Questextension_meta_id ?? 0;
        return MetaTable.Instance.Get<questextension_data>(extension)?.Position is { } at
            ? new((float)at.X, (float)at.Y, (float)at.Z, (float)at.W)
            : QuestHandler.GetQuestPosition(nQuestMetaId);
    }

    /// <summary>
    /// Where the character has to go for a quest: to its target, to the gate that leads there, or, for what has failed, to where it is taken up again.
    /// </summary>
    public static Vector4 GetAutoQuestLocation(int nQuestMetaId)
    {
        Quest.QuestElement? quest = DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaId);
        if (quest is { Fail: true, MetaData: { } row } && Row(row.Quest_meta_prior) is { } prior)
            return prior.Zone_meta_id is 0 || prior.Zone_meta_id == Here ? GetRetryPosition(row) : GateTo(prior.Zone_meta_id);
        if (QuestHandler.IsEnd(quest?.MetaData)) return default;
        int zone = quest?.ZoneMetaId ?? 0;
        if (zone == 0 || zone == Here) return QuestHandler.GetQuestPosition(nQuestMetaId);
        return quest is not null && QuestFunc.GoesOnInWindow(quest) ? default : GateTo(zone);
    }

    static Vector4 GateTo(int zone) => ZoneRoute.To(zone) is { Gates: > 0 } way ? new(way.Exit, 1) : default;
}
