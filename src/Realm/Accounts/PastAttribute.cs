using System.Collections;
using System.Reflection;

namespace Ardo.Realm.Accounts;

/// <summary>
/// A saved date of something that has happened. One that lies in the future is of a day on which the machine's clock was wrong, and counts as now: nobody
/// waits for that day to come.
/// </summary>
/// <param name="then">The dates of what was to come after it, which come as much earlier.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PastAttribute(params string[] then) : Attribute
{
    /// <summary>How far ahead it can lie all the same, for the end of a wait that is never longer.</summary>
    public int Hours { get; init; }

    /// <summary>What puts such dates of a saved class right; null for one that has none.</summary>
    internal static Action<object, DateTime>? CorrectionOf(Type type)
    {
        List<(PropertyInfo Date, TimeSpan Ahead, PropertyInfo[] Then)> dates =
        [
            .. type.GetProperties().Where(date => date.IsDefined(typeof(PastAttribute)))
                .Select(date => (date, date.GetCustomAttribute<PastAttribute>()!))
                .Select(found => (found.date, TimeSpan.FromHours(found.Item2.Hours), found.Item2.Names.Select(name => type.GetProperty(name)!).ToArray())),
        ];
        return dates.Count == 0 ? null : (value, now) => dates.ForEach(one => Correct(value, one.Date, now + one.Ahead, one.Then));
    }

    string[] Names => then;

    static void Correct(object value, PropertyInfo date, DateTime latest, PropertyInfo[] then)
    {
        switch (date.GetValue(value))
        {
            case DateTime at when at > latest:
                date.SetValue(value, latest);
                Advance(value, then, at - latest);
                break;
            case long ticks when ticks > latest.Ticks:
                date.SetValue(value, latest.Ticks);
                Advance(value, then, new(ticks - latest.Ticks));
                break;
            case List<DateTime> all:
                for (int i = 0; i < all.Count; i++)
                    all[i] = all[i] > latest ? latest : all[i];
                break;
            case IDictionary all:
                foreach (object key in all.Keys.Cast<object>().Where(key => all[key] is DateTime at && at > latest).ToList())
                    all[key] = latest;
                break;
        }
    }

    static void Advance(object value, PropertyInfo[] dates, TimeSpan by)
    {
        foreach (PropertyInfo date in dates)
        {
            // One that was never set stays so.
            if (date.GetValue(value) is DateTime at && at.Ticks > by.Ticks)
                date.SetValue(value, at - by);
            else if (date.GetValue(value) is long ticks && ticks > by.Ticks)
                date.SetValue(value, ticks - by.Ticks);
        }
    }
}
