using Ardo.Data;
using Ardo.Auto;
using Ardo.World;
using ardo_define;
using questextension_meta;
using quest_meta;
using spawner_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Quests;

// What the player's quests want of people and places.
public sealed partial class QuestHandler
{
    /// <summary>Metres from its home within which something worked on is that home's.</summary>
    const float SPENT = 2;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Quests go on here.</summary>
    public static bool IsQuestProgressableZone() => World.IsFieldOrTown;

    public static bool IsComplete(int nQuestMetaId) => QuestData.IsComplete(nQuestMetaId);

    public static bool IsPlayableLevel(int nQuestMetaId) => RowOf(nQuestMetaId) is { } row && IsSatisfyLevel(row);

    /// <summary>The quest may be begun: the level fits, and what comes before it is done.</summary>
    public static bool IsPossibleQuest(int nQuestMetaId) => RowOf(nQuestMetaId) is { } row
        && (row.Type == QuestType_e.Main || !IsComplete(nQuestMetaId)) && IsSatisfyLevel(row) && IsPriorQuest(row.Quest_meta_prior);

    public static bool IsPriorQuest(int nQuestMetaId) => nQuestMetaId == 0 || IsComplete(nQuestMetaId);

    /// <summary>Whether the player has done the quest that opens this warp point of a zone.</summary>
    public static bool CheckCanWarpZone(zone_data zoneData, int warpIdx)
    {
        if (zoneData.WarpPointLists is { } points && warpIdx >= 0 && warpIdx < points.Count)
            return MetaTable.Instance.Get<warppoint_data>(points[warpIdx]) is { } point && IsPriorQuest(point.Prior_quest_id);
        Debug.LogError("zoneData.WarpPointLists == null || zoneData.WarpPointLists.Count <= warpIdx");
        return false;
    }

    /// <summary>Somebody has a quest that the player can take now.</summary>
    public static bool IsNpcQuestUnitAcceptAble(int nUnitMetaId) =>
        QuestData.GetTryProvideQuestList(QuestType_e.Npc, out List<Quest.ProvideInfo> offers)
        && offers.Exists(offer => RowOf(offer.MetaId)?.Unit_meta_id == nUnitMetaId && IsPossibleQuest(offer.MetaId)
            && QuestManager.IsQuestProgressable(offer.MetaId)
        && QuestData.GetQuestInfo(offer.MetaId) is null or { Fail: true });

    /// <summary>What a quest under way wants of a unit; none when it wants nothing.</summary>
    public static Quest.StateInfo? GetStateInfoByUnitMetaId(int nUnitMetaId)
    {
        if (nUnitMetaId == 0) return null;
        foreach (Quest.Element element in QuestData.GetInfoIter())
            if (element is Quest.QuestElement { StartQuest: true, Fail: false } quest)
                for (int i = 0; i < quest.StateCollect.Count; i++)
                    if (IsAbout(quest.StateCollect[i], nUnitMetaId)) return quest.StateCollect[i];
        return null;
    }

    /// <summary>Where a quest leads, with the radius in w; zero when nobody knows.</summary>
    public static Vector4 GetQuestPosition(int nQuestMetaId) => RowOf(nQuestMetaId) is { } row ? GetQuestPosition(row) : default;

    /// <summary>The same, also for a quest that the player hasn't begun.</summary>
    public static Vector4 GetQuestPosition(quest_data row)
    {
        Quest.QuestElement? quest = QuestData.GetQuestInfo(row.Meta_id);
        if (quest?.GuideCollect is [{ GuidePosition: var guide }, ..] && guide != default) return guide;
        if (MetaTable.Instance.Get<questextension_data>(row.Questextension_meta_id)?.Position is { } at)
            return new((float)at.X, (float)at.Y, (float)at.Z, (float)at.W);
        // What is done already leads nowhere any more.
        IReadOnlyList<Quest.StateInfo> states = quest?.StateCollect ?? GetQuestStateList(row);
        return states.OrderBy(state => state.Count >= Math.Max(1, state.ObjectCount)).Select(state => NearestOf(row.Zone_meta_id, WantedNow(state)))
            .FirstOrDefault(place => place != default);

        // Whoever has all that he is to bring goes to whom it is for, and whoever lacks a key to where that is.
        List<int> WantedNow(Quest.StateInfo state) => quest is null ? [.. Targets(state)]
            : [.. state.Category == QuestCategory_e.Give ? AutoQuestController.WantedNow(quest, state) : AutoQuestController.KeyFirst([.. Targets(state)])];

        // What is to be gathered is found with those who bear it.
        static IEnumerable<int> Targets(Quest.StateInfo state) =>
            state.CollectTargetList.Select(target => target.Objective_meta_id).Prepend(state.ObjectMetaId).Where(unit => unit != 0);
    }

    /// <summary>How many of a kind live in this zone.</summary>
    internal static int CountOf(int unit) =>
        World.GetMapSpawnerList(World.ZoneMetaID).Where(home => home.Unit_meta_id == unit).Sum(home => Math.Max((int)home.Unit_count, 1));

    /// <summary>Where the nearest of these units lives; in another zone the first counts. What has just been worked on is left for later.</summary>
    internal static Vector4 NearestOf(int zone, List<int> units)
    {
        IEnumerable<spawner_data> homes = World.GetMapSpawnerList(zone).Where(home => units.Contains(home.Unit_meta_id));
        if (zone != World.ZoneMetaID || UnitManager.Instance is not { PC: { } pc } living) return PlaceOf(homes.FirstOrDefault());
        GimmickController[] spent = [.. living.Units.OfType<GimmickController>()
            .Where(unit => units.Contains(unit.p_UnitData.UnitMetaData.Meta_id) && !unit.IsFishingSpot && !AutoApproachController.CanUse(unit))];
        return PlaceOf(homes.OrderBy(home => spent.Any(unit => Vector3.Distance(unit.p_Transform.Position, PlaceOf(home).AsVector3()) < SPENT))
            .ThenBy(home => Vector3.DistanceSquared(pc.p_Transform.Position, PlaceOf(home).AsVector3())).FirstOrDefault());
    }

    static Vector4 PlaceOf(spawner_data? home) => home is null ? default : new((float)home.X, (float)home.Y, (float)home.Z, (float)home.Radius);

    static bool IsSatisfyLevel(quest_data row) => Level >= row.Min_level && (row.Max_level == 0 || Level <= row.Max_level);

    static bool IsAbout(Quest.StateInfo state, int unit)
    {
        if (state.ObjectMetaId == unit || state.TargetUnitMetaId == unit) return true;
        for (int i = 0; i < state.CollectTargetList.Count; i++)
            if (state.CollectTargetList[i].Objective_meta_id == unit) return true;
        return false;
    }
}
