using rank_meta;

namespace Ardo.Rankings;

/// <summary>Identifies a leaderboard of the ranking window.</summary>
public readonly record struct RankTab(rank_type_e Type, rank_second_type_e SecondType);
