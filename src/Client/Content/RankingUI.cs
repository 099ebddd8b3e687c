using rank_meta;

namespace Ardo.Content;

/// <summary>What the rankings open with.</summary>
public static class RankingUI
{
    public sealed record RankingParam(rank_type_e type = rank_type_e.power, rank_second_type_e secondType = rank_second_type_e.JOB_ALL);
}
