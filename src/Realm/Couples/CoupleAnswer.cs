namespace Ardo.Realm.Social;

/// <summary>The other character's decision. The numbers are saved, so they must not change.</summary>
public enum CoupleAnswer
{
    None = 0,
    Yes = 1,

    /// <summary>Refused, or not answered in time.</summary>
    No = 2,
    HasParted = 3,
}
