namespace Ardo.World;

/// <summary>Leads one unit of the world: its data, its model and what it does.</summary>
public partial class UnitController : UnitBase
{
    /// <summary>The model that wears the unit's equipment.</summary>
    public UnitParts? UnitParts { get; set; }
}
