using ardo_msg_area;
using zone_meta;

namespace Ardo.Realm.Runs;

/// <summary>
/// A private copy of a zone for a number of characters: a dungeon, a match, a guild war or a mini game. It waits until its members have arrived, counts down,
/// and runs for a limited time. At the end it gives the rewards and returns everybody to where they were before. Disconnected players can return to the run.
/// </summary>
public abstract partial class Run
{
    static readonly TimeSpan s_absence = TimeSpan.FromMinutes(5), s_patience = TimeSpan.FromSeconds(20), s_rest = TimeSpan.FromSeconds(5);

    readonly RollbackList<Character> m_people = [];
    readonly RollbackDictionary<long, (DateTime At, Action<Avatar> Rise)> m_rises = [];
    readonly RollbackDictionary<long, int> m_units = [];
    DateTime m_since, m_rests;
    Closing m_closing;

    // m_owesRewards: whether the rewards couldn't be saved at the end of the run, for example on a full disk.
    bool m_isClosed, m_owesRewards;

    protected Run(GameServer server, zone_data row, IEnumerable<Character> people)
    {
        Server = server;
        Zone = server.Zones.Open(row, this);
        m_since = Now;
        foreach (Character character in people)
            Admit(character);
        server.Ticked += Tick;
        server.OnUndo(Close);
    }

    public GameServer Server { get; }

    public Zone Zone { get; }

    public Event_Zone_Step_e Step { get; private set; } = Event_Zone_Step_e.Wait;

    /// <summary>Whether an error has occurred in the run. It is then closed, and the members get their entry price back.</summary>
    internal bool IsLost => m_closing >= Closing.Failed;

    /// <summary>The run's time. It stands still while the computer is asleep, unless <see cref="FollowsClock"/> is true.</summary>
    protected internal DateTime Now => FollowsClock ? Server.Now : Server.AwakeTime;

    /// <summary>Whether the run ends at a fixed date, even if the computer was asleep meanwhile.</summary>
    protected virtual bool FollowsClock => false;

    /// <summary>Time since the current step began.</summary>
    public TimeSpan Passed => Now - m_since;

    /// <summary>The members, whether present or not. Bots aren't members, but <see cref="Present"/> contains them.</summary>
    public IReadOnlyList<Character> People => m_people;

    /// <summary>All avatars in the zone whose clients have loaded it.</summary>
    public IEnumerable<Avatar> Present => Zone.Avatars.Where(avatar => avatar.IsReady);

    /// <summary>
    /// Returns the duration of a step: the wait for members, the countdown, the run itself, and the time that players can stay after its end.
    /// </summary>
    protected abstract TimeSpan TimeOf(Event_Zone_Step_e step);

    /// <summary>
    /// Whether the run can start before the waiting time is over. For this all members have to be present. Disconnected members are waited for only briefly.
    /// </summary>
    protected virtual bool IsComplete => m_people.Exists(IsPresent)
        && m_people.TrueForAll(character => IsPresent(character) || (Passed > s_patience && Server.PlayerOf(character) is null));

    /// <summary>Whether the run closes when its last member has left.</summary>
    protected virtual bool ClosesWhenEmpty => true;

    /// <summary>Sends the state of the run to the given avatars.</summary>
    protected abstract void Tell(IEnumerable<Avatar> whom);

    /// <summary>Called once when the run ends. Determines the result and gives the rewards.</summary>
    protected abstract void Finish();

    /// <summary>Called when the countdown is over.</summary>
    protected virtual void Begin() { }

    /// <summary>Called in each tick while the run is in progress.</summary>
    protected virtual void OnTick() { }

    /// <summary>Called when a character has arrived, for the first time or again.</summary>
    protected virtual void OnArrived(Avatar avatar) { }

    /// <summary>Called when a member has left for good, or was removed after a long absence.</summary>
    protected virtual void OnLeft(Character character) { }

    protected internal virtual void OnKilled(Unit unit, Unit? by) { }

    /// <summary>Called when a character has used an object in the run.</summary>
    protected internal virtual void OnUsed(Creature thing, Avatar by) { }

    /// <summary>The position at which all characters have to be now; null if there is none.</summary>
    protected internal virtual Position? SafePosition => null;

