namespace Ardo.Core;

/// <summary>Sums and extremes that have an answer for no elements too; called by the class, as the run time has the same names.</summary>
public static class LinqEx
{
    /// <summary>The default for no elements.</summary>
    public static TValue? Max<T, TValue>(IEnumerable<T> source, Func<T, TValue> selector) =>
        IEnumerableEx.MaxBy(source.Select(selector), value => value);

    /// <inheritdoc cref="Max"/>
    public static TValue? Min<T, TValue>(IEnumerable<T> source, Func<T, TValue> selector) =>
        IEnumerableEx.MinBy(source.Select(selector).DefaultIfEmpty(), value => value);

    /// <summary>In the value's own type: whole numbers wrap around. No source is 0.</summary>
    public static TValue Sum<T, TValue>(IEnumerable<T>? source, Func<T, TValue> selector)
        where TValue : INumber<TValue> => (source ?? []).Aggregate(TValue.Zero, (sum, item) => unchecked(sum + selector(item)));

    /// <summary>Not a number for no elements.</summary>
    public static TValue Average<T, TValue>(IEnumerable<T> source, Func<T, TValue> selector)
        where TValue : IFloatingPointIeee754<TValue>
    {
        T[] items = [.. source];
        return Sum(items, selector) / TValue.CreateChecked(items.Length);
    }

    public static double Mul<T>(IEnumerable<T> source, Func<T, double> selector) =>
        source.Aggregate(1.0, (product, item) => product * selector(item));
}
