namespace Ardo.Core;

/// <summary>
/// Aggregate functions that also return a value for empty sequences. They aren't extension methods, since the standard library has the same names.
/// </summary>
public static class LinqEx
{
    /// <summary>Returns the greatest value; the default value for an empty sequence.</summary>
    public static TValue? Max<T, TValue>(IEnumerable<T> source, Func<T, TValue> selector) =>
        IEnumerableEx.MaxBy(source.Select(selector), value => value);

    /// <summary>Returns the smallest value; the default value for an empty sequence.</summary>
    public static TValue? Min<T, TValue>(IEnumerable<T> source, Func<T, TValue> selector) =>
        IEnumerableEx.MinBy(source.Select(selector).DefaultIfEmpty(), value => value);

    /// <summary>Returns the sum. Integers may overflow without an error. Null counts as an empty sequence.</summary>
    public static TValue Sum<T, TValue>(IEnumerable<T>? source, Func<T, TValue> selector)
        where TValue : INumber<TValue> => (source ?? []).Aggregate(TValue.Zero, (sum, item) => unchecked(sum + selector(item)));

    /// <summary>Returns the average; NaN for an empty sequence.</summary>
    public static TValue Average<T, TValue>(IEnumerable<T> source, Func<T, TValue> selector)
        where TValue : IFloatingPointIeee754<TValue>
    {
        T[] items = [.. source];
        return Sum(items, selector) / TValue.CreateChecked(items.Length);
    }

    public static double Mul<T>(IEnumerable<T> source, Func<T, double> selector) =>
        source.Aggregate(1.0, (product, item) => product * selector(item));
}
