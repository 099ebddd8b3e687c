using System.Security.Cryptography;
using Ardo.Realm.Accounts;
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_lobby;
using character_meta;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>One of the players of a random game, with a model of what the screen shows.</summary>
sealed class RandomPlayer(RandomPlay play, string user, Func<RandomPlayer, ScreenPart[]> parts) : IDisposable
{
    const int LineLost = 70, Lobby = 150, Patience = 10, MaxCharacters = 3;

    /// <summary>Messages that come all the time and would only hide the others in the log.</summary>
    static readonly string[] s_quiet =
    [
        "sn_zone_", "sn_skill", "sn_buff", "sn_quest", "sn_guide", "sync", "worldmap", "weather", "alarm", "conduct", "reputation", "gacha", "member_update",
        "hot_time", "items_equip", "extraction", "racing_pos", "outbreak_ranking",
    ];

    /// <summary>The clients' password with a single iteration of its hash, since a real one takes as long as some twenty steps.</summary>
    static readonly Password s_password = new()
    {
        Hash = Convert.ToBase64String(Rfc2898DeriveBytes.Pbkdf2("secret", Array.Empty<byte>(), 1, HashAlgorithmName.SHA256, 32)), Iterations = 1,
    };

    readonly Dictionary<Id_e, DateTime> m_unanswered = [];

    /// <summary>The facts that the screen shows wrongly, by name: what it shows, and since when.</summary>
    readonly Dictionary<string, (object? Shown, DateTime Since)> m_wrong = [];

    TestClient m_client = new(play.Host.Realm);
    ScreenPart[] m_parts = [];

    public RandomPlay Play => play;

    public string User => user;

    /// <summary>The id of the character.</summary>
    public long Id { get; private set; }

    /// <summary>Whether the connection is lost.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Whether the connection is lost without the realm's knowledge. Whatever the realm sends gets lost.</summary>
    public bool IsDeaf { get; private set; }

    /// <summary>Whether the realm has told the client to enter another zone.</summary>
    public bool MustEnter { get; set; }

    /// <summary>Whether the client has sent something since the messages were last read.</summary>
    public bool HasSent { get; private set; }

    /// <summary>The instance id of the character in its zone.</summary>
    public int Unit { get; private set; }

    /// <summary>When something begins in which the player wants to take part.</summary>
    public IEnumerable<DateTime> Appointments => m_parts.SelectMany(part => part.Appointments);

    public T Part<T>() where T : ScreenPart => Parts<T>().First();

    public IEnumerable<T> Parts<T>() where T : ScreenPart => m_parts.OfType<T>();

    /// <summary>Returns the character. Only in the realm's turn.</summary>
    public Character Character => play.Game.Accounts.FindCharacter(Id)!;

    /// <summary>The class of the character.</summary>
    public character_data Class => play.Game.Data.Find<character_data>(Character.MetaId)!;

    /// <summary>Logs in for the first time, and enters the world with a new character.</summary>
    public void Begin()
    {
        play.Game.Do(() => play.Game.Accounts.Add(user, s_password));
        m_client.Login(user);
        m_parts = parts(this);
        Id = Create(user);
        Enter(Id, isFirst: true);
    }

    /// <summary>Does something at random: usually a request, but sometimes the player leaves or loses the connection.</summary>
    public void Act()
    {
        if (IsGone)
        {
            if (play.Log.OneIn(Array.Exists(m_parts, part => part.IsMissed) ? 2 : 8))
                Return();
            return;
        }
        if (IsDeaf)
        {
            Note("loses the line");
            Leave();
            return;
        }
        bool isReady = play.Game.Read(() => play.Game.PlayerOf(Character)?.Avatar is { IsReady: true });
        if (play.Log.OneIn(isReady && !MustEnter ? LineLost : 8))
            LoseLine();
        else if (MustEnter || !isReady)
            ChangeZone();
        else if (play.Log.OneIn(Lobby))
            GoToLobby();
        else
            Request();
    }

    /// <summary>Sends one of the requests that the client could send now.</summary>
    public void Request()
    {
        if (IsGone || IsDeaf || MustEnter)
            return;
        Deed[] deeds = [.. m_parts.SelectMany(part => part.Deeds)];
        if (play.Log.Pick(deeds, deed => deed.Weight).Request?.Invoke() is { } request)
            Send(request);
    }

