using Ardo.Data;
using Ardo.Items;
using ardo_define;
using gimmick_meta;
using quest_meta;
using questextension_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>Answers which units the player needs for the objectives of his quests. Auto-play, the maps and the arrows lead to them.</summary>
static class QuestAims
{
    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>Returns the first objective that isn't completed, or null.</summary>
    public static Quest.StateInfo? GetPossibleState(Quest.QuestElement quest) =>
        quest.StateCollect.FirstOrDefault(state => state.Category != 0 && state.Count < Math.Max(1, state.ObjectCount));

    /// <summary>Whether all that is left to do for a quest is to talk to an NPC.</summary>
    public static bool IsTalkLeft(int quest) =>
        DataManager.Instance.Access<Quest>().GetQuestInfo(quest) is { StartQuest: true, IsAbleQuest: true, MetaData: not null } held
        && GetPossibleState(held) is { Category: QuestCategory_e.Meeting or QuestCategory_e.Gesture or QuestCategory_e.Give } state
        && WantedNow(held, state) is [var whom] && MetaTable.Instance.Get<unit_data>(whom)?.UnitType == UnitType_e.Npc;

    /// <summary>
    /// Returns the ids of the units that the player needs next. If items to deliver or the key of a door are missing, these are the units that have them.
    /// </summary>
    public static int[] WantedNow(Quest.QuestElement quest, Quest.StateInfo state)
    {
        if (state.Category != QuestCategory_e.Give) return KeyFirst(KindsOf(state));
        return MissingGift(quest) is { } missing ? KindsOf(missing) : [quest.MetaData!.Give_npc_meta_id];
    }

    /// <summary>Returns the units of an objective. For items to collect these are the units that drop them.</summary>
    public static int[] KindsOf(Quest.StateInfo state)
    {
        if (state.CollectTargetList.Count > 0) return [.. state.CollectTargetList.Select(target => target.Objective_meta_id)];
        return state.Category is QuestCategory_e.Collect or QuestCategory_e.Give ? BearersOf(state.ObjectMetaId) : state.ObjectMetaId == 0 ? []
            : [state.ObjectMetaId];
    }

    /// <summary>Returns the units that appear for this quest only.</summary>
    public static IEnumerable<int> SpawnedFor(int quest) =>
        (MetaTable.Instance.Get<questextension_data>(MetaTable.Instance.Get<quest_data>(quest)?.Questextension_meta_id ?? 0)?.Spawn_patterns ?? [])
        .Select(pattern => MetaTable.Instance.Get<spawner_data>(pattern.Spawner_id)?.Unit_meta_id ?? 0).Where(unit => unit != 0);

    /// <summary>Returns the units that carry the key if the object needs one that the player lacks; otherwise the given units.</summary>
    public static int[] KeyFirst(int[] kinds) => kinds is [var door, ..] && MissingKey(door) is > 0 and int key ? BearersOf(key) : kinds;

    /// <summary>Returns the key item that the player lacks for using an object, if it can be found in this zone; otherwise 0.</summary>
    public static int MissingKey(int unit) =>
        WorkOf(unit)?.Item_meta_condition is > 0 and int key && ItemManager.GetItemTotalCount(key) == 0 && BearersOf(key).Length > 0 ? key : 0;

    /// <summary>Returns the item that the player has to fetch for an objective: one to deliver, or a key; 0 if nothing is missing.</summary>
    public static int MissingItem(Quest.QuestElement quest, Quest.StateInfo state) =>
        state.Category == QuestCategory_e.Give ? MissingGift(quest)?.ObjectMetaId ?? 0 : MissingKey(KindsOf(state).FirstOrDefault());

    /// <summary>Whether the object is a fishing place.</summary>
    public static bool IsWater(int unit) => WorkOf(unit)?.Type is GimmickType_e.Fishing or GimmickType_e.SeaFishing;

    /// <summary>Returns the first delivery objective for which the player lacks items; null if there is none.</summary>
    static Quest.StateInfo? MissingGift(Quest.QuestElement quest) => quest.StateCollect.FirstOrDefault(aim =>
        aim.Category == QuestCategory_e.Give && ItemManager.GetItemTotalCount(aim.ObjectMetaId) < aim.ObjectCount - aim.Count);

    static int[] BearersOf(int item) =>
        Data.World.GetSpawnerMetaDataToItemMetaId(item, World.GetMapSpawnerList(World.ZoneMetaID)) is { } spawner ? [spawner.Unit_meta_id] : [];

    static gimmick_data? WorkOf(int unit) => MetaTable.Instance.Get<gimmick_data>(MetaTable.Instance.Get<unit_data>(unit)?.Unit_ex_meta_id ?? 0);
}
