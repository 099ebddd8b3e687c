namespace Ardo.Realm.Items;

/// <summary>The ticket that does a character good at present.</summary>
public sealed class PremiumTicket
{
    /// <summary>Its row; 0 when there never was one.</summary>
    public int Kind { get; set; }

    public DateTime Ends { get; set; }

    /// <summary>When it has brought something last.</summary>
    [PastDate]
    public DateTime Paid { get; set; }

    /// <summary>Its row while it counts, else 0.</summary>
    public int At(DateTime now) => Ends > now ? Kind : 0;
}