    /// <summary>The next object that has to be used; null if there is none.</summary>
    protected internal virtual Creature? NextGimmick => null;

    /// <summary>Called when a character has started to cast a skill.</summary>
    protected internal virtual void OnSkillCast(Avatar by, SkillCast skillCast) { }

    protected internal virtual void OnDamaged(Unit unit, Unit by, int harm) { }

    /// <summary>
    /// Whether clients get all characters regardless of distance. Needed if a client lists the players of the run, since it can only name characters that it
    /// knows.
    /// </summary>
    protected internal virtual bool ShowsAll => false;

    /// <summary>Whether nobody fights at present, because the run hasn't started or is over, or because a scene is shown.</summary>
    protected internal virtual bool IsPaused => Step is < Event_Zone_Step_e.Started or >= Event_Zone_Step_e.Ended;

    /// <summary>Whether the aim is to survive. Then monsters also attack players who are listening to a dialogue.</summary>
    protected internal virtual bool IsSurvival => false;

    /// <summary>Whether a hit does damage now.</summary>
    protected internal virtual bool AllowsHit(Avatar by, Unit unit) => true;

    /// <summary>Whether the character may use objects.</summary>
    protected internal virtual bool AllowsUse(Avatar avatar) => true;

    /// <summary>Whether a dead character may revive in this way.</summary>
    protected internal virtual bool AllowsRevival(Avatar avatar, ReviveType_e way) => true;

    /// <summary>Whether characters recover health while nobody attacks them.</summary>
    protected internal virtual bool AllowsRecovery => true;

    protected internal virtual void OnRevived(Avatar avatar) { }

    /// <summary>Adds data about the run to the answer that a character gets on entering, such as the sides of a match.</summary>
    protected internal virtual void FillEnterAnswer(Avatar avatar, sa_zone_enter answer) { }

    /// <summary>Returns where a character starts and is revived.</summary>
    protected virtual Position StartOf(Character character) => StartPosition.Of(Zone.Row);

    public void Admit(Character character)
    {
        Server.Get<RunRegistry>().Enter(character, this);
        m_people.Add(character);
        m_attendance[character.Id] = new(false, Now, TimeSpan.Zero);
    }

    /// <summary>
    /// Removes a member for good. A character who is still in the zone returns to where it was before the run. With <paramref name="goesOn"/> it doesn't
    /// return, because it is going to another place.
    /// </summary>
    public void Leave(Character character, bool goesOn = false)
    {
        PayOwed();
        if (!m_people.Remove(character))
            return;
        m_attendance.Remove(character.Id);
        Server.Get<RunRegistry>().Forget(character, this);
        // Players who are still here when the run closes after its end may have left the computer, so they are told why they find themselves elsewhere.
        int reason = m_isClosed && Step == Event_Zone_Step_e.Ended && !IsLost ? RunRegistry.IsOver : 0;
        if (!goesOn && Server.PlayerOf(character) is { Avatar: { } avatar } player && avatar.Zone == Zone)
            ZoneManager.LeaveRun(player, reason);
        if (m_closing != Closing.FailedToClose)
            OnLeft(character);
        if (m_people.Count == 0 && ClosesWhenEmpty)
            Close();
    }

    /// <summary>Ends the run now, if it hasn't ended yet.</summary>
    public void End()
    {
        if (Step < Event_Zone_Step_e.Ended)
            Go(Event_Zone_Step_e.Ended);
    }

    /// <summary>Starts a step, and notifies the players.</summary>
    protected void Go(Event_Zone_Step_e step)
    {
        (Step, m_since) = (step, Now);
        if (step == Event_Zone_Step_e.Started)
        {
            m_fightBegan = Now;
            Begin();
        }
        Tell(Present);
        if (step != Event_Zone_Step_e.Ended)
        {
            // If this can't be saved, the messages are discarded, but the run goes on. They are sent again, since clients block the controls until they know
            // that it has started.
            Server.OnUndo(() => Tell(Present));
            return;
        }
        m_fightEnded ??= Now;
        Server.OnUndo(() => (m_owesRewards, m_rests) = (true, Server.Now + s_rest));
        m_people.ForEach(RunRegistry.ClearPayment);
        Finish();
    }

