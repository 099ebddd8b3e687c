namespace Ardo.Tests;

/// <summary>How much has been traded in a realm; it is kept with each deed, so that it is true after a kill too.</summary>
sealed class Traded
{
    public int Deeds { get; set; }

    public int Purchases { get; set; }
}
