namespace Ardo.Realm.Accounts;

/// <summary>An item that a character owns.</summary>
public sealed class Item
{
    public long Id { get; set; }
    public int MetaId { get; set; }
    public int Count { get; set; } = 1;
}
