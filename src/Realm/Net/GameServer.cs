using System.Net;
using System.Net.Sockets;
using Ardo.Realm.Accounts;
using Ardo.Realm.Lobby;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_auth;
using Thrift;

namespace Ardo.Realm.Net;

/// <summary>The game server: accepts players, keeps their clocks right and hands their requests to the features.</summary>
public sealed class GameServer : IDisposable
{
    private static readonly TimeSpan s_clockInterval = TimeSpan.FromSeconds(10), s_step = TimeSpan.FromMilliseconds(50);

    // A minute without an answer to the clock. Counted, not measured: a machine that slept has lost nobody.
    private const int MaxUnanswered = 6;

    private readonly TcpListener m_listener;
    private readonly DataLock m_owner;
    private readonly string m_key;
    private readonly Handlers m_handlers = new();
    private readonly WorkQueue m_work;
    private readonly ITimer m_timer;
    private readonly List<Player> m_players = [];
    private DateTime m_nextClock;
    private int m_clockNumber;

    public GameServer(RealmSettings settings, string key, AccountStore accounts, DataLock owner)
    {
        Settings = settings;
        m_key = key;
        m_owner = owner;
        Accounts = accounts;
        Data = settings.Data ?? GameData.Load(settings.ContentFolder);
        m_listener = new(IPAddress.Loopback, settings.GamePort);
        m_listener.Start();
        m_work = new(e => Log($"error: {e}"));
        Logins = new(this);
        Logins.Register(m_handlers);
        new CharacterList(this).Register(m_handlers);
        new Worlds(this).Register(m_handlers);
        Buffs = new(this);
        Buffs.Register(m_handlers);
        new Chat(this).Register(m_handlers);
        new Mailbox().Register(m_handlers);
        new QuestBook(this).Follow();
        m_timer = settings.Clock.CreateTimer(_ => m_work.Post(Tick), null, s_step, s_step);
        _ = AcceptAsync();
    }

    public RealmSettings Settings { get; }
    public AccountStore Accounts { get; }
    public GameData Data { get; }
    public LoginDesk Logins { get; }
    public Buffs Buffs { get; }
    public IReadOnlyList<Player> Players => m_players;
    public int Port => ((IPEndPoint)m_listener.LocalEndpoint).Port;
    public DateTime Now => Settings.Clock.GetUtcNow().UtcDateTime;

    /// <summary>Called in every step of the realm's time.</summary>
    public event Action? Ticked;

    /// <summary>Called when a player's connection has ended.</summary>
    public event Action<Player>? Left;

    /// <summary>Called when a player gives up his character, to the lobby or for good.</summary>
    public event Action<Player>? LeftWorld;

    /// <summary>Called when a character stands in a zone that its player's game has loaded.</summary>
    public event Action<Avatar>? Arrived;

    /// <summary>Called for every deed: what was done, to which unit or with which item, and how often.</summary>
    public event Action<Avatar, QuestCategory_e, int, int>? Achieved;

    public void Arrive(Avatar avatar) => Arrived?.Invoke(avatar);

    public void Achieve(Avatar avatar, QuestCategory_e deed, int id, int count) => Achieved?.Invoke(avatar, deed, id, count);

    /// <summary>Takes the player's character out of the world and keeps where it stood.</summary>
    public void LeaveWorld(Player player)
    {
        if (player.Session?.Character is not { } character)
            return;
        LeftWorld?.Invoke(player);
        character.LogoutDate = Now;
        player.Session.Character = null;
        Accounts.Save();
    }

    /// <summary>Ends a player's session; his connection may stay for another login.</summary>
    public void SignOff(Player player)
    {
        LeaveWorld(player);
        player.Session = null;
    }

    /// <summary>Does work in the realm's own turn.</summary>
    public void Post(Action work) => m_work.Post(work);

    public void Do(Action work) => m_work.Do(work);

    public static void Log(string line) => Console.Error.WriteLine("realm: " + line);

    /// <summary>Waits until nobody is logged in.</summary>
    public void WaitUntilEmpty()
    {
        int online;
        do
        {
            online = 0;
            Do(() => online = Logins.Online);
            Thread.Sleep(online == 0 ? 0 : 200);
        }
        while (online > 0);
    }

    public void Dispose()
    {
        m_timer.Dispose();
        m_listener.Dispose();
        m_work.Do(() =>
        {
            foreach (Player player in m_players)
            {
                player.Send(Id_e.sn_kick_out, new sn_kick_out { Type = kick_out_type.service_off });
                player.Connection.Close();
            }
            Accounts.Save();
        });
        m_work.Dispose();
        m_owner.Dispose();
    }

    private async Task AcceptAsync()
    {
        try
        {
            while (true)
            {
                Socket socket = await m_listener.AcceptSocketAsync();
                _ = ServeAsync(new(new(socket, m_key)));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The listener is closed when the realm ends.
        }
    }

    private async Task ServeAsync(Player player)
    {
        m_work.Post(() => Enter(player));
        await player.Connection.RunAsync((id, body) => m_work.Post(() => Receive(player, id, body)));
        m_work.Post(() => Leave(player));
    }

    private void Enter(Player player)
    {
        m_players.Add(player);
        SendClock(player);
    }

    private void Leave(Player player)
    {
        m_players.Remove(player);
        Left?.Invoke(player);
    }

    private void Receive(Player player, Id_e id, byte[] body)
    {
        try
        {
            if (id == Id_e.ca_server_time_sync)
                player.UnansweredClocks = 0;
            else if (!m_handlers.TryRun(player, id, body))
                Unhandled.Answer(player, id, body);
        }
        catch (TException e)
        {
            Log($"{id} was unreadable: {e.Message}");
            player.Connection.Close();
        }
    }

    private void Tick()
    {
        if (Now >= m_nextClock)
        {
            m_nextClock = Now + s_clockInterval;
            foreach (Player player in m_players)
            {
                if (player.UnansweredClocks >= MaxUnanswered)
                    player.Connection.Close();
                else
                    SendClock(player);
            }
        }
        Ticked?.Invoke();
    }

    private void SendClock(Player player)
    {
        player.UnansweredClocks++;
        player.Send(Id_e.sq_server_time_sync, new sq_server_time_sync { Server_time = Now.Ticks, Seq_num = ++m_clockNumber });
    }
}
