using System.Net;
using System.Net.Sockets;
using Ardo.Realm.Lobby;
using Ardo.Realm.Social;
using ardo_msg_auth;
using Microsoft.Data.Sqlite;
using Thrift;

namespace Ardo.Realm.Net;

/// <summary>The game server: accepts players, synchronises their clocks and passes their requests to the features.</summary>
public sealed class GameServer : IDisposable
{
    static readonly TimeSpan s_clockInterval = TimeSpan.FromSeconds(10), s_step = TimeSpan.FromMilliseconds(50), s_copyInterval = TimeSpan.FromMinutes(10),
        s_longestTick = TimeSpan.FromSeconds(10);

    // Number of unanswered time messages after which a connection is closed, about a minute. Messages are counted instead of seconds, so that players stay
    // connected after the computer was asleep.
    const int MaxUnanswered = 6;

    // Maximum number of connections without a login, not counting those in the queue. Each uses one of the few file handles of the process.
    const int MaxStrangers = 64;

    readonly TcpListener m_listener;
    readonly string m_key;
    readonly WorkQueue m_work;
    readonly ITimer m_timer;
    readonly Dictionary<Type, IFeature> m_features = [];
    readonly Outbox m_outbox = new();
    readonly List<Player> m_players = [];
    DateTime m_nextCopy, m_lastTick;
    TimeSpan m_slept;
    int m_clockNumber;
    volatile bool m_isClosed;

    public GameServer(RealmSettings settings, string key, AccountStore accounts)
    {
        Settings = settings;
        m_key = key;
        Accounts = accounts;
        Accounts.Clock = Clock = new(settings.Clock, accounts.Realm.Get<ClockHistory>());
        Random = settings.Seed is { } seed ? new(seed) : new();
        Data = settings.Data ?? GameData.Load(settings.ContentFolder);
        m_listener = new(IPAddress.Loopback, settings.GamePort);
        m_listener.Start();
        m_work = new(Report);
        Scheduler = new(this);
        Scheduler.Every(s_clockInterval, TellTime);
        Scheduler.After(TimeSpan.Zero, SaveTime);
        Scheduler.Every(TimeSpan.FromHours(1), SaveTime);
        Calendar = new(this);
        Wallet = new(this);
        Inventory = new(this);
        Mail = new(this);
        Logins = new(this);
        Logins.Register(Handlers);
        Zones = new(this);
        Zones.Register(Handlers);
        foreach (IFeature feature in TypeDiscovery.CreateAll<IFeature>(this))
            m_features.Add(feature.GetType(), feature);
        foreach (IFeature feature in m_features.Values)
            feature.Register(Handlers);
        foreach (Id_e missing in UnhandledRequests.FindMissing(Handlers))
            Log($"No feature takes {missing}.");
        m_timer = settings.Clock.CreateTimer(_ => m_work.Post(Tick), null, s_step, s_step);
        _ = AcceptLoop.RunAsync(m_listener.AcceptSocketAsync, socket => _ = ServeAsync(new(new(socket, m_key), m_outbox)), () => m_isClosed);
    }

    internal RequestHandlers Handlers { get; } = new();

    public RealmSettings Settings { get; }
    public AccountStore Accounts { get; }
    public GameData Data { get; }
    public Wallet Wallet { get; }
    public Inventory Inventory { get; }
    public MailDelivery Mail { get; }
    public Logins Logins { get; }
    public ZoneManager Zones { get; }

    public Scheduler Scheduler { get; }

    /// <summary>Calculates when a game day begins and ends.</summary>
    internal Calendar Calendar { get; }

    /// <summary>
    /// Handlers for reward types other than currency and items, added by the features. Arguments: the character, the reward's value (a row ID or an amount) and
    /// the number.
    /// </summary>
    public Dictionary<RewardType_e, Action<Character, int, int>> RewardHandlers { get; } = [];

    public PersistentBuffs Buffs => Get<PersistentBuffs>();
    public IReadOnlyList<Player> Players => m_players;

    /// <summary>
    /// The avatars of all players in the world. Players may leave or arrive during the enumeration: those who leave are skipped, those who arrive aren't
    /// included.
    /// </summary>
    public IEnumerable<Avatar> Avatars
    {
        get
        {
            foreach (Player player in m_players.ToArray())
            {
                if (player.Avatar is { } avatar)
                    yield return avatar;
            }
        }
    }

    /// <summary>Raised for exceptions in the game loop, which are otherwise only logged.</summary>
    internal event Action<Exception>? Faulted;

    /// <summary>Number of requests that failed and were rolled back.</summary>
    internal int Failed { get; private set; }

    public int Port => ((IPEndPoint)m_listener.LocalEndpoint).Port;

    /// <summary>The realm's time in UTC. It never runs backwards.</summary>
    public DateTime Now => Clock.Now;

    internal MonotonicClock Clock { get; }

    /// <summary>
    /// A time that stands still while the computer is asleep, and when its clock is set ahead. Runs and duels use it, because nobody can play meanwhile.
    /// </summary>
    internal DateTime AwakeTime => (HasSlept ? m_lastTick : Now) - m_slept;

