using money_meta;

namespace Ardo.Realm.Rules;

/// <summary>What a character has of the rarer kinds of money.</summary>
[StoredAs("Coins")]
sealed class Currencies
{
    public Dictionary<money_type_e, int> Amounts { get; } = [];
}
