namespace Ardo.Realm.Accounts;

/// <summary>A stat bonus of a single item, in addition to those of its item type.</summary>
public sealed record ItemOption(StatType_e Type, int Value, OptionGrade_e Grade, int Power);
