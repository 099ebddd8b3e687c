namespace Ardo.Realm.Commerce;

/// <summary>The coupon codes that an account has redeemed.</summary>
public sealed class UsedCoupons
{
    public HashSet<string> Codes { get; set; } = [];
}
