/*
 * Plays one character over a real TCP connection, without the game's client. ToTheMeadow must
 * finish first: it connects, logs in, creates a character and moves it to the given point. Play
 * then loops until cancelled, timing a skill cast in each round and walking towards or striking
 * the nearest foe. Listen runs beside it and passes each packet to Take, which completes the
 * waiting request and updates foes, position and death. Ask joins the two sides by registering a
 * waiter for the answer's id before it sends.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Sockets;
using Ardo.Realm;
using Ardo.Schema;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_event;
using ardo_msg_lobby;
using ardo_msg_skill;

namespace Ardo.Benchmarks;

/// <summary>A simulated player without graphics that attacks the nearest monster and measures the realm's response time.</summary>
sealed class SimulatedPlayer(RealmAddress address, string name, int meadow, ConcurrentBag<double> answers) : IDisposable
{
    const int WARRIOR = 101, BLOW = 300101;
    /// <summary>
    /// Distance per second, and the distance from which a blow is struck. A step lasts half a
    /// second and so covers at most 2.5.
    /// </summary>
    const float SPEED = 5, REACH = 1.5f;

    readonly TcpClient m_client = new() { NoDelay = true };
    /// <summary>
    /// Starts with the key from the address and gets the session key after the login. It also
    /// serves as the lock for sending.
    /// </summary>
    readonly ChiperManager m_keys = new(address.PacketKey);
    readonly PacketDataBuffer m_buffer = new();
    /// <summary>
    /// Holds one waiter for each message id, so two requests for the same answer must not overlap.
    /// </summary>
    readonly ConcurrentDictionary<Id_e, TaskCompletionSource<ArdoPacket>> m_awaited = [];
    /// <summary>
    /// Last known positions by unit number, filled by Listen and read by Play, hence a concurrent
    /// dictionary.
    /// </summary>
    readonly ConcurrentDictionary<int, Vector2> m_foes = [];
    Vector2 m_place;
    uint m_sent;
    int m_self;
    bool m_fallen;

    public int Hits { get; private set; }

    public void Dispose() => m_client.Dispose();

    public async Task ToTheMeadow()
    {
        // The realm disconnects players who don't log in, so this connects as late as possible.
        await m_client.ConnectAsync(address.Host, address.GamePort);
        // Not awaited, because it runs until the connection closes. It must be running before the
        // first Ask, which would otherwise wait forever.
        _ = Listen();
        sa_auth_login login = await Ask<sa_auth_login>(new cq_auth_login { UserId = name, Passwd = name, Platform_type = platform_type_e.DEV });
        // Must happen before the next request, which is already sent with the session key.
        m_keys.setKey(login.Session_key);
        long character = (await Ask<sa_lobby_add_character>(new cq_lobby_add_character
        {
            AddCharacterInfo = new() { Name = name, Meta_id = WARRIOR, JobType = JobType_e.Warrior },
        })).AddLobbyCharacterInfo.Db_id;
        await Enter(character);
        // Registered before the request is sent, so that a quick answer isn't missed.
        Task<ArdoPacket> change = Await(Id_e.sn_event_zone_change);
        Send(new cq_move_warppoint { Warppoint_meta_id = meadow });
        await change;
        await Enter(0);
    }

    /// <summary>
    /// Checks for cancellation only between rounds and doesn't pass the token on. The current round
    /// is finished, and the task ends without an exception.
    /// </summary>
    public async Task Play(CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            if (m_fallen)
            {
                // Cleared before the request, so that a death reported while waiting for the
                // answer isn't lost.
                m_fallen = false;
                await Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)ReviveType_e.Point });
            }
            long start = Stopwatch.GetTimestamp();
            await Ask<sa_skill_cast>(new cq_skill_cast { SkillMetaId = BLOW });
            // The time covers the whole way, from building the request to resuming after the
            // answer.
            answers.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (m_foes.IsEmpty) await Task.Delay(500, CancellationToken.None);
            else await Fight(m_foes.MinBy(foe => Vector2.Distance(foe.Value, m_place)));
        }
    }

    /// <summary>
    /// Does one thing per call, a step or a blow. Play then chooses the nearest foe anew, which
    /// matters because foes move and die.
    /// </summary>
    async Task Fight(KeyValuePair<int, Vector2> foe)
    {
        if (Vector2.Distance(foe.Value, m_place) > REACH)
        {
            // Moves in short steps, because the client sends its movement like that, too.
            Vector2 way = Vector2.Normalize(foe.Value - m_place) * Math.Min(Vector2.Distance(foe.Value, m_place), SPEED * 0.5f);
            // A foe 10 away gives a step of 2.5, while one 2 away is reached in full. The new
            // place is assumed at once, without waiting for the realm.
            m_place += way;
            Send(new cn_zone_move_unit { Dest_x = m_place.X, Dest_z = m_place.Y });
            await Task.Delay(500);
            return;
        }
        Send(new cn_skill_shot { Skill_meta_id = BLOW, Target_instant_id = foe.Key, Dst_x = m_place.X, Dst_z = m_place.Y });
        await Task.Delay(250);
        Send(new cn_skill_hit
        {
            SkillMetaId = BLOW, HitInfos = [new() { DefenderInstantId = foe.Key, DestPosition_x = foe.Value.X, DestPosition_z = foe.Value.Y }],
        });
        await Task.Delay(250);
    }

    async Task Enter(long character)
    {
        // Foes of the previous zone are dropped before the request, because new ones may be
        // reported while it is being answered.
        m_foes.Clear();
        await Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character });
        CharacterInfo2 self = (await Ask<sa_zone_character_info2>(new cq_zone_character_info())).CharacterInfo;
        (m_place, m_self) = (new((float)self.Pos_x, (float)self.Pos_z), Number(self.Sync_var_size, self.Sync_var_mask, self.Sync_var_values));
        await Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
    }

    /// <summary>
    /// Unpacks the values that the mask marks as present and picks the unit's number, by which
    /// other messages refer to it.
    /// </summary>
    static int Number(short size, byte[] mask, byte[] values) => BitMask.BitMaskOptimized(size, mask, values)[SyncVar.UNIT_INSTANT_ID];

    /// <summary>
    /// Sends a request and waits for the message of type T. A result code other than 0 becomes an
    /// exception, which ends this player's task.
    /// </summary>
    async Task<T> Ask<T>(Record request)
        where T : Record, new()
    {
        Task<ArdoPacket> answer = Await(MessageOf<T>.Id);
        Send(request);
        ArdoPacket packet = await answer;
        return packet.p_ResultCode == 0 ? Records.Read<T>(packet.m_byPacketBody) : throw new InvalidDataException($"{MessageOf<T>.Id}: {packet.p_ResultCode}");
    }

    /// <summary>
    /// The continuation runs elsewhere. Otherwise SetResult in Take would run the waiting player's
    /// code inside the receiving loop and hold up further packets.
    /// </summary>
    Task<ArdoPacket> Await(Id_e id) => (m_awaited[id] = new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;

    void Send(Record message)
    {
        Id_e id = message.GetRecordType().Message!.Value;
        // Play and Listen both send. The lock keeps numbering and sending together, so that
        // packets leave in the order of their numbers.
        lock (m_keys)
        {
            ArdoPacket packet = new((ushort)id, message.ToBytes());
            bool clear = id == Id_e.ca_server_time_sync;
            // The time answer carries 0 and uses up no number, so the others stay gapless: 0, 1,
            // then 0 for the time, then 2.
            packet.Set_Packet_Seq(clear ? 0 : m_sent++);
            m_client.Client.Send(packet.ToByteBuffer(!clear, m_keys));
        }
    }

    async Task Listen()
    {
        byte[] bytes = new byte[64 * 1024];
        try
        {
            // A count of 0 means that the other side closed the connection.
            for (int count; (count = await m_client.Client.ReceiveAsync(bytes)) > 0;)
            {
                // TCP keeps no message borders, so a read may hold part of a packet or several.
                // The buffer collects the bytes, and the loop takes out what is complete.
                m_buffer.SetReceivedPacket(bytes.AsSpan(0, count));
                while (m_buffer.GetPacket() is { } packet) Take(ArdoPacket.FromByteBuffer(packet, m_keys));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The connection was closed.
        }
    }

    void Take(ArdoPacket packet)
    {
        Id_e id = (Id_e)packet.p_PacketID;
        // The waiter is removed as it is served, so a later message with the same id doesn't
        // complete it twice. The packet still goes through the switch below.
        if (m_awaited.TryRemove(id, out TaskCompletionSource<ArdoPacket>? awaited)) awaited.SetResult(packet);
        byte[] body = packet.m_byPacketBody;
        switch (id)
        {
            case Id_e.sq_server_time_sync:
                Send(new ca_server_time_sync { Seq_num = Records.Read<sq_server_time_sync>(body).Seq_num });
                break;
            case Id_e.sn_zone_fade_in:
                // Only units that have a team and no name count as foes.
                foreach (fade_in_info unit in Records.Read<sn_zone_fade_in>(body).Fade_in_units.Where(unit => unit.Team_id != 0 && unit.Name.Length == 0))
                    m_foes[Number(unit.Sync_var_size, unit.Sync_var_mask, unit.Sync_var_values)] = new((float)unit.Pos_x, (float)unit.Pos_z);
                break;
            // The var patterns always match and only name the message, so the rest of the
            // condition decides. Moves of units that aren't known as foes are ignored.
            case Id_e.sn_zone_move_unit when Records.Read<sn_zone_move_unit>(body) is var move && m_foes.ContainsKey(move.UnitId):
                m_foes[move.UnitId] = new((float)move.Dest_x, (float)move.Dest_z);
                break;
            case Id_e.sn_zone_unit_dead when Records.Read<sn_zone_unit_dead>(body).Unit_instant_id is var dead:
                m_foes.TryRemove(dead, out _);
                // Uses |=, so that the death of another unit doesn't clear the flag before Play
                // has seen it.
                m_fallen |= dead == m_self;
                break;
            case Id_e.sn_event_warp when Records.Read<sn_event_warp>(body) is var warp && warp.UnitInstanceId == m_self:
                // The realm moved the character, so the place that Fight had assumed is replaced.
                m_place = new((float)warp.WarpArea.X, (float)warp.WarpArea.Z);
                break;
            case Id_e.sn_skill_hit when Records.Read<sn_skill_hit>(body).AttackInstantId == m_self:
                Hits++;
                break;
        }
    }
}
