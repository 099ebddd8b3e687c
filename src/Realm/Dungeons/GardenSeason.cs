using Ardo.Realm.Rankings;

namespace Ardo.Realm.Dungeons;

/// <summary>What somebody has gathered in the garden.</summary>
public sealed class GardenSeason : SeasonPoints;
