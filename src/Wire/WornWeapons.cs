namespace Ardo.Wire;

/// <summary>Two weapons are worn, but one strikes at a time. The stronger one counts, with all that is in it, so that nobody loses by changing hands.</summary>
public static class WornWeapons
{
    /// <summary>Those of the worn things that make their owner stronger.</summary>
    /// <typeparam name="T">What stands for a thing.</typeparam>
    /// <param name="worn">All of them.</param>
    /// <param name="isWeapon">Whether one is a weapon.</param>
    /// <param name="power">What a weapon is worth with its steps and its jewel.</param>
    public static IEnumerable<T> ThatCount<T>(IReadOnlyCollection<T> worn, Func<T, bool> isWeapon, Func<T, int> power) =>
        worn.Except(worn.Where(isWeapon).OrderByDescending(power).Skip(1));
}
