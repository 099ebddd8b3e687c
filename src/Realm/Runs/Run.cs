using ardo_msg_area;
using zone_meta;

namespace Ardo.Realm.Runs;

/// <summary>
/// A copy of a zone that is closed to all but those who were admitted: a dungeon, a match, a war, a game. It waits until they have arrived,
/// counts down, goes on for its time, ends once, pays once, and takes everybody back to where he was. Whoever loses the line comes back into it.
/// </summary>
public abstract partial class Run
{
    static readonly TimeSpan s_absence = TimeSpan.FromMinutes(5), s_patience = TimeSpan.FromSeconds(20), s_rest = TimeSpan.FromSeconds(5);

    readonly RollbackList<Character> m_people = [];
    readonly RollbackDictionary<long, (DateTime At, Action<Avatar> Rise)> m_rises = [];
    readonly RollbackDictionary<long, int> m_units = [];
    DateTime m_since, m_rests;
    bool m_isBroken, m_isClosed;

    // On a full disk its end can't be kept, or nobody gets home: both come again until they can.
    bool m_endsAgain, m_closesAgain;

    // What is said at a farewell has a fault: then everybody goes home without it.
    bool m_isMute;

    protected Run(GameServer server, zone_data row, IEnumerable<Character> people)
    {
        Server = server;
        Zone = server.Zones.Open(row, this);
        m_since = server.Now;
        foreach (Character character in people)
            Admit(character);
        server.Ticked += Tick;
        server.OnUndo(Close);
    }

    public GameServer Server { get; }

    public Zone Zone { get; }

    public Event_Zone_Step_e Step { get; private set; } = Event_Zone_Step_e.Wait;

    /// <summary>It failed and was closed: whoever paid for it gets that back.</summary>
    internal bool IsLost { get; private set; }

    /// <summary>How long its present step has gone on.</summary>
    public TimeSpan Passed => Server.Now - m_since;

    /// <summary>Who belongs to it, there or not. The realm's own people are in <see cref="Present"/> only.</summary>
    public IReadOnlyList<Character> People => m_people;

    /// <summary>Everybody who stands in it and whose game has loaded it.</summary>
    public IEnumerable<Avatar> Present => Zone.Avatars.Where(avatar => avatar.IsReady);

    /// <summary>
    /// How long a step lasts: the wait for those who haven't arrived, the countdown, the run itself, and how long one may stay after its end.
    /// </summary>
    protected abstract TimeSpan TimeOf(Event_Zone_Step_e step);

    /// <summary>
    /// Whether its people are gathered before the time for it is over. Whoever has no line just now isn't waited for long; he joins the others later.
    /// </summary>
    protected virtual bool IsComplete => m_people.Exists(IsPresent)
        && m_people.TrueForAll(character => IsPresent(character) || (Passed > s_patience && Server.PlayerOf(character) is null));

    /// <summary>Whether it goes away when its last one has left.</summary>
    protected virtual bool ClosesWhenEmpty => true;

    /// <summary>Says how things stand, to everybody or to one who has just come.</summary>
    protected abstract void Tell(IEnumerable<Avatar> whom);

    /// <summary>It is over: counts and pays. Called once.</summary>
    protected abstract void Finish();

    /// <summary>Its time begins.</summary>
    protected virtual void Begin() { }

    /// <summary>A step of its time.</summary>
    protected virtual void OnTick() { }

    /// <summary>Somebody has arrived, for the first time or again.</summary>
    protected virtual void OnArrived(Avatar avatar) { }

    /// <summary>Somebody has left for good, or has stayed away too long.</summary>
    protected virtual void OnLeft(Character character) { }

    /// <summary>Somebody or something has fallen in it.</summary>
    protected internal virtual void OnKilled(Unit unit, Unit? by) { }

    /// <summary>Somebody has worked on a thing in it.</summary>
    protected internal virtual void OnUsed(Creature thing, Avatar by) { }

    /// <summary>Where everybody has to be just now.</summary>
    protected internal virtual Position? SafePosition => null;