    /// <summary>Whether the computer was asleep, or its clock was set ahead, before the present tick.</summary>
    internal bool HasJustWoken { get; private set; }

    /// <summary>Whether the computer was asleep, or its clock was set ahead, since the last tick. The next tick adds that time to m_slept.</summary>
    bool HasSlept => m_lastTick != default && Now - m_lastTick > s_longestTick;

    /// <summary>The source of all random numbers in the realm. Only the game loop may use it, since it isn't thread-safe.</summary>
    internal Random Random { get; }

    /// <summary>Raised in every tick of the game loop.</summary>
    public event Action? Ticked;

    /// <summary>Raised when the realm shuts down in an orderly way, before the remaining players are disconnected.</summary>
    public event Action? Ending;

    /// <summary>Raised when a player's connection has ended.</summary>
    public event Action<Player>? Disconnected;

    /// <summary>Raised when a player leaves the world, to the lobby or by logging out.</summary>
    public event Action<Player>? LeftWorld;

    /// <summary>Raised when a character is no longer played: the connection is lost, or the player has gone to the lobby or logged out.</summary>
    public event Action<Character>? WentOffline;

    /// <summary>Raised when a character is in a zone that the player's client has loaded: after entering the world, a zone change or a reconnect.</summary>
    public event Action<Avatar>? Arrived;

    /// <summary>Raised for every action that quests can count: the type of action, the ID of the unit or item, and the number.</summary>
    public event Action<Avatar, QuestCategory_e, int, int>? DeedReported;

    /// <summary>Raised when a unit has died, with the unit that killed it.</summary>
    public event Action<Unit, Unit>? Killed;

    public void ReportKill(Unit unit, Unit by) => Killed?.Invoke(unit, by);

    public void Arrive(Avatar avatar) => Arrived?.Invoke(avatar);

    public void ReportDeed(Avatar avatar, QuestCategory_e deed, int id, int count) => DeedReported?.Invoke(avatar, deed, id, count);

    /// <summary>
    /// Reports an action of a character for quests. If the character is changing zones or disconnected, the action is counted when the character returns.
    /// </summary>
    public void ReportDeed(Character character, QuestCategory_e deed, int id, int count)
    {
        if (PlayerOf(character)?.Avatar is { IsReady: true } avatar)
            ReportDeed(avatar, deed, id, count);
        else
            Get<DeferredDeeds>().Keep(character, deed, id, count);
    }

    /// <summary>Takes the player's character out of the world and keeps its position.</summary>
    public void LeaveWorld(Player player)
    {
        if (player.Session?.Character is not { } character)
            return;
        LeftWorld?.Invoke(player);
        WentOffline?.Invoke(character);
        character.LogoutDate = Now;
        player.Session.Character = null;
    }

    /// <summary>
    /// Ends a player's session without a logout, for example when another login replaces it. For the character this is the same as a lost connection.
    /// </summary>
    public void EndSession(Player player)
    {
        ZoneManager.Withdraw(player);
        if (player.Session?.Character is { } character)
        {
            WentOffline?.Invoke(character);
            character.LogoutDate = Now;
        }
        player.Session = null;
    }

    /// <summary>Ends a player's session. The connection can be used for another login.</summary>
    public void SignOff(Player player)
    {
        LeaveWorld(player);
        player.Session = null;
    }

    /// <summary>Returns the player of this character; null if nobody plays it or the connection is lost.</summary>
    public Player? PlayerOf(Character character) => Logins.PlayerOf(character);

    public T Get<T>() where T : IFeature => (T)m_features[typeof(T)];

    /// <summary>Returns all features that implement this type.</summary>
    public IEnumerable<T> All<T>() => m_features.Values.OfType<T>();

    /// <summary>Queues work for the game loop, as a transaction of its own.</summary>
    public void Post(Action work) => m_work.Post(() => RunTransaction(work));

    /// <summary>
    /// Queues work like <see cref="Post(Action)"/>. If the work fails, as on a full disk, <paramref name="failed"/> runs, so that a waiting player gets an
    /// answer.
    /// </summary>
    public void Post(Action work, Action failed) => m_work.Post(() =>
    {
        try
        {
            RunTransaction(work);
        }
        catch
        {
            RunTransaction(failed);
            throw;
        }
    });

    /// <summary>Runs work in the game loop and waits until it is done.</summary>
    public void Do(Action work) => m_work.Do(() => RunTransaction(work));

    /// <summary>Returns a value that is read in the game loop. If reading it fails, the error is logged, and the default value is returned.</summary>
    public T Read<T>(Func<T> read)
    {
        T value = default!;
        Do(() => value = read());
        return value;
    }

