using Ardo.Data;
using ardo_define;
using questextension_meta;

namespace Ardo.Quests;

// Where the player's quests take place, and whom they are about.
public sealed partial class QuestManager
{
    /// <summary>The story plays in a world of the player's own just now.</summary>
    public static bool IsPhaseQuest =>
        Held.Any(quest => quest is { QuestType: QuestType_e.Main, IsAbleQuest: true, MetaData.Use_phase: true });

    static IEnumerable<Quest.QuestElement> Held => DataManager.Instance.Access<Quest>().GetInfoIter().OfType<Quest.QuestElement>();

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

    /// <summary>Where the character has to go for a quest: to its target, or to the way into its zone.</summary>
    public static Vector4 GetAutoQuestLocation(int nQuestMetaId)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        int zone = DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaId)?.ZoneMetaId ?? 0;
        return zone == 0 || zone == world.ZoneMetaID
            ? QuestHandler.GetQuestPosition(nQuestMetaId)
            : world.GetNextZoneWarpPosition(world.ZoneMetaID, zone);
    }
}
