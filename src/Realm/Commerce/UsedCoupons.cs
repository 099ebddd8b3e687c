namespace Ardo.Realm.Commerce;

/// <summary>The codes that an account has had its presents for.</summary>
public sealed class UsedCoupons
{
    public HashSet<string> Codes { get; set; } = [];
}
