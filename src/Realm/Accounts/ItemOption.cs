namespace Ardo.Realm.Accounts;

/// <summary>An individual stat bonus of an item, in addition to the bonuses that all items of its type have.</summary>
public sealed record ItemOption(StatType_e Type, int Value, OptionGrade_e Grade, int Power);
