using System.Security.Cryptography;
using ardo_msg_auth;

namespace Ardo.Realm.Lobby;

/// <summary>Handles logins, the queue of a full realm, reconnections and logouts.</summary>
public sealed class Logins(GameServer server)
{
    const int KeyLength = 16;

    /// <summary>Logout flag with which the client returns to the title screen. With other flags the client closes or restarts.</summary>
    const int ToTitle = 2;

    // Result code in the login answer while the server is under maintenance.
    const int Maintenance = (int)ResultCode_e.FRONT_SERVER_CHECKING;

    static readonly TimeSpan s_reconnectTime = TimeSpan.FromMinutes(5), s_queueStep = TimeSpan.FromSeconds(1);

    readonly RollbackDictionary<Account, (Session Session, Player? Player)> m_sessions = [];
    readonly RollbackList<(Player Player, Account Account)> m_queue = [];
    readonly LoginAttemptLimit m_guesses = new(() => server.Now);
    readonly SemaphoreSlim m_checks = new(Math.Max(1, Environment.ProcessorCount / 4)), m_checksOfKnown = new(1);

    public int Online => m_sessions.Count(s => s.Value.Player is not null);

    public Player? PlayerOf(Character character) =>
        character.Account is { } account && m_sessions.TryGetValue(account, out (Session Session, Player? Player) known) && known.Session.Character == character
            ? known.Player : null;

