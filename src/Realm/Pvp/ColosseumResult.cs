namespace Ardo.Realm.Pvp;

/// <summary>A character's rating and rank before and after a match, and the colosseum points (currency) and items earned in it.</summary>
/// <param name="Items">Ids of the items.</param>
readonly record struct ColosseumResult(long OldPoints, long NewPoints, int OldRank, int NewRank, int Pennies, List<long> Items);
