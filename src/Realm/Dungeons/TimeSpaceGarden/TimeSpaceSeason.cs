using Ardo.Realm.Rankings;

namespace Ardo.Realm.Dungeons;

/// <summary>What somebody has gathered in the garden.</summary>
[StoredAs("GardenSeason")]
public sealed class TimeSpaceSeason : SeasonPoints;
