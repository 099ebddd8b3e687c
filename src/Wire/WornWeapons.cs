namespace Ardo.Wire;

/// <summary>
/// Characters wear two weapons, but use one at a time. Only the stats of the stronger weapon count, so a character's stats stay the same when the player
/// switches weapons.
/// </summary>
public static class WornWeapons
{
    /// <summary>Returns the worn items whose stats count. <paramref name="power"/> returns the strength of a weapon with its upgrades.</summary>
    public static IEnumerable<T> ThatCount<T>(IReadOnlyCollection<T> worn, Func<T, bool> isWeapon, Func<T, int> power) =>
        worn.Except(worn.Where(isWeapon).OrderByDescending(power).Skip(1));
}