    /// <summary>Removes a character from the world and from its session before it is deleted, even if its player is disconnected.</summary>
    internal void LogOut(Character character)
    {
        if (PlayerOf(character) is { } player)
            server.LeaveWorld(player);
        else if (m_sessions.TryGetValue(character.Account!, out (Session Session, Player? Player) known) && known.Session.Character == character)
            known.Session.Character = null;
    }

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_auth_login>(Stage.Connected, Login);
        handlers.On<cq_reconnect>(Stage.Connected, Reconnect);
        handlers.On<cq_auth_logout>(Stage.Connected, Logout);
        handlers.On<cq_platform_info>(Stage.Lobby, (player, _) =>
            player.Send(new sa_platform_info { Platform_infos = [platform_type_e.DEV] }));
        server.Disconnected += Leave;
        server.Scheduler.Every(s_queueStep, Tick);
    }

    void Login(Player player, cq_auth_login request)
    {
        if (player.Session is not null || player.IsLoggingIn)
            return;
        if (server.Settings.Maintenance)
        {
            player.Send(new sa_auth_login { Error_code = Maintenance });
            return;
        }
        string id = request.UserId ?? "", password = request.Passwd ?? "";
        // Refuses accounts of other platforms, because only those platforms could check them.
        bool isOwn = request.Platform_type is platform_type_e.DEV or platform_type_e.PROMOTION;
        if (!isOwn || !IsLength(id, ardo_defineConstants.USER_ID_MAX_COUNT)
            || !IsLength(password, ardo_defineConstants.USER_PW_MAX_COUNT))
        {
            player.Refuse<sa_auth_login>(isOwn ? ResultCode_e.FRONT_PASSWORD : ResultCode_e.TARVEL_AUTH_ERROR);
            return;
        }
        Account? known = server.Accounts.Find(id);
        string game = known?.Get<KnownClients>().Ids.Contains(request.Guid2) == true ? $"game {request.Guid2}" : player.Connection.Address;
        if (known is not null && !m_guesses.Allow(known.UserId, game))
        {
            player.Refuse<sa_auth_login>(ResultCode_e.SOCIAL_SERVER_BUSY);
            return;
        }
        player.IsLoggingIn = true;
        Check(player, id, password, game, known?.Password);
    }

    /// <summary>
    /// Checks the password. Hashing is slow on purpose, so it runs outside the game loop, and only a few times at once. Clients that have logged in to the
    /// account before have a semaphore of their own, so a flood of logins by others doesn't delay them.
    /// </summary>
    void Check(Player player, string id, string password, string game, Password? known) => Task.Run(async () =>
    {
        SemaphoreSlim door = game == player.Connection.Address ? m_checks : m_checksOfKnown;
        await door.WaitAsync();
        try
        {
            bool matches = known?.Matches(password) ?? true;
            Password kept = known ?? Password.Of(password);
            server.Post(() => Checked(player, id, password, game, kept, known is null, matches), () =>
            {
                player.IsLoggingIn = false;
                player.Refuse<sa_auth_login>(ResultCode_e.DB_ERROR);
            });
        }
        finally
        {
            door.Release();
        }
    });

    void Checked(Player player, string id, string password, string game, Password kept, bool isNew, bool matches)
    {
        Account? account = server.Accounts.Find(id);
        // Another login has created the account in the meantime, so its password has to be checked.
        if (isNew && account is not null)
        {
            Check(player, id, password, game, account.Password);
            return;
        }
        player.IsLoggingIn = false;
        if (!matches)
        {
            player.Refuse<sa_auth_login>(ResultCode_e.FRONT_PASSWORD);
            return;
        }
        account ??= server.Accounts.Add(id, kept);
        m_guesses.Forgive(account.UserId, game);
        if (HasLeft(player))
            return;
        bool wasHere = m_sessions.TryGetValue(account, out (Session Session, Player? Player) old) && old.Player is not null;
        if (wasHere || Online < server.Settings.MaxPlayers)
        {
            Admit(player, account);
        }
        else if (m_queue.Count < server.Settings.MaxWaiting)
        {
            player.IsLoggingIn = true;
            m_queue.Add((player, account));
            Tell(player, m_queue.Count);
        }
        else
        {
            player.Refuse<sa_auth_login>(ResultCode_e.FRONT_WAITING_QUEUE_FULL);
        }
    }

    /// <summary>Whether the client has disconnected while its password was checked. No session may begin then, because nothing would end it.</summary>
    bool HasLeft(Player player) => !server.Players.Contains(player);

    void Admit(Player player, Account account)
    {
        player.IsLoggingIn = false;
        bool isKept = true;
        Player? before = m_sessions.GetValueOrDefault(account).Player;
        // If the login can't be saved, for example on a full disk, it is undone, and a client that is already logged in stays connected.
        server.OnUndo(() =>
        {
            isKept = false;
            player.Connection.RestoreKey();
        });
        if (before is { } other)
        {
            server.Post(() =>
            {
                if (isKept)
                    Kick(other, kick_out_type.double_log_in);
            });
        }
        Session session = new(account, BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) & long.MaxValue,
            RandomNumberGenerator.GetHexString(KeyLength, true));
        account.Get<KnownClients>().Remember(session.ReconnectId);
        m_sessions[account] = (session, player);
        player.Session = session;
        player.Connection.ChangeKey(session.Key);
        player.Send(new sa_auth_login
        {
            Version = Milestone.M21,
            UserId = account.UserId,
            Transcend_exp_max = server.Data.Config.transcend.transcendequip_equip_exp_item_need_exp,
            Transcend_ability = Rules.EquipmentBonus.TranscendPercent,
            Gameuser_guid = account.Id,
            Prologue_completed = server.Get<Quests.Prologue>().IsCompletedBy(account),
            Is_jumping_server = true,
            Jumping_flag = Commerce.CharacterJumps.IsUsed(account),
            Error_code = 0,
            Worldid = 1,
            Guid2 = session.ReconnectId,
            Session_key = session.Key,
        });
    }

    void Reconnect(Player player, cq_reconnect request)
    {
        Account? account = server.Accounts.Find(request.Gameuser_guid);
        if (account is null || player.Session is not null || player.IsLoggingIn
            || !m_sessions.TryGetValue(account, out (Session Session, Player? Player) known) || known.Session.ReconnectId != request.Guid2)
        {
            player.Refuse<sa_reconnect>(ResultCode_e.RECONNECT);
            return;
        }
        player.IsLoggingIn = true;
        string password = request.Passwd ?? "";
        Task.Run(() =>
        {
            bool matches = account.Password.Matches(password);
            server.Post(() => Resume(player, account, known.Session, matches), () =>
            {
                player.IsLoggingIn = false;
                player.Refuse<sa_reconnect>(ResultCode_e.DB_ERROR);
            });
        });
    }

    void Resume(Player player, Account account, Session session, bool matches)
    {
        player.IsLoggingIn = false;
        if (HasLeft(player) || !matches || !m_sessions.TryGetValue(account, out (Session Session, Player? Player) known) || known.Session != session)
        {
            player.Refuse<sa_reconnect>(ResultCode_e.RECONNECT);
            return;
        }
        // Closes the old connection, in case the server hasn't noticed yet that it is dead.
        if (known.Player is { } old)
        {
            ZoneManager.Withdraw(old);
            old.Session = null;
            old.Close();
        }
        session.LostAt = null;
        m_sessions[account] = (session, player);
        player.Session = session;
        player.HasReconnected = true;
        player.Connection.ResumeKey(session.Key);
        player.Send(new sa_reconnect());
    }

    void Logout(Player player, cq_auth_logout request)
    {
        player.Send(new sa_auth_logout { Flag = request.Flag });
        bool goes = player.Account is { } account && m_sessions.GetValueOrDefault(account).Session == player.Session && m_sessions.Remove(account);
        // The character stays in the world in two cases: another client has logged in to the account in the meantime, or the player closes or restarts the
        // client during a run and can return to it.
        if (goes && (request.Flag == ToTitle || player.Session?.Character is not { } character || server.Get<Runs.RunRegistry>().Of(character) is null))
            server.SignOff(player);
        else
            server.EndSession(player);
    }

    void Kick(Player player, kick_out_type reason)
    {
        player.Send(new sn_kick_out { Type = reason });
        player.Close();
        server.EndSession(player);
    }

    void Leave(Player player)
    {
        m_queue.RemoveAll(w => w.Player == player);
        if (player.Session is not { } session || !m_sessions.TryGetValue(session.Account, out (Session Session, Player? Player) known)
            || known.Player != player)
            return;
        session.LostAt = server.Now;
        m_sessions[session.Account] = (session, null);
    }

    void Tick()
    {
        foreach ((Session session, _) in m_sessions.Values.Where(s => server.Now - s.Session.LostAt > s_reconnectTime).ToList())
        {
            m_sessions.Remove(session.Account);
            if (session.Character is { } character)
                character.LogoutDate = session.LostAt;
        }
        while (m_queue.Count > 0 && Online < server.Settings.MaxPlayers)
        {
            (Player player, Account account) = m_queue[0];
            m_queue.RemoveAt(0);
            Admit(player, account);
        }
        for (int i = 0; i < m_queue.Count; i++)
            Tell(m_queue[i].Player, i + 1);
    }

    static void Tell(Player player, int place) => player.Send(new sn_waiting_queue { Order = place, Expected_time = place });

    static bool IsLength(string text, int max) => text.Length > 0 && text.Length <= max;
}
