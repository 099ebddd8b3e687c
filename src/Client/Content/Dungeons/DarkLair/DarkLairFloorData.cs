using ardo_define;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>A floor of the dark lair in the list.</summary>
/// <param name="rewardInfo">The reward boxes of a completed floor; null if there are none.</param>
public sealed record DarkLairFloorData(dungeon_step_data dungeonStep, DarkLairFloorSteps step, darklair_reward_info? rewardInfo)
{
    /// <summary>Whether this is a floor, and not one of the ends of the list.</summary>
    public bool IsFloor => step is not (DarkLairFloorSteps.Top or DarkLairFloorSteps.Bottom);

    public int Number => dungeonStep.Mission_data?.Step ?? 0;

    /// <summary>Whether the floor has a boss, who leaves a note with hints.</summary>
    public bool IsBossFloor => HasNote(dungeonStep);

    /// <summary>The number of reward boxes that can still be opened. The second box costs a magic stick.</summary>
    public int GetRemainRewardCount => rewardInfo switch
    {
        null => 0,
        { Normal_reward_meta_id: < 1 } => 2,
        { Magicstick_reward_meta_id: < 1 } => 1,
        _ => 0,
    };

    public static bool HasNote(dungeon_step_data? step) => step?.Mission_data?.Mission_note_local_key > 0;
}
