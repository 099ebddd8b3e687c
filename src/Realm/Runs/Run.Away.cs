namespace Ardo.Realm.Runs;

// Who is away, for how long, and what he loses by it.
public abstract partial class Run
{
    /// <summary>A broken line takes no longer to come back: until then everybody counts as being there.</summary>
    static readonly TimeSpan s_moment = TimeSpan.FromSeconds(30);

    /// <summary>When each has come for the first time, and how much of the fight he had missed when he came last.</summary>
    readonly StepMap<long, (DateTime Came, TimeSpan Missed)> m_known = [];

    /// <summary>Who has had something of it before its end.</summary>
    readonly StepSet<long> m_paid = [];
    DateTime? m_fightBegan, m_fightEnded;

    /// <summary>Its people are against each other: whoever stays away is out of it, as if he had left.</summary>
    protected virtual bool IsAgainstOthers => false;

    /// <summary>He has done all that there was for him to do, so he loses nothing by being away.</summary>
    protected virtual bool IsThrough(Character character) => false;

    /// <summary>He has been away for longer than a line takes to come back. If his game loads already he has as long again for that.</summary>
    bool IsGone(Character character) => m_absent.GetValueOrDefault(character.Id) is { } away
        && Server.Now - away.Since > (Loads(character) ? s_moment * 2 : s_moment);

    /// <summary>His body stands there, and his game isn't ready yet.</summary>
    bool Loads(Character character) => Zone.Avatars.Any(avatar => avatar.Character == character && !avatar.IsReady);

    /// <summary>He wasn't there for most of the fight, as far as it went on since he first came: others have fought it, and it brings him nothing.</summary>
    protected bool HasMissedMost(Character character)
    {
        if (!m_known.TryGetValue(character.Id, out (DateTime Came, TimeSpan Missed) known))
            return true;
        TimeSpan missed = known.Missed + MissedJustNow(character);
        return missed > s_moment && missed * 2 > FightSince(known.Came) && !IsThrough(character);
    }

    /// <summary>He has something of it already: a realm that ends in order doesn't give his fare back.</summary>
    protected void NotePaid(Character character) => m_paid.Add(character.Id);

    /// <summary>Whoever has been away for longest gives up his place for somebody who is there; false when nobody is gone.</summary>
    protected bool MakeRoom(Func<Character, bool> isAmong)
    {
        Character? gone = m_people.Where(character => isAmong(character) && IsGone(character)).MinBy(character => m_absent[character.Id].Since);
        if (gone is not null)
            LetGo(gone);
        return gone is not null;
    }

    /// <summary>
    /// The realm ends in order. Whoever isn't there has closed his game, and so has lost what is against others; whoever has had something of his run has
    /// had what he paid for. All others get their fare back, as after a crash.
    /// </summary>
    internal void EndWithRealm(Character character)
    {
        if (m_paid.Contains(character.Id))
            Runs.Settle(character);
        if (MayBeLeft(character))
            LetGo(character);
    }

    /// <summary>Lines that break again and again are as good as one long break.</summary>
    bool IsOut(Character character) => MayBeLeft(character) && (IsGone(character) || (HasMissedMost(character) && !Loads(character)));

    /// <summary>It is against others, it is on, and he was in it and isn't there.</summary>
    bool MayBeLeft(Character character) => IsAgainstOthers && Step is > Event_Zone_Step_e.CountDown and < Event_Zone_Step_e.Ended
        && m_absent.GetValueOrDefault(character.Id) is { Place: not null } && !IsThrough(character);

    /// <summary>It goes on without him, or is over; he reads so when he is back.</summary>
    void LetGo(Character character)
    {
        Leave(character);
        character.Of<Runs.Fare>().IsMissed = true;
    }

    void NoteReturn(Character character)
    {
        (DateTime came, TimeSpan missed) = m_known.TryGetValue(character.Id, out (DateTime, TimeSpan) known) ? known : (Server.Now, default);
        m_known[character.Id] = (came, missed + MissedJustNow(character));
    }

    /// <summary>What he misses by the absence that hasn't ended yet.</summary>
    TimeSpan MissedJustNow(Character character) =>
        m_absent.GetValueOrDefault(character.Id) is { Place: not null } away ? FightSince(away.Since) : TimeSpan.Zero;

    /// <summary>How long it has been fought since then.</summary>
    TimeSpan FightSince(DateTime time)
    {
        if (m_fightBegan is not { } began)
            return TimeSpan.Zero;
        TimeSpan fought = (m_fightEnded ?? Server.Now) - (time > began ? time : began);
        return fought > TimeSpan.Zero ? fought : TimeSpan.Zero;
    }
}
