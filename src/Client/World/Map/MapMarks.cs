/*
 * Turns quest progress, zone spawners and treasure maps into MapMark values for one zone.
 * QuestMarks joins outbreak, offers, running quests and treasures; in dungeons, guild wars and the
 * colosseum only the treasures remain. Each source filters by zone, TypeOf picks the icon of a
 * running quest, and Of and At build marks. No quest state is kept here, so callers must ask again
 * after a quest has changed.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using ardo_define;
using quest_meta;
using spawner_meta;
using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

/// <summary>Lists the marks that the maps show for a zone.</summary>
public static class MapMarks
{
    /// <summary>Objectives without a place in the zone, which the zone's large map doesn't mark.</summary>
    static readonly QuestCategory_e[] s_elsewhere =
        [QuestCategory_e.NestOrHell, QuestCategory_e.ColosseumTeam, QuestCategory_e.ColosseumSingle, QuestCategory_e.ColosseumSurvival];

    static Data.World World => DataManager.Instance.Access<Data.World>();

    static Quest Quests => DataManager.Instance.Access<Quest>();

    /// <summary>Returns the marks for outbreaks, for quests in progress and on offer, and for treasures of the player's maps.</summary>
    public static IEnumerable<MapMark> QuestMarks(int nZoneMetaId, bool isLargeMap = false) =>
        World is { IsDungeon: false, IsGuildWar: false, IsColosseum: false }
            ? [.. OutBreak(nZoneMetaId), .. Offers(nZoneMetaId), .. Running(nZoneMetaId, isLargeMap), .. Treasures(nZoneMetaId)]
            : Treasures(nZoneMetaId);

    /// <summary>Returns the marks for NPCs and resources. Some of them are visible only until a quest is complete.</summary>
    public static IEnumerable<MapMark> Spawners(int nZoneMetaId) =>
        World.GetMapGimmickInfoSpawnerList(nZoneMetaId).Where(IsVisible).Select(spawner => Of(spawner, eICON_TYPE.Resource))
            .Concat(World.GetMapNpcInfoSpawnerList(nZoneMetaId).Where(IsVisible).Select(spawner => Of(spawner, eICON_TYPE.Npc)));

    /// <summary>
    /// A Visible_quest of 0 sets no condition. With 7, the spawner stays visible until
    /// IsComplete(7) is true.
    /// </summary>
    public static bool IsVisible(spawner_data spawner) =>
        spawner.Use_zone_initialize && (spawner.Visible_quest == 0 || !QuestHandler.IsComplete(spawner.Visible_quest));

    /// <summary>Returns the spawn points of people and things that are in a zone only for an active quest. Those without a map icon are left out.</summary>
    public static IEnumerable<spawner_data> QuestSpawners(int nZoneMetaId) => Quests.GetInfoIter().OfType<Quest.QuestElement>()
        .Where(quest => quest is { StartQuest: true, IsAbleQuest: true } && quest.ZoneMetaId == nZoneMetaId)
        .SelectMany(quest => quest.MetaData?.Spawners ?? []).Select(id => MetaTable.Instance.Get<spawner_data>(id)).OfType<spawner_data>()
        .Where(spawner => World.GetMapGimmickInfoSpawnerList(nZoneMetaId).Contains(spawner) || World.GetMapNpcInfoSpawnerList(nZoneMetaId).Contains(spawner));

    /// <summary>Whether the NPC offers a quest or is needed for an active one.</summary>
    public static bool IsWanted(spawner_data spawner) =>
        QuestHandler.IsNpcQuestUnitAcceptAble(spawner.Unit_meta_id) || QuestHandler.GetStateInfoByUnitMetaId(spawner.Unit_meta_id) is not null;

    /// <summary>Returns the icon of an active quest; null if maps don't show it.</summary>
    public static eICON_TYPE? TypeOf(quest_data row, bool bFail, bool bWaitLevelUp)
    {
        bool retry = row.Retry_type == RetryType_e.Retry_and_popup;
        // The order of the arms matters. The first two settle failed quests, so one that isn't a
        // main quest gets null and the later arms needn't test bFail. A main quest with retry but
        // without Auto_play gives MainQuestActiveHard, or MainQuestActiveHardFail once failed.
        // bWaitLevelUp counts only for main quests without retry.
        return row.Type switch
        {
            QuestType_e.Main when bFail =>
                !retry ? eICON_TYPE.MainQuestFail : row.Auto_play ? eICON_TYPE.MainQuestActiveFail : eICON_TYPE.MainQuestActiveHardFail,
            _ when bFail => null,
            QuestType_e.Main when retry => row.Auto_play ? eICON_TYPE.MainQuestActive : eICON_TYPE.MainQuestActiveHard,
            QuestType_e.Main => bWaitLevelUp ? eICON_TYPE.MainQuestFail : eICON_TYPE.MainQuest,
            QuestType_e.Npc or QuestType_e.Maribel => eICON_TYPE.NpcQuest,
            QuestType_e.DailyRandom => eICON_TYPE.DailyQuest,
            _ => eICON_TYPE.LocalQuest,
        };
    }

    static IEnumerable<MapMark> Offers(int zone)
    {
        // The first type in Told gets no marks for offers, although Running includes it.
        foreach (QuestType_e type in QuestTypes.Told.Skip(1))
        {
            Quests.GetTryProvideQuestList(type, out List<Quest.ProvideInfo> offers);
            foreach (Quest.ProvideInfo offer in offers)
            {
                bool local = type == QuestType_e.Local;
                // Local quests skip the level test; the others must pass IsPlayableLevel too.
                if (offer.ZoneMetaID != zone || !QuestHandler.IsPossibleQuest(offer.MetaId)
                    || !(local || QuestHandler.IsPlayableLevel(offer.MetaId)))
                    continue;
                yield return At(local ? eICON_TYPE.WaitLocalQuest : eICON_TYPE.WaitNpcQuest, offer.MetaId, offer.Guide);
            }
        }
    }

    /// <summary>
    /// The outbreak is marked only if the requested zone is the one in World.ZoneMetaID, so maps of
    /// other zones don't show it.
    /// </summary>
    static IEnumerable<MapMark> OutBreak(int zone) => zone == World.ZoneMetaID && QuestManager.CurrentOutBreak is { Meta_id: var quest }
        ? [At(eICON_TYPE.OutBreakQuest, quest, QuestManager.GetQuestPosition(quest))]
        : [];

    static IEnumerable<MapMark> Running(int zone, bool isLargeMap)
    {
        foreach (QuestType_e type in QuestTypes.Told)
        {
            Quests.GetTryQuestListByType(type, out List<Quest.QuestElement> quests);
            foreach (Quest.QuestElement quest in quests)
            {
                if (quest is not { StartQuest: true, MetaData: { } row } || !IsReachable(row)) continue;
                if (isLargeMap && s_elsewhere.Contains(row.Objective_type1)) continue;
                // The zone of the goal decides here, not the quest's own ZoneMetaId as in
                // QuestSpawners. A quest without an icon is dropped together with its NPCs.
                if (QuestManager.GoalZoneOf(quest) != zone || TypeOf(row, quest.Fail, quest.WaitLevelUp) is not { } icon) continue;
                // Comes before the test of the goal's position, so a quest without one still shows
                // its NPCs.
                if (quest.IsAbleQuest)
                    foreach (MapMark folk in SetQuestNpcIcon(row.Spawners ?? [])) yield return folk;
                // A goal equal to default counts as no position and gets no mark.
                if (QuestManager.GoalOf(quest) is var place && place != default)
                    yield return At(icon, quest.MetaId, place) with { Pinned = type == QuestType_e.Main };
            }
        }
    }

    /// <summary>
    /// Rejects quests with Impossible in either objective, and main quests for which CheckLastQuest
    /// holds. Running asks this first, so their NPCs aren't marked either.
    /// </summary>
    static bool IsReachable(quest_data row) =>
        row.Objective_type1 != QuestCategory_e.Impossible && row.Objective_type2 != QuestCategory_e.Impossible
        && !(row.Type == QuestType_e.Main && ArdoEx.CheckLastQuest(row));

    /// <summary>Returns the marks for NPCs that appear only for a quest.</summary>
    static IEnumerable<MapMark> SetQuestNpcIcon(List<int> spawners) => spawners.Select(id => MetaTable.Instance.Get<spawner_data>(id))
        .Where(spawner => spawner is { Map_icon_path.Length: > 0 }).Select(spawner => Of(spawner!, eICON_TYPE.Npc));

    /// <summary>
    /// The mark carries the spawner's id, not the treasure map's. OfType drops entries for which no
    /// spawner row is found.
    /// </summary>
    static IEnumerable<MapMark> Treasures(int zone) =>
        DataManager.Instance.Access<TreasureMap>().ActiveTreasureMapList.Where(map => map.ZoneMetaId == zone)
        .Select(map => MetaTable.Instance.Get<spawner_data>(map.SpawnerMetaId)).OfType<spawner_data>()
        .Select(spawner => new MapMark(eICON_TYPE.Treasure, spawner.Meta_id, spawner.Place, (float)spawner.Radius));

    /// <summary>
    /// Leaves the radius at 0, which is why Treasures builds its marks itself.
    /// </summary>
    static MapMark Of(spawner_data spawner, eICON_TYPE type) =>
        new(type, spawner.Meta_id, spawner.Place, Sprite: spawner.Map_icon_path, Depth: spawner.Map_icon_depth);

    /// <summary>
    /// Splits the vector into position and radius: (10, 0, 20, 5) becomes the place (10, 0, 20)
    /// with radius 5.
    /// </summary>
    static MapMark At(eICON_TYPE type, int id, Vector4 place) => new(type, id, new(place.X, place.Y, place.Z), place.W);
}