    /// <summary>Sends a request and waits until the realm has handled it. The answer is read later.</summary>
    public void Send(Record request)
    {
        if (IsGone || IsDeaf)
            return;
        Id_e id = request.GetRecordType().Message!.Value;
        // Characters who walk send this all the time, and it would only hide the others in the log.
        if (id != Id_e.cn_zone_move_unit)
            Note($"{id} {StepLog.TextOf(request)}");
        if (RequestAnswers.Of(id).Length > 0)
            m_unanswered.TryAdd(id, play.Game.Now);
        play.Holdings.Note(id);
        m_client.Tell(request);
        HasSent = true;
    }

    /// <summary>Handles all messages that have arrived.</summary>
    public void Read()
    {
        HasSent = false;
        if (IsDeaf)
            m_client.Forget();
        if (IsGone || IsDeaf)
            return;
        ArdoPacket[] packets = m_client.TakeAll();
        if (m_client.IsOver)
            throw new RandomFault("closed", $"The realm has closed the connection of {user}.");
        foreach (ArdoPacket packet in packets)
            Take((Id_e)packet.p_PacketID, (ResultCode_e)packet.p_ResultCode, packet.m_byPacketBody);
        if (!MustEnter)
            Array.ForEach(m_parts, part => part.Wait());
    }

    /// <summary>Fails if the screen has shown something wrong for some time, or if the client waits for an answer in vain.</summary>
    public void Check()
    {
        if (IsGone || IsDeaf || MustEnter)
            return;
        Fact[] facts = play.Game.Read(() => play.Game.PlayerOf(Character)?.Avatar is { IsReady: true } avatar
            ? m_parts.SelectMany(part => part.Compare(Character, avatar)).ToArray() : []);
        foreach (Fact fact in facts)
        {
            if (fact.IsRight)
                m_wrong.Remove(fact.Name);
            else if (!m_wrong.TryGetValue(fact.Name, out var wrong) || !Equals(wrong.Shown, fact.Shown))
                m_wrong[fact.Name] = (fact.Shown, play.Game.Now);
            else if (play.Game.Now - wrong.Since > TimeSpan.FromSeconds(fact.Seconds))
                throw new RandomFault(fact.Name, $"{user} has seen [{fact.Shown}] since {wrong.Since:HH:mm:ss.f}, but it is [{fact.Real}].");
        }
        foreach (string name in m_wrong.Keys.Except(facts.Select(fact => fact.Name)).ToArray())
            m_wrong.Remove(name);
        foreach ((Id_e id, DateTime since) in m_unanswered)
        {
            if (play.Game.Now - since > TimeSpan.FromSeconds(Patience))
                throw new RandomFault($"{id}", $"{user} has got no answer since {since:HH:mm:ss.f}.");
        }
    }

    public void LoseLine()
    {
        // Sometimes it happens just after a request, and the client never gets the answer.
        if (play.Log.OneIn(2))
            Request();
        Note("loses the line");
        // The answers are lost, and with them what they would have said about rewards.
        if (HasSent)
            play.Holdings.Note(Id_e.sn_items_add);
        Leave();
    }

    /// <summary>Loses the connection, but the realm notices that only when it is this player's turn again.</summary>
    public void LoseLineUnnoticed()
    {
        Note("hears nothing more");
        IsDeaf = true;
    }

    /// <summary>Closes the connection, and waits until the realm knows that.</summary>
    public void Leave()
    {
        if (IsGone)
            return;
        m_client.Dispose();
        (IsGone, IsDeaf, MustEnter) = (true, false, false);
        m_unanswered.Clear();
        m_wrong.Clear();
        if (!SpinWait.SpinUntil(() => play.Game.Read(() => play.Game.PlayerOf(Character) is null), TimeSpan.FromMinutes(1)))
            throw new RandomFault("lost line", $"The realm doesn't notice that {user} has gone.");
    }

    /// <summary>Comes back after a lost connection: by reconnecting, or by starting the client again.</summary>
    public void Return()
    {
        TestClient? again = play.Log.OneIn(3) ? null : Reconnect();
        IsGone = false;
        if (again is null)
        {
            Note("logs in again");
            m_client = new(play.Host.Realm);
            m_client.Login(user);
            m_parts = parts(this);
            Choose();
            return;
        }
        Note("has reconnected");
        m_client = again;
        Array.ForEach(m_parts, part => part.Reconnect());
        Enter(Id, isFirst: true);
    }

    /// <summary>Returns a name that probably no character has.</summary>
    public string NewName() => user + play.Log.Letters(3);

    public void Dispose() => m_client.Dispose();

