namespace Ardo.Realm.Pvp;

/// <summary>A character's rating and rank before and after a match, and the colosseum points (currency) earned in it.</summary>
readonly record struct ColosseumResult(long OldPoints, long NewPoints, int OldRank, int NewRank, int Pennies);
