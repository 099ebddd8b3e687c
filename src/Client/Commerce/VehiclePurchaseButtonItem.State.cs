namespace Ardo.Commerce;

public sealed partial class VehiclePurchaseButtonItem
{
    /// <summary>Whether the player has enough tickets, can pay for the missing tickets in another currency, or can do neither.</summary>
    public enum VEHICLE_PURCHASE_STATE
    {
        NOTSHORT = 0,
        SHORTTICKET = 1,
        SHORTALL = 2,
    }
}
