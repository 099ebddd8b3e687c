namespace Ardo.Realm.Commerce.Auction;

/// <summary>The gold with which a character has begun.</summary>
public sealed class Dowry
{
    public int Gold { get; set; }
}
