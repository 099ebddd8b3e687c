using money_meta;

namespace Ardo.Realm.Rules;

/// <summary>A character's amounts of the less common currencies.</summary>
[StoredAs("Coins")]
sealed class Currencies
{
    public Dictionary<money_type_e, int> Amounts { get; } = [];
}
