using money_meta;

namespace Ardo.Realm.Rules;

/// <summary>What a character has of the rarer kinds of money.</summary>
sealed class Coins
{
    public Dictionary<money_type_e, int> Amounts { get; } = [];
}
