using System.Collections;
using System.Reflection;

namespace Ardo.Realm.Accounts;

/// <summary>
/// Marks a saved date that must lie in the past. After a wrong system clock has been corrected, such a date can lie in the future, and a wait that began at it
/// would last too long. When loaded, it is therefore set to the time of the correction (<see cref="MonotonicClock.PutBack"/>). Never use this for an expiry
/// date: the player would lose the item.
/// </summary>
/// <param name="end">A property with the end of a wait that began at this date; it is moved by the same amount.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PastDateAttribute(string? end = null) : Attribute
{
    public string? End => end;

    /// <summary>If the date is the end of a wait: the longest possible wait in hours.</summary>
    public int Hours { get; init; }

    /// <summary>Returns a method that corrects these dates in an object; null if the type has none.</summary>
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
