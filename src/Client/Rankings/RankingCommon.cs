using Ardo.Data;
using ardo_msg_rank;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Saves the player's ranks, so that windows can show how they have changed.</summary>
public static class RankingCommon
{
    /// <summary>Ranks and points that are written to the preferences when the ranking window closes.</summary>
    static readonly Dictionary<string, string> s_dicSaveData = [];

    /// <summary>Returns the saved rank and points if they are at least an hour old, else the current ones.</summary>
    public static (int Rank, long Point) GetLastRank(rank_type_e type, rank_second_type_e secondType, rank_my_info myInfo)
    {
        (int rank, long point) = (myInfo.My_rank, myInfo.My_rank_point_64);
        string key = $"{DataManager.Instance.Player?.UnitName}_{type}_{secondType}_myrank";
        long now = TimeManager.ServerTicks;
        if (rank < 1) return (rank, point);
        if (Preferences.GetString(key).Split('_') is not [var one, var two, var three]
            || !int.TryParse(one, out int lastRank) || !long.TryParse(two, out long lastPoint) || !long.TryParse(three, out long time))
        {
            s_dicSaveData[key] = $"{rank}_{point}_{now}";
            return (rank, point);
        }
        if (now - time < TimeSpan.TicksPerHour) return (rank, point);
        s_dicSaveData[key] = $"{rank}_{point}_{now}";
        return (lastRank, lastPoint);
    }

    public static void ClearSaveData() => s_dicSaveData.Clear();

    public static void Save()
    {
        foreach ((string key, string value) in s_dicSaveData) Preferences.Set(key, value);
        s_dicSaveData.Clear();
    }
}