    /// <summary>Gives rewards that couldn't be saved at the end of the run. Called before a member leaves, so that the member gets them, too.</summary>
    void PayOwed()
    {
        if (!m_owesRewards || IsLost)
            return;
        m_owesRewards = false;
        Go(Event_Zone_Step_e.Ended);
    }

    /// <summary>
    /// Revives a dead character after a while, even if it has a new avatar by then. A character who is away is revived on returning. This is a transaction of
    /// its own, so that the character is revived even if something else fails.
    /// </summary>
    protected void ReviveAfter(TimeSpan wait, Character character, Action<Avatar> rise)
    {
        DateTime at = Now + wait;
        Server.Post(() => m_rises[character.Id] = (at, rise));
    }

    /// <summary>Returns a character's unit ID. It stays the same for the whole run, since clients use it for the characters' results.</summary>
    internal int UnitOf(Character character, Func<int> next) => m_units.TryGetValue(character.Id, out int id) ? id : m_units[character.Id] = next();

    internal Position PlaceOf(Character character) => m_attendance.GetValueOrDefault(character.Id)?.Place ?? StartOf(character);

    internal Position RevivalPositionOf(Avatar avatar) => StartOf(avatar.Character);

    internal int? HealthOf(Character character) => m_attendance.GetValueOrDefault(character.Id)?.Hp;

    internal void Welcome(Avatar avatar)
    {
        if (m_attendance.TryGetValue(avatar.Character.Id, out Attendance? known) && !known.IsPresent)
            m_attendance[avatar.Character.Id] = known with { IsPresent = true, Since = Now };
        OnArrived(avatar);
        Tell([avatar]);
    }

    void Tick()
    {
        if (m_isClosed || Server.Now < m_rests)
            return;
        try
        {
            if (m_closing == Closing.No)
                GoOn();
            else
                Close();
        }
        catch
        {
            // The error would happen again in each tick, so the run is closed.
            GameServer.Log($"a run in zone {Zone.Row.Meta_id} failed and is closed");
            m_closing = m_closing == Closing.No ? Closing.Failed : Closing.FailedToClose;
            throw;
        }
    }

    void ReviveDue()
    {
        if (m_rises.Count == 0)
            return;
        foreach (Avatar avatar in Present.Where(avatar => m_rises.GetValueOrDefault(avatar.Character.Id) is { Rise: not null } rise && Now >= rise.At)
            .ToArray())
        {
            if (m_rises.Remove(avatar.Character.Id, out (DateTime, Action<Avatar> Rise) due) && avatar.IsDead)
                due.Rise(avatar);
        }
    }

    void GoOn()
    {
        // Disconnected members keep their place as long as the run lasts. After a long absence they are removed only if nobody else is present, or if they have
        // never arrived.
        bool isDeserted = !m_people.Exists(IsPresent);
        foreach (Character character in m_people.Where(c => IsOut(c)
            || (m_attendance[c.Id] is { IsPresent: false } away && (isDeserted || away.Place is null) && Now - away.Since > s_absence)).ToArray())
            RemoveAbsent(character);
        ReviveDue();
        if (m_isClosed)
            return;
        PayOwed();
        // The clients' timers may have gone on while the computer was asleep.
        if (Server.HasJustWoken && Step < Event_Zone_Step_e.Ended)
            Tell(Present);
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

    /// <summary>Returns the remaining members to where they were before, and removes the zone.</summary>
    protected void Close()
    {
        if (m_isClosed)
            return;
        m_isClosed = true;
        if (m_closing == Closing.No)
            m_closing = Closing.Regular;
        Server.Ticked -= Tick;
        Server.OnUndo(() =>
        {
            (m_isClosed, m_rests) = (false, Server.Now + s_rest);
            Server.Ticked += Tick;
        });
        foreach (Character character in m_people.ToArray())
            Leave(character);
        foreach (Avatar nobody in Zone.Avatars.ToArray())
            ZoneManager.Withdraw(nobody.Player);
        Server.Zones.Close(Zone);
    }

    /// <summary>
    /// Whether the run has to close, which is tried again until it can be saved. Failed: because of an error. FailedToClose: because of an error while it was
    /// closing. The error may be in <see cref="OnLeft"/>, so the members are then returned without calling it.
    /// </summary>
    enum Closing { No, Regular, Failed, FailedToClose }
}