    /// <summary>What is still to be seen to.</summary>
    protected internal virtual Creature? NextGimmick => null;

    /// <summary>Somebody has begun a skill.</summary>
    protected internal virtual void OnSkillCast(Avatar by, SkillCast skillCast) { }

    /// <summary>Somebody has suffered a blow.</summary>
    protected internal virtual void OnDamaged(Unit unit, Unit by, int harm) { }

    /// <summary>Everybody sees everybody else, however far he is: lists name people by what one sees.</summary>
    protected internal virtual bool ShowsAll => false;

    /// <summary>Everybody looks on, and nobody fights just now.</summary>
    protected internal virtual bool IsPaused => Step is < Event_Zone_Step_e.Started or >= Event_Zone_Step_e.Ended;

    /// <summary>Whoever lasts long enough wins it, so nobody is left in peace there.</summary>
    protected internal virtual bool IsSurvival => false;

    /// <summary>Whether a blow does any harm now.</summary>
    protected internal virtual bool MayStrike(Avatar by, Unit unit) => true;

    /// <summary>Whether a fallen character may rise in this way.</summary>
    protected internal virtual bool MayRise(Avatar avatar, ReviveType_e way) => true;

    /// <summary>Somebody has risen.</summary>
    protected internal virtual void OnRevived(Avatar avatar) { }

    /// <summary>What the answer to his entry says beside the zone, such as the sides of a match.</summary>
    protected internal virtual void FillEnterAnswer(Avatar avatar, sa_zone_enter answer) { }

    /// <summary>Where somebody begins, and where he rises.</summary>
    protected virtual Position StartOf(Character character) => StartPosition.Of(Zone.Row);

    public void Admit(Character character)
    {
        Server.Get<RunRegistry>().Enter(character, this);
        m_people.Add(character);
        m_attendance[character.Id] = new(false, Server.Now, TimeSpan.Zero);
    }

    /// <summary>Leaves for good; if he stands in it, he finds himself where he was before.</summary>
    /// <param name="character">Who.</param>
    /// <param name="goesOn">He goes on to somewhere else, and finds his way by himself.</param>
    public void Leave(Character character, bool goesOn = false)
    {
        PayOwed();
        if (!m_people.Remove(character))
            return;
        m_attendance.Remove(character.Id);
        Server.Get<RunRegistry>().Forget(character, this);
        if (!goesOn && Server.PlayerOf(character) is { Avatar: { } avatar } player && avatar.Zone == Zone)
            ZoneManager.LeaveRun(player);
        if (!m_isMute)
            OnLeft(character);
        if (m_people.Count == 0 && ClosesWhenEmpty)
            Close();
    }

    /// <summary>Ends it now, if it hasn't ended.</summary>
    public void End()
    {
        if (Step < Event_Zone_Step_e.Ended)
            Go(Event_Zone_Step_e.Ended);
    }

    /// <summary>Goes on to a step, and says so.</summary>
    protected void Go(Event_Zone_Step_e step)
    {
        (Step, m_since) = (step, Server.Now);
        if (step == Event_Zone_Step_e.Started)
        {
            m_fightBegan = Server.Now;
            Begin();
        }
        Tell(Present);
        if (step != Event_Zone_Step_e.Ended)
            return;
        m_fightEnded ??= Server.Now;
        Server.OnUndo(() => (m_endsAgain, m_rests) = (true, Server.Now + s_rest));
        m_people.ForEach(RunRegistry.ClearPayment);
        Finish();
    }

    /// <summary>What somebody has won he has before he goes on.</summary>
    void PayOwed()
    {
        if (!m_endsAgain)
            return;
        m_endsAgain = false;
        Go(Event_Zone_Step_e.Ended);
    }

    /// <summary>
    /// Lets a fallen character rise after a while, in whichever body he has then. Whoever is away meanwhile rises when he is back. It is a step of its
    /// own: he lies there, whether what else comes of it can be saved or not.
    /// </summary>
    protected void RiseAfter(TimeSpan wait, Character character, Action<Avatar> rise)
    {
        DateTime at = Server.Now + wait;
        Server.Post(() => m_rises[character.Id] = (at, rise));
    }

