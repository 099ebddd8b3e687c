namespace Ardo.Realm.Pvp;

/// <summary>What a match has brought somebody.</summary>
readonly record struct ColosseumResult(long OldPoints, long NewPoints, int OldRank, int NewRank, int Pennies);
