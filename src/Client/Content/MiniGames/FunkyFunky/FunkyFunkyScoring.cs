using minigame_meta;

namespace Ardo.Content;

/// <summary>Judges the rounds of "funkyfunky" and ranks the dancers.</summary>
public static class FunkyFunkyScoring
{
    /// <summary>
    /// Returns the result of a round. "Great" needs all arrows correct and great timing; "good" needs at least half of the arrows correct and at least good
    /// timing.
    /// </summary>
    public static MiniPointType_e Judge(string wanted, string entered, MiniPointType_e timing)
    {
        int right = wanted.Zip(entered).Count(pair => pair.First == pair.Second);
        if (right == 0 || timing is not (MiniPointType_e.good or MiniPointType_e.great)) return MiniPointType_e.bad;
        if (right == wanted.Length && timing == MiniPointType_e.great) return MiniPointType_e.great;
        return right * 2 >= wanted.Length ? MiniPointType_e.good : MiniPointType_e.bad;
    }

    /// <summary>Returns the result of another dancer's round, derived from the increase of his points.</summary>
    public static MiniPointType_e PointTypeOf(int increase, IEnumerable<minipoint>? points) =>
        increase == 0 ? MiniPointType_e.bad : points?.FirstOrDefault(point => point.Point_num == increase)?.Point_type ?? MiniPointType_e.bad;

    /// <summary>Sorts the dancers by points and sets their ranks. Dancers with equal points keep their order.</summary>
    public static List<minigame_player_rank_info> Rank(IEnumerable<minigame_player_rank_info> infos)
    {
        List<minigame_player_rank_info> ranked = [.. infos.OrderByDescending(info => info.Point)];
        for (int i = 0; i < ranked.Count; i++) ranked[i].Rank = i + 1;
        return ranked;
    }
}
