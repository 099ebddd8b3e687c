namespace Ardo.Realm.Social;

/// <summary>What the other one has decided; saved under these numbers.</summary>
public enum CoupleAnswer
{
    None = 0,
    Yes = 1,

    /// <summary>Or no answer in time.</summary>
    No = 2,
    HasParted = 3,
}