    /// <summary>Somebody has one number in a run, however often he comes back: by that the others' games know what he has done.</summary>
    internal int UnitOf(Character character, Func<int> next) => m_units.TryGetValue(character.Id, out int id) ? id : m_units[character.Id] = next();

    internal Position PlaceOf(Character character) => m_attendance.GetValueOrDefault(character.Id)?.Place ?? StartOf(character);

    internal Position RiseAt(Avatar avatar) => StartOf(avatar.Character);

    internal int? HealthOf(Character character) => m_attendance.GetValueOrDefault(character.Id)?.Hp;

    internal void Welcome(Avatar avatar)
    {
        if (m_attendance.TryGetValue(avatar.Character.Id, out Attendance? known) && !known.IsPresent)
            m_attendance[avatar.Character.Id] = known with { IsPresent = true, Since = Server.Now };
        OnArrived(avatar);
        Tell([avatar]);
    }

    void Tick()
    {
        if (m_isClosed || Server.Now < m_rests)
            return;
        // What failed in the last step fails again: then it is better over than stuck.
        if (m_isBroken)
        {
            GameServer.Log($"a run in zone {Zone.Row.Meta_id} failed and was closed");
            (IsLost, m_endsAgain) = (true, false);
        }
        bool closes = m_isBroken || m_closesAgain;
        m_isMute = m_isBroken && m_closesAgain;
        m_isBroken = true;
        if (closes)
        {
            Close();
            m_isBroken = false;
            return;
        }
        // Whoever has been in it belongs to it as long as it lasts, but it doesn't wait for its last one for ever.
        bool isDeserted = !m_people.Exists(IsPresent);
        foreach (Character character in m_people.Where(c => IsOut(c)
            || (m_attendance[c.Id] is { IsPresent: false } away && (isDeserted || away.Place is null) && Server.Now - away.Since > s_absence)).ToArray())
            LetGo(character);
        RaiseFallen();
        if (!m_isClosed)
            GoOn();
        m_isBroken = false;
    }

    void RaiseFallen()
    {
        if (m_rises.Count == 0)
            return;
        foreach (Avatar avatar in Present.Where(avatar => m_rises.GetValueOrDefault(avatar.Character.Id) is { Rise: not null } rise && Server.Now >= rise.At)
            .ToArray())
        {
            if (m_rises.Remove(avatar.Character.Id, out (DateTime, Action<Avatar> Rise) due) && avatar.IsDead)
                due.Rise(avatar);
        }
    }

    void GoOn()
    {
        PayOwed();
        if (Step is > Event_Zone_Step_e.CountDown and < Event_Zone_Step_e.Ended)
            OnTick();
        if (m_isClosed)
            return;
        bool isOver = Passed >= TimeOf(Step);
        if (Step == Event_Zone_Step_e.Wait && (isOver || IsComplete))
            Go(TimeOf(Event_Zone_Step_e.CountDown) > TimeSpan.Zero ? Event_Zone_Step_e.CountDown : Event_Zone_Step_e.Started);
        else if (Step == Event_Zone_Step_e.CountDown && isOver)
            Go(Event_Zone_Step_e.Started);
        else if (Step is > Event_Zone_Step_e.CountDown and < Event_Zone_Step_e.Ended && isOver)
            End();
        else if (Step == Event_Zone_Step_e.Ended && isOver)
            Close();
    }

    /// <summary>Sends home whoever is left, and takes the zone away.</summary>
    protected void Close()
    {
        if (m_isClosed)
            return;
        m_isClosed = true;
        Server.Ticked -= Tick;
        Server.OnUndo(() =>
        {
            (m_isClosed, m_closesAgain, m_rests) = (false, true, Server.Now + s_rest);
            Server.Ticked += Tick;
        });
        foreach (Character character in m_people.ToArray())
            Leave(character);
        foreach (Avatar nobody in Zone.Avatars.ToArray())
            ZoneManager.Withdraw(nobody.Player);
        Server.Zones.Close(Zone);
    }
}
