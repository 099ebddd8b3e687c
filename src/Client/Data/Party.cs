namespace Ardo.Data;

/// <summary>The player's party.</summary>
public sealed class Party : IData
{
    /// <summary>The zone for which the party is asked or matched; 0 for none.</summary>
    public int ZoneMetaId { get; set; }

    public void Release() => ZoneMetaId = 0;
}
