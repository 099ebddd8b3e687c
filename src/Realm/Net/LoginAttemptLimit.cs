namespace Ardo.Realm.Net;

/// <summary>
/// Slows down password guessing. Wrong passwords are counted per account and computer, so attempts from one computer don't lock out the others. They are also
/// counted per computer in total, but this total is ignored for accounts that have logged in from that computer before.
/// </summary>
public sealed class LoginAttemptLimit(Func<DateTime> now)
{
    const int FreeGuesses = 5, FreeGuessesOfMachine = 25, MaxKnown = 10_000;

    static readonly TimeSpan s_longest = TimeSpan.FromSeconds(30), s_forgets = TimeSpan.FromMinutes(15);

    readonly Dictionary<(string Account, string Machine), Guesses> m_guesses = [];
    readonly HashSet<(string, string)> m_atHome = [];

    DateTime Now => now();

    /// <summary>
    /// Whether a login to this account may be tried now. Each attempt counts as wrong until the password has been checked, so that parallel attempts don't
    /// evade the limit.
    /// </summary>
    public bool Allow(string account, string machine)
    {
        if (FreeAt((account, machine), FreeGuesses) > Now || (!m_atHome.Contains((account, machine)) && FreeAt(("", machine), FreeGuessesOfMachine) > Now))
            return false;
        if (m_guesses.Count >= MaxKnown)
            Forget();
        foreach ((string, string) key in new[] { (account, machine), ("", machine) })
            m_guesses[key] = new(m_guesses.GetValueOrDefault(key).Number + 1, Now);
        return true;
    }

    /// <summary>Removes the account's wrong attempts after a successful login.</summary>
    public void Forgive(string account, string machine)
    {
        m_atHome.Add((account, machine));
        if (m_guesses.Remove((account, machine)) && m_guesses.TryGetValue(("", machine), out Guesses all))
            m_guesses[("", machine)] = all with { Number = all.Number - 1 };
    }

    DateTime FreeAt((string, string) key, int free)
    {
        if (!m_guesses.TryGetValue(key, out Guesses guesses) || guesses.Number < free)
            return default;
        if (Now - guesses.Last < s_forgets)
            return guesses.Last + TimeSpan.FromSeconds(Math.Min(s_longest.TotalSeconds, Math.Pow(2, Math.Min(10, guesses.Number - free))));
        m_guesses.Remove(key);
        return default;
    }

    void Forget()
    {
        foreach ((string, string) key in m_guesses.Where(g => Now - g.Value.Last >= s_forgets).Select(g => g.Key).ToList())
            m_guesses.Remove(key);
    }

    readonly record struct Guesses(int Number, DateTime Last);
}
