using money_meta;

namespace Ardo.Realm.Rules;

/// <summary>An amount of a currency, or of an item if the type is <see cref="money_type_e.item"/>.</summary>
public readonly record struct Price(money_type_e Type, long Amount, int Item = 0)
{
    public static Price Gold(long amount) => new(money_type_e.gold, amount);

    public static Price Diamond(long amount) => new(money_type_e.diamond, amount);

    public static Price Of(int item, long count) => new(money_type_e.item, count, item);
}
