using Ardo.Data;
using Ardo.Auto;
using Ardo.World;
using ardo_define;
using quest_meta;
using spawner_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Quests;

// Queries about the units and places that quests need.
public sealed partial class QuestHandler
{
    /// <summary>A unit within this distance in metres of a spawn point counts as spawned there.</summary>
    const float SPENT = 2;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Whether quests can progress in the current zone.</summary>
    public static bool IsQuestProgressableZone() => World.IsFieldOrTown;

    public static bool IsComplete(int nQuestMetaId) => QuestData.IsComplete(nQuestMetaId);

    public static bool IsPlayableLevel(int nQuestMetaId) => RowOf(nQuestMetaId) is { } row && IsSatisfyLevel(row);

    /// <summary>Whether the quest can be started: the level fits, and the previous quest is complete.</summary>
    public static bool IsPossibleQuest(int nQuestMetaId) => RowOf(nQuestMetaId) is { } row
        && (row.Type == QuestType_e.Main || !IsComplete(nQuestMetaId)) && IsSatisfyLevel(row) && IsPriorQuest(row.Quest_meta_prior);

    public static bool IsPriorQuest(int nQuestMetaId) => nQuestMetaId == 0 || IsComplete(nQuestMetaId);

    /// <summary>Whether the player has completed the quest that unlocks this warp point of a zone.</summary>
    public static bool CheckCanWarpZone(zone_data zoneData, int warpIdx)
    {
        if (zoneData.WarpPointLists is { } points && warpIdx >= 0 && warpIdx < points.Count)
            return MetaTable.Instance.Get<warppoint_data>(points[warpIdx]) is { } point && IsPriorQuest(point.Prior_quest_id);
        Debug.LogError("zoneData.WarpPointLists == null || zoneData.WarpPointLists.Count <= warpIdx");
        return false;
    }

    /// <summary>Whether the NPC has a quest that the player can accept now.</summary>
    public static bool IsNpcQuestUnitAcceptAble(int nUnitMetaId) =>
        QuestData.GetTryProvideQuestList(QuestType_e.Npc, out List<Quest.ProvideInfo> offers)
        && offers.Exists(offer => RowOf(offer.MetaId)?.Unit_meta_id == nUnitMetaId && IsPossibleQuest(offer.MetaId)
            && QuestManager.IsQuestProgressable(offer.MetaId)
        && QuestData.GetQuestInfo(offer.MetaId) is null or { Fail: true });

    /// <summary>Returns the objective of an active quest that concerns a unit; null if there is none.</summary>
    public static Quest.StateInfo? GetStateInfoByUnitMetaId(int nUnitMetaId)
    {
        if (nUnitMetaId == 0) return null;
        foreach (Quest.Element element in QuestData.GetInfoIter())
            if (element is Quest.QuestElement { StartQuest: true, Fail: false } quest)
                for (int i = 0; i < quest.StateCollect.Count; i++)
                    if (IsAbout(quest.StateCollect[i], nUnitMetaId)) return quest.StateCollect[i];
        return null;
    }

    public static Quest.QuestElement? QuestOf(Quest.StateInfo aim) =>
        QuestData.GetInfoIter().OfType<Quest.QuestElement>().FirstOrDefault(quest => quest.StateCollect.Contains(aim));

    /// <summary>Returns how many units of this type spawn in the current zone.</summary>
    internal static int CountOf(int unit) =>
        World.GetMapSpawnerList(World.ZoneMetaID).Where(home => home.Unit_meta_id == unit).Sum(home => Math.Max((int)home.Unit_count, 1));

    /// <summary>
    /// Returns the spawn point of these units that is nearest to the player; in another zone, the first one in the table. Spawn points of objects that have
    /// just been used come last.
    /// </summary>
    internal static Vector4 NearestOf(int zone, int[] units)
    {
        IEnumerable<spawner_data> homes = World.GetMapSpawnerList(zone).Where(home => units.Contains(home.Unit_meta_id));
        if (zone != World.ZoneMetaID || UnitManager.Instance is not { PC: { } pc } living) return homes.FirstOrDefault().Area;
        GimmickController[] spent = [.. living.Units.OfType<GimmickController>()
            .Where(unit => units.Contains(unit.p_UnitData.UnitMetaData.Meta_id) && !unit.IsFishingSpot && !AutoApproachController.CanUse(unit))];
        return homes.OrderBy(home => spent.Any(unit => Vector3.Distance(unit.p_Transform.Position, home.Place) < SPENT))
            .ThenBy(home => Vector3.DistanceSquared(pc.p_Transform.Position, home.Place)).FirstOrDefault().Area;
    }

    static bool IsSatisfyLevel(quest_data row) => Level >= row.Min_level && Level <= row.Max_level;

    static bool IsAbout(Quest.StateInfo state, int unit)
    {
        if (state.ObjectMetaId == unit || state.TargetUnitMetaId == unit) return true;
        for (int i = 0; i < state.CollectTargetList.Count; i++)
            if (state.CollectTargetList[i].Objective_meta_id == unit) return true;
        return false;
    }
}
