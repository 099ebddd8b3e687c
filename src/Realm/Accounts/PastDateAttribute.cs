using System.Collections;
using System.Reflection;

namespace Ardo.Realm.Accounts;

/// <summary>
/// A saved date of something that has happened. When the machine's clock has been ahead and is right again, such dates lie in the future, and what waits for
/// the next day or hour would wait for years: they count as the moment at which the clock was put right (<see cref="MonotonicClock.PutBack"/>). Never on a date
/// until which somebody has something, since he would lose it.
/// </summary>
/// <param name="end">The date at which the wait that began then is over; it comes as much earlier.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PastDateAttribute(string? end = null) : Attribute
{
    public string? End => end;

    /// <summary>For the end of a wait: the hours that it lasts at most.</summary>
    public int Hours { get; init; }

    /// <summary>Corrects such dates of a saved class; null for one that has none.</summary>
    internal static Action<object, MonotonicClock>? CorrectionOf(Type type)
    {
        List<(PropertyInfo Date, TimeSpan Ahead, PropertyInfo? End)> dates = [];
        foreach (PropertyInfo date in type.GetProperties())
        {
            if (date.GetCustomAttribute<PastDateAttribute>() is { } past)
                dates.Add((date, TimeSpan.FromHours(past.Hours), past.End is null ? null : type.GetProperty(past.End)));
        }
        return dates.Count == 0 ? null : (value, clock) =>
            dates.ForEach(one => Correct(value, one.Date, clock.Now + one.Ahead, clock.PutBack + one.Ahead, one.End));
    }

    static void Correct(object value, PropertyInfo date, DateTime latest, DateTime right, PropertyInfo? end)
    {
        switch (date.GetValue(value))
        {
            case DateTime at when at > latest:
                date.SetValue(value, right);
                break;
            case long ticks when ticks > latest.Ticks:
                date.SetValue(value, right.Ticks);
                end?.SetValue(value, (long)end.GetValue(value)! - (ticks - right.Ticks));
                break;
            case List<DateTime> all:
                for (int i = 0; i < all.Count; i++)
                    all[i] = all[i] > latest ? right : all[i];
                break;
            case IDictionary all:
                foreach (object key in all.Keys.Cast<object>().Where(key => all[key] is DateTime at && at > latest).ToList())
                    all[key] = right;
                break;
        }
    }
}
