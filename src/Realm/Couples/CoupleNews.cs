namespace Ardo.Realm.Social;

/// <summary>What the other one has decided.</summary>
public enum CoupleNews
{
    None,
    Yes,

    /// <summary>Or no answer in time.</summary>
    No,
    HasParted,
}
