using ardo_define;
using dungeon_step_meta;

namespace Ardo.Content;

/// <summary>A floor of the dark lair in its list.</summary>
/// <param name="rewardInfo">The boxes of a floor that is done.</param>
public sealed record DarkLairFloorData(dungeon_step_data dungeonStep, DarkLairFloorSteps step, darklair_reward_info? rewardInfo)
{
    public int Number => dungeonStep.Mission_data?.Step ?? 0;

    /// <summary>Somebody is on duty there, and has left a note.</summary>
    public bool IsBossFloor => HasNote(dungeonStep);

    /// <summary>Two boxes can be opened, the second one with a bent hairpin.</summary>
    public int GetRemainRewardCount => rewardInfo switch
    {
        null => 0,
        { Normal_reward_meta_id: < 1 } => 2,
        { Magicstick_reward_meta_id: < 1 } => 1,
        _ => 0,
    };

    public static bool HasNote(dungeon_step_data? step) => step?.Mission_data?.Mission_note_local_key > 0;
}
