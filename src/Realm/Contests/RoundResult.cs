namespace Ardo.Realm.Contests;

/// <summary>What a match has brought somebody.</summary>
readonly record struct RoundResult(long OldPoints, long NewPoints, int OldRank, int NewRank, int Pennies);
