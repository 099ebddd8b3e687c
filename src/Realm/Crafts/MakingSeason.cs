using Ardo.Realm.Rankings;

namespace Ardo.Realm.Crafts;

/// <summary>What a character has made.</summary>
public sealed class MakingSeason : SeasonPoints;
