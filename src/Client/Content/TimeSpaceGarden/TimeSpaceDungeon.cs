using Ardo.Data;
using Ardo.Items;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>A dungeon of the time-space garden with one of its steps. A room refers to its dungeon by zone and step index.</summary>
public sealed record TimeSpaceDungeon(dungeon_data Dungeon, dungeon_step_data Step, int Index)
{
    public bool IsHardcore => ArdoEx.isHardcore(Dungeon.Type);

    /// <summary>For a normal dungeon its hardcore version, for a hardcore dungeon its normal version; null if that version isn't released.</summary>
    public dungeon_data? OtherDifficulty => MetaTable.Instance.Get<dungeon_data>(Dungeon.Switch_Meta_id) is { } twin && twin.Milestone.IsReached() ? twin
        : null;

    public static TimeSpaceDungeon? Of(int zoneMetaId, int index) =>
        MetaTable.Instance.Get<zone_data>(zoneMetaId) is { } zone && MetaTable.Instance.Get<dungeon_data>(zone.Zone_ex_meta_id) is { } dungeon
            && MetaTable.Instance.Get<dungeon_step_data>(zone.Step_meta_id) is { } step ? new(dungeon, step, index) : null;

    /// <summary>Returns the index of a zone's step in its dungeon; -1 if there is none.</summary>
    public static int StepOf(int zoneMetaId) =>
        MetaTable.Instance.Get<zone_data>(zoneMetaId) is { } zone && MetaTable.Instance.Get<dungeon_data>(zone.Zone_ex_meta_id)?.Step_meta_ids is { } steps
            ? steps.IndexOf(zone.Step_meta_id) : -1;

    /// <summary>Returns the dungeon with its highest step for the player's level, or with its first step if the level is too low for all.</summary>
    public static TimeSpaceDungeon? Of(dungeon_data dungeon)
    {
        TimeSpaceDungeon[] steps = [.. StepsOf(dungeon)];
        return steps.LastOrDefault(step => DataManager.Instance.Player?.Level >= step.Step.LimitLevel) ?? steps.FirstOrDefault();
    }

    public static IEnumerable<TimeSpaceDungeon> StepsOf(dungeon_data dungeon) => (dungeon.Step_meta_ids ?? [])
        .Select((id, index) => MetaTable.Instance.Get<dungeon_step_data>(id) is { } step && step.Milestone.IsReached()
            ? new TimeSpaceDungeon(dungeon, step, index) : null).OfType<TimeSpaceDungeon>();

    /// <summary>The possible rewards: the step's previews or, if it has none, its reward.</summary>
    public IEnumerable<RewardItem.IRewardData> Rewards => Step.Previews is { Count: > 0 } previews
        ? previews.Select(preview => RewardItem.RewardItemData.GetRewardItemData(preview.Item_meta_id, 1, 0))
        : RewardItem.RewardTypeData.Of(Step.Reward_meta_id);

    /// <summary>The reason why the player can't enter; empty if he can.</summary>
    public string EntryProblem => EntryProblems.TextOf(DungeonManager.EntryRequirementsOf(Dungeon, Step));
}