    /// <summary>Returns null if the realm doesn't accept the reconnection, for example because the session has ended.</summary>
    TestClient? Reconnect()
    {
        try
        {
            return m_client.Return(play.Host.Realm);
        }
        catch (Xunit.Sdk.XunitException)
        {
            return null;
        }
    }

    void Take(Id_e id, ResultCode_e result, byte[] body)
    {
        foreach (Id_e asked in m_unanswered.Keys.Where(asked => RequestAnswers.Of(asked).Contains(id)).ToArray())
            m_unanswered.Remove(asked);
        if (Messages.Find(id) is not { } type)
            return;
        if (result != ResultCode_e.SUCCESS)
        {
            Note($"  <- {id}: {result}");
            Array.ForEach(m_parts, part => part.Refused(id, result));
            return;
        }
        Record message = Records.Read(body, type.Create());
        if (!Array.Exists(s_quiet, id.ToString().Contains))
            Note($"  <- {id} {StepLog.TextOf(message)}");
        MustEnter |= id is Id_e.sn_event_zone_change or Id_e.sa_zone_leave;
        Array.ForEach(m_parts, part => part.Take(message));
    }

    void ChangeZone()
    {
        // Some players press a key once more while the next zone is loading.
        if (play.Log.OneIn(4) && play.Log.Pick(m_parts.SelectMany(part => part.Deeds), deed => deed.Weight).Request?.Invoke() is { } late)
            Send(late);
        if (IsGone)
            return;
        Read();
        MustEnter = false;
        Array.ForEach(m_parts, part => part.Leave());
        Enter(0, isFirst: false);
    }

    void GoToLobby()
    {
        Note("goes to the lobby");
        m_client.Ask<sa_zone_to_lobby>(new cq_zone_to_lobby());
        m_client.Forget();
        m_unanswered.Clear();
        m_parts = parts(this);
        Choose();
    }

    /// <summary>Enters the world with any of the account's characters. Sometimes deletes one and creates another one.</summary>
    void Choose()
    {
        List<long> own = CharactersOf(isLeaving: false);
        if (own.Count > 1 && play.Log.OneIn(6))
        {
            Note($"deletes {own[0]}");
            m_client.Tell(new cq_lobby_delete_character { Character_db_id = own[0], Type = delete_e.RESERVE });
        }
        foreach (long leaving in CharactersOf(isLeaving: true).Where(_ => play.Log.OneIn(4)))
        {
            Note($"keeps {leaving}");
            m_client.Tell(new cq_lobby_delete_character { Character_db_id = leaving, Type = delete_e.CANCEL });
        }
        own = CharactersOf(isLeaving: false);
        if (own.Count + CharactersOf(isLeaving: true).Count < MaxCharacters && play.Log.OneIn(4))
            own.Add(Create(NewName()));
        Id = play.Log.Pick(own);
        Enter(Id, isFirst: true);
    }

    /// <summary>Returns the account's characters that are waiting to be deleted, or the others.</summary>
    List<long> CharactersOf(bool isLeaving) => play.Game.Read(() => play.Game.Accounts.Find(user)!.Characters
        .Where(character => character.DeleteRequestDate > 0 == isLeaving).Select(character => character.Id).ToList());

    long Create(string name)
    {
        character_data kind = play.Log.Pick(m_parts.SelectMany(part => part.Classes)) ?? play.Game.Data.Find<character_data>(RandomPlay.Warrior)!;
        long id = m_client.MakeCharacter(name, kind.Meta_id, kind.JobType);
        Note($"creates {name} {id}, a {kind.JobType}");
        play.Game.Do(() =>
        {
            Character character = play.Game.Accounts.FindCharacter(id)!;
            play.Prepare(character);
            Array.ForEach(m_parts, part => part.Prepare(character));
        });
        return id;
    }

    void Enter(long character, bool isFirst)
    {
        m_wrong.Clear();
        play.Holdings.Note(Id_e.cq_zone_enter);
        (int zone, CharacterInfo2 self) = WorldHost.EnterZone(m_client, character);
        Unit = WorldHost.Variables(self).GetValueOrDefault(SyncVar.UNIT_INSTANT_ID);
        Note($"enters {zone} as {Id}");
        Array.ForEach(m_parts, part => part.Enter(self));
        if (isFirst)
            Array.ForEach(m_parts, part => part.Begin());
    }

    void Note(string line) => play.Log.Note($"{play.Game.Now:dd HH:mm:ss.f} {user}: {line}");
}
