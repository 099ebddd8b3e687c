using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using ardo_msg_define;
using dungeon_meta;
using dungeon_step_meta;
using dungeongroup_meta;
using quest_meta;

namespace Ardo.Content;

/// <summary>The state of a dungeon type in the dungeon window.</summary>
/// <param name="Left">The remaining entries or keys, the next floor or the open mini game; or why the player can't enter.</param>
/// <param name="IsBest">Whether this type is highlighted as the recommended one.</param>
public readonly record struct DungeonGroupStatus(dungeongroup_data Group, DungeonGroupStatus.eState State, string Left, bool IsBest = false)
{
    const int LEFT = 86101, DONE = 86102, KEYS = 86103, FLOOR = 86104, LEVEL = 52086, GAME_ON = 87408, AFTER_QUEST = 23512;

    public enum eState
    {
        Open,
        Done,
        Locked,
    }

    public static DungeonGroupStatus Of(dungeongroup_data group)
    {
        if (DataManager.Instance.Player?.Level < group.Restraint_level)
            return new(group, eState.Locked, LocalizeText.Translation(LEVEL, group.Restraint_level));
        if (group.Restraint_level < 1 && !ContentsOpenManager.Instance.IsOpenContentsFromUIType(group.Display_ui_type))
            return new(group, eState.Locked, group.Lock_note ?? "");
        if (group.Type == DungeonType_e.SpecialWyrmhold) return Games(group);
        if (group.Type == DungeonType_e.DarkLair) return new(group, eState.Open, LocalizeText.Translation(FLOOR, DungeonManager.Instance.getCurDarklairStep));
        if (ArdoEx.IsNestDungeon(group.Type)) return new(group, eState.Open, LocalizeText.Translation(KEYS, KeysFor(group)));
        DungeonCountInfo[] counts = [.. (group.Dugeon_meta_ids ?? []).Select(DungeonManager.Instance.GetDungeonCountInfo).OfType<DungeonCountInfo>()];
        int left = counts.Sum(count => count.Max_count - count.Use_count);
        return counts.Length > 0 && left <= 0 ? new(group, eState.Done, LocalizeText.Translation(DONE))
            : new(group, eState.Open, LocalizeText.Translation(LEFT, left));
    }

    /// <summary>
    /// Returns the state of the mini games. All of them are locked until a quest is complete; after that, the text names the game that is open now.
    /// </summary>
    static DungeonGroupStatus Games(dungeongroup_data group)
    {
        int quest = ConfigManager.Instance.config.minigame.Main_lock_Quest;
        return quest > 0 && !QuestManager.IsComplete(quest)
            ? new(group, eState.Locked, LocalizeText.Translation(AFTER_QUEST, MetaTable.Instance.Get<quest_data>(quest)?.Meta_name ?? ""))
            : new(group, eState.Open, MiniGameManager.Instance.GetFirstActiveMinigame()?.Title is { } game ? LocalizeText.Translation(GAME_ON, game) : "");
    }

    static int KeysFor(dungeongroup_data group) =>
        MetaTable.Instance.Get<dungeon_data>(group.Dugeon_meta_ids is [var first, ..] ? first : 0)?.Step_meta_ids is [var step, ..]
            && MetaTable.Instance.Get<dungeon_step_data>(step) is { } row ? ItemManager.GetItemTotalCount(row.Need_item_meta_id) : 0;
}
