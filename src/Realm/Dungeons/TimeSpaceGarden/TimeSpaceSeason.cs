using Ardo.Realm.Rankings;

namespace Ardo.Realm.Dungeons;

/// <summary>A character's points from garden dungeons in the current season.</summary>
[StoredAs("GardenSeason")]
public sealed class TimeSpaceSeason : SeasonPoints;
