using System.Globalization;
using Ardo.Wire;
using ardo_define;
using character_meta;
using characterlevel_meta;
using reward_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>Helper functions for searching the tables.</summary>
public static class MetaFunc
{
    public static void GetClass(int unitMetaId, out JobType_e job, out sex_e sex)
    {
        character_data? row = MetaTable.Instance.Get<unit_data>(unitMetaId) is { } unit
            ? MetaTable.Instance.Get<character_data>(unit.Unit_ex_meta_id) : null;
        (job, sex) = (row?.JobType ?? 0, row?.Sex ?? 0);
    }

    /// <summary>Whether an NPC has this name. Players can't use such names, since they could be mistaken for the NPC.</summary>
    public static bool IsTownsperson(string name) => NpcNames.NamesOf(MetaTable.Instance.All<unit_data>(), unit => unit.Meta_name).Contains(name);

    /// <summary>Returns the progress (0 to 1) from the start of a level to the next level, or to the level <paramref name="goal"/> if that is higher.</summary>
    public static float CalculateExpRate(int level, long experience, int goal = 0)
    {
        if (IsMaxLevel(level) || MetaTable.Instance.Get<characterlevel_data>(Math.Max(level, goal - 1)) is not { } row) return 1;
        long previous = MetaTable.Instance.Get<characterlevel_data>(level - 1)?.MaxExp ?? 0;
        return row.MaxExp == previous ? 0 : (float)(experience - previous) / (row.MaxExp - previous);
    }

    /// <summary>Gets the value for a reward type in a reward table row; returns false if the row has none.</summary>
    public static bool GetRewardValue(int rewardMetaId, RewardType_e type, out int value)
    {
        reward_type_value? entry = Find(MetaTable.Instance.Get<reward_data>(rewardMetaId), type);
        value = entry?.Value ?? 0;
        return entry != null;
    }

    public static int GetRewardValue(reward_data? reward, RewardType_e type) => Find(reward, type)?.Value ?? 0;

    public static int GetMaxLevel() => ConfigManager.Instance.config.characterlevel_max;

    public static bool IsMaxLevel(int nLevel) => nLevel >= GetMaxLevel();

    public static int GetEnergyMax()
    {
        if (DataManager.Instance.Player is not { } player) return 0;
        characterlevel_data? level = MetaTable.Instance.All<characterlevel_data>().FirstOrDefault(row => row.Meta_id == player.Level);
        return player[SyncVar.PC_MAX_ENERGY_ADD] + (level?.MaxEnergy ?? 0);
    }

    /// <summary>Formats a share as a percentage with up to two decimal places.</summary>
    public static string GetExpFormat(float fExpRate) => string.Format(CultureInfo.InvariantCulture, "{0:0.##}%", fExpRate * 100);

    static reward_type_value? Find(reward_data? reward, RewardType_e type) => reward?.Reward_type_value_list?.Find(e => e.Type == type);
}