    /// <summary>
    /// Runs an action as a transaction: its changes are saved before its messages are sent. If it throws, its changes are rolled back and its messages are
    /// discarded. A nested call belongs to the outer transaction. With <paramref name="hasHappened"/> the action can't be undone, for example because a client
    /// has disconnected; then a failure to save is only logged.
    /// </summary>
    void RunTransaction(Action work, bool hasHappened = false)
    {
        if (m_outbox.IsOpen)
        {
            work();
            return;
        }
        m_outbox.IsOpen = true;
        Accounts.Changes.Begin();
        try
        {
            work();
            if (!hasHappened)
                Accounts.Changes.Save();
            else if (!Accounts.Changes.SaveIfPossible())
                Log("error: somebody has gone, and where he stood couldn't be saved");
        }
        catch
        {
            m_outbox.Discard();
            Accounts.Changes.RollBack();
            // Delivers the messages of the undo actions at once, because the next transaction would discard them if it failed, too.
            m_outbox.Deliver();
            throw;
        }
        finally
        {
            m_outbox.IsOpen = false;
            UnitOfWork.End();
        }
        m_outbox.Deliver();
    }

    /// <summary>
    /// Registers an action that undoes changes outside the store if the current transaction fails. Messages that <paramref name="undo"/> sends are still
    /// delivered.
    /// </summary>
    public void OnUndo(Action undo)
    {
        // Features also call this while the realm starts, outside any transaction.
        if (m_outbox.IsOpen)
            Accounts.Changes.OnUndo(undo);
    }

    public static void Log(string line) => RealmLog.Write(line);

    public void Dispose()
    {
        m_isClosed = true;
        m_timer.Dispose();
        m_listener.Dispose();
        m_work.Do(() => Try(SaveTime));
        Do(() => Ending?.Invoke());
        Do(() =>
        {
            foreach (Player player in m_players)
            {
                player.Send(new sn_kick_out { Type = kick_out_type.service_off });
                player.Close();
            }
        });
        m_work.Dispose();
        Accounts.BackUp(Log);
        Accounts.Dispose();
    }

    async Task ServeAsync(Player player)
    {
        Post(() => Enter(player));
        await player.Connection.RunAsync((id, body) => m_work.DoAsync(() => Receive(player, id, body)));
        m_work.Post(() => RunTransaction(() => Leave(player), hasHappened: true));
    }

    void Enter(Player player)
    {
        MakeRoom();
        m_players.Add(player);
        SendClock(player);
    }

    /// <summary>When too many connections have no login, closes the one with the most unanswered time messages.</summary>
    void MakeRoom()
    {
        List<Player> strangers = [.. m_players.Where(player => player.Session is null)];
        if (strangers.Count < MaxStrangers + Settings.MaxWaiting)
            return;
        Player silent = strangers.MaxBy(player => (!player.IsLoggingIn, player.UnansweredClocks))!;
        m_players.Remove(silent);
        silent.Close();
    }

    void Leave(Player player)
    {
        m_players.Remove(player);
        Disconnected?.Invoke(player);
        if (player.Session?.Character is { } character && PlayerOf(character) is null)
            WentOffline?.Invoke(character);
    }

    void Receive(Player player, Id_e id, byte[] body)
    {
        try
        {
            RunTransaction(() => Handle(player, id, body));
        }
        catch (TException e)
        {
            Log($"{id} was unreadable: {e.Message}");
            player.Close();
        }
        catch
        {
            Failed++;
            if (UnhandledRequests.FindAnswer(id) is { } answer)
                player.Refuse(answer, ResultCode_e.DB_ERROR);
            throw;
        }
    }

    void Handle(Player player, Id_e id, byte[] body)
    {
        if (id == Id_e.ca_server_time_sync)
            player.UnansweredClocks = 0;
        else if (!Handlers.TryRun(player, id, body, Now))
            UnhandledRequests.Answer(player, id, body);
    }

    void Tick()
    {
        HasJustWoken = HasSlept;
        TimeSpan passed = Now - m_lastTick;
        m_slept += HasJustWoken ? passed : TimeSpan.Zero;
        m_lastTick += passed;
        if (Now >= m_nextCopy)
        {
            m_nextCopy = Now + s_copyInterval;
            Accounts.BackUp(Log);
        }
        // Each action has its own transaction, so that a failure doesn't roll back the others.
        while (Scheduler.TakeDue() is var (due, again))
            Try(due, again);
        foreach (Action follow in Delegate.EnumerateInvocationList(Ticked))
            Try(follow);
    }

    /// <summary>
    /// Runs work as its own transaction. <paramref name="again"/> runs only if a database error occurred, such as a full disk. After an error in the code it
    /// doesn't run, since the error would happen again.
    /// </summary>
    void Try(Action work, Action? again = null)
    {
        try
        {
            RunTransaction(work);
        }
        catch (Exception e)
        {
            Report(e);
            if (e is SqliteException)
                again?.Invoke();
        }
    }

    void Report(Exception e)
    {
        Log($"error: {e}");
        Faulted?.Invoke(e);
    }

    void SaveTime() => Clock.Save(Accounts.Realm.Get<ClockHistory>());

    void TellTime()
    {
        foreach (Player player in m_players)
        {
            if (player.UnansweredClocks >= MaxUnanswered)
                player.Close();
            else
                SendClock(player);
        }
    }

    void SendClock(Player player)
    {
        player.UnansweredClocks++;
        player.Send(new sq_server_time_sync { Server_time = Now.Ticks, Seq_num = ++m_clockNumber });
    }
}
