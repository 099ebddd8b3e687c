using System.Net;
using System.Net.Sockets;
using Ardo.Realm.Lobby;
using Ardo.Realm.Social;
using ardo_msg_auth;
using Microsoft.Data.Sqlite;
using Thrift;

namespace Ardo.Realm.Net;

/// <summary>The game server: accepts players, keeps their clocks right and hands their requests to the features.</summary>
public sealed class GameServer : IDisposable
{
    static readonly TimeSpan s_clockInterval = TimeSpan.FromSeconds(10), s_step = TimeSpan.FromMilliseconds(50), s_copyInterval = TimeSpan.FromMinutes(10);

    // A minute without an answer to the clock. Counted, not measured: a machine that slept has lost nobody.
    const int MaxUnanswered = 6;

    // Connections without a login, beside those that wait in the queue. Each holds a file of the few that the realm may open.
    const int MaxStrangers = 64;

    readonly TcpListener m_listener;
    readonly string m_key;
    readonly WorkQueue m_work;
    readonly ITimer m_timer;
    readonly Dictionary<Type, IFeature> m_features = [];
    readonly Outbox m_outbox = new();
    readonly List<Player> m_players = [];
    DateTime m_nextCopy;
    int m_clockNumber;
    volatile bool m_isClosed;

    public GameServer(RealmSettings settings, string key, AccountStore accounts)
    {
        Settings = settings;
        m_key = key;
        Accounts = accounts;
        Accounts.Clock = Clock = new(settings.Clock, accounts.Realm.Get<ClockHistory>());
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
            Add(feature);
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

    /// <summary>What is to be done later.</summary>
    public Scheduler Scheduler { get; }

    /// <summary>When a day of the game begins and ends.</summary>
    internal Calendar Calendar { get; }

    /// <summary>What rewards hold besides money and things, given by the feature that it belongs to: to whom, what, how many.</summary>
    public Dictionary<RewardType_e, Action<Character, int, int>> RewardHandlers { get; } = [];

    public PersistentBuffs Buffs => Get<PersistentBuffs>();
    public IReadOnlyList<Player> Players => m_players;

    /// <summary>Everybody in the world. Who comes while one looks through them isn't among them, and who goes isn't any more.</summary>
    public IEnumerable<Avatar> Everybody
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

    /// <summary>Hears what was thrown in the realm's turn, which goes no further than into its log.</summary>
    internal event Action<Exception>? Faulted;

    /// <summary>How many requests were taken back.</summary>
    internal int Failed { get; private set; }

    public int Port => ((IPEndPoint)m_listener.LocalEndpoint).Port;

    /// <summary>The realm's time. It never runs back.</summary>
    public DateTime Now => Clock.Now;

    internal MonotonicClock Clock { get; }

    /// <summary>Called in every step of the realm's time.</summary>
    public event Action? Ticked;

    /// <summary>Called when the realm ends in order, as it does with its last game, and before anybody who is still there is sent away.</summary>
    public event Action? Ending;

    /// <summary>Called when a player's connection has ended.</summary>
    public event Action<Player>? Disconnected;

    /// <summary>Called when a player gives up his character, to the lobby or for good.</summary>
    public event Action<Player>? LeftWorld;

    /// <summary>Called when nobody plays a character any more: its line is lost, or its player has gone to the lobby or for good.</summary>
    public event Action<Character>? WentOffline;

    /// <summary>
    /// Called when a character stands in a zone that its player's game has loaded, however it came there: to play, from another zone, back on a new line.
    /// </summary>
    public event Action<Avatar>? Arrived;

    /// <summary>Called for every deed: what was done, to which unit or with which item, and how often.</summary>
    public event Action<Avatar, QuestCategory_e, int, int>? DeedReported;

    /// <summary>Called when somebody or something has fallen, with whose doing it was.</summary>
    public event Action<Unit, Unit>? Killed;

    public void ReportKill(Unit unit, Unit by) => Killed?.Invoke(unit, by);

    public void Arrive(Avatar avatar) => Arrived?.Invoke(avatar);

    public void ReportDeed(Avatar avatar, QuestCategory_e deed, int id, int count) => DeedReported?.Invoke(avatar, deed, id, count);

    /// <summary>The same for whoever may be on his way just then, or without a line: it is counted when he is back.</summary>
    public void ReportDeed(Character character, QuestCategory_e deed, int id, int count)
    {
        if (PlayerOf(character)?.Avatar is { IsReady: true } avatar)
            ReportDeed(avatar, deed, id, count);
        else
            Get<DeferredDeeds>().Keep(character, deed, id, count);
    }

    /// <summary>Takes the player's character out of the world and keeps where it stood.</summary>
    public void LeaveWorld(Player player)
    {
        if (player.Session?.Character is not { } character)
            return;
        LeftWorld?.Invoke(player);
        WentOffline?.Invoke(character);
        character.LogoutDate = Now;
        player.Session.Character = null;
    }

    /// <summary>Ends a player's session without a farewell, as when another login takes its place: his character loses no more than by a broken line.</summary>
    public void Displace(Player player)
    {
        ZoneManager.Withdraw(player);
        if (player.Session?.Character is { } character)
        {
            WentOffline?.Invoke(character);
            character.LogoutDate = Now;
        }
        player.Session = null;
    }

    /// <summary>Ends a player's session; his connection may stay for another login.</summary>
    public void SignOff(Player player)
    {
        LeaveWorld(player);
        player.Session = null;
    }

    /// <summary>Who plays this character now; null while it sleeps or its connection is broken.</summary>
    public Player? PlayerOf(Character character) => Logins.PlayerOf(character);

    /// <summary>Another feature, for what it offers.</summary>
    public T Get<T>() where T : IFeature => (T)m_features[typeof(T)];

    /// <summary>All features that offer the same.</summary>
    public IEnumerable<T> All<T>() => m_features.Values.OfType<T>();

    /// <summary>Does work in the realm's own turn, as a step of its own.</summary>
    public void Post(Action work) => m_work.Post(() => Step(work));

    /// <summary>The same for work that somebody waits for: what he hears when it fails, as on a full disk.</summary>
    public void Post(Action work, Action failed) => m_work.Post(() =>
    {
        try
        {
            Step(work);
        }
        catch
        {
            Step(failed);
            throw;
        }
    });

    /// <summary>Does work in the realm's own turn, and waits for it.</summary>
    public void Do(Action work) => m_work.Do(() => Step(work));

    /// <summary>
    /// One action is one step: all that it changes is saved at once before anybody hears of it. If it throws, nothing of it is kept and
    /// nothing is said. A step within a step belongs to it. What has happened anyway, such as that somebody's game is closed, isn't taken back: only
    /// what couldn't be saved of it is lost.
    /// </summary>
    void Step(Action work, bool hasHappened = false)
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
            throw;
        }
        finally
        {
            m_outbox.IsOpen = false;
            UnitOfWork.End();
        }
        m_outbox.Deliver();
    }

    /// <summary>Says how to take back what this step has changed beside the store, should it fail. Only what is said there is heard of it.</summary>
    public void OnUndo(Action undo)
    {
        // What the features plan when the realm starts belongs to no step.
        if (m_outbox.IsOpen)
            Accounts.Changes.OnUndo(undo);
    }

    void Add(IFeature feature)
    {
        m_features.Add(feature.GetType(), feature);
        feature.Register(Handlers);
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
        m_work.Post(() => Step(() => Leave(player), hasHappened: true));
    }

    void Enter(Player player)
    {
        MakeRoom();
        m_players.Add(player);
        SendClock(player);
    }

    /// <summary>When too many connections have no login, ends the one that has left the clock unanswered longest.</summary>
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
            Step(() => Handle(player, id, body));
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
        if (Now >= m_nextCopy)
        {
            m_nextCopy = Now + s_copyInterval;
            Accounts.BackUp(Log);
        }
        // Each feature by itself: what one can't do is no reason to take back what the others did.
        while (Scheduler.TakeDue() is var (due, again))
            Try(due, again);
        foreach (Action follow in Delegate.EnumerateInvocationList(Ticked))
            Try(follow);
    }

    /// <summary>Does something by itself. Only a full disk is better another time: a fault in the code would be the same.</summary>
    void Try(Action work, Action? again = null)
    {
        try
        {
            Step(work);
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
