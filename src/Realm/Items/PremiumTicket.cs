namespace Ardo.Realm.Items;

/// <summary>The premium ticket that a character has used last.</summary>
public sealed class PremiumTicket
{
    /// <summary>Row ID of the ticket; 0 if the character has never used any.</summary>
    public int Kind { get; set; }

    public DateTime Ends { get; set; }

    /// <summary>When the ticket has last paid its reward.</summary>
    [PastDate]
    public DateTime Paid { get; set; }

    /// <summary>Returns the ticket's row ID if the ticket is valid at this time, otherwise 0.</summary>
    public int At(DateTime now) => Ends > now ? Kind : 0;
}
