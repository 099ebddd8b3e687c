using Ardo.Realm.Rankings;

namespace Ardo.Realm.Crafts;

/// <summary>A character's crafting points in the current season.</summary>
public sealed class MakingSeason : SeasonPoints;
