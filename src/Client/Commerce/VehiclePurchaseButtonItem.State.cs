namespace Ardo.Commerce;

public sealed partial class VehiclePurchaseButtonItem
{
    /// <summary>Whether the tickets reach, or what would pay for the missing ones.</summary>
    public enum VEHICLE_PURCHASE_STATE
    {
        NOTSHORT = 0,
        SHORTTICKET = 1,
        SHORTALL = 2,
    }
}
