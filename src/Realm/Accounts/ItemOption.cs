namespace Ardo.Realm.Accounts;

/// <summary>An ability that one item has beside those of its kind.</summary>
public sealed record ItemOption(StatType_e Type, int Value, OptionGrade_e Grade, int Power);
