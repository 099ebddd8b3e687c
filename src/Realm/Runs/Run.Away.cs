namespace Ardo.Realm.Runs;

// Who is present and who is away, and what an absence costs. Every rule reads the one record that each person of a run has.
public abstract partial class Run
{
    /// <summary>How long a broken line takes to come back. A single absence up to this length costs nothing.</summary>
    static readonly TimeSpan s_brokenLine = TimeSpan.FromSeconds(30);

    /// <summary>How long all absences in a match may last together, if a third of the match is less.</summary>
    static readonly TimeSpan s_allAbsences = TimeSpan.FromMinutes(1);

    /// <summary>By character. It has the same people as <see cref="People"/>.</summary>
    readonly RollbackDictionary<long, Attendance> m_attendance = [];

    /// <summary>Characters who were paid something before the end of the run.</summary>
    readonly RollbackSet<long> m_paid = [];
    DateTime? m_fightBegan, m_fightEnded;

    /// <summary>Its people are against each other: whoever stays away is out, as if he had left.</summary>
    protected virtual bool IsAgainstOthers => false;

    /// <summary>Whether a character has done all that there was to do, and so loses nothing by being away.</summary>
    protected virtual bool IsThrough(Character character) => false;

    /// <summary>Whether a character has a share in the prize: he was present for a third of the fight, or missed no more than one broken line.</summary>
    protected bool HasShare(Character character) =>
        MissedBy(character) <= s_brokenLine || FoughtBy(character) * 3 >= FightSince(default) || IsThrough(character);

    /// <summary>Notes that a character was paid something: a realm that ends in order doesn't give his fare back.</summary>
    protected void NotePaid(Character character) => m_paid.Add(character.Id);

    /// <summary>Removes whoever has been away longest, so that another character can join; false if nobody has been away for too long.</summary>
    protected bool MakeRoom(Func<Character, bool> isAmong)
    {
        Character? gone = m_people.Where(character => isAmong(character) && IsAwayTooLong(character, Server.Now - m_attendance[character.Id].Since))
            .MinBy(character => m_attendance[character.Id].Since);
        if (gone is not null)
            LetGo(gone);
        return gone is not null;
    }

    /// <summary>
    /// The realm ends in order, as it does when the last game is closed: a match that is still on is lost, and whoever was paid something gets no fare back.
    /// All others do, as after a crash.
    /// </summary>
    internal void EndWithRealm(Character character)
    {
        if (m_paid.Contains(character.Id))
            RunRegistry.ClearPayment(character);
        if (MayBeOut(character))
            LetGo(character);
    }

    /// <summary>A character's unit has left the zone; he himself may come back.</summary>
    internal void OnAvatarRemoved(Avatar avatar)
    {
        if (!m_attendance.TryGetValue(avatar.Character.Id, out Attendance? known))
            return;
        // A game that is closed while it loads ends no absence, and begins none.
        if (known.IsPresent)
            known = new(false, Server.Now, FoughtBy(avatar.Character));
        m_attendance[avatar.Character.Id] = known with { Place = avatar.Position, Hp = avatar.Hp };
    }

    bool IsPresent(Character character) => m_attendance[character.Id].IsPresent;

    /// <summary>Whether a character has lost his place in a match, by one long absence or by all of them together.</summary>
    bool IsOut(Character character) => MayBeOut(character) && !IsPresent(character)
        && (IsAwayTooLong(character, FightSince(m_attendance[character.Id].Since))
            || (MissedBy(character) > s_allAbsences && MissedBy(character) > TimeOf(Event_Zone_Step_e.Started) / 3));

    bool MayBeOut(Character character) =>
        IsAgainstOthers && Step is > Event_Zone_Step_e.CountDown and < Event_Zone_Step_e.Ended && !IsThrough(character);

    /// <summary>Whether a character is away, and for longer than a broken line takes. If his game loads again, it may take as long once more.</summary>
    bool IsAwayTooLong(Character character, TimeSpan time) => !IsPresent(character)
        && time > (Zone.Avatars.Any(avatar => avatar.Character == character) ? s_brokenLine * 2 : s_brokenLine);

    /// <summary>Removes a character who is away. He reads so when he is back.</summary>
    void LetGo(Character character)
    {
        Leave(character);
        character.Get<RunRegistry.RunPaymentState>().IsMissed = true;
    }

    /// <summary>For how much of the fight a character was present.</summary>
    TimeSpan FoughtBy(Character character)
    {
        Attendance known = m_attendance[character.Id];
        return known.IsPresent ? known.Fought + FightSince(known.Since) : known.Fought;
    }

    TimeSpan MissedBy(Character character) => FightSince(default) - FoughtBy(character);

    /// <summary>How long the fight has gone on since a time, or altogether.</summary>
    TimeSpan FightSince(DateTime time)
    {
        if (m_fightBegan is not { } began)
            return TimeSpan.Zero;
        TimeSpan fought = (m_fightEnded ?? Server.Now) - (time > began ? time : began);
        return fought > TimeSpan.Zero ? fought : TimeSpan.Zero;
    }

    /// <summary>When somebody was present, which means that his game had loaded the zone and his line was alive.</summary>
    /// <param name="IsPresent">Whether he is now.</param>
    /// <param name="Since">Since when he has been present, or away.</param>
    /// <param name="Fought">For how much of the fight he was present before that.</param>
    /// <param name="Place">Where his unit stood when it last left the zone; null if it has never been there.</param>
    /// <param name="Hp">The unit's health at that time.</param>
    sealed record Attendance(bool IsPresent, DateTime Since, TimeSpan Fought, Position? Place = null, int? Hp = null);
}
