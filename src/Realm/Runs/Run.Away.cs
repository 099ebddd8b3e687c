namespace Ardo.Realm.Runs;

// Tracks which members of a run are present, and how long absences affect their place and reward.
public abstract partial class Run
{
    /// <summary>How long a member may be away at a time without any consequences, so that a player can reconnect.</summary>
    static readonly TimeSpan s_brokenLine = TimeSpan.FromSeconds(30);

    /// <summary>Total absence that is always allowed in a match. In long matches more is allowed: a third of the match's length.</summary>
    static readonly TimeSpan s_allAbsences = TimeSpan.FromMinutes(1);

    /// <summary>When each character in <see cref="People"/> was present, by character ID.</summary>
    readonly RollbackDictionary<long, Attendance> m_attendance = [];

    /// <summary>Characters who have already received a reward before the end of the run.</summary>
    readonly RollbackSet<long> m_paid = [];
    DateTime? m_fightBegan, m_fightEnded;

    /// <summary>Whether the members play against each other. Then a member who is away for too long is removed.</summary>
    protected virtual bool IsAgainstOthers => false;

    /// <summary>Whether a character has finished its part of the run, so that being away costs nothing.</summary>
    protected virtual bool IsFinished(Character character) => false;

    /// <summary>
    /// Whether a character gets a share of the reward. For this it has to be present for a third of the fight, or miss no more than the time for one reconnect.
    /// </summary>
    protected bool HasShare(Character character) =>
        MissedBy(character) <= s_brokenLine || FoughtBy(character) * 3 >= FightSince(default) || IsFinished(character);

    /// <summary>Whether a living character has just lost the connection, or is loading the zone.</summary>
    protected bool MayReturnAlive(Character character) =>
        m_attendance[character.Id] is { IsPresent: false, Hp: not 0 } away && !IsAwayTooLong(character, Now - away.Since);

    /// <summary>Records that a character has received a reward. If the server shuts down afterwards, the character's entry price isn't refunded.</summary>
    protected void NotePaid(Character character) => m_paid.Add(character.Id);

    /// <summary>Removes the member who has been away longest, so that another character can join. Returns false if nobody has been away for too long.</summary>
    protected bool MakeRoom(Func<Character, bool> isAmong)
    {
        Character? gone = m_people.Where(character => isAmong(character) && IsAwayTooLong(character, Now - m_attendance[character.Id].Since))
            .MinBy(character => m_attendance[character.Id].Since);
        if (gone is not null)
            RemoveAbsent(gone);
        return gone is not null;
    }

    /// <summary>
    /// Handles an orderly shutdown of the server, for example after the last client has closed. Characters in a running match have lost it. They get no refund,
    /// and neither do characters who have already received a reward. All others get their entry price back, as after a crash.
    /// </summary>
    internal void EndWithRealm(Character character)
    {
        if (m_paid.Contains(character.Id))
            RunRegistry.ClearPayment(character);
        if (MayBeOut(character))
            RemoveAbsent(character);
    }

    /// <summary>Notes that a character's avatar has left the zone. The character may come back.</summary>
    internal void OnAvatarRemoved(Avatar avatar)
    {
        if (!m_attendance.TryGetValue(avatar.Character.Id, out Attendance? known))
            return;
        // A client that was closed while it was loading the zone hasn't been present, so the earlier absence goes on.
        if (known.IsPresent)
            known = new(false, Now, FoughtBy(avatar.Character));
        m_attendance[avatar.Character.Id] = known with { Place = avatar.Position, Hp = avatar.Hp };
    }

    bool IsPresent(Character character) => m_attendance[character.Id].IsPresent;

    /// <summary>Whether a character has lost its place in a match, by one long absence or by all absences together.</summary>
    bool IsOut(Character character) => MayBeOut(character) && !IsPresent(character)
        && (IsAwayTooLong(character, FightSince(m_attendance[character.Id].Since))
            || (MissedBy(character) > s_allAbsences && MissedBy(character) > TimeOf(Event_Zone_Step_e.Started) / 3));

    bool MayBeOut(Character character) =>
        IsAgainstOthers && Step is > Event_Zone_Step_e.CountDown and < Event_Zone_Step_e.Ended && !IsFinished(character);

    /// <summary>Whether a character has been away for longer than a reconnect takes. A client that is loading the zone has twice the time.</summary>
    bool IsAwayTooLong(Character character, TimeSpan time) => !IsPresent(character)
        && time > (Zone.Avatars.Any(avatar => avatar.Character == character) ? s_brokenLine * 2 : s_brokenLine);

    /// <summary>Removes a character who is away. The player is told after returning.</summary>
    void RemoveAbsent(Character character)
    {
        Leave(character);
        character.Get<RunRegistry.RunPaymentState>().IsMissed = true;
    }

    /// <summary>Returns for how much of the fight a character was present.</summary>
    TimeSpan FoughtBy(Character character)
    {
        Attendance known = m_attendance[character.Id];
        return known.IsPresent ? known.Fought + FightSince(known.Since) : known.Fought;
    }

    TimeSpan MissedBy(Character character) => FightSince(default) - FoughtBy(character);

    /// <summary>Returns how long the fight has lasted since the given time; for the default value, since its start.</summary>
    TimeSpan FightSince(DateTime time)
    {
        if (m_fightBegan is not { } began)
            return TimeSpan.Zero;
        TimeSpan fought = (m_fightEnded ?? Now) - (time > began ? time : began);
        return fought > TimeSpan.Zero ? fought : TimeSpan.Zero;
    }

    /// <summary>When a character was present, which means that the client was connected and had loaded the zone.</summary>
    /// <param name="IsPresent">Whether the character is present now.</param>
    /// <param name="Since">Since when the character has been present, or away.</param>
    /// <param name="Fought">For how much of the fight the character was present before <paramref name="Since"/>.</param>
    /// <param name="Place">Position at which the avatar last left the zone; null if it has never been there.</param>
    /// <param name="Hp">The avatar's health at that time.</param>
    sealed record Attendance(bool IsPresent, DateTime Since, TimeSpan Fought, Position? Place = null, int? Hp = null);
}
